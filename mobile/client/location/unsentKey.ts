/** Where drives lie that wait for the network. Once the app has started, it looks there. */
export const unsentKey = 'UnsentDrives.{"list":[]}';

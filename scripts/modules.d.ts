declare module "pictures/files" {
  const contents: { readonly [address: string]: string };
  export default contents;
}

declare module "*?script" {
  const text: string;
  export default text;
}

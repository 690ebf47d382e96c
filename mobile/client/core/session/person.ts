// Who holds the phone, as far as the app can tell.
interface Person {
  userId: number | null;
}

let present: Person = { userId: null };

/** A guest who logs in stays the same person. Who comes after a logout is somebody else, until he logs in as the former. */
export function setPerson(userId: number | null) {
  if (present.userId === null) present.userId = userId;
  else if (present.userId !== userId) present = { userId };
}

export const getPerson = () => present;

export const isPresent = (person: Person) =>
  person === present || (person.userId !== null && person.userId === present.userId);

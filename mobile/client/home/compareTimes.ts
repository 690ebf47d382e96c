type Time = string | null | undefined;

/** Orders times such as "2015-03-02 10:00:00"; where there is none, that is the oldest. */
export const compareTimes = (one: Time, other: Time) =>
  Number((one ?? "") > (other ?? "")) - Number((one ?? "") < (other ?? ""));

/** What a vehicle that pays by the year owes for one year. */
export interface EtcYearArrears {
  year: string;
  amountDue: number;
  ticketFee: number;
  lateFee: number;
}

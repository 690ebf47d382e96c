/** Where somebody drives, by his heading in degrees clockwise from north. */
export function directionText(heading: number | null | undefined) {
  if (heading == null) return "";
  if (heading <= 45 || heading > 315) return "由南向北";
  if (heading <= 135) return "由西向东";
  return heading <= 225 ? "由北向南" : "由东向西";
}

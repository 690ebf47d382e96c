import { record, text } from "../wire";

export class VehicleId extends record("com.ketrel.mobile.shared.model.VehicleId/294897562", {
  idPart1: text,
  idPart2: text,
}) {}

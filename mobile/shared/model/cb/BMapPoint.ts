import { plainDouble, record } from "../../wire";

/** A point of the map. */
export class BMapPoint extends record("com.ketrel.mobile.shared.model.cb.BMapPoint/4120595310", {
  lat: plainDouble,
  lng: plainDouble,
}) {
  static override readonly arrayNumber = 1523875761;

  /** Reads "longitude,latitude". */
  static parse(text: string | null): BMapPoint | null {
    if (!text?.trim()) return null;
    const [lng, lat] = text.split(",");
    return BMapPoint.of({ lng: Number(lng), lat: Number(lat) });
  }
}

import content from "./brands.json";

/** A model's code begins with its brand's. */
export interface Model {
  code: string;
  name: string;
  /** New, in yuan. */
  price: number;
}

/** The makers of cars, by their initials. */
export const brands = content.map(({ models, ...brand }) => ({
  ...brand,
  models: models.map(([code, name, price]) => ({ code, name, price }) as Model),
}));

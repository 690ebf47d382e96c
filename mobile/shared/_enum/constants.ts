/**
 * Constants that hold more than a code: each by its name, `values` in the order of the table, and the lookups.
 * Constants that are nothing but codes are plain objects.
 */
/* @__NO_SIDE_EFFECTS__ */
export function constants<Name extends string, const Fields extends object, Lookups extends object = object>(
  table: Record<Name, Fields>,
  lookups?: (values: ({ name: string } & Fields)[]) => Lookups,
) {
  const values = Object.entries<Fields>(table).map(([name, fields]) => ({ name, ...fields }));
  const byName = Object.fromEntries(values.map((value) => [value.name, value]));
  return { ...byName, values, ...lookups?.(values) } as Record<Name, { name: string } & Fields> & {
    values: typeof values;
  } & Lookups;
}

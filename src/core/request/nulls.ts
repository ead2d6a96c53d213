import { mapValues } from 'es-toolkit/object/mapValues';

/** Gives every field that holds `from`, at any depth, `to` instead. The entries of a list stay as they are. */
function exchange(value: unknown, from: null | undefined, to: null | undefined): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map((entry) => exchange(entry, from, to));
  return mapValues(value, (field) => (field === from ? to : exchange(field, from, to)));
}

/**
 * The server writes a field without a value as null; in the app it is `undefined`, so that a default such as
 * `{ list = [] }` holds. The name stays in the record: spread over an older one, it still clears the old value.
 */
export const withoutNulls = <T>(data: T) => exchange(data, null, undefined) as T;

/** A record of an answer as the server wrote it, for requests that send it back whole. */
export const withNulls = <T>(record: T) => exchange(record, undefined, null) as T;

import { useState } from 'react';

/** The ids chosen on a screen, a set in the order of choosing that also changes itself; each change gives a new one. */
export function useSelectionSet<Id = number>(ids: Iterable<Id> = []) {
  const [changes] = useState(() => {
    const replace = (next: (current: Set<Id>) => Iterable<Id>) =>
      setSelection((current) => Object.assign(new Set(next(current)), changes));
    return {
      addItem: (id: Id) => replace((current) => [...current, id]),
      removeItem: (id: Id) => replace((current) => [...current].filter((one) => one !== id)),
      toggleItem: (id: Id) =>
        replace((current) => (current.has(id) ? [...current].filter((one) => one !== id) : [...current, id])),
      setValue: (value: Iterable<Id>) => replace(() => value),
      clearSet: () => replace(() => []),
    };
  });
  const [selection, setSelection] = useState(() => Object.assign(new Set(ids), changes));
  return selection;
}

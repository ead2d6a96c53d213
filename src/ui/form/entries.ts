import { NavigationRouteContext } from '@react-navigation/native';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { type RefObject, use, useEffect, useEffectEvent, useId, useRef } from 'react';
import { SheetInputs } from '../dialog/besideInputs';

/** The fields of each page that the user has changed since it was opened or sent, by the key of its route. */
const changed = new Map<string, Set<string>>();

export const usePageKey = () => use(NavigationRouteContext)?.key ?? '';

/**
 * For whatever the user fills in: call it with what the field held and holds after each change by the user, and without
 * anything when it begins anew. What stands in a sheet belongs to that, not to the page.
 */
export function useEntry<T>() {
  const id = useId();
  const key = usePageKey();
  const isInSheet = use(SheetInputs) !== undefined;
  const first = useRef<{ value: T }>(undefined);

  function mark(isChanged: boolean) {
    const fields = new Set(changed.get(key));
    if (isChanged) fields.add(id);
    else fields.delete(id);
    if (fields.size > 0) changed.set(key, fields);
    else changed.delete(key);
  }
  const leave = useEffectEvent(() => mark(false));
  useEffect(() => () => leave(), []);

  return (change?: { from: T; to: T }) => {
    first.current = change && (first.current ?? { value: change.from });
    mark(!isInSheet && Boolean(change) && !isEqual(change?.to, first.current?.value));
  };
}

export const hasEntries = (key: string) => changed.has(key);

/** How many uploads each uploader has under way, and the key of its page. */
const uploaders = new Map<RefObject<number>, string>();

/** For whatever sends photos or videos up, with the count of those under way. */
export function useUploads(count: RefObject<number>) {
  const key = usePageKey();
  useEffect(() => {
    uploaders.set(count, key);
    return () => void uploaders.delete(count);
  }, [count, key]);
}

export const hasUploads = (key: string) => [...uploaders].some(([count, page]) => page === key && count.current > 0);

/** What has reached the server isn't lost any more. */
export const dropEntries = (key: string) => void changed.delete(key);

import type { DOMProps } from 'expo/dom';
import { type ComponentType, useEffect, useState } from 'react';
import { isIOS } from '@/host/platform';

const shown = new Set<() => void>();

/** To save memory, the phone ends the pages that nobody looks at. */
export function endPages() {
  for (const end of [...shown]) end();
}

/** Begins with the first props, and hears the present ones once it is there. */
function Life<P extends object>({ Page, first, props }: { Page: ComponentType<P>; first: P; props: P }) {
  const [isThere, setThere] = useState(first === props);
  useEffect(() => setThere(true), []);
  return <Page {...(isThere ? props : first)} />;
}

/** A DOM component of Expo on a phone, with `Page` in the place of what runs in its web view. */
export const domPage = <P extends { dom?: DOMProps }>(Page: ComponentType<P>) =>
  function DomPage(props: P) {
    const [first] = useState(props);
    const [life, setLife] = useState(1);
    useEffect(() => {
      const hear = props.dom?.[isIOS() ? 'onContentProcessDidTerminate' : 'onRenderProcessGone'];
      const end = () => {
        // An iPhone's page is loaded again unless somebody hears of its end. Android's view is of no use any more.
        setLife(isIOS() && !hear ? life + 1 : 0);
        hear?.({} as never);
      };
      shown.add(end);
      return () => void shown.delete(end);
    });
    return life > 0 && <Life key={life} Page={Page} first={first} props={props} />;
  };

import { type ComponentProps, useRef, useState } from 'react';
import { courseRequests, isWebAddress, readPayload, urlIdentify } from '@/core/links';
import { closePage, openPage } from '@/core/navigation/navigation';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { useCourseLogin } from '@/features/web/shared/useCourseLogin';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { WebViewBase, type WebViewHandle } from '@/ui/web/WebViewBase';
import { NoContent } from '../components/lists';
import type { StripEntry } from '../types';

type CoursePageProps = Pick<
  ComponentProps<typeof WebViewBase>,
  'ref' | 'onTitleChangeAction' | 'onUrlChangeAction' | 'loadUrl'
> & { url?: string };

/** A page of the H5 site or of the course platform, signed in; its new windows open in the web container. */
export function CoursePage({ url = '', ...props }: CoursePageProps) {
  const page = usePage();
  const login = useCourseLogin();
  if (!isWebAddress(url)) return url ? <EmptyUi3 url="globe" msg="无法打开此网页" /> : <NoContent />;
  return (
    <WebViewBase
      url={url}
      loadUrl={(next) => openPage(page, 'WebView', { url: urlIdentify(next) })}
      htmlMessage={({ type, data }) => new Map(courseRequests).get(type)?.(readPayload(data), page)}
      {...login}
      {...props}
    />
  );
}

/** Going back first walks through the pages of the view, by the back key too. */
export function useSteppingBack() {
  const page = usePage();
  const view = useRef<WebViewHandle>(null);
  const [hasSteppedBack, setHasSteppedBack] = useState(false);
  const back = () => {
    if (view.current?.goBack()) setHasSteppedBack(true);
    else closePage(page);
  };
  useBackKey(back);
  return { view, back, hasSteppedBack };
}

/** Which entry is marked and which was opened: a link in the page may lead to another entry's page. */
export function useEntryPage(entries: StripEntry[], start: number) {
  const [opened, setOpened] = useState<{ place: number; visit: number }>();
  const [reached, setReached] = useState<number>();
  const place = opened?.place ?? start;
  return {
    opened: place,
    marked: reached ?? place,
    url: entries[place]?.url,
    /** The key of the view: each tap gets a fresh one, which also ends what was playing. */
    visit: opened?.visit ?? 0,
    open(next: number) {
      setOpened({ place: next, visit: (opened?.visit ?? 0) + 1 });
      setReached(undefined);
    },
    follow(address: string) {
      const found = entries.findIndex(({ url }) => url === address);
      if (found >= 0) setReached(found);
    },
  };
}

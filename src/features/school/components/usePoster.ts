import { useRef, useState } from 'react';
import { AppConfig } from '@/core/config';
import { hasAndroidStorage } from '@/core/media/permission';
import { OnceTap } from '@/core/tap';
import { makePoster } from '@/ui/share/picture';

interface PosterOptions {
  /** The kind of what is shared, and which one it is. */
  type: number;
  id?: number;
  askPermission?: () => Promise<unknown>;
  /** Milliseconds until the sheet opens, so that it isn't in the picture. */
  delay?: number;
}

/** Shares a picture of the screen: `share` takes it, and `sheet` are the props of `ShareActionTeacher`. */
export function usePoster({ type, id = 0, askPermission = hasAndroidStorage, delay = 200 }: PosterOptions) {
  const [obj, update] = useState({ visible: false });
  const [poster, setPoster] = useState({ id, url: '' });
  const [isSaving, onChangeLoading] = useState(false);
  const newest = useRef(0);

  const share = () =>
    OnceTap(async () => {
      newest.current += 1;
      const own = newest.current;
      if (await askPermission()) makePoster().then((url) => url && own === newest.current && setPoster({ id, url }));
      setTimeout(() => update({ visible: true }), delay);
    });

  const imgUrl = poster.id === id ? poster.url : '';
  const shareUrl = imgUrl && `${AppConfig.htmlUrl}/pages/share/index?type=${type}&img=${imgUrl}&id=${id}`;
  return {
    share,
    isSaving,
    sheet: { obj, update, notInclude: [2], webType: type, shareMainId: id, imgUrl, shareUrl, onChangeLoading },
  };
}

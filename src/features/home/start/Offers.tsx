import { type Ref, useImperativeHandle } from 'react';
import { isNewUserPop, type PopupAd } from '@/core/api';
import { buildSettings } from '@/core/config';
import { dataOf } from '@/core/request/outcome';
import { PopupAdView } from '@/features/identify/shared/PopupAdView';
import { usePopups } from '@/features/identify/shared/usePopups';
import { useGifts } from './useGifts';

export interface OffersHandle {
  checkUserNew: () => void;
}

interface OffersProps {
  ref: Ref<OffersHandle>;
  open: (target?: string, params?: object) => void;
}

/** The offer that new users get in place of the adverts. While it isn't known who is new, nothing pops up. */
async function newUserPopup(): Promise<PopupAd | undefined> {
  const user = await dataOf(isNewUserPop({ platform: 1 }));
  if (!user) return {};
  return user.is_new && user.need_pop ? { cover_link: buildSettings.newUserPicture, link: 'NewRights' } : undefined;
}

/** What pops up over the home unasked: the adverts, then the gifts. */
export function Offers({ ref, open }: OffersProps) {
  const { overlay, checkUserNew } = useGifts();
  const { popup, closePopup } = usePopups(1, newUserPopup);
  useImperativeHandle(ref, () => ({ checkUserNew }));
  return (
    <>
      <PopupAdView
        popup={popup}
        onClose={closePopup}
        onPress={({ target, params }) => {
          closePopup();
          open(target, params);
        }}
      />
      {!popup && overlay}
    </>
  );
}

/*
 * Looks up which verifications have a gift waiting and offers them one at a time. The check fills
 * `waiting`, its first entry feeds the dialog, and a successful claim puts back the remainder,
 * which opens the next one.
 */
import { useState } from 'react';
import { tellUnheard } from '@/core/doubts';
import { isOk, refusalText } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { ToastBox } from '@/core/toast';
import { useRecord } from '@/ui/page/useRecord';
import { drawUserProfile, identityCheckUserNew } from '../api';
import { gifts } from './gifts';
import { IdentifySucDialog } from './IdentifySucDialog';

type Kind = keyof typeof gifts;

/** Gifts for new verifications, the peer's before the student's. Draw `overlay`; `checkUserNew` looks for more. */
export function useGifts() {
  const [waiting, setWaiting] = useState<Kind[]>([]);
  const check = useRecord({
    ask: () => identityCheckUserNew(),
    // The fixed tuple sets the order, whatever the answer looks like. With both found, the dialog
    // offers 200 points first, then 300.
    onLoaded: (found) => setWaiting((['merchant', 'student'] as const).filter((kind) => found[kind])),
    isQuiet: true,
  });
  const [kind, ...rest] = waiting;
  const gift = kind && gifts[kind];

  async function claim() {
    if (!gift) return;
    // Hides the dialog before the request, so a second tap can't claim the same gift again. `rest`
    // comes from the render in which the tap happened and survives this.
    setWaiting([]);
    // A rejection becomes an ordinary value, so the checks below handle thrown and returned
    // refusals alike.
    const outcome = await drawUserProfile({ type: gift.type }).catch((refusal: unknown) => refusal);
    if (isUnanswered(outcome)) {
      tellUnheard();
      // If the request never arrived, the gift is still there and is offered again.
      check.reload();
      return ToastBox.showBottom('没有收到答复，积分可能已经到账，请到我的积分查看');
    }
    // After a refusal `waiting` stays empty; gifts are offered again only after another check.
    if (!isOk(outcome)) return ToastBox.showBottom(refusalText(outcome) || '领取失败，请稍后重试');
    setWaiting(rest);
    if (rest.length > 0) ToastBox.showBottom('领取成功！');
    else ToastBox.show('领取成功！');
  }

  const overlay = (
    <IdentifySucDialog
      visible={gift !== undefined}
      typeName={gift?.typeName}
      listData={gift ? [{ name: '积分', value: `${gift.points}分` }] : []}
      onTap={claim}
      dialogEsc={() => setWaiting([])}
    />
  );
  return { overlay, checkUserNew: check.reload };
}

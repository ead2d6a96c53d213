/*
 * Checks both photos of an identity card and returns its data. The steps run strictly one after
 * another, each only if the one before succeeded: the server's check, recognition of the front,
 * then of the back, local comparisons, the upload of the portrait and last the face check. A
 * failure anywhere ends in undefined, never in partial data.
 */
import '@/host/files';
import { AppConfig } from '@/core/config';
import { saveImageToPhoto } from '@/core/media/album';
import type { UploadItem } from '@/core/media/upload';
import { isOk, refusalText, untoldText } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { getCardMsg, getOrcCard, handleDiscern } from '../api';
import type { ReceivingAccount } from '../types';

export type Identity = Pick<
  ReceivingAccount,
  'accountName' | 'idNo' | 'idAddress' | 'idStartdate' | 'idEnddate' | 'signName'
>;
type Upload = (image: UploadItem) => Promise<string | undefined>;

/**
 * Leaves the object's key by cutting the CDN address off; a URL without that address passes
 * unchanged.
 */
const keyOf = (url: string) => url.replace(AppConfig.cdnUrlAccount, '');

/**
 * Returns undefined so that callers can show the text and leave in one statement; an empty text
 * shows nothing.
 */
function refuse(text: string) {
  if (text) ToastBox.show(text);
  return undefined;
}

const unreadable = '您的身份证识别失败，请按照拍照指引重新拍摄';

/** The image service cuts the portrait out; the copy on the phone goes as soon as it is uploaded. */
async function storePortrait(url: string, upload: Upload) {
  const path = await saveImageToPhoto(url);
  // Who declined the permission has been told so.
  if (path === undefined) return undefined;
  // Here the path is empty, not undefined: the download itself failed.
  if (!path) return refuse('照片下载失败，请重新上传');
  // A failed upload becomes undefined instead of throwing, so the local copy is still removed
  // below.
  const stored = await upload({ path, mime: 'image/jpeg', size: 10000 }).catch(() => undefined);
  await Promise.resolve(hostModule('RNFiles').remove?.(path)).catch(() => undefined);
  return stored;
}

/** What the photos of both sides say, once the server has checked them; else nothing, and the user knows why. */
export async function readIdentity(front: string, back: string, upload: Upload): Promise<Identity | undefined> {
  const card = await succeed(getCardMsg({ peopleObjectName: keyOf(front), nationObjectName: keyOf(back) }));
  const portraitSide = card && (await succeed(getOrcCard({ image_src: front })));
  const emblemSide = portraitSide && (await succeed(getOrcCard({ image_src: back })));
  if (!emblemSide) return undefined;

  const { idcard, address } = card.data ?? {};
  const face = portraitSide.data?.data?.face;
  const { validPeriod = '', issueAuthority = '' } = emblemSide.data?.data?.back?.data ?? {};
  const period = validPeriod.replace('长期', '9999.12.31').split('-');
  // "2015.03.01-长期" gives "2015-03-01" and "9999-12-31". An empty period leaves the end undefined;
  // the date below is then invalid, compares as false, and the check for missing fields refuses
  // it.
  const [idStartdate, idEnddate] = period.map((date) => date.replaceAll('.', '-'));
  // Without a zone this is local time, so the card holds through its whole last day.
  if (new Date(`${idEnddate}T23:59:59`) < new Date()) return refuse('您的身份证已过期，请重新上传');
  // The number from the server's check must equal the one read from the front.
  if (!idcard || face?.data?.idNumber !== idcard) return refuse('信息校验失败，请核对身份证是否正确');

  const accountName = face.data.name;
  const at = face.figure?.[0];
  if (!accountName || !at || !idStartdate || !idEnddate) return refuse(unreadable);
  const crop = `?x-oss-process=image/crop,x_${at.x},y_${at.y},w_${at.w},h_${at.h},g_nw`;
  const portrait = await storePortrait(front + crop, upload);
  if (!portrait) return undefined;

  const check = handleDiscern({ faceObjectName: keyOf(portrait), realName: accountName, idCardNo: idcard });
  // Turns a rejection into a value, so that `isOk` judges both kinds of failure in one place.
  const outcome = await check.catch((refusal: unknown) => refusal);
  // A failed face match asks for new photos; other refusals go through `untoldText`.
  if (!isOk(outcome)) return refuse(refusalText(outcome).includes('人脸识别失败') ? unreadable : untoldText(outcome));
  return { accountName, idNo: idcard, idAddress: address, idStartdate, idEnddate, signName: issueAuthority };
}

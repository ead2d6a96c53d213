/*
 * Lists the photos a user has to take for an item and answers with them page by page. `pointsOf`
 * joins the rows of the category with a possible extra row for the brand, then turns each into a
 * slot with an outline and an example picture. The tables are constant, and the series, found
 * through the catalogue, supplies the ids and the example's address. A separate answer gives photo
 * notices for certain brands.
 */
import { categoryIds } from '@/core/codes/categories';
import { getIdentError } from '@/features/identify/api';
import { getAuthenticationPointAction } from '@/features/identify/photos/api';
import type { PhotoSlot } from '@/features/identify/photos/types';
import { answer, page, Refusal } from '../answer';
import { pictureUrl, type View } from '../pictures';
import type { Outline } from '../pictures/outlines';
import { findSerial, type Serial } from './catalogue';

/** Without an example where no picture of the goods shows it. */
type Row = [name: string, outline: Outline, example: View | undefined, is_must?: 1];

/**
 * Shared by several categories and placed last in each of their lists; clothes and `other` go
 * without it.
 */
const papers: Row[] = [['包装附件', 'box', 'set']];
/**
 * The order of the rows is the order of the slots and also goes into their ids, so a row inserted
 * in the middle renumbers those after it. A trailing 1 makes the photo compulsory.
 */
const points: Record<number, Row[]> = {
  [categoryIds.bags]: [
    ['正面整体', 'bag', 'front', 1],
    ['背面整体', 'bagBack', 'back', 1],
    ['品牌标识', 'label', 'label', 1],
    ['五金刻印', 'engraving', 'engraving', 1],
    ['编码', 'code', 'code', 1],
    ['走线细节', 'stitches', 'stitches'],
    ['拉链', 'zip', 'zip'],
    ...papers,
  ],
  [categoryIds.watches]: [
    ['表盘正面', 'watch', 'front', 1],
    ['表背', 'watchBack', 'back', 1],
    ['表盘细节', 'detail', 'detail', 1],
    ['表扣刻印', 'clasp', 'engraving', 1],
    ['表冠侧面', 'crown', 'angle'],
    ['保卡', 'card', 'card'],
    ...papers,
  ],
  [categoryIds.clothes]: [
    ['正面整体', 'coat', 'front', 1],
    ['背面整体', 'coatBack', undefined, 1],
    ['领标', 'label', 'label', 1],
    ['洗水标', 'care', 'care', 1],
    ['做工细节', 'detail', 'detail'],
    ['走线', 'stitches', 'stitches'],
  ],
  [categoryIds.jewellery]: [
    ['正面整体', 'ring', 'front', 1],
    ['品牌刻印', 'ringInside', 'engraving', 1],
    ['镶嵌细节', 'detail', 'detail', 1],
    ['证书', 'card', 'card'],
    ...papers,
  ],
  [categoryIds.shoes]: [
    ['外侧整体', 'shoe', 'front', 1],
    ['鞋底', 'sole', undefined, 1],
    ['鞋垫标识', 'insole', 'label', 1],
    ['内标编码', 'code', 'code', 1],
    ['走线细节', 'stitches', 'stitches'],
    ...papers,
  ],
  [categoryIds.accessories]: [
    ['正面整体', 'thing', 'front', 1],
    ['背面整体', 'thingBack', undefined, 1],
    ['品牌标识', 'label', 'label', 1],
    ['做工细节', 'detail', 'detail'],
    ...papers,
  ],
  [categoryIds.other]: [
    ['正面整体', 'thing', 'front', 1],
    ['品牌标识', 'engraving', 'engraving', 1],
    ['做工细节', 'detail', 'detail'],
  ],
};

/** What some makers put on their bags besides, by the id of the brand. */
const marks: Record<number, Row> = {
  101: ['身份卡', 'card', 'card', 1],
  102: ['年份刻印', 'engraving', 'engraving', 1],
};
const notices: Record<number, string> = {
  102: '该品牌仿品较多，请务必拍清五金刻印和年份刻印',
  108: '请打开表扣拍摄内侧刻印',
};

export function pointsOf({
  id,
  brand_id,
  category_id,
  image_url,
}: Pick<Serial, 'id' | 'brand_id' | 'category_id' | 'image_url'>): PhotoSlot[] {
  // Marks apply to bags alone: a watch of brand 102 gets no extra slot.
  const mark = category_id === categoryIds.bags ? marks[brand_id] : undefined;
  // The mark goes after the category's rows, so their ids are the same with or without it. A
  // category without rows yields no slots.
  const rows = [...(points[category_id] ?? []), ...(mark ? [mark] : [])];
  // Ids leave two digits for the place: for series 101003 the first slot is 10100301 and a ninth
  // 10100309, so a list must stay under 100 rows. The example is the series picture with
  // `/front.jpg` swapped for the wanted view; an address without that part stays unchanged.
  return rows.map(([name, outline, example, is_must], index) => ({
    id: id * 100 + index + 1,
    appraisal_classify_id: id,
    category_id,
    name,
    schematic_icon: pictureUrl(`outline/${outline}.png`),
    // The series itself is the example.
    appraisal_sample: example ? image_url.replace('/front.jpg', `/${example}.jpg`) : '',
    is_must,
  }));
}

answer(getAuthenticationPointAction, ({ appraisal_classify_id, ...paging }, { world }) => {
  const serial = findSerial(world, appraisal_classify_id);
  // An id that matches no series is refused with the same code and message as a photo submission
  // for it.
  if (!serial) throw new Refusal(40421, '该款式暂不支持鉴定');
  return page(pointsOf(serial), paging);
});

// Brands without a notice get an empty object, so the prompt fields are absent and not blank.
answer(getIdentError, ({ brand_id }) => {
  const notice = notices[brand_id];
  return notice ? { image_identify_prompt: notice, real_identify_prompt: '' } : {};
});

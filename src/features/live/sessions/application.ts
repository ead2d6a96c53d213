/*
 * Keeps the rules of the application form: its starting values, the cleaning of typed numbers, the
 * checks and the translation to and from the server's fields. Start times are texts on China's
 * clock, so they are compared with `nowInChina` and not with the device's time.
 */
import dayjs from 'dayjs';
import type { LiveRoom } from '@/core/api';
import { cleanYuan } from '@/core/format/price';
import { fullMinuteToDate } from '@/core/format/time';
import type { LiveApplication } from '../types';

export const newForm = {
  cover: '',
  poster: '',
  destPrice: '',
  destNum: '',
  planTime: '',
  liveIntro: '',
  isShow: 1,
  isBargain: 1,
};
type ApplyForm = typeof newForm;

const mostGoods = 1000;

/**
 * "¥12.345" loses its first character and then its third decimal, so `cleanYuan` gets "12.34".
 */
export const cleanAmount = (text: string) => cleanYuan(/^\d*(\.\d{0,2})?/.exec(text.replace(/^\D/, ''))?.[0] ?? '');

/**
 * "0a12" becomes "12", "1500" becomes "1000", and "0" becomes empty, which `commitAlert` reports
 * as missing.
 */
export function cleanCount(text: string) {
  const digits = text.replace(/\D/g, '').replace(/^0+/, '');
  return Number(digits) > mostGoods ? String(mostGoods) : digits;
}

/**
 * In minutes, like `utcOffset`. `nowInChina` adds it and drops the final "Z", so 02:00 UTC reads
 * 10:00 in any device zone.
 */
const chinaOffset = 8 * 60;

/** The present time as a clock in China shows it, since the server reads start times as China's. */
export const nowInChina = (now = Date.now()) => dayjs(new Date(now + chinaOffset * 60_000).toISOString().slice(0, -1));
export const isAbroad = () => dayjs().utcOffset() !== chinaOffset;

/** Why a session can't start at that time; nothing for a good one. */
export function timeFault(text: string, now = Date.now()) {
  // At 10:00 sharp, 09:59 gives -1 and 10:04 gives 4, both refused; 10:05 passes.
  const minutes = (fullMinuteToDate(text).getTime() - nowInChina(now).valueOf()) / 60_000;
  if (minutes < 0) return '不能选择之前的时间点为开始时间！';
  if (minutes < 5) return '请选择大于5分钟的时间点！';
  return minutes > 30 * 24 * 60 ? '请选择30天之内的时间点！' : undefined;
}

/** The first thing that the form lacks. */
export function commitAlert(form: ApplyForm) {
  if (!form.cover) return '请上传封面！';
  if (!form.poster) return '请上传海报！';
  // An empty price and "0" both give 0 and count as missing.
  if (!Number(form.destPrice)) return '请输入目标销售额！';
  if (!form.destNum) return '请输入预期商品数量！';
  if (!form.planTime) return '请选择预期开播时间！';
  if (!form.liveIntro) return '请输入直播介绍！';
  // Checked again because `formOf` fills in a room's count without `cleanCount`.
  return Number(form.destNum) > mostGoods ? '直播商品数量不能大于1000，请重新设置!' : undefined;
}

export const formOf = (room: LiveRoom): ApplyForm => ({
  cover: room.broad_url ?? '',
  poster: room.broad_img ?? '',
  destPrice: String(room.target_sale_price ?? ''),
  destNum: String(room.target_goods_count ?? ''),
  planTime: room.broad_start_time ?? '',
  liveIntro: room.desc ?? '',
  isShow: room.is_show ?? 1,
  isBargain: room.is_bargain ?? 1,
});

/**
 * An empty price would become 0 here, so `commitAlert` has to run first.
 */
export const applicationOf = (form: ApplyForm): LiveApplication => ({
  broad_url: form.cover,
  broad_img: form.poster,
  target_sale_price: Number(form.destPrice),
  target_goods_count: form.destNum,
  broad_start_time: form.planTime,
  desc: form.liveIntro,
  is_bargain: form.isBargain,
  is_show: form.isShow,
});

import { exhibitionZone, videoZone } from '../rules';
import { type PostPublish, postTypes } from '../types';

export type PostTab = (typeof postTypes)['pictures' | 'video' | 'vote'];

export interface PostLinks {
  shop?: { id: number; name: string };
  live?: { id: number; name: string; shop_id?: number };
  booth?: string;
  room?: string;
}

export interface PostForm {
  type: PostTab;
  category_id?: number;
  texts: Record<PostTab, string>;
  videos: string[];
  options: string[];
  goodsList: { id: number; front_pic?: string }[];
  links: PostLinks;
}

/** The sentence that a link writes into the text: how it is recognised, and what stands around the bracket. */
const sentences = {
  shop: { sign: '上新啦', before: '', after: '上新啦，快来看看吧！' },
  live: { sign: '开播啦', before: '', after: '开播啦，超多好货来看看吧！' },
  room: { sign: '欢迎来到我的房间', before: '欢迎来到我的房间', after: '交流选购' },
  booth: { sign: '欢迎来到我的展位', before: '欢迎来到我的展位', after: '交流选购' },
};

const bracket = '【[^】\\n]*】';

/** Adds the sentence of a link, or puts the new name into the one that is there. */
export function changeExtraValue(text: string, kind: keyof PostLinks, name: string) {
  const { sign, before, after } = sentences[kind];
  if (!text.includes(sign)) return `${text}${text && '\n'}${before}【${name}】${after}`;
  const [left, right] = before ? [before.slice(-1), ''] : ['', after.charAt(0)];
  return text.replace(new RegExp(left + bracket + right, 'g'), () => `${left}【${name}】${right}`);
}

/** Takes the sentences of all links out again, with their line breaks. */
export const resetText = (text: string) =>
  Object.values(sentences)
    .map(({ before, after }) => before + bracket + after)
    .flatMap((sentence) => [`\\n${sentence}`, `${sentence}\\n`, sentence])
    .reduce((rest, pattern) => rest.replace(new RegExp(pattern, 'g'), ''), text);

const takesGoods = ({ type, category_id }: PostForm) => type === postTypes.pictures && category_id === exhibitionZone;

/** What the user is told when the form can't be sent; `pictures` are those of the chosen tab. */
export function problemOf(form: PostForm, pictures: string[]) {
  const { type, options } = form;
  const hasText = Boolean(form.texts[type].trim());
  const checks: [boolean, string][] = [
    [
      type === postTypes.pictures && !takesGoods(form) && !hasText && pictures.length === 0,
      '请输入内容或上传至少一张图片',
    ],
    [takesGoods(form) && !hasText && form.goodsList.length === 0, '请输入内容或选择至少一个商品'],
    [type === postTypes.video && form.videos.length === 0, '请上传视频'],
    [type === postTypes.vote && !hasText && pictures.length === 0, '请输入投票说明或上传至少一张图片'],
    [type === postTypes.vote && options.length === 0, '请至少添加一个选项'],
    [type === postTypes.vote && options.length === 1, '投票选项不能少于2个'],
    [type === postTypes.vote && options.some((option) => !option.trim()), '投票选项不能为空'],
    [!form.category_id, '请选择专区'],
  ];
  return checks.find(([fails]) => fails)?.[1];
}

export function requestOf(form: PostForm, pictures: string[]): PostPublish {
  const { type, category_id, goodsList } = form;
  const { shop, live, booth, room } = category_id === exhibitionZone ? form.links : ({} as PostLinks);
  const media = takesGoods(form)
    ? { goods_ids: goodsList.map(({ id }) => id) }
    : type === postTypes.video
      ? { video_link: form.videos[0] }
      : { image_link: pictures };
  return {
    ...media,
    category_id: category_id === videoZone ? undefined : category_id,
    type: takesGoods(form) && goodsList.length > 0 ? postTypes.goods : type,
    content: form.texts[type],
    shop_id: shop?.id,
    live_broadcast_id: live?.id,
    live_broadcast_shop_id: live?.shop_id,
    exhibition_number: booth || undefined,
    room_number: room || undefined,
    // The server splits at commas, so one inside an option goes as the wide one.
    vote_list:
      type === postTypes.vote
        ? form.options
            .map((option) => option.replaceAll(',', '，'))
            .reverse()
            .join(',')
        : undefined,
  };
}

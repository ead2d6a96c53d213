import { pick } from 'es-toolkit/object/pick';
import { ConvertStrToDate } from '@/core/format/time';
import { ownPicture } from '@/core/links/hosts';
import { backZipImage } from '@/core/media/backZipImage';
import { brandIcon } from '@/ui/share/cards';
import {
  type CommunityComment,
  type CommunityPost,
  type CommunityProfile,
  machineResults,
  manualResults,
  type PostChange,
  type PostMaterial,
  postTypes,
} from './types';

export const exhibitionZone = 12;
export const videoZone = 14;

/** Likes, comments and forwards: above 9999 in tens of thousands. */
export const shortCount = (count?: number) =>
  count && count > 9999 ? `${(Math.round(count / 1000) / 10).toFixed(1)}w+` : String(count || 0);

/** A post or a comment: its review by hand may release pictures that the automatic check rejected. */
export type PictureOwner = { manual_result?: number };

export const isWithheld = (picture: Pick<PostMaterial, 'machine_result'>, owner: PictureOwner) =>
  picture.machine_result === machineResults.rejected && owner.manual_result !== manualResults.passed;

/** Why a video may not play; nothing when it may. */
export function videoBlock({ machine_result, manual_result, material_url }: PostMaterial) {
  if (machine_result === machineResults.rejected) return '视频违规，无法查看';
  if (!ownPicture(material_url)) return '视频无法查看';
  return machine_result === machineResults.flagged && manual_result === manualResults.none
    ? '视频正在人工审核中'
    : undefined;
}

export const isVisibleComment = ({ deleted_at, is_live_show, manual_result }: CommunityComment) =>
  !deleted_at &&
  (manual_result === manualResults.passed || (is_live_show === 1 && manual_result !== manualResults.folded));

export const goodsOf = (post: CommunityPost) => post.exh_goods ?? post.online_exhibition_goods ?? [];
export const firstPicture = (pictures?: string) => pictures?.split(',')[0];

/** The picture of a post on a share card; a video or a text gets the app's own. */
export function shareIcon(post: CommunityPost) {
  if (post.type === postTypes.goods) return backZipImage(firstPicture(goodsOf(post)[0]?.front_pic), 2) || brandIcon;
  if (post.type !== postTypes.pictures && post.type !== postTypes.vote) return brandIcon;
  const photo = post.material?.find(({ machine_result }) => machine_result !== machineResults.rejected);
  return backZipImage(ownPicture(photo?.material_url ?? ''), 2) || brandIcon;
}

/** What a tap on the like button makes of a post or a comment. */
export const toggledLike = ({ is_user_like, like_count }: Pick<CommunityComment, 'is_user_like' | 'like_count'>) => ({
  is_user_like: is_user_like ? 0 : 1,
  like_count: Math.max(0, (like_count ?? 0) + (is_user_like ? -1 : 1)),
});

/** What the screen of a post and the lists that show it keep in step. */
const sharedFields: (keyof PostChange)[] = [
  'is_user_like',
  'like_count',
  'comment_count',
  'share_count',
  'vote_list',
  'user_vote_id',
  'is_user_vote',
];

export function applyChange(rows: CommunityPost[], change: PostChange) {
  if (change.actionType === 'delete') return rows.filter(({ id }) => id !== change.id);
  if (change.actionType !== 'update') return rows;
  const fields = pick(change, sharedFields);
  return rows.map((row) => (row.id === change.id ? { ...row, ...fields } : row));
}

/** What a banned user is told; nothing for one who may write. A ban without an end stops comments, but no posts. */
export function banNotice(profile: CommunityProfile | undefined, what: '评论' | '发帖', now = Date.now()) {
  if (!profile?.is_ban) return undefined;
  const head = `已被平台封禁不允许${what}`;
  if (!profile.banned_end_time) return what === '评论' ? head : undefined;
  const left = Number(ConvertStrToDate(profile.banned_end_time) ?? Number.NaN) - now;
  if (Number.isNaN(left)) return head;
  const minutes = Math.floor(Math.max(0, left) / 60_000);
  const days = Math.floor(minutes / 1440);
  const hours = Math.floor(minutes / 60) % 24;
  const long = [days ? `${days}天` : '', hours ? `${hours}小时` : ''].join(what === '评论' ? '' : ' ');
  return `${head}\n剩余${long} ${minutes % 60}分钟`;
}

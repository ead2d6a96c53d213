import { buildSettings, isDebug } from '@/core/config';
import type { MemberSku, SaleIdenCard } from '../types';

export const annualId = 4;

export const NAME_ENUM: Record<number, string> = {
  1: '1个月Velquor会员服务（首月）',
  2: '1个月Velquor会员服务',
  3: '3个月Velquor会员服务',
  4: '12个月Velquor会员服务',
};

/** Who may have the first month cheaper isn't offered the plain month. */
export const shownOptions = (all: MemberSku[]) =>
  all.some(({ id }) => id === 1) ? all.filter(({ id }) => id !== 2) : all;

export const staffCantJoin = '当前用户为员工账号，请使用主账号开通会员';
export const staffCantBuy = '员工账号不支持购买';

export const packageText = ({ ident_card_count = 0, type, member_days = 0 }: SaleIdenCard) =>
  `${ident_card_count}张图片鉴定卡${type === 2 ? `+${member_days}天Velquor会员` : ''}`;

const cardSalePath = 'pages/identification/sale-iden-card-list';

/** The group buy of cards, as it is shared. */
export const cardSaleShare = {
  title: '图片鉴定卡团购，超值优惠，下单立享',
  thumbImageUrl: buildSettings.cardSalePicture,
  webpageUrl: `${isDebug ? buildSettings.cardSaleSiteTest : buildSettings.cardSaleSite}/#/${cardSalePath}`,
  path: cardSalePath,
};

/** For `Price`: ¥19.9 in place of ¥19.90. */
export const shortest = (yuan: number) => String(yuan);

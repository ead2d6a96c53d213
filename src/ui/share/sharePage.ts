import { AppConfig, buildSettings } from '@/core/config';

/** What a shared page is told; `address_url` is the route name of the sharing screen. */
export type PageParams = { address_url?: string } & Record<string, unknown>;

/** The fields as a query, without the empty ones. */
export const renderUrl = (record: object) =>
  Object.entries(record)
    .filter(([, value]) => value != null && value !== '')
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
    .join('&');

/** The page of the H5 site that shows what is shared: a community, an exhibition, a post, or just a poster. */
export function sharePage(shareType: unknown, params: object) {
  if (shareType === 'wd') return `${AppConfig.htmlUrl}/pages/exhibition/index`;
  const page = shareType === 2 ? 'community' : shareType ? 'post' : 'other';
  return `${AppConfig.htmlUrl}/pages/share/${page}?${renderUrl(params)}`;
}

const detailPage = ({ resultImage: url, cid, id, path2: path, imgs, sku }: PageParams) =>
  `pages/check-price/detail?data=${encodeURIComponent(JSON.stringify({ url, cid, id, path, imgs, sku }))}`;

/** Screens that the mini-program has too, with its own card where it needs one. */
const miniPages: Record<
  string,
  { path: (params: PageParams) => string; card?: { title: string; thumbImageUrl: string } }
> = {
  CheckPriceHome: {
    path: () => 'pages/check-price/index',
    card: { title: 'VelquorAI行情查价，百万行情精准查询', thumbImageUrl: buildSettings.checkPriceCard },
  },
  CheckPriceDetail: { path: detailPage },
  CheckPricePublicDetail: { path: ({ id }) => `pages/check-price/public-detail?id=${id}` },
};

export function getAppletUrl(params: PageParams) {
  const page = miniPages[params.address_url ?? ''];
  return page && { path: page.path(params), card: page.card };
}

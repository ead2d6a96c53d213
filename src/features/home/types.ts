export interface BannerItem {
  id: number;
  image?: string;
  /** An address or a screen; empty for a banner that opens nothing. */
  url?: string;
  extra?: object | null;
}

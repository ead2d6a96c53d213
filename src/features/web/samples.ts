import { settings } from '@platform/settings';
import type { Samples } from '@test/samples';

export const samples: Samples = {
  WebView: { lesson: { params: { url: `${settings.htmlUrl}/pages/content/content?id=1` } } },
};

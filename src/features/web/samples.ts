import { settings } from '@platform/settings';
import type { Samples } from '@test/samples';

export const samples: Samples = {
  // No page ever arrives in the web view of a test.
  WebView: { lesson: { params: { url: `${settings.htmlUrl}/pages/content/content?id=1` }, waits: true } },
};

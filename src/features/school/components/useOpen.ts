import { openLink } from '@/core/links';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { OnceTap } from '@/core/tap';

/** What a tap on the school's pages opens. */
export function useOpen() {
  const page = usePage();
  return {
    page,
    /** A page, a tab or a screen that the server names. */
    jump: (link?: string, params?: object) => OnceTap(() => openLink(page, link, params)),
    openArticle: (id: number | string) => skipPage(page, 'OrvaneDetailView', { id }),
  };
}

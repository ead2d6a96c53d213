/*
 * Shows brands that come with the route, so nothing is fetched for the strip. A tap opens a
 * brand's page, and address changes inside the page go back through `follow`.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { isANDROID } from '@/core/screen';
import { PageFrame } from '@/ui/page/PageFrame';
import { CoursePage, useEntryPage } from '../entries/CoursePage';
import { EntryStrip } from '../entries/EntryStrip';

/** Brands in a strip, over the page of the chosen one. */
export default function AllHotBrandsView({ route }: ScreenProps<'AllHotBrandsView'>) {
  const { title = '热门品牌', list = [] } = route.params?.infos ?? {};
  // findIndex gives -1 when no brand is selected, and Math.max turns that into the first place.
  const { opened, marked, url, visit, open, follow } = useEntryPage(
    list,
    Math.max(
      0,
      list.findIndex(({ selected }) => selected),
    ),
  );
  return (
    <PageFrame hasKeyboard={isANDROID()} title={title}>
      <EntryStrip entries={list} chosen={marked} scrolledTo={opened} onChoose={open}>
        <CoursePage key={visit} url={url} onUrlChangeAction={follow} />
      </EntryStrip>
    </PageFrame>
  );
}

/*
 * Shows the dictionary's entries over a web page and keeps the two in step: a tap opens an entry's
 * page, and an address change in the page goes through `onUrlChange`. That handler also notes
 * whether a content page is showing. `shareUrl` then decides what the share button does: filled,
 * it opens the dialog for a link; empty, it makes a poster of the marked entry. The back button
 * goes through the page's own history, while the close button leaves the screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CourseId } from '@/core/api';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { isANDROID, scaleSizeW } from '@/core/screen';
import { goodsDetail } from '@/features/courses/api';
import { copyPageLink } from '@/features/web/shared/coursePage';
import { ShareButton } from '@/features/web/shared/ShareButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { webCard } from '@/ui/share/cards';
import { ShareActionTeacher } from '@/ui/share/ShareActionTeacher';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { shareCard } from '@/ui/share/wechat';
import { getSXYTabList } from '../api';
import { usePoster } from '../components/usePoster';
import { CoursePage, useEntryPage, useSteppingBack } from '../entries/CoursePage';
import { EntryStrip } from '../entries/EntryStrip';
import { contentIdOf, isContentPage, placeOf, stripEntryOf } from '../entries/rules';

/** The school's dictionary: its entries over the page of the chosen one, whose contents can be shared. */
export default function DictionaryView({ route }: ScreenProps<'DictionaryView'>) {
  const { type, selectedid } = route.params ?? {};
  const page = usePage();
  const list = useRecord({
    ask: () => getSXYTabList({ data_type: 5 }),
    read: (rows) => rows.map(stripEntryOf),
    blank: [],
  });
  const entries = list.data ?? [];
  // The place is worked out from a list that is empty at first, so it has to be taken up again
  // once the entries arrive.
  const { marked, url, visit, open, follow } = useEntryPage(entries, placeOf(entries, selectedid));
  const { view, back } = useSteppingBack();
  const [shareUrl, setShareUrl] = useState('');
  const [contentId, setContentId] = useState<CourseId>();
  const [shareObj, setShareObj] = useState({ visible: false });
  const entry = entries[marked];
  // A missing or non-numeric type gives NaN, which `||` replaces with 2, as it does 0.
  const poster = usePoster({ type: Number(type) || 2, id: entry?.id });

  // Asked for as soon as a content's id is known, so that title and cover are at hand when the
  // user shares.
  const goodsDetails = useRecord({
    ask: contentId && (() => goodsDetail({ ...contentId, is_not_visit: 1 })),
    of: [contentId],
    isQuiet: true,
  }).data;

  // The address is passed to `follow` first, so the mark moves for entry pages too; on a page that
  // is no content, `shareUrl` is emptied and sharing returns to the poster.
  const onUrlChange = (address: string) => {
    follow(address);
    setShareUrl(isContentPage(address) ? address : '');
    if (isContentPage(address)) setContentId(contentIdOf(address) ?? contentId);
  };
  // The old link is dropped at once, without waiting for the new page to report its address, so a
  // share in between concerns the chosen entry.
  const choose = (place: number) => {
    setShareUrl('');
    open(place);
  };
  // The details may not have come yet, so the card has to work without a cover, and the picture
  // suffix is added only to a real address.
  const shareWithIndex = (position: number) => {
    if (position === 2) return copyPageLink(shareUrl);
    const { name: title, cover_img_url: cover, introduction = '' } = goodsDetails ?? {};
    const icon = cover ? `${cover}?x-oss-process=style/list-img` : '';
    shareCard('web', webCard(shareUrl, { title, icon, introduction }), { scene: position });
  };

  // A content is shared as its link, an entry as a poster.
  const share = shareUrl ? () => setShareObj({ visible: true }) : poster.share;
  const leftView = (
    <View style={styles.left}>
      <ShareButton label="返回" icon="chevron-left" onPress={back} />
      <ShareButton label="关闭" icon="x" onPress={() => closePage(page)} />
    </View>
  );
  return (
    <PageFrame
      hasKeyboard={isANDROID()}
      title="鉴定字典"
      leftView={leftView}
      rightView={entry || shareUrl ? <ShareButton onPress={share} /> : undefined}
    >
      <RecordView record={list}>
        <EntryStrip entries={entries} chosen={marked} hasPanel onChoose={choose}>
          <CoursePage key={visit} ref={view} url={url} onUrlChangeAction={onUrlChange} />
        </EntryStrip>
      </RecordView>
      <ShareDialog obj={shareObj} update={setShareObj} notincludeentries={[2]} shareWithIndex={shareWithIndex} />
      <ShareActionTeacher
        {...poster.sheet}
        shareItem={{ title: entry?.title, introduction: entry?.share_desc, icon: entry?.icon }}
      />
      {poster.isSaving && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  left: { flexDirection: 'row', alignSelf: 'flex-start', marginLeft: scaleSizeW(16) },
});

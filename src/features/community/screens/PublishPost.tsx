/*
 * Draws the screen where a community post is written and sent. The draft lives in `usePostForm`;
 * the screen reads `form` and changes it through `merge` or the draft's own actions, so the three
 * tabs share one form. `form.type` is the open tab, and the tab bar and the sideways scroller are
 * both kept in step with it. The open tab limits the zones on offer, and the exhibition zone in
 * turn changes what the tabs show. Publishing checks the form, sends it, announces `postPublished`
 * and then leaves the screen.
 */
import { type ComponentRef, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { emit } from '@/core/emitter';
import { closePage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip } from '@/ui/form/Chip';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { Input } from '@/ui/form/Input';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ActionSheet, type ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { getMyCommunityInfo, getZoneList, publishPost } from '../api';
import { type PostTab, problemOf, requestOf } from '../publish/form';
import { PostGoodsStrip, PostImageStrip, PostVideoStrip } from '../publish/strips';
import { uploadWays, usePostForm } from '../publish/usePostForm';
import { VoteOptions } from '../publish/VoteOptions';
import { banNotice, exhibitionZone, videoZone } from '../rules';
import { postTypes } from '../types';

/**
 * The ids must run 1, 2, 3 in this order: `showPage` turns an id into an offset with `type - 1`,
 * while `followSwipe` turns an offset into a place in this array. Video, id 2, scrolls to one page
 * width, which reads back as `tabs[1]`, video again.
 */
const tabs: { id: PostTab; title: string }[] = [
  { id: postTypes.pictures, title: '图文' },
  { id: postTypes.video, title: '视频' },
  { id: postTypes.vote, title: '投票' },
];
const pageWidth = scaleSizeW(750);

/** The user writes a post for a zone: pictures, a video, a vote, or goods for the exhibition. */
export default function PublishPost({ route }: ScreenProps<'PublishPost'>) {
  const page = usePage();
  const draft = usePostForm(route.params?.category_id);
  const { form, merge, images, voteImages } = draft;
  const send = useSendOnce<{ post_id?: number }>();
  const goBack = useLeaveQuestion(draft.hasInput);
  const pages = useRef<ComponentRef<typeof ScrollView>>(null);
  const votePage = useRef<ComponentRef<typeof ScrollView>>(null);
  const firstText = useRef<ComponentRef<typeof Input>>(null);
  const videoWays = useRef<ActionSheetRef>(null);
  // Swaps pictures for goods on the first tab, and adds the card of links under all three.
  const isExhibition = form.category_id === exhibitionZone;

  const zones = useRecord({ ask: () => getZoneList() });
  // The profile is asked for only to find a ban, so the record isn't kept. No notice leaves the
  // screen open; otherwise the notice is shown and the screen closes without going through
  // `goBack`.
  useRecord({
    ask: () => getMyCommunityInfo(),
    onLoaded: (profile) => {
      const notice = banNotice(profile, '发帖');
      if (!notice) return;
      ToastBox.show(notice);
      closePage(page);
    },
  });

  const publish = () => {
    if (draft.isUploading) return;
    // The check and the request get the same set. With two pictures on the first tab and three on
    // the vote, a vote is checked and sent with the three.
    const { urls } = form.type === postTypes.vote ? voteImages : images;
    const problem = problemOf(form, urls);
    if (problem) return ToastBox.show(problem);
    return send({
      call: () => publishPost({ ...requestOf(form, urls), loading: true }),
      lookIn: '社区',
      successToast: '发布成功',
      // Lists such as `Review` reload on this signal, so it goes out before the screen is left.
      // The success screen needs a `post_id`; without one the page just closes.
      onDone(data) {
        emit('postPublished');
        if (data?.post_id) swapPage(page, 'SubmitSuccessAndInvite', { post_id: data.post_id });
        else closePage(page);
      },
    });
  };

  // The video zone takes videos alone; other zones, or none chosen, take all three types. The same
  // rule drops a zone on a tab change and filters the chips, so the two can't disagree.
  const mayHold = (zone: number | undefined, type: PostTab) => zone !== videoZone || type === postTypes.video;
  const onPageSelected = (type: PostTab) => {
    // Tab and zone change in one step, so the form doesn't pass through a state with a vote in the
    // video zone. Going from video to vote with that zone chosen leaves `category_id` undefined.
    merge(({ category_id }) => ({ type, category_id: mayHold(category_id, type) ? category_id : undefined }));
    if (type === postTypes.pictures) setTimeout(() => firstText.current?.focus(), 100);
  };
  // A jump, not a glide: an animated move from tab 1 to tab 3 would report offsets near tab 2, and
  // `followSwipe` would select it on the way. It also runs when the content size changes, to put
  // the scroller back on the open tab.
  const showPage = (type: PostTab) => pages.current?.scrollTo({ x: (type - 1) * pageWidth, animated: false });
  const chooseTab = (type: PostTab) => {
    onPageSelected(type);
    showPage(type);
  };
  // Rounding changes the tab at half a page: 0.4 of a width stays on tab 1, 0.6 gives tab 2. A
  // place outside the array is ignored. Comparing with `form.type` keeps the later events of a
  // swipe from selecting, and focusing, again.
  const followSwipe = (x: number) => {
    const type = tabs[Math.round(x / pageWidth)]?.id;
    if (type && type !== form.type) onPageSelected(type);
  };

  const strip = { isEdit: true, showLoading: draft.isUploading };
  const drawPictures = ({ urls, add, remove }: typeof images) => (
    <PostImageStrip
      {...strip}
      imgList={urls}
      showUpload={urls.length < 9}
      handleUpload={add}
      handleDelete={(index) => remove(urls[index])}
    />
  );
  // Keyed by tab id, as all three pages are drawn at once. Goods are removed by place, so of two
  // equal entries just the tapped one goes. The 200 ms before scrolling give a new vote option
  // time to be laid out.
  const media = {
    1: isExhibition ? (
      <PostGoodsStrip
        {...strip}
        imgList={form.goodsList}
        showUpload={form.goodsList.length < 9}
        goSelect={draft.chooseGoods}
        handleUpload={() => draft.chooseGoods()}
        handleDelete={(place) => merge({ goodsList: form.goodsList.filter((_, index) => index !== place) })}
      />
    ) : (
      drawPictures(images)
    ),
    2: (
      <PostVideoStrip
        {...strip}
        imgList={form.videos}
        showUpload={form.videos.length === 0}
        handleUpload={() => videoWays.current?.onShowCustomActionSheet(draft.addVideo)}
        handleDelete={() => merge({ videos: [] })}
      />
    ),
    3: (
      <>
        {drawPictures(voteImages)}
        <VoteOptions
          options={form.options}
          onChange={(options) => merge({ options })}
          onAdded={() => setTimeout(() => votePage.current?.scrollToEnd(), 200)}
        />
      </>
    ),
  };

  // The same card stands in each of the three pages and shows the one `form.links`, so a link set
  // under one tab is there under the others.
  const links = isExhibition && (
    <View style={styles.links}>
      <FormCard>
        <ChoiceRow label="店铺" placeholder="请选择" value={form.links.shop?.name ?? ''} onPress={draft.chooseShop} />
        <ChoiceRow label="直播间" placeholder="请选择" value={form.links.live?.name ?? ''} onPress={draft.chooseLive} />
        {(['booth', 'room'] as const).map((kind) => (
          <TextRow
            key={kind}
            label={kind === 'booth' ? '展位' : '房间'}
            placeholder="请输入"
            maxLength={10}
            value={form.links[kind] ?? ''}
            onChangeText={(text) => draft.typeLink(kind, text)}
          />
        ))}
        <Touch style={styles.clear} onPress={draft.clearLinks}>
          <Text style={styles.clearText}>清空关联信息</Text>
        </Touch>
      </FormCard>
    </View>
  );

  // Each tab keeps its own text under `form.texts[id]`; the update spreads the old texts, or
  // typing in one tab would wipe the others.
  return (
    <PageFrame
      isForm
      title="发布动态"
      goBack={goBack}
      rightTitle="社区规范"
      rightAction={() => skipPage(page, 'CommunityRules')}
    >
      <TopTabs shouldBind tabs={tabs} tabId={form.type} tabClick={({ id }) => chooseTab(id)} />
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        contentContainerStyle={styles.pages}
        onContentSizeChange={() => showPage(form.type)}
        onScroll={(event) => followSwipe(event.nativeEvent.contentOffset.x)}
      >
        {tabs.map(({ id }) => (
          <View key={id} aria-hidden={id !== form.type} style={styles.page}>
            <ScrollView
              ref={id === 3 ? votePage : undefined}
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={styles.scroll}
            >
              <View style={styles.card}>
                <Input
                  ref={id === 1 ? firstText : undefined}
                  multiline
                  accessibilityLabel="正文"
                  placeholder={id === 3 ? '添加投票说明…' : '分享你的心情，观点和经历…'}
                  maxLength={5000}
                  clearButtonMode="while-editing"
                  value={form.texts[id]}
                  style={styles.text}
                  onChangeText={(text) => merge((old) => ({ texts: { ...old.texts, [id]: text } }))}
                />
                {media[id]}
              </View>
              {links}
            </ScrollView>
          </View>
        ))}
      </ScrollView>
      <View style={styles.zones}>
        <RecordView isSmall record={zones} waiting={null} empty={null}>
          {(rows) => (
            <View style={styles.chips}>
              <Text style={textStyles.caption}>发布到</Text>
              {rows
                .filter(({ id }) => mayHold(id, form.type))
                .map(({ id, name = '' }) => (
                  <Chip
                    key={id}
                    role="radio"
                    text={name}
                    isChosen={id === form.category_id}
                    onPress={() => merge({ category_id: id })}
                  />
                ))}
            </View>
          )}
        </RecordView>
      </View>
      <BottomBar>
        <MainButton title="发布" disabled={draft.isUploading} onPress={publish} />
      </BottomBar>
      {images.overlay}
      {voteImages.overlay}
      <ActionSheet ref={videoWays} title="请选择上传方式" options={uploadWays} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  pages: { height: '100%' },
  page: { width: pageWidth, height: '100%' },
  scroll: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(24) },
  text: {
    ...textStyles.value,
    minHeight: scaleSizeW(220),
    maxHeight: scaleSizeW(600),
    padding: 0,
    lineHeight: scaleSizeW(42),
    textAlignVertical: 'top',
  },
  links: { marginTop: scaleSizeW(24) },
  clear: { alignItems: 'center', padding: scaleSizeW(24) },
  clearText: { ...textStyles.caption, color: colors.accent },
  zones: { backgroundColor: colors.card },
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(16),
  },
});

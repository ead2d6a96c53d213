/*
 * Presents the chain in four tabs: a list of its stores and three tabs of long pictures. The
 * chosen index is the only link between the tab bar, the content and the titles, so the order of
 * the tabs and the keys of the picture table have to agree. A tap on a store card leads to its
 * shop page, while the floating button opens a dialog with the adviser's code and the header
 * button opens the share panel. The same screen can stand in a tab navigator or on a stack, and
 * its back button depends on which.
 */
import { useNavigationState } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { CustomImage } from '@/ui/image/CustomImage';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getFranchisee } from '../api';
import { chainPicture } from '../chain';
import { shareButton } from '../lists/header';
import { clearOf, Floating, RoundButton } from '../lists/RoundButton';
import { ChainShare } from '../showcase/ChainShare';
import type { ChainStore } from '../types';

/**
 * The position in this array is the tab's identity: index 0 is the store list, and 1 to 3 look up
 * their pictures in imgUrl. Moving or inserting an entry means renumbering the keys there. The
 * const assertion keeps the icon names as literals rather than plain strings.
 */
const tabs = [
  { title: '品牌名店', icon: 'store' },
  { title: '行业介绍', icon: 'chart-line' },
  { title: '公司介绍', icon: 'building' },
  { title: '有关加盟', icon: 'handshake' },
] as const;

/** The long pictures of the tabs. */
const imgUrl: Record<number, string[]> = {
  1: [chainPicture('industry')],
  2: [chainPicture('company')],
  3: [chainPicture('join')],
};

/**
 * Gold marks the icon of the chosen tab and dimmed the others; ground and gold also make up the 进店
 * label on the store cards.
 */
const chainColors = { ground: '#2B2622', gold: '#D9BC8C', dimmed: '#A59D94' };

/**
 * The dialog only shows a picture, so cancel is hidden and the single button has an empty handler:
 * confirming does nothing beyond what the dialog itself does.
 */
const showAdviser = () =>
  askUser({
    title: '1vs1服务专业定制方案',
    content: () => <ImageCustom url={buildSettings.chainAdviserCode} label="顾问二维码" style={styles.code} />,
    hideCancel: true,
    confirmText: '关 闭',
    handleConfirm: () => undefined,
  });

/** The chain presents its stores, its trade and itself, and how to join it. */
export default function Franchisee() {
  // The selector reads the state of the navigator that holds this screen. Directly inside a tab
  // navigator the back button is hidden; in a stack it stays.
  const isTab = useNavigationState(({ type }) => type === 'tab');
  // Chooses the branch below and also serves as the key of the ScrollView. Going from tab 1 to tab
  // 2 therefore mounts a new scroll view that starts at the top, instead of keeping the offset of
  // the previous picture.
  const [tabIndex, setTabIndex] = useState(0);
  const [isSharing, setIsSharing] = useState(false);
  // Asks for up to 999 stores at once, so the list is meant to be filled by a single request
  // rather than page by page.
  const stores = usePager<ChainStore>({ ask: getFranchisee, perPage: 999, end: 'once' });

  return (
    <PageFrame title="Plessa连锁" hideBack={isTab} {...shareButton(() => setIsSharing(true))}>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {tabs.map(({ title, icon }, index) => {
          const isChosen = index === tabIndex;
          return (
            <Touch
              key={title}
              accessibilityRole="tab"
              aria-selected={isChosen}
              style={styles.tab}
              onPress={() => setTabIndex(index)}
            >
              <Icon name={icon} size={48} color={isChosen ? chainColors.gold : chainColors.dimmed} />
              <Text style={[styles.tabTitle, isChosen && styles.chosen]}>{title}</Text>
            </Touch>
          );
        })}
      </View>
      {tabIndex === 0 ? (
        <PagedList
          pager={stores}
          empty={null}
          contentContainerStyle={clearOf(1)}
          renderItem={({ item }) => <StoreCard store={item} />}
        />
      ) : (
        <ScrollView key={tabIndex} contentContainerStyle={clearOf(1)}>
          {imgUrl[tabIndex]?.map((src) => (
            <CustomImage key={src} src={src} label={tabs[tabIndex]?.title} />
          ))}
        </ScrollView>
      )}
      <Floating>
        <RoundButton icon="headset" title="专属顾问" onPress={showAdviser} />
      </Floating>
      <ChainShare visible={isSharing} onClose={() => setIsSharing(false)} />
    </PageFrame>
  );
}

/**
 * The shop is split from the store's own fields because it can be absent. The card is then still
 * drawn, with an empty name, but a tap does nothing; the id for the shop page is that of the shop,
 * not of the store.
 */
const StoreCard = ({ store: { shop, ...store } }: { store: ChainStore }) => (
  <Touch style={styles.card} onPress={() => shop && goPage('ShopDetailPage', { shopId: shop.id })}>
    <View>
      <ImageCustom url={store.shop_img} style={styles.cover} />
      <View style={styles.contact}>
        {(
          [
            ['phone', store.phone],
            ['map-pin', store.address],
          ] as const
        ).map(([icon, text]) => (
          <View key={icon} style={styles.line}>
            <Icon name={icon} size={26} color={colors.inverse} />
            <Text numberOfLines={1} style={styles.contactText}>
              {text}
            </Text>
          </View>
        ))}
      </View>
    </View>
    <View style={styles.body}>
      <View style={styles.line}>
        <View style={styles.names}>
          <Text numberOfLines={1} style={textStyles.title}>
            {shop?.name}
          </Text>
          <Tag tone="member" text={store.services} />
        </View>
        <Text style={styles.enter}>进店</Text>
      </View>
      <Text numberOfLines={2} style={textStyles.caption}>
        {store.description}
      </Text>
    </View>
  </Touch>
);

/**
 * The card drops the shared padding so that the cover reaches its edges, and clips its overflow so
 * that the picture follows the card's outline. The contact strip is laid over the bottom of the
 * cover, and its half-transparent black keeps the light text readable on any photo.
 */
const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', backgroundColor: chainColors.ground },
  tab: { flex: 1, alignItems: 'center', gap: scaleSizeW(10), paddingVertical: scaleSizeW(28) },
  tabTitle: { color: chainColors.dimmed, fontSize: scaleSizeW(26) },
  chosen: { color: colors.inverse, fontWeight: 'bold' },
  card: { ...card, padding: 0, overflow: 'hidden' },
  cover: { height: scaleSizeW(380), backgroundColor: colors.field },
  contact: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    gap: scaleSizeW(4),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(12),
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  contactText: { ...textStyles.caption, flex: 1, color: colors.inverse },
  body: { gap: scaleSizeW(16), padding: scaleSizeW(24) },
  names: { flex: 1, gap: scaleSizeW(10) },
  enter: {
    overflow: 'hidden',
    paddingHorizontal: scaleSizeW(36),
    paddingVertical: scaleSizeW(12),
    borderRadius: scaleSizeW(32),
    backgroundColor: chainColors.ground,
    color: chainColors.gold,
    fontSize: scaleSizeW(26),
  },
  code: { width: scaleSizeW(398), height: scaleSizeW(398), alignSelf: 'center' },
});

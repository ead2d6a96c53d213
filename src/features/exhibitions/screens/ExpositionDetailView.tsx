/*
 * Loads one item of exhibition goods and lets the visitor share it, contact the shop or choose
 * options and go on to checkout. The chosen options live here and are passed down to the SKU
 * sheet, which reports changes back. Each load resets them to a first selection unless the sheet
 * is open. A single state value names the overlay on show, so opening one replaces another. Buying
 * checks the selection, closes the sheet and passes the choice to the payment page as route
 * params.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { Caption, cardStyles } from '@/erp/common/list/cardParts';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { HtmlView } from '@/ui/html/HtmlView';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { getExpositionDetail } from '../api';
import { ContactDialog } from '../goods/ContactDialog';
import { GoodsShare } from '../goods/GoodsShare';
import { bannersOf, firstSelection, lackOf, lowestPrice, type Selection } from '../goods/rules';
import { SkuSheet } from '../goods/SkuSheet';
import { kindName } from '../orders/rules';
import type { ExhibitionGoods } from '../types';

/** A ticket, booth, pass or room of an exhibition, to share or to buy. */
export default function ExpositionDetailView({ route }: ScreenProps<'ExpositionDetailView'>) {
  const id = route.params?.id;
  const page = usePage();
  // Both lists are empty only until the goods arrive, when firstSelection fills them in.
  const [selection, choose] = useSetState<Selection>({ skus: [], subskus: [] });
  const [open, setOpen] = useState<'skus' | 'share' | 'contact'>();
  // Builds a close handler that acts only while its own overlay is the one shown. If the share
  // panel has opened in the meantime, a late close from the SKU sheet leaves it alone.
  const close = (name: typeof open) => () => setOpen((shown) => (shown === name ? undefined : shown));
  // Without an id nothing is asked. The focus flag brings a new answer on returning to the page,
  // so shelf state and prices are renewed after a checkout.
  const record = useRecord({
    ask: id ? () => getExpositionDetail({ id }) : undefined,
    of: [id],
    focus: true,
    // A selection made in a sheet that has since been closed does not outlive the next load,
    // because it is replaced here.
    onLoaded(goods) {
      // On the return from a checkout the buyer may be choosing before the answer comes.
      if (open !== 'skus') choose(firstSelection(goods));
    },
  });

  // Takes the goods as an argument because they exist only inside the loaded record's render
  // function.
  function buyAction(goods: ExhibitionGoods) {
    const lack = lackOf(selection);
    // The sheet stays open behind the message, so the buyer can complete the choice.
    if (lack) return ToastBox.show(lack);
    // Closing first also matters for the return: with the sheet closed, the next answer may reset
    // the selection.
    setOpen(undefined);
    // Only the selected SKUs travel, still carrying the selected flag that the payment page
    // searches for, whereas the sub-SKUs are passed whole. With no banner the image is undefined.
    skipPage(page, 'ExhibitionPayView', {
      id,
      title: goods.title,
      image: bannersOf(goods)[0],
      desc: goods.sub_title,
      skus: selection.skus.filter(({ selected }) => selected),
      subskus: selection.subskus,
      type: goods.exh_type,
      exhibitionname: goods.title,
    });
  }

  // The share title appears once the goods have loaded. The buy button works only for an is_shelf
  // of 1, and any other value shows the goods as taken down. Sharing prefers the id from the route
  // to the one in the answer. The SKU sheet and the share panel stay mounted and are switched by
  // visible, while the contact dialog is mounted anew each time it opens.
  return (
    <PageFrame title="商品详情" rightTitle={record.data && '分享'} rightAction={() => setOpen('share')}>
      <RecordView record={record}>
        {(goods) => (
          <>
            <ScrollView contentContainerStyle={cardStyles.page}>
              {bannersOf(goods).length > 0 && (
                <SwiperView width={styles.banner.width} height={styles.banner.height}>
                  {bannersOf(goods).map((url) => (
                    <ImagePre2 key={url} resizeMode="cover" url={url} style={styles.banner} />
                  ))}
                </SwiperView>
              )}
              <View style={styles.head}>
                <View style={cardStyles.line}>
                  <Price fen={lowestPrice(goods)} sign="￥" size={48} />
                  <Caption>起</Caption>
                  <Tag text={kindName(goods.exh_type)} style={cardStyles.end} />
                </View>
                <Text style={textStyles.title}>{goods.title}</Text>
                <Text style={textStyles.label}>{goods.sub_title}</Text>
                <Caption>{goods.merchant_exhibition?.name}</Caption>
              </View>
              {goods.desc ? (
                <View style={cardStyles.card}>
                  <SectionTitle title="详情" />
                  <HtmlView value={goods.desc} textComponentProps={{ style: textStyles.label }} />
                </View>
              ) : null}
            </ScrollView>
            <BottomBar style={styles.bar}>
              <MainButton kind="outlined" title="联系商家" onPress={() => setOpen('contact')} />
              <MainButton
                title={goods.is_shelf === 1 ? '立即购买' : '已下架'}
                disabled={goods.is_shelf !== 1}
                style={styles.buy}
                onPress={() => setOpen('skus')}
              />
            </BottomBar>
            <SkuSheet
              visible={open === 'skus'}
              goods={goods}
              selection={selection}
              onChange={choose}
              onBuy={() => buyAction(goods)}
              onClose={close('skus')}
            />
            <GoodsShare goods={{ ...goods, id: id ?? goods.id }} visible={open === 'share'} onClose={close('share')} />
            {open === 'contact' && <ContactDialog shop={goods.shop} onClose={close('contact')} />}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

/**
 * The banner size is read by the swiper as well as by each picture in it, so a change here keeps
 * the two in step.
 */
const styles = StyleSheet.create({
  banner: { width: scaleSizeW(750), height: scaleSizeW(600) },
  head: { ...cardStyles.card, gap: scaleSizeW(12) },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  buy: { flex: 1 },
});

import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { frontOf } from '@/core/api';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { OnePreview } from '@/ui/image/OnePreview';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useLatest } from '@/ui/useLatest';
import { NothingFound } from '../results/NothingFound';
import { ResultSheet } from '../results/ResultSheet';
import { gridCell, gridPicture, StyleGrid, StyleMarks } from '../results/StyleGrid';
import { searchStyles } from '../results/searchStyles';
import type { DetectionEntry, PlatformItem } from '../types';

interface AiSameMaskProps {
  visible: boolean;
  /** Of an uploaded picture. Each new one is searched, also while the sheet is hidden; the first one given is not. */
  url: string;
  cid?: number;
  /** 1 from the album, 2 from the camera. */
  type?: number;
  metaData?: DetectionEntry[] | null;
  /** Turning it on searches the same picture again. */
  middleTrue?: boolean;
  /** Tells the price detail from where it was opened. */
  path?: number;
  /** A search has ended, with or without styles. */
  handleShow: () => void;
  handleClose: () => void;
  /** "重新拍摄" after a search that found nothing; else the sheet closes. */
  onRetake?: () => void;
}

/** The styles that a picture may show, with their market prices; the last child of its screen. */
export function AiSameMask(props: AiSameMaskProps) {
  const { visible, url, cid, middleTrue, path } = props;
  const page = usePage();
  const [imgs, setImgs] = useState<PlatformItem[]>();
  const [preImg, setPreImg] = useState('');
  const latest = useLatest(props);
  const before = useRef({ url, middleTrue });
  const newest = useRef(0);

  const search = useEffectEvent(async () => {
    newest.current += 1;
    const own = newest.current;
    setImgs(undefined);
    if (!url) return;
    eventWithUserId('PriceQuery.ResultPage');
    const result = await searchStyles(props);
    if (own !== newest.current) return;
    setImgs(result?.items ?? []);
    latest.current.handleShow();
  });
  useEffect(() => {
    const isDue = url !== before.current.url || (middleTrue && !before.current.middleTrue);
    before.current = { url, middleTrue };
    if (isDue) search();
  }, [url, middleTrue]);

  const goDetail = (style: PlatformItem) =>
    skipPage(page, 'CheckPriceDetail', { id: style.id, cid, imgs, sku: true, url: frontOf(style), path: path || 2 });

  if (!visible) return null;
  const isEmpty = imgs?.length === 0;
  return (
    <ResultSheet onClosed={props.handleClose}>
      {(close) => (
        <>
          <View style={styles.head}>
            <Touch label="返回" style={styles.side} onPress={close}>
              <Icon name="chevron-left" size={48} color={colors.text} />
            </Touch>
            <Text style={styles.title}>{isEmpty ? '识别失败' : imgs ? '识别出以下款式' : '识别中…'}</Text>
            <Touch label="查看原图" style={styles.side} onPress={() => setPreImg(url)}>
              <ImagePre url={url} style={styles.searched} />
            </Touch>
          </View>
          {isEmpty ? (
            <NothingFound onRetake={props.onRetake ?? close} />
          ) : (
            <StyleGrid>
              {imgs?.map((style) => (
                <StyleCard key={style.id} style={style} onPress={() => goDetail(style)} />
              ))}
            </StyleGrid>
          )}
          <OnePreview url={preImg} onClose={() => setPreImg('')} />
        </>
      )}
    </ResultSheet>
  );
}

function StyleCard({ style, onPress }: { style: PlatformItem; onPress: () => void }) {
  const { average_market_price: price, price_float_month = 0 } = style.average_market_price ?? {};
  const change = Math.round(price_float_month * 10000) / 100;
  return (
    <Touch style={gridCell} onPress={onPress}>
      <View>
        <ImagePre url={frontOf(style)} style={gridPicture} />
        <StyleMarks style={style} />
      </View>
      <Text numberOfLines={3} style={styles.name}>
        {style.title}
      </Text>
      <View style={styles.prices}>
        <Text style={styles.small}>
          行情价 <Text style={styles.price}>{price ? `¥ ${formatPrice(fenToYuan(price))}` : '-'}</Text>
        </Text>
        {change !== 0 && (
          <Text style={[styles.small, { color: change > 0 ? colors.danger : colors.success }]}>
            {`${change > 0 ? '+' : ''}${change}%`}
          </Text>
        )}
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', backgroundColor: colors.card },
  side: { width: scaleSizeW(128), height: scaleSizeW(120), alignItems: 'center', justifyContent: 'center' },
  title: { ...textStyles.title, flex: 1, textAlign: 'center' },
  searched: { width: scaleSizeW(80), height: scaleSizeW(80), borderRadius: scaleSizeW(12) },
  name: { ...textStyles.value, flexGrow: 1 },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'space-between' },
  small: { ...textStyles.caption, fontSize: scaleSizeW(22) },
  price: { color: colors.price, fontSize: scaleSizeW(28), fontWeight: 'bold' },
});

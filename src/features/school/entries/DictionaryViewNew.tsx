import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { isOwnPage, urlIdentify } from '@/core/links';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isIOS, scaleSizeW } from '@/core/screen';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { colors } from '@/ui/theme';
import { getDictionaryNew } from '../api';
import { Cover } from '../components/Cover';
import { CoursePage, useEntryPage } from './CoursePage';
import { categoryPlaceOf, stripEntryOf } from './rules';

interface DictionaryViewNewProps {
  ids?: string;
  /** The goods category whose entry shows first. */
  category_id?: number;
  style?: StyleProp<ViewStyle>;
}

/** The dictionary inside a dark screen: its entries in a strip, over the page of the chosen one. */
export function DictionaryViewNew({ ids, category_id, style }: DictionaryViewNewProps) {
  const page = usePage();
  const list = useRecord({
    ask: ids ? () => getDictionaryNew({ ids, page: 1, per_page: 999 }) : undefined,
    of: [ids],
    read: ({ data }) => (data ?? []).map(stripEntryOf),
    blank: [],
  });
  const entries = list.data ?? [];
  const { opened, url, visit, open } = useEntryPage(entries, categoryPlaceOf(entries, category_id));

  const openWindow = (address: string) => {
    const own = urlIdentify(address);
    if (!isIOS() || isOwnPage(own)) skipPage(page, 'WebView', { url: own });
  };

  return (
    <View style={[styles.frame, style]}>
      <View style={styles.strip}>
        <Strip lead={2} chosen={opened}>
          {entries.map(({ id, icon, title }, place) => (
            <Touch key={id} aria-selected={place === opened} style={styles.entry} onPress={() => open(place)}>
              <View style={[styles.halo, place === opened && styles.lit]}>
                <Cover url={icon} width={88} height={88} radius={44} />
              </View>
              <Text numberOfLines={1} style={[styles.title, place !== opened && styles.pale]}>
                {title}
              </Text>
            </Touch>
          ))}
        </Strip>
      </View>
      <View style={styles.page}>
        <RecordView record={list}>
          <CoursePage key={visit} url={url} loadUrl={openWindow} />
        </RecordView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: colors.text },
  strip: { height: scaleSizeW(180), marginTop: scaleSizeW(12) },
  entry: { alignItems: 'center', gap: scaleSizeW(4), width: scaleSizeW(124) },
  halo: {
    padding: scaleSizeW(8),
    borderWidth: scaleSizeW(8),
    borderColor: 'transparent',
    borderRadius: scaleSizeW(60),
  },
  lit: { borderColor: 'rgba(17,26,52,0.5)', backgroundColor: 'rgba(255,255,255,0.4)' },
  title: { color: colors.inverse, fontSize: scaleSizeW(24), fontWeight: 'bold' },
  pale: { opacity: 0.6 },
  page: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: scaleSizeW(24),
    borderTopRightRadius: scaleSizeW(24),
    backgroundColor: colors.page,
  },
});

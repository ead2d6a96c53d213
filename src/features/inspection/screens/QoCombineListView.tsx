/*
 * Frames one of two order lists under a shared title and a headset button that leads to the
 * service page. The route parameters decide both the list and the look of the title, so the two
 * change together. The page holds no state of its own; `orderstatus` is passed on to
 * `RealIdentityListView` alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { RealIdentityListView } from '@/features/identifyOrders/shared/RealIdentityListView';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';
import { QORealIdentityListView } from '../order/QORealIdentityListView';

/** The page of the testing service's orders. */
export default function QoCombineListView({ route: { params } }: ScreenProps<'QoCombineListView'>) {
  const page = usePage();
  // Strictly compared with the number 0: a page opened without parameters gives `undefined !== 0`,
  // so it shows `QORealIdentityListView` and the accented title.
  const isTesting = params?.index !== 0;
  const label = (
    <View style={[styles.label, isTesting && { backgroundColor: colors.accent }]}>
      <Text accessibilityRole="header" style={[textStyles.value, isTesting && { color: colors.inverse }]}>
        实物鉴定<Text style={styles.small}>（挂牌）</Text>
      </Text>
    </View>
  );
  return (
    <PageFrame
      titleView={label}
      rightIcon="headset"
      rightAction={() => skipPage(page, 'ServicePage', { type: 'isIdent' })}
    >
      {isTesting ? <QORealIdentityListView /> : <RealIdentityListView orderstatus={params?.orderstatus} />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  label: {
    alignSelf: 'center',
    paddingVertical: scaleSizeW(10),
    paddingLeft: scaleSizeW(32),
    paddingRight: scaleSizeW(20),
    borderRadius: scaleSizeW(32),
  },
  small: { fontSize: scaleSizeW(22) },
});

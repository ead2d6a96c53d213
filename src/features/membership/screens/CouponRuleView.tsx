/*
 * Shows the rule text of one coupon as HTML inside a scrolling card. The text arrives complete in
 * the route, so nothing is requested, and a missing remark becomes an empty string that leaves the
 * card without text.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { HtmlView } from '@/ui/html/HtmlView';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { textStyles } from '@/ui/theme';

/** The rules of one coupon. */
export default function CouponRuleView({ route }: ScreenProps<'CouponRuleView'>) {
  return (
    <PageFrame title="使用规则">
      <ScrollView contentContainerStyle={styles.content}>
        <View style={card}>
          <HtmlView value={route.params?.remark ?? ''} textComponentProps={{ style: styles.text }} />
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(52) },
});

import { ScrollView, StyleSheet } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { HtmlView } from '@/ui/html/HtmlView';
import { PageFrame } from '@/ui/page/PageFrame';
import { textStyles } from '@/ui/theme';

/** The rules of one coupon. */
export default function CouponRuleView({ route }: ScreenProps<'CouponRuleView'>) {
  return (
    <PageFrame title="使用规则">
      <ScrollView contentContainerStyle={styles.content}>
        <HtmlView value={route.params?.remark ?? ''} textComponentProps={{ style: styles.text }} />
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { padding: scaleSizeW(37) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(52) },
});

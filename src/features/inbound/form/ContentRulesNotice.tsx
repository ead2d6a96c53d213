/*
 * Shows a fixed list of content rules in a notice dialog, whose visibility, title and closing are
 * left to the caller.
 */
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { NoticeDialog } from '@/ui/dialog/NoticeDialog';
import { textStyles } from '@/ui/theme';

/**
 * Each entry becomes a line of one `Text`, so the numbers are part of the wording and need
 * adjusting by hand.
 */
const rules = [
  'Velquor鼓励真实的内容，含有以下内容的商品将不会被推荐:',
  '1.含有虚假图片、虚假价格;',
  '2.含有不文明语言、图片;',
  '3.含有网址链接、联系方式、二维码;',
  '4.冒充他人或店铺身份;',
  '5.通过有奖方式诱导他人关注、收藏;',
  '6.为刻意博取眼球，在标题、封面等处使用夸张表达。',
];

/** Says what keeps a goods item from being recommended. */
export const ContentRulesNotice = (props: { visible: boolean; title: string; handleClose: () => void }) => (
  <NoticeDialog {...props}>
    <Text style={styles.rules}>{rules.join('\n')}</Text>
  </NoticeDialog>
);

const styles = StyleSheet.create({ rules: { ...textStyles.label, lineHeight: scaleSizeW(48) } });

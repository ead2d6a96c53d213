/*
 * Renders the membership agreement from a constant list, without a request or any state. Each
 * section becomes a title with its paragraphs below, in the order of the list, and the whole
 * scrolls inside the page frame.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';

/**
 * Titles and paragraphs also serve as React keys, so titles must differ from each other, and so
 * must the paragraphs within one section. The numbering is part of the title text: a section put
 * in between means renumbering those after it by hand.
 */
const sections = [
  {
    title: '一、服务内容',
    content: [
      'Velquor会员是平台提供的付费服务。会员在有效期内可享受鉴定、养护等服务的会员价格及其他权益，具体以会员页面的展示为准。',
      '会员权益仅限开通会员的账号使用，不得转让、出借或售卖。',
    ],
  },
  {
    title: '二、费用与期限',
    content: [
      '会员费用以付款时页面展示的价格为准。会员期限自付款成功时起算；有效期内续费的，期限顺延。',
      '会员到期后不会自动续费。',
    ],
  },
  { title: '三、优惠券', content: ['会员优惠券仅可用于开通12个月会员，每笔订单限用一张，不找零、不兑现。'] },
  {
    title: '四、差价退还',
    content: ['会员期结束时，如您累计节省的金额未能覆盖会员费，可联系客服申请退还差价。'],
  },
  {
    title: '五、变更与终止',
    content: [
      '平台调整会员权益前，会在应用内提前通知。',
      '以不正当方式获取或使用会员权益的，平台可以中止或终止会员服务。',
    ],
  },
];

/** The agreement that members enter. */
export default function UserServiceRulePage() {
  return (
    <PageFrame title="Velquor会员服务协议">
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        {sections.map(({ title, content }) => (
          <View key={title} style={styles.section}>
            <Text style={textStyles.title}>{title}</Text>
            {content.map((paragraph) => (
              <Text key={paragraph} style={styles.paragraph}>
                {paragraph}
              </Text>
            ))}
          </View>
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  content: { gap: scaleSizeW(40), padding: scaleSizeW(32), paddingBottom: scaleSizeW(80) },
  section: { gap: scaleSizeW(16) },
  paragraph: { ...textStyles.label, lineHeight: scaleSizeW(46) },
});

import { ScrollView, StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { PageFrame } from '@/ui/page/PageFrame';
import { textStyles } from '@/ui/theme';

const common = [
  [
    '服务内容',
    '平台鉴定师根据您提交的图片或寄送的物品，对其工艺是否符合品牌正品特征给出意见。鉴定意见不是估价，也不作为司法鉴定结论。',
  ],
  ['您的义务', '请按要求拍摄清晰、完整的图片，并保证图片与实物一致。图片缺失、模糊或经过修改，可能导致无法给出结论。'],
  [
    '费用与退款',
    '鉴定费、兜底服务费以付款页展示为准。鉴定师接单前可以申请退款；因图片不足无法给出结论的，鉴定费原路退回。',
  ],
  [
    '兜底服务',
    '购买兜底服务后，如鉴定结论有误并经平台复核确认，平台在您选择的兜底金额内赔付实际损失。未购买的订单，平台不承担兜底责任。',
  ],
];
const traced = [['检测挂牌', '挂牌商品以溯源编码对应的检测记录为准。挂牌被拆除、损坏或与商品不符的，检测结论失效。']];

/** What the user agrees to before paying; items with a listing tag have terms of their own. */
export default function IdentificationProtocolView({ route }: ScreenProps<'IdentificationProtocolView'>) {
  const isTraced = route.params?.type === 1;
  return (
    <PageFrame title="Velquor鉴定服务协议">
      <ScrollView contentContainerStyle={styles.content}>
        {[...common, ...(isTraced ? traced : [])].map(([title, text]) => (
          <Text key={title} style={styles.text}>
            <Text style={styles.title}>
              {title}
              {'\n'}
            </Text>
            {text}
          </Text>
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(40), padding: scaleSizeW(40) },
  title: textStyles.title,
  text: { ...textStyles.label, lineHeight: scaleSizeW(48) },
});

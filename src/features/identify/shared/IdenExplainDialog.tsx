import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { deviceHeight, scaleSizeW } from '@/core/screen';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { colors, textStyles } from '@/ui/theme';

const steps = {
  下单付款: '鉴定服务由卖家赠送，或由买家在下单时购买。',
  收货拍照: '收到商品后，在订单中按示例拍摄鉴定点并上传。',
  在线鉴定: '平台鉴定师查看图片，需要时会请您补图。',
  查看结果: '鉴定结论在订单中查看；对商品有争议，可提交申诉。',
};

/** How goods of a trade order are authenticated by photos. */
export const ImageIdentSteps = () =>
  Object.entries(steps).map(([title, text], index) => (
    <View key={title} style={styles.step}>
      <Text maxFontSizeMultiplier={1} style={styles.number}>
        {index + 1}
      </Text>
      <View style={styles.stepTexts}>
        <Text style={textStyles.value}>{title}</Text>
        <Text style={textStyles.caption}>{text}</Text>
      </View>
    </View>
  ));

const physical: [kind: 'text' | 'heading', text: string][] = [
  [
    'text',
    '实物鉴定服务由卖家上架商品时赠送，或由买家下单时购买。下单后卖家将商品寄往平台，平台鉴定中心在72小时内完成多重查验并出具鉴定报告；鉴定通过的商品经买家确认后发往买家。',
  ],
  ['text', '已完成实物鉴定的商品由Velquor仓库发货，发货前挂上鉴定扣，发货后买家可在购买订单中查看鉴定报告。'],
  ['heading', '一、服务费用说明'],
  ['text', '卖家赠送的鉴定服务：'],
  ['text', '*交易成功的，鉴定费在平台与商家结算时扣除。'],
  [
    'text',
    '*交易失败的，已使用的鉴定服务费从卖家保证金中扣除；买家购买的鉴定服务随订单一并支付，费用依卖家会员身份和商品类目而定。',
  ],
  ['text', '*已完成实物鉴定的商品不收取鉴定费。'],
  ['heading', '补充说明:'],
  ['text', '请买卖双方在交易前就瑕疵、污渍、五金、线头、配件及包装等情况沟通确认，避免因与描述不符而退货。'],
  ['text', '以下商品不在鉴定范围内: '],
  [
    'text',
    '核心鉴定点（镭射标、水洗标、厂标及产地标、品牌刻印、序列号等）缺失、损坏或模糊的商品；明显修复而影响原装程度的商品；明显更换过五金或其他部件的商品。',
  ],
  ['text', '年代久远的中古商品、主体严重损坏的商品，以及不在鉴定范围内的品牌。'],
];

interface IdenExplainDialogProps {
  visible: boolean;
  /** 1: by photos; anything else: physical. */
  openType?: number;
  /** Takes the place of the dialog's own title. */
  title?: string;
  close: () => void;
}

/** Explains the authentication that comes with goods of the market. */
export function IdenExplainDialog({ visible, openType, title, close }: IdenExplainDialogProps) {
  const isByPhotos = openType === 1;
  return (
    <CustomModal
      visible={visible}
      title={title ?? (isByPhotos ? '图片鉴定服务说明' : '实物鉴定服务说明')}
      onRequestClose={close}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {isByPhotos ? (
          <ImageIdentSteps />
        ) : (
          physical.map(([kind, text]) => (
            <Text key={text} style={styles[kind]}>
              {text}
            </Text>
          ))
        )}
      </ScrollView>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  scroll: { maxHeight: deviceHeight - scaleSizeW(400), marginTop: scaleSizeW(24) },
  content: { gap: scaleSizeW(20), paddingHorizontal: scaleSizeW(32), paddingBottom: scaleSizeW(48) },
  heading: { ...textStyles.title, marginTop: scaleSizeW(12) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(44) },
  step: { flexDirection: 'row', gap: scaleSizeW(16) },
  number: {
    width: scaleSizeW(40),
    height: scaleSizeW(40),
    borderRadius: scaleSizeW(20),
    overflow: 'hidden',
    backgroundColor: colors.accentSoft,
    color: colors.accent,
    fontSize: scaleSizeW(24),
    lineHeight: scaleSizeW(40),
    textAlign: 'center',
  },
  stepTexts: { flex: 1, gap: scaleSizeW(4) },
});

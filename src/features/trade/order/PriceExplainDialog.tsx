import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { deviceHeight, scaleSizeW } from '@/core/screen';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { colors, textStyles } from '@/ui/theme';

const sections = {
  '同行价：':
    '卖家填写的同行价将作为实际平台前端展示的售价，具体成交价格根据商品参加活动、优惠券或折扣等发生变化，最终以订单结算页价格为准。',
  '到手金额：':
    '到手金额为系统自动扣除服务费，图片鉴定费之后计算出卖家可到手的参考金额（若不赠送图片鉴定服务，则只计算扣除服务费之后的到手参考金额）\n*因到手金额会受售后等人为客观因素影响，非实际最终卖家可到手的金额，故到手金额仅作为上架商品时的前期参考',
  '扣费项目：':
    '服务费：Velquor长远以来一直致力为买卖双方提供优质的服务，考虑到服务器升级，开发运营成本的提升等因素，平台会按照售出商品金额的1%收取服务费，服务费将在交易成功后自动扣取。',
  '图片鉴定费：':
    '可商家自主选择是否赠送在线图片鉴定服务，若提供此服务，收费标准将受卖家的会员身份影响，非会员的在线图片鉴定费用为59.9元/件，会员的在线图片鉴定费用为19.9元/件',
  '实物鉴定费：': '可商家自主选择是否赠送实物鉴定服务，若提供此服务，收费标准将受卖家的会员身份和所属商品品类影响。',
  '*三方通道费:':
    '第三方支付通道费（由支付宝，微信，银行等支付渠道收取），因买卖交易所产生的0.6%的通道费，将由平台补贴承担，买卖方无需额外支付此费用',
};

/** Explains a seller's prices and what is taken from them. */
export const PriceExplainDialog = ({ visible, close }: { visible: boolean; close: () => void }) => (
  <CustomModal visible={visible} title="价格说明" onRequestClose={close}>
    <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
      {Object.entries(sections).map(([heading, text]) => {
        const marked = heading.startsWith('*') && styles.marked;
        return (
          <View key={heading}>
            <Text style={[styles.heading, marked]}>{heading}</Text>
            <Text style={[styles.text, marked]}>{text}</Text>
          </View>
        );
      })}
    </ScrollView>
  </CustomModal>
);

const styles = StyleSheet.create({
  scroll: { maxHeight: deviceHeight - scaleSizeW(400), marginTop: scaleSizeW(24) },
  content: { gap: scaleSizeW(28), paddingHorizontal: scaleSizeW(32), paddingBottom: scaleSizeW(48) },
  heading: { ...textStyles.value, marginBottom: scaleSizeW(8), fontWeight: 'bold' },
  text: { ...textStyles.label, lineHeight: scaleSizeW(44) },
  marked: { color: colors.danger },
});

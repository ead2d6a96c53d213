/*
 * Shows the trading rules as a scrolled column of cards, one for each entry of a constant object.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { neededGoods } from '@/core/gates';
import { scaleSizeW } from '@/core/screen';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { textStyles } from '@/ui/theme';

/**
 * Each key is the card's heading and its React key, and the cards follow the order written here.
 * The number of goods needed comes from the gate's own constant, so text and gate agree; the limit
 * of 5 offers is typed into the text and must be kept up by hand.
 */
const rules = {
  谁可以交易: `共享仓面向同行开放。会员、学员、加盟商，以及工作台商品达到 ${neededGoods} 件的店铺可以查看商品详情；下单前需完成实名认证。`,
  发布商品: '商品的图片、成色和描述应与实物一致，瑕疵和配件需如实说明。不得发布假冒或来源不明的商品。',
  议价: '每件商品最多可出价 5 次。出价不锁定库存，成交以下单付款为准。',
  付款与发货: '请通过平台下单付款。货款由平台保管，买家确认收货后结算给卖家。',
  鉴定: '商品可附带图片鉴定或实物鉴定，由卖家赠送或买家下单时购买，具体以订单页面为准。',
  争议处理: '对商品有争议时，请先与卖家沟通；也可以在订单详情提交申诉，平台客服将介入处理。',
};

/** The rules of trading among peers. */
export default function SaleRules() {
  return (
    <PageFrame title="交易规则">
      <ScrollView contentContainerStyle={styles.content}>
        {Object.entries(rules).map(([title, text]) => (
          <View key={title} style={styles.rule}>
            <Text style={textStyles.title}>{title}</Text>
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(48) },
  rule: { ...card, gap: scaleSizeW(12) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(44) },
});

/*
 * Shows one of two explanations, chosen by the type in the route. Type 2 explains the fee of live
 * sales and loads its tiers from the server; types 0 and 1 show the same fixed notes on prices and
 * need no request. Another type, or none, leaves an empty frame.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { fenToYuan } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { shopRate } from '@/features/listings/api';
import { Icon, type IconName } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import type { LiveFeeTier } from '../types';

/**
 * Indexed by the route's type, so the order is fixed: 2 has to stay the title of the live fees.
 */
const titles = ['图片鉴定服务说明', '价格说明', '直播服务费率说明'];

/**
 * Pairs of a label and its text. The text is also the React key, so no two may be equal. The label
 * 服务费： is compared literally in the page, which puts 扣费项目 before it; rewording it here alone would
 * lose that heading.
 */
const priceNotes = [
  [
    '同行价：',
    '卖家填写的同行价即平台展示的售价。最终成交价可能因活动、优惠券或折扣而变化，请以订单结算页的价格为准。',
  ],
  ['到手金额：', '系统扣除服务费和图片鉴定费后计算出的参考金额；卖家不赠送图片鉴定服务时，仅扣除服务费。'],
  ['', '*售后等因素可能影响最终收入，到手金额仅供上架时参考。'],
  ['服务费：', 'Velquor按商品成交金额的1%收取服务费，交易成功后自动扣除。'],
  [
    '图片鉴定费：',
    '商家可自行选择是否向买家赠送在线图片鉴定服务。赠送时按卖家的会员身份收费：非会员59.9元/件，会员19.9元/件。',
  ],
];

/**
 * The limits arrive in fen. A tier from 500000 to 1000000 reads as 5000 to 10000 yuan; one whose
 * max is 0 or absent has no upper limit and reads as 以上.
 */
const tierText = ({ min, max, rate }: LiveFeeTier) =>
  `成交金额：${fenToYuan(min)}${max ? `-${fenToYuan(max)}` : '以上'}收取${rate}%`;

/** Explains the service fee of live sales, or what a seller receives. */
export default function LiveFeeIntroPage({ route }: ScreenProps<'LiveFeeIntroPage'>) {
  // The fallback of -1 matches no title and no section.
  const type = route.params?.type ?? -1;
  // Just type 2 asks for the tiers. Their rows are keyed by min, so two tiers may not start at the
  // same amount.
  const tiers = useRecord({ ask: type === 2 ? () => shopRate() : undefined, blank: [] });
  // Types 0 and 1 differ in their title and in one character: after 扣费项目 comes a line break for 0
  // and a space for 1.
  return (
    <PageFrame title={titles[type]}>
      <ScrollView>
        {type === 2 && (
          <>
            <Section icon="info" title="费率说明">
              <Text style={styles.text}>
                完成同行认证或学员认证的用户可免费使用直播卖货。直播间成交商品的服务费与日常销售不同，一般按0.6%至2%的阶梯费率收取，单场直播销售额越高，费率越低。受活动影响，不同商家、不同时期的费率会略有差异，具体阶梯规则可咨询平台客服或运营人员。
              </Text>
            </Section>
            <Section icon="coins" title="收费标准">
              <Text style={styles.text}>常规直播服务费阶梯收费标准（单场直播计算）：</Text>
              <RecordView isSmall record={tiers}>
                {(rows) =>
                  rows.map((tier) => (
                    <Text key={tier.min} style={textStyles.value}>
                      {tierText(tier)}
                    </Text>
                  ))
                }
              </RecordView>
            </Section>
            <Section icon="bell" title="注意事项">
              <Text style={styles.text}>
                开播前，卖家的到手金额按最高一档费率预估；直播结束后，按本场全部未退款销售订单的总额计算实际服务费，并更新到手金额。
              </Text>
            </Section>
          </>
        )}
        {(type === 0 || type === 1) && (
          <View style={styles.card}>
            {priceNotes.map(([label, text]) => (
              <Text key={text} style={styles.text}>
                <Text style={styles.label}>
                  {label === '服务费：' && `扣费项目${type === 0 ? '\n' : ' '}`}
                  {label}
                </Text>
                {text}
              </Text>
            ))}
            <Text style={[styles.text, styles.red]}>
              *三方通道费:交易产生的0.6%支付通道费（支付宝、微信、银行）由平台补贴，买卖双方均无需承担。
            </Text>
          </View>
        )}
      </ScrollView>
    </PageFrame>
  );
}

/**
 * Defined after the page that uses it, which works because the page reads it when it renders,
 * after the module has loaded.
 */
const Section = ({ icon, title, children }: { icon: IconName; title: string; children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Icon name={icon} size={36} color={colors.accent} />
      <Text style={textStyles.title}>{title}</Text>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  text: { ...textStyles.label, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(44) },
  label: { color: colors.text, fontWeight: 'bold' },
  red: { color: colors.danger },
});

import { type ReactNode, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { skipChat } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Divider, Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { getIdentError, getVipServicePrice } from '@/features/identify/api';
import { IdenExplainDialog } from '@/features/identify/shared/IdenExplainDialog';
import { identFee } from '@/features/identify/shared/identFee';
import { chatCardOf, shopNameOf } from '@/features/market/shared/goods';
import type { TradeGoodsItem } from '@/features/market/types';
import { CheckMark } from '@/ui/form/CheckMark';
import { Stepper } from '@/ui/form/Stepper';
import { Below } from '@/ui/page/Below';
import { SmallWait } from '@/ui/page/Skeleton';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { checkIdentInside } from '../api';
import { ContactLink, GoodsLine, IdentStrip, ShopLine } from '../order/blocks';

export interface Choices {
  num: number;
  /** The authentication that the buyer adds. */
  added?: 'image' | 'physical';
}

interface GoodsChoicesProps {
  goods: TradeGoodsItem;
  choices: Choices;
  onChange: (choices: Choices) => void;
  /** Stands below, and waits a moment for the authentications on offer. */
  children: ReactNode;
}

const services = [
  { kind: 'image', title: '图片鉴定', able: 'result', prompt: 'image_identify_prompt', openType: 1 },
  { kind: 'physical', title: '实物鉴定', able: 'result_detection', prompt: 'real_identify_prompt', openType: 2 },
] as const;

/** The authentication that the goods come with, or "". Such goods are bought one at a time. */
export const givenWith = ({ is_physical, ident_type_detection, ident_type }: TradeGoodsItem) =>
  is_physical ? '已验货' : ident_type_detection ? '实物鉴定' : ident_type ? '图片鉴定' : '';

/** The goods being bought, with their count and the authentication that comes or may come with them. */
export function GoodsChoices({ goods, choices: { num, added }, onChange, children }: GoodsChoicesProps) {
  const page = usePage();
  const { category_id = 0, brand_id = 0, shop } = goods;
  const able = useRecord({ ask: () => checkIdentInside({ category_id, brand_id }), isQuiet: true });
  const prices = useRecord({ ask: () => getVipServicePrice({ service_id: 0, category_id }), isQuiet: true });
  // Asked before it is needed: a warning that follows a choice late would push the ways to pay away.
  const prompts = useRecord({ ask: () => getIdentError({ category_id, brand_id }), isQuiet: true });
  const [explained, setExplained] = useState({ visible: false, openType: 0 });

  const given = givenWith(goods);
  // None is added before its warning is known.
  const offered =
    given || num > 1 || !isSettled(prompts)
      ? []
      : services.filter((one) => able.data?.[one.able] && identFee(prices.data, one.kind) != null);
  const warning = services.map(({ kind, prompt }) => (kind === added && prompts.data?.[prompt]) || '').join('');

  return (
    <>
      <OrderCard>
        {shop && (
          <ShopLine shop={{ id: shop.id, name: shopNameOf(shop), avatar: shop.new_avatar }}>
            <ContactLink text="联系卖家" onPress={() => skipChat(page, shop.user_id, chatCardOf(goods))} />
          </ShopLine>
        )}
        <GoodsLine goods={goods} fen={goods.peer_price} />
        {Boolean(given && (able.data?.result || able.data?.result_detection)) && (
          <IdentStrip label={given} openType={given === '图片鉴定' ? 1 : 2} end={goods.is_physical ? '' : '商家赠送'} />
        )}
        <Divider />
        <Line>
          <Text style={textStyles.label}>购买数量</Text>
          <Stepper
            value={num}
            max={goods.available_stock_num ?? 0}
            disabled={Boolean(given)}
            onChange={(next) => onChange({ num: next })}
            onLimit={(bound) => bound === 'max' && ToastBox.show('库存不足')}
          />
        </Line>
        {offered.map(({ kind, title, openType }) => (
          <Line key={kind}>
            <Touch hitSlop={scaleSizeW(16)} onPress={() => setExplained({ visible: true, openType })}>
              <Text style={textStyles.label}>
                {title} <Text style={styles.link}>服务说明</Text>
              </Text>
            </Touch>
            <Touch
              label={`添加${title}`}
              accessibilityRole="checkbox"
              aria-checked={kind === added}
              style={styles.choice}
              onPress={() => onChange({ num, added: kind === added ? undefined : kind })}
            >
              <Price fen={identFee(prices.data, kind)} size={28} />
              <CheckMark isChecked={kind === added} />
            </Touch>
          </Line>
        ))}
        {Boolean(warning) && <Text style={styles.warning}>{warning}</Text>}
        <Line style={styles.freight}>
          <Text style={textStyles.label}>运费</Text>
          <Text style={textStyles.value}>默认到付</Text>
        </Line>
        <IdenExplainDialog {...explained} close={() => setExplained((last) => ({ ...last, visible: false }))} />
      </OrderCard>
      <Below parts={[able, prices, prompts]} waiting={<SmallWait />}>
        {children}
      </Below>
    </>
  );
}

const styles = StyleSheet.create({
  link: { ...textStyles.caption, color: colors.accent },
  choice: {
    flex: 1,
    height: scaleSizeW(64),
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: scaleSizeW(16),
  },
  freight: { height: scaleSizeW(64) },
  warning: { ...textStyles.caption, color: colors.warning },
});

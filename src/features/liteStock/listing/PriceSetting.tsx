import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { cleanYuan, yuanToFen } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getIdentError } from '@/features/identify/api';
import { useIdentOffers } from '@/features/inbound/shared/InboundIdentService';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { TextRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { getCommercialConfig } from '../api';
import { feeTooHigh, IdentServiceSwitch } from './IdentServiceSwitch';
import { type ServiceKind, serviceNames } from './service';

/** Peer prices are whole yuan, but for trial payments in a debug build. */
export const cleanPeerPrice = (text: string) => (__DEV__ ? cleanYuan(text) : cleanYuan(text).replace(/\..*/, ''));

interface PriceSettingProps {
  category_id?: number;
  brand_id?: number;
  /** Yuan. */
  price: string;
  /** The authentication that the seller gives with it so far. */
  service: ServiceKind;
  onConfirm: (kind: ServiceKind, fen: number) => unknown;
  onClose: () => void;
}

/** Before an item is listed: its price, the authentication that comes with it, and what the seller is left with. */
export function PriceSetting({ category_id = 0, brand_id = 0, onConfirm, onClose, ...start }: PriceSettingProps) {
  const [price, setPrice] = useState(start.price);
  const [chosen, setChosen] = useState(start.service);
  const config = useRecord({ ask: () => getCommercialConfig(), isQuiet: true, blank: {} });
  const offers = useIdentOffers({ category_id, brand_id });
  const prompts = useRecord({ ask: () => getIdentError({ category_id, brand_id }), isQuiet: true });
  const offer = offers.data?.find(({ kind }) => kind === ['', 'image', 'physical'][chosen]);
  const service = offer ? chosen : 0;
  const fee = offer?.fee ?? 0;

  const fen = yuanToFen(price) ?? 0;
  const percent = Number(config.data?.service_fee?.config_value) || 0;
  const charge = Math.round((Math.max(0, fen - fee) * percent) / 100);

  // One that the item has is neither sent nor dropped before the user has seen what becomes of it.
  const isUnseen = chosen !== 0 && !(config.data && offers.data);
  const confirm = () => {
    if (chosen !== 0 && !isSettled(prompts)) return ToastBox.show('正在获取鉴定提示，请稍后再试');
    if (fen === 0) return ToastBox.show('请输入同行价');
    // The price may have been lowered since the switch was set.
    return fen <= fee ? feeTooHigh() : onConfirm(service, fen);
  };

  return (
    <CustomModal visible isForm title="上架设置" showClose onRequestClose={onClose}>
      <View style={styles.body}>
        <TextRow
          label="售价（元）"
          placeholder="请输入售价"
          inputMode="decimal"
          maxLength={7}
          value={price}
          onChangeText={(text) => setPrice(cleanPeerPrice(text))}
        />
        <RecordView isSmall record={config} also={[offers, prompts]}>
          {({ service_fee }) => (
            <>
              <IdentServiceSwitch
                prompts={prompts.data}
                offers={offers}
                price={fen}
                kind={service}
                handleIdentChange={setChosen}
              />
              {offers.data && chosen !== service && (
                <Text style={styles.gone}>原来赠送的{serviceNames[chosen]}已不再提供，上架后将不含鉴定</Text>
              )}
              {service_fee && !isUnseen && (
                <>
                  <FactRow label={`服务费（${percent}%）`} value={<Price kind="plain" size={28} fen={charge} />} />
                  <FactRow label="到手金额" value={<Price fen={Math.max(0, fen - charge - fee)} />} />
                </>
              )}
            </>
          )}
        </RecordView>
      </View>
      <BottomBar>
        <MainButton title="确认上架" disabled={isUnseen} onPress={confirm} />
      </BottomBar>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  gone: { ...textStyles.caption, color: colors.warning },
  // As high as with both services, so that what comes late pushes nothing away.
  body: {
    minHeight: scaleSizeW(652),
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(32),
    paddingBottom: scaleSizeW(24),
  },
});

import { StyleSheet, Text } from 'react-native';
import { ToastBox } from '@/core/toast';
import { getIdentError } from '@/features/identify/api';
import { InboundIdentService } from '@/features/inbound/shared/InboundIdentService';
import type { IdentChoice } from '@/features/inbound/types';
import { useRecord } from '@/ui/page/useRecord';
import { colors, textStyles } from '@/ui/theme';

/** 0 none, 1 by photos, 2 in hand. */
export type ServiceKind = 0 | 1 | 2;

export const feeTooHigh = () => ToastBox.show('售价需大于鉴定费，请重新设置');

interface IdentServiceSwitchProps {
  category_id: number;
  brand_id: number;
  /** The selling price, in fen like the fee. */
  price: number;
  kind: ServiceKind;
  handleIdentChange: (kind: ServiceKind, fee: number) => void;
}

/** The authentication that comes with a listed item, with the brand's warning; its fee must be below the price. */
export function IdentServiceSwitch({ price, kind, handleIdentChange, ...goods }: IdentServiceSwitchProps) {
  const prompts = useRecord({ ask: () => getIdentError(goods), isQuiet: true }).data;
  const warning = ['', prompts?.image_identify_prompt, prompts?.real_identify_prompt][kind];

  const choose = ({ ident_type, ident_type_detection }: IdentChoice, fee = 0) => {
    if (!ident_type && !ident_type_detection) handleIdentChange(0, 0);
    else if (price <= fee) feeTooHigh();
    else handleIdentChange(ident_type ? 1 : 2, fee);
  };

  return (
    <>
      <InboundIdentService
        {...goods}
        value={{ ident_type: kind === 1 ? 1 : 0, ident_type_detection: kind === 2 ? 1 : 0 }}
        onChange={choose}
      />
      {warning ? <Text style={styles.warning}>{warning}</Text> : null}
    </>
  );
}

const styles = StyleSheet.create({ warning: { ...textStyles.caption, color: colors.warning } });

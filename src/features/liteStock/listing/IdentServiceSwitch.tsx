import { StyleSheet, Text } from 'react-native';
import { ToastBox } from '@/core/toast';
import { InboundIdentService, type useIdentOffers } from '@/features/inbound/shared/InboundIdentService';
import type { IdentChoice } from '@/features/inbound/types';
import { colors, textStyles } from '@/ui/theme';
import { type ServiceKind, serviceOf } from './service';

export const feeTooHigh = () => ToastBox.show('售价需大于鉴定费，请重新设置');

interface IdentServiceSwitchProps {
  /** The brand's warnings, by service. */
  prompts?: { image_identify_prompt?: string; real_identify_prompt?: string };
  offers: ReturnType<typeof useIdentOffers>;
  /** The selling price, in fen like the fee. */
  price: number;
  kind: ServiceKind;
  handleIdentChange: (kind: ServiceKind) => void;
}

/** The authentication that comes with a listed item, with the brand's warning; its fee must be below the price. */
export function IdentServiceSwitch({ prompts, offers, price, kind, handleIdentChange }: IdentServiceSwitchProps) {
  const warning = ['', prompts?.image_identify_prompt, prompts?.real_identify_prompt][kind];

  const choose = (choice: IdentChoice, fee = 0) => {
    const chosen = serviceOf(choice);
    if (chosen && price <= fee) feeTooHigh();
    else handleIdentChange(chosen);
  };

  return (
    <>
      <InboundIdentService
        offers={offers}
        value={{ ident_type: kind === 1 ? 1 : 0, ident_type_detection: kind === 2 ? 1 : 0 }}
        onChange={choose}
      />
      {warning ? <Text style={styles.warning}>{warning}</Text> : null}
    </>
  );
}

const styles = StyleSheet.create({ warning: { ...textStyles.caption, color: colors.warning } });

/*
 * Shows a member of staff either a header with the employer's shop and their roles, followed by
 * the children, or a notice in place of both. The account being disabled is checked before missing
 * roles, so a disabled account gets that reason even when its role list is empty too. Where the
 * loaded profile has an answer, it goes before the one in `staff`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StaffInfo } from '@/core/account/session';
import type { MineInfo } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { shortName } from './rules';

interface StaffCardProps {
  /**
   * Supplies is_enable until `info` brings its own, and is_admin in any case.
   */
  staff: StaffInfo;
  info?: MineInfo;
  /** The trade entries. */
  children: ReactNode;
}

/** Whom a member of staff works for and as what, or why they can't. */
export function StaffCard({ staff, info, children }: StaffCardProps) {
  const roles = info?.role_list;
  // `??` falls back only on null or undefined, so a loaded false or 0 blocks the account even if
  // `staff` still says enabled.
  if (!(info?.staff_info?.is_enable ?? staff.is_enable))
    return <Notice icon="ban" text="该员工账号已被禁用，请联系主账号" />;
  // Only a list known to be empty blocks. While the profile is loading, roles is undefined, the
  // comparison fails and the card is shown. An admin passes without roles.
  if (roles?.length === 0 && !staff.is_admin)
    return <Notice icon="lock-keyhole" text="该员工账号未配置权限，请联系主账号" />;
  // The children must come after the gradient: later siblings are drawn on top, which lets them
  // cover its lower edge.
  return (
    <>
      <LinearGradient colors={[colors.accent, '#6DBBFF']} style={styles.card}>
        <Text style={styles.shop}>{shortName(info?.staff_info?.shop_name)}</Text>
        <View style={styles.chip}>
          <Icon name="shield-user" size={28} color={colors.inverse} />
          <Text numberOfLines={1} style={styles.roles}>
            {roles?.map(({ role_name }) => role_name).join('/')}
          </Text>
        </View>
      </LinearGradient>
      {children}
    </>
  );
}

const Notice = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.notice}>
    <Icon name={icon} size={72} color={colors.hint} />
    <Text style={textStyles.label}>{text}</Text>
  </View>
);

/**
 * The card's bottom padding of 64 matches its negative margin, so what overlaps it covers bare
 * gradient and not the shop's name. Change the two together.
 */
const styles = StyleSheet.create({
  card: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    // The trade entries lie over the lower edge of this card.
    marginBottom: scaleSizeW(-64),
    paddingBottom: scaleSizeW(64),
  },
  shop: { ...textStyles.title, color: colors.inverse },
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(16),
    paddingVertical: scaleSizeW(4),
    borderRadius: scaleSizeW(24),
    backgroundColor: 'rgba(255,255,255,0.22)',
  },
  roles: { ...textStyles.caption, flexShrink: 1, color: colors.inverse },
  notice: { ...card, alignItems: 'center', gap: scaleSizeW(20), paddingVertical: scaleSizeW(56) },
});

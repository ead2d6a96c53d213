/*
 * Shows a parcel's steps in a sheet from `CustomModal`, with the tracking number above them. The
 * caller decides what the steps are and passes them as children, `NoTrace` included when there are
 * none.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { copyText } from '@/ui/share/link';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface TraceSheetProps {
  visible: boolean;
  /** Before the tracking number. */
  label: string;
  /**
   * Undefined or empty, the whole line with its copy button is left out. The check ends in `null`
   * because React Native can't draw a bare empty string outside a `Text`.
   */
  number?: string;
  /** Shown once the number is copied. */
  successToast?: string;
  onClose: () => void;
  children: ReactNode;
}

export const NoTrace = ({ tip = '暂无物流信息' }: { tip?: string }) => <EmptyUi3 url="truck" msg={tip} top={80} />;

/** The sheet around a parcel's steps, with its number to copy. */
export const TraceSheet = ({
  visible,
  label,
  number,
  successToast = '复制成功！',
  onClose,
  children,
}: TraceSheetProps) => (
  <CustomModal visible={visible} title="物流详情" style={styles.sheet} onRequestClose={onClose}>
    {number ? (
      <Touch style={styles.number} onPress={() => copyText(number, successToast)}>
        <Text style={textStyles.label}>
          {label}：{number}
        </Text>
        <Icon name="copy" size={28} color={colors.caption} />
      </Touch>
    ) : null}
    <ScrollView contentContainerStyle={styles.steps}>{children}</ScrollView>
  </CustomModal>
);

/**
 * The sheet's height is fixed, so it stays the same for one step or twenty; longer content scrolls
 * under the number.
 */
const styles = StyleSheet.create({
  sheet: { height: scaleSizeW(856) },
  number: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(32),
  },
  steps: { paddingTop: scaleSizeW(24), paddingHorizontal: scaleSizeW(32), paddingBottom: scaleSizeW(100) },
});

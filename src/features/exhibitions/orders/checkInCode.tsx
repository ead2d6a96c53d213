/*
 * Shows a check-in code in two steps: CodeLink is the tappable text with the state in its colour,
 * and CodeDialog opens the code itself. Both go by a status number handed in by the caller, who
 * also decides when the dialog is shown, by setting or clearing shown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Dialog } from '@/ui/dialog/Dialog';
import { Icon, type IconName } from '@/ui/Icon';
import { QrCode } from '@/ui/image/QrCode';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { codeStatus } from '../types';
import { codeLinkOf } from './rules';

export function CodeLink({ status, onPress }: { status: number; onPress: () => void }) {
  // The tone is a key of the theme's colours, so text and icon change colour together.
  const { text, tone } = codeLinkOf(status);
  const color = colors[tone];
  return (
    <Touch hitSlop={scaleSizeW(24)} style={styles.link} onPress={onPress}>
      <Text style={[textStyles.caption, { color }]}>{text}</Text>
      <Icon name="qr-code" size={28} color={color} />
    </Touch>
  );
}

export interface ShownCode {
  code: string;
  status: number;
  /** From when until when it can be used. */
  start?: string;
  end?: string;
}

/** A check-in code: to be scanned while it is usable, else why it isn't. */
export function CodeDialog({ shown, onClose }: { shown?: ShownCode; onClose: () => void }) {
  // Having no shown code is what closes the dialog; below this line it is always visible.
  if (!shown) return null;
  const { code, status, start, end } = shown;
  // A period needs both of its ends and an expiry its end. If they are missing, the text is
  // undefined and only the icon is drawn.
  const unusable: Record<number, [IconName, string?]> = {
    [codeStatus.notStarted]: ['clock', start && end && `${start}-${end}期间可用`],
    [codeStatus.redeemed]: ['badge-check', '已核销'],
    [codeStatus.expired]: ['ban', end && `${end}已过期`],
  };
  // A usable code has no entry here, so icon and text stay undefined and only the QR code appears.
  // A status unknown to both gets neither.
  const [icon, text] = unusable[status] ?? [];
  return (
    <Dialog
      visible
      title={`核销码: ${code}`}
      confirmText="关闭"
      confirmStyle={{ color: colors.accent }}
      onConfirm={onClose}
    >
      <View style={styles.code}>
        {status === codeStatus.usable && (
          <>
            <Text style={styles.usable}>可用</Text>
            <QrCode value={code} size={scaleSizeW(340)} />
          </>
        )}
        {text ? <Text style={styles.why}>{text}</Text> : null}
        {icon && <Icon name={icon} size={180} color={colors.hint} />}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  code: { alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(16) },
  usable: { ...textStyles.title, color: colors.warning },
  why: { ...textStyles.label, textAlign: 'center' },
});

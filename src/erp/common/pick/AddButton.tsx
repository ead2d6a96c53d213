import { StyleSheet, Text } from 'react-native';
import { hasPermisson, noPermissionToast, type Right } from '@/core/account/permission';
import { openPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface AddButtonProps {
  title: string;
  /** What staff need for it. */
  right: Right;
  /** The form; it calls its `callback` after it has saved. */
  screen: RouteName;
  /** Left out by pickers that load again whenever they come to the front. */
  onAdded?: () => void;
}

/** In the header of a picker: opens the form for somebody who isn't in the list yet. */
export function AddButton({ title, right, screen, onAdded }: AddButtonProps) {
  const page = usePage();
  const open = async () => {
    if (await hasPermisson(right)) openPage(page, screen, onAdded && { callback: () => onAdded() });
    else noPermissionToast();
  };
  return <PlusButton title={title} onPress={open} />;
}

/** The same look for any other way to add something. */
export const PlusButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touch style={styles.button} onPress={onPress}>
    <Icon name="circle-plus" size={32} color={colors.accent} />
    <Text style={styles.text}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  button: { height: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  text: { color: colors.accent, fontSize: scaleSizeW(28) },
});

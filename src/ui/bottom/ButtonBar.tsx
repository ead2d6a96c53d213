import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '../MainButton';
import { BottomBar } from './BottomBar';

/** Equally wide buttons below a screen, the last the main one; `false` leaves one out, and without any there is no bar. */
export function ButtonBar({ buttons }: { buttons: (ComponentProps<typeof MainButton> | false)[] }) {
  const shown = buttons.filter((button) => button !== false);
  if (shown.length === 0) return null;
  return (
    <BottomBar style={styles.bar}>
      {shown.map((button, index) => (
        <MainButton
          key={index}
          kind={index === shown.length - 1 ? 'blue' : 'outlined'}
          {...button}
          style={styles.button}
        />
      ))}
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(16) },
  button: { flex: 1 },
});

/*
 * Puts its children on a black page inside a window and hides the status bar. The outer view takes
 * the insets as padding and is black itself, so the strips along the edges stay black while the
 * content keeps inside them.
 */
import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Window } from '../dialog/Window';
import { useInsets } from '../page/useInsets';

/** A black page over all else; its content keeps clear of the phone's edges. */
export function FullPage({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const { top, right, bottom, left } = useInsets();
  return (
    <Window visible onRequestClose={onClose}>
      <StatusBar hidden />
      <View style={[styles.page, { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left }]}>
        <View style={styles.page}>{children}</View>
      </View>
    </Window>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000000' } });

import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** Stays as high as it has once been: when a failure in it gives way to the record, nothing below moves up. */
export function KeptRoom({ children }: { children: ReactNode }) {
  const [minHeight, setMinHeight] = useState(0);
  return (
    <View style={[styles.room, { minHeight }]} onLayout={({ nativeEvent }) => setMinHeight(nativeEvent.layout.height)}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ room: { justifyContent: 'center' } });

import { type ComponentRef, type ReactNode, type Ref, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { saveShot } from '@/ui/share/saveShot';
import { colors } from '@/ui/theme';

interface SavedSheetProps {
  children: ReactNode;
  canSave?: boolean;
  askPermission?: () => Promise<boolean>;
  scroller?: Ref<ComponentRef<typeof ScrollView>>;
  onScroll?: (y: number) => void;
}

/** A document that scrolls, over the button that saves all of it as one picture. */
export function SavedSheet({ children, canSave = true, askPermission, scroller, onScroll }: SavedSheetProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  return (
    <>
      <ScrollView
        showsVerticalScrollIndicator={false}
        ref={scroller}
        scrollEventThrottle={120}
        onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y)}
      >
        <View ref={view} collapsable={false} style={styles.sheet}>
          {children}
        </View>
      </ScrollView>
      <BottomBar>
        <MainButton title="保存到相册" disabled={!canSave} onPress={() => saveShot(view, askPermission)} />
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({ sheet: { paddingBottom: scaleSizeW(30), backgroundColor: colors.page } });

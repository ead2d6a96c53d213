import { type ComponentRef, type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { fetchShown, ShotView } from '@/ui/share/ShotView';
import { saveShot } from '@/ui/share/saveShot';
import { colors } from '@/ui/theme';

interface SavedSheetProps {
  children: ReactNode;
  /** It can't be saved before these have loaded. */
  pictures: (string | undefined)[];
  canSave?: boolean;
  askPermission?: () => Promise<boolean>;
  scroller?: Ref<ComponentRef<typeof ScrollView>>;
  onScroll?: (y: number) => void;
}

/** True once each of the pictures has come or failed, so that none is missing on a saved copy. */
function useSettled(urls: (string | undefined)[]) {
  const [settled, setSettled] = useState('');
  const key = JSON.stringify(urls);
  useEffect(() => {
    // On Android a request whose line has died may never end.
    fetchShown(JSON.parse(key), 60_000).then(() => setSettled(key));
  }, [key]);
  return settled === key;
}

/** A document that scrolls, over the button that saves all of it as one picture. */
export function SavedSheet({ children, pictures, canSave = true, askPermission, scroller, onScroll }: SavedSheetProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  const isComplete = useSettled(pictures);
  return (
    <>
      <ScrollView
        showsVerticalScrollIndicator={false}
        ref={scroller}
        scrollEventThrottle={120}
        onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y)}
      >
        <ShotView ref={view} style={styles.sheet}>
          {children}
        </ShotView>
      </ScrollView>
      <BottomBar>
        <MainButton
          title="保存到相册"
          disabled={!canSave || !isComplete}
          onPress={() => saveShot(view, askPermission)}
        />
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({ sheet: { paddingBottom: scaleSizeW(30), backgroundColor: colors.page } });

import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { RoundClose } from '@/ui/dialog/RoundClose';
import { Window } from '@/ui/dialog/Window';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { Touch } from '@/ui/Touch';
import type { Popup } from './usePopups';

interface PopupAdViewProps {
  popup?: Popup;
  onPress: (popup: Popup) => void;
  onClose: () => void;
}

/** An advert over the page: a tap on it opens what it is about. */
export const PopupAdView = ({ popup, onPress, onClose }: PopupAdViewProps) => (
  <Window visible={popup !== undefined} onRequestClose={onClose}>
    <View style={styles.dim}>
      {popup && (
        <Touch label="查看活动" onPress={() => onPress(popup)}>
          <ImageCustom url={popup.picture} style={{ width: scaleSizeW(614), height: popup.height }} />
        </Touch>
      )}
      <RoundClose onPress={onClose} />
    </View>
  </Window>
);

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
});

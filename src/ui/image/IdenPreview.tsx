import { type ReactNode, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { lazy } from '@/core/navigation/lazy';
import { Window } from '../dialog/Window';
import { Boundary } from '../page/Boundary';
import { Load } from '../page/Load';

const ZoomViewer = lazy(() => import('./ZoomViewer'));

export interface PreviewProps {
  visible: boolean;
  previewImgs: { url: string }[];
  /** The picture shown first. */
  showIndex: number;
  handleClose: () => void;
}

interface IdenPreviewProps extends PreviewProps {
  onLongPress?: (url: string) => void;
  /** Above the pictures. */
  children?: ReactNode;
}

/** Shows pictures as large as the screen, to swipe through and to enlarge; a tap closes it. */
export const IdenPreview = ({ visible, handleClose, ...props }: IdenPreviewProps) => (
  <Window visible={visible} onRequestClose={handleClose}>
    <Boundary onFailed={handleClose}>
      <Suspense
        fallback={
          <View style={styles.ground}>
            <Load />
          </View>
        }
      >
        <ZoomViewer
          pictures={props.previewImgs}
          start={props.showIndex}
          onTap={handleClose}
          onLongPress={props.onLongPress}
        />
      </Suspense>
    </Boundary>
    {props.children}
  </Window>
);

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: '#000000' } });

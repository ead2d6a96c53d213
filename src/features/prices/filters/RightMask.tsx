import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { useInsets } from '@/ui/page/useInsets';
import { SliderModal } from '@/ui/sheet/SliderModal';
import { CommonStyles } from '@/ui/styles';
import { buttonRow } from '../cards/styles';

/** Three chips fill a row of the drawer. */
export const drawerChip = { width: scaleSizeW(191), paddingHorizontal: scaleSizeW(8) };

interface RightMaskProps {
  visible: boolean;
  confirmTitle?: string;
  /** A tap beside the drawer confirms; the back key never does. */
  confirmsBeside?: boolean;
  handleReset: () => void;
  handleConfirm: () => void;
  /** Follows every close by the user, a confirming one too. */
  handleClose: () => void;
  children: ReactNode;
}

/** A drawer of filters; its owner hears from it when it has slid shut. */
export function RightMask({ visible, confirmTitle = '确定', confirmsBeside, children, ...owner }: RightMaskProps) {
  const { top } = useInsets();
  const [isConfirmed, setIsConfirmed] = useState(false);
  const confirm = () => setIsConfirmed(true);
  function report() {
    if (!visible) return;
    setIsConfirmed(false);
    if (isConfirmed) owner.handleConfirm();
    owner.handleClose();
  }
  return (
    <SliderModal
      visible={visible && !isConfirmed}
      onRequestClose={report}
      onMaskPress={confirmsBeside ? confirm : undefined}
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={{ marginTop: top }}
        contentContainerStyle={styles.sections}
      >
        {children}
      </ScrollView>
      <BottomBar style={buttonRow}>
        <MainButton style={CommonStyles.flex} kind="outlined" title="重置" onPress={owner.handleReset} />
        <MainButton style={CommonStyles.flex} title={confirmTitle} onPress={confirm} />
      </BottomBar>
    </SliderModal>
  );
}

const styles = StyleSheet.create({ sections: { gap: scaleSizeW(36), padding: scaleSizeW(32) } });

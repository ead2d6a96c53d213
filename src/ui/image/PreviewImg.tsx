import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { saveFile } from '@/core/media/album';
import { ToastBox } from '@/core/toast';
import { Icon } from '../Icon';
import { useInsets } from '../page/useInsets';
import { ActionModal } from '../sheet/ActionModal';
import type { ActionSheetRef } from '../sheet/ActionSheet';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { IdenPreview, type PreviewProps } from './IdenPreview';

/** The viewer with a close button; with `saveImg` a long press offers to save the picture. */
export function PreviewImg({ saveImg = false, ...viewer }: PreviewProps & { saveImg?: boolean }) {
  const sheet = useRef<ActionSheetRef>(null);
  const { top } = useInsets();

  const offerSaving = (url: string) =>
    sheet.current?.onShowCustomActionSheet(async (index) => {
      if (index === 1) ToastBox.show((await saveFile(url)) ? '保存成功' : '保存失败');
    });

  return (
    <IdenPreview {...viewer} onLongPress={saveImg ? offerSaving : undefined}>
      <Touch label="关闭" style={[styles.close, { top }]} onPress={viewer.handleClose}>
        <Icon name="x" size={48} color={colors.inverse} />
      </Touch>
      <ActionModal ref={sheet} />
    </IdenPreview>
  );
}

const styles = StyleSheet.create({
  close: { position: 'absolute', right: 0, width: 100, height: 100, alignItems: 'center', justifyContent: 'center' },
});

import { StyleSheet, Text, View } from 'react-native';
import { buildSettings, isDebug } from '@/core/config';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon, type IconName } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { cutText } from '@/ui/share/cards';
import { shareCard } from '@/ui/share/wechat';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { CourseNote } from '../types';

type Way = [title: string, icon: IconName];

export const ShareWays = ({ ways, onChoose }: { ways: Way[]; onChoose: (index: number) => unknown }) => (
  <View style={styles.ways}>
    {ways.map(([title, icon], index) => (
      <Touch key={title} style={styles.way} onPress={() => onChoose(index)}>
        <View style={styles.icon}>
          <Icon name={icon} size={44} color={colors.accent} />
        </View>
        <Text style={textStyles.caption}>{title}</Text>
      </Touch>
    ))}
  </View>
);

interface ShareActionNoteProps {
  visible: boolean;
  onClose: () => void;
  shareItem?: CourseNote;
}

/** Shares a note as a card of the mini-program, or leads to its picture. */
export function ShareActionNote({ visible, onClose, shareItem }: ShareActionNoteProps) {
  function share(index: number) {
    onClose();
    if (!shareItem) return;
    if (index === 1) return goPage('ShareNote', { id: shareItem.id });
    const title = cutText(shareItem.title ?? '');
    const picture = buildSettings.courseIcon;
    const path = `pages/sxy-order/note?scene=${encodeURIComponent(`id=${shareItem.id}`)}`;
    shareCard(
      'mini',
      { title, description: title, webpageUrl: picture, thumbImageUrl: picture, path },
      { test: isDebug },
    );
  }

  return (
    <CustomModal
      style={styles.sheet}
      visible={visible}
      title="选择分享方式"
      showClose={false}
      clickMaskClose
      onRequestClose={onClose}
    >
      <ShareWays
        ways={[
          ['分享链接', 'link'],
          ['分享图片', 'image'],
        ]}
        onChoose={share}
      />
      <BottomBar>
        <MainButton title="取消" kind="white" onPress={onClose} />
      </BottomBar>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingBottom: 0 },
  ways: { flexDirection: 'row', paddingVertical: scaleSizeW(28) },
  way: { flex: 1, alignItems: 'center', gap: scaleSizeW(12) },
  icon: { padding: scaleSizeW(24), borderRadius: scaleSizeW(24), backgroundColor: colors.accentSoft },
});

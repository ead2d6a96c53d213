/*
 * Offers a window for writing a comment and a field-like bar that opens it. The words live in the
 * dialog's own state, so they outlast closing as long as the caller keeps the component mounted
 * and only switches `visible`. Pictures and the sending itself belong to the caller. A press on
 * the button passes the trimmed words to `handleConfirm` together with a function that empties the
 * field, so the caller can keep the words when the sending fails.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useBusy } from '@/core/lock';
import { scaleSizeW } from '@/core/screen';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Window } from '@/ui/dialog/Window';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import type { usePictures } from '@/ui/upload/usePictures';
import { previewPictures } from '../publish/strips';

interface CommentDialogProps {
  visible: boolean;
  /** Whom the comment answers; it stays in sight beside words that were begun for another one. */
  target?: string;
  /** With them, pictures can be added. */
  pictures?: ReturnType<typeof usePictures>;
  /**
   * Runs on a press beside the bar and when the window asks to be closed. The dialog doesn't hide
   * itself: the caller has to set `visible` to false.
   */
  handleClose: () => void;
  /** `clear` empties the field, once the comment is out. Until the call has ended, nothing more can be written. */
  handleConfirm: (content: string, clear: () => void) => unknown;
  /** For a screen that asks before the words are lost. */
  onTyped?: (hasText: boolean) => void;
}

/** The bar in which a comment is written; what is typed stays while it is closed. */
export function CommentDialog({ visible, target, pictures, handleClose, handleConfirm, onTyped }: CommentDialogProps) {
  const [content, setText] = useState('');
  const [isSending, send] = useBusy();
  const paddingBottom = useBottomGap();
  // Typing and `clear` both go through here, so `onTyped` hears of every change. After `clear` it
  // reports false, and the screen can be left without a question. Blanks alone count as no text: '
  // ' reports false, ' 好' reports true.
  const setContent = (text: string) => {
    setText(text);
    onTyped?.(text.trim() !== '');
  };
  // Does nothing while pictures are busy. The `async` wrapper makes a promise of whatever
  // `handleConfirm` returns, so that `send` can wait for its end. Empty words are not held back: a
  // press with pictures alone passes '', and the caller decides whether that is enough.
  const confirm = () => !pictures?.busy && send(async () => handleConfirm(content.trim(), () => setContent('')));

  // The target gets a line of its own only once something is typed, because until then the
  // placeholder shows it. `keyboardShouldPersistTaps` lets a tap on a picture work at once;
  // otherwise the first tap would only close the keyboard. Pictures are keyed by their url, so a
  // url must not occur twice in `urls`. `Load` stands inside the window, since anything drawn by
  // the screen below would lie behind it.
  return (
    <Window visible={visible} onRequestClose={handleClose}>
      <Pressable testID="mask" focusable={false} style={styles.mask} onPress={handleClose} />
      <View style={[styles.bar, { paddingBottom }]}>
        {target && content ? <Text style={styles.target}>{target}</Text> : null}
        {pictures && pictures.urls.length > 0 && (
          <ScrollView
            horizontal
            keyboardShouldPersistTaps="handled"
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.pictures}
          >
            {pictures.urls.map((url, index) => (
              <View key={url}>
                <Touch label={`图片${index + 1}`} onPress={() => previewPictures(pictures.urls, index)}>
                  <ImagePre url={url} style={styles.picture} />
                </Touch>
                <RemoveMark label={`删除图片${index + 1}`} onPress={() => pictures.remove(url)} />
              </View>
            ))}
          </ScrollView>
        )}
        <View style={styles.row}>
          <Input
            autoFocus
            multiline
            accessibilityLabel="评论内容"
            placeholder={target ?? '请输入评论...'}
            maxLength={600}
            value={content}
            style={styles.field}
            onChangeText={setContent}
          />
          {pictures && (
            <Touch label="添加图片" style={styles.add} onPress={pictures.add}>
              <Icon name="image" size={48} color={colors.body} strokeWidth={1.6} />
            </Touch>
          )}
          <MainButton isSmall title="发布" style={styles.send} onPress={confirm} />
        </View>
      </View>
      {(pictures?.busy || isSending) && <Load />}
    </Window>
  );
}

/** Looks like a field, and opens the dialog. */
export const CommentEntry = ({ text = '说点什么...', onPress }: { text?: string; onPress: () => void }) => (
  <Touch style={styles.entry} onPress={onPress}>
    <Icon name="square-pen" size={30} color={colors.caption} />
    <Text numberOfLines={1} style={styles.entryText}>
      {text}
    </Text>
  </Touch>
);

/**
 * `flex-end` in `row` keeps the buttons at the bottom while the field grows with its lines, up to
 * `maxHeight`. The radius of `entry`, 38, is half its height of 76, which makes the ends round.
 */
const styles = StyleSheet.create({
  mask: { flex: 1, backgroundColor: colors.mask },
  bar: { paddingTop: scaleSizeW(20), paddingHorizontal: scaleSizeW(24), backgroundColor: colors.card },
  target: { ...textStyles.caption, marginBottom: scaleSizeW(16) },
  pictures: {
    gap: scaleSizeW(20),
    paddingTop: scaleSizeW(12),
    paddingRight: scaleSizeW(12),
    paddingBottom: scaleSizeW(20),
  },
  picture: { width: scaleSizeW(136), height: scaleSizeW(134), borderRadius: scaleSizeW(8) },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: scaleSizeW(12) },
  field: {
    ...textStyles.value,
    flex: 1,
    minHeight: 43,
    maxHeight: scaleSizeW(224),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  add: { padding: scaleSizeW(12) },
  send: { minWidth: scaleSizeW(112), marginBottom: scaleSizeW(4) },
  entry: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    height: scaleSizeW(76),
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(38),
    backgroundColor: colors.field,
  },
  entryText: { flex: 1, color: colors.caption, fontSize: scaleSizeW(26) },
});

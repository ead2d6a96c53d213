/*
 * Collects a verdict, optional labels and a text about a shop, and sends them as one review. The
 * verdict steers the rest: a good one offers labels and, for an owner not yet followed, a second
 * button that also follows; a bad one demands words. `submit` checks the input and hands the
 * request to `send`, whose callbacks report back to the parent and close the dialog.
 */
import { xor } from 'es-toolkit/array/xor';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { followUser } from '@/features/community/api';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { requestShopEvaluateAdd } from '../api';
import { type ReviewKind, reviewKinds } from '../types';

const kinds = [
  { type: reviewKinds.good, name: '靠谱', icon: 'thumbs-up' },
  { type: reviewKinds.bad, name: '不靠谱', icon: 'thumbs-down' },
] as const;

/**
 * The texts themselves are sent, joined by commas, so a label must not contain an ASCII comma.
 */
const offeredLabels = ['货品保真', '描述相符', '价格实在', '发货很快', '包装仔细', '沟通顺畅', '专业靠谱', '售后负责'];

interface ShopEvaluateDialogProps {
  visible: boolean;
  shop_id: number;
  /** The shop's owner. */
  user_id: number;
  /**
   * Number or boolean: 0, false and undefined all count as not following.
   */
  is_follow?: number | boolean;
  avatar?: string;
  shopName?: string;
  /**
   * Also called after the review was accepted or refused, not just when the user closes the
   * dialog.
   */
  onClose: () => void;
  /** The review was accepted. */
  onSubmit: () => void;
}

/** A visitor reviews a shop, and may follow its owner in the same step. */
export function ShopEvaluateDialog(props: ShopEvaluateDialogProps) {
  const { visible, shop_id, user_id, is_follow, onClose } = props;
  const [type, setType] = useState<ReviewKind>(reviewKinds.good);
  // In the order of ticking. A press goes through `xor`: a label not yet in the list is added at
  // the end, one already there is taken out.
  const [labels, setLabels] = useState<string[]>([]);
  const [content, setContent] = useState('');
  const [isBusy, setBusy] = useState(false);

  // A bad review shows no chips, so labels ticked earlier would be sent unseen if they stayed. The
  // text is kept in both directions, while going back to a good review starts without labels.
  const choose = (kind: ReviewKind) => {
    setType(kind);
    if (kind === reviewKinds.bad) setLabels([]);
  };

  const send = useSendOnce(shop_id);
  function submit(follows: boolean) {
    // Spaces alone don't count as words, yet the text is sent as typed. A good review may go
    // without any.
    if (type === reviewKinds.bad && !content.trim()) return ToastBox.showTop('请输入评价内容');
    return send({
      call() {
        setBusy(true);
        // Not awaited: the review neither waits for the follow nor depends on its outcome.
        if (follows) dataOf(followUser({ follow_id: user_id }));
        // Two ticked labels become "发货很快,包装仔细", none an empty string. `finally` ends the loading
        // state after a failure too, so the dialog can be used again.
        return requestShopEvaluateAdd({ shop_id, type, content, label: labels.join() }).finally(() => setBusy(false));
      },
      lookIn: '店铺的点评记录',
      // The parent hears of the accepted review before the dialog closes.
      onDone() {
        props.onSubmit();
        onClose();
      },
      // Closes as well, but without `onSubmit`, so the parent doesn't take the review as accepted.
      onRefused: () => onClose(),
    });
  }

  // Decides two things at once: whether the follow button is there, and whether the plain submit
  // button steps back to the outlined look beside it.
  const offersFollow = !is_follow && type === reviewKinds.good;
  return (
    <CustomModal isForm visible={visible} title="评价店铺" loading={isBusy} onRequestClose={onClose}>
      <View style={styles.body}>
        <View style={layout.row}>
          <ImagePre url={props.avatar} style={styles.avatar} />
          <Text numberOfLines={1} style={styles.name}>
            {props.shopName}
          </Text>
        </View>
        <View style={layout.row}>
          {kinds.map((kind) => {
            // The verdicts act as radio buttons: pressing the chosen one again leaves it chosen.
            const isChosen = kind.type === type;
            const color = isChosen ? colors.accent : colors.caption;
            return (
              <Touch
                key={kind.type}
                accessibilityRole="radio"
                aria-checked={isChosen}
                style={[layout.row, styles.kind, isChosen && styles.chosen]}
                onPress={() => choose(kind.type)}
              >
                <Icon name={kind.icon} color={color} />
                <Text style={[textStyles.title, { color }]}>{kind.name}</Text>
              </Touch>
            );
          })}
        </View>
        {type === reviewKinds.good && (
          <View style={chipRow}>
            {offeredLabels.map((label) => (
              <Chip
                key={label}
                role="checkbox"
                text={label}
                isChosen={labels.includes(label)}
                style={styles.label}
                onPress={() => setLabels(xor(labels, [label]))}
              />
            ))}
          </View>
        )}
        <CustomInput
          multiline
          count
          maxLength={200}
          placeholder={type === reviewKinds.good ? '说说TA哪里靠谱（选填）' : '请说明遇到的问题'}
          value={content}
          containerStyle={styles.field}
          style={styles.text}
          onChangeText={setContent}
        />
        <View style={layout.row}>
          <MainButton
            title="提交评价"
            kind={offersFollow ? 'outlined' : 'blue'}
            style={styles.button}
            onPress={() => submit(false)}
          />
          {offersFollow && <MainButton title="提交并关注" style={styles.button} onPress={() => submit(true)} />}
        </View>
      </View>
    </CustomModal>
  );
}

/**
 * The avatar's radius of 36 is half its side of 72, which makes it round.
 */
const styles = StyleSheet.create({
  body: { padding: scaleSizeW(32), gap: scaleSizeW(24) },
  avatar: { width: scaleSizeW(72), height: scaleSizeW(72), borderRadius: scaleSizeW(36) },
  name: { ...textStyles.title, flex: 1 },
  kind: {
    flex: 1,
    justifyContent: 'center',
    height: scaleSizeW(104),
    borderRadius: scaleSizeW(16),
    borderWidth: 1,
    borderColor: colors.field,
    backgroundColor: colors.field,
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentSoft },
  label: { width: scaleSizeW(158), paddingHorizontal: 0 },
  field: { padding: scaleSizeW(20), borderRadius: scaleSizeW(16), backgroundColor: colors.field },
  text: { ...textStyles.value, height: scaleSizeW(160), textAlignVertical: 'top' },
  button: { flex: 1 },
});

/*
 * Serves two tasks with one form: without an id it applies for a new session, with an id it loads
 * that session and saves the changes. The form starts as newForm, is filled from one of two loaded
 * records, and then takes small patches from the inputs through merge. The fault and the question
 * on leaving are worked out again from the form on each render. Submitting stops at the first
 * check if there is a fault; otherwise the form is turned into request fields and sent, after
 * which the caller is told and the page closes.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';
import { getMyShopDetail } from '@/core/api';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { useKeyboardShown } from '@/erp/common/useKeyboardShown';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip } from '@/ui/form/Chip';
import { FormLine } from '@/ui/form/FormRow';
import { Input } from '@/ui/form/Input';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { applyLive, getLiveDetail, updateLiveRoomInfo } from '../api';
import {
  applicationOf,
  cleanAmount,
  cleanCount,
  commitAlert,
  formOf,
  newForm,
  timeFault,
} from '../sessions/application';
import { PictureTile, usePictureField } from '../sessions/PictureTile';
import { TimeDialog } from '../sessions/TimeDialog';

/** A shop applies for a live slot, or changes one that is still under review. */
export default function LiveApplyPage({ route }: ScreenProps<'LiveApplyPage'>) {
  // A missing id, or an id of 0, means a new application; each later choice between applying and
  // editing tests the id in this way.
  const { id, callback } = route.params ?? {};
  const page = usePage();
  // merge takes a patch or a function from the current form to a patch, so an input names just the
  // field it changes.
  const [form, merge] = useSetState(newForm);
  const [isPickingTime, setIsPickingTime] = useState(false);
  const isTyping = useKeyboardShown();
  // With no id there is nothing to ask for. When the room arrives, its values go over those of
  // newForm, and stored.data stays as the base for the comparison further down.
  const stored = useRecord({
    ask: id ? () => getLiveDetail({ id }) : undefined,
    onLoaded: (room) => merge(formOf(room)),
  });
  // The counterpart of the record above: the id leaves just one of the two with something to ask,
  // so the shop's picture can't overwrite the cover of a stored session.
  useRecord({
    ask: id ? undefined : () => getMyShopDetail(),
    isQuiet: true,
    // The cover is read when the answer arrives, not when it was asked for, so a picture chosen in
    // the meantime stays. A shop without an avatar leaves the cover as an empty string.
    onLoaded: ({ avatar }) => merge(({ cover }) => ({ cover: cover || avatar || '' })),
  });
  // Both picture fields write their address into the form through merge. While either is busy, the
  // main button is disabled and the loading sign shows.
  const cover = usePictureField('cover', form.cover, (url) => merge({ cover: url }));
  const poster = usePictureField('poster', form.poster, (url) => merge({ poster: url }));
  // This one value both greys the button and gives the text of the toast when the button is
  // pressed.
  const fault = commitAlert(form);
  // What the form is compared with: the stored session once it has loaded, newForm before that or
  // for a new application. If destNum goes from '10' to '12' the two differ, and typing '10' again
  // makes them equal, so no question is due.
  const first = stored.data ? formOf(stored.data) : newForm;
  // The cover doesn't count, as a new form takes the shop's picture for it by itself.
  const goBack = useLeaveQuestion(!isEqual({ ...form, cover: first.cover }, first));

  // A time that fails the check is reported and not merged, and the dialog stays open so that
  // another can be picked.
  function takeTime(planTime: string) {
    const text = timeFault(planTime);
    if (text) return ToastBox.show(text);
    merge({ planTime });
    setIsPickingTime(false);
  }

  const send = useSendOnce(id);
  // The button can still be pressed with an incomplete form, as the press is what tells the user
  // the fault. Nothing is sent in that case.
  const submit = () => {
    if (fault) return ToastBox.show(fault);
    // The same object goes into the request and into the form entry given to send, so the two
    // can't differ.
    const fields = { ...applicationOf(form), loading: true };
    return send({
      call: () => (id ? updateLiveRoomInfo({ ...fields, id }) : applyLive(fields)),
      lookIn: '我的直播',
      isEdit: Boolean(id),
      form: fields,
      // The caller's callback runs before the page closes; it is optional.
      onDone() {
        callback?.();
        closePage(page);
      },
    });
  };

  // The place of a text gives its value as 1 - place: the first text stores 1 and the second 0. So
  // 公开直播 sets isShow to 1 and 私密直播(免审核) sets it to 0, the value that brings up the notice below
  // it. Swapping the two texts would swap their meaning.
  const choice = (key: 'isShow' | 'isBargain', yes: string, no: string) =>
    [yes, no].map((text, place) => (
      <Chip
        key={text}
        role="radio"
        text={text}
        isChosen={form[key] === 1 - place}
        onPress={() => merge({ [key]: 1 - place })}
      />
    ));

  // The type of the session can be chosen for a new application alone, while bargaining can also
  // be changed in an edit. The bottom bar is left out while the keyboard is shown.
  return (
    <PageFrame isForm title={id ? '修改直播间信息' : '申请直播排期'} goBack={goBack}>
      <RecordView record={stored}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
          <View style={styles.pictures}>
            <PictureTile name="封面" field={cover} />
            <PictureTile isRemovable name="海报" field={poster} />
          </View>
          <View style={styles.card}>
            <FormLine isRequired label="目标销售金额">
              <Input
                value={form.destPrice}
                accessibilityLabel="目标销售金额"
                placeholder="请输入目标销售金额"
                keyboardType="decimal-pad"
                maxLength={8}
                {...field}
                onChangeText={(text) => merge({ destPrice: cleanAmount(text) })}
              />
            </FormLine>
            <FormLine isRequired label="计划直播商品量(件)">
              <Input
                value={form.destNum}
                accessibilityLabel="计划直播商品量"
                placeholder="请输入直播预期商品数量"
                keyboardType="number-pad"
                maxLength={4}
                {...field}
                onChangeText={(text) => merge({ destNum: cleanCount(text) })}
              />
            </FormLine>
            <FormLine
              isRequired
              label="预期开播时间"
              onPress={() => {
                // A text field may still have the focus, and its keyboard would otherwise stay up
                // along with the time dialog.
                Keyboard.dismiss();
                setIsPickingTime(true);
              }}
            >
              <Text style={[textStyles.value, !form.planTime && styles.hint]}>{form.planTime || '请选择开播时间'}</Text>
            </FormLine>
            <Text style={styles.notice}>审核通过后可在预期开播前1小时至后8小时内开播,超时未开播的将无法继续开播</Text>
          </View>
          <View style={styles.card}>
            {!id && <FormLine label="直播类型">{choice('isShow', '公开直播', '私密直播(免审核)')}</FormLine>}
            {!id && form.isShow === 0 && (
              <Text style={styles.notice}>私密直播无需平台审核，不会在平台公开展示，用户仅可通过分享进入直播间</Text>
            )}
            <FormLine label="是否允许砍价">{choice('isBargain', '允许砍价', '不允许砍价')}</FormLine>
          </View>
          <View style={styles.card}>
            <FormLine isRequired label="直播介绍">
              <Text style={textStyles.caption}>{form.liveIntro.length}/100</Text>
            </FormLine>
            <Input
              multiline
              value={form.liveIntro}
              accessibilityLabel="直播介绍"
              placeholder="请输入直播介绍，如活动，优惠，品牌等信息"
              maxLength={100}
              style={styles.intro}
              onChangeText={(liveIntro) => merge({ liveIntro })}
            />
          </View>
        </ScrollView>
        {!isTyping && (
          <BottomBar>
            <MainButton
              title={id ? '保存' : '提交申请'}
              disabled={cover.busy || poster.busy}
              style={Boolean(fault) && styles.incomplete}
              onPress={submit}
            />
          </BottomBar>
        )}
      </RecordView>
      <TimeDialog
        visible={isPickingTime}
        time={form.planTime}
        handleConfirm={takeTime}
        handleCancel={() => setIsPickingTime(false)}
      />
      {(cover.busy || poster.busy) && <Load />}
    </PageFrame>
  );
}

/**
 * The incomplete style changes just the colour; the button still takes presses.
 */
const styles = StyleSheet.create({
  body: { paddingBottom: scaleSizeW(48) },
  pictures: { ...card, flexDirection: 'row' },
  card: { ...card, paddingVertical: 0, overflow: 'hidden' },
  input: {
    ...textStyles.value,
    width: scaleSizeW(330),
    height: scaleSizeW(80),
    padding: 0,
    textAlign: 'right',
    outlineWidth: 0,
  },
  hint: { color: colors.caption },
  notice: {
    ...textStyles.caption,
    marginVertical: scaleSizeW(20),
    padding: scaleSizeW(16),
    borderRadius: scaleSizeW(12),
    color: colors.accent,
    lineHeight: scaleSizeW(36),
    backgroundColor: colors.accentSoft,
  },
  intro: {
    ...textStyles.value,
    height: scaleSizeW(200),
    paddingHorizontal: 0,
    paddingVertical: scaleSizeW(20),
    textAlignVertical: 'top',
    outlineWidth: 0,
  },
  incomplete: { backgroundColor: colors.hint },
});

/**
 * Shared by the two number inputs. It has to stand below styles, which it reads as the module
 * loads, and as const keeps 'done' a literal type instead of a plain string.
 */
const field = { returnKeyType: 'done', style: styles.input } as const;

/*
 * Collects one attendee's details in a form, registers the face, and then saves the person by one
 * of two routes: accepting an invitation, or writing the partner record and, where an order is
 * named, putting that person in its place. The route params and the record loaded from them decide
 * which route applies and which values the form starts with. The form state holds the text as
 * typed, while a trimmed copy made on each render is what gets checked and sent. A failed face
 * registration stops the submission before anything is saved.
 */
import { mapValues } from 'es-toolkit/object/mapValues';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { checkInputNumber, withoutBlanks } from '@/core/format/input';
import { useLockFn } from '@/core/lock';
import { uploadCroppedImages } from '@/core/media/picker';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { asRefusal, isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { RegionPicker } from '@/ui/picker/RegionPicker';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { PhotoSlot } from '@/ui/upload/PhotoSlot';
import { usePictures } from '@/ui/upload/usePictures';
import { useSendOnce } from '@/ui/useSendOnce';
import { editExhibitionPartner, exhibitionUpdateAttendee, invitePeopleAttendExhibition } from '../api';
import { formParams, formStart } from '../attendees/formStart';
import { registerFace } from '../attendees/registerFace';
import { isMobile } from '../orders/rules';
import type { PartnerFields } from '../types';

/**
 * Doubles as the list of fields the form knows. Loaded values are mapped over these keys, so
 * others are dropped, and the submit button stays disabled while any of them is empty. A key added
 * here therefore becomes mandatory and needs an input.
 */
const blank: PartnerFields = {
  name: '',
  photo: '',
  phone: '',
  id_card: '',
  province: '',
  city: '',
  area: '',
  wx_num: '',
};

/** The user enters an attendee; the face is registered for the gate before the person is saved. */
export default function ExhibitionAddUserView({ route }: ScreenProps<'ExhibitionAddUserView'>) {
  const params = formParams(route.params);
  const { invite_id, orderNum, recordID } = params;
  const page = usePage();
  const [form, change] = useSetState(blank);
  const [isPicking, setPicking] = useState(false);
  const [isSending, setSending] = useState(false);
  const start = useRecord({
    ask: () => formStart(params),
    onLoaded: ({ fields }) => change(mapValues(blank, (_, name) => fields[name] ?? '')),
  });
  // All three are undefined until the record has loaded. An undefined inviteType also leaves the
  // phone editable, unless the params forbid it.
  const { id, inviteType, isStudent } = start.data ?? {};
  const photo = usePictures({
    keep: 'replace',
    pick: (source, onPicked) => uploadCroppedImages(source, 1, onPicked),
    // An emptied picture list falls back to '', which disables submitting again.
    onChange: ([url = '']) => change({ photo: url }),
  });

  const submission = useRef<AbortController>(undefined);
  // Leaving the page aborts the face registration, the only step given the signal. A save already
  // sent runs on.
  useEffect(() => () => submission.current?.abort(), []);
  // The person may be saved and the place refused; the next try then edits that person instead of adding another.
  const savedId = useRef<number>(undefined);

  // Resolves to the outcome of the last request made, which is what send gets to judge. An
  // invitation is answered in a single request, while the other route may take two, and the second
  // needs the id returned by the first.
  async function save(person: PartnerFields) {
    if (inviteType === 2 && invite_id) return invitePeopleAttendExhibition({ ...person, invite_id });
    // An id from an earlier try wins over the loaded one. If the first try saved person 57 and the
    // place was then refused, the next try sends 57 and edits that record. An id of 0 is turned
    // into undefined like a missing one.
    const saved = await editExhibitionPartner({ ...person, id: savedId.current || id || undefined });
    if (!isOk(saved)) return saved;
    const attendee_id = saved.data?.id;
    // A success without an id is treated as a refusal, because the place could not be filled and a
    // retry would not know whom to edit.
    if (!attendee_id) return asRefusal(saved, '保存失败');
    // This has to be set before the place is requested, since a refusal there is the case in which
    // the id is needed again.
    savedId.current = attendee_id;
    // Both the order number and the record id are needed to fill a place. With either missing, the
    // saved person is the final result.
    return orderNum && recordID ? exhibitionUpdateAttendee({ id: recordID, attendee_id, order_num: orderNum }) : saved;
  }

  // The work has already started when it is passed in. The flag is cleared on rejection too, and
  // the caller still receives the original result or error.
  function whileSending<T>(work: Promise<T>) {
    setSending(true);
    return work.finally(() => setSending(false));
  }

  // Trimming here makes a name of three spaces count as empty, while the input keeps showing what
  // was typed.
  const person = mapValues(form, (text) => text.trim());
  const send = useSendOnce(id);
  const submit = useLockFn(async () => {
    // An aborted controller cannot be used again, so each submission gets its own, and the ref
    // lets the cleanup reach the latest one.
    submission.current = new AbortController();
    if (!(await whileSending(registerFace(person, submission.current.signal)))) return;
    await send({
      // Passed as a function so that the save starts when send calls it, not while the arguments
      // are being built.
      call: () => whileSending(save(person)),
      lookIn: inviteType === 2 ? '我的展会' : '“选择用户”列表',
      isEdit: inviteType !== 2 && Boolean(id),
      form: person,
      onDone: () => closePage(page),
    });
  });

  // Spread last into each TextRow, so these props win over any of the same name written before
  // them.
  const field = (name: keyof PartnerFields) => ({
    isRequired: true,
    value: form[name],
    onChangeText: (text: string) => change({ [name]: text }),
  });
  // Serves both the picker and the row's text. Three empty parts join to two spaces, which the
  // trim reduces to '', so the placeholder shows.
  const region = [form.province, form.city, form.area];
  // An untouched phone shows no warning, and the check for empty fields is what blocks submitting
  // then.
  const hasBadPhone = form.phone.length > 0 && !isMobile(person.phone);

  return (
    <PageFrame isForm title={params.id && !orderNum ? '编辑用户' : '新增用户'}>
      <RecordView record={start}>
        <FormBody>
          <FormCard title="参会人信息">
            <TextRow label="姓名" placeholder="请输入真实姓名" maxLength={20} {...field('name')}>
              {isStudent && <Tag text="认证学员" tone="success" />}
            </TextRow>
            <TextRow
              label="身份证号"
              placeholder="请输入身份证号"
              maxLength={18}
              clean={withoutBlanks}
              {...field('id_card')}
            />
            <TextRow
              label="手机号"
              placeholder="请输入手机号"
              keyboardType="number-pad"
              maxLength={11}
              clean={checkInputNumber}
              editable={!params.cantEditPhone && inviteType === undefined}
              {...field('phone')}
            />
            {hasBadPhone && <Text style={styles.wrong}>请输入正确的手机号</Text>}
            <TextRow
              label="微信号"
              placeholder="请输入微信号"
              maxLength={30}
              autoCapitalize="none"
              {...field('wx_num')}
            />
            <ChoiceRow
              isRequired
              label="所在地区"
              placeholder="请选择省市区"
              value={region.join(' ').trim()}
              onPress={() => setPicking(true)}
            />
          </FormCard>
          <FormCard title="人脸照片" note="必填">
            <View style={styles.photo}>
              <PhotoSlot label="上传人脸照片" url={form.photo} onPress={photo.add} />
              <Text style={styles.advice}>
                照片用于入场时刷脸核验。请上传本人免冠正面照，光线充足、五官清晰，画面中只有一人。
              </Text>
            </View>
          </FormCard>
        </FormBody>
        <BottomBar>
          <MainButton title="提交" disabled={hasBadPhone || Object.values(person).includes('')} onPress={submit} />
        </BottomBar>
      </RecordView>
      <RegionPicker
        visible={isPicking}
        value={region}
        onCancel={() => setPicking(false)}
        onConfirm={([province, city, area]) => {
          // The three parts change in one update, so a city is not left beside the province of an
          // earlier choice.
          change({ province, city, area });
          setPicking(false);
        }}
      />
      {photo.overlay}
      {(isSending || photo.busy) && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  wrong: { ...textStyles.caption, paddingBottom: scaleSizeW(16), color: colors.danger },
  photo: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24), paddingBottom: scaleSizeW(28) },
  advice: { ...textStyles.caption, flex: 1, lineHeight: scaleSizeW(38) },
});

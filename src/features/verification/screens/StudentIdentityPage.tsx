/*
 * Shows one of two faces, chosen by the status of the last application: a form to fill in, or the
 * photos sent while they are under review. Text, number and certificate type live in local state,
 * and the photos in the proof hook, which the loaded application also fills. After a successful
 * submission the record is loaded again, and it is this new status, not a local flag, that changes
 * the page from form to review.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, Text } from 'react-native';
import { commaList } from '@/core/format/text';
import { useBusy } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { studentIdentify, studentIdentifySelect } from '../api';
import { reviewStatus } from '../codes';
import { BottomButton, UnderReviewButton } from '../form/BottomButton';
import { ImageUploadUi, useProof } from '../form/ImageUploadUi';
import { InputClearUi } from '../form/InputClearUi';
import { Body, Section } from '../form/layout';
import { StudentProgressUi } from '../form/progress';
import { ExampleLink, Required } from '../form/rows';
import { type CerType, CerTypeDialog } from '../student/CerTypeDialog';

/**
 * The id sent as cert_type comes from the position, from 1 for 护理 to 6 for 鞋服. Reordering the
 * names or inserting one before the end would change the meaning of the ids.
 */
const cerTypes = ['护理', '鉴定', '精品', '腕表', '名酒', '鞋服'].map((name, index) => ({ id: index + 1, name }));

/** The older student form, by term, number and certificate; during the review it shows the photos. */
export default function StudentIdentityPage() {
  const [semester, setSemester] = useState('');
  const [student_number, setNumber] = useState('');
  const [cerType, setCerType] = useState<CerType>();
  const [isChoosing, setChoosing] = useState(false);
  // While the keyboard is up the bottom button is left out of the page, whichever of its two forms
  // applies.
  const [isTyping, setTyping] = useState(false);
  const proof = useProof('append');
  const [isSending, submit] = useBusy();
  const record = useRecord({
    ask: () => studentIdentifySelect(),
    blank: {},
    // Runs with the loaded application and replaces the photos held so far, so an earlier
    // application's pictures are already there to be kept or changed. With no application the
    // optional access passes undefined to commaList.
    onLoaded: (application) => proof.reset(commaList(application?.student_img)),
  });
  // Any other status, or none, leaves the form open. As a number it is also the step for the
  // progress row: 0 for filling in, 1 for the review.
  const isUnderReview = record.data?.status === reviewStatus.underReview;

  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setTyping(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setTyping(false));
    // Both listeners belong to the app-wide Keyboard and would go on setting state for a closed
    // page if they weren't removed.
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);

  // Checks go in the order of the fields and stop at the first gap, so one message is shown at a
  // time.
  const onTapCommit = () => {
    if (!semester) return ToastBox.show('请输入学期！');
    if (!student_number) return ToastBox.show('请输入学号！');
    if (!cerType) return ToastBox.show('请选择证书类型！');
    if (proof.urls.length === 0) return ToastBox.show('请补充图片！');
    // The photos travel as one string, such as 'a.jpg,b.jpg', which commaList splits again on
    // loading; a URL must therefore contain no comma.
    const data = [{ student_img: proof.urls.join(','), semester, student_number, cert_type: cerType.id }];
    return submit(async () => {
      if (!(await succeed(studentIdentify({ data })))) return;
      ToastBox.show('提交成功！');
      // Awaited inside submit, so the busy flag still holds until the reload is done and the form
      // can't be sent twice in between.
      await record.reload();
    });
  };

  return (
    <PageFrame hasKeyboard title="学员认证填写">
      <RecordView record={record}>
        <Body>
          <Section title="认证流程">{StudentProgressUi(Number(isUnderReview))}</Section>
          {isUnderReview ? (
            <Section title="学员证书">
              <ImageUploadUi imgList={proof.urls} />
            </Section>
          ) : (
            <Section title="认证信息">
              <Required label="学期" />
              {InputClearUi('请填写学期', semester, setSemester)}
              <Required label="学号" />
              {InputClearUi('请填写学号', student_number, setNumber)}
              <Touch style={styles.choice} onPress={() => setChoosing(true)}>
                <Required label="证书类型">
                  <Text style={textStyles.label}>{cerType?.name ?? '请选择'}</Text>
                  <Icon name="chevron-right" size={32} color={colors.hint} />
                </Required>
              </Touch>
              <Required label="学员证书">
                <ExampleLink pictures={['diploma']} />
              </Required>
              <ImageUploadUi {...proof.grid} isEdit />
            </Section>
          )}
        </Body>
        {!isTyping && (isUnderReview ? <UnderReviewButton /> : <BottomButton title="提交审核" onPress={onTapCommit} />)}
      </RecordView>
      <CerTypeDialog
        visible={isChoosing}
        title="证书类型"
        list={cerTypes}
        id={cerType?.id}
        handleConfirm={setCerType}
        handleCancel={() => setChoosing(false)}
      />
      {proof.overlay}
      {(isSending || proof.busy) && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ choice: { paddingVertical: scaleSizeW(20) } });

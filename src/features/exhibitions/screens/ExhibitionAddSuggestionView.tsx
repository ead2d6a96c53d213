/*
 * Collects a contact and a text in one form state and sends both on submit. The page closes only
 * if the server confirms with result 1; otherwise it stays open with the input intact, so the user
 * can try again.
 */
import { StyleSheet } from 'react-native';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CustomInput } from '@/ui/form/CustomInput';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { exhibitionMakeSuggestion } from '../api';

/** The user tells the organisers what could be better. */
export default function ExhibitionAddSuggestionView() {
  const page = usePage();
  // The keys double as the names of the request's fields, because the whole form is spread into
  // the call. Renaming one here changes what is sent.
  const [form, change] = useSetState({ phone: '', desc: '' });

  // Reads the form of the latest render, so what is sent is what the fields show.
  const send = useLockFn(async () => {
    const reply = await succeed(exhibitionMakeSuggestion({ ...form, loading: true }));
    // Number accepts the result as 1 or as '1', and a missing one becomes NaN, which fails the
    // comparison. A reply with another result shows its message; without a reply nothing more
    // happens here.
    if (Number(reply?.data?.result) === 1) closePage(page);
    else if (reply) ToastBox.show(reply.message);
  });

  return (
    <PageFrame isForm title="意见反馈">
      <FormBody>
        <FormCard>
          <TextRow
            isRequired
            label="联系方式"
            placeholder="请输入您的联系方式"
            maxLength={30}
            value={form.phone}
            onChangeText={(phone) => change({ phone })}
          />
        </FormCard>
        <FormCard title="意见反馈">
          <CustomInput
            multiline
            count
            maxLength={200}
            placeholder="请留下您的宝贵意见，帮助我们更好提供服务"
            containerStyle={styles.box}
            style={styles.text}
            value={form.desc}
            onChangeText={(desc) => change({ desc })}
          />
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="提交" disabled={!form.desc} onPress={send} />
      </BottomBar>
    </PageFrame>
  );
}

/**
 * textAlignVertical is needed on Android, where the text of a tall input would otherwise start in
 * the middle.
 */
const styles = StyleSheet.create({
  box: { marginBottom: scaleSizeW(24) },
  text: { height: scaleSizeW(320), textAlignVertical: 'top' },
});

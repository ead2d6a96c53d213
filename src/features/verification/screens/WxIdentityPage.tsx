/*
 * Takes a WeChat account and follows its application. One record decides what is shown: a passed
 * application leads on to the result page, one under review shows the passcode with its countdown,
 * and any other state shows the form. Sending does not switch the view by itself; it reloads the
 * record, and the new status does.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { periodToNow } from '@/core/format/time';
import { useBusy } from '@/core/lock';
import { swapPage } from '@/core/navigation/navigation';
import { useEverySecond } from '@/core/navigation/useInFront';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { Load } from '@/ui/page/Load';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { textStyles } from '@/ui/theme';
import { wxIdentify, wxIdentifySelect } from '../api';
import { reviewStatus } from '../codes';
import { BottomButton, UnderReviewButton } from '../form/BottomButton';
import { InputClearUi } from '../form/InputClearUi';
import { Body, Section } from '../form/layout';
import { WxProgressUi } from '../form/progress';
import { CopyRow, ExampleLink, LabelValueUi, LabelValueUi2, RadioUi, Required } from '../form/rows';
import { look } from '../form/styles';

/** Takes the user's WeChat account; during the review it shows the passcode that the staff will ask for. */
export default function WxIdentityPage() {
  const page = usePage();
  const [wxAcc, setWxAcc] = useState('');
  const [showAcc, setShowAcc] = useState(true);
  const [isSending, submit] = useBusy();
  const record = useRecord({
    ask: () => wxIdentifySelect(),
    blank: {},
    onLoaded(application) {
      // An application that has not passed puts its account back into the field, so a refused user
      // starts from what was sent before.
      if (application?.status === reviewStatus.passed) swapPage(page, 'WxIdentifyStatuePage');
      else if (application?.wechat_account) setWxAcc(application.wechat_account);
    },
  });
  // Undefined for a failed application too, which therefore gets the form again.
  const review = record.data?.status === reviewStatus.underReview ? record.data : undefined;

  const onTapCommit = () => {
    // Stops before `submit`, so an empty field causes neither a spinner nor a request.
    if (!wxAcc) return ToastBox.show('请输入微信号！');
    return submit(async () => {
      // `Number` turns the choice into 1 or 0. The reload is awaited inside `submit`, so the
      // spinner stays until it has ended. If the application is not accepted, nothing is reloaded
      // and the input stays.
      if (await succeed(wxIdentify({ wechat_account: wxAcc, wechat_is_show: Number(showAcc) }))) await record.reload();
    });
  };

  return (
    <PageFrame isForm title="微信认证">
      <RecordView record={record}>
        <Body>
          <Section title="认证流程">{WxProgressUi(review ? 3 : 0)}</Section>
          <Section title="认证说明">
            <Text style={look.text}>
              为了验证您填写微信的真实性，在提交完自己的微信号后，系统将会在审核页面生成动态验证口令，会有专门的客服人员添加您的微信进行验证
            </Text>
          </Section>
          {review ? (
            <>
              <Section>
                <Validity until={review.code_expiration} />
                <CopyRow label="认证口令" text={review.code} action="复制口令" />
              </Section>
              <Section>{LabelValueUi('微信号', review.wechat_account)}</Section>
            </>
          ) : (
            <>
              <Section title="填写认证信息">
                <Required label="微信号">
                  <ExampleLink pictures={['wechat']} />
                </Required>
                {InputClearUi('请使用微信号（非手机号），详看示例', wxAcc, setWxAcc)}
              </Section>
              <Section title="微信号是否在授信名单中展示">
                <View style={layout.row}>
                  {RadioUi(setShowAcc, showAcc, '展示')}
                  <Text style={[textStyles.value, look.wide]}>是</Text>
                  {RadioUi((isHidden) => setShowAcc(!isHidden), !showAcc, '不展示')}
                  <Text style={[textStyles.value, look.wide]}>否</Text>
                </View>
              </Section>
            </>
          )}
        </Body>
        {review ? <UnderReviewButton /> : <BottomButton title="提交审核" onPress={onTapCommit} />}
      </RecordView>
      {isSending && <Load />}
    </PageFrame>
  );
}

/**
 * A component of its own, so that the tick redraws this row and not the whole page. The text is
 * empty until the first tick has set it.
 */
function Validity({ until }: { until?: string }) {
  const [period, setPeriod] = useState('');
  // The period is worked out from `until` each time instead of being counted down, so a late tick
  // causes no drift. Without `until` the flag is false and nothing is set.
  useEverySecond(() => until && setPeriod(periodToNow(until)), Boolean(until));
  return LabelValueUi2('认证口令', period);
}

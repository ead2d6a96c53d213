/*
 * Sends the request to return the whole buyer's bail to a bank card. The amount comes with the
 * route and can't be edited; the user adds the card, a contact and the code. The button stays
 * disabled until all of them are there, so `submit` has no checks of its own. On success a toast
 * confirms the request and the page closes, which brings the user back to the screen below it.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { getBasicUserV2 } from '@/features/verification/api';
import { BankCardRows, useBankCard } from '@/features/wallet/shared/BankCardRows';
import { WarningBar } from '@/features/wallet/shared/money';
import { useCardPhoto } from '@/features/wallet/shared/useCardPhoto';
import { useCodeForm } from '@/features/wallet/shared/useCodeForm';
import { CodeRow } from '@/features/wallet/shared/WalletVerifyCode';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine, TextRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { buyerApplyReturn } from '../api';

/** Asks for the buyer's bail back, to a bank card of the user. */
export default function BuyerRefund({ route }: ScreenProps<'BuyerRefund'>) {
  // In fen. A missing or unreadable price becomes 0, which shows as a zero amount and keeps the
  // button disabled.
  const amount = Number(route.params?.price) || 0;
  const page = usePage();
  // Shown as the payee and not sent with the request; the row stays blank until the name has
  // arrived.
  const name = useRecord({ ask: () => getBasicUserV2(), focus: true, isQuiet: true }).data?.real_name;
  const photo = useCardPhoto({ quality: 0.2, tooLarge: '图片大小超过7.5M，请调整后重新上传' });
  const card = useBankCard(photo);
  const { code, send, row } = useCodeForm();
  const [contact, setContact] = useState('');

  const submit = () =>
    send({
      // Built at the time of the press from the current fields; the bank's name is the one found
      // for the typed number.
      call: () =>
        buyerApplyReturn({
          amount,
          verifyCode: code,
          bank_card: card.no,
          bank_name: card.bank,
          contact,
          loading: true,
        }),
      lookIn: '买家保证金变更记录',
      // Runs after a success. The page must close, or the same bail could be asked for a second
      // time.
      onDone() {
        ToastBox.show('提交成功');
        closePage(page);
      },
    });

  // The button waits for the bank's name and not just for a number, so a card that no bank was
  // found for can't be sent. A contact made of blanks counts as empty.
  return (
    <PageFrame title="退回保证金" isForm>
      <WarningBar text="为了确保资金安全，请添加当前收款人所属的银行卡。" />
      <FormBody>
        <FormCard>
          <FormLine label="退款金额">
            <Price fen={amount} />
          </FormLine>
          <FormLine label="收款人姓名">
            <Text style={textStyles.value}>{name}</Text>
          </FormLine>
        </FormCard>
        <FormCard title="请填写您的银行卡信息" note="确保是您本人的银行卡">
          <BankCardRows card={card} />
          <TextRow label="联系方式" placeholder="请输入联系电话或微信号" value={contact} onChangeText={setContact} />
          <CodeRow {...row} type="bail" />
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="提交" disabled={!(amount > 0 && card.bank && code && contact.trim())} onPress={submit} />
      </BottomBar>
      {photo.overlay}
      {photo.isBusy && <Load />}
    </PageFrame>
  );
}

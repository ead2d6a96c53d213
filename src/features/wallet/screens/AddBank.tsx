import { useState } from 'react';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { getBasicUserV2 } from '@/features/verification/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { SwitchRow } from '@/ui/form/FormRow';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { addBank } from '../api';
import { BankCardRows, useBankCard } from '../shared/BankCardRows';
import { useCardPhoto } from '../shared/useCardPhoto';
import { useCodeForm } from '../shared/useCodeForm';
import { BankPhoneRow, CodeRow } from '../shared/WalletVerifyCode';

/** Binds one more bank card, confirmed by a code to the phone that the bank knows. */
export default function AddBank() {
  const page = usePage();
  const holder = useRecord({ ask: () => getBasicUserV2(), focus: true, isQuiet: true }).data;
  const photo = useCardPhoto({ quality: 0.5, tooLarge: '图片大小超过3M，请调整后重新上传' });
  const card = useBankCard(photo);
  const { code, send, row } = useCodeForm();
  const [mobile, setMobile] = useState('');
  const [isMain, setMain] = useState(false);
  const { no, bank, bankNo } = card;

  const confirmAdd = () =>
    send({
      call: () =>
        addBank({
          primaryAccount: no,
          mobile,
          verifyCode: code,
          setDefault: Number(isMain),
          cardName: bank,
          bankName: bank,
          bankNo,
          loading: true,
        }),
      lookIn: '银行卡管理',
      onDone: () => closePage(page),
    });

  return (
    <PageFrame title="添加银行卡" isForm>
      <FormBody>
        <FormCard title="请填写您的银行卡信息" note="确保是您本人的银行卡">
          <BankCardRows card={card} />
          <BankPhoneRow value={mobile} onChange={setMobile} />
          <CodeRow
            {...row}
            type="account"
            tradeType="4"
            phone={mobile}
            no={no}
            name={holder?.real_name}
            idCard={holder?.id_card}
            disabled={!no || mobile.length !== 11}
          />
        </FormCard>
        <FormCard>
          <SwitchRow label="同时将本卡设为主卡" value={isMain} onValueChange={setMain} />
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="完成" disabled={!(no && bank && mobile && code)} onPress={confirmAdd} />
      </BottomBar>
      {photo.overlay}
      {photo.isBusy && <Load />}
    </PageFrame>
  );
}

/*
 * Collects an identity card, an administrative division, a bank card, a phone number and a code,
 * and opens the receiving account with them. Name, number and address can't be typed: they come
 * from reading both photos, so a form without a readable card can't be sent. Submitting checks the
 * fields one after the other, looks up the bank and hands the request to `send`. Success replaces
 * this page by the list of bank cards; leaving earlier has to be confirmed, as nothing typed is
 * kept.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { closePage, skipPage, swapPage } from '@/core/navigation/navigation';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getBasicUserV2 } from '@/features/verification/api';
import { getBankList } from '@/features/wallet/api';
import { BankCardRows, useBankCard } from '@/features/wallet/shared/BankCardRows';
import { WarningBar } from '@/features/wallet/shared/money';
import { useCardPhoto } from '@/features/wallet/shared/useCardPhoto';
import { useCodeForm } from '@/features/wallet/shared/useCodeForm';
import { BankPhoneRow, CodeRow } from '@/features/wallet/shared/WalletVerifyCode';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { Agreement } from '@/ui/form/Agreement';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow } from '@/ui/form/FormRow';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { DivisionSheet } from '../account/DivisionSheet';
import { type Identity, readIdentity } from '../account/identity';
import { confirmOpen, getAccountInfo } from '../api';
import type { AdminDivision } from '../types';

const sides = [
  ['front', '身份证人像面'],
  ['back', '身份证国徽面'],
] as const;

/** Opens the account that receives the shop's money: identity card, bank card and a code from the bank's phone. */
export default function BindAccount() {
  const page = usePage();
  // Fills only the warning bar. Until the name is known, or if it can't be had, the bar is left
  // out and the form works all the same.
  const holder = useRecord({ ask: () => getBasicUserV2(), focus: true, isQuiet: true }).data?.real_name;
  const photo = useCardPhoto({ quality: 0.2, tooLarge: '图片大小超过1.5M，请调整后重新上传' });
  const card = useBankCard(photo);
  const { code, send, row } = useCodeForm();
  const [photos, setPhotos] = useState<{ front?: string; back?: string }>({});
  // Is set only while both photos on the screen have been read with success; `submit` relies on
  // that.
  const [identity, setIdentity] = useState<Identity>();
  // The chosen path from the province down, so index 2 is the district.
  const [division, setDivision] = useState<AdminDivision[]>([]);
  const [isChoosing, setChoosing] = useState(false);
  const [mobile, setMobile] = useState('');
  const [isAgreed, setAgreed] = useState(false);

  // Stores one side and, once the other is there too, reads the card. Taking either side again
  // with both present starts a new reading, since the two belong together.
  const takeSide = (side: 'front' | 'back') =>
    photo.take(side, async (url) => {
      // The state set below isn't visible in this call any more, so the reading needs its own
      // object with the old side and the new one.
      const both = { ...photos, [side]: url };
      setPhotos(both);
      // Drops the earlier reading before the new one starts; otherwise the form could be sent with
      // the name of one card and the photos of another.
      setIdentity(undefined);
      if (!both.front || !both.back) return;
      const read = await readIdentity(both.front, both.back, photo.upload);
      setIdentity(read);
      // After a failed reading both photos go, as it isn't known here which side was at fault. The
      // user starts again with two empty frames.
      if (!read) setPhotos({});
    });

  const leave = () =>
    askUser({
      title: '提示',
      content: '退出后已填写的信息不会保留，确定退出吗？',
      cancelText: '继续绑定',
      confirmText: '确定退出',
      handleConfirm: () => closePage(page),
    });
  // The device's back key asks the same question as the arrow in the title bar.
  useBackKey(leave);

  // The checks follow the form from top to bottom, and the first that fails shows its message and
  // ends the attempt. The bank is asked only after identity and division are there.
  async function submit() {
    // Only the code of the third level is sent. A choice that stops at the city has no third entry
    // and is refused like an empty one.
    const signNo = division[2]?.code;
    if (!identity) return ToastBox.show('请上传身份证正反面照片');
    if (!signNo) return ToastBox.show('请选择行政区划');
    // Awaited here because the number may have been typed just before the press. No result means
    // that the bank couldn't be asked, which ends the attempt without blaming the number; a result
    // without a bank means that the number is wrong.
    const bankCard = await card.lookUp();
    if (!bankCard) return;
    const { no, bank, bankNo } = bankCard;
    if (!bank) return ToastBox.show('请填写正确的银行卡号');
    if (mobile.length !== 11) return ToastBox.show('请填写正确手机号！');
    if (!code) return ToastBox.show('请输入验证码');
    if (!isAgreed) return ToastBox.show('请先阅读并同意协议');
    // Everything that describes the account, but not the code, which is added in the call.
    const form = { ...identity, primaryAccount: no, bankName: bank, bankNo, signNo, mobile };
    return send({
      // When the answer to the call is lost, `find` has to tell whether it took effect. It wants
      // both signs: the account is reported open, and the list holds a card with this very number.
      call: () => confirmOpen({ ...form, verifyCode: code, loading: true }),
      lookIn: '设置的收款账户',
      form,
      // The card alone is no proof: it may have been added for withdrawals before.
      find: async () =>
        Boolean((await dataOf(getAccountInfo()))?.is_open_account) &&
        (await dataOf(getBankList()))?.detailList?.some(({ primaryAccount }) => primaryAccount === no),
      // Replaces the form, so going back from the cards doesn't lead into a form that was already
      // sent.
      onDone: () => swapPage(page, 'MyBank'),
    });
  }

  const openTerms = () => skipPage(page, 'WebView', { url: `${buildSettings.websiteUrl}accountServe.html` });

  // The rows for name, number and address have no press handler: they show what was read. The code
  // row gets the same phone, card number, name and identity number that the form will send.
  return (
    <PageFrame title="绑定收款账户" isForm goBack={leave}>
      {Boolean(holder) && <WarningBar text={`请使用实名认证人「${holder}」本人的身份证和银行卡`} />}
      <FormBody>
        <FormCard title="身份信息">
          <View style={styles.sides}>
            {sides.map(([side, caption]) => (
              <Touch key={side} style={styles.side} onPress={() => takeSide(side)}>
                <View style={styles.photo}>
                  {photos[side] ? (
                    <ImagePre key={photos[side]} url={photos[side]} style={StyleSheet.absoluteFill} />
                  ) : (
                    <Icon name="camera" size={64} color={colors.accent} strokeWidth={1.5} />
                  )}
                </View>
                <Text style={textStyles.caption}>{caption}</Text>
              </Touch>
            ))}
          </View>
          <ChoiceRow label="姓名" value={identity?.accountName ?? ''} placeholder="自动识别" />
          <ChoiceRow label="身份证号" value={identity?.idNo ?? ''} placeholder="自动识别" />
          <ChoiceRow label="证件地址" value={identity?.idAddress ?? ''} placeholder="自动识别" />
          <ChoiceRow
            label="行政区划"
            value={division.map(({ name }) => name).join(' ')}
            placeholder="请选择行政区划"
            onPress={() => setChoosing(true)}
          />
        </FormCard>
        <FormCard title="银行卡信息">
          <BankCardRows card={card} />
          <BankPhoneRow value={mobile} onChange={setMobile} />
          <CodeRow
            {...row}
            type="account"
            tradeType="1"
            phone={mobile}
            no={card.no}
            name={identity?.accountName}
            idCard={identity?.idNo}
          />
        </FormCard>
      </FormBody>
      <BottomBar>
        <Agreement
          isAgreed={isAgreed}
          onToggled={() => setAgreed(!isAgreed)}
          terms={[{ name: '《商家服务承诺协议》', open: openTerms }]}
        />
        <MainButton title="确认绑定" onPress={submit} />
      </BottomBar>
      <DivisionSheet visible={isChoosing} value={division} onChosen={setDivision} onClose={() => setChoosing(false)} />
      {photo.overlay}
      {photo.isBusy && <Load />}
    </PageFrame>
  );
}

/**
 * The photo fills its frame absolutely, so the frame needs a height of its own, and `overflow`
 * cuts the picture to the rounded corners.
 */
const styles = StyleSheet.create({
  sides: { flexDirection: 'row', gap: scaleSizeW(24), paddingBottom: scaleSizeW(24) },
  side: { flex: 1, alignItems: 'center', gap: scaleSizeW(12) },
  photo: {
    overflow: 'hidden',
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    height: scaleSizeW(196),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.accentSoft,
  },
});

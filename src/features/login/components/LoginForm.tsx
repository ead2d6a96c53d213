/*
 * Runs the login by phone number and SMS code, with the consent that has to come first. The texts,
 * the consent and the dialogs are local state, while the request, its busy flag and the choice
 * between shops belong to `login`. An action passes through `afterConsent`, which runs it at once
 * or parks it in `pending` and so opens the consent dialog; agreeing there runs the parked action.
 * `children` receives the same function, so other ways to log in can wait for consent too.
 */
import { type ReactNode, Suspense, useState } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, Text, View } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { lazy } from '@/core/navigation/lazy';
import { scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { isANDROID } from '@/host/platform';
import { ConsentMask, loginTerms } from '@/ui/dialog/ConsentMask';
import { NoticeDialog } from '@/ui/dialog/NoticeDialog';
import { Agreement } from '@/ui/form/Agreement';
import { CustomInput } from '@/ui/form/CustomInput';
import { Load } from '@/ui/page/Load';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { Login } from '../useLogin';
import { VerifyCode } from './VerifyCode';

/**
 * Loaded on demand: the component is first rendered when a login has returned shops to choose
 * from.
 */
const SelectIndentityModal = lazy(() => import('./SelectIndentityModal'));

interface LoginFormProps {
  login: Login;
  header: ReactNode;
  /** Stands before the phone number: where the number is from. */
  origin: ReactNode;
  /** The calling code of a foreign number. */
  region?: string;
  /** Other ways to log in, under the button. */
  children?: (afterConsent: (action: () => void) => void) => ReactNode;
}

/** Phone number, code and agreement: the part that all logins by SMS share. */
export function LoginForm({ login, header, origin, region, children }: LoginFormProps) {
  const insets = useInsets();
  const [phone, setPhone] = useState('');
  const [captcha, setCaptcha] = useState('');
  // Marks the code field as wrong; set after an attempt and cleared by the next keystroke in that
  // field.
  const [isWrong, setWrong] = useState(false);
  const [isSending, setSending] = useState(false);
  const [reason, setReason] = useState<string>();
  const [isAgreed, setAgreed] = useState(false);
  // The action that waits for consent. Its presence is also what makes the consent dialog visible,
  // so clearing it closes the dialog and forgets the action.
  const [pending, setPending] = useState<() => void>();

  /** Nothing happens in the user's name before the agreement. */
  const afterConsent = (action: () => void) => {
    // The action is wrapped in a function because React calls a function given to a state setter;
    // passed directly, it would run at once, before any consent.
    if (isAgreed) action();
    else setPending(() => action);
  };

  // Used both for the tick and for the dialog, so that the host module hears of the consent on
  // Android either way. The method is optional there and skipped if absent.
  const agree = () => {
    setAgreed(true);
    if (isANDROID()) hostModule('RNAnalytic').submitPolicy?.();
  };

  // `pending` is still the value of this render, so the action survives the clearing of the state
  // and can be called last. It is called directly, because `isAgreed` is still false in this
  // render and `afterConsent` would park it again.
  const agreeAndGoOn = () => {
    setPending(undefined);
    agree();
    pending?.();
  };

  // Sends the phone and code of the render in which it was created. If it was parked, it uses the
  // values from the moment of the press.
  const submit = async () => {
    const end = await login.logInWithCode(phone, captcha);
    // The server refuses a wrong code with a text; any other failure says nothing about the code.
    setWrong(typeof end?.refusal === 'string');
  };

  // Guards the button and the keyboard's submit key alike; the busy flag keeps a second attempt
  // from starting while one is running.
  const isReady = phone !== '' && captcha !== '' && !login.isBusy;

  // The busy overlay covers both the login and the sending of a code. `reason` is a text from
  // `VerifyCode`, shown in a dialog until it is closed. A set `region` marks the number as foreign
  // and is also used when the typed number is cleaned.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: insets.bottom + scaleSizeW(40) }}
      >
        {header}
        <View style={styles.form}>
          <View style={styles.field}>
            {origin}
            <View style={styles.divider} />
            <CustomInput
              value={phone}
              onChangeText={setPhone}
              placeholder="请输入手机号"
              keyboardType="number-pad"
              autoComplete="tel"
              clean={(text) => checkInputNumber(text, region)}
              containerStyle={styles.input}
              style={styles.text}
            />
          </View>
          <View style={[styles.field, isWrong && styles.wrong]}>
            <CustomInput
              value={captcha}
              onChangeText={(text: string) => {
                // A changed code hasn't been judged yet, so the red mark goes away with the first
                // edit.
                setCaptcha(text);
                setWrong(false);
              }}
              placeholder="请输入验证码"
              keyboardType="number-pad"
              autoComplete="one-time-code"
              clean={checkInputNumber}
              maxLength={6}
              onSubmitEditing={() => isReady && afterConsent(submit)}
              containerStyle={styles.input}
              style={styles.text}
            />
            <VerifyCode
              phone={phone}
              otherCountry={region !== undefined}
              iCode={region}
              showLoad={() => setSending(true)}
              hideLoad={() => setSending(false)}
              showMask={setReason}
            />
          </View>
          <Agreement
            isAgreed={isAgreed}
            onToggled={() => (isAgreed ? setAgreed(false) : agree())}
            terms={loginTerms}
            style={styles.agreement}
          />
          <Touch
            disabled={!isReady}
            style={[styles.button, !isReady && styles.idle]}
            onPress={() => afterConsent(submit)}
          >
            <Text style={[styles.buttonText, !isReady && styles.idleText]}>登录</Text>
          </Touch>
          {children?.(afterConsent)}
        </View>
      </ScrollView>
      {(login.isBusy || isSending) && <Load />}
      <ConsentMask
        visible={pending !== undefined}
        handleClose={() => setPending(undefined)}
        handleConfirm={agreeAndGoOn}
      />
      <NoticeDialog visible={reason !== undefined} title="提示" handleClose={() => setReason(undefined)}>
        <Text style={styles.reason}>{reason}</Text>
      </NoticeDialog>
      {login.choice.shops.length > 0 && (
        <Suspense fallback={null}>
          <SelectIndentityModal
            visible={login.choice.isOpen}
            shopList={login.choice.shops}
            handleConfirm={login.chooseShop}
            handleCancel={login.dismissChoice}
          />
        </Suspense>
      )}
    </KeyboardAvoidingView>
  );
}

/**
 * A field has a border in its own background colour from the start, so `wrong` changes colours
 * without shifting the layout.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.card },
  form: { marginHorizontal: scaleSizeW(56) },
  agreement: { marginBottom: scaleSizeW(24) },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(104),
    marginBottom: scaleSizeW(28),
    paddingHorizontal: scaleSizeW(32),
    borderWidth: 1,
    borderColor: colors.page,
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.page,
  },
  wrong: { borderColor: colors.danger, backgroundColor: '#FFF7F7' },
  divider: { width: 1, height: scaleSizeW(36), marginHorizontal: scaleSizeW(24), backgroundColor: '#D8DBE3' },
  input: { flex: 1 },
  text: { height: scaleSizeW(100), fontSize: scaleSizeW(32), color: colors.text },
  button: {
    height: scaleSizeW(96),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.accent,
  },
  buttonText: { fontSize: scaleSizeW(32), fontWeight: '600', color: colors.inverse },
  idle: { backgroundColor: colors.line },
  idleText: { color: '#666F83' },
  reason: { marginVertical: scaleSizeW(40), textAlign: 'center', fontSize: scaleSizeW(28), color: '#333333' },
});

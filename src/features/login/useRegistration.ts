import { useRef, useState } from 'react';
import { handleLogin, type LoginResult } from '@/core/api';
import { untoldText } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { LogUtil, StorageUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { accepted } from './flow';
import type { NewAccount } from './routes';
import { missingText, type RegisterForm, registerParams } from './rules';

/** Milliseconds between an answer and the next attempt. */
const rest = 3000;

/** Registers a new account and logs it in; its first visit opens the trade tab. */
export function useRegistration({ i_code, callBack }: Partial<NewAccount> = {}) {
  const [isRegistering, setRegistering] = useState(false);
  const made = useRef<LoginResult>(undefined);

  const register = async (form: RegisterForm) => {
    const missing = missingText(form);
    if (missing) return ToastBox.show(missing);
    const { phone, captcha } = form;
    setRegistering(true);
    const releaseSpinner = holdSpinner();
    try {
      // The account exists once the server has registered it: if the login then breaks off, only the login is repeated.
      made.current ??= accepted(
        await handleLogin({
          phone,
          request_source: 2,
          captcha,
          region: i_code,
          is_register: 1,
          register_params: registerParams(form),
        }),
      ) as LoginResult;
      // If the phone is full, the login that follows says so.
      await StorageUtil.save('firstGoTrade', true).catch(LogUtil.e);
      await callBack?.(made.current);
    } catch (refusal) {
      const text = untoldText(refusal);
      if (text) ToastBox.show(text);
    } finally {
      releaseSpinner();
      setTimeout(() => setRegistering(false), rest);
    }
  };

  return { isRegistering, register };
}

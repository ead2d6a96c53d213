/*
 * Runs a login and what follows it. A known account is saved, then enters as owner or is offered
 * its shops; an unknown one goes to the registration and comes back through `callBack` into the
 * same `welcome`. The logins, that return and the entry into a shop all run through `attempt`,
 * which shows a failure as a toast.
 */
import { useState } from 'react';
import { handleLogin, type LoginResult, type NotRegistered, requestAutoLogin, type ShopChoice } from '@/core/api';
import { useBusy } from '@/core/lock';
import { closePage, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { accepted, enterAsOwner, enterShop, saveLogin } from './flow';

interface LoginOptions {
  /** The calling code of a foreign number. */
  region?: string;
  successText: string;
}

/** Logs somebody in from a screen: one attempt at a time, and whatever its end, the screen is free again. */
export function useLogin({ region, successText }: LoginOptions) {
  const page = usePage();
  const [isBusy, run] = useBusy();
  // `alias` is kept with the shops because `chooseShop` needs it after the login attempt is over.
  const [choice, setChoice] = useState({ isOpen: false, shops: [] as ShopChoice[], alias: '' });

  /** Resolves with what stopped the attempt, or with nothing. */
  const attempt = (steps: () => Promise<void>) =>
    run(async () => {
      try {
        await steps();
        return undefined;
      } catch (refusal) {
        const text = untoldText(refusal);
        if (text) ToastBox.show(text);
        // Returned, not thrown: `callBack` therefore resolves in `useRegistration` even if the
        // login fails.
        return { refusal };
      }
    });

  const welcome = async (result: LoginResult, alias: string) => {
    await saveLogin(result);
    // A missing list and an empty one both count as having no shops.
    if (!result.shop_list?.length) return enterAsOwner(alias, successText);
    // The registration's form still covers this screen, and would cover the choice of shops.
    closePage(page, { count: 0 });
    setChoice({ isOpen: true, shops: result.shop_list, alias });
  };

  const logIn = (request: () => Promise<Reply<LoginResult | NotRegistered>>, typedPhone?: string) =>
    attempt(async () => {
      const result = accepted(await request());
      // A token login has no typed phone, so the answer's number takes its place.
      if (result.is_register === 1) return welcome(result, typedPhone ?? result.user.phone);
      openPage(page, 'SelectRole', {
        phone: typedPhone ?? result.phone,
        i_code: region,
        // The attempt that opened the registration has ended by now, so logging in needs one of
        // its own.
        callBack: (registered) => attempt(() => welcome(registered, registered.user.phone)),
      });
    });

  return {
    isBusy,
    choice,
    logInWithCode: (phone: string, captcha: string) =>
      logIn(() => handleLogin({ phone, request_source: 2, captcha, region }), phone),
    logInWithToken(token: string) {
      ToastBox.showBottom('登录中');
      return logIn(() => requestAutoLogin({ token, platform: 1 }));
    },
    chooseShop(shop: ShopChoice) {
      setChoice({ ...choice, isOpen: false });
      return attempt(() => enterShop(shop, choice.alias));
    },
    dismissChoice: () => setChoice((current) => ({ ...current, isOpen: false })),
  };
}

export type Login = ReturnType<typeof useLogin>;

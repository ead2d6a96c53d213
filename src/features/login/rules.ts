/*
 * Decides whether a registration form is complete and turns it into the server's parameters.
 * `useRegistration` calls `registerParams` only after `missingText` has found nothing.
 */
import type { RegisterParams } from '@/core/api';

/** What a new account types and chooses; a buyer only the person's own part. */
export interface RegisterForm {
  isSeller: boolean;
  username: string;
  phone: string;
  captcha: string;
  avatar?: string;
  category: number[];
  isAbroad: boolean;
  province: string;
  city: string;
  area: string;
  country: string;
  address: string;
  imgList: string[];
}

/** What the form still needs, in the words that the user reads. */
export function missingText(form: RegisterForm) {
  const { isSeller, isAbroad } = form;
  // The first true row wins, so a blank name hides an empty phone. Address and pictures are never
  // asked for.
  const needs: [isMissing: boolean, text: string][] = [
    [!form.username.trim(), '请输入用户名'],
    [!form.phone, '请输入手机号'],
    [!form.captcha, '请输入验证码'],
    [isSeller && form.category.length === 0, '请选择主营类目'],
    [isSeller && !isAbroad && !form.province, '请选择店铺所在地'],
    [isSeller && isAbroad && !form.country, '请选择所在国家'],
  ];
  return needs.find(([isMissing]) => isMissing)?.[1];
}

export function registerParams(form: RegisterForm): RegisterParams {
  const { phone, avatar, category, province, city, area, country, address } = form;
  const person = { phone, username: form.username.trim(), platform: 1, ...(avatar && { avatar }) } as const;
  // `identity` runs opposite to the route's `type`: a buyer is 1 here and 2 there.
  if (!form.isSeller) return { ...person, identity: 1 };
  // Abroad, a province chosen earlier is blanked; at home, `country` is left out.
  const place = form.isAbroad ? { province: '', city: '', area: '', country } : { province, city, area };
  return { ...person, identity: 2, category, image: form.imgList.join(','), ...place, address };
}

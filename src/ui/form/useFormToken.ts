import dayjs from 'dayjs';
import { useRef } from 'react';
import { generateHashCode } from '@/core/format/text';

const newToken = () => `${dayjs().format('YYYYMD')}${Date.now()}${generateHashCode(5)}`;

/**
 * Gives a form the token of its order. The server answers a known token with the order that it has, and after a lost
 * answer that lacks what was changed since: a changed form gets a token of its own.
 */
export function useFormToken() {
  const sent = useRef({ form: '', token: '' });
  return (fields: object) => {
    const form = JSON.stringify(fields);
    if (form !== sent.current.form) sent.current = { form, token: newToken() };
    return sent.current.token;
  };
}

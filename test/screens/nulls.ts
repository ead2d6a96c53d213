import { settings } from '@platform/settings';
import { decryptText } from '@/core/request/cipher';
import type { Envelope } from '@/core/request/endpoint';
import { withoutNulls } from '@/core/request/nulls';

/** What names a record is there whenever the record is. */
const identifying = /(^|_)(id|no|code|token)$/;

/**
 * Puts null in the place of the texts, lists and records at one depth of an answer: 1 is the fields of the record
 * itself, or of a list's rows. What lies above stays, so that the screen gets as far as reading them.
 */
export class Nulls {
  /** Whether an answer had something to take away further down. */
  hasDeeper = false;

  constructor(private readonly depth: number) {}

  private into(value: unknown, depth: number): unknown {
    if (typeof value !== 'object' || value === null) return value;
    if (Array.isArray(value)) return value.map((row) => this.into(row, depth));
    const fields = Object.entries(value).map(([name, field]) => {
      if (name === 'data' && Array.isArray(field)) return [name, this.into(field, depth)];
      if (depth < this.depth) return [name, this.into(field, depth + 1)];
      const isNested = typeof field === 'object';
      this.hasDeeper ||= isNested && JSON.stringify(field).includes('":');
      return [name, isNested || (typeof field === 'string' && !identifying.test(name)) ? null : field];
    });
    return Object.fromEntries(fields);
  }

  inAnswer(text: string) {
    const { data, is_encrypt, ...envelope } = JSON.parse(text) as Envelope;
    const plain = is_encrypt ? JSON.parse(decryptText(data as string, settings.decryptionKey)) : data;
    return JSON.stringify({ ...envelope, data: this.into(plain, 1) });
  }

  /** A record that another screen has asked for and hands on. */
  inRecord = (record: object) => withoutNulls(this.into(record, 1));
}

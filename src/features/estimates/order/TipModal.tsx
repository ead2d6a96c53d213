/*
 * Shows a notice about the value of an estimate when an order is done, until the user of this
 * phone number confirms it. The confirmations lie in storage under one key, as an object from
 * phone number to 1. Showing the notice only reads that record; confirming it writes the record
 * back with one more number. Deleting the key makes the notice appear again for every number.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { readJson } from '@/core/format/text';
import { StorageUtil } from '@/core/storage';
import { Dialog } from '@/ui/dialog/Dialog';
import { colors, textStyles } from '@/ui/theme';
import { estimateStatus } from '../codes';

const key = 'valuationDetailTipShow';

export const forgetTip = () => StorageUtil.deleteItem(key);

/**
 * Spreading a missing record yields an empty object, so the first use needs no case of its own.
 */
async function readSeen() {
  // The record is stored as JSON text, which the storage encodes once more.
  const seen = readJson(await StorageUtil.get<string>(key));
  return { seen: { ...(seen as object) } as Record<string, 1>, phone: String(await SessionStore.getUserPhone()) };
}

/** Says once for each phone number what a result is worth. */
export function TipModal({ status }: { status: number }) {
  const [visible, setVisible] = useState(false);
  // Runs again when the status changes, so an order that becomes done while the screen is open
  // also brings up the notice.
  useEffect(() => {
    if (status === estimateStatus.done) readSeen().then(({ seen, phone }) => setVisible(!seen[phone]));
  }, [status]);

  async function confirm() {
    setVisible(false);
    // Read afresh before writing, so that the entries of other phone numbers are kept.
    const { seen, phone } = await readSeen();
    await StorageUtil.save(key, JSON.stringify({ ...seen, [phone]: 1 }));
  }

  return (
    <Dialog visible={visible} title="温馨提示" confirmText="我已知晓" confirmStyle={styles.confirm} onConfirm={confirm}>
      <Text style={styles.text}>
        估价结果仅供参考，<Text style={styles.bold}>不作为平台兜底回收价格</Text>，如需回收，请联系回收专员确认
      </Text>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  text: { ...textStyles.label, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  confirm: { color: colors.accent },
});

/*
 * Holds the small overlays used around the figures: a mark that opens an explanation, the dialog
 * that shows it, and a sheet for choosing a day. None of them decides whether it is shown.
 * IntroMark hands its intro to the owner, which passes it to IntroDialog and clears it in onClose;
 * DatePickerUi reports through confirm and cancel and leaves its removal to the owner.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getToday } from '@/core/format/date';
import { scaleSizeW } from '@/core/screen';
import { Dialog } from '@/ui/dialog/Dialog';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { DateWheel } from '@/ui/picker/DateWheel';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { Intro } from './subjects';

/** The question mark beside a figure. */
export const IntroMark = ({ intro, onPress }: { intro: Intro; onPress: (intro: Intro) => void }) => (
  <Touch label={intro.title} hitSlop={scaleSizeW(24)} onPress={() => onPress(intro)}>
    <Icon name="circle-question-mark" size={28} color={colors.caption} />
  </Touch>
);

/** Says what a figure counts; only its button closes it. */
export const IntroDialog = ({ intro, onClose }: { intro?: Intro; onClose: () => void }) => (
  <Dialog
    visible={intro !== undefined}
    title={intro?.title}
    confirmText="我知道了"
    confirmStyle={styles.known}
    onConfirm={onClose}
  >
    {intro?.text}
  </Dialog>
);

interface DatePickerProps {
  title: string;
  /**
   * The day the wheels start on; when it is empty they start on today.
   */
  defaultDate: string;
  /** Doesn't hide the sheet: its owner may refuse the day. */
  confirm: (date: string) => void;
  /**
   * Runs for the 取消 button and is also the overlay's onClose. The day on the wheels is dropped.
   */
  cancel: () => void;
}

/** A day by wheels, over the part of the page that holds it. */
export function DatePickerUi({ title, defaultDate, confirm, cancel }: DatePickerProps) {
  // Holds the day while the wheels turn; the owner learns of it when 确定 is pressed. defaultDate is
  // read on mounting alone, so a sheet that stays mounted keeps its day even if the prop changes.
  // The wheels run from 2010 to the end of next year, counted from the current day at each render.
  const [date, setDate] = useState(defaultDate || getToday());
  // Pads the sheet at the bottom so that the wheels stay clear of the system's own area there,
  // while the sheet's colour still reaches the edge.
  const { bottom } = useInsets();
  return (
    <Overlay isFirm style={styles.veil} onClose={cancel}>
      <View style={[styles.sheet, { paddingBottom: bottom }]}>
        <View style={styles.bar}>
          <Touch style={styles.action} onPress={cancel}>
            <Text style={textStyles.label}>取消</Text>
          </Touch>
          <Text style={textStyles.title}>{title}</Text>
          <Touch style={styles.action} onPress={() => confirm(date)}>
            <Text style={styles.confirm}>确定</Text>
          </Touch>
        </View>
        <DateWheel
          date={date}
          first={dayjs('2010-01-01')}
          last={dayjs().add(1, 'year').endOf('year')}
          onChange={setDate}
        />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  known: { color: colors.warning, fontWeight: 'bold' },
  veil: { justifyContent: 'flex-end', backgroundColor: 'rgba(0,0,0,0.6)' },
  sheet: { borderTopLeftRadius: scaleSizeW(24), borderTopRightRadius: scaleSizeW(24), backgroundColor: colors.card },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  action: { padding: scaleSizeW(32) },
  confirm: { ...textStyles.value, color: colors.accent },
});

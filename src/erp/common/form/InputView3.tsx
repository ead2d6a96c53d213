import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { InputRow, type InputRowProps } from './InputRow';
import { Pills } from './Pills';

interface ChoiceProps extends Omit<InputRowProps, 'showLine'> {
  tabs: string[];
  /** The place of the current choice. */
  tabSel?: number | string;
  /** The screen decides whether the choice changes. */
  onTapSel: (index: number) => void;
}

/** A row of a workbench form with a few choices. */
export const InputView3 = ({ tabs, tabSel, onTapSel, ...row }: ChoiceProps & Pick<InputRowProps, 'showLine'>) => (
  <InputRow {...row} style={styles.grows}>
    <Pills tabs={tabs} tabSel={tabSel} onTapSel={onTapSel} />
  </InputRow>
);

interface NotedChoiceProps extends ChoiceProps, Pick<InputRowProps, 'showLine'> {
  labelNote?: string;
}

/** A higher `InputView3`, with a note under the label. */
export const InputView4 = ({ tabs, tabSel, onTapSel, labelNote, ...row }: NotedChoiceProps) => (
  <InputRow {...row} note={labelNote} style={styles.high}>
    <Pills tabs={tabs} tabSel={tabSel} onTapSel={onTapSel} room={32} />
  </InputRow>
);

/** How long goods are locked, with the choices on a line of their own. */
export const InputView6 = ({ tabs, tabSel, onTapSel, ...row }: ChoiceProps) => (
  <View style={styles.column}>
    <InputRow {...row}>
      <Text style={styles.warning}>锁单时长仅起提示作用，不影响锁单商品</Text>
    </InputRow>
    <View style={styles.choices}>
      <Pills tabs={tabs} tabSel={tabSel} onTapSel={onTapSel} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  grows: { height: 'auto', minHeight: scaleSizeW(104), gap: scaleSizeW(24) },
  high: { height: scaleSizeW(132) },
  column: { paddingBottom: scaleSizeW(16) },
  choices: { marginTop: scaleSizeW(-12), marginHorizontal: scaleSizeW(28) },
  warning: { color: '#ff0000', fontSize: scaleSizeW(24) },
});

import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { InputSearchUi } from '../form/InputSearchUi';
import { ImageCustom } from '../image/ImageCustom';
import { SlidingPanel } from '../sheet/SlidingPanel';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

/** A country as the server lists it. */
export interface CountryCodeItem {
  name: string;
  ename: string;
  code: string;
  /** The calling code, without the plus sign. */
  areacode: string;
  nationalflag?: string;
}

interface SingleColumnPickerProps {
  data: CountryCodeItem[];
  visible: boolean;
  onClose: () => void;
  onSelect: (country: CountryCodeItem) => void;
  /** The calling code that is marked until the user chooses another. */
  i_code?: string;
}

/** Chooses a country by its name, its letters or its calling code. */
export function SingleColumnPicker({ data, visible, onClose, onSelect, i_code = '' }: SingleColumnPickerProps) {
  const [chosen, setChosen] = useState(i_code);
  return (
    <SlidingPanel visible={visible} duration={250} style={styles.panel} onRequestClose={onClose}>
      {(close) => (
        <Countries
          data={data}
          chosen={chosen}
          onPress={(country) => {
            setChosen(country.areacode);
            onSelect(country);
            close();
          }}
        />
      )}
    </SlidingPanel>
  );
}

interface CountriesProps {
  data: CountryCodeItem[];
  chosen: string;
  onPress: (country: CountryCodeItem) => void;
}

function Countries({ data, chosen, onPress }: CountriesProps) {
  const [text, setText] = useState('');
  const hasFlags = data.some(({ nationalflag }) => nationalflag);
  const wanted = text.toLowerCase();
  const isWanted = ({ name, ename, code }: CountryCodeItem) =>
    [name, ename, code].some((one) => one.toLowerCase().includes(wanted));
  return (
    <>
      <View style={styles.search}>
        <InputSearchUi
          icon="search"
          placeholder="搜索"
          value={text}
          autoCapitalize="none"
          autoCorrect={false}
          onChangeText={setText}
          clearInput={() => setText('')}
        />
      </View>
      <FlatList
        data={text.trim() ? data.filter(isWanted) : data}
        keyExtractor={({ code }) => code}
        initialNumToRender={10}
        keyboardShouldPersistTaps="handled"
        getItemLayout={(_, index) => ({ length: 50, offset: 50 * index, index })}
        ListEmptyComponent={<Text style={styles.empty}>无匹配结果</Text>}
        renderItem={({ item }) => (
          <Touch style={[styles.row, item.areacode === chosen && styles.chosen]} onPress={() => onPress(item)}>
            {hasFlags && <ImageCustom url={item.nationalflag} style={styles.flag} />}
            <Text numberOfLines={1} style={styles.name}>
              {item.name}/{item.code}
            </Text>
            <Text style={styles.code}>+{item.areacode}</Text>
          </Touch>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  panel: {
    height: '70%',
    borderTopLeftRadius: scaleSizeW(24),
    borderTopRightRadius: scaleSizeW(24),
  },
  search: { padding: scaleSizeW(24) },
  row: { flexDirection: 'row', alignItems: 'center', height: 50, paddingHorizontal: scaleSizeW(24) },
  chosen: { backgroundColor: '#F1F3FB' },
  flag: { width: scaleSizeW(48), height: scaleSizeW(32), marginRight: scaleSizeW(20) },
  name: { ...textStyles.value, flex: 1 },
  code: { color: colors.caption, fontSize: scaleSizeW(28) },
  empty: { paddingVertical: scaleSizeW(120), color: colors.caption, fontSize: scaleSizeW(28), textAlign: 'center' },
});

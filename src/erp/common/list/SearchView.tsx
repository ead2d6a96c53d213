import type { ReactNode } from 'react';
import { Keyboard, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { FilterButton } from '@/ui/form/FilterButton';
import { Input } from '@/ui/form/Input';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface SearchProps {
  value: string;
  onChangeText: (text: string) => void;
  /** Comes from the button and from the keyboard's search key. */
  onTapSearch?: () => void;
  onBlur?: () => void;
  /** The screen empties the text. */
  onTapClear?: () => void;
  placeholder?: string;
  /** In the place of "搜索". */
  searchText?: string;
  maxLength?: number;
  clean?: (text: string) => string;
}
interface FilterProps extends SearchProps {
  onTapFilter?: () => void;
  /** The conditions that the filter has set; they mark its button. */
  filter?: object;
  /** A further button, 96 units wide, before the filter's. */
  extra?: ReactNode;
}
interface ScanProps extends FilterProps {
  onTapScan?: () => void;
  hideScan?: boolean;
  hideFilter?: boolean;
  /** In the place of the scanner: a search by a photo. */
  onTapPhoto?: () => void;
}

interface Look {
  /** The width of the grey field, in design units. */
  width: number;
  placeholder?: string;
  left?: 'scan' | 'search';
  hasDivider?: boolean;
  hasFilter?: boolean;
  /** "搜索" stands beside the field. */
  isOutside?: boolean;
}

const looks = {
  scan: { width: 578, placeholder: '请输入订单号', left: 'scan', hasDivider: true, hasFilter: true },
  noScan: { width: 578, placeholder: '请输入订单号', left: 'search', hasFilter: true },
  noFilter: { width: 702, left: 'scan', hasDivider: true },
  plain: { width: 702, hasDivider: true },
  filter: { width: 578, placeholder: '请输入', hasDivider: true, hasFilter: true },
  outside: { width: 602, placeholder: '请输入', isOutside: true },
  icon: { width: 702, left: 'search' },
} satisfies Record<string, Look>;

/** The search bars over the workbench's lists: with scanner and filter, bare, with a filter only, … */
export const SearchView = ({ hideScan, hideFilter, ...props }: ScanProps) => (
  <Bar {...props} look={hideScan ? looks.noScan : hideFilter ? looks.noFilter : looks.scan} />
);
export const SearchView2 = (props: SearchProps & { style?: StyleProp<ViewStyle> }) => (
  <Bar {...props} look={looks.plain} />
);
export const SearchView3 = (props: FilterProps) => <Bar {...props} look={looks.filter} />;
export const SearchView4 = (props: SearchProps) => <Bar {...props} look={looks.outside} />;
export const SearchView5 = (props: SearchProps) => <Bar {...props} look={looks.icon} />;

function Bar({ look, style, ...props }: Omit<ScanProps, 'hideScan'> & { look: Look; style?: StyleProp<ViewStyle> }) {
  const { value, placeholder = look.placeholder, onTapSearch } = props;
  const press = () => {
    Keyboard.dismiss();
    onTapSearch?.();
  };
  const search = (
    <Touch style={styles.search} onPress={press}>
      <Text style={styles.text}>{props.searchText ?? '搜索'}</Text>
    </Touch>
  );
  return (
    <View style={[styles.bar, style]}>
      <View style={[styles.field, { width: scaleSizeW(look.width - (props.extra ? 96 : 0)) }]}>
        <View style={styles.ground} />
        {look.left === 'scan' && props.onTapPhoto && (
          <Touch label="拍照搜索" hitSlop={scaleSizeW(8)} style={styles.icon} onPress={props.onTapPhoto}>
            <Icon name="camera" size={36} />
          </Touch>
        )}
        {look.left === 'scan' && !props.onTapPhoto && (
          <Touch label="扫码" hitSlop={scaleSizeW(8)} style={styles.icon} onPress={props.onTapScan}>
            <Icon name="scan-line" size={36} />
          </Touch>
        )}
        {look.left === 'search' && (
          <View style={styles.icon}>
            <Icon name="search" size={34} color={colors.caption} />
          </View>
        )}
        <Input
          value={value}
          placeholder={placeholder}
          accessibilityLabel={placeholder ?? '搜索'}
          maxLength={props.maxLength}
          clean={props.clean}
          clearButtonMode="never"
          returnKeyType="search"
          style={[styles.input, !look.left && styles.first]}
          onChangeText={props.onChangeText}
          onSubmitEditing={() => onTapSearch?.()}
          onBlur={props.onBlur}
        />
        {Boolean(value) && (
          <Touch label="清空" hitSlop={scaleSizeW(8)} style={styles.icon} onPress={props.onTapClear}>
            <Icon name="circle-x" size={34} color={colors.inverse} fill={colors.hint} />
          </Touch>
        )}
        {look.hasDivider && <View style={styles.divider} />}
        {!look.isOutside && search}
      </View>
      {look.isOutside && search}
      {props.extra}
      {props.extra && <View style={styles.divider} />}
      {look.hasFilter && <FilterButton filter={props.filter} style={styles.filter} onPress={props.onTapFilter} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', height: scaleSizeW(96), flexDirection: 'row', backgroundColor: colors.card },
  field: { flexDirection: 'row', alignItems: 'center', marginLeft: scaleSizeW(20) },
  // The buttons are as high as the bar, the grey is lower.
  ground: {
    position: 'absolute',
    top: scaleSizeW(16),
    right: 0,
    bottom: scaleSizeW(16),
    left: 0,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  icon: { width: scaleSizeW(64), height: '100%', alignItems: 'center', justifyContent: 'center' },
  input: {
    flex: 1,
    zIndex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    color: '#333333',
    fontSize: scaleSizeW(28),
  },
  first: { paddingLeft: scaleSizeW(24) },
  divider: { alignSelf: 'center', width: 1, height: scaleSizeW(28), backgroundColor: colors.line },
  search: { width: scaleSizeW(102), height: '100%', alignItems: 'center', justifyContent: 'center' },
  filter: { flex: 1 },
  text: { color: '#333333', fontSize: scaleSizeW(28) },
});

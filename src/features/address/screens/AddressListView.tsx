/*
 * Lists the address book and lets the user pick, edit, delete or add an entry, or make one the
 * default. `book` is the only copy of the rows: after a change they are read again instead of
 * being patched here. Each loaded book is also announced as `addressesRead`, which the address
 * form and the forms that use an address listen to. Changing the default and deleting share
 * `send`, which decides between reading again and reporting a failure; adding and editing are left
 * to the form page.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { emit } from '@/core/emitter';
import { useBusy } from '@/core/lock';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { withNulls } from '@/core/request/nulls';
import { isOk } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { scaleSizeW } from '@/core/screen';
import { isIntercept } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { addNewOrUpdateAddress, addressDel, getMyAddressList } from '../api';
import { askToDelete } from '../askToDelete';
import { fullAddress } from '../shared/fullAddress';
import type { UserAddress } from '../types';

/** The user's address book; opened with `fetchAddress`, a tap hands an address to the caller. */
export default function AddressListView({ route }: ScreenProps<'AddressListView'>) {
  const page = usePage();
  const [isSending, run] = useBusy();
  // Asks for one page of 200 and never for a second. A reply without data counts as an empty book.
  const book = useRecord({
    ask: () => getMyAddressList({ page: 1, per_page: 200 }),
    read: ({ data }): UserAddress[] => data ?? [],
    blank: [],
    focus: true,
  });
  // Nothing is announced before the book has loaded, as listeners take an empty array to mean that
  // the user has no address. After that, every new reading is passed on, an empty one too.
  useEffect(() => {
    if (book.data) emit('addressesRead', book.data);
  }, [book.data]);

  // `catch` turns a rejection into a value, so success, refusal and a missing answer are told
  // apart in one place. The reading is awaited inside `run`, so the work isn't over until the rows
  // are up to date. `failure` is shown only when the change was refused.
  const send = (call: () => Promise<Reply<unknown>>, failure: string) =>
    run(async () => {
      const outcome = await call().catch((refusal: unknown) => refusal);
      // Without an answer only the book tells what became of it.
      if (isOk(outcome) || isUnanswered(outcome)) await book.reload();
      else ToastBox.show(failure);
    });

  // Goes on only if `isIntercept()` returns true, whatever its name suggests. The caller gets the
  // row before the page closes. Without a `fetchAddress` the tap just closes the page.
  const choose = (row: UserAddress) => {
    if (!isIntercept()) return;
    route.params?.fetchAddress?.(row);
    closePage(page);
  };
  // The form has its own names for some fields: `name` goes in as `username`, `phone` as
  // `userphone` and `is_default` as `default`. A field added to the address has to be added here
  // too, or an edit would open without it.
  const edit = ({ id, name, phone, province, city, area, address, is_default }: UserAddress) =>
    skipPage(page, 'AddAddressView', {
      id,
      username: name,
      userphone: phone,
      province,
      city,
      area,
      address,
      default: is_default,
    });
  // The present default is left alone: its mark can only be moved by choosing another row, not
  // switched off here.
  const makeDefault = (row: UserAddress) => {
    if (row.is_default === 1) return;
    askUser({
      title: '提示',
      content: '确认设置该地址为默认地址吗？',
      confirmText: '确定',
      // The endpoint saves whole entries, so the full row goes along with the new mark. Only this
      // row is sent; that the former default loses its mark shows once `send` has read the book
      // again.
      handleConfirm: () => send(() => addNewOrUpdateAddress({ ...withNulls(row), is_default: 1 }), '修改失败！'),
    });
  };
  // The outer function only opens the question; the deletion is called when the user confirms.
  const remove = ({ id }: UserAddress) => askToDelete(() => send(() => addressDel({ id }), '删除失败！'));

  // The button for a new address passes `setDefault` as true only for a book known to be empty.
  // While it is loading, `undefined === 0` gives false, and the form corrects that when
  // `addressesRead` arrives.
  return (
    <PageFrame title="地址管理">
      <View style={styles.book}>
        <RecordView record={book}>
          {(rows) => (
            <FlatList
              data={rows}
              contentContainerStyle={styles.rows}
              renderItem={({ item }) => (
                <AddressCard row={item} onChoose={choose} onEdit={edit} onDefault={makeDefault} onDelete={remove} />
              )}
            />
          )}
        </RecordView>
      </View>
      <BottomBar>
        <MainButton
          title="新增地址"
          onPress={() => skipPage(page, 'AddAddressView', { setDefault: book.data?.length === 0 })}
        />
      </BottomBar>
      {isSending && <Load />}
    </PageFrame>
  );
}

type CardProps = { row: UserAddress } & Record<
  'onChoose' | 'onEdit' | 'onDefault' | 'onDelete',
  (row: UserAddress) => void
>;

/**
 * Hands its row back with each callback, so the list can give the same four functions to all
 * cards. The text and the pen are separate touch areas: one chooses the address, the other edits
 * it.
 */
const AddressCard = ({ row, onChoose, onEdit, onDefault, onDelete }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.line}>
      <Touch style={styles.texts} onPress={() => onChoose(row)}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {row.name}
          </Text>
          <Text style={textStyles.label}>{row.phone}</Text>
        </View>
        <Text numberOfLines={2} style={styles.address}>
          {fullAddress(row)}
        </Text>
      </Touch>
      <Touch label={`修改${row.name}的地址`} hitSlop={scaleSizeW(22)} onPress={() => onEdit(row)}>
        <Icon name="square-pen" size={36} color={colors.caption} />
      </Touch>
    </View>
    <View style={styles.foot}>
      <Touch
        accessibilityRole="radio"
        aria-checked={row.is_default === 1}
        style={styles.action}
        onPress={() => onDefault(row)}
      >
        <CheckMark isChecked={row.is_default === 1} size={32} />
        <Text style={textStyles.caption}>默认地址</Text>
      </Touch>
      <Touch hitSlop={scaleSizeW(16)} style={styles.action} onPress={() => onDelete(row)}>
        <Text style={textStyles.caption}>删除</Text>
      </Touch>
    </View>
  </View>
);

/**
 * `card` is spread first so that its vertical padding can be set to 0; the text block and the foot
 * bring their own height. The limit on the name's width keeps room for the phone number beside it.
 */
const styles = StyleSheet.create({
  book: { flex: 1 },
  rows: { paddingBottom: scaleSizeW(24) },
  card: { ...card, paddingVertical: 0 },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  texts: { flex: 1, gap: scaleSizeW(12), paddingVertical: scaleSizeW(24) },
  name: { ...textStyles.title, maxWidth: scaleSizeW(340) },
  address: { ...textStyles.label, lineHeight: scaleSizeW(40) },
  foot: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  action: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12), height: scaleSizeW(80) },
});

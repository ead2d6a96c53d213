/*
 * Lists transfers in two tabs, those sent and those received, and handles how each kind comes
 * about: the sender creates one in a dialog, the receiver takes one up by typing its code. The
 * selected tab decides nearly everything else, namely the list that is requested, the API that
 * deletes, the texts on the cards and the transfer_type given to the goods page. Creation and
 * deletion patch the loaded rows directly, while taking up a code and closing the dialog refresh
 * the list.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { withoutBlanks } from '@/core/format/input';
import { toThousands } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Caption, cardStyles, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { FigureRow } from '@/erp/common/list/FigureRow';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { usePriceBases } from '@/erp/common/usePriceBases';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { delSendToSale, receiveDel, receiveExtractionCode, sentTosaleList } from '../api';
import { StateTabs } from '../parts/bars';
import { Stamp } from '../parts/cards';
import { useStateList } from '../parts/useStateList';
import { groupedYuan } from '../rules';
import { AddSendToSaleModal } from '../transfer/AddSendToSaleModal';
import { senderDeleted } from '../transfer/lines';
import type { SendToSaleOrder } from '../types';

/**
 * The status values equal the positions of the tabs. The request uses the status and the rest of
 * the screen the tab index, so reordering the tabs would set the two at odds.
 */
const tabs = [
  { name: '发送', status: 0 },
  { name: '接收', status: 1 },
];

/** The lists of goods that the shop has handed to other shops, and those it has taken up by their code. */
export default function SendToSale() {
  const page = usePage();
  const send = useSendOnce();
  const [code, setCode] = useState('');
  const [isCreating, setIsCreating] = useState(false);
  const { pager, tabBar, refresh } = useStateList<SendToSaleOrder>({
    tabs,
    perPage: 100,
    focus: 'quiet',
    // Here a tab stands for a direction and not for a state, hence its status is sent as type; 0,
    // the sent ones, is the default.
    ask: ({ status = 0, ...paging }) => sentTosaleList({ ...paging, type: status }),
  });
  const isReceiver = tabBar.tabIndex === 1;

  // The tab index becomes transfer_type, which the goods page compares with 1 to recognise the
  // receiver. Status, price basis and name go along so that it has something to show before its
  // own record is loaded.
  const open = ({ id, status, settle_price_field, name }: SendToSaleOrder) =>
    skipPage(page, 'SendToSaleGoods', {
      transfer_id: id,
      transfer_status: status,
      settle_price_field,
      page_title: name,
      transfer_type: tabBar.tabIndex,
    });

  // The two sides delete through different APIs, and the sender is warned that the receiver's
  // goods will be cleared too.
  const remove = ({ id }: SendToSaleOrder) =>
    askUser({
      title: '删除',
      content: isReceiver ? '是否确认删除?' : '删除后会导致接收方的寄卖传送商品被清空，是否确认删除?',
      handleConfirm: () =>
        send({
          call: () => (isReceiver ? receiveDel : delSendToSale)({ id, loading: true }),
          isHarmless: true,
          // Taking the row out of the loaded list avoids fetching up to 100 rows again.
          onDone: () => pager.drop(id),
        }),
    });

  // Takes up a transfer by its code. The keyboard is put away first, and the code stays in the box
  // unless the request succeeds, so that it can be corrected and sent again.
  const extract = () => {
    if (!code) return ToastBox.show('请输入提取码');
    Keyboard.dismiss();
    send({
      call: () => receiveExtractionCode({ extract_code: code, loading: true }),
      isHarmless: true,
      successToast: '提取成功',
      onDone() {
        setCode('');
        refresh();
      },
    });
  };

  // Puts the new transfer on top at once if the answer carries its id. Without an id the rows stay
  // as they are, and the refresh on closing the dialog has to bring it.
  const created = (transfer?: SendToSaleOrder) => {
    if (transfer?.id) pager.setRows((rows) => [transfer, ...rows]);
    ToastBox.show('创建成功');
  };
  // Also when nothing seems to be created: after a lost answer the list tells what became of the transfer.
  const closeDialog = () => {
    setIsCreating(false);
    refresh();
  };

  return (
    <PageFrame title="寄卖传送">
      <StateTabs {...tabBar} />
      {isReceiver && (
        <SearchView5
          maxLength={8}
          clean={withoutBlanks}
          value={code}
          searchText="提取"
          placeholder="请输入8位提取码进行提货"
          onChangeText={setCode}
          onTapClear={() => setCode('')}
          onTapSearch={extract}
        />
      )}
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <TransferCard item={item} isReceiver={isReceiver} onPress={() => open(item)} onRemove={() => remove(item)} />
        )}
      />
      {!isReceiver && <ButtonBar buttons={[{ title: '创建寄卖传送', onPress: () => setIsCreating(true) }]} />}
      <AddSendToSaleModal visible={isCreating} onClose={closeDialog} handleConfirm={created} />
    </PageFrame>
  );
}

/**
 * isReceiver is the side from which the list is viewed, the same for every card of a tab; it is
 * not a property of the transfer.
 */
interface TransferCardProps {
  item: SendToSaleOrder;
  isReceiver: boolean;
  onPress: () => void;
  onRemove: () => void;
}

/**
 * One transfer as a card. Its tag is accented while status <= Number(isReceiver): for the sender
 * that is status 0, for the receiver 0 and 1, where the confirmation is still open.
 */
function TransferCard({ item, isReceiver, onPress, onRemove }: TransferCardProps) {
  // The status indexes the texts, and the middle one depends on the side: at status 1 the receiver
  // reads 待确认 and the sender 已提取, while 0 and 2 read the same for both.
  const state = ['待提取', isReceiver ? '待确认' : '已提取', '已确认'][item.status];
  const { shows } = usePriceBases();
  // The total would reveal prices of a basis that the sender's user may not see, so it turns into
  // a dash. A transfer without a basis is judged as peer_price; the receiver is not restricted
  // here.
  const isHidden = !isReceiver && !shows(item.settle_price_field ?? 'peer_price');
  // The keys double as the captions on the card, and their order here is the order shown.
  const facts = isReceiver
    ? { 店铺名称: item.send_shop_name, 提取人: item.extract_staff_name, 提取时间: item.extract_time }
    : { 创建人: item.staff_name, 创建时间: item.created_at };
  return (
    <OpeningCard onPress={onPress}>
      <NumberLine label="提取码：" number={item.extract_code}>
        <Tag text={state} tone={item.status <= Number(isReceiver) ? 'accent' : 'grey'} />
      </NumberLine>
      <Text style={textStyles.title}>{item.name}</Text>
      <FigureRow
        figures={[
          ['库存数', toThousands(item.stock_num ?? 0)],
          ['预估总价', isHidden ? '-' : `¥${groupedYuan(item.total_price)}`],
        ]}
      />
      <View style={cardStyles.line}>
        <View style={styles.facts}>
          {Object.entries(facts).map(([label, value]) => (
            <Caption key={label}>
              {label}：{value}
            </Caption>
          ))}
        </View>
        {isReceiver && item.send_is_del === 1 && <Stamp look={senderDeleted} />}
        <MainButton isSmall kind="white" title="删除" onPress={onRemove} />
      </View>
    </OpeningCard>
  );
}

const styles = StyleSheet.create({ facts: { flex: 1, gap: scaleSizeW(6) } });

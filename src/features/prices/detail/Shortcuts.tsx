import { useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { idenVerifyBrand } from '@/core/api';
import { goodsTypes } from '@/core/codes/goods';
import { generateUniqueId } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { openInbound } from '@/erp/common/openInbound';
import { getAuthenSerialListData } from '@/features/identify/api';
import type { AuthenSerial } from '@/features/identify/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { careItem, getStyleDetail } from '../api';
import { buttonRow, smallText } from '../cards/styles';
import type { StyleDetail } from '../types';

interface ShortcutsProps {
  style: StyleDetail;
  front_pic?: string;
  onFollowed: (is_follow: boolean) => void;
}

/** Following a style, and the ways on to an authentication, an estimate and the stock. */
export function Shortcuts({ style, front_pic, onFollowed }: ShortcutsProps) {
  const { id, brand, brand_id = 0, category, category_id, is_follow } = style;
  const page = usePage();
  const serialData = useRef<AuthenSerial[]>(undefined);
  const send = useSendOnce(id);

  // The call toggles, so one whose answer was lost must not simply be repeated.
  const handleCare = () =>
    send({
      call: () => careItem({ item_id: id, loading: true }),
      lookIn: '我的关注',
      form: is_follow,
      async find() {
        const now = await dataOf(getStyleDetail({ id }));
        return now && Boolean(now.is_follow) !== Boolean(is_follow);
      },
      onDone: () => onFollowed(!is_follow),
    });

  const goIden = useLockFn(async () => {
    const verdict = await succeed(idenVerifyBrand({ loading: true, brand_id }));
    if (!verdict) return;
    if (!verdict.data?.is_merchant_ident || !brand) return ToastBox.show('不支持该品牌');
    if (!serialData.current) {
      const reply = await succeed(
        getAuthenSerialListData({ loading: true, page: 1, per_page: 2, brand_id, category_id }),
      );
      if (!reply) return;
      serialData.current = reply.data?.data ?? [];
    }
    const [series] = serialData.current;
    if (!series) return ToastBox.show('不支持该品牌');
    openPage(page, 'IdentificationActionView', {
      brandid: brand.id,
      sid: series.id,
      name: brand.name,
      sname: series.name,
      image: series.image_url,
      category_name: category?.name ?? '',
      category_id,
      brand: { logo: '', ...brand },
      front_pic,
    });
  });

  const goGu = () =>
    skipPage(page, 'AddBid', {
      category: { category_configure_id: style.category_configure?.id, id: category?.id, name: category?.name },
      brand,
      ...(front_pic && { front_pic }),
    });

  const goInbound = useLockFn(async () => {
    if (!(await hasPermisson('goods_in'))) return noPermissionToast();
    const defaultValue = {
      ...(brand && { brand: { name: brand.name, id: brand.id } }),
      ...(front_pic && { goods_pic_list: [{ img: front_pic, key: generateUniqueId() }] }),
    };
    await openInbound(page, { goods_type: goodsTypes.boughtIn, type: 'in', category_id, defaultValue }, category);
  });

  return (
    <BottomBar style={buttonRow}>
      <Touch style={styles.follow} onPress={handleCare}>
        <Icon name="heart" color={is_follow ? colors.danger : colors.body} fill={is_follow ? colors.danger : 'none'} />
        <Text style={smallText}>{is_follow ? '已关注' : '关注'}</Text>
      </Touch>
      <MainButton style={CommonStyles.flex} kind="outlined" title="入库" onPress={goInbound} />
      <MainButton style={CommonStyles.flex} kind="outlined" title="估价" onPress={goGu} />
      <MainButton style={CommonStyles.flex} title="鉴定" onPress={goIden} />
    </BottomBar>
  );
}

const styles = StyleSheet.create({ follow: { width: scaleSizeW(88), alignItems: 'center', justifyContent: 'center' } });

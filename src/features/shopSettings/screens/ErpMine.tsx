/*
 * Shows a card for the person signed in above a row of shortcuts. The person comes from the stored
 * staff record if there is one, and otherwise from the shop's own details, with both brought to
 * one shape for the card. The shop shortcut first has to ask for the shop's id, while the other
 * three open their pages directly.
 */
import { StackActions } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { getMyShopDetail } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { Shortcuts } from '../profile/Shortcuts';

/**
 * The common shape of a staff member and a shop, so the card needn't know which of them it draws.
 */
interface Person {
  avatar: string;
  name: string;
  phone?: string;
  isAdmin: boolean;
}

/**
 * A staff record in the session wins and costs no request; it is wrapped as a reply with code 0 so
 * that useRecord can treat both sources alike.
 */
async function askPerson(): Promise<Reply<Person | null>> {
  const staff = await SessionStore.getStaffInfo();
  if (staff) {
    const { avatar, staff_name: name, staff_phone: phone, is_admin } = staff;
    return { code: 0, data: { avatar, name, phone, isAdmin: Boolean(is_admin) } };
  }
  const reply = await getMyShopDetail();
  // An empty reply is passed on as it is. A shop without an id becomes null, for which the card
  // stays blank; a shop with one counts as the administrator.
  return reply && { ...reply, data: reply.data?.id ? { ...reply.data, isAdmin: true } : null };
}

/** Who is signed in to the workbench, and four ways on from there. */
export default function ErpMine({ navigation }: ScreenProps<'ErpMine'>) {
  const page = usePage();
  const person = useRecord({ ask: askPerson });

  // The lock keeps a second tap from starting another run while the session and the shop are still
  // being read.
  const openShop = useLockFn(async () => {
    const isSelf = await SessionStore.isBossAdmin();
    const shopId = (await succeed(getMyShopDetail({ loading: true })))?.data?.id;
    // Without an id, as after a failed request, the tap ends here and no page opens.
    if (shopId) openPage(page, 'ShopDetailPage', { isSelf, shopId });
  });

  // Going back leaves the whole stack down to its first screen, not just this page.
  return (
    <PageFrame title="我的" goBack={() => navigation.dispatch(StackActions.popToTop())}>
      <View style={styles.card}>
        <RecordView isSmall record={person}>
          {(shown) => shown && <PersonCard person={shown} />}
        </RecordView>
      </View>
      <View style={styles.card}>
        <Shortcuts
          entries={[
            { title: '店铺主页', icon: 'store', tone: 'accent', onPress: openShop },
            { title: '关注店铺', icon: 'heart', tone: 'danger', onPress: () => skipPage(page, 'MyFollowPage') },
            { title: '收藏商品', icon: 'star', tone: 'warning', onPress: () => skipPage(page, 'MyCollectPage') },
            { title: '店铺二维码', icon: 'qr-code', tone: 'success', onPress: () => skipPage(page, 'ShopCodePage') },
          ]}
        />
      </View>
    </PageFrame>
  );
}

const PersonCard = ({ person: { name, phone, avatar, isAdmin } }: { person: Person }) => (
  <View style={layout.row}>
    <View style={styles.texts}>
      <View style={layout.row}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Tag text={isAdmin ? '超级管理员' : '员工'} />
      </View>
      <Text style={textStyles.label}>{phone}</Text>
    </View>
    <ImagePre url={avatar} style={styles.avatar} />
  </View>
);

/**
 * The avatar's radius of 52 is half its side of 104, which makes it a circle.
 */
const styles = StyleSheet.create({
  card: { ...card, paddingVertical: scaleSizeW(36) },
  texts: { flex: 1, gap: scaleSizeW(12) },
  name: { ...textStyles.title, maxWidth: scaleSizeW(290) },
  avatar: { width: scaleSizeW(104), height: scaleSizeW(104), borderRadius: scaleSizeW(52) },
});

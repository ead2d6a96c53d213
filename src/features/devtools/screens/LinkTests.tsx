/*
 * Replays from buttons what normally reaches the app from outside: notifications of both
 * platforms, links, and the dialogs that stand in front of screens. The table `groups` maps a
 * title to named actions, and the component draws one block of buttons per title. Notifications go
 * out through `nativeEmitter`, links go straight to the link functions with the current page, and
 * the last group mostly writes to the store. What is written there outlives the press.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { AppConfig } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { goGoods, offerVerification } from '@/core/gates';
import { openCustomUrl, openLink, touchLink } from '@/core/links';
import type { PageRef } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { dispatch } from '@/store/store';
import { PageFrame } from '@/ui/page/PageFrame';
import { Buttons } from '../components/Buttons';

const course = 'https://course.velquor.example/course/video/v_9?from=push';
const post = `${AppConfig.htmlUrl}/pages/share/post?id=5`;

/**
 * The payload goes out as a JSON string here, while `notice` below passes the object itself, so
 * the two can't be swapped. Each of these helpers returns a function, and nothing is emitted until
 * its button is pressed.
 */
const push = (given: object) => () => nativeEmitter.emit('synchronizePush', JSON.stringify(given));
const notice = (given: object) => () => nativeEmitter.emit('NotificationComes', given);
const send = (event: string, given: unknown) => () => nativeEmitter.emit(event, given);
/**
 * All rights at 0, so the store describes a user who has none of them when the unlock dialog is
 * shown.
 */
const lock = { is_franchisees: 0, is_inside: 0, is_member: 0, is_student: 0, goods_permission: 0 };

/**
 * Each action is given the page; those that only emit or dispatch simply leave the parameter out.
 */
type Action = (page: PageRef) => unknown;

const groups: Record<string, Record<string, Action>> = {
  安卓通知: {
    页面: push({ address_url: 'ListTests', list: 'usePager' }),
    广告: push({ type: 'ad', adId: 3, address_url: 'ListTests' }),
    网页: push({ address_url: 'WebView', url: encodeURIComponent(`${AppConfig.htmlUrl}/pages/coupon/index*id=1`) }),
    直播间: push({ address_url: 'LivePlayerListView', selectedRoomID: 1 }),
    聊天: send('pushIM', { id: 'velquor_6' }),
    网页链接: send('loadUrl', course),
    识别结果: send('toIdentifyDetail', '{"id":8}'),
  },
  苹果通知: {
    页面: notice({ official: { address_url: 'ListTests' }, setup: { list: 'usePager' } }),
    聊天: notice({ EPush: 1, f: 'velquor_6' }),
    客服: notice({ nim: '1' }),
    相机权限: notice({ type: 77 }),
    保存图片: notice({ type: 186, data: { url: `${AppConfig.baseUrl}pictures/banner/school.jpg` } }),
    返回: notice({ type: 33 }),
    同行商品: notice({ type: 1111, data: { stock_code: 'VQ100001' } }),
  },
  链接: {
    // `course` and `foreign` are options of single links. The four entries after these two pass
    // none, so the same function has to tell a screen name, plain text, an unknown name and a
    // `javascript:` address apart by the string alone.
    课程: (page) => openLink(page, course, undefined, { course: true }),
    外部网站: (page) => openLink(page, 'https://www.example.com/', undefined, { foreign: 'browser' }),
    共享仓: (page) => openLink(page, 'PurchaseGoodsList'),
    文字: (page) => openLink(page, '活动暂未开始，敬请期待'),
    未知页面: (page) => openLink(page, 'NoSuchScreen'),
    脚本: (page) => openLink(page, 'javascript:alert(1)'),
    // `touchLink` takes the address first and the page second, the reverse of `openLink` and
    // `openCustomUrl`.
    社区帖子: (page) => touchLink(post, page),
    应用链接: (page) => openCustomUrl(page, 'tosvi://CommunityDetail?id=5'),
  },
  门禁: {
    打开同行商品: () => goGoods('VQ100001'),
    解锁弹窗: () => {
      // The trade data goes in before the dialog is shown, so that it opens on these values and
      // not on those of the signed-in user.
      dispatch({ type: 'TRADE_INFO', tradeInfo: { ...lock, erp_goods_count: 12 } });
      dispatch({ type: 'SHOW_LOCK', lockVisible: true });
    },
    认证弹窗: () => offerVerification({ busStatue: 1, studentStatue: 0, showIdentifyChoiceDialog: true }),
    // Three empty objects are enough to make a list of length 3.
    出价提醒: () => dispatch({ type: 'UnReadBidMessage', bidMessage: [{}, {}, {}] }),
    // Nothing on this page sets the flag back to false.
    平板模式: () => dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: true }),
  },
};

/** Sends the notifications and links that come from outside, and shows what stands before the screens. */
export default function LinkTests() {
  const page = usePage();
  return (
    <PageFrame title="通知、链接与门禁">
      <ScrollView contentContainerStyle={styles.page}>
        {Object.entries(groups).map(([group, actions]) => (
          <Buttons key={group} title={group} names={Object.keys(actions)} onPress={(name) => actions[name]?.(page)} />
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ page: { gap: scaleSizeW(24), padding: scaleSizeW(24) } });

import { useState } from 'react';
import { View } from 'react-native';
import { getBaseMsg } from '@/core/api';
import { buildSettings } from '@/core/config';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { askOwnShop } from '@/features/shopCard/shared/getShopInfo';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { chipRow } from '@/ui/form/Chip';
import { usePreview } from '@/ui/image/usePreview';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { shareCard } from '@/ui/share/wechat';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { getHonorWall, getTrustCount } from '../api';
import { ProfileCard, TrustRows, useTrustList } from '../credit/cards';
import { HonourThumbnail } from '../credit/HonourThumbnail';
import { lacksProfile, lacksVerification, trustPath } from '../credit/rules';
import { ImageCer } from '../form/ImageUploadUi';
import { Body, Section } from '../form/layout';
import { look } from '../form/styles';
import type { TrustType } from '../types';

/** A user's public card of trust: verifications, certificates, shop, and who vouches for them. */
export default function CreditCard({ route }: ScreenProps<'CreditCard'>) {
  const { userId: user_id, ...given } = route.params ?? {};
  const isSelf = !user_id || given.isSelf === true;
  const page = usePage();
  const [select, setSelect] = useState<TrustType>(1);
  const { showPreview, overlay } = usePreview();

  const detail = useRecord({ ask: () => getBaseMsg({ user_id }), of: [user_id], focus: true });
  const list = useTrustList(select, user_id);
  const count = useRecord({ ask: isSelf ? () => getTrustCount() : undefined, focus: true, isQuiet: true }).data;
  const wall = useRecord({ ask: () => getHonorWall({ user_id }), of: [user_id], isQuiet: true });
  const ownShop = useRecord({ ask: user_id ? undefined : askOwnShop, isQuiet: true });
  useComeBack(() => (select === 1 ? list.reload() : setSelect(1)));

  const shopInfo = user_id ? given.shopInfo : ownShop.data;
  const honorList = wall.data?.list ?? [];
  const studentCerList = (detail.data?.studentCertImage ?? []).flatMap(({ student_img }) => commaList(student_img));
  const openWall = () => skipPage(page, 'HonorWallPage', { userId: user_id });
  function share(title: string, picture: string, query = '') {
    const account = detail.data?.wechat_account;
    // By it the friend finds the user.
    if (!account) return ToastBox.show('请先完成微信认证');
    return shareCard('mini', {
      title,
      webpageUrl: picture,
      thumbImageUrl: picture,
      path: trustPath(account) + query,
    });
  }
  const counted = (title: string, trusts?: number) => (trusts === undefined ? title : `${title} ${trusts}`);
  const tabs = [
    { id: 1, title: counted('收到的授信', count?.received) },
    { id: 2, title: counted('给出的授信', count?.given) },
  ];

  return (
    <PageFrame title="信用名片">
      <RecordView record={detail} also={[wall, ownShop]}>
        {(user) => (
          <>
            <Body>
              <ProfileCard user={user} noCategory="暂未选择">
                {shopInfo && (
                  <FactRow
                    label="店铺"
                    value={shopInfo.name}
                    onPress={() => skipPage(page, 'ShopDetailPage', { shopId: shopInfo.id })}
                  />
                )}
                {isSelf && (
                  <>
                    <FactRow
                      label="身份认证"
                      value={lacksVerification(user) ? <Tag tone="warning" text="待完成" /> : '已完成'}
                      onPress={() => skipPage(page, 'CreditIdentifyListPage')}
                    />
                    <FactRow
                      label="个人资料"
                      value={lacksProfile(user) ? <Tag tone="warning" text="待完善" /> : '已完善'}
                      onPress={() => skipPage(page, 'Setting')}
                    />
                  </>
                )}
              </ProfileCard>
              {studentCerList.length > 0 && (
                <Section title="学员证书">
                  <View style={chipRow}>
                    {studentCerList.map((url, index) => (
                      <Touch key={index} label="查看学员证书" onPress={() => showPreview([url], 0)}>
                        <ImageCer url={url} />
                      </Touch>
                    ))}
                  </View>
                </Section>
              )}
              {honorList.length > 0 && (
                <Section>
                  <SectionTitle title="荣誉证书" note={`共${honorList.length}项`} more="荣誉墙" onMore={openWall} />
                  {honorList.some(({ type }) => type === 1) && (
                    <Touch label="查看荣誉证书" style={chipRow} onPress={openWall}>
                      {honorList.map(
                        (one) => one.type === 1 && <HonourThumbnail key={one.id} certificate={one} isSelf={isSelf} />,
                      )}
                    </Touch>
                  )}
                </Section>
              )}
              <Section title="授信名单">
                {isSelf && (
                  <TopTabs tabs={tabs} tabId={select} shouldBind tabClick={({ id }) => setSelect(id as TrustType)} />
                )}
                <TrustRows list={list} />
              </Section>
            </Body>
            {isSelf && (
              <BottomBar style={layout.row}>
                <MainButton
                  kind="outlined"
                  title="求信誉"
                  style={look.wide}
                  onPress={() => share('求信誉', buildSettings.askTrustCard)}
                />
                <MainButton
                  title="分享名片"
                  style={look.wide}
                  onPress={() => share('这是我的信用名片', buildSettings.creditShareCard, '&isShare=true')}
                />
              </BottomBar>
            )}
          </>
        )}
      </RecordView>
      {overlay}
    </PageFrame>
  );
}

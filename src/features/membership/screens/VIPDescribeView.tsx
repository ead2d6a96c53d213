/*
 * Presents the benefits of a membership and ends in one button, whose text and target both depend
 * on whether the user is a member. Nothing but that flag comes from the server; the points are
 * constants.
 */
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { getMerchantDetail } from '../api';
import { Poster, PosterPoints } from '../Poster';

/** What members get for authentications; leads members to one, and others to the membership. */
export default function VIPDescribeView() {
  const page = usePage();
  // False as well while no answer is there, so the button first offers the membership and changes
  // once the record says 1.
  const isMember = useRecord({ ask: () => getMerchantDetail(), focus: true, isQuiet: true }).data?.is_member === 1;
  // Must branch on the same flag as the button's title, or the text would promise another page.
  const goOn = () =>
    isMember ? skipPage(page, 'IdentifyADView', { showimagecategory: true }) : skipPage(page, 'OpenVip');
  return (
    <PageFrame title="9.9享鉴定大礼">
      <Poster icon="gift" title="会员鉴定大礼" text="加入Velquor会员，每一单鉴定都按会员价结算">
        <PosterPoints
          points={[
            ['scan-search', '图片鉴定', '按指引拍照，专家在线给出结论'],
            ['microscope', '实物鉴定', '寄送实物，逐项检测并出具报告'],
            ['badge-check', '兜底服务', '鉴定有误按兜底金额赔付，服务费更低'],
            ['shield-check', '省不回本退差价', '会员期内节省不足会员费，可申请退还'],
          ]}
        />
      </Poster>
      <BottomBar>
        <MainButton title={isMember ? '去鉴定' : '开通会员享优惠'} onPress={goOn} />
      </BottomBar>
    </PageFrame>
  );
}

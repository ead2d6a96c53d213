/*
 * Shows the refund promise as a poster with three steps and closes on its button. All of it is
 * constant text. The agreement in `UserServiceRulePage` and a point in `VIPDescribeView` state the
 * same promise, so a change of terms has to be made in those places too.
 */
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Poster, PosterPoints } from '../Poster';

const promise =
  '加入会员后，您每次消费都能享受优惠。如果会员期结束时发现节省的金额未能覆盖会员费，我们提供差价退还服务。只需联系客服，即可轻松申请。这项政策确保您的每一笔投入都得到了真正的价值。';

/** The promise that a membership pays for itself. */
export default function VipRulesPage() {
  const page = usePage();
  return (
    <PageFrame title="会员权益规则">
      <Poster icon="shield-check" title="省不回本退差价" text={promise}>
        <PosterPoints
          points={[
            ['crown', '开通会员', '每次消费都按会员价结算'],
            ['coins', '累计节省', '节省的金额随时可在会员页查看'],
            ['headset', '联系客服', '到期未省回会员费，申请退还差价'],
          ]}
        />
      </Poster>
      <BottomBar>
        <MainButton title="太棒了" onPress={() => closePage(page)} />
      </BottomBar>
    </PageFrame>
  );
}

import { Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { getNewUserRights } from '@/features/membership/api';
import { Icon } from '@/ui/Icon';
import { layout } from '@/ui/page/layout';
import { useRecord } from '@/ui/page/useRecord';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { getPriceEstimatePayInfo } from '../api';

const estimateRight = 3;

/** The cards that an estimate takes, and those that the user has. */
export const useEstimateCards = () => useRecord({ ask: () => getPriceEstimatePayInfo(), focus: true, isQuiet: true });

/** How many cards an estimate takes, before any photo is taken; who lacks one is led to it if a right gives one. */
export function CardNeed({ cards }: { cards: ReturnType<typeof useEstimateCards>['data'] }) {
  const page = usePage();
  const own = cards?.valuation_card_num ?? 0;
  const isShort = cards !== undefined && own < cards.card_num;
  const rights = useRecord({ ask: isShort ? () => getNewUserRights() : undefined, of: [isShort], isQuiet: true }).data;
  const canTakeOne = rights?.some((right) => right.right_type === estimateRight && !right.user_receive_status);
  if (!cards?.card_num) return null;
  const need = `需${cards.card_num}张估价卡，您有${own}张`;
  return (
    <View style={[layout.card, layout.row]}>
      <Icon name="ticket" size={32} color={isShort ? colors.warning : colors.caption} />
      <Text style={[isShort ? layout.warning : textStyles.caption, layout.fill]}>
        {isShort ? `${need}，暂时无法付款` : need}
      </Text>
      {isShort && canTakeOne && <TextLink text="免费领取" onPress={() => skipPage(page, 'NewRights')} />}
    </View>
  );
}

import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { frontOf } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { getLevel } from '@/core/format/price';
import { versionAsText } from '@/core/format/version';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { isIOS, scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { AiIdentificationAction } from '../api';
import { sendFeedback } from '../prices/feedback';
import { buttonRow, choiceCard, chosenCard, PriceRows, RecommendList, StyleCard } from '../prices/sections';
import { NothingFound } from '../results/NothingFound';
import { GradeSheet, latestRows } from '../shared/GradeSheet';
import { sizeChoice } from '../shared/sizeName';
import { useStylePrices } from '../shared/useStylePrices';
import type { PriceRow, StylePrices } from '../types';

/** These Android versions keep the camera under the result. */
const keepsCamera = (version: string) => versionAsText(version, '1.3.4') > 0 || ['1.2.1', '1.0.5'].includes(version);

/** The styles that were found for one picture, and the prices of the chosen one. */
export default function AiResult({ route }: ScreenProps<'AiResult'>) {
  const { url = '', category_id = categoryIds.bags, callBack } = route.params ?? {};
  const page = usePage();
  const [picture = ''] = url.split('?x-oss-process');
  const [choice, setChoice] = useState<number>();
  const matches = useRecord({
    ask: url ? () => AiIdentificationAction({ image_src: url, category_id }) : undefined,
    read: ({ data }) => (data?.length ? data : undefined),
  });
  const spuId = choice ?? matches.data?.[0]?.id;
  const selectedModel = matches.data?.find(({ id }) => id === spuId);
  const prices = useStylePrices(spuId);
  useFocus(() => {
    eventWithUserId('PriceQuery.ResultPage');
  });

  function showSelect() {
    const tools = hostModule('RNToolsManager');
    if (isIOS() || !callBack || !tools.fetchAppVersion) return closePage(page);
    tools.fetchAppVersion((version: string) => {
      if (!keepsCamera(version)) callBack();
      closePage(page);
    });
  }

  return (
    <PageFrame title="识别结果">
      <RecordView record={matches} empty={<NothingFound onRetake={showSelect} />}>
        {(imgs) => (
          <>
            <ScrollView contentContainerStyle={styles.content}>
              <View style={styles.card}>
                <SectionTitle title="识别出以下款式">
                  <ImagePre url={picture} style={styles.searched} />
                </SectionTitle>
                <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.matches}>
                  {imgs.map((match) => (
                    <Touch
                      key={match.id}
                      aria-selected={match === selectedModel}
                      style={[styles.match, match === selectedModel && chosenCard]}
                      onPress={() => setChoice(match.id)}
                    >
                      <ImagePre url={frontOf(match)} style={styles.front} />
                      <Text numberOfLines={2} style={textStyles.caption}>
                        {match.title}
                      </Text>
                    </Touch>
                  ))}
                </ScrollView>
              </View>
              <RecordView isSmall record={prices}>
                {(data) => <Prices key={spuId} data={data} onSize={setChoice} />}
              </RecordView>
              <Below parts={[prices]}>{selectedModel && <RecommendList item={selectedModel} />}</Below>
            </ScrollView>
            <BottomBar style={buttonRow}>
              <MainButton
                style={CommonStyles.flex}
                kind="outlined"
                title="结果不对"
                onPress={() => spuId && sendFeedback(picture, spuId)}
              />
              <MainButton style={CommonStyles.flex} title="重新拍摄" onPress={showSelect} />
            </BottomBar>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const noteOf = ({ year_code, entry_time = '' }: PriceRow) =>
  `${year_code?.year ? `${year_code.year}年` : '--'} · ${entry_time.slice(0, 7)}`;

function Prices({ data, onSize }: { data: StylePrices; onSize: (id: number) => void }) {
  const { detail, sizes = [], level = [] } = data;
  const page = usePage();
  const [degree, setDegree] = useState<number>();
  const [isChoosing, setIsChoosing] = useState(false);
  const rows = latestRows(level, 'the_whole_network', degree);
  const references = latestRows(level, 'platform_reference', degree);
  const [first] = references;

  return (
    <>
      <StyleCard item={detail}>
        {sizes.length > 0 && (
          <View style={chipRow}>
            {sizes.map((size) => (
              <Chip key={size.id} text={sizeChoice(size)} onPress={() => onSize(size.id)} />
            ))}
          </View>
        )}
        <View>
          {level.length > 0 && (
            <FactRow label="成色" value={degree ? getLevel(degree) : '选择成色'} onPress={() => setIsChoosing(true)} />
          )}
          {degree && <FactRow label={`${first?.year_code?.name ?? ''}售价`} value={<Price fen={first?.price} />} />}
          <FactRow
            label="行情"
            value="查看详情"
            onPress={() => skipPage(page, 'PriceQueryDetailView', { id: detail.id })}
          />
        </View>
      </StyleCard>
      <PriceRows title="全网行情" rows={rows} noteOf={noteOf} />
      <PriceRows title="平台参考价" rows={references} noteOf={noteOf} />
      <GradeSheet
        visible={isChoosing}
        level={level}
        degree={degree}
        onChoose={setDegree}
        onClose={() => setIsChoosing(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(20) },
  searched: { width: scaleSizeW(72), height: scaleSizeW(72), borderRadius: scaleSizeW(12) },
  matches: { gap: scaleSizeW(16) },
  match: { ...choiceCard, width: scaleSizeW(188) },
  front: { width: scaleSizeW(160), height: scaleSizeW(160), borderRadius: scaleSizeW(8) },
});

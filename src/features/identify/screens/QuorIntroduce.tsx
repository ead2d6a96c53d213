import { ScrollView, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageTop } from '@/ui/page/PageTop';
import { CommonStyles } from '@/ui/styles';
import { identPicture } from '../shared/pictures';

const picture = { width: scaleSizeW(750), height: scaleSizeW(8793.426103646832) };

/** What the Quor testing service does, as one long picture. */
export default function QuorIntroduce() {
  return (
    <View style={CommonStyles.safe_container}>
      <PageTop title="Quor检测" />
      <ScrollView showsVerticalScrollIndicator={false}>
        <ImageCustom url={identPicture('quor')} label="Quor检测服务介绍" style={picture} />
      </ScrollView>
    </View>
  );
}

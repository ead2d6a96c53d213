import { Text } from 'react-native';
import { Touch } from '../../Touch';
import { RemoteImage } from '../RemoteImage';
import type { ZoomViewerProps } from '../ZoomViewer';

/** Tests have no fingers to follow: they see the first picture, and a press closes it. */
export default function ZoomViewer({ pictures, start, onTap }: ZoomViewerProps) {
  return (
    <Touch onPress={onTap}>
      <RemoteImage url={pictures[start]?.url ?? ''} label={`第${start + 1}张，共${pictures.length}张`} />
      <Text>
        {start + 1}/{pictures.length}
      </Text>
    </Touch>
  );
}

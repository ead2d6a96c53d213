/*
 * Shows one row per kind of notice, with the count of unread ones, and leads from a row to the
 * list of that kind. The record is asked again through its focus option or by pulling down, which
 * is how the counts catch up after notices were read.
 */
import { ScrollView } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { Avatar } from '@/ui/image/Avatar';
import { PullDown } from '@/ui/list/PullDown';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getNotice } from '../api';
import { MessageRow } from '../centre/MessageRow';

/** The kinds of notices with their unread counts. */
export default function Notice() {
  const page = usePage();
  // message_type ties the two screens together: it is the row key here and the type by which
  // NoticeList asks for its pages.
  const kinds = useRecord({ ask: () => getNotice(), focus: true });
  return (
    <PageFrame title="消息中心">
      <RecordView record={kinds}>
        {(rows) => (
          <ScrollView refreshControl={<PullDown refreshing={kinds.pulling} onRefresh={kinds.pull} />}>
            {rows.map(({ message_type, name, image, count }) => (
              <MessageRow
                key={message_type}
                picture={<Avatar url={image} size={96} />}
                badge={count ? `${count}${count > 99 ? '+' : ''}` : ''}
                name={name}
                onPress={() => skipPage(page, 'NoticeList', { type: message_type })}
              />
            ))}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

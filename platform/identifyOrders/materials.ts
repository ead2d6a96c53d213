import { getRecommandMaterialList } from '@/features/identifyOrders/api';
import { answer } from '../answer';
import { courseOf } from '../h5/courses';

/** The courses about the item's category, each with its first lesson. */
answer(getRecommandMaterialList, ({ category_id }) =>
  [1, 2, 3].flatMap((id) => {
    const { category, name, lessons } = courseOf(String(id));
    return category === category_id
      ? [
          { id, name, type: 4 },
          { id, name: lessons[0] ?? name, type: 1 },
        ]
      : [];
  }),
);

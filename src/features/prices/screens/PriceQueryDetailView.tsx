/*
 * Shows OlderDetail for the style whose id is in the route, and hands it a function that draws the
 * lessons from the loaded style's ids.
 */
import { categoryIds } from '@/core/codes/categories';
import type { ScreenProps } from '@/core/navigation/routes';
import { RecommandEntryView } from '@/features/identifyOrders/shared/RecommandEntryView';
import { OlderDetail } from '../legacy/OlderDetail';

/** The older detail of a style, with lessons about it. */
export default function PriceQueryDetailView({ route }: ScreenProps<'PriceQueryDetailView'>) {
  // Without a brand nothing is drawn. The names shift on the way: p_series_id becomes series_id,
  // and series_id becomes shape_id.
  return (
    <OlderDetail
      title="查价详情"
      id={route.params?.id}
      entryView={({ category_id = categoryIds.bags, brand_id, p_series_id, series_id }) =>
        brand_id !== undefined && (
          <RecommandEntryView
            category_id={category_id}
            brand_id={brand_id}
            series_id={p_series_id}
            shape_id={series_id}
            suggest_type={1}
          />
        )
      }
    />
  );
}

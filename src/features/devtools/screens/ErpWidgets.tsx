/*
 * Shows one workbench widget at a time under a row of tabs, or a header test alone when the route
 * names a `header`. The tab names are the keys of `parts`, so a new entry there gets its tab
 * without further changes.
 */
import { useState } from 'react';
import type { ScreenProps } from '@/core/navigation/routes';
import { TabView } from '@/erp/common/list/TabView';
import { PageFrame } from '@/ui/page/PageFrame';
import { ErpFilterTest } from '../components/ErpFilterTest';
import { ErpFormTest } from '../components/ErpFormTest';
import { ErpGoodsFormTest } from '../components/ErpGoodsFormTest';
import { ErpHeaderTest } from '../components/ErpHeaderTest';
import { ErpIndexTest } from '../components/ErpIndexTest';
import { ErpListTest } from '../components/ErpListTest';

const parts = {
  筛选: ErpFilterTest,
  表单: ErpFormTest,
  列表: ErpListTest,
  索引: ErpIndexTest,
  商品行: ErpGoodsFormTest,
};
const names = Object.keys(parts) as (keyof typeof parts)[];

/** The workbench's drawer, form rows, sheets, headers and list widgets; `header` names a form of the header instead. */
export default function ErpWidgets({ route }: ScreenProps<'ErpWidgets'>) {
  const { part = '筛选', header, still = false } = route.params ?? {};
  // The route's part only sets the first tab; after that the taps decide. This hook stands before
  // the early return for `header` because hooks must run in the same order on each render.
  const [shown, setShown] = useState(part);
  if (header) return <ErpHeaderTest form={header} animated={!still} />;
  const Part = parts[shown];
  return (
    <PageFrame isForm title="工作台组件">
      <TabView tabs={names} tabIndex={names.indexOf(shown)} onTap={(index) => setShown(names[index] ?? part)} />
      <Part />
    </PageFrame>
  );
}

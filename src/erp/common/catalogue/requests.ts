import { getCateListTrade, getSeriesListTrade } from '@/core/api';
import { getStaffList } from '../api';
import type { CatalogueScope } from './routes';

/** Requests that several pickers make; each brings its list whole. */

export const wholeLevel = { per_page: 9999, current_page: 1 };

export const askStyles = ({ c_id, id, pid }: CatalogueScope, search?: string) =>
  getSeriesListTrade({ ...wholeLevel, category_id: c_id, brand_id: id, pid: pid || 0, search });

export const askCategories = ({ isComCreate, stock_code }: CatalogueScope, keyword?: string) =>
  getCateListTrade({
    per_page: 9999,
    page: 1,
    search: keyword ?? (isComCreate === 1 && !stock_code ? '箱包' : undefined),
  });

export const askStaff = (keyword?: string) => getStaffList({ per_page: 9999, page: 1, is_enable: 1, keyword });

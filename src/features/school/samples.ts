/*
 * Lists, per route name, the situations in which a screen is shown: its parameters, the user it is
 * shown to and the labels tapped. Parameters that the server decides are not written out: `entry`
 * asks for the home's list, finds the row by its link and hands on that row's `setup`, or
 * undefined when no row matches.
 */
import type { Samples, Stage } from '@test/samples';
import { getSXYTabList } from './api';

/** The parameters that the home's entry gives the screen. */
const entry =
  <P>(link: string) =>
  async ({ ask }: Stage) =>
    (await ask(getSXYTabList, { data_type: 4 })).find((one) => one.link === link)?.setup as P;

/**
 * The labels in `tap` are in order: the picker opens under '全部品牌' before '腕表' can be chosen in it.
 */
export const samples: Samples = {
  Web: { studied: {}, newcomer: { as: 'buyer' }, student: { as: 'student' } },
  SxyCourse: {
    courses: { params: { id: 1 } },
    filter: { params: { id: 1 }, tap: ['筛选'] },
    brands: { params: { id: 2 }, tap: ['热门品牌'] },
    picker: { params: { id: 3 }, tap: ['全部品牌', '腕表'] },
  },
  StudyProgressList: { studied: {}, empty: { as: 'buyer' } },
  OrvaneMoreView: { members: {}, free: { tap: ['免费'] } },
  OrvaneDetailView: {
    guide: { params: { id: 1 } },
    member: { params: { id: 1 }, tap: ['下一步', '我知道了'] },
    gate: { as: 'buyer', params: { id: 3 }, tap: ['下一步', '我知道了'] },
  },
  TwoLuxurySearch: { contents: {} },
  KnowledgeLibraryPage: { dictionary: { params: { category_id: 157 }, waits: true }, articles: { params: { tab: 1 } } },
  HandBook: { handbook: { params: entry('HandBook'), waits: true } },
  AllTeachersView: {
    teachers: { params: { type: 1 } },
    brands: { params: { type: 3 }, hollow: true },
    all: { params: { type: 1, selectedid: 6 }, tap: ['全部'] },
  },
  DictionaryView: { watches: { params: { type: 2, selectedid: 59 }, waits: true } },
  AllHotBrandsView: { brands: { params: entry('AllHotBrandsView'), waits: true } },
};

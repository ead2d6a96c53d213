/*
 * Finds the course behind an id for both the course pages and the course poster. Real school
 * contents come first; any other id is mapped to one of the fixed courses below.
 */
import { categoryIds } from '@/core/codes/categories';
import type { GoodsPicture } from '../pictures';
import { contents, teacherOf } from '../school/contents';
import { settings } from '../settings';

interface Course {
  name: string;
  /** Whose goods its page offers. */
  category: number;
  /** What the poster shows. */
  shown: GoodsPicture;
  /**
   * A plain name, since pages and poster print it directly.
   */
  teacher: string;
  introduction: string;
  /**
   * Titles in teaching order; a lesson page is addressed by its index here, from 0.
   */
  lessons: string[];
  cover: string;
}

// The pictures import this file, so their `pictureUrl` isn't there yet.
const coverOf = (topic: string) => `${settings.baseUrl}pictures/course/${topic}-topic.jpg`;

/**
 * courseOf picks from this list by remainder, so adding, removing or moving an entry changes the
 * course that an id leads to.
 */
const courses: Course[] = [
  {
    name: '箱包鉴定入门：从皮料到五金',
    cover: coverOf('bags'),
    category: categoryIds.bags,
    shown: { shape: 'flap', colour: 'cream', finish: 'quilt', metal: 'gold', brand: 'VELQUOR', scene: 0 },
    teacher: '林知远',
    introduction: '十二个细节，看懂一只包的来历。适合刚入行的店主和回收师。',
    lessons: ['荔枝纹、菱格与涂层帆布', '走线与边油', '拉链、锁扣与刻字', '身份卡与芯片'],
  },
  {
    name: '腕表鉴定与行情',
    cover: coverOf('watches'),
    category: categoryIds.watches,
    shown: { shape: 'diver', colour: 'navy', finish: 'links', metal: 'silver', brand: 'VELQUOR', scene: 0 },
    teacher: '周慕白',
    introduction: '机芯、表壳、表带逐项拆解，附当季二级市场行情。',
    lessons: ['打开表盖之前先看什么', '机芯打磨与编号', '表盘翻新的痕迹', '热门型号的价格区间'],
  },
  {
    name: '二奢门店的第一个月',
    cover: coverOf('store'),
    category: categoryIds.jewellery,
    shown: { shape: 'tote', colour: 'brown', finish: 'canvas', metal: 'gold', brand: 'VELQUOR', scene: 0 },
    teacher: '沈嘉宁',
    introduction: '选址、备货、定价、直播，四周走完开店的每一步。',
    lessons: ['选址与装修预算', '首批三十件怎么选', '定价与毛利', '第一场直播'],
  },
];

/** Any id leads to a course, and always to the same one. */
export function courseOf(id: string): Course {
  const content = contents.find((one) => String(one.id) === id);
  if (content) return { ...content, teacher: teacherOf(content).name };
  // Adds up the character codes, so "abc" gives 97 + 98 + 99 = 294, and 294 % 3 = 0 selects the
  // first course. An empty id sums to 0 and leads there too.
  const sum = [...id].reduce((total, char) => total + char.charCodeAt(0), 0);
  return courses[sum % courses.length] as Course;
}

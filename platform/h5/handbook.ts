/*
 * Builds the handbook pages (index, detail and search) and the exam pages with their forms from
 * two constant lists. Nothing is stored: forms are submitted as the query of the next page, so the
 * result page marks the exam from the answers in its own address. Handbook links carry an entry's
 * position, which the detail page turns back into the entry.
 */
import { html } from 'hono/html';
import { type Pages, rows } from './parts';

/**
 * The position is the public id, counted from 1, so a new entry belongs at the end if links
 * already shared are to keep their meaning.
 */
const entries = [
  ['皮具护理', '每季一次深层清洁，收纳时填充防潮纸，避免皮面互相接触。'],
  ['腕表校时', '每天误差在十五秒以内属于正常范围。调校日历时请避开晚上十点到凌晨两点。'],
  ['入库拍照', '正面、背面、内里、五金、编号各一张，光线均匀，背景干净。'],
  ['发货包装', '防尘袋、缓冲层、外箱三层包装，封箱全程录像并保留三十天。'],
] as const;

/**
 * Looks the position up by title in the full list, not in the list being shown, so a search result
 * keeps its id: the third entry links to id=3 even when it is the only hit. Titles must therefore
 * be unique.
 */
const linkTo = ([title, text]: readonly [string, string]) => ({
  title,
  text: `${text.slice(0, 25)}…`,
  href: `/pages/handbook/detail?id=${entries.findIndex(([name]) => name === title) + 1}`,
});

/**
 * The right answer stands first in each list, because the result page counts the value "0" as
 * correct. Reordering answers changes the marking.
 */
const questions = [
  ['鉴定箱包时，最先看什么？', ['皮料与整体做工', '购买凭证', '卖家描述']],
  ['菱格羊皮的常见问题是？', ['容易刮伤', '遇水变硬', '无法修复']],
  ['腕表编号一般在？', ['表耳或表盖', '表带内侧', '表盒底部']],
] as const;

/** The students' handbook, and the exams with their forms. */
export const handbookPages: Pages = {
  '/pages/handbook/index': () => ({
    title: '学员手册',
    body: html`<section><h1>学员手册</h1><p>开店、鉴定、养护，随时查阅。</p>
      <a class="button" href="#/pages/handbook/search">搜索手册</a></section>
      <section>${rows(entries.map(linkTo))}</section>`,
  }),
  '/pages/handbook/detail': ({ query }) => {
    // id=2 reads index 1. A missing, non-numeric or out-of-range id finds nothing and falls back
    // to the first entry.
    const [title, text] = entries[Number(query.id) - 1] ?? entries[0];
    return { title, body: html`<section><h1>${title}</h1><p>${text}</p><small>更新于 2026-03-02</small></section>` };
  },
  '/pages/handbook/search': ({ query: { keyword = '' } }) => {
    // Title and text are joined by a comma and searched as one string, with case respected. An
    // empty keyword is contained in any string, so the search page first opens with the whole
    // handbook.
    const found = entries.filter((entry) => entry.join().includes(keyword));
    return {
      title: '搜索手册',
      body: html`<section><form action="/pages/handbook/search">
        <input name="keyword" value="${keyword}" placeholder="输入关键词"><button>搜索</button></form></section>
        ${found.length ? html`<section>${rows(found.map(linkTo))}</section>` : html`<p class="empty">没有找到“${keyword}”</p>`}`,
    };
  },
  '/pages/exam/index': () => ({
    title: '学员考试',
    body: html`<section><h1>箱包鉴定初级考试</h1>${rows([
      { title: '题目', text: '单选题', more: `${questions.length} 题` },
      { title: '及格', text: '答对两题即可通过', more: '66 分' },
    ])}</section><a class="button" href="#/pages/exam/exam">开始考试</a>`,
  }),
  '/pages/exam/exam': () => ({
    title: '考试中',
    body: html`<form action="/pages/exam/exam-result">${questions.map(
      ([question, answers], index) =>
        html`<section><h2>${index + 1}. ${question}</h2>${answers.map(
          (text, place) => html`<label><input type="radio" name="q${index}" value="${place}" required>${text}</label>`,
        )}</section>`,
    )}<button>交卷</button></form>`,
  }),
  '/pages/exam/exam-result': ({ query }) => {
    // The radio groups are named q0, q1 and so on after the question's index. The query
    // q0=0&q1=0&q2=1 gives two right answers, which is enough to pass; an unanswered question
    // counts as wrong.
    const right = questions.filter((_, index) => query[`q${index}`] === '0').length;
    return {
      title: '考试结果',
      body: html`<section><h1>${right > 1 ? '恭喜，考试通过' : '未通过，再复习一下'}</h1>
        <p>答对 ${right} 题，共 ${questions.length} 题。</p></section>
        <a class="button" href="#/pages/exam/comment">评价本次考试</a>`,
    };
  },
  '/pages/exam/form': () => ({
    title: '报名表',
    body: html`<form action="/pages/exam/form-result"><section><h2>报名信息</h2>
      <label><input name="name" placeholder="姓名" required></label>
      <label><input name="phone" type="tel" placeholder="手机号" required></label></section><button>提交报名</button></form>`,
  }),
  '/pages/exam/form-result': ({ query: { name = '' } }) => ({
    title: '报名成功',
    body: html`<section><h1>报名成功</h1><p>${name}，课程顾问会在一个工作日内与您联系。</p></section>`,
  }),
  '/pages/exam/comment': () => ({
    title: '课程评价',
    body: html`<form action="/pages/exam/form-result"><section><h2>您的评价</h2>
      <textarea name="text" rows="5" placeholder="讲得怎么样？"></textarea></section><button>提交</button></form>`,
  }),
};

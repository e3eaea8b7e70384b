import { expect, it } from 'vitest';
import { show } from '../../tests/kit';

// Code knows these sizes as well: it gives them to bubbles and rows, by the size of the words in them
it.each([
  { page: '聊天', words: '好', bubble: [100, 59], row: 94 },
  { page: '聊天', words: '明天见'.repeat(3), bubble: [9 * 20 + 70, 59], row: 94 },
  { page: '聊天', words: '明天见'.repeat(15), bubble: [380 + 70, 59 + 2 * 26], row: 94 + 2 * 26 },
  { page: '聊天', words: '好\n'.repeat(75), bubble: [100, 59 + 11 * 26], row: 94 + 11 * 26 },
  { page: '坐标', bubble: [34 + 6 + 11 * 11 + 55, 72], row: 107 },
  { page: '分享', bubble: [400, 110], row: 145 },
  { page: '交换', bubble: [400, 90], row: 125 },
] as const)('a message of the kind $page is as large as what it says', async ({ page, words = '', bubble, row }) => {
  const view = await show('ui://chat/组件_聊天_消息');
  view.tmc('类型').selectedPage = page;
  for (const side of ['左', '右'] as const) {
    view.tmc('位置').selectedPage = side;
    view.tm(`文本_内容_${side}`).text = words;
    view.tm(`组件_坐标_${side}`, '文本_坐标').text = 'x:430 y:374';
    const { width, height } = view.tm(`聊天_背景${side}`);
    expect([width, height, view.height]).toEqual([...bubble, row]);
  }
});

it('makes room for long words on a card', async () => {
  const view = await show('ui://chat/组件_聊天_消息');
  view.tmc('类型').selectedPage = '集结';
  const card = view.tm('组件_分享_左');
  card.tm('文本_名字').text = '明天见'.repeat(12);
  card.tm('文本_坐标').text = 'x:430 y:374';
  const { height, y } = card.tm('文本_名字');
  expect(card.tm('文本_坐标').y).toBeGreaterThanOrEqual(y + height);
  expect(view.tm('聊天_背景左').height).toBeGreaterThan(card.tm('文本_坐标').y + 24);
});

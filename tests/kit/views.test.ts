/*
 * Shows each listed view at each gallery size, fills it and lets it run for a moment, which fails
 * if anything throws on the way. A second case checks that a filled page still has its picture two
 * lists down.
 */
import { expect, it } from 'vitest';
import { fill } from '../../boot/gallery/fill';
import { SIZES } from '../../boot/gallery/state';
import { listViews } from '../../boot/gallery/views';
import { Component } from '../../src/uikit';
import type { ViewAddress, ViewAt } from '../../src/uikit';
import { advance, show, speak } from '.';

const views = await listViews();

it.each([...views])('%s can be shown and filled without a report', async (name, items) => {
  for (const item of items) {
    for (const [i, size] of SIZES.entries()) {
      // A size is text such as "300x500", which gives 300 and 500.
      const [width, height] = size.split('x').map(Number) as [number, number];
      // Only the first size is shown in Chinese, the others in English.
      await speak(i ? 'en' : 'zh');
      const view = await show(`ui://${name}/${item}` as ViewAddress, { width, height });
      if (view instanceof Component) fill(view as Component);
      await advance(100);
      view.dispose();
    }
  }
});

it('keeps the pictures of a page when it is laid into the window of its tabs', async () => {
  const page = await show('ui://warHall/组件_战争大厅_编队');
  fill(page);
  const [team] = page.tm('list').children;
  const [member] = (team as ViewAt<'ui://warHall/组件_战争大厅_编队_行'>).tm('list').children;
  expect((member as ViewAt<'ui://warHall/组件_战争大厅_编队_格'>).tm('组件_通用_英雄').icon).toContain('sunna');
});

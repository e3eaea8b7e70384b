import { it } from 'vitest';
import { fill } from '../../boot/gallery/fill';
import { SIZES } from '../../boot/gallery/state';
import { listViews } from '../../boot/gallery/views';
import { Component } from '../../src/uikit';
import type { ViewAddress } from '../../src/uikit';
import { advance, show, speak } from '.';

const views = await listViews();

it.each([...views])('%s can be shown and filled without a report', async (name, items) => {
  for (const item of items) {
    for (const [i, size] of SIZES.entries()) {
      const [width, height] = size.split('x').map(Number) as [number, number];
      await speak(i ? 'en' : 'zh');
      const view = await show(`ui://${name}/${item}` as ViewAddress, { width, height });
      if (view instanceof Component) fill(view as Component);
      await advance(100);
      view.dispose();
    }
  }
});

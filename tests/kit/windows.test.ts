/*
 * Checks that windows have the children which panels look up by path, and that tabs and buttons of
 * a window still take taps while a page lies over it. A path is a row of child names joined by
 * slashes, followed from the shown view inwards.
 */
import { expect, it } from 'vitest';
import type { Component, ViewAddress, ViewAt } from '../../src/uikit';
import { fill } from '../../boot/gallery/fill';
import { show, tap } from '.';

const FRAME = '组件_通用_弹窗';

/** Panels find these by their paths, whatever stands in the window. */
it.each<[ViewAddress, string[]]>([
  ['ui://common/组件_通用_弹窗', ['title', '组件_通用_浮动界面标识', `${FRAME}/按钮_关闭`, `${FRAME}/按钮_标题帮助`]],
  ['ui://common/组件_通用提示弹窗', [`${FRAME}/title`, `${FRAME}/组件_通用_浮动界面标识`, `${FRAME}/${FRAME}/按钮_关闭`]],
  ['ui://common/模板_通用_弹框_分页', [`${FRAME}/title`, `${FRAME}/${FRAME}/按钮_关闭`, '分页列表/分页列表', '按钮_通用_问号']],
  ['ui://common/组件_通用_全屏主界面_分页', ['组件_通用_全面屏适配', ...inFrame(FRAME), '分页列表/分页列表']],
  ['ui://common/组件_通用_全屏主界面_活动', ['组件_通用_全面屏适配', ...inFrame(`${FRAME}/${FRAME}`), '通用_弹窗_分页/list']],
])('%s has what panels look for', async (address, paths) => {
  const view = await show(address);
  // Gathers the paths that lead nowhere, so that a failure names them all at once.
  const missing = paths.filter((path) => !find(view as Component, path));
  expect(missing).toEqual([]);
});

it('a page over its window leaves tabs and way back within reach', async () => {
  const page = await show('ui://taskSocialTime/组件_任务_篇章任务');
  fill(page);
  // The window is the lowest child of the page's parent.
  const window = page.parent!.getChildAt(0) as ViewAt<'ui://common/组件_通用_全屏主界面_分页'>;
  const tabs = window.tm('分页列表', '分页列表');
  let tapped = '';
  tabs.on('clickItem', null, (tab) => (tapped = (tab as Component).getChild('title')!.text));
  await tap(tabs.getChildAt(1)!);
  expect(tapped).toBe('支线任务');
  await tap(window.tm(FRAME, '按钮_关闭'));
  await tap(page.tm('按钮_通用_问号'));
});

/**
 * With "a" as the frame this gives "a/title" and so on; the last name has a slash of its own and
 * leads one level deeper.
 */
function inFrame(frame: string): string[] {
  const names = [
    'title',
    '按钮_返回',
    '按钮_关闭',
    '按钮_标题帮助',
    '组件_通用_全屏界面标识',
    '组件_全屏弹窗标题栏_钻石/按钮_添加',
  ];
  return names.map((name) => `${frame}/${name}`);
}

/**
 * After the first name that isn't found the rest stays undefined instead of throwing.
 */
const find = (view: Component, path: string): unknown =>
  path.split('/').reduce<Component | undefined>((found, name) => found?.getChild(name) as Component | undefined, view);

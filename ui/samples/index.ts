import { createObject, Loader } from '../../src/uikit';
import type { Component, List, ProgressBar, ShapeAt, Slider, Text, Values, ViewAddress, ViewAt } from '../../src/uikit';
import type { Shown } from '../language';

/** As code would write them: Chinese that passes through the text lookup, or both languages where that lacks it. */
export type Words = string | number | readonly [chinese: string, english: string];

/** Shown or hidden where the view leaves that to code; else what fills a child of this kind. */
type Filling<T> =
  | boolean
  | (T extends List<infer A>
      ? number | readonly SampleAt<A>[]
      : T extends Loader
        ? Shown
        : T extends ProgressBar | Slider
          ? number
          : T extends Text<infer V>
            ? Words | Values<V, Words>
            : T extends Component<infer V>
              ? Words | Sample<V>
              : never);

/** Fills a view: words, icons and rows by the names of its children, pages by those of its controllers. */
export type Sample<V> = V extends { children: infer C; controllers: infer P }
  ? { readonly [K in keyof C]?: K extends keyof P ? Filling<C[K]> | P[K] : Filling<C[K]> } & {
      readonly [K in Exclude<keyof P, keyof C>]?: P[K];
    }
  : never;

export type SampleAt<A extends string> = A extends ViewAddress ? Sample<ShapeAt<A>> : never;

/** Fills another view, such as a page that code lays into a window: with its own sample, or with a given one. */
export type Fill = <V>(view: Component<V>, sample?: Sample<V>) => void;

/** By address; a function where only code can show what the view is for. */
export type Samples = { readonly [A in ViewAddress]?: SampleAt<A> | ((view: ViewAt<A>, fill: Fill) => void) };

// ---- What many samples need ----

/** A goods cell; `quality` is the step of rarity. */
export const cell = (icon: Shown, quality: 1 | 2 | 3 | 4 | 5 | 6, amount?: string | number) =>
  ({
    装载器_背景: `skins/cell.${quality}`,
    icon,
    显示数量: amount === undefined ? '否' : '是',
    组件_数量: { 文本_数量: amount ?? '' },
  }) as const;

export interface Window {
  title: Words;
  /** Their words, what waits there (a number, or just something), and a picture where the window has such tabs. */
  tabs: readonly (readonly [title: Words, waits?: number | boolean, icon?: Shown])[];
  /** The tab on show, the first one by default. */
  chosen?: number;
  /** Of a festival. */
  scene?: Shown;
}

/** Lays a page into the window of its tabs, as code does. */
export function inWindow(page: Component, fill: Fill, { title, tabs, chosen = 0, scene }: Window): void {
  const rows = tabs.map(
    ([title, waits, icon], i) =>
      ({
        title,
        状态: i === chosen ? '选中' : '未选中',
        红点: waits ? '是' : '否',
        组件_红点: { title: typeof waits === 'number' ? waits : '' },
        ...(icon && { icon }),
      }) as const,
  );
  const around = <A extends ViewAddress>(address: A, sample: SampleAt<A>): void => {
    const window = createObject<string>(address)!;
    // Beneath the page, which stays where it is: pictures don't come along
    page.parent!.addChildAt(window, 0);
    window.toFull();
    fill(window, sample as never);
  };
  if (tabs.some(([, , icon]) => icon))
    around('ui://common/组件_通用_全屏主界面_活动', {
      ...(scene && { 装载器_场景: scene }),
      组件_通用_弹窗: { 组件_通用_弹窗: { title, 纸: scene ? 'no' : 'yes' } },
      通用_弹窗_分页: { list: rows },
    });
  else around('ui://common/组件_通用_全屏主界面_分页', { 组件_通用_弹窗: { title }, 分页列表: { 分页列表: rows } });
}

/** Lets the view of a card on the map be as large as its box, as code does, and shows a thing of the world in it. */
export function finishMapCard(view: Component, picture?: string): void {
  const box = view.getChild('组件_弹窗') as Component;
  const head = (box.getChild('组件_头像') as Component | undefined)?.getChild('组件_头像');
  if (picture && head instanceof Loader) head.url = `res/public/world/${picture}.png`;
  view.setSize(box.width, box.height + 16);
}

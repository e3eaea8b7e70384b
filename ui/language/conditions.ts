import type { ConditionData, ControllerData } from '../../src/uikit';

/** Holds or not, as the controllers of the component stand. */
export interface Condition {
  readonly data: ConditionData;
  readonly controllers: readonly ControllerData[];
}

/** That one page of one controller is shown. */
export interface Page extends Condition {
  readonly page: string;
}

/** A controller: called with names of its pages it gives the condition that one of them is shown. */
export interface Pages<P extends string = string> {
  (page: P): Page;
  (...pages: P[]): Condition;
}

export type PagesOf<T extends readonly string[]> = Pages<T[number]> & {
  /** One condition for each page, in their order. */
  readonly each: { readonly [K in keyof T]: Page };
};

/** The component starts on the first page. */
export function pages<const T extends readonly [string, ...string[]]>(name: string, ...pages: T): PagesOf<T> {
  const controllers = [{ name, pages: [...pages] }];
  const shows = (...is: string[]): Page => ({ data: { of: name, is }, controllers, page: is[0]! });
  return Object.assign(shows, { each: pages.map((page) => shows(page)) }) as unknown as PagesOf<T>;
}

export const all = (...conditions: Condition[]): Condition => ({
  data: { all: conditions.map((each) => each.data) },
  controllers: conditions.flatMap((each) => each.controllers),
});

export const any = (...conditions: Condition[]): Condition => ({
  data: { any: conditions.map((each) => each.data) },
  controllers: conditions.flatMap((each) => each.controllers),
});

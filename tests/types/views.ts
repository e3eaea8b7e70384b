import { expectTypeOf } from 'vitest';
import type { Component } from '../../src/uikit/Component';
import type { Controller } from '../../src/uikit/Controller';
import type { createObject } from '../../src/uikit/create';
import type { Transition } from '../../src/uikit/parts/Transition';
import type { Text } from '../../src/uikit/text/Text';
import type { UIObject } from '../../src/uikit/UIObject';
import type { ViewAt } from '../../src/uikit/views';

interface Button extends Component<{ children: { title: Text }; controllers: { state: 'up' | 'down' }; moves: never }> {}

interface Shelf {
  children: { buy: Button; goods: ViewAt<'ui://typeTest/goods'>; anything: Component };
  controllers: { stock: 'full' | 'empty'; size: '1' | '2'; sold: 'no' | 'yes' };
  moves: 't0';
}

declare class Goods extends Component<{ children: { amount: Text }; controllers: object; moves: never }> {
  refId: number;
}

declare module '../../src/uikit/views' {
  interface Views {
    'ui://typeTest/shelf': Component<Shelf>;
    'ui://typeTest/goods': Component<{ children: { amount: Text }; controllers: object; moves: never }>;
  }
  interface ViewClasses {
    'ui://typeTest/goods': Goods;
  }
}

/** Names of children, controllers, pages and transitions are checked. Nobody calls this: the type check is the test. */
export function views(view: Component<Shelf>, any: Component, goods: Goods, create: typeof createObject): void {
  expectTypeOf(view.tm('buy')).toEqualTypeOf<Button>();
  expectTypeOf(view.tm('buy', 'title')).toEqualTypeOf<Text>();
  expectTypeOf(view.tm('goods').refId).toBeNumber();
  expectTypeOf(view.tm('goods', 'amount')).toEqualTypeOf<Text>();
  // @ts-expect-error: no such child
  view.tm('sell');
  // @ts-expect-error: no such child in the child
  view.tm('buy', 'amount');
  // @ts-expect-error: texts hold nothing
  view.tm('buy', 'title', 'title');

  expectTypeOf(view.tmc('stock')).toExtend<Controller<'full' | 'empty'>>();
  view.tmc('stock').selectedPage = 'empty';
  // @ts-expect-error: a page of another controller
  view.tmc('stock').selectedPage = '1';
  view.tmc('stock').select('named by data');
  view.tmc('sold').isOn = true;
  // @ts-expect-error: none of its pages means yes
  view.tmc('stock').isOn = true;
  // @ts-expect-error: no such controller
  view.tmc('state');

  expectTypeOf(view.getTransition('t0')).toEqualTypeOf<Transition>();
  // @ts-expect-error: no such transition
  view.getTransition('t1');

  // Code for all views may ask for anything, and must expect to find nothing
  expectTypeOf(any.tm('sell')).toEqualTypeOf<UIObject | undefined>();
  expectTypeOf(any.tm('sell', 'title', 'x')).toEqualTypeOf<UIObject | undefined>();
  expectTypeOf(view.tm('anything', 'sell')).toEqualTypeOf<UIObject | undefined>();
  expectTypeOf(any.tmc('state')).toEqualTypeOf<Controller | undefined>();
  expectTypeOf(any.getTransition('t9')).toEqualTypeOf<Transition | undefined>();
  const serve = (_view: Component): void => {};
  serve(view);
  serve(goods);

  expectTypeOf(create('ui://typeTest/goods')).toEqualTypeOf<Goods | undefined>();
  expectTypeOf(create('ui://typeTest/shelf')!.tm('buy')).toEqualTypeOf<Button>();
  expectTypeOf(create('ui://made/up')).toEqualTypeOf<Component | undefined>();
}

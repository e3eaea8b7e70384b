import type { TaskQueue } from '../task/TaskQueue';
import type { ActivityClass, Param } from './classes';
import type { GameActivtyWithTabMgr } from './GameActivtyWithTabMgr';
import type { GameTab } from './GameTab';

export type TabClass<T extends GameTab = GameTab> = ActivityClass<
  T,
  [taskQueue: TaskQueue, parent: GameActivtyWithTabMgr, tabParam: TabParam]
>;

type Options<T extends GameTab> = [fcallback?: (tab: T) => unknown, title?: string];
type Arguments<T extends GameTab> =
  undefined extends Param<T>
    ? [tabName?: string, param?: Param<T>, ...options: Options<T>]
    : [tabName: string | undefined, param: Param<T>, ...options: Options<T>];

/** One page of a view that has several. */
export class TabParam<T extends GameTab = GameTab> {
  readonly class: TabClass<T>;
  /** The name of its class when none is given. */
  readonly tabName: string;
  /** For the page's `init`, when it is first shown. */
  readonly param: Param<T> | undefined;
  /** Words on its button; without them nothing is done to the button. */
  readonly title: string | undefined;
  /** Place among the pages, from 0. The tab manager sets it. */
  index = 0;

  constructor(tabClass: TabClass<T>, ...[tabName, param, fcallback, title]: Arguments<T>) {
    this.class = tabClass;
    this.tabName = tabName ?? tabClass.__cname;
    this.param = param;
    this.fcallback = fcallback;
    this.title = title;
  }

  /** Runs after each switch to the page. */
  fcallback?(tab: T): unknown;
}

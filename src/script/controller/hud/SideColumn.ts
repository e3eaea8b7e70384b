import { clock, tween } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { RefCache } from '../../../framework/ref/RefCache';
import type { RefJson } from '../../../framework/ref/RefJson';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { Component, ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { ColumnPlace } from '../../ref/rows/screens';
import type { ColumnButton } from '../../ref/rows/screens';
import type { RedDotType } from '../redDot/RedDotType';
import { countdown } from '../../utils/countdown';
import { stopListening } from '../../../framework/event/listening';
import { showBadge } from './badges';
import { mainCommonBtnUrl, mainEffBtnUrl, mainTimedBtnUrl } from './hud';

/** What the table doesn't say of a button. All of it is asked anew whenever the column is built or a badge changes. */
export interface SideRule {
  /** Always without it. */
  isShown?(): boolean;
  tap?(): unknown;
  /** How many things wait behind it; true shows a badge without a number. */
  waits?(): number | boolean;
  /** Badges by whose changes that is asked again. */
  readonly hears?: readonly RedDotType[];
  /** Time of the server at which the column is built anew, in seconds. Buttons with room for it count down to it. */
  until?(): number | undefined;
  /** Milliseconds of another clock for that. */
  clock?(): number;
  /** Which pack is on offer, where one follows the other: a new one is news. */
  offered?(): number | undefined;
  /** A bubble in place of the badge. */
  speaks?(): boolean;
  /** Its effect is shown; always without it. */
  shines?(): boolean;
  /** In place of the word in the table. */
  word?(): string | undefined;
  /** In place of the picture in the table. */
  icon?(): string | undefined;
  /** Sign and word, whatever kind the table says. */
  readonly isCommon?: true;
}

export type SideButton = ViewAt<typeof mainCommonBtnUrl>;

/** By the keys of the table. One without a rule is shown, and does nothing. */
export type SideRules = Readonly<Record<string, SideRule | undefined>>;

interface Side {
  /** Its origin is the upper corner at the edge of the screen. */
  readonly container: Component;
  /** Further columns stand to the right, 1, or to the left of the first one, -1. */
  readonly direction: 1 | -1;
  readonly table: RefCache<RefJson<ColumnButton>>;
  readonly rules: SideRules;
  /** Only those that stand in the shop are missing here, whatever else `isShow` says. */
  readonly showsHidden?: true;
}

/** `type` of a button. */
enum Kind {
  common,
  timed,
  effect,
}

const ADDRESSES: Readonly<Record<number, string>> = {
  [Kind.common]: mainCommonBtnUrl,
  // Unless the table names a component that there is
  [Kind.timed]: mainTimedBtnUrl,
  [Kind.effect]: mainEffBtnUrl,
};

/** Buttons below each other; one more where three columns would have no room for all. */
const ROWS = 4;
const COLUMNS = 3;
/** Pixels that neighbours share, and by which all stand further to the right than their container. */
const SHARED = 10;
const OFF = 5;
const MOVE = 200;

/** Buttons at the edge of the screen that come and go: a table says which there are, and a rule for each whether it is shown. */
export class SideColumn {
  destroyed = false;
  private rows = ROWS;
  /** Of the columns beyond the first, below which other things stand. */
  private furtherRows = ROWS;
  private readonly shown = new Map<string, { readonly row: ColumnButton; readonly button: SideButton }>();

  constructor(private readonly side: Side) {
    const heard = new Set(Object.values(side.rules).flatMap((rule) => rule?.hears ?? []));
    const { eventProxy } = Game.CtrlMgr.CtrlRedDot;
    for (const badge of heard) eventProxy.addListener(badge, this, () => this.badgeChanged(badge));
  }

  destroy(): void {
    this.destroyed = true;
    clock.clearAll(this);
    stopListening(this);
    for (const key of this.shown.keys()) this.remove(key);
  }

  get(key: string): SideButton | undefined {
    return this.shown.get(key)?.button;
  }

  /** Buttons stay the same objects while they are shown. */
  rebuild(): void {
    clock.clear(this, this.rebuild);
    const rows = this.side.table
      .getTlRef()
      .map(({ data }) => data)
      .filter((row) => this.isHere(row) && isOpen(row, this.side.rules[row.key]))
      .sort((a, b) => a.sort - b.sort);
    this.rows = rows.length > ROWS * COLUMNS ? ROWS + 1 : ROWS;
    this.furtherRows = Math.max(this.rows, Math.ceil((rows.length - this.rows) / (COLUMNS - 1)));
    const keys = new Set(rows.map(({ key }) => key));
    for (const key of this.shown.keys()) if (!keys.has(key)) this.remove(key);
    rows.forEach((row, place) => this.show(row, place));
  }

  private isHere({ isShow = ColumnPlace.edge }: ColumnButton): boolean {
    return this.side.showsHidden ? isShow !== ColumnPlace.shop : isShow === ColumnPlace.edge;
  }

  /** At the end of the frame, once however often asked. */
  rebuildLater(): void {
    clock.defer(this, this.rebuild);
  }

  /** Has a button show anew what waits behind it. */
  refresh(key: string): void {
    const shown = this.shown.get(key);
    if (!shown) return;
    const { button, row } = shown;
    const rule: SideRule = this.side.rules[key] ?? {};
    const speaks = rule.speaks?.() ?? false;
    showBadge(button, !speaks && (rule.waits?.() ?? false));
    button.tm('title').text = rule.word?.() ?? row.name ?? '';
    const icon = rule.icon?.() ?? row.icon;
    button.tm('图片_icon').url = RefGame.urlOf(icon);
    // Not every kind has them
    for (const [name, visible] of [
      ['组件_气泡', speaks],
      ['特效', rule.shines?.() ?? true],
    ] as const) {
      const child = button.getChild(name);
      if (child) child.visible = visible;
    }
  }

  private badgeChanged(badge: RedDotType): void {
    for (const key of this.shown.keys()) if (this.side.rules[key]?.hears?.includes(badge)) this.refresh(key);
  }

  // ---- Single buttons ----

  private show(row: ColumnButton, place: number): void {
    const { key } = row;
    const former = this.get(key);
    const button = former ?? this.add(row);
    if (!button) return;
    const { width, height } = button;
    const further = place - this.rows;
    const [column, line] = further < 0 ? [0, place] : [1 + Math.floor(further / this.furtherRows), further % this.furtherRows];
    const inner = column * (width - SHARED);
    const x = this.side.direction > 0 ? OFF + inner : OFF - width - inner;
    const y = line * (height - SHARED);
    if (!former) button.setXY(x, y);
    else if (button.x !== x || button.y !== y) tween(button, { x, y }, MOVE, { ease: 'sineOut', replace: true });
    this.refresh(key);
    this.countDown(key, button);
  }

  private add(row: ColumnButton): SideButton | undefined {
    const { PackageMgr } = FW;
    const kind = this.side.rules[row.key]?.isCommon ? Kind.common : row.type;
    const address = (kind === Kind.timed && row.typeUrl) || '';
    const own = PackageMgr.getFromPool(address) ?? PackageMgr.createCom2(address, false);
    const button = (own ?? PackageMgr.getOrCreateCom2(ADDRESSES[kind] ?? mainCommonBtnUrl)) as SideButton | undefined;
    if (!button) return undefined;
    for (const [name, url] of [
      ['特效', row.typeUrl],
      ['前特效', row.typeUrlFront],
    ] as const) {
      const effect = button.getChild(name);
      if (effect) effect.icon = url ?? '';
    }
    button.visible = true;
    this.side.container.addChild(button);
    button.setClick(this, this.tap, [row.key]);
    this.shown.set(row.key, { row, button });
    return button;
  }

  private tap(key: string): void {
    this.side.rules[key]?.tap?.();
    // What waited there may count as seen now
    this.refresh(key);
  }

  /** Leaving the container ends its tap and its countdown. */
  private remove(key: string): void {
    const { button } = this.shown.get(key)!;
    this.shown.delete(key);
    FW.PackageMgr.returnToPool2(button);
  }

  private countDown(key: string, button: SideButton): void {
    const rule = this.side.rules[key];
    const page = button.getController('倒计时');
    const words = button.getChild('文本_倒计时');
    page?.select('否');
    if (!rule?.until) return;
    let until: number | undefined;
    countdown(button, {
      // Models may know nothing of it any more once it is over
      until: () => (until = rule.until!() || until),
      clock: rule.clock,
      tick: (seconds) => {
        page?.select('是');
        if (words) words.text = TimeUtil.timeSec2HMSStr(seconds);
      },
      end: () => this.rebuild(),
    });
  }
}

/** Whether a button has something to lead to now. */
export const isOpen = ({ funcLimitKey }: ColumnButton, rule: SideRule | undefined): boolean =>
  (rule?.isShown?.() ?? true) && (!funcLimitKey || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(funcLimitKey));

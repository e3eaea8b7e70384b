import { beforeEach, expect, it, onTestFinished } from 'vitest';
import { advance, tap } from '../../../../tests/kit';
import { enterGame } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import { FW } from '../../../framework/FW';
import { CmdRemindType } from '../../../netProto/CmdInterface';
import { Component } from '../../../uikit';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { RedDotType } from '../redDot/RedDotType';
import { counted } from './badges';
import { SideColumn } from './SideColumn';
import type { SideRules } from './SideColumn';

const TIMED = 'ui://main/主界面_按钮_定时';

let container: Component;
let player: Player['player'];
let hidden: Set<string>;
let taps: string[];

beforeEach(async () => {
  ({ player } = await enterGame());
  container = new Component();
  container.setXY(320, 142);
  FW.GameUIMgr.gcomponent.addChild(container);
  hidden = new Set();
  taps = [];
});

const BADGES: Partial<Record<string, RedDotType>> = { gift: RedDotType.RDGmQuestion, daily: RedDotType.RDTaskDaily };

/** Some keys have badges. */
function columnOf(keys: readonly string[], rules: SideRules = {}, direction: 1 | -1 = -1): SideColumn {
  useTables({ RefmainRightBtn: keys.map((key, i) => ({ key, type: 0, icon: '', sort: i })), RefFunctionLimit: [] });
  const own = keys.map((key) => [
    key,
    { ...(BADGES[key] && counted(BADGES[key])), isShown: () => !hidden.has(key), tap: () => taps.push(key), ...rules[key] },
  ]);
  const column = new SideColumn({
    container,
    direction,
    table: Game.RefMgr.RefmainRightBtn,
    rules: Object.fromEntries(own) as SideRules,
  });
  onTestFinished(() => column.destroy());
  column.rebuild();
  return column;
}

/** The server tells how many things wait; badges are counted once a second. */
async function remind(kind: CmdRemindType, number: number): Promise<void> {
  player.put('CmdRemind', { cmdRemindType: kind, number }, kind);
  await advance(1500);
}

const badgeOf = (column: SideColumn, key: string): string | undefined => {
  const button = column.get(key);
  return button && (button.getController('红点')!.selectedPage === '是' ? button.tm('组件_红点', 'title').text : 'off');
};

it.each([
  { direction: -1, xs: [-89, -173, -257] },
  { direction: 1, xs: [5, 89, 173] },
] as const)('stands in columns of four that grow from the edge ($direction)', async ({ direction, xs }) => {
  const keys = ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h', 'i'];
  const column = columnOf(keys, {}, direction);
  const places = keys.map((key) => [column.get(key)!.x, column.get(key)!.y]);
  expect(places).toEqual(keys.map((_, i) => [xs[Math.floor(i / 4)], (i % 4) * 98]));
  hidden.add('a');
  column.rebuild();
  await advance(300);
  expect([column.get('e')!.x, column.get('e')!.y]).toEqual([xs[0], 294]);
});

it('lets badges follow their buttons, and a reused button forget its former key', async () => {
  const column = columnOf(['boss', 'gift', 'daily']);
  await remind(CmdRemindType.gm_question, 3);
  await remind(CmdRemindType.task_daily, 120);
  hidden.add('boss');
  column.rebuild();
  expect(['boss', 'gift', 'daily'].map((key) => badgeOf(column, key))).toEqual([undefined, '3', '99+']);

  const former = column.get('daily')!;
  hidden = new Set(['daily']);
  column.rebuild();
  const reused = column.get('boss')!;
  expect(reused === former).toBe(true);
  await remind(CmdRemindType.task_daily, 5);
  expect(badgeOf(column, 'boss')).toBe('off');
  await tap(reused);
  expect(taps).toEqual(['boss']);
});

it('asks again after a tap what waits behind a button', async () => {
  let isSeen = false;
  const column = columnOf(['gift'], { gift: { waits: () => !isSeen, tap: () => (isSeen = true) } });
  const before = badgeOf(column, 'gift');
  await tap(column.get('gift')!);
  expect([before, badgeOf(column, 'gift')]).toEqual(['', 'off']);
});

it('is built anew when a countdown ends, at which its button may go', async () => {
  const end = serverNow() + 3;
  useTables({ RefmainRightBtn: [{ key: 'sale', type: 1, typeUrl: TIMED, icon: '', sort: 1 }], RefFunctionLimit: [] });
  const column = new SideColumn({
    container,
    direction: -1,
    table: Game.RefMgr.RefmainRightBtn,
    rules: { sale: { isShown: () => end > serverNow(), until: () => end } },
  });
  column.rebuild();
  const words = column.get('sale')!.getChild('文本_倒计时')!;
  await advance(1000);
  expect(words.text).toBe('00:00:02');
  await advance(2500);
  expect(column.get('sale')).toBeUndefined();
});

it('gives all buttons back when it ends', () => {
  const column = columnOf(['a', 'b']);
  const buttons = new Set([column.get('a'), column.get('b')]);
  column.destroy();
  expect(container.numChildren).toBe(0);
  const next = columnOf(['c', 'd']);
  expect([buttons.has(next.get('c')), buttons.has(next.get('d'))]).toEqual([true, true]);
});

it.each([
  { type: 1, typeUrl: 'ui://main/主界面_按钮_特效', made: 'ui://main/主界面_按钮_特效' },
  { type: 1, typeUrl: 'ui://elsewhere/button', made: TIMED },
  { type: 1, made: TIMED },
  { type: 1, typeUrl: 'ui://elsewhere/button', isCommon: true, made: 'ui://main/主界面_按钮_通用' },
  { type: 2, typeUrl: '', made: 'ui://main/主界面_按钮_特效' },
  { type: 3, made: 'ui://main/主界面_按钮_通用' },
] as const)('makes a button of kind $type by $typeUrl', ({ made, type, ...row }) => {
  const { isCommon, ...columns } = { isCommon: undefined, ...row };
  useTables({ RefmainRightBtn: [{ key: 'sale', type, icon: '', sort: 1, ...columns }], RefFunctionLimit: [] });
  const rules = { sale: { ...(isCommon && { isCommon }) } };
  const column = new SideColumn({ container, direction: -1, table: Game.RefMgr.RefmainRightBtn, rules });
  onTestFinished(() => column.destroy());
  column.rebuild();
  expect(column.get('sale')?.resourceURL2).toBe(made);
});

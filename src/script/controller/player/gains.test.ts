import { beforeEach, expect, it } from 'vitest';
import { texts } from '../../../../tests/kit';
import { enterGame, panel } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { advance, tap } from '../../../../tests/kit/player';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { PanelPropertyAni } from '../tip/gains/PanelPropertyAni';
import type { CtrlPlayer } from './CtrlPlayer';

let client: Player;
let player: CtrlPlayer;
beforeEach(async () => {
  client = await enterGame();
  player = Game.CtrlMgr.CtrlPlayer;
});

const gain = (gold: string): void => client.player.put('CmdPlayer', { gold });
/** What floats on the stage, with its place. */
const floating = () => FW.GameSceneMgr.topRoot.children.map((each) => [texts(each)[0], each.x, each.y]);

it('lets the next gain float where it was told, or where the last touch has ended', async () => {
  player.showPropertyChange('gold', { x: 100, y: 300 });
  gain('1250');
  await advance(400);
  expect(floating()).toEqual([['+250', 100, 300]]);
  await advance(2000);
  await tap({ x: 320, y: 700 });
  player.showPropertyChange('gold');
  gain('1300');
  await advance(400);
  expect(floating()).toEqual([['+50', 320, 700]]);
});

it('waits for the place if the gain comes first', async () => {
  player.setListenPropertyKey('gold');
  gain('1100');
  await advance(400);
  expect(floating()).toEqual([]);
  player.showPropertyChange1('gold', { x: 50, y: 60 });
  await advance(400);
  expect(floating()).toEqual([['+100', 50, 60]]);
});

it.each([
  { what: 'a loss', gold: '900', wait: 0 },
  { what: 'what comes later than three seconds', gold: '1100', wait: 3100 },
])('shows nothing of $what', async ({ gold, wait }) => {
  player.showPropertyChange('gold', { x: 100, y: 300 });
  await advance(wait);
  gain(gold);
  await advance(400);
  expect(floating()).toEqual([]);
});

it('springs up where nothing could fly to', async () => {
  player.showPropertyChange('gold', { noShowFlyTo: true, noNeedDelay: true });
  gain('1250');
  expect((await panel(PanelPropertyAni)).com.x).toBe(0);
});

import { beforeEach, expect, it } from 'vitest';
import { putHero } from '../../../localserver/game/heroes';
import { worldOf } from '../../../localserver/game/world/World';
import { MONSTER } from '../../../localserver/game/world/things';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { CmdHeroStateEnum, CmdSoldierStatus } from '../../netProto/CmdInterface';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../script/Game';
import type { CtrlBattle } from '../CtrlBattle';
import { PanelMarchHeroList } from './PanelMarchHeroList';
import { PanelWorldMarch } from './PanelWorldMarch';

const ZONE = 3003;
const [OKORU, BODRIN] = [1_200_003, 1_200_012];

let game: Player;
let ctrl: CtrlBattle;
beforeEach(async () => {
  game = await enterGame();
  const { player } = game;
  const { store } = player;
  player.change(() => {
    store.put('CmdPlayer', { level: 5, stamina: 100 });
    for (const { id } of store.rows('CmdSoldier')) store.remove('CmdSoldier', { id }, id);
    // Six recruits and two watchmen
    for (const [id, level] of [1, 1, 1, 1, 1, 1, 2, 2].entries())
      store.put('CmdSoldier', { id, refId: 200_000 + level, level, status: CmdSoldierStatus.remaining }, id);
    for (const refId of [OKORU, BODRIN]) putHero(store, refId);
  });
  ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
});

/** On the way to a monster near the player's city. */
async function goHunting(): Promise<PanelWorldMarch> {
  const world = worldOf(game.server);
  const home = world.settle(game.player.role!, ZONE);
  const { worldType, x, y } = world.nearest(home, (thing) => thing.worldType === MONSTER)!;
  void ctrl.showPanelWorldMarch(x, y, worldType);
  return panel(PanelWorldMarch);
}

it('lets the player choose soldiers and heroes, who march then', async () => {
  const { com } = await goHunting();
  const board = com.tm('组件_布阵');
  const list = board.tm('list');
  // The better ones first
  await tap(list.itemAt(0)!);
  await tap(list.itemAt(0)!);
  expect([board.tm('font_place').text, list.numItems]).toEqual(['7/15 士兵', 1]);
  await tap(board.tm('组件_英雄添加2'), '按钮_英雄');
  const picker = await panel(PanelMarchHeroList);
  await tap(picker.com.tm('list').itemAt(0)!);
  await tap(picker.com, '按钮_确定');
  await until(() => game.tips.length > 0);
  await tap(board, '按钮_战斗');
  // Seven of them are weaker than the monster
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelWorldMarch));
  await settled();
  const [march] = game.player.store.rows('CmdMarch');
  expect(march!.tlCmdMarchFormation).toMatchObject([
    {
      cmdHeroFormation: { tlHeroRefId: [BODRIN] },
      tlCmdMarchFormationSite: [
        { site: 1, soldierRefId: 200_002, number: 2 },
        { site: 2, soldierRefId: 200_001, number: 5 },
      ],
    },
  ]);
  const { ModelHero, ModelSoldier } = Game.ModelMgr;
  expect([ModelHero.getCmdHero(BODRIN)!.cmdHeroStateEnum, ModelSoldier.getCanBattleTlCmdSoldier().length]).toEqual([
    CmdHeroStateEnum.HeroState_march,
    1,
  ]);
  expect(game.tips.at(-1)).toBe('出征成功');
});

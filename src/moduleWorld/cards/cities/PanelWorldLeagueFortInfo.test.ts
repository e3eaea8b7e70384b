import { expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../../tests/kit';
import { panel, settled } from '../../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../../tests/kit/world';
import { FW } from '../../../framework/FW';
import { PanelTip } from '../../../script/controller/tip/boxes/PanelTip';
import { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { Pinned } from '../../world/system/building/Pinned';
import { PanelWorldLeagueFortInfo } from './PanelWorldLeagueFortInfo';

const FORT = 701;
const [MEMBER, LEADER] = [1, 5];

async function openFort(fort: object) {
  const worldItem = new WorldItem();
  const extension = {
    refId: 2,
    leagueId: 1n,
    code: 'OAK',
    name: 'Oak',
    level: 1,
    buildProgress: 600,
    maxProgress: 1000,
    ...fort,
  };
  worldItem.setCmdWorldPoint(worldPoint(FORT, 7, 9, {}, ['CmdWorldLeagueZoneExtend', extension]));
  await Game.CtrlMgr.CtrlWorld!.showPanelWorldLeagueFortInfo({ minX: 270, minY: 500, maxX: 370, maxY: 560, worldItem });
  const { com } = await panel(PanelWorldLeagueFortInfo);
  return com.tm('组件_弹窗');
}

it('offers what a rank allows, and more at Halloween', async () => {
  const { player } = await enterWorld();
  const halloween = vi.spyOn(Game.ModelMgr.ModelActivity, 'isActivityOpenByType').mockReturnValue(false);
  const seen: unknown[] = [];
  for (const [leagueId, leagueLevel, isHalloween, level] of [
    [1n, MEMBER, false, 1],
    [1n, LEADER, true, 5],
    [2n, LEADER, false, 1],
  ] as const) {
    halloween.mockReturnValue(isHalloween);
    player.put('CmdPlayerLeagueInfo', { leagueId, leagueLevel });
    await settled();
    const card = await openFort({ level });
    seen.push([texts(card).slice(2), card.tm('图片_按钮背景').width]);
    await tap({ x: 5, y: 5 });
    await until(() => FW.GamePanelMgr.isNoPanel());
  }
  expect(seen).toEqual([
    [['600/1000', '建造'], 114],
    [['邀请迁城', '建造', '回收', '南瓜灯'], 282],
    [['600/1000', '侦查', '攻击'], 282],
  ]);
});

it('takes a fort down, unless its server refuses', async () => {
  const { player, server, tips } = await enterWorld();
  player.put('CmdPlayerLeagueInfo', { leagueId: 1n, leagueLevel: LEADER });
  await settled();
  const card = await openFort({});
  for (const isSuccess of [false, true]) {
    server.answers.CmdLeagueZoneDestroyReqMsg = () => ({ isSuccess });
    await tap(card.tm('list').getChildAt(2)!);
    await tap((await panel(PanelTip)).com, '按钮_确定');
    await settled();
  }
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect([tips, server.lastRequest('CmdLeagueZoneDestroyReqMsg')]).toEqual([
    ['回收失败！', '回收成功！'],
    { leagueZoneIndex: 2 },
  ]);
});

it('hides the names of forts while it is open, but none for longer', async () => {
  await enterWorld();
  const name = new Pinned(Game.CtrlMgr.CtrlWorld!.world!.building!.getGCompont('showBuildingInfo')!);
  const show = () => name.show('ui://world/组件_世界_联盟堡垒信息', 0, 0)!;
  show();
  await openFort({});
  expect(show().visible).toBe(false);
  // The fort is taken down, and built elsewhere
  name.remove();
  expect(show().visible).toBe(true);
  name.remove();
});

/*
 * Opens both garrison panels in a simulated world and drives them by taps. Before each test a
 * server is prepared that reports two armies, the player's own and a friend's, so row 0 is his and
 * row 1 the friend's throughout. The tests then compare what the rows show, which requests reach
 * the server and which panels remain.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../../../tests/kit';
import { panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../../../tests/kit/world';
import { FW } from '../../../../framework/FW';
import { CmdBattleCrossServerState, CmdMarchType } from '../../../../netProto/CmdInterface';
import type { List } from '../../../../uikit';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { PanelTip } from '../../tip/boxes/PanelTip';
import { WorldItem } from '../WorldItem';
import { PanelDefendInfo } from './PanelDefendInfo';
import type { GarrisonRow } from './PanelDefendInfo';
import { PanelMajorCityJoin } from './PanelMajorCityJoin';

/**
 * A world type, which a march takes as its third argument after x and y.
 */
const STRONGHOLD = 601;
const [X, Y] = [7, 9];
const ZONE = 3003;
const FRIEND = 77n;

let client: Player;
let me: bigint;
beforeEach(async () => {
  client = await enterWorld();
  me = client.player.role!.id;
  client.server.answers.CmdMarchMidwayReturnReqMsg = () => ({});
  // Ten soldiers of each kind: 4 kinds for the player and 5 for the friend make 40 + 50 = 90, the
  // total expected below.
  const soldiers = (kinds: number) => Array.from({ length: kinds }, (_, i) => ({ soldierRefId: 200_001 + i, number: 10 }));
  const army = (id: bigint, name: string, marchId: number, more: object) => ({
    cmdBasePlayer: { id, name, level: 5, img: 'heads/jorun.png', gender: 1, headFrameRefId: 0 },
    fightPower: '1200',
    marchId,
    ...more,
  });
  // The player's army alone carries amounts collected, from which '12K/60K' comes.
  client.server.answers.CmdWorldDefendInfoReqMsg = () => ({
    tlCmdWorldDefendInfo: [
      army(me, 'Me', 5, { tlCmdWorldDefendInfoSoldier: soldiers(4), curCollect: '12000', totalCollect: '60000' }),
      army(FRIEND, 'Friend', 6, { tlCmdWorldDefendInfoSoldier: soldiers(5) }),
    ],
  });
});

/**
 * By default the time ends a minute ahead, far enough that the countdown doesn't close the panel
 * in the middle of a test.
 */
function stronghold(playerId: bigint, occupyNormalTime = serverNow() + 60): WorldItem {
  const item = new WorldItem();
  const held = { worldZoneId: ZONE, playerId, leagueId: 1n, occupyNormalTime, status: 2 };
  item.setCmdWorldPoint(worldPoint(STRONGHOLD, X, Y, {}, ['CmdWorldMajorCityExtend', held]));
  return item;
}

async function garrison(item = stronghold(0n)) {
  // Opening isn't awaited here; the next lines wait for the panel and then for its rows, which
  // come with the server's answer.
  void Game.CtrlMgr.CtrlWorld!.showPanelDefendInfo(item);
  const { com } = await panel(PanelDefendInfo);
  await until(() => com.tm('列表').numItems > 0);
  return com;
}

const rowOf = (list: Pick<List, 'getChildAt'>, index: number): GarrisonRow => list.getChildAt(index) as GarrisonRow;

it('tells who is there, and shows the soldiers of one at a time', async () => {
  const com = await garrison();
  const list = com.tm('列表');
  const states = (): unknown[] => [0, 1].map((i) => rowOf(list, i).tmc('容器').selectedIndex);
  expect(texts(com)).toEqual(expect.arrayContaining(['2 名玩家', '90 名士兵', '12K/60K']));
  const seen = [states()];
  // Tapping row 0 opens it, tapping row 1 closes row 0 and opens row 1, and tapping row 1 again
  // closes it. The opened page is 1 for the army of 4 kinds and 2 for that of 5.
  for (const row of [0, 1, 1]) {
    await tap(rowOf(list, row));
    seen.push(states());
  }
  expect(seen).toEqual([
    [0, 0],
    [1, 0],
    [0, 2],
    [0, 0],
  ]);
});

it('calls an army back from where it is, and asks until the player has had enough of that', async () => {
  // Opens the panel anew each time, so the second recall starts from fresh rows.
  const recall = async (): Promise<void> => tap(rowOf((await garrison()).tm('列表'), 0), '按钮_撤回');
  await recall();
  const question = await panel(PanelTip);
  // The box has to be ticked before confirming, as that is what spares the player the question
  // next time.
  await tap(question.com, '按钮_勾选');
  await tap(question.com, '按钮_确定');
  await settled();
  // 5 is the marchId of his army, and the turning point is the place of the garrison itself.
  expect(client.server.lastRequest('CmdMarchMidwayReturnReqMsg')).toEqual({ id: 5, midX: X, midY: Y });
  await recall();
  await settled();
  // No question is left open and a second request has arrived, so the second recall went out
  // without asking.
  expect([FW.GamePanelMgr.isNoPanel(), client.server.received.filter((name) => name.includes('MidwayReturn')).length]).toEqual([
    true,
    2,
  ]);
});

// Steps are listed by row, and undefined means no button. The last case shows that in war even the
// holder merely recalls his own army and can't send the friend's away.
it.each([
  { holder: 'me', war: false, steps: ['放弃', '遣返'] },
  { holder: 'friend', war: false, steps: ['撤回', undefined] },
  { holder: 'me', war: true, steps: ['撤回', undefined] },
])('lets $holder decide about a stronghold (war: $war)', async ({ holder, steps, war }) => {
  const { ModelCrossService } = Game.ModelMgr;
  // The panel sees war once the cross-server event counts as open and its state is battle.
  if (war) {
    vi.spyOn(ModelCrossService, 'checkIsOpen').mockReturnValue(true);
    ModelCrossService.battleState = CmdBattleCrossServerState.CmdBattleCrossServerState_battle;
  }
  await Game.CtrlMgr.CtrlMajorCity.showPanelMajorCityJoin(stronghold(holder === 'me' ? me : FRIEND));
  const { com } = await panel(PanelMajorCityJoin);
  const list = com.tm('列表');
  await until(() => list.numItems > 0);
  const step = (i: number): string | undefined => {
    const row = rowOf(list, i);
    // A hidden button still has a title, so the page is checked first.
    return row.tmc('撤回显示').selectedPage === '是' ? row.tm('按钮_撤回', 'title').text : undefined;
  };
  expect([step(0), step(1)]).toEqual(steps);
});

it('closes when the time of a stronghold is over, and sends help until then', async () => {
  const marches: unknown[][] = [];
  // Stands in for choosing an army, so no further panel opens and the arguments can be compared.
  vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'testCmdMarch').mockImplementation(async (...march) => void marches.push(march));
  await Game.CtrlMgr.CtrlMajorCity.showPanelMajorCityJoin(stronghold(FRIEND, serverNow() + 3));
  const { com } = await panel(PanelMajorCityJoin);
  // A friend holds the stronghold, so getIsPeace is true and the tap leads directly to the march.
  await tap(com, '按钮_增援');
  const help = { sendParamsEx: { cmdMarchType: CmdMarchType.march_major_city_aid } };
  expect(marches).toEqual([[X, Y, STRONGHOLD, undefined, undefined, help]]);
  // The stronghold's time was set 3 seconds ahead; nothing else closes the panel here.
  await until(() => FW.GamePanelMgr.isNoPanel());
});

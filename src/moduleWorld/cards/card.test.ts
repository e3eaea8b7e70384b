import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { knowExamples } from '../../../tests/kit/examples';
import { panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelMainInvestigation } from '../../script/controller/hud/march/PanelMainInvestigation';
import type { MarchParams } from '../../script/controller/worldCommon/marching';
import { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import { PanelWorldItemInfoBase } from './PanelWorldItemInfoBase';
import type { Tapped } from './tapped';

const MONSTER = 201;
const FIELD = 301;
const TOWN = 1001;
const [X, Y] = [7, 9];

class PanelCard extends PanelWorldItemInfoBase {
  static override readonly __cname: string = 'PanelCard';

  override attackBarrierTip = 'Sure?';

  getPoolUrl() {
    return 'ui://__test_fn_framework/地点_世界' as const;
  }

  override init(tapped: Tapped): void {
    super.init(tapped);
    this.loadPos();
  }

  override attack(index: 0 | 1): void {
    super.attack(index);
  }

  override doAttack(params?: MarchParams): void {
    super.doAttack({ ...params, isHelp: true });
  }
}

let client: Player;
let marches: unknown[][];
beforeEach(async () => {
  client = await enterWorld();
  await knowExamples();
  marches = [];
  Game.CtrlMgr.CtrlWorld!.testCmdMarch = async (...march) => void marches.push(march);
});

async function openCard(worldType: number) {
  const worldItem = new WorldItem();
  const kind = worldType === FIELD ? 'CmdWorldResFieldExtend' : 'CmdWorldLaunchTownExtend';
  worldItem.setCmdWorldPoint(worldPoint(worldType, X, Y, {}, [kind, {}]));
  void FW.GamePanelMgr.addGamePanel(PanelCard, { minX: 200, minY: 700, maxX: 300, maxY: 800, worldItem });
  const card = await panel(PanelCard);
  return { card, worldItem, box: card.com.tm('组件_弹窗') };
}

const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelCard);
const isScouting = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelMainInvestigation);

it('waits for its scouts, and shows what they have seen', async () => {
  const { box } = await openCard(MONSTER);
  // They don't get through
  await tap(box, '按钮_侦查');
  await settled();
  client.player.put('CmdPlayer', { stamina: 100 });
  client.server.answers.CmdMarchInvestigationReqMsg = () => ({ cmdMail: { id: 1, cmdMailType: 300 } });
  await tap(box, '按钮_侦查');
  await until(isScouting);
  await tap({ x: 5, y: 5 });
  expect(isOpen()).toBe(true);
  await until(() => !isOpen());
  await settled();
  await until(() => !!FW.GamePanelMgr.getRunningGamePanelByClassName('PanelInvesDetailMail'));
  expect(isScouting()).toBe(false);
});

it('takes its scouts off the screen when it closes before they are back', async () => {
  client.player.put('CmdPlayer', { stamina: 100 });
  client.server.answers.CmdMarchInvestigationReqMsg = () => ({});
  const { card, box } = await openCard(MONSTER);
  await tap(box, '按钮_侦查');
  await until(isScouting);
  await card.closePanel();
  await settled();
  expect(isScouting()).toBe(false);
});

const { CmdBattleCrossServerState_ready: READY, CmdBattleCrossServerState_battle: BATTLE } = CmdBattleCrossServerState;

it.each([
  { does: 'marches at once', type: FIELD, index: 0, shield: true, asks: false },
  { does: 'asks a shielded player first', type: FIELD, index: 1, shield: true, asks: true },
  { does: 'marches without a shield', type: FIELD, index: 1, shield: false, asks: false },
  { does: 'refuses while a war is prepared', type: FIELD, index: 1, phase: READY, refuses: true },
  { does: 'marches during a war', type: FIELD, index: 1, phase: BATTLE },
  { does: 'marches at home while a war is prepared', type: TOWN, index: 0, phase: READY },
  { does: 'refuses abroad while a war is prepared', type: TOWN, index: 0, phase: READY, isAbroad: true, refuses: true },
] as const)('$does', async ({ index, type, ...scene }) => {
  const { ModelCrossService: war } = Game.ModelMgr;
  client.player.put('CmdPlayer', { stamina: 100 });
  if ('shield' in scene && scene.shield)
    client.player.put('CmdBuff', { buffKey: '1_1', type: 1, subType: 1, endTime: serverNow() + 99, effect: [] }, '1_1');
  await settled();
  if ('phase' in scene) {
    vi.spyOn(war, 'checkIsOpen').mockReturnValue(true);
    war.battleState = scene.phase!;
  }
  if ('isAbroad' in scene) vi.spyOn(war, 'isNowInOtherServer', 'get').mockReturnValue(true);
  const { card, worldItem } = await openCard(type);
  card.attack(index);
  await settled();
  const question = FW.GamePanelMgr.getGamePanelByClass(PanelTip);
  expect(question?.com.tm('组件_内容', '文本_提示内容').text).toBe('asks' in scene && scene.asks ? 'Sure?' : undefined);
  if (question) await tap(question.com, '按钮_确定');
  await settled();
  const isRefused = 'refuses' in scene;
  expect(marches).toEqual(isRefused ? [] : [[X, Y, type, false, undefined, { isHelp: true, worldItem }]]);
  expect([isOpen(), client.tips]).toEqual([isRefused, isRefused ? ['准备阶段不能进行此操作'] : []]);
});

it('says where a thing is in the chat of the league', async () => {
  const shares: unknown[] = [];
  Game.CtrlMgr.CtrlChat.sendShareChatMessage = async (...share) => void shares.push(share);
  const { box } = await openCard(MONSTER);
  expect(box.tm('文本_坐标').text).toBe(`(${X},  ${Y})`);
  await tap(box, '按钮_分享');
  const param = [{ shareType: 0 }, { type: 0, key: 'jungle_1' }];
  expect([shares, isOpen()]).toEqual([[[2, { type: 0, x: X, y: Y, icon: 'world/jungle.png', param }]], true]);
});

it('shows how long the capital and its towns stay as they are, but not while nothing will change', () => {
  const { ModelActivityOpenTime, ModelCapital, ModelCrossService: war } = Game.ModelMgr;
  const ctrl = Game.CtrlMgr.CtrlWorld!;
  const capital = (): boolean[] => [0, 1, 2, 3].map((status) => ctrl.isShowTimeByStatusWorldCapital(status));
  const town = (): boolean[] => [0, 3, 4].map((status) => ctrl.isShowTimeByStatusWorldLaunchTown(status));
  vi.spyOn(ModelCapital, 'getActivityOpenHaveTime').mockReturnValue(60);
  const hasBegun = vi.spyOn(ModelActivityOpenTime, 'checkStartDay_capital').mockReturnValue(true);
  expect([capital(), town()]).toEqual([
    [true, true, true, false],
    [true, true, false],
  ]);
  hasBegun.mockReturnValue(false);
  expect(capital()).toEqual([false, true, true, false]);
  vi.spyOn(war, 'checkIsOpen').mockReturnValue(true);
  expect([...capital(), ...town()]).not.toContain(false);
  war.battleState = CmdBattleCrossServerState.CmdBattleCrossServerState_reward;
  expect([...capital(), ...town()]).not.toContain(true);
});

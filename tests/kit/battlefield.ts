import { vi } from 'vitest';
import { clock } from '../../src/engine';
import { FW } from '../../src/framework/FW';
import { Battle } from '../../src/moduleBattle/battle/Battle';
import type { BattleParam } from '../../src/moduleBattle/battle/Battle';
import type { CmdBattleWrap } from '../../src/netProto/messages';
import { Game } from '../../src/script/Game';
import { BattleType } from '../../src/script/model/ModelBattle';
import { ATTACKER, battleReport } from './battle';

interface Wanted {
  readonly report?: CmdBattleWrap;
  readonly battleType?: BattleType;
  readonly param?: BattleParam;
  /** Actions show what they do, and last as long as that. */
  readonly isShown?: boolean;
}

const FRAME = 16;

/** What flashes and flies in fights. */
const EFFECTS = [
  'battleSkill',
  'effect_skill_jinengshifang',
  'effect_skill_huzhao',
  'effect_skill_tip',
  'effect_skill_bingzhongsiwang_01',
  'effect_skill_bingzhongsiwang_02',
];

/** A battle over the city that stands still but for the frames that a test lets pass, and whose actions mostly end at once. */
export async function openField(wanted: Wanted = {}): Promise<Battle> {
  const names = ['battle', 'battleMapBg', ...(wanted.isShown ? EFFECTS : [])];
  await Promise.all(names.map((name) => FW.PackageMgr.addUIPackage(name)));
  await Game.CtrlMgr.getCtrlBattle();
  const battle = Battle.getOrCreate();
  await battle.initOnce();
  if (!wanted.isShown) {
    vi.spyOn(battle.effects, 'playBattleAction_').mockReturnValue();
    vi.spyOn(battle.effects, 'playBattleRound').mockReturnValue();
    vi.spyOn(battle.effects, 'isBattleActionFinish').mockReturnValue(true);
  }
  await fight(battle, wanted);
  return battle;
}

/** The next one on the same field. */
export async function fight(battle: Battle, { battleType = BattleType.test, param, report }: Wanted = {}): Promise<void> {
  await battle.init({ cmdBattleWrap: report ?? battleReport(), battleType, observerPlayerId: ATTACKER, param });
  battle.addToParent(FW.GamePanelMgr.gcomponent);
}

export function frames(battle: Battle, count: number): void {
  for (let i = 0; i < count; i++) {
    clock.advance(FRAME);
    battle.updateFrameLoop();
  }
}

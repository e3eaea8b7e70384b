import { clock, guarded, reportFault } from '../../engine';
import { logSink } from '../../framework/base/log';
import type { CmdBattleAction, CmdBattleArmy, CmdBattleBatch, CmdBattleCombat, CmdBattleRound } from '../../netProto/messages';
import type { Battle } from './Battle';
import { BattlePlayType } from './BattlePlayType';
import { EntityBattleSoldier } from './entity/EntityBattleSoldier';

/** Frames between the last blow and the result. */
const LAST_LOOK = 30;

/** Milliseconds of the fight after which an action is over, whatever still plays. */
const LONGEST_ACTION = 20_000;

const { toStartFight, startFight, toBatch, batch, toRound, round, toCombat, combat, toAction, action } = BattlePlayType;
const { toActionIng, actionIng, toAfterAction, afterAction, toBeforeFinish, beforeFinish } = BattlePlayType;
const { toFinish, showFinish, finish, toSkip, skip } = BattlePlayType;

/** What each waiting state becomes. */
const NEXT: Partial<Record<BattlePlayType, BattlePlayType>> = {
  [toStartFight]: startFight,
  [toBatch]: batch,
  [toRound]: round,
  [toCombat]: combat,
  [toAction]: action,
  [toActionIng]: actionIng,
  [toAfterAction]: afterAction,
  [toBeforeFinish]: beforeFinish,
  [toFinish]: showFinish,
  [toSkip]: skip,
};

/** Walks through a report: its waves, their rounds, the combats of these and their actions. Each step takes a frame. */
export class BattlePlayback {
  private type: BattlePlayType = toStartFight;
  /** The waiting state that this frame has begun lasts for another one. */
  private waits = false;
  private isSkipped = false;
  private lastLook = 0;
  private actionEnd = 0;

  // Positions in the report, -1 before the first
  batchIndex = -1;
  private roundIndex = -1;
  private combatIndex = -1;
  private actionIndex = -1;

  batch: CmdBattleBatch | undefined;
  round: CmdBattleRound | undefined;
  private combat: CmdBattleCombat | undefined;
  private action: CmdBattleAction | undefined;

  private readonly steps: Partial<Record<BattlePlayType, () => void>> = {
    [startFight]: () => this.playStart(),
    [batch]: () => this.playBatch(),
    [round]: () => this.playRound(),
    [combat]: () => this.playCombat(),
    [action]: () => this.playAction(),
    [actionIng]: () => this.awaitAction(),
    [afterAction]: () => this.applyAction(),
    [beforeFinish]: () => this.awaitFinish(),
    [skip]: () => this.skipToEnd(),
    [showFinish]: () => this.showFinish(),
  };

  constructor(private readonly battle: Battle) {}

  get isFinished(): boolean {
    return this.type === finish;
  }

  /** One that throws is told once: each step has chosen the next before it calls others. */
  step(): void {
    try {
      this.steps[this.type]?.();
    } catch (error) {
      reportFault(error);
      if (this.type === toActionIng || this.type === actionIng) this.type = toAfterAction;
    }
    if (!this.waits) this.type = NEXT[this.type] ?? this.type;
    this.waits = false;
    if (!this.battle.isNeedSkip || this.isSkipped || this.isFinished) return;
    this.isSkipped = true;
    this.type = skip;
  }

  private playStart(): void {
    this.type = toBatch;
    this.battle.startPlay();
    this.battle.ui.startFight();
  }

  // ---- The report ----

  private playBatch(): void {
    const { battle } = this;
    const { battleHelp, cmdBattleWrap } = battle;
    const wave = ++this.batchIndex;
    this.batch = cmdBattleWrap.tlCmdBattleBatch[wave];
    this.round = this.combat = this.action = undefined;
    this.roundIndex = -1;
    if (!this.batch) {
      this.type = toBeforeFinish;
      this.waits = true;
      return;
    }
    this.type = toRound;
    const { batchIndex } = this.batch;
    if (batchIndex !== wave + 1) logSink.write('error', 'Battle', `getPlayCmdBattleBatch: ${wave} ${batchIndex}`);
    battleHelp.updateBatchSiteCmdBattleArmy(wave);
    battleHelp.updateBatchPlacePlayingTier();
    // Survivors of earlier waves fight on; those who come now aren't among them yet
    battle.getEntityMap().work(({ soldier }) => {
      if (!soldier.isOver()) soldier.batchIndex = wave + 1;
    });
    this.showFronts();
    for (const army of battleHelp.getTlBatchAddCmdBattleArmy(wave)) guarded(this.bringArmy, this, army);
    battle.ui.playBattleBatch(wave);
  }

  private bringArmy(army: CmdBattleArmy): void {
    const { battle } = this;
    const { battleHelp } = battle;
    const player = battle.getCmdBattlePlayerById(army.playerId);
    if (!player) return;
    if (player.attack) battleHelp.atkPlayingBatchIndex = army.batchIndex;
    else battleHelp.defPlayingBatchIndex = army.batchIndex;
    const soldier = battle.addEntity2(EntityBattleSoldier, { army, player });
    if (battleHelp.getPlacePlayingCmdBattleArmy(army.site) === army) soldier?.setPlaying(true);
  }

  private playRound(): void {
    this.round = this.batch?.tlCmdBattleRound[++this.roundIndex];
    this.combat = this.action = undefined;
    this.combatIndex = -1;
    this.type = this.round ? toCombat : toBatch;
    if (!this.round) return;
    this.battle.ui.updateRound(this.round.roundIndex);
    this.battle.effects.playBattleRound(this.round);
  }

  private playCombat(): void {
    this.combat = this.round?.tlCmdBattleCombat[++this.combatIndex];
    this.action = undefined;
    this.actionIndex = -1;
    this.type = this.combat ? toAction : toRound;
  }

  private playAction(): void {
    this.action = this.combat?.tlCmdBattleAction[++this.actionIndex];
    this.type = this.action ? toActionIng : toCombat;
    if (!this.action) return;
    this.actionEnd = clock.now + LONGEST_ACTION;
    this.battle.effects.playBattleAction_(this.action);
  }

  private awaitAction(): void {
    if (this.battle.effects.isBattleActionFinish()) this.type = toAfterAction;
    else if (clock.now > this.actionEnd) throw new Error(`An action never ends in battle ${this.battle.battleId}`);
  }

  /** Who is left of those it has hit, and who stands in front now. */
  private applyAction(): void {
    const { battle } = this;
    const { battleHelp } = battle;
    this.type = toAction;
    for (const effect of this.action!.tlCmdBattleSiteEffect) battle.effects.updateSoldierHp(effect);
    battleHelp.updateBatchPlacePlayingTier();
    this.showFronts();
  }

  /** One army on each site: whoever comes later may stand before those who are there. */
  private showFronts(): void {
    const { battle } = this;
    battle.getEntityMap().work((entity) => {
      const { cmdBattleArmy, site } = entity.soldier;
      entity.setPlaying(battle.battleHelp.getPlacePlayingCmdBattleArmy(site) === cmdBattleArmy);
    });
  }

  // ---- The end ----

  private awaitFinish(): void {
    if (++this.lastLook > LAST_LOOK) this.type = toFinish;
  }

  private skipToEnd(): void {
    this.type = toFinish;
    this.waits = true;
  }

  private showFinish(): void {
    this.type = finish;
    this.battle.showResult();
  }
}

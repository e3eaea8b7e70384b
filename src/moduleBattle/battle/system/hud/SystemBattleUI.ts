import { tween } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { CmdBattlePlayer, CmdBattleSiteEffect } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import { BattleType } from '../../../../script/model/ModelBattle';
import { isExerciseBoss } from '../../exerciseBoss';
import { zorderUI } from '../../layers';
import { SystemBattleBase } from '../../SystemBattleBase';
import { ExerciseDamage } from './ExerciseDamage';
import { HudSide, skillOf } from './HudSide';
import type { Hud } from './HudSide';
import { rivalsOf } from './rivals';
import { SpeedGuide } from './SpeedGuide';

/** Milliseconds until the button that begins the fight appears, and in which it does. */
const PATIENCE = 300;
const FADE_IN = 150;

/** Section of the tutorial after which it is no longer noted that the player has changed the speed. */
const NOTED_UNTIL = 500;

/** Who fights, the round, and what the player can do. */
export class SystemBattleUI extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleUI';

  private hud: Hud | undefined;
  private attack!: HudSide;
  private defence!: HudSide;
  private damage: ExerciseDamage | undefined;
  private guide: SpeedGuide | undefined;

  override async initOnce(): Promise<void> {
    this.createUIGComponent(zorderUI).toFullCenter();
  }

  override async init(): Promise<void> {
    const { battleType, otherParam, timeType } = this.ecs;
    const hud = (this.hud = FW.PackageMgr.getOrCreateCom2('ui://battle/组件_战场_UI')!);
    hud.toFullCenterParent(this.getGCompont()!);
    FW.adjustViewFullPhone(hud);
    hud.tm('按钮_跳过').setClick(this, this.skipBattle);
    hud.tm('按钮_返回').setClick(this, this.exitBattle);
    hud.tm('按钮_战斗').setClick(this, this.startFight);
    hud.tm('按钮_加速').setClick(this, this.changeSpeed);
    hud.tmc('类型').selectedPage = '战斗';
    // Mostly the fight begins by itself before that
    hud.tm('按钮_战斗').alpha = 0;
    tween(hud.tm('按钮_战斗'), { alpha: 1 }, FADE_IN, { delay: PATIENCE });
    hud.tmc('跳过').isOn = otherParam?.isShowBtnTiaoguo ?? battleType === BattleType.mass;
    hud.tmc('虚拟演习').isOn = battleType === BattleType.exercise;
    hud.tm('组件_宝箱特效').visible = false;

    this.attack = new HudSide(hud, true);
    this.defence = new HudSide(hud, false);
    this.damage = battleType === BattleType.exercise ? new ExerciseDamage(hud, () => this.attack.flash()) : undefined;
    for (const player of rivalsOf(this.ecs)) if (player) this.sideOf(player).showPlayer(player);
    this.updateRound(0);
    this.showSpeed();
    if (battleType === BattleType.mass && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('battle_speed')) {
      this.guide = new SpeedGuide();
      this.guide.start(hud.tm('按钮_加速'), timeType === 2);
    }
  }

  // ---- What the battle tells ----

  startFight(): void {
    this.log('startFight');
    this.showSpeed();
    this.hud!.tmc('类型').selectedPage = '开始';
    this.ecs.startPlay();
  }

  /** The heroes of the waves that fight now: a side may still be in an earlier one. */
  playBattleBatch(_wave: number): void {
    const { battleHelp } = this.ecs;
    const of = (batchIndex: number | undefined, isAttack: boolean) =>
      batchIndex === undefined
        ? []
        : battleHelp.getTlBatchCmdBattleHero(batchIndex - 1).filter(({ playerId }) => this.ecs.isAttacker(playerId) === isAttack);
    this.attack.showHeroes(of(battleHelp.atkPlayingBatchIndex, true));
    this.defence.showHeroes(of(battleHelp.defPlayingBatchIndex, false));
  }

  updateRound(roundIndex: number): void {
    const wave = Game.CtrlMgr.CtrlBattle?.showTestInfo ? `_${this.ecs.batchIndex + 1}` : '';
    this.hud!.tmc('开打').isOn = roundIndex > 0;
    this.hud!.tm('font_round').text = `${roundIndex}${wave}`;
  }

  /** The army that acts or is hit, and whose it is. */
  updatePlayingInfo(armyId: number | undefined, playerId?: bigint): void {
    const army = armyId === undefined ? undefined : this.ecs.battleHelp.getCmdBattleArmyById(armyId);
    const player = this.ecs.getCmdBattlePlayerById(playerId || (army?.playerId ?? 0n));
    if (!player) return;
    this.sideOf(player).showPlayer(player);
    if (army) this.sideOf(player).showSoldier(army.soldierRefId);
  }

  /** Icon and title stand for the hero's own. */
  playHeroSkill(heroId: number | undefined, playerId?: bigint, icon?: string, title?: string): void {
    const hero = heroId ? this.ecs.battleHelp.getCmdBattleHeroById(heroId) : undefined;
    const player = this.ecs.getCmdBattlePlayerById(playerId || (hero?.playerId ?? 0n));
    if (!player) return;
    const own = hero && skillOf(hero.heroRefId);
    this.sideOf(player).showPlayer(player);
    // Heroes of defenders always show their own
    const given = own && !player.attack ? {} : { ...(icon && { icon }), ...(title && { title }) };
    this.sideOf(player).tellSkill({ ...own, ...given }, hero?.id);
  }

  playHeroHeadEffect(playerId: bigint): void {
    const player = this.ecs.getCmdBattlePlayerById(playerId);
    if (player) this.sideOf(player).flash();
  }

  /** Only what the boss of an exercise suffers counts. */
  updateExerciseDamageCount({ actualNumber, site }: CmdBattleSiteEffect): void {
    const army = this.ecs.battleHelp.getPlacePlayingCmdBattleArmy(site);
    if (army && isExerciseBoss(army.soldierRefId)) this.damage?.add(actualNumber);
  }

  // ---- What the player does ----

  changeSpeed(): void {
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('battle_speed', true)) return;
    if (!Game.ModelMgr.ModelGuide.getIsFinish(NOTED_UNTIL)) Game.ModelMgr.ModelGuide.collect('guide_speed');
    this.ecs.changeTimeType();
    this.showSpeed();
    this.guide?.finish();
  }

  skipBattle(): void {
    const { isNeedExit, isNeedSkip, otherParam } = this.ecs;
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('battle_pass', true)) return;
    if (isNeedSkip || isNeedExit) return Game.showTipWait();
    if (otherParam?.curDamage) this.damage?.skipTo(otherParam.curDamage);
    this.ecs.isNeedSkip = true;
  }

  exitBattle(): void {
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('是否确定退出战斗?'),
      isDouble: true,
      rightCallback: () => this.exitBattle_(),
    });
  }

  exitBattle_(): void {
    if (this.ecs.isNeedExit) return Game.showTipWait();
    this.ecs.isNeedExit = true;
  }

  // ---- Inside ----

  private sideOf({ attack }: CmdBattlePlayer): HudSide {
    return attack ? this.attack : this.defence;
  }

  private showSpeed(): void {
    this.hud!.tm('按钮_加速').tmc('速度').selectedPage = this.ecs.timeType === 2 ? '2' : '1';
  }

  /** What moves in it is put back as it was by leaving the screen. */
  protected override clear(): void {
    this.guide?.remove();
    if (this.hud) FW.PackageMgr.returnToPool2(this.hud);
    this.hud = this.guide = this.damage = undefined;
  }
}

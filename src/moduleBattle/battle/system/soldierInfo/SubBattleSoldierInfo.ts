/*
 * Keeps a life bar and a count label at the place of one army. The constructor takes both from the
 * pool and writes the starting life; update then shows them only while this army is the one
 * playing on its site, moves them along and passes on changes. The fields life, alive, total and
 * tells remember what was last written, so that texts and tweens are touched only when something
 * differs. On destroy both views go back to the pool.
 */
import { FW } from '../../../../framework/FW';
import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import { Game } from '../../../../script/Game';
import type { ViewAt } from '../../../../uikit';
import { BattleHelp } from '../../BattleHelp';
import type { ComBattlePosition } from '../../com/ComBattlePosition';
import type { ComBattleSoldier } from '../../com/ComBattleSoldier';
import type { EntityBattleSoldier } from '../../entity/EntityBattleSoldier';
import { isExerciseBoss } from '../../exerciseBoss';
import { SubBattleBase } from '../../SubBattleBase';
import type { SystemBattleSoldierInfo } from './SystemBattleSoldierInfo';

/** Milliseconds in which a bar runs to its new length. */
const RUN = 200;

/** The life of an army and how many are left on its place: both go with it. */
export class SubBattleSoldierInfo extends SubBattleBase<SystemBattleSoldierInfo> {
  static override readonly __cname: string = 'SubBattleSoldierInfo';

  private readonly bar: ViewAt<'ui://battle/组件_士兵_进度条'>;
  private readonly count: ViewAt<'ui://battle/组件_士兵_数量'>;
  /**
   * False for a training boss: the bar is still made and filled, but update never shows it.
   */
  private readonly hasBar: boolean;
  private life: bigint | undefined;
  /**
   * No count is ever -1, so the first showCount is sure to write its text.
   */
  private alive = -1;
  private total = -1;
  private tells = false;

  constructor(
    system: SystemBattleSoldierInfo,
    entity: EntityBattleSoldier,
    private readonly coms: [ComBattleSoldier, ComBattlePosition],
  ) {
    super(system, entity);
    const [{ attack, soldierRefId }, { x, y }] = coms;
    this.hasBar = !isExerciseBoss(soldierRefId);
    const isBoss = this.hasBar && Game.ModelMgr.ModelSoldier.isSoldierBoss(soldierRefId);
    this.bar = FW.PackageMgr.getOrCreateCom2(attack ? 'ui://battle/组件_士兵_进度条_蓝' : 'ui://battle/组件_士兵_进度条')!;
    // Set even when false, as a bar from the pool may still have the look of another army.
    this.bar.tmc('boss').isOn = isBoss;
    this.bar.tmc('世界boss').isOn = BattleHelp.isWorldBoss(soldierRefId);
    this.count = FW.PackageMgr.getOrCreateCom2('ui://battle/组件_士兵_数量')!;
    // Both may come from other places of a former battle
    this.bar.setXY(x, y);
    this.count.setXY(x, y);
    // Hidden until update finds the army in front.
    this.bar.visible = this.count.visible = false;
    system.bars.addChild(this.bar);
    system.counts.addChild(this.count);
    this.showFullLife();
  }

  override update(): void {
    const [soldier, { x, y }] = this.coms;
    const tells = !!Game.CtrlMgr.CtrlBattle?.showTestInfo;
    // Several armies can share a site; just the one that plays there may show its bar, or they
    // would lie on top of each other.
    const isShown = soldier.isPlaying && this.ecs.battleHelp.getPlacePlayingCmdBattleArmy(soldier.site)?.id === soldier.id;
    if (isShown) {
      if (this.bar.x !== x || this.bar.y !== y) {
        this.bar.setXY(x, y);
        this.count.setXY(x, y);
      }
      this.showLife(soldier.soldierNumber);
    }
    // A hidden army has its text rewritten only when the test info is switched on or off.
    if (isShown || tells !== this.tells) this.showCount(tells);
    this.bar.visible = isShown && this.hasBar;
    // The text is empty for a single army without test info, and then the label is hidden too.
    this.count.visible = isShown && !!this.count.tm('count').text;
  }

  override destroy(): void {
    FW.PackageMgr.returnToPool2(this.bar);
    FW.PackageMgr.returnToPool2(this.count);
    super.destroy();
  }

  /** Of some armies only their share of life is known, in tenths of a percent. It stays as it is. */
  private showFullLife(): void {
    const [{ cmdBattleArmy, soldierNumber, soldierNumberMax }] = this.coms;
    // A ratio of 755 gives 75.5: the bar stands at 75.5 of 100 and the title reads 75.5%. A ratio
    // of 0 means that the real numbers are used.
    const share = cmdBattleArmy.soliderLiftRatio / 10;
    const bar = this.bar.tm('进度条_HP', '条');
    bar.max = share ? 100 : Number(soldierNumberMax);
    bar.value = share || Number(soldierNumber);
    this.bar.tm('进度条_HP', 'title').text = share ? `${share}%` : BigNumberUtil.shotNumber(soldierNumber);
    this.life = soldierNumber;
  }

  private showLife(life: bigint): void {
    const [{ cmdBattleArmy }] = this.coms;
    // A bar that shows a share must not be given absolute numbers, since its maximum is 100.
    if (life === this.life || cmdBattleArmy.soliderLiftRatio) return;
    this.life = life;
    this.bar.tm('进度条_HP', '条').tweenValue(Number(life), RUN);
    this.bar.tm('进度条_HP', 'title').text = BigNumberUtil.shotNumber(life);
  }

  private showCount(tells: boolean): void {
    const [{ cmdBattleArmy, id, site, tier }] = this.coms;
    const { battleHelp } = this.ecs;
    const alive = battleHelp.getBatchSiteAliveCount(site);
    const total = battleHelp.getBatchSiteCmdBattleArmyCount(site);
    if (alive === this.alive && total === this.total && tells === this.tells) return;
    this.alive = alive;
    this.total = total;
    this.tells = tells;
    const more = tells ? `\np:${cmdBattleArmy.playerId} id:${id} s:${site} t:${tier}` : '';
    // With 3 alive of 5 it reads 3/5; with one alive the number is left out. Test info follows on
    // a line of its own.
    this.count.tm('count').text = (alive > 1 ? `${alive}/${total}` : '') + more;
  }
}

import type { TDic } from '../../../framework/collection/TDic';
import { FW } from '../../../framework/FW';
import { CmdMarchType } from '../../../netProto/CmdInterface';
import { askUnlessTold } from '../../../script/controller/tip/askUnlessTold';
import { Game } from '../../../script/Game';
import type { ActivitySetting } from '../../../script/model/activity/RefActivityData';
import { hasShield } from '../../world/system/building/states';
import { CityCard } from './CityCard';

/** Armies that the player sends to the city of somebody else. */
export abstract class CityMarches extends CityCard {
  static override readonly __cname: string = 'CityMarches';

  /** How much candy may be taken, and how often. */
  private candy: TDic<ActivitySetting> | undefined;

  // ---- Attacks ----

  protected attack(): void {
    this.checkToAttack(this.doAttack);
  }

  /** Calls the league to a rally. */
  protected attacks(): void {
    this.checkToAttack(this.doAttacks);
  }

  protected checkToAttack(goOn: () => void): void {
    const { ModelCrossService, ModelPlayer } = Game.ModelMgr;
    if (!ModelCrossService.isStateCanAttack() || !ModelPlayer.checkStaminaToCost(this.getAttackStamina(), true)) return;
    this.askForShield(goOn);
  }

  private askForShield(goOn: () => void, question?: string): void {
    Game.CtrlMgr.CtrlWorld!.checkMyBarrierRelieveShowTip(this.point.worldType, goOn, this, question);
  }

  protected doAttack(): void {
    this.checkDoAttack(false);
  }

  protected doAttacks(): void {
    if (Game.ModelMgr.ModelWorldItem.getWorldItem(this.point.gridId)) this.checkDoAttack(true);
    else void this.closePanel();
  }

  protected checkDoAttack(isRally: boolean): void {
    if (this.city && hasShield(this.city)) Game.showTip(FW.G_W('对方已经开启护盾，无法攻击'));
    else this.chooseArmy(isRally, { enemyPower: this.owner.fightPower });
  }

  // ---- Help ----

  protected onHelp(): void {
    this.askForShield(this.doHelp, FW.G_W('护盾效果将会消失，确定要继续增援吗？'));
  }

  protected doHelp(): void {
    this.chooseArmy(false, { isHelp: true, sendParamsEx: { cmdMarchType: CmdMarchType.march_aid } });
  }

  // ---- Halloween ----

  /** Whether others may be searched for candy now. */
  protected async initHallowen(): Promise<boolean> {
    this.candy = await Game.ModelMgr.ModelActivity.getRefHalloweenConfig();
    return !!this.candy;
  }

  /** Why the player gets no more candy, if that is so. */
  private get candyRefusal(): string | undefined {
    const { byCollectionAllTimes, byCollectionTimesByPlayer, collectionAllTimes } = this.owner;
    const limits = [
      ['collectionLimit', byCollectionTimesByPlayer, '这个人已经被你搜刮{0}次啦，放过他吧！'],
      ['allCollectionLimit', collectionAllTimes, '您今日已经收集太多糖果，明天再来吧'],
      ['collectionLimitByOther', byCollectionAllTimes, '这个人已经被搜刮{0}次啦，放过他吧！'],
    ] as const;
    for (const [key, times, words] of limits) {
      const limit = Number(this.candy?.get(key)?.value ?? Infinity);
      if (times >= limit) return FW.G_W(words, limit);
    }
    return undefined;
  }

  protected async onClickSearchCandy(): Promise<void> {
    const cost = this.getAttackStamina();
    if (!Game.ModelMgr.ModelCrossService.isStateCanAttack()) return;
    const refusal = this.candyRefusal;
    if (refusal) return Game.showTip(refusal);
    if (!Game.ModelMgr.ModelPlayer.checkStaminaToCost(cost, true)) return;
    if (!(await Game.CtrlMgr.CtrlWorld!.checkMarch(true)) || this.isDestroyed()) return;
    const question = FW.G_W('收集糖果需要消耗{0}点体力，是否继续？', cost);
    await askUnlessTold('candy', question, () => !this.isDestroyed() && this.doSearchCandy());
  }

  /** Nobody has to fight there. */
  protected async doSearchCandy(): Promise<void> {
    const nobody = { tlCmdFormationSite: [], cmdHeroFormation: null, cmdTrapFormation: null };
    const { minX: toX, minY: toY, worldType } = this.point;
    const march = {
      toX,
      toY,
      worldType,
      cmdFormation: { tlCmdFormationBatch: [nobody] },
      cmdMarchType: CmdMarchType.march_halloween_collect,
    };
    const answer = await Game.AppNetwork.send('CmdMarchReqMsg', march, this);
    if (!answer) return;
    Game.showTip(FW.G_W('出征成功'));
    Game.CtrlMgr.CtrlMusic.playSound('chenggongchuzheng_yunbing_jihe');
    void this.closePanel();
  }
}

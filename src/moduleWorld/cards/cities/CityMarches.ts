import type { TDic } from '../../../framework/collection/TDic';
import { FW } from '../../../framework/FW';
import { CmdMarchType } from '../../../netProto/CmdInterface';
import type { CmdWorldPlayerExtend, CmdWorldPlayerInfoRspMsg } from '../../../netProto/messages';
import { askUnlessTold } from '../../../script/controller/tip/askUnlessTold';
import { Game } from '../../../script/Game';
import type { ActivitySetting } from '../../../script/model/activity/RefActivityData';
import { RefGame } from '../../../script/ref/RefGame';
import { hasShield } from '../../world/system/building/states';
import { MapCard } from '../MapCard';

// Spies, who see through a shield
export const SPIES_LEVEL = 15;
export const SPIES_PRICE = 100;
/** Milliseconds for which they look around. */
const SPYING = 3000;

/** A player's city, and the scouts and armies that others send there. */
export abstract class CityMarches extends MapCard {
  static override readonly __cname: string = 'CityMarches';

  /** What only the server knows. */
  protected owner!: CmdWorldPlayerInfoRspMsg;

  /** How much candy may be taken, and how often. */
  private candy: TDic<ActivitySetting> | undefined;

  getPoolUrl() {
    return 'ui://world/组件_世界_玩家信息' as const;
  }

  /** As it is now: its server may have told more since the card has opened. */
  protected get city(): CmdWorldPlayerExtend | undefined {
    return this.worldItem.getCmdWorldPlayerExtend();
  }

  // ---- Scouts ----

  protected investigation(): void {
    if (this.checkInvestigationLevel(this.owner.cmdBasePlayer.level)) void this.doInvestigation();
  }

  protected onClickSuperInvestigation(): void {
    if (this.level < SPIES_LEVEL) Game.showTip(FW.G_W('玩家达到15级才可以高级侦查!'));
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        title: FW.G_W('高级侦查'),
        tip: FW.G_W('确定花费100钻石侦查对方的护盾信息吗?'),
        rightCallback: this.superInvestigation,
        rightCallbackCaller: this,
      });
  }

  protected superInvestigation(): void {
    if (this.isDestroyed()) return;
    if (Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(SPIES_PRICE, RefGame.keyDiamond))
      void this.sendScouts('CmdMarchAdvancedInvestigationReqMsg', SPYING);
    else void this.closePanel();
  }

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
  protected get candyRefusal(): string | undefined {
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

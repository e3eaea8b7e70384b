import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { StringUtil } from '../../../framework/utils/StringUtil';
import type { CmdResFieldCollect } from '../../../netProto/messages';
import type { MarchParams } from '../../../script/controller/worldCommon/marching';
import { BUILD, worksOn } from '../../../script/controller/worldCommon/works';
import { Game } from '../../../script/Game';
import { ModelJungleAttackLevel } from '../../../script/model/ModelJungleAttackLevel';
import { countdown } from '../../../script/utils/countdown';
import { against, FieldCard } from './FieldCard';

/** Whose army gathers there, by the status that the server tells. */
const PAGES = ['空闲', '盟友', '己方', '敌方'] as const;
const OWN = 2;
const ENEMY = 3;

/** Tells of a field on which nobody has built: who gathers there, and what it yields. */
export class PanelWorldResourceInfo extends FieldCard {
  static override readonly __cname: string = 'PanelWorldResourceInfo';

  override _explainKey = 'caijigongneng';

  getPoolUrl() {
    return 'ui://world/组件_世界_资源田信息' as const;
  }

  protected override recvRsp(collect: CmdResFieldCollect): void {
    const { body } = this;
    const { cmdBasePlayer, cmdPlayerLeagueInfo, collectEndTime, status, worldZoneId } = collect;
    const isOwn = status === OWN;
    const league = cmdPlayerLeagueInfo ?? (isOwn ? GameCacheMgr.instance.get('CmdPlayerLeagueInfo') : undefined);
    body.tmc('采集状态').selectedPage = PAGES[status] ?? '空闲';
    this.loadPlayerInfo(body.tm('组件_玩家'), cmdBasePlayer, worldZoneId, league, true);
    this.loadWorldItemIcon();
    body.tm('文本_名字').text = `${this._name}  Lv. ${this.getFavoritesLevel()}`;
    this.loadCollectInfo(body);
    this.loadCanGet(body.tm('组件_获得'));
    this.bindSteps();
    if (isOwn)
      countdown(this, { until: () => collectEndTime, tick: (seconds) => this.loadCollectPrg(body.tm('组件_进度'), seconds) });
  }

  protected override getFavoritesLevel(): number {
    return ModelJungleAttackLevel.instance.getCurJungleLevel(this.worldItem);
  }

  private bindSteps(): void {
    const { body } = this;
    body.tmc('建造').isOn = Game.ModelMgr.ModelCommandCollege.isCanBuild(this._worldType);
    for (const gather of ['按钮_采集', '按钮_采集2'] as const) body.tm(gather).setClick(this, () => this.attack(0));
    body.tm('按钮_建造').setClick(this, this.onClickBuild);
    body.tm('按钮_出征详情').setClick(this, this.onClickDetail);
    body.tm('按钮_撤回').setClick(this, this.marchReturn);
    body.tm('按钮_攻击').setClick(this, () => this.attack(1));
  }

  protected override doAttack(params?: MarchParams): void {
    const { cmdBasePlayer, status } = this.collect ?? {};
    super.doAttack({ ...params, ...(status === ENEMY && against(cmdBasePlayer)) });
  }

  // ---- Building there ----

  private onClickBuild(): void {
    const talent = Game.ModelMgr.ModelCommandCollege.getTalentBuild(this._worldType);
    if (!talent) return this.log('找不到天赋了');
    const { level, refId } = talent;
    const cost = Game.RefMgr.RefConductTalentBuild.getData({ id: refId, level })?.consume[0];
    const goods = cost && Game.RefMgr.RefGoods.getRef(cost.refId);
    const works = worksOn(this._worldType);
    if (!goods || !works) return this.log('找不到配置了');
    const words = [works.name, goods.name, BigNumberUtil.shotNumber(cost.number)];
    const tip = StringUtil.formatS(FW.G_W('建造%s需要消耗%s，并且需要%s才能建造完成，确定建造吗'), words);
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: this.doBuild, rightCallbackCaller: this });
  }

  private async doBuild(): Promise<void> {
    const field = { x: this._x, y: this._y, operateType: BUILD };
    if (await Game.AppNetwork.send('CmdWorldResBuildingBuildReqMsg', field, this)) await this.closePanel();
  }
}

import { clock } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import { BigNumberUtil } from '../../../../../framework/utils/BigNumberUtil';
import type { UIObject, ViewAt } from '../../../../../uikit';
import { Game } from '../../../../Game';
import type { BaseMassOpen } from '../../../../ref/rows/town';
import type { SystemMainCityBaseMass } from './SystemMainCityBaseMass';

/** Milliseconds from an unlock to the card of its battles. */
const CARD_DELAY = 2000;
const CARD_DELAY_GUIDE = 1000;

const FREE = { refId: 12, number: 0 };

/** What the next plot costs, above that plot. */
export class LandOffer {
  private com: ViewAt<'ui://mainCity/组件_地块开启信息'> | undefined;
  private massId = 0;

  constructor(private readonly system: SystemMainCityBaseMass) {}

  get button(): UIObject | undefined {
    return this.com?.tm('按钮_地块解锁');
  }

  /** At the middle of the plot, in pixels of the map. */
  show(massId: number, x: number, y: number): void {
    if (massId !== this.massId) this.remove();
    if (this.com) return;
    this.massId = massId;
    const com = (this.com = FW.PackageMgr.getOrCreateCom2('ui://mainCity/组件_地块开启信息')!);
    const { condition = 0, consume = [] } = this.step ?? {};
    const [price = FREE] = consume;
    const button = com.tm('按钮_地块解锁');
    button.tm('文本_资源数量').text = BigNumberUtil.shotNumber(price.number);
    button.tm('组件_通用_资源').updateByRefId(price.refId);
    button.tmc('消耗').selectedPage = '有';
    button.tm('文本_等级').fill({ level: condition });
    const { level } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    button.tmc('等级').selectedPage = level < condition ? '不足' : '足够';
    button.setClick(this, this.unlock);
    com.setXY(x, y);
    this.system.getGCompont('baseMassOpenInfo')!.addChild(com);
    com.getTransition('t0').play();
    Game.CtrlMgr.CtrlUI.makeRoom(this, true);
    // It may reach beyond the screen
    this.system.ecs.cameraAtMapPos(x, y, true);
  }

  /** Without a plot wherever it is. */
  remove(massId = this.massId): void {
    if (massId !== this.massId) return;
    if (!this.com) return;
    Game.CtrlMgr.CtrlUI.makeRoom(this, false);
    FW.PackageMgr.returnToPool2(this.com);
    this.com = undefined;
    this.system.removeFinger(massId);
    this.massId = 0;
  }

  private get step(): BaseMassOpen | undefined {
    const { ModelBaseMass } = Game.ModelMgr;
    const mass = Game.RefMgr.RefBaseMass.getData(this.massId);
    return mass && ModelBaseMass.getMassOpenData(mass.id, ModelBaseMass.getUnlockCount(mass.massType) + 1);
  }

  /** Where the tutorial leads him here, the player needn't have enough. */
  private async unlock(): Promise<void> {
    const { massId, system } = this;
    const { ModelBaseMass, ModelPlayer } = Game.ModelMgr;
    const isForced = Game.CtrlMgr.CtrlGuide.isForced;
    const isGuide = isForced && !ModelPlayer.isPropertyOKByTlRef(this.step?.consume);
    if (!isForced && !ModelBaseMass.isCanOpenNewMass(massId)) return;
    const { level } = ModelPlayer.getCmdPlayer()!;
    const answer = await Game.AppNetwork.send('CmdBaseOpenReqMsg', { baseMassId: massId, isGuide }, system);
    if (!answer || system.destroyed) return;
    Game.AppSdk.sendAdjustEvent('Unlock_Space');
    if (!isGuide) this.celebrate(massId);
    this.remove();
    system.ecs.exitOpenMass();
    if (isForced) clock.once(CARD_DELAY_GUIDE, system, system.showOpenBassMassCard, [massId, true]);
    else if (ModelPlayer.getCmdPlayer()?.level === level)
      clock.once(CARD_DELAY, system, system.showOpenBassMassCard, [massId, false]);
  }

  private celebrate(massId: number): void {
    const { ecs } = this.system;
    const { massX, massY } = Game.RefMgr.RefBaseMass.getData(massId)!;
    const middle = ecs.mainCityHelp.getMassCenterPos(massX, massY);
    const { x, y } = ecs.getStageXYByMapXY(middle.x, middle.y);
    Game.CtrlMgr.CtrlTip.showShouJiAni(x, y, 'exp');
    Game.CtrlMgr.CtrlMusic.playSound('bingzhongzhaomu');
  }
}

import { FW } from '../../../../framework/FW';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { MarchReturnType } from '../../../model/ModelMarch';
import { runningBuff } from '../../../utils/buffs';
import { showMyCity, worldView } from '../WorldView';
import { lookOf } from './marchLooks';
import type { MarchLook } from './marchLooks';
import { offerMarchQueue } from './offerMarchQueue';
import { showProgress, timeLeft } from '../showTime';
import { playFold } from '../worldLeft/playFold';

/** The player's marches, how many he may have, and a step for each. */
export class MarchList {
  private readonly showMarches: ShowRows<CmdMarch>;

  constructor(private readonly com: ViewAt<'ui://worldMinMap/组件_主UI_世界左UI'>) {
    com.tmc('出征显示').selectedPage = '是';
    this.showMarches = com
      .tm('组件_行军队列')
      .initVirtualList(this, this.renderMarch)
      .keyedBy(({ id }) => id);
    com.tm('按钮_出征显示').setClick(this, this.toggle);
    com.tm('按钮_添加队列').setClick(null, offerMarchQueue);
  }

  get isOpen(): boolean {
    return this.com.tmc('出征显示').selectedPage === '是';
  }

  toggle(): void {
    const opens = !this.isOpen;
    playFold(opens);
    this.com.tmc('出征显示').isOn = opens;
    this.update();
  }

  update(): void {
    const { com, isOpen } = this;
    const { marchTotalCnt, maxQueueNumLimit } = Game.ModelMgr.ModelMarch;
    const marches = Game.ModelMgr.ModelMarch.getMyCmdMarch()?.values ?? [];
    com.tm('文本_队列数量').text = `${marches.length}/${marchTotalCnt}`;
    com.tmc('增加队列显示').isOn = isOpen && marchTotalCnt < maxQueueNumLimit;
    com.tmc('额外队列倒计时').isOn = !!(isOpen && runningBuff('march_queue'));
    this.showMarches(isOpen ? marches : []);
  }

  private renderMarch(_index: number, row: ViewAt<'ui://worldMinMap/组件_世界左UI_行军'>, own: CmdMarch): void {
    const isLeader = Game.ModelMgr.ModelMarch.checkMarchIsLeader(own);
    const march = leading(own, isLeader);
    const look = lookOf(march, isLeader);
    row.tmc('状态').selectedPage = look.sign;
    row.tmc('集结').selectedPage = look.rally;
    row.tmc('显示按钮').selectedPage = look.step;
    row.tm('文本_坐标x').text = march.toX;
    row.tm('文本_坐标y').text = march.toY;
    row.tm('title').text = look.hasTime ? timeLeft(march) : '';
    showProgress(row.tm('组件_进度条'), look.hasBar ? march : {});
    row.tm('按钮_透明').setClick(null, () => lead(march, look));
    row.tm('按钮_透明加速').setClick(null, () => takeStep(march, look));
  }
}

/** Whoever has joined a rally goes where its leader goes. */
function leading(own: CmdMarch, isLeader: boolean): CmdMarch {
  if (isLeader || own.cmdMarchStatus !== CmdMarchStatus.march_mass) return own;
  return GameCacheMgr.instance.get('CmdMarch', own.massMarchId) ?? own;
}

/** Has the map show the march, or where it is. */
function lead(march: CmdMarch, { leadsTo }: MarchLook): void {
  const view = worldView();
  if (!view || !Game.ModelMgr.ModelCrossService.isServerSameMyWorldBuild) return;
  if (leadsTo === 'march') Game.CtrlMgr.CtrlWorld?.setFollowMarchId(march.id);
  else if (leadsTo === 'target') view.cameraAtGridPos(march.toX, march.toY);
  else if (leadsTo === 'city') showMyCity();
}

function takeStep(march: CmdMarch, { step }: MarchLook): void {
  const { ModelMarch } = Game.ModelMgr;
  if (step === '加速') void Game.CtrlMgr.CtrlUI.showPanelMarchSpeedUp(march.id);
  else if (step === '召回') ask(FW.G_W('确定要召回？'), () => ModelMarch.doMarchReturn(march, MarchReturnType.CallBack));
  else if (step === '放弃')
    ask(FW.G_W('放弃要塞后无法获得奖励，并且消耗一次奖励次数，确定放弃吗?'), () => giveUpMajorCity(march));
  else if (march.cmdMarchStatus === CmdMarchStatus.wait_mass)
    ask(FW.G_W('是否取消本次集结？'), () => ModelMarch.doMarchReturn(march, MarchReturnType.Dissolve));
  else ModelMarch.doMarchReturn(march);
}

const ask = (tip: string, rightCallback: () => unknown): void => void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback });

/** Somebody may have taken it while the player thought about it. */
function giveUpMajorCity({ worldZoneId }: CmdMarch): void {
  if (worldZoneId) void Game.AppNetwork.send('CmdMajorCityGiveUpReqMsg', { worldZoneId });
  else Game.showTip(FW.G_W('当前要塞不归属您，无法放弃'));
}

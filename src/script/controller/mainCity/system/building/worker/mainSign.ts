import { FW } from '../../../../../../framework/FW';
import { BigNumberUtil } from '../../../../../../framework/utils/BigNumberUtil';
import type { Component, ProgressBar, ShapeAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import { RefGame } from '../../../../../ref/RefGame';
import { EventCenterEventType } from '../../../../EventCenter';
import { RedDotType } from '../../../../redDot/RedDotType';
import type { TopHandle } from './TopHandle';

export type MainSign = ShapeAt<'ui://mainCity/组件_建筑顶部操作'>['children']['按钮_建筑顶部操作'];
type Page = MainSign extends Component<infer V extends { controllers: { 类型: string } }> ? V['controllers']['类型'] : never;

/** Seconds. */
interface Work {
  readonly progress: number;
  readonly maxProgress: number | undefined;
}

interface Shown {
  readonly sign: MainSign;
  readonly icon: string;
  readonly handle: TopHandle;
  /** What the building is at work on. */
  readonly work: Work | undefined;
}

/** Fills the part of the sign that is for a kind of building, and answers the page that shows it. */
type Fill = (shown: Shown) => Page;

const camp: Fill = ({ sign, handle, work }) => {
  const { id, refId, level } = handle.sub.com;
  const soldier = Game.RefMgr.RefBaseBuildingLevel.getData({ id: refId, level }, false)?.product?.[0];
  const count = Game.ModelMgr.ModelBaseBuilding.getBuildingSoldierCount(id);
  sign.icon = (soldier && Game.RefMgr.RefGoods.getRef(soldier.refId)?.littleIcon) ?? '';
  sign.tmc('兵营数量显示').isOn = !!count;
  sign.tm('文本_士兵数量').text = count;
  const [price] = (soldier && Game.RefMgr.RefSoldier.getData(soldier.refId, false)?.consume) ?? [];
  sign.tm('组件_价格').visible = !!price;
  sign.tm('组件_价格', 'title').text = inShort(String(price?.number ?? 0));
  run(sign.tm('进度条_兵营生产'), work);
  return '兵营';
};

/** Where something can be learned or fetched: `isWaiting` has it call the player. */
const study =
  (isWaiting: () => boolean): Fill =>
  ({ sign, icon, handle }) => {
    const part = sign.tm('组件_顶部信息_科技');
    part.tm('组件_图标', 'icon').url = icon;
    part.tm('组件_图标', '动', 'icon').url = icon;
    handle.pulse(part, isWaiting());
    return '科技';
  };

/** What gives something: it moves while that `isWaiting`. */
const gift =
  (isWaiting: () => boolean): Fill =>
  ({ sign, icon, handle }) => {
    const part = sign.tm('组件_顶部信息_动态');
    part.tm('icon').url = icon;
    handle.pulse(part, isWaiting());
    return '动态';
  };

const isLit = (badge: RedDotType): boolean => Game.ModelMgr.ModelRedDot.getRD(badge).getIsActive();

const expedition = study(() => !!expeditionStart());

/** By the keys of their types. */
const KINDS: Readonly<Record<string, Fill>> = {
  bingying: camp,
  jixiegongchang: camp,
  kongjunjidi: camp,
  keyanzhongxin: study(() => isLit(RedDotType.RDTechAll)),
  buduizhongxin: study(() => isLit(RedDotType.RDTechAllBudui)),
  zhanzhengxueyuan: study(() => isLit(RedDotType.RDCommandCollege)),

  minju({ sign, icon, handle, work }) {
    const part = sign.tm('组件_顶部信息_民居');
    const bar = part.tm('进度条_民居生产');
    part.tm('icon').url = icon;
    run(bar, work);
    bar.tmc('进度条满').isOn = bar.value === bar.max;
    if (work) handle.pulse(part, isComplete(work) && FW.isHDRes);
    return '民居';
  },

  jinrongzhongxin({ sign, icon, handle, work }) {
    const part = sign.tm('组件_顶部信息_金融中心');
    part.tm('icon').url = icon;
    run(part.tm('进度条_其它生产'), work);
    if (work && handle.pulse(part, isComplete(work)) && isComplete(work))
      Game.dispatchEvent(EventCenterEventType.buildingFinancialRD);
    return '金融中心';
  },

  zidongshougeji({ sign, icon, handle }) {
    const part = sign.tm('组件_顶部信息_收割机');
    const { ModelBaseBuilding } = Game.ModelMgr;
    const amount = ModelBaseBuilding.getCmdHarvesterInfo()?.num || '0';
    sign.icon = icon;
    part.tmc('状态').selectedPage = amount === '0' ? '空闲' : '金币';
    part.tm('title').text = inShort(amount);
    handle.pulse(part, amount !== '0' && ModelBaseBuilding.isMaxSgjStock());
    return '收割机';
  },

  yaunzhengjidi(shown) {
    const { sign, icon, work } = shown;
    if (!work) return expedition(shown);
    sign.icon = icon;
    run(sign.tm('进度条_其它生产'), work);
    return '其他';
  },

  shenibaoxiang: gift(() => isLit(RedDotType.RDBuildingShenibaoxiang)),
  yaoqianshu: gift(() => !!Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseMoneyTree()?.hasFreeTimes),

  yiduilaji({ sign, icon }) {
    sign.tm('图片').url = icon;
    return '图片';
  },
};

const others: Fill = ({ sign, icon }) => {
  sign.icon = icon;
  return '其它';
};

/** What the sign above a building tells of its work. */
export function fillMainSign(sign: MainSign, handle: TopHandle): void {
  const { key, outIcon } = handle.type!.data;
  const isExpedition = key === 'yaunzhengjidi';
  const work = isExpedition ? expeditionWork() : Game.ModelMgr.ModelBaseBuilding.getBuildingProgressInfo(handle.sub.com.id);
  const fill = KINDS[key] ?? others;
  sign.tmc('进度显示').isOn = !!work?.maxProgress;
  sign.tmc('类型').selectedPage = fill({ sign, icon: RefGame.urlOf(outIcon), handle, work });
}

const isComplete = ({ progress, maxProgress }: Work): boolean => progress > 0 && progress === maxProgress;

function run(bar: ProgressBar, work: Work | undefined): void {
  if (!work) return;
  bar.max = work.maxProgress ?? 0;
  bar.value = work.progress;
}

/** With three digits at least. */
function inShort(amount: string): string {
  const whole = parseInt(BigNumberUtil.shotNumber(amount, 0), 10);
  return BigNumberUtil.shotNumber(amount, whole < 10 ? 2 : whole < 100 ? 1 : 0);
}

/** Seconds of the server; 0 while none is on its way. */
const expeditionStart = (): number => Game.ModelMgr.ModelBaseBuilding.getBuildingInfoByKey('yaunzhengjidi')?.startTime ?? 0;

/** Nothing once it has gathered all that it can. */
function expeditionWork(): Work | undefined {
  const start = expeditionStart();
  const maxProgress = Game.RefMgr.RefExpeditionConfig.setting('maxHangingTime') ?? 0;
  const progress = (Game.ModelMgr.ModelTime.serverTime ?? 0) - start;
  return start && progress < maxProgress ? { progress, maxProgress } : undefined;
}

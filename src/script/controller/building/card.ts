import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { StringUtil } from '../../../framework/utils/StringUtil';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { Goods } from '../../ref/rows/goods';
import { isOpen, levelRowOf, queueOf } from './entries';
import type { Camp, Entry } from './entries';
import { soldierOf } from './recruiting';

export type CardView = ViewAt<'ui://buildingsBuild/组件_建造_列表项'>;
type FrontView = ViewAt<'ui://buildingsBuild/组件_建造_正面'>;
type BackView = ViewAt<'ui://buildingsBuild/组件_建造_背面'>;

/** What the player does with a card. */
export interface Steps {
  take(): unknown;
  turn(toBack: boolean): unknown;
}

/** Whether research lets the player build it at a higher level. */
function canRise(kind: Entry['kind']): boolean {
  if (kind.maxLevel <= 1 || Game.RefMgr.RefGoods.isBuildDecorate(kind.id) || !isOpen(kind)) return false;
  return Game.ModelMgr.ModelBaseBuilding.canResearch();
}

export function showCard(card: CardView, entry: Entry, isTurned: boolean, steps: Steps): void {
  const { kind } = entry;
  for (const side of ['组件_建造', '组件_升级'] as const) card.tm(side).scaleX = 1;
  for (const move of ['翻到背面', '翻到正面'] as const) card.getTransition(move).stop();
  card.tmc('状态').selectedPage = isTurned ? '升级' : '建造';
  showFront(card.tm('组件_建造'), entry, steps);
  const tech = showBack(card.tm('组件_升级'), entry, steps);
  const isAnnounced = Game.ModelMgr.ModelBaseMass.getTlUnlockBaseBuildingRefId().includes(kind.id);
  const isNew = isOpen(kind) && !!kind.showTips && kind.condition.length > 0 && !isAnnounced;
  card.tmc('解锁').isOn = isNew;
  card.tmc('可升级').isOn = !isNew && !!tech && Game.ModelMgr.ModelTech.isTechCanLevelUp(tech);
}

function showFront(front: FrontView, entry: Entry, steps: Steps): void {
  const { kind, level } = entry;
  const isMet = isOpen(kind);
  const needed = kind.condition[0]?.number ?? 0;
  front.tm('文本_建筑名称').text = kind.name;
  front.tm('文本_级别').fill({ level });
  const cell = front.tm('组件_展台', '组件_建筑');
  cell.updateByRefId(kind.id, level);
  cell.setScale(kind.scale || 1);
  cell.updateFacePos(cell.width / 2 + (kind.offset?.[0] || 0), cell.height / 2 + (kind.offset?.[1] || 0));

  front.tmc('开启').isOn = isMet;
  front.tm('文本_解锁条件').text = StringUtil.format(FW.G_W('{0}级解锁'), needed);
  const take = (): unknown =>
    isMet ? steps.take() : Game.showTip(StringUtil.format(FW.G_W('等级不足,玩家等级{0}级解锁'), needed));
  for (const button of ['按钮_点击', '按钮_招募'] as const) front.tm(button).setClick(null, take);

  const isCamp = 'row' in entry;
  front.tmc('招募').isOn = isCamp;
  if (isCamp) showTraining(front, entry);
  const count = isCamp ? undefined : entry.count;
  const price = (isCamp ? soldierOf(entry) : levelRowOf(entry))?.consume?.[0];
  front.tmc('消耗').selectedPage = !isMet ? '否' : count ? '拥有' : price ? '是' : '否';
  if (count) front.tm('文本_拥有').fill({ count });
  else if (price) showPrice(front, price);

  front.tmc('翻面').selectedPage = canRise(kind) ? '可升级' : '说明';
  for (const button of ['按钮_说明界面', '按钮_升级界面'] as const) front.tm(button).setClick(null, () => steps.turn(true));
}

function showPrice(front: FrontView, { refId, number }: Goods): void {
  const button = front.tm('按钮_招募');
  button.tm('组件_通用_资源').updateByRefId(refId);
  button.tm('文本_需要数量').text = BigNumberUtil.shotNumber(number);
  button.tmc('变灰').isOn = !Game.ModelMgr.ModelPlayer.isPropertyOKById(number, refId);
}

/** How far the soldier in training is, and how many there are. */
export function showTraining(front: FrontView, camp: Camp): void {
  const { maxProgress, progress } = Game.ModelMgr.ModelBaseBuilding.getBuildingProgressInfo(camp.row.id) ?? {};
  const bar = front.tm('进度条_兵营生产');
  bar.max = maxProgress || 1;
  bar.value = maxProgress ? progress! : 0;
  front.tm('icon').url = Game.RefMgr.RefGoods.getRef(soldierOf(camp)?.id ?? 0)?.littleIcon ?? '';
  front.tm('文本_士兵数量').fill({ count: queueOf(camp), most: levelRowOf(camp)?.totalProduct ?? 0 });
}

/** Answers the technology that leads to the next level. */
function showBack(back: BackView, { kind, level }: Entry, steps: Steps): number | undefined {
  back.tm('按钮_点击').setClick(null, () => steps.turn(false));
  if (!canRise(kind)) {
    back.tmc('内容').selectedPage = '说明';
    back.tm('文本_功能说明').text = kind.desc;
    return undefined;
  }
  const next = level + 1;
  back.tmc('内容').selectedPage = kind.maxLevel < next ? '满级' : '升级';
  back.tm('文本_当前级').fill({ level });
  back.tm('文本_目标级').fill({ level: next });
  const tech = Game.RefMgr.RefBaseBuildingLevel.getData({ id: kind.id, level: next }, false)?.buildCondition?.[0]?.refId;
  if (tech) back.tm('按钮_研究科技').setClick(null, async () => (await Game.CtrlMgr.getCtrlTech())?.showPanelTechLevelUp(tech));
  return tech;
}

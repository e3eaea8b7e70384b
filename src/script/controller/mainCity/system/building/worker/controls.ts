/*
 * Defines what can stand above a building: for each kind of control, a view, a function that wires
 * its buttons and one that brings it up to date. TopHandle chooses a key of CONTROLS, makes the
 * view once isWanted allows it, calls bind a single time, and from then on calls fill on every
 * update in which the control is wanted. The fill functions read the models and the handle afresh
 * each time and mostly just switch pages, so little is remembered here. Whether something already
 * moves is kept by the handle, in pulse.
 */
import type { ViewAddress, ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import { RefGame } from '../../../../../ref/RefGame';
import { NpcAnimotionState } from '../../npc/looks';
import { repairPrice } from './Actions';
import { bindForge, fillForge } from './forge';
import { fillMainSign } from './mainSign';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';
import type { TopHandle } from './TopHandle';

interface Control<A extends ViewAddress> {
  readonly view: A;
  bind(com: ViewAt<A>, sub: SubMainCityBuildBase): void;
  /** Every third frame while it is shown. */
  fill(com: ViewAt<A>, handle: TopHandle): void;
  /** It is hidden otherwise. */
  isWanted?(handle: TopHandle): boolean;
}

/**
 * Returns its argument unchanged. It exists for the types: A is inferred from view, so bind and
 * fill are checked against the parts of that very view.
 */
const control = <A extends ViewAddress>(control: Control<A>): Control<A> => control;

// ---- What is whole ----

const soldiersIn = ({ type, sub }: TopHandle): number =>
  type?.isSoldierBuild() ? Game.ModelMgr.ModelBaseBuilding.getBuildingSoldierCount(sub.com.id) : 0;

/** Some show their sign only while they are selected or at work. */
function hasSign(handle: TopHandle): boolean {
  const { type, sub } = handle;
  // Units have no type and so no sign. A long press takes the sign away too, which makes room for
  // the button that removes.
  if (!type?.data.outIcon || handle.isShowDelete()) return false;
  if (type.isMinju() && sub.system.isHarvesterAtWork) return false;
  // A clickOutIcon of 1 marks those that hide their sign when idle: an unselected barracks with
  // two soldiers in training shows it, an empty one doesn't.
  if (type.data.clickOutIcon !== 1 || handle.isSelected) return true;
  if (type.isSoldierBuild()) return soldiersIn(handle) > 0;
  return !!Game.ModelMgr.ModelBaseBuilding.getBuildingProgressInfo(sub.com.id);
}

/**
 * Whoever still has soldiers in training can't be removed, so a long press on a busy barracks
 * leaves it with no control at all.
 */
const canBeRemoved = (handle: TopHandle): boolean => handle.isShowDelete() && handle.canDelete && !soldiersIn(handle);

/** The button beside the sign, or instead of it. */
function extraOf(handle: TopHandle): '否' | '删除' | '集合' | '加速' {
  const { sub, type, isSelected } = handle;
  // Comes before speeding up, so a long press wins over selection. Only units can get the page for
  // gathering.
  if (canBeRemoved(handle))
    return !type && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('collection_soldier') ? '集合' : '删除';
  // Without this setting the needed level is 0, and a building of any level may speed up.
  const neededLevel = Game.RefMgr.RefGameConfig.setting('productSoldierSpeedUpLevel') ?? 0;
  return isSelected && soldiersIn(handle) && sub.com.level >= neededLevel ? '加速' : '否';
}

const whole = control({
  view: 'ui://mainCity/组件_建筑顶部操作',
  bind(com, { actions }) {
    // Soldiers stand beside it
    com.tm('按钮_建筑顶部操作').isRound = true;
    com.tm('按钮_建筑顶部操作').setClick(actions, actions.clickTopHandle);
    com.tm('按钮_加速').setClick(actions, actions.clickSpeed);
    com.tm('按钮_删除').setClick(actions, actions.clickDelete);
    com.tm('按钮_集合').setClick(actions, actions.collectionBuilding);
    com.tm('按钮_合成').setClick(actions, actions.clickCompose);
  },
  // For a unit, only a long press on itself leads to a control, since it never has a sign.
  isWanted: (handle) => hasSign(handle) || canBeRemoved(handle),
  fill(com, handle) {
    const { type, sub } = handle;
    const isSigned = hasSign(handle);
    const extra = extraOf(handle);
    const canMerge = !type && Game.ModelMgr.ModelSoldier.isRefIdCanHecheng(sub.com.refId);
    com.tmc('显示其他').selectedPage = extra;
    // The first that applies wins: sign, merging, gathering, nothing. A selected barracks that
    // trains gets '是' here and '加速' as its extra.
    com.tmc('显示操作').selectedPage = isSigned ? '是' : canMerge ? '合成' : extra === '集合' ? '士兵' : '否';
    if (isSigned) fillMainSign(com.tm('按钮_建筑顶部操作'), handle);
  },
});

// ---- What waits for something else first ----

const removalOf = (handle: TopHandle): '删除' | '修理' => (handle.isShowDelete() && handle.canDelete ? '删除' : '修理');

/** The tutorial brings the witch, who lies on the ground at first. */
function hasRepairer({ sub }: TopHandle): boolean {
  const { witch } = sub.system;
  // A witch who lies on the ground counts as none, so no repair is offered yet.
  return !!witch && witch.npcState !== NpcAnimotionState.die;
}

const damaged = control({
  view: 'ui://mainCity/组件_建筑顶部操作_维修',
  bind(com, { actions }) {
    com.tm('按钮_建筑顶部操作').setClick(actions, actions.onClickFix);
    com.tm('按钮_建筑顶部操作', '组件_价格', 'title').text = repairPrice();
    com.tm('按钮_删除').setClick(actions, actions.clickDelete);
  },
  // Removing needs no witch, so a long press brings the control up even without her.
  isWanted: (handle) => hasRepairer(handle) || removalOf(handle) === '删除',
  fill(com, handle) {
    com.tmc('显示操作').selectedPage = removalOf(handle);
  },
});

/** A relic that a key opens. */
const treasure = control({
  view: 'ui://mainCity/组件_建筑顶部操作_宝藏',
  bind(com, { actions }) {
    com.tm('按钮_建筑顶部操作', 'loader2').url = `${RefGame.resPath}img_icon_baozangwajue.png`;
    com.tm('按钮_建筑顶部操作').setClick(actions, actions.onClickBaozang);
    com.tm('按钮_删除').setClick(actions, actions.clickDelete);
  },
  fill(com, handle) {
    const { actions } = handle.sub;
    const sign = com.tm('按钮_建筑顶部操作');
    const key = actions.treasureKey;
    com.tmc('显示操作').selectedPage = removalOf(handle);
    // The first call after the control is made passes, because the handle's pulse state is still
    // undefined. Later calls pass only when a key has come or gone, so the picture and the effect
    // aren't set anew on each update.
    if (!handle.pulse(sign, !!key)) return;
    sign.tmc('可领取').isOn = !!key;
    if (key) {
      sign.tm('loader').url = RefGame.urlOf(key.icon);
      void actions.addBaozangOpenEff();
    } else actions.removeBaozangOpenEff();
  },
});

/** The present of a new era. */
const present = control({
  view: 'ui://mainCity/组件_建筑顶部操作_礼物',
  // The refId is that of the building: the nested com belongs to sub, not to the view in the first
  // parameter.
  bind(com, { actions, com: { refId } }) {
    const { RefGoods, RefTimeChangeBuilding } = Game.RefMgr;
    const { era: id } = Game.ModelMgr.ModelPlayer;
    const goods = RefTimeChangeBuilding.getData({ id, baseBuildingRefId: refId }, false)?.rewards[0];
    com.tm('按钮_建筑顶部操作', 'loader').url = (goods && RefGoods.getRef(goods.refId)?.icon) ?? '';
    com.tm('按钮_建筑顶部操作').setClick(actions, actions.onGetPresent);
    com.tm('按钮_删除').setClick(actions, actions.clickDelete);
  },
  fill(com, handle) {
    com.tmc('显示操作').selectedPage = removalOf(handle);
  },
});

const forge = control({ view: 'ui://mainCity/组件_建筑顶部操作_英雄装备', bind: bindForge, fill: fillForge });

/** By what a building waits for. */
export const CONTROLS = { whole, damaged, treasure, present, forge };
/**
 * A new entry in CONTROLS widens this type by itself, but is shown only once TopHandle.choose
 * answers with its name.
 */
export type ControlKind = keyof typeof CONTROLS;

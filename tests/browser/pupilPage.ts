import { stage } from '../../src/engine';
import { Component } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';
import type { Spot } from '../kit/sight';
import { CmdTaskStatusEnum } from '../../src/netProto/CmdInterface';
import type { UIMainTask } from '../../src/script/controller/hud/task/UIMainTask';
import { FW, Game } from '../../tools/tour/client';
import { pass } from '../../tools/tour/time';

// Runs in the page of the running game, beside it

export { pass };

/** What a player does next who has never seen such a game: he taps what is pointed at, or drags as he is shown. */
export interface Touch {
  readonly at: Spot;
  /** Where he lets go, else it is a tap. */
  readonly to?: Spot;
  readonly why: string;
}

/** Section that begins there. */
const WORLD = 1100;

/** These close panels, the first one that is there. */
const WAYS_OUT = ['按钮_跳过', '按钮_继续', '按钮_关闭', '按钮_返回', '按钮_确定'];

const middleOf = (object: UIObject): Spot => onPage(object.localToGlobal(object.width / 2, object.height / 2));

function onPage({ x, y }: Spot): Spot {
  const spot = stage.pageTransform.apply({ x, y });
  return { x: spot.x, y: spot.y };
}

function search(object: UIObject, name: string): UIObject | undefined {
  if (!object.visible || !object.shownByPage) return undefined;
  if (object.name === name) return object;
  if (!(object instanceof Component)) return undefined;
  for (const child of object.children.toReversed()) {
    const found = search(child, name);
    if (found) return found;
  }
  return undefined;
}

/** The frame around what a step waits for. */
function framed(): Touch | undefined {
  const frame = search(FW.GameSceneMgr.guideRoot, 'guide_rect');
  return frame && { at: middleOf(frame), why: 'frame' };
}

function pointedAt(): Touch | undefined {
  const parent = Game.CtrlMgr.CtrlGuide.getCustomGuideComParent();
  const finger = parent?.reallyShown ? parent.children.at(-1) : undefined;
  return finger && { at: onPage(parent!.localToGlobal(finger.x, finger.y)), why: `finger ${parent!.name}` };
}

function shownMerge(): Touch | undefined {
  const { hint, mainCity } = Game.CtrlMgr.CtrlMainCity;
  const way = hint.isShowHeChengGuide && Game.onMainCity ? mainCity?.guideFinger?.['shown'] : undefined;
  if (!way) return undefined;
  const [startX, startY, endX, endY] = way.split(',').map(Number) as [number, number, number, number];
  const spotOf = (x: number, y: number): Spot => {
    const place = mainCity!.tileMapInfo.getMapPosByGridPos(x, y);
    return onPage(mainCity!.getStageXYByMapXY(place.x, place.y));
  };
  return { at: spotOf(startX, startY), to: spotOf(endX, endY), why: 'merge' };
}

/** Somebody speaks, or there is something to be read. */
function toClose(): Touch | undefined {
  const panel = FW.GamePanelMgr.getRunningGamePanel();
  if (PASSING.includes(panel?.className ?? '')) return undefined;
  const ways = ASKING.includes(panel?.className ?? '') ? ['按钮_确定'] : WAYS_OUT;
  const way = panel && ways.map((name) => search(panel.container, name)).find(Boolean);
  if (way) return { at: middleOf(way), why: `${panel.className} ${way.name}` };
  return panel && { at: onPage({ x: stage.width / 2, y: stage.height - 20 }), why: panel.className };
}

/** What they ask is part of the way, or whether he means what he has tapped. */
const ASKING = ['PanelPlayerSelectFlag', 'PanelPlayerRegisterZone', 'PanelTip'];

/** They open and close by themselves. */
const PASSING = ['PanelMainWorldChange', 'PanelDance'];

/** Also while two things merge. */
const isMoving = (): boolean =>
  FW.GameSceneMgr.taskQueue.getIsRunning() ||
  FW.GamePanelMgr.isWorking() ||
  Game.ModuleMgr.isAwaitModule ||
  Game.ModelMgr.ModelBaseBuilding.isHaveAwaitbuildle ||
  !Game.isShow;

/** A reward for what he has done, or the world that he has heard of. */
function byHimself(): Touch | undefined {
  const world = Game.onMainCity && left()[0] === WORLD && search(FW.GameUIMgr.gcomponent, '按钮_世界');
  if (world) return { at: middleOf(world), why: 'world' };
  const { ModelTask } = Game.ModelMgr;
  if (ModelTask.getCurrentMainTask()?.cmdTaskStatusEnum !== CmdTaskStatusEnum.TaskStatus_complete) return undefined;
  const bar = FW.GameUIMgr.getGameUIByClassName('UIMainTask') as UIMainTask | undefined;
  return bar?.isVisible() ? { at: middleOf(bar.getGuideCom()), why: 'reward' } : undefined;
}

function nextTouch(isTaught: boolean, isImpatient: boolean): Touch | undefined {
  const film = FW.GamePanelMgr.getGamePanelByClassName('PanelGuideAni');
  const skip = film && search(film.container, '组件_按钮');
  if (skip) return { at: middleOf(skip), why: 'film' };
  const frame = framed();
  if (frame) return frame;
  const panel = FW.GamePanelMgr.getRunningGamePanel();
  if (!panel) return isTaught ? (pointedAt() ?? shownMerge()) : byHimself();
  // The next step may be about this one
  return isTaught && panel.className !== 'PanelDialog' && !isImpatient ? undefined : toClose();
}

export interface Sight {
  readonly isOut?: boolean;
  readonly touch?: Touch | undefined;
  /** Section and step. */
  readonly lesson: string;
  readonly isBusy?: boolean;
  /** A lost connection, and what a lesson waits for, come by the time of day. */
  readonly isWaiting?: boolean;
  /** Parts of the tutorial that are still to come. */
  readonly left: readonly number[];
}

/** Whoever is impatient closes what is open though somebody teaches him. */
export function look(isImpatient: boolean): Sight {
  if (Game.onLogin) return { isOut: true, lesson: '', left: [NaN] };
  const { run, section } = Game.CtrlMgr.CtrlGuide.getRunningGuideSectionMgr() ?? {};
  const isBusy = isMoving();
  const touch = isBusy ? undefined : nextTouch(!!run, isImpatient);
  return {
    isBusy,
    isWaiting: !Game.AppNetwork.isCanSendAndNotReconnecting(true) || (!!run && !touch),
    touch,
    lesson: run ? `${section!.id}.${run.step.id}` : '',
    left: left(),
  };
}

const left = (): number[] =>
  Game.RefMgr.RefGuideSection.getTlRef()
    .map(({ data }) => data)
    .filter(({ id, triggerType }) => triggerType === 0 && !Game.ModelMgr.ModelGuide.getIsFinish(id))
    .map(({ id }) => id);

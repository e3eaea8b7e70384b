import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { FINISHED } from '../../../model/ModelGuide';
import type { Commands, Run, Steps } from '../Run';
import { pause, result, until } from '../waits';

const nothing = (): void => {};

/** Hints that screens make up have no section. */
function save({ section }: Run, step: number): void {
  if (section.id && !Game.ModelMgr.ModelGuide.getIsFinish(section.id)) void Game.ModelMgr.ModelGuide.saveGuide(section.id, step);
}

/** How a section goes on, and what the server hears of it. */
export const commands = {
  *delay({ time = 0 }: { readonly time?: number }): Steps {
    if (time > 0) yield* pause(time);
  },

  /** What the last "click" has led to: only if that has failed, the step goes on. */
  *clickResult(_params: object, run: Run): Steps {
    const { click } = run;
    if (!click) return void (run.hasGivenUp = true);
    yield* until(() => click.result !== undefined);
    run.isStepOver = click.result!;
  },

  quitGuide(_params: object, run: Run): void {
    run.hasGivenUp = true;
  },

  saveGuide: (_params: object, run: Run): void => save(run, run.step.id),
  finishGuide: (_params: object, run: Run): void => save(run, FINISHED),

  guideCollect: ({ collect }: { readonly collect?: string }): void => Game.ModelMgr.ModelGuide.collect(collect),

  /** Shows what the step brings. The server gives it when the step is saved. */
  *rewards(_params: object, run: Run): Steps {
    const goods = Game.RefMgr.getGuideRewardByRefGuideStep(run.step);
    if (goods?.length) yield* result(Game.CtrlMgr.CtrlTip.showPanelShowReward(goods));
  },

  *unlockMass({ massId }: { readonly massId: number }, run: Run): Steps {
    // The answer may have been lost, or the page loaded anew
    if (Game.ModelMgr.ModelBaseMass.isBaseMassUnlock(massId)) return;
    const answer = yield* result(Game.AppNetwork.send('CmdBaseOpenReqMsg', { baseMassId: massId, isGuide: false }));
    if (answer) Game.AppSdk.sendAdjustEvent('Unlock_Space');
    else run.hasGivenUp = run.needsRest = true;
  },

  *createBuildBatch(params: Batch, run: Run): Steps {
    const places = placesOf(params);
    const isRefused = !places?.length || !(yield* result(build(places, params, run)));
    if (!places?.length) Game.showTip(FW.G_W('已经没有空闲位置'));
    if (isRefused) run.hasGivenUp = run.needsRest = true;
  },

  // Tables may say these, and nothing follows
  checkGuide: nothing,
  wait: nothing,
  setAppUI: nothing,
  setHeChengOne: nothing,
} satisfies Commands;

interface Thing {
  readonly refId: number;
  readonly level: number;
  readonly gx: number;
  readonly gy: number;
}

interface Batch {
  readonly tlBuild?: readonly Thing[];
  readonly tlSoldier?: readonly Thing[];
  /** 1: only the first one, where the player looks, and the section goes on. Else this is its end. */
  readonly once?: number;
  /** Steps that are done with that; else this one. */
  readonly stepRefId?: number;
  /** 1: they come as what has been merged does. */
  readonly showEffect?: number;
}

interface Place {
  readonly refId: number;
  readonly level: number;
  readonly cmdBaseBuildingLocation: { readonly x: number; readonly y: number };
}

/** Nothing when the city is full. */
function placesOf({ once, tlBuild, tlSoldier }: Batch): readonly Place[] | undefined {
  const things = tlBuild ?? tlSoldier ?? [];
  const placed = ({ level, refId }: Thing, cell: { readonly x: number; readonly y: number }): Place => ({
    refId,
    level,
    cmdBaseBuildingLocation: { x: cell.x, y: cell.y },
  });
  if (once !== 1) return things.map((thing) => placed(thing, { x: thing.gx, y: thing.gy }));
  const [first] = things;
  const cell = first && Game.CtrlMgr.CtrlMainCity.mainCity?.cells.getStageCenterCanCreateBuildingGridPos(first.refId);
  return cell && [placed(first, cell)];
}

async function build(places: readonly Place[], { once, showEffect, stepRefId }: Batch, { section, step }: Run): Promise<boolean> {
  const { ModelBaseBuilding, ModelGuide } = Game.ModelMgr;
  const name = 'CmdBaseBuildingBatchBuildReqMsg';
  const done = once === 1 ? (stepRefId ?? step.id) : FINISHED;
  const send = () => Game.AppNetwork.send(name, { tlCmdBaseBuildingCreate: places, guide: true });
  const answer = await ModelGuide.saveWith(name, section.id, done, send);
  if (!answer) return false;
  if (showEffect === 1 && answer.cmdSoldierCacheAppMsg) {
    const soldiers = GameCacheMgr.instance.parseCacheData(answer.cmdSoldierCacheAppMsg);
    Game.CtrlMgr.CtrlMainCity.mainCity?.building?.listenSoldierNew(soldiers.map(({ id }) => id));
  }
  if (answer.CmdBaseCacheAppMsg) ModelBaseBuilding.updateCmdBaseOfCmdBaseDwellings();
  return true;
}

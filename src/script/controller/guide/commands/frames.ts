import { FW } from '../../../../framework/FW';
import type { GameActivity } from '../../../../framework/gsm/GameActivity';
import type { UIObject } from '../../../../uikit';
import { Game } from '../../../Game';
import { FINISHED } from '../../../model/ModelGuide';
import { find } from '../clicks/targets';
import type { TargetParams } from '../clicks/targets';
import type { GuideTip } from '../dialogs/PanelGuideTip';
import { areaOf } from '../Marker';
import type { Commands, Run, Steps } from '../Run';
import { isOpen, isSettled, named, result, timeNow, until } from '../waits';

interface FrameParams extends Omit<TargetParams, 'cname'> {
  /** Of a panel or a part of the HUD, which comes back where it is hidden. It knows what is framed unless `tlTlName` says so. */
  readonly className: string;
  /** Words beside it. */
  readonly tip?: GuideTip['tip'];
}

interface Framed {
  /** Whether the player has already got what he was shown. */
  isLessonOver?(): boolean;
}

/** Milliseconds for which a view may still open what is to be framed. After that all of it is. */
const PATIENCE = 3000;

function show(className: string): void {
  const part = FW.GameUIMgr.getGameUIByClassName(className);
  if (part && !part.isVisible()) part.setVisible(true);
  if (part && Game.ModelMgr.ModelPlayer.isHideWorldUI) Game.CtrlMgr.CtrlUI.showWorldUI();
}

/** Frames around what somebody talks about. They go with their view, or with the section. */
export const commands = {
  *showGuildEffect({ className, tip, ...params }: FrameParams, run: Run): Steps {
    show(className);
    if (isOpen(className)) yield* until(() => !isOpen(className) || isSettled(className));
    let target: UIObject | undefined;
    const end = timeNow() + PATIENCE;
    while (named(className) && !(target = yield* find({ ...params, cname: className }, run)) && timeNow() < end) yield;
    const view = named(className);
    const framed = target ?? (view?.com as UIObject | undefined);
    if (!view || !framed) return;
    run.frames.get(className)?.();
    const frame = FW.PackageMgr.getOrCreateCom2('ui://guide/组件_新手引导_方框')!;
    const follow = (): void => {
      if (!framed.displayObject) return;
      const { height, width, x, y } = areaOf(framed);
      const place = view.container.globalToLocal(x, y);
      frame.setSize(width, height);
      frame.setXY(place.x, place.y);
    };
    frame.touchable = false;
    view.container.addChild(frame);
    follow();
    frame.loop(1, frame, follow);
    run.frames.set(className, () => {
      frame.stopLoop();
      if (!frame.destroyed) FW.PackageMgr.returnToPool2(frame);
    });
    if (tip) yield* result(Game.CtrlMgr.CtrlGuide.showPanelGuideTip({ tip, com: framed }));
  },

  removeGuildEffect({ className }: { readonly className: string }, run: Run): void {
    run.frames.get(className)?.();
    run.frames.delete(className);
    const view: (GameActivity & Framed) | undefined = named(className);
    if (!view?.isLessonOver?.()) return;
    void Game.ModelMgr.ModelGuide.saveGuide(run.section.id, FINISHED);
    run.hasGivenUp = true;
  },
} satisfies Commands;

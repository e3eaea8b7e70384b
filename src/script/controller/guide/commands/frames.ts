import { stage } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { UIObject } from '../../../../uikit';
import { Game } from '../../../Game';
import { find } from '../clicks/targets';
import type { TargetParams } from '../clicks/targets';
import { areaOf } from '../Marker';
import type { Commands, Run, Steps } from '../Run';
import { isOpen, isSettled, until } from '../waits';

interface FrameParams extends Omit<TargetParams, 'cname'> {
  /** Of a panel or a part of the HUD; all of it is framed unless `tlTlName` leads to something. */
  readonly className: string;
  /** Words beside it: above with the type "top", else below. */
  readonly tip?: { readonly desc: string; readonly type?: string };
}

/** Pixels around the words. */
const GAP = 16;

/** Frames around what somebody talks about, with words if need be. They go with their view, or with the section. */
export const commands = {
  *showGuildEffect({ className, tip, ...params }: FrameParams, run: Run): Steps {
    if (isOpen(className)) yield* until(() => !isOpen(className) || isSettled(className));
    const view = FW.GameSceneMgr.searchGameActivity(className);
    const target = (yield* find({ ...params, cname: className }, run)) ?? (view?.com as UIObject | undefined);
    if (!view || !target) return;
    run.frames.get(className)?.();
    const frame = FW.PackageMgr.getOrCreateCom2('ui://guide/组件_新手引导_方框')!;
    const { height, width, x, y } = areaOf(target);
    const place = view.container.globalToLocal(x, y);
    frame.touchable = false;
    frame.setSize(width, height);
    frame.setXY(place.x, place.y);
    view.container.addChild(frame);
    const shown: UIObject[] = [frame];
    if (tip) {
      const words = FW.PackageMgr.getOrCreateCom2('ui://guide/组件_新手引导_提示')!;
      words.touchable = false;
      words.tm('title').text = Game.ModelMgr.ModelGuide.getTextByKey(tip.desc);
      view.container.addChild(words);
      const left = Math.max(GAP, Math.min(x + (width - words.width) / 2, stage.width - words.width - GAP));
      const top = tip.type === 'top' ? y - words.height - GAP : y + height + GAP;
      const at = view.container.globalToLocal(left, top);
      words.setXY(at.x, at.y);
      shown.push(words);
    }
    run.frames.set(className, () => {
      for (const each of shown) if (!each.destroyed) FW.PackageMgr.returnToPool2(each);
    });
  },

  removeGuildEffect({ className }: { readonly className: string }, { frames }: Run): void {
    frames.get(className)?.();
    frames.delete(className);
  },
} satisfies Commands;

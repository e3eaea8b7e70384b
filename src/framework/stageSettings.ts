import { client, fittedSize, platform, stage } from '../engine';
import type { StageSettings } from '../engine';
import { boot } from './boot';
import { EngineUtil } from './EngineUtil';

/**
 * How the stage lies on the screen: on phones it has the proportions that the screen has at the start, and stands upright
 * however they are held; elsewhere it has those of the design. Some editions want the screen's proportions everywhere.
 */
export function stageSettings(fitsAll = false): Partial<StageSettings> {
  const { mobile } = platform;
  const size = mobile || fitsAll ? fittedSize(client) : { width: stage.designWidth, height: stage.designHeight };
  // Mini-game hosts slow it down by themselves
  const frameRate = EngineUtil.onQQOrWxGame || boot._customFps_ ? 60 : 30;
  // Mini-game hosts show the canvas on their whole screen, whatever its shape
  const scaleMode = mobile && EngineUtil.onMiniGame ? 'stretch' : 'showAll';
  return { ...size, scaleMode, upright: mobile, align: 'center', valign: 'middle', frameRate };
}

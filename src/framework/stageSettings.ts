import { client, fittedSize, platform, stage } from '../engine';
import type { StageSettings } from '../engine';
import { boot } from './boot';
import { EngineUtil } from './EngineUtil';

/**
 * How the stage lies on the screen: on phones it fills it, upright however they are held; elsewhere the whole design is
 * shown with its proportions. Some editions want the screen's proportions everywhere.
 */
export function stageSettings(fitsAll = false): Partial<StageSettings> {
  const { mobile } = platform;
  const size = mobile || fitsAll ? fittedSize(client) : { width: stage.designWidth, height: stage.designHeight };
  // Mini-game hosts slow it down by themselves
  const frameRate = EngineUtil.onQQOrWxGame || boot._customFps_ ? 60 : 30;
  return { ...size, scaleMode: mobile ? 'stretch' : 'showAll', upright: mobile, align: 'center', valign: 'middle', frameRate };
}

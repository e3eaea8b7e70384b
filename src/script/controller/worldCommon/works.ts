import { FW } from '../../../framework/FW';
import { StringUtil } from '../../../framework/utils/StringUtil';
import type { CmdWorldResBuilding } from '../../../netProto/messages';
import type { WorldType } from '../../ref/rows/world';
import { Game } from '../../Game';

// What the server is asked to do with works on a field
export const BUILD = 0;
const TEAR_DOWN = 1;

type Works = Pick<CmdWorldResBuilding, 'worldType' | 'x' | 'y'>;

/** What can be built on a field. */
export function worksOn(fieldType: number): WorldType | undefined {
  const { RefWorldType, RefWorldTypeKey } = Game.RefMgr;
  const field = RefWorldType.getData(fieldType);
  return field && RefWorldTypeKey.getData(`${field.key}_build`);
}

/** Gives up the player's works once he has agreed, and goes on when they are gone. */
export function askToTearDown(works: Works, isBuilding: boolean, goOn?: () => unknown): void {
  const { worldType, x, y } = works;
  const tip = isBuilding ? FW.G_W('放弃建造中的设施将无法获得资源返还，确定放弃吗') : lossOf(worldType);
  const tearDown = async (): Promise<void> => {
    if (await Game.AppNetwork.send('CmdWorldResBuildingBuildReqMsg', { x, y, operateType: TEAR_DOWN })) goOn?.();
  };
  if (tip) void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: tearDown });
}

function lossOf(fieldType: number): string | undefined {
  const works = worksOn(fieldType);
  return works && StringUtil.formatS(FW.G_W('%s被摧毁后，所有部队将立即返回至主城，确定摧毁吗'), [works.name]);
}

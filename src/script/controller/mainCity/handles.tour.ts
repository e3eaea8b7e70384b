import { FW } from '../../../framework/FW';
import type { CmdBaseBuilding } from '../../../netProto/messages';
import { Game } from '../../Game';
import { needed } from '../../press.tour';
import type { Screens } from '../../screens';
import { EntityMainCityBuilding } from './entity/EntityMainCityBuilding';
import type { BuildingRow } from './entity/EntityMainCityBuilding';
import { MainCity } from './MainCity';
import { MainCitySelectData } from './MainCitySelectData';

/** Until the camera is there. */
const ARRIVAL = 300;

/** Brings the camera to something and selects it; `isPressed` as if a finger had lain on it for long. */
async function show(found: BuildingRow | undefined, isPressed = false): Promise<void> {
  const row = needed(found, 'such thing in the city');
  await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
  const city = MainCity.instance!;
  city.cameraAtGridPos(row.cmdBaseBuildingLocation.x, row.cmdBaseBuildingLocation.y);
  await FW.Task.delay(ARRIVAL);
  const entityId = EntityMainCityBuilding.getBuildEntityId(row.refId, row.id);
  city.switchToSelect(entityId);
  const { refId, level } = row;
  if (isPressed) Object.assign(MainCitySelectData.instance.longPressOKEntityData, { entityId, refId, level });
  await FW.Task.delay(ARRIVAL);
}

const building = (key: string): CmdBaseBuilding | undefined => Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(key);

export const screens: Screens = {
  barracks: () => show(building('bingying')),
  removal: () => show(building('minju'), true),
  forge: () => show(building('duanzaochang')),
  relic: () => show(building('baozang_8')),
  decoration: () => show(Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding()[1]),
  tree: () => show(building('yaoqianshu')),
  bank: () => show(building('jinrongzhongxin')),
  trainee: () => {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const rows = ModelBaseBuilding.getProductSodlierIdList().map(({ soldierId }) =>
      ModelBaseBuilding.getCmdBaseBuilding(soldierId),
    );
    // Others train for the soldier store
    return show(rows.find((row) => row && row.cmdBaseBuildingLocation.x > 0));
  },
};

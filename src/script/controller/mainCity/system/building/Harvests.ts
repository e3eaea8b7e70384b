import type {
  CmdBaseBuilding,
  CmdBaseBuildingProductGetRspMsg,
  CmdBaseBuildingProductBatchGetRspMsg,
} from '../../../../../netProto/messages';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** Gold that flies to the harvester, and soldiers who leave their barracks. */
export class Harvests {
  constructor(protected readonly system: SystemMainCityBuilding) {}

  showBuildHarvesterHarvest(_harvest?: {
    readonly cmdBaseBuilding: CmdBaseBuilding;
    readonly tlCmdBaseBuilding: readonly CmdBaseBuilding[];
  }): void {}
  onCmdBaseBuildingProductGetRspMsg(_answer: CmdBaseBuildingProductGetRspMsg | CmdBaseBuildingProductBatchGetRspMsg): void {}
}

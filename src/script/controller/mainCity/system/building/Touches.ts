import { foremostAt } from '../../../../../engine';
import type { UIObject } from '../../../../../uikit';
import { Game } from '../../../../Game';
import type { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** Layers of signs and of pictures, the highest first. */
const SIGNS = ['buildingTopHandleFlag', 'buildStatusFlag_progress', 'buildStatusFlag_img'];
const PICTURES = ['zorderBuildMove', 'default'];

/** Finds what a finger touches in the city: what is seen there. Places are those of the stage. */
export class Touches {
  constructor(private readonly system: SystemMainCityBuilding) {}

  find(x: number, y: number): EntityMainCityBuilding | undefined {
    const sign = this.signAt(x, y);
    if (sign) return this.ownerOf(sign);
    // Clouds over closed land hide all else
    if (this.system.ecs.baseMass?.coveredAt(x, y)) return undefined;
    const seen = this.topmost(PICTURES, x, y);
    return seen ? this.ownerOf(seen) : this.groundAt(x, y);
  }

  /** A sign, or else the foremost picture. */
  seenAt(x: number, y: number): UIObject | undefined {
    return this.signAt(x, y) ?? this.topmost(PICTURES, x, y);
  }

  /** Also one that is a button. */
  signAt(x: number, y: number): UIObject | undefined {
    return this.topmost(SIGNS, x, y);
  }

  private topmost(layers: readonly string[], x: number, y: number): UIObject | undefined {
    for (const name of layers) {
      const { children } = this.system.getGCompont(name)!;
      const nodes = children.map(({ displayObject }) => displayObject!);
      const found = children[foremostAt(nodes, x, y)];
      if (found) return found;
    }
    return undefined;
  }

  /** None for a ruin whose building the player hasn't got yet. */
  private ownerOf(seen: UIObject): EntityMainCityBuilding | undefined {
    return this.system.getEntityList().find(({ id }) => this.system.getSub(id)?.owns(seen));
  }

  /** Between pictures, whoever stands there has some room around him. A floor only where nothing stands. */
  private groundAt(x: number, y: number): EntityMainCityBuilding | undefined {
    const { ecs } = this.system;
    const [mapX, mapY] = [ecs.getMapXByStageX(x), ecs.getMapYByStageY(y)];
    const hits = this.system.getEntityList().filter((entity) => entity.isClickPoint(mapX, mapY));
    return hits.find(({ com }) => !Game.RefMgr.RefGoods.isBuildFloor(com.refId)) ?? hits[0];
  }
}

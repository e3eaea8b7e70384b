// Nothing here runs: the systems of a world need no casts, and the type check fails when one of these slips passes.
import type { ECSApp } from '../../src/script/base/ecs/ECSApp';
import { EntityApp } from '../../src/script/base/ecs/EntityApp';
import { SubApp } from '../../src/script/base/ecs/SubApp';
import { SystemApp } from '../../src/script/base/ecs/SystemApp';

declare class City extends ECSApp<Thing> {
  zoom: number;
}

abstract class Thing extends EntityApp {
  /**
   * `declare` narrows the type to City and emits no field; a real one could reset, during
   * construction, what a base class had put there.
   */
  declare readonly ecs: City;
  abstract covers(x: number, y: number): boolean;
}

declare class House extends Thing {
  level: number;
  /**
   * Taking fewer parameters than the abstract method is allowed, so callers that pass x and y
   * still fit.
   */
  covers(): boolean;
}

class SubThing<S extends SystemCity = SystemCity, E extends Thing = Thing> extends SubApp<S, E> {
  isInMiddle(): boolean {
    // Reaches the city by two ways, through the system type S and through the entity type E; both
    // must give a City with its zoom.
    return this.entity.covers(this.ecs.zoom, this.entity.ecs.zoom);
  }
}

class SubHouse extends SubThing<SystemHouse, House> {
  grow(): void {
    this.entity.level += this.system.pace;
  }
}

class SubCastle extends SubHouse {}

class SystemCity extends SystemApp<City> {
  touched(x: number, y: number): Thing | undefined {
    return this.getEntityList().find((thing) => thing.covers(x, y));
  }
}

class SystemHouse extends SystemCity {
  readonly pace = 1;

  override getSubConstructor({ level }: House): typeof SubHouse {
    // Level 6 gets a SubCastle, level 5 still a SubHouse. A subclass fits the declared return type
    // as long as its constructor does.
    return level > 5 ? SubCastle : SubHouse;
  }

  grow(id: number): House | undefined {
    const house = this.getEntity(id);
    // With a pace of 1, level 4 grows to 5 and stays there. The house comes back whether it grew
    // or not.
    if (house && house.level < 5) this.getSub(id)?.grow();
    return house;
  }
}

export function slips(city: City, houses: SystemHouse): void {
  city.getEntity(7)?.covers(1, 2);
  city.getSystem(SystemHouse)?.getEntity(7)?.level.toFixed();
  // @ts-expect-error not everything is a house
  city.getEntity(7)?.level.toFixed();
  // @ts-expect-error what a house is
  houses.getEntityList()[0]?.storeys.toFixed();
}

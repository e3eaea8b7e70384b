import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** Gathers equal soldiers around one of them. */
export class Muster {
  constructor(protected readonly system: SystemMainCityBuilding) {}

  async collectionBuilding(_id: number): Promise<void> {}
}

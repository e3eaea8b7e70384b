import type { SubMainCityBuildBase } from './SubMainCityBuildBase';

/** What the buttons of a building do. */
export class Actions {
  constructor(protected readonly sub: SubMainCityBuildBase) {}

  async clickTopHandle(): Promise<boolean> {
    return false;
  }
  async doDelete(_remember = true): Promise<boolean> {
    return false;
  }
  /** After the witch has done her work. */
  showRepairEnd(): void {}
  /** Takes the present of a new era. */
  onGetPresent(): void {}
  showPanelRepairFactory(_soldierId?: number): void {}
}

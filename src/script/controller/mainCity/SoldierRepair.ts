/** Repairs of soldiers, with or without the witch. */
export class SoldierRepair {
  /** Offers a repair without loss if that suits, else repairs. */
  async showPanelExclusiveRepair(_id: number, _type = 1, _withWitch = true): Promise<void> {}
  /** 1: the usual repair, 2: one earned with a video. */
  soldierFix(_id: number, _type = 1, _withWitch = false): void {}
}

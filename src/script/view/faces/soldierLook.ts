/** How soldiers are drawn: what they do, on which side they stand, and where they are shown. */
export enum SoldierActionType {
  idle,
  move,
  attack,
}

export enum SoldierType {
  def,
  attack,
}

export enum SoldierShowType {
  battle,
  center,
  mainCity,
  other,
}

/** How soldiers are drawn: what they do, on which side they stand, and where they are shown. */
export enum SoldierActionType {
  idle,
  move,
  attack,
  /** Stands or hovers, seen from close by. */
  present,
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

export enum RepairSlotStatus {
  IDLE,
  WAITTING_REPAIR,
  REPAIRING,
  /** Not the player's yet. */
  LOCKED,
}

export enum RepairButtonType {
  all_fix,
  all_speed,
  lock,
  one_fix,
  one_speed,
}

/** For the chosen place alone. */
const OWN: Partial<Record<RepairSlotStatus, RepairButtonType>> = {
  [RepairSlotStatus.WAITTING_REPAIR]: RepairButtonType.one_fix,
  [RepairSlotStatus.REPAIRING]: RepairButtonType.one_speed,
  [RepairSlotStatus.LOCKED]: RepairButtonType.lock,
};

/** What can be done: first for all soldiers, unless the chosen place may have the only one, then for that place. */
export function buttonsFor(places: readonly RepairSlotStatus[], chosen: number | undefined): RepairButtonType[] {
  const { REPAIRING, WAITTING_REPAIR } = RepairSlotStatus;
  const busy = places.filter((status) => status === WAITTING_REPAIR || status === REPAIRING);
  const buttons: RepairButtonType[] = [];
  if (busy.length && (busy.length > 1 || chosen === undefined))
    buttons.push(busy.includes(WAITTING_REPAIR) ? RepairButtonType.all_fix : RepairButtonType.all_speed);
  const own = chosen === undefined ? undefined : OWN[places[chosen]!];
  if (own !== undefined) buttons.push(own);
  return buttons;
}

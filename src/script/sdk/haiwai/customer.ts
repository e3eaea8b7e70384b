import { FW } from '../../../framework/FW';
import { Game } from '../../Game';

/** From this VIP level on players talk to people; others read answers first. */
const TALKS = 2;

/** The player, as the customer service wants to know him. */
export interface Customer {
  readonly id: string;
  readonly name: string;
  readonly level: string;
  readonly vip: string;
  readonly server: string;
  /** As the service calls it. */
  readonly language: string | undefined;
}

export function getCustomer(): Customer | undefined {
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
  if (!player) return undefined;
  return {
    id: String(player.id),
    name: player.name,
    level: String(player.level),
    vip: String(player.vipLevel),
    server: String(Game.AppSdk.getEnterServerId()),
    language: Game.RefMgr.RefMLInfo.getData(FW.SdkConfig.getLanguage())?.kefuFlag,
  };
}

export const isTalking = ({ vip }: Customer): boolean => Number(vip) >= TALKS;

/** How often he has paid. */
export async function countPayments(): Promise<string> {
  return (await Game.ModelMgr.ModelRecharge.getRechargeAccumInfo())?.rechargeCount || '0';
}

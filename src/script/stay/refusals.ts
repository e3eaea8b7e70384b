import { FW } from '../../framework/FW';

/** Of an answered login. */
export const NO_ROLE = 1;
const CLOSED = [2, 4];

/** What the player reads when an answered login doesn't bring him in. */
export function wordsFor(status: number): string {
  if (status === NO_ROLE) return FW.G_W('该服务器上已没有你的角色');
  return CLOSED.includes(status) ? FW.G_W('服务器维护中') : FW.G_W('登录已失效，请重新登录');
}

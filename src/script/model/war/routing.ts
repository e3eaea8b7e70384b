import type { Pushes, Requests } from '../../../netProto/messages';
import { Game } from '../../Game';

/** The connection to the home server, or that to the enemy's. */
type Connection = 0 | 1;

/**
 * What has a way of its own during a war between servers: through the home server, through the one with the player's city, or
 * through the one whose world is on the map. The other connection ignores it.
 */
const CARRIED = {
  home: ['CmdWorldBossOpenReqMsg', 'CmdWorldSearchNpcLevelReqMsg', 'CmdRemindBroMsg'],
  city: ['CmdWorldPointSearchReqMsg', 'CmdLeagueMassCallBackReqMsg', 'CmdMarchBroMsg'],
  map: ['CmdWorldPointBroMsg', 'CmdVirtualJungerBroMsg', 'CmdCapitalBeAttackBroMsg', 'CmdSpringFestivalFireWorksBroMsg'],
} satisfies Record<string, (keyof Requests | keyof Pushes)[]>;

/** Whoever only looks at the enemy's world still asks the home server for all else: other requests have a way of their own. */
export function routeWorld(
  isWar: boolean,
  carriers: { readonly city: Connection; readonly map: Connection },
  others: Connection,
): void {
  const { AppNetwork, AppNetwork1 } = Game;
  const carriedBy = (connection: Connection): string[] =>
    (['home', 'city', 'map'] as const).flatMap((what) =>
      isWar && { home: 0, ...carriers }[what] === connection ? CARRIED[what] : [],
    );
  const [atHome, abroad] = [carriedBy(0), carriedBy(1)];
  AppNetwork.setMessageNameSendSocket(atHome, 0);
  AppNetwork.addMessageNameSendSocket(abroad, 1);
  AppNetwork.messageNameWorldSceneUseNetSocket1 = others === 1;
  AppNetwork.setMessageNameRecvIgnore(abroad);
  AppNetwork1.setMessageNameRecvIgnore(atHome);
}

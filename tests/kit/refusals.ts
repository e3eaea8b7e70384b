import { serialize } from 'node:v8';
import { isDeepStrictEqual } from 'node:util';
import type { GameServer } from '../../localserver/game/GameServer';
import { Refusal } from '../../localserver/game/requests';
import type { Handler } from '../../localserver/game/requests';
import type { Store } from '../../localserver/game/Store';
import { faults } from '../../src/engine';
import type { RequestName } from '../../src/script/net/messages';

/** How many rows the running request has changed, and all that is noted beside them. */
const stateOf = (store: Store) => [
  [...(store['changes']?.values() ?? [])].flatMap(({ tlCmdCacheOperater }) => tlCmdCacheOperater).length,
  serialize(store['notes']),
];

/** Has a test fail when a server refuses a request and changes something of the player all the same. */
export function watchRefusals({ answers }: GameServer): void {
  for (const [name, answer] of Object.entries(answers) as [RequestName, Handler<RequestName>][])
    Object.assign(answers, {
      [name]: ((request, session) => {
        const store = session.role?.store;
        const before = store && stateOf(store);
        try {
          return answer(request, session);
        } catch (error) {
          if (store && error instanceof Refusal && !isDeepStrictEqual(stateOf(store), before))
            faults.complain(`${name} is refused, and changes something`);
          throw error;
        }
      }) satisfies Handler<RequestName>,
    });
}

import type { Schema } from '../src/framework/net/Schema';
import { idsOf, now } from './protocol';
import type { Question } from './routes';

type Answers = Record<string, (request: { lastSelectServerId: number }) => object>;

/** The account server: one account, whose last choice of a server it remembers. */
export function accountServer(schema: Schema, hasRole: () => boolean): (question: Question) => Uint8Array {
  const names = new Map([...idsOf(schema)].map(([name, id]) => [id, name]));
  let lastSelectServerId = 0;
  const user = (): object => ({ id: 1001n, userType: 0, linkKey: '1001', lastSelectServerId });
  const roles = (): object[] =>
    hasRole()
      ? [
          {
            serverId: 1,
            playerId: 900001n,
            level: 1,
            lastLoginTime: now(),
            cmdUserChannel: { bigChannel: 'local', smallChannel: 'desktop', smallChannelPack: 'desktop-01' },
            appType: 'web',
          },
        ]
      : [];
  const answers: Answers = {
    CmdUserLoginRspMsg: () => ({
      cmdUser: user(),
      tlCmdUserPlayer: roles(),
      fristPlayerId: 0n,
      isNewUser: !hasRole(),
      extra: '',
      utc: 8,
    }),
    CmdUserPlayerInfoRspMsg: () => ({ cmdUser: user(), tlCmdUserPlayer: roles() }),
    CmdUserSelectServerRspMsg(request) {
      ({ lastSelectServerId } = request);
      return { userId: 1001n, lastSelectServerId };
    },
  };
  return ({ body }) => {
    const { index, messageId, data } = schema.decode<{ index: number; messageId: number; data: Uint8Array }>('CmdMessage', body);
    const name = names.get(messageId);
    const reply = (result: boolean, answer: Uint8Array): Uint8Array =>
      schema.encode('CmdMessage', { index, messageId, data: answer, result, serverTime: now() });
    if (name === undefined || !Object.hasOwn(answers, name)) return reply(false, new TextEncoder().encode('Not on this machine'));
    return reply(true, schema.encode(name, answers[name]!(schema.decode(name.replace('RspMsg', 'ReqMsg'), data))));
  };
}

import { expect, it } from 'vitest';
import { until } from '../tests/kit';
import { enterGame, reconnect } from '../tests/kit/game';
import type { GameServer } from './game/GameServer';
import type { PlatformLogin } from './hosts/Backing';
import { Game } from '../src/script/Game';
import { ownAccounts } from './ownAccounts';
import { Accounts } from './accounts';
import { platforms } from './platforms';
import { till } from './till';

/** Asks the services as their clients do. */
function services(accounts: Accounts, servers: readonly GameServer[] = []) {
  const games = async (): Promise<readonly GameServer[]> => servers;
  const routes = { ...ownAccounts(accounts, games), ...platforms(accounts, games), ...till(accounts, games) };
  const post = async <Answer>(path: string, form: Record<string, string> = {}, query = ''): Promise<Answer> =>
    (await routes[path]!({
      path,
      query: new URLSearchParams(query),
      headers: {},
      body: Buffer.from(String(new URLSearchParams(form))),
    })) as Answer;
  return {
    post,
    signIn: (name: string) => post<PlatformLogin & { refusal?: string }>('/platform/login', { name }),
    verify: (openId: string, sign: string) =>
      post<{ returnCode: number; openId: string; other: string }>(
        '/account/verify',
        {},
        String(new URLSearchParams({ data: JSON.stringify({ openId, sign, userType: 101 }) })),
      ),
  };
}

it('believes only logins that a platform has really made', async () => {
  const accounts = new Accounts();
  const { post, signIn, verify } = services(accounts);
  await signIn('beginner');
  const [mira, tom] = [await signIn('Mira'), await signIn('Tom')];
  const key = accounts.byName('Mira')!.key;
  expect(await verify(mira.uid, mira.sign)).toMatchObject({ returnCode: 1, openId: key });
  const forged = [verify(tom.uid, mira.sign), verify(mira.uid, ''), verify(mira.uid, 'guess'), verify('', 'guess')];
  expect((await Promise.all(forged)).map(({ returnCode }) => returnCode)).toEqual([0, 0, 0, 0]);

  // A code tells by itself who it is, once
  expect(await verify('', mira.sign)).toMatchObject({ returnCode: 1, openId: key });
  expect((await verify('', mira.sign)).returnCode).toBe(0);

  // Nobody gets the testers' orders by coming from one
  const testers = ['Mira', 'beginner'].map((name) => !!accounts.byName(name)?.isTester);
  expect(testers).toEqual([false, true]);

  await post('/account/register', { userName: 'Iris', password: 'secret' });
  expect((await signIn('Iris')).refusal).toContain('password');
});

it.each([
  { path: '/pay/create', form: { common: '{' } },
  { path: '/pay/create', form: { common: 'null' } },
  { path: '/account/verify', query: 'data=1' },
])('says that nobody can read what $path is told: $form', async ({ form, path, query }) => {
  await expect(services(new Accounts()).post(path, form, query)).rejects.toMatchObject({ status: 400 });
});

it('says why it takes no order', async () => {
  const { accounts, player, servers } = await enterGame();
  const wish = { openId: player.account!.key, playerId: String(player.role!.id), linkId: 'product-11', payExtra: '{}' };
  const answer = await services(accounts, servers).post<{ msg: string }>('/pay/create', { common: JSON.stringify(wish) });
  expect(Game.ModelMgr.ModelMultiLanguage.getLanguageContent(answer.msg)).toMatch(/优惠已结束|offer has ended/);
});

it('delivers each order once, to whoever has made and paid it', async () => {
  const client = await enterGame();
  const { accounts, player, servers } = client;
  const { post, signIn, verify } = services(accounts, servers);
  const { account, role } = player;
  const create = async (openId: string): Promise<string | undefined> => {
    const common = JSON.stringify({ openId, playerId: String(role!.id), linkId: 'product-1' });
    return (await post<{ msg?: { queryId: string } }>('/pay/create', { common })).msg?.queryId;
  };
  const stranger = accounts.add('Tom');
  expect(await create(stranger.key)).toBeUndefined();

  const diamonds = (): number => role!.store.get('CmdPlayer')!.diamond ?? 0;
  let last = diamonds();
  /** Whether goods have come since it was asked last. */
  const hasGoods = (): boolean => {
    const before = last;
    last = diamonds();
    return last > before;
  };
  const order = await create(account!.key);
  for (const isNew of [true, false]) {
    expect(await post('/platform/pay', { order: order! })).toEqual({ isPaid: true });
    expect(hasGoods()).toBe(isNew);
  }
  expect(await post('/platform/pay', { order: 'order-1' })).toEqual({ isPaid: false });

  // Hosts with coins: the service takes them when the client asks for it
  const { uid, sign } = await signIn(account!.name);
  const { other } = await verify('', sign);
  const queryId = (await create(account!.key))!;
  const confirm = (openid: string, key: string): Promise<string> =>
    post('/pay/confirm/midas/', { openid, playerId: String(role!.id), session_key: key, query_id: queryId });
  expect(await confirm(account!.key, other)).toBe('0');
  await post('/platform/coins', { uid, coins: '100000' });
  expect([await confirm(account!.key, 'forged'), await confirm(stranger.key, other)]).toEqual(['failure', 'failure']);
  expect(hasGoods()).toBe(false);
  expect([await confirm(account!.key, other), hasGoods()]).toEqual(['success', true]);
  expect([await confirm(account!.key, other), hasGoods()]).toEqual(['success', false]);

  // He may be away when the platform tells of the payment
  const late = (await create(account!.key))!;
  await reconnect(client, async () => {
    await until(() => !servers[0]!.sessions.size);
    await post('/platform/pay', { order: late });
  });
  expect(hasGoods()).toBe(true);
});

/*
 * Checks when two names count as the same, through requests of a logged-in player and through
 * direct calls to the register, the league name check and the account routes. Every test enters a
 * game by itself before it starts. Names are compared by how they look, so letter case, borrowed
 * alphabets and doubled spaces don't make a new one. The last test is about buildings: a request
 * for an unknown one must fail quietly.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import { CmdLeagueCheckField } from '../../../../src/netProto/CmdInterface';
import type { CmdPlayerClientInfo } from '../../../../src/netProto/messages';
import { Game } from '../../../../src/script/Game';
import { ownAccounts } from '../../../ownAccounts';
import { addRole } from '../../../roles';
import { check } from '../../people/leagueNames';
import { registerOf } from '../../people/register';

it('lets nobody take a name that looks like another one', async () => {
  const { accounts, player, server, tips } = await enterGame();
  addRole(server, accounts.add('Pete'), {} as CmdPlayerClientInfo);
  const name = () => player.store.get('CmdPlayer')!.name;
  const rename = (changeName: string) => Game.AppNetwork.send('CmdPlayerInfoChangeReqMsg', { type: 1, changeName });
  // Residents of the register hold names too, though nobody logs in as this one here.
  const resident = registerOf(server).residents.at(-1)!.player.name;
  // The second one is half Cyrillic, the third has letters of full width
  for (const wanted of ['pete', 'Рetе', 'Ｐｅｔｅ', resident]) await rename(wanted);
  // All four wishes are refused, so the first name stays and each refusal leaves one tip.
  expect([name(), tips]).toEqual(['Mira', Array(4).fill('Somebody has this name already')]);
  // His own he may write otherwise
  await rename('MIRA');
  // The only role that MIRA resembles is the player himself, whose id the rename handler passes to
  // the register.
  expect(name()).toBe('MIRA');
});

it('gives newcomers the name that they come with, and a number if another one has it', async () => {
  const { server } = await enterGame();
  const register = registerOf(server);
  // Mira is taken by the player, so both spellings of it get a 2 at the end, while each keeps the
  // letters it came with.
  expect(['Zita', 'mirа', 'Mira'].map((name) => register.freeName(name))).toEqual(['Zita', 'mirа2', 'Mira2']);
  // With fourteen characters there is no room for a digit, so it replaces the last letter and the
  // length stays fourteen.
  const longest = 'MiraMiraMiraMi';
  server.sessions.forEach((session) => session.put('CmdPlayer', { name: longest }));
  expect(register.freeName(longest)).toBe('MiraMiraMiraM2');
  // These would be told in another language with any number
  expect(['Bram, Ed', 'Tonight #1#', '{"Bram"'].map((name) => register.freeName(name))).toEqual([
    'Bram Ed',
    'Tonight 1',
    '"Bram"',
  ]);
});

it('leaves usual names to players and leagues on all servers, and refuses what others would read otherwise', async () => {
  const { servers } = await enterGame();
  const people = ['Maria', 'Eva', 'Nora', 'Albert', '林琳', '林雯'];
  const registers = servers.map(registerOf);
  // A name comes back unchanged only where it is free, so this fails as soon as a resident of any
  // of these servers bears one of them.
  expect(registers.map((register) => people.map((name) => register.freeName(name)))).toEqual(servers.map(() => people));
  const { CmdLeagueCheckField_code: CODE, CmdLeagueCheckField_name: NAME } = CmdLeagueCheckField;
  // The result is 1 for a word that may be taken and -1 for one that may not. Spelling alone can
  // decide: ILO passes as a code, Ilo doesn't.
  const words: readonly (readonly [kind: number, word: string, result: number])[] = [
    [NAME, 'Maria', 1],
    [NAME, 'tiny bear', 1],
    [CODE, 'EVA', 1],
    [CODE, 'ILO', 1],
    [CODE, 'oak', -1],
    [NAME, 'Oak league', -1],
    [NAME, '橡树联盟', -1],
    // Readers of Chinese would know these by other names
    [NAME, 'TinyBear', -1],
    [NAME, 'Soup, Bram', -1],
    [CODE, 'Ilo', -1],
  ];
  expect(words.map(([kind, word]) => [kind, word, check(servers[0]!, kind, word)])).toEqual(words);
});

it('registers no account that looks like another one', async () => {
  const { accounts } = await enterGame();
  const register = (userName: string) =>
    ownAccounts(accounts)['/account/register']!({
      path: '',
      query: new URLSearchParams(),
      headers: {},
      body: Buffer.from(String(new URLSearchParams({ userName, password: 'golden' }))),
    });
  // LiIa has a capital i and Li1a a digit where Lila has an l, and Big  Bob has two spaces.
  const taken = ['Mirа', 'VETERAN', 'tom', 'TOM', 'LiIa', 'Li1a', 'νictor', 'Big  Bob'];
  const free = ['Tom', 'Lila', 'Ilia', 'Victor', 'Big Bob', 'Zoë'];
  // The free names have to be registered first, because tom is refused only once Tom exists.
  expect(free.map(register)).toEqual(free.map(() => ({ code: 0 })));
  expect(taken.map(register)).toMatchObject(taken.map(() => ({ code: 1 })));
});

it('builds nothing that there isn’t', async () => {
  const { player } = await enterGame();
  const thing = { refId: 999_999, level: 1, cmdBaseBuildingLocation: { x: 1, y: 1 } };
  for (const guide of [true, false]) {
    const request = { guide, tlCmdBaseBuildingCreate: [thing] };
    // A refused request resolves to undefined instead of throwing.
    expect(await Game.AppNetwork.send('CmdBaseBuildingBatchBuildReqMsg', request)).toBeUndefined();
  }
  expect(player.store.get('CmdPlayer')).toBeTruthy();
});

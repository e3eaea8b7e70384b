/*
 * Gives the veteran a social life in the game's state: friends, two open friend requests, help
 * among friends, whispers and a group with its first messages. All people come from the register,
 * split into hosts and other residents. The three hosts serve twice more, as partners in the
 * whispers and as members of the group.
 */
import { applyTo, befriend } from '../game/people/friends';
import { offerHelp } from '../game/people/friendHelp';
import { found, write } from '../game/people/groups';
import { personOf } from '../game/people/persons';
import { registerOf } from '../game/people/register';
import { whisper } from '../game/people/whispers';
import { speech } from '../interpreter';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const FRIENDS = 24;
const HOUR = 3600;

export const equip: Equip = (role, game) => {
  const { hosts, residents } = registerOf(game);
  const others = residents.filter(({ isHost }) => !isHost);
  for (const { player } of [...hosts.slice(0, 3), ...others.slice(0, FRIENDS)]) befriend(game, role, player.id);
  const requests = ['Your city has the better bakery. Friends?', 'I have found your ladder!'];
  // The applicants are the residents right after the befriended ones, others[24] and others[25],
  // so nobody asks who is a friend already. This needs at least 26 residents who are no hosts.
  for (const [i, words] of requests.entries()) applyTo(game, role, others[FRIENDS + i]!, words);

  const tlCmdFriendHelp = hosts.map(({ player }) => ({ userId: player.id, img: player.img }));
  offerHelp(role.store);
  role.store.put('CmdShareFriendHelp', { tlCmdFriendHelp });

  const self = personOf(game, role);
  const [bram, isolde, yara] = hosts as [(typeof hosts)[0], (typeof hosts)[0], (typeof hosts)[0]];
  // Times are set back from now in seconds, so that the answer comes 40 seconds after the
  // question.
  whisper(game, yara, self, speech('Have you seen my goose?'), now() - 2 * HOUR);
  whisper(game, self, yara, speech('She was in my archery range. Best shot of the day!'), now() - 2 * HOUR + 40);
  whisper(game, yara, self, speech('Typical. #24#'), now() - HOUR);
  whisper(game, isolde, self, speech('The lighthouse is open tonight. Come along!'), now() - 3 * HOUR);

  const group = found(game, self, 'The Ladder Society');
  for (const { player } of [bram, isolde, yara]) group.members.set(player.id, now());
  write(game, group, bram, speech('I hereby open our first meeting. Who has the ladder?'));
  write(game, group, isolde, speech('I thought you had it.'));
};

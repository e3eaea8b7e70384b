/*
 * Checks in a running game which face, frame and background a player's head ends up with. The
 * first test goes through the sources of a frame, the second through pictures that load slowly or
 * fail, the third through the square variant. All of them read the head through one helper that
 * boils it down to three strings.
 */
import { readFile } from 'node:fs/promises';
import { expect, it, onTestFinished } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { enterGame, overCity, settled } from '../../../tests/kit/game';
import { host } from '../../engine';
import { Game } from '../Game';
import type { ViewPlayerHead } from './ViewPlayerHead';

const LAUREL = 1_010_001;
const FROST = 1_010_004;
const BRASS = 1_010_099;
const ADDRESS = 'heads/avatar02.png';

/**
 * Gives face, frame and background in this order. The word 'usual' stands for the default frame,
 * which is told by a controller and not by an address.
 */
const seen = (head: ViewPlayerHead): string[] => {
  const frame = head.tmc('默认头像框').selectedPage === '是' ? 'usual' : head.tm('头像框').url;
  return [head.tm('组件_头像').url, frame, head.tm('背景').url].map((each) => each.replace('res/public/', ''));
};

it('shows players in the frames that they have chosen', async () => {
  const { player } = await enterGame();
  const head = overCity('ui://common/组件_通用_玩家头像圆');
  const shown = (show: () => void): string[] => {
    show();
    return seen(head);
  };
  const usual = [ADDRESS, 'usual', ''];
  // The viewer has none of his own yet
  expect(shown(() => head.updateHead(ADDRESS))).toEqual(usual);
  player.put('CmdOrnament', { refId: FROST, type: 4, isUsed: true, Priority: 0 }, FROST);
  // The model learns of the ornament a little later, and the next call would still find no frame
  // if the test did not wait.
  await expect.poll(() => Game.ModelMgr.ModelPlayer.getCmdOrnamentUse_headFrame()?.refId).toBe(FROST);
  // Without an address the face is empty, yet the frame is still the one put on.
  expect(shown(() => head.updateHead(null))).toEqual(['', 'frames/frost.webp', 'bg_frames/frost.webp']);
  // A frame named in the call wins over the one that the viewer wears.
  expect(shown(() => head.updateHead(ADDRESS, 1, true, LAUREL))).toEqual([
    ADDRESS,
    'frames/laurel.webp',
    'bg_frames/laurel.webp',
  ]);
  expect(shown(() => head.updateHead(ADDRESS, 1, true, BRASS))).toEqual(usual);
  // Puts on another frame first, so that the usual one expected next must come from the call and
  // cannot be left over.
  head.updateHeadFrame(LAUREL);
  expect(shown(() => head.updateHead(ADDRESS, 1, false))).toEqual(usual);
  head.updateHeadFrame(LAUREL);
  expect(shown(() => head.updateHead(ADDRESS, 1, true, 1_019_999))).toEqual(usual);
  expect(shown(() => head.updateHeadBg())).toEqual(['img_tx_di.png', 'usual', '']);
});

it('shows the usual face until a picture from elsewhere has come, and for good if it never does', async () => {
  await enterGame();
  const head = overCity('ui://common/组件_通用_玩家头像圆');
  const faces: string[] = [];
  // Notes the face twice: right after the calls, and again once loading has had time to end.
  const show = async (...addresses: string[]): Promise<void> => {
    for (const address of addresses) head.updateHead(address);
    faces.push(seen(head)[0]!);
    await settled();
    await advance(100);
    faces.push(seen(head)[0]!);
  };
  const { fetch } = host;
  // The replaced fetch belongs to a shared host, so it is put back even if the test fails.
  onTestFinished(() => void (host.fetch = fetch));
  const file = await readFile('build/site/res/public/img_tx_01.png');
  host.fetch = async (address, options) => {
    // Files of the game itself still load as usual; of the others only mira is found.
    if (!address.startsWith('https')) return fetch(address, options);
    return address.includes('mira') ? new Response(file) : new Response('', { status: 404 });
  };
  await show('https://host.test/nobody.png');
  // Two addresses without a wait between them: only the later one may end up on the head.
  await show('https://host.test/bram.png', 'https://host.test/mira.png');
  await show('https://host.test/mira.png');
  // Two entries for each show: nobody gives the usual face twice, bram and mira give the usual one
  // and then mira, and the last show has mira at once, as it is loaded already. That makes three
  // and three.
  expect(faces).toEqual(['img_tx_02.png', 'img_tx_02.png', 'img_tx_02.png', ...Array(3).fill('https://host.test/mira.png')]);
  // Bram is reported too, although mira had taken its place by then.
  for (const name of ['nobody', 'bram']) expectReport(`Can't load https://host.test/${name}.png`);
});

it('shows them in squares without a frame, and free places', async () => {
  await enterGame();
  const head = overCity('ui://common/组件_通用_玩家头像方');
  // One head takes all three in turn: null is a player without a picture, undefined a free place.
  const shown = [ADDRESS, null, undefined].map((address) => {
    head.updateHead(address);
    return [head.getController('无头像')!.selectedPage, ...seen(head)];
  });
  expect(shown).toEqual([
    ['no', ADDRESS, 'usual', ''],
    ['no', '', 'usual', ''],
    ['yes', '', 'usual', ''],
  ]);
});

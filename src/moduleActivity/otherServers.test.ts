import { expect, it } from 'vitest';
import { texts } from '../../tests/kit';
import { enterGame } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { visit } from '../../tests/kit/pages';

type Tables = Readonly<Record<string, readonly object[]>>;

/** The server tells each activity's tables in the other order behind one more, and has no record of the player yet. */
function tellOtherwise({ server: { answers } }: Player): void {
  const ask = answers.CmdActivityInfoReqMsg!;
  answers.CmdActivityInfoReqMsg = (question, session) => {
    const { cmdActivity } = ask(question, session) as { readonly cmdActivity: { readonly data: string } };
    const tables = Object.entries(JSON.parse(cmdActivity.data) as Tables).toReversed();
    const data = JSON.stringify({ more: [{ id: 1 }], ...Object.fromEntries(tables) });
    return { cmdActivity: { ...cmdActivity, data, cmdPlayerActivity: { clazz: '', data: new Uint8Array() } } };
  };
}

it.each([
  { page: 'TabMagicDragon', shown: ['我的积分 0', '100', '300'] },
  { page: 'TabSevenDayRecharge', shown: ['累计充值60钻石', '0/60'] },
  { page: 'TabActivityCornucopia', shown: ['Diamonds 50', 'Diamonds 52~80'] },
  { page: 'TabTreasureFever', shown: ['开启1次', '60', '开启10次', '540'] },
])('begins on $page whatever else the server tells', async ({ page, shown }) => {
  const game = await enterGame();
  tellOtherwise(game);
  const { com } = await visit(page);
  expect(texts(com)).toEqual(expect.arrayContaining(shown));
});

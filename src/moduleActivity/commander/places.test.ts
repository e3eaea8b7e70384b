import { expect, it } from 'vitest';

import { enterGame, open } from '../../../tests/kit/game';
import { Game } from '../../script/Game';
import { PanelCommanderRank } from './PanelCommanderRank';
import { prizeFor, showPlace, toldPlace } from './places';

it('tells places within the list, beyond it, and none', async () => {
  await enterGame();
  const places = Game.RefMgr.RefTaskCommanderRank.getTlRef().map(({ data }) => data);
  const own = (await open(PanelCommanderRank)).com.tm('组件_排行榜_当前玩家');
  const shown = [-1, 0, 1, 3, 4, 100, 101].map((place) => {
    showPlace(own, places, place);
    return [place, own.tmc('排名').selectedPage, own.tm('文本_排名').text, toldPlace(place), prizeFor(places, place)[0]?.number];
  });
  expect(shown).toEqual([
    [-1, '其他', '100+', '未上榜', 20],
    [0, '其他', '未上榜', '未上榜', undefined],
    [1, '1', '', '第1名', 400],
    [3, '3', '', '第3名', 250],
    [4, '其他', '4', '第4名', 150],
    [100, '其他', '100', '第100名', 40],
    [101, '其他', '100+', '100名以外', 20],
  ]);
});

import { expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { Game } from '../Game';

it('knows who can be recruited this week, and with what', async () => {
  const { server, player } = await enterGame();
  const model = Game.ModelMgr.ModelHeroLimitTimeRecruit;
  const hero = Game.RefMgr.RefHero.getData(model.getHeroRefId())!;
  expect([hero.limitShow, model.getItemRefId(), model.isNew, model.checkIsOpen()]).toEqual([1, 500_408, true, true]);
  expect(Game.ModelMgr.ModelActivity.isHaveActivity2()).toBe(true);

  // The older kind of the activity takes its place
  const { serverTime: now } = Game.ModelMgr.ModelTime;
  const tables = { drawcardLimitOldConfig: [{ key: 'heroId', value: 7 }], drawcardLimitConfig: [{ key: 'heroId', value: 8 }] };
  const cmdActivityTime = { startTime: now! + 5, endTime: now! + 60 };
  server.answers.CmdActivityDrawcardLimitInfoReqMsg = () => ({ cmdActivityTime, content: JSON.stringify(tables) });
  player.remove('CmdActivitySimple', { id: 1 }, 1);
  player.put('CmdActivitySimple', { id: 2, cmdActivityTypeEnum: CmdActivityTypeEnum.drawcard_limit_old, cmdActivityTime }, 2);
  await advance(1000);
  expect([model.checkIsOpen(), model.getHeroRefId()]).toEqual([false, hero.id]);
  await advance(8000);
  expect([model.checkIsOpen(), model.isNew, model.getHeroRefId()]).toEqual([true, false, 7]);
});

it('shows some heroes only from the second on at which they are offered', async () => {
  const { player } = await enterGame();
  const model = Game.ModelMgr.ModelHeroLimitTimeRecruit;
  const { serverTime: now } = Game.ModelMgr.ModelTime;
  player.put('CmdHeroConfig', { refId: 5, time: now! + 100 }, 5);
  await advance(50);
  const isShown = (id: number, limitShow: number): boolean => model.isHeroLimitAndHaveActivityByRefHero({ id, limitShow });
  const shown = (): boolean[] => [isShown(5, 0), isShown(5, 1), isShown(6, 1), model.isHeroLimitAndHaveActivity(undefined)];
  const before = shown();
  Game.ModelMgr.ModelTime.serverTime = now! + 100;
  expect([before, shown()]).toEqual([
    [true, false, false, true],
    [true, true, false, true],
  ]);
});

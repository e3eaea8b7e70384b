import { expect, it, onTestFinished, vi } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { logSink } from '../../framework/base/log';
import { Game } from '../Game';
import { ModelTimeChange } from './ModelTimeChange';

it('reports each chapter once in a stay, counted within its era', () => {
  vi.spyOn(logSink, 'write').mockReturnValue();
  useTables({
    RefTimeTaskChange: [
      { id: 1, time: 2, timeChapterRefId: 11 },
      { id: 2, time: 3, timeChapterRefId: 21 },
      { id: 3, time: 3, timeChapterRefId: 21 },
      { id: 4, time: 3, timeChapterRefId: 22 },
    ],
  });
  const { AppSdk } = Game;
  const events: string[] = [];
  Object.assign(Game, { AppSdk: { sendAdjustEvent: (name: string) => events.push(name) } });
  onTestFinished(() => void (Game.AppSdk = AppSdk));
  const model = new ModelTimeChange();
  const report = (task: number): void => model.adjustTimeChangeStr(Game.RefMgr.RefTimeTaskChange.getData(task));
  for (const task of [4, 2, 3, 4]) report(task);
  model.adjustTimeChangeStr(undefined);
  expect(events).toEqual(['Era3-2', 'Era3-1']);
  model.onExitGame();
  report(4);
  expect(events.slice(2)).toEqual(['Era3-2']);
});

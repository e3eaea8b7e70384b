import { beforeEach, expect, it, vi } from 'vitest';
import { Game } from '../../src/script/Game';
import { adjustEventOf, stepEvents } from '../../src/script/sdk/adjustEvents';
import { settings } from '../../src/script/sdk/settings';
import { enterGame } from '../kit/game';

const code = Object.values(
  import.meta.glob<string>(['../../src/**/*.ts', '!../../src/**/*.{test,tour}.ts'], {
    eager: true,
    query: '?raw',
    import: 'default',
  }),
);

/** What the client's code names where it says something of this form. */
const named = (form: RegExp, files = code): string[] =>
  files.flatMap((text) => [...text.matchAll(form)].map(([, name]) => name!));

beforeEach(() => enterGame());

it('has each row of a table that the client names', () => {
  const tables = Game.RefMgr as unknown as Readonly<Record<string, { getData(key: string, warn: boolean): unknown } | undefined>>;
  const rows = named(/(Ref\w+\s*\.(?:getData|setting)\(\s*'[^']+)'/g);
  expect(rows.length).toBeGreaterThan(100);
  const isMissing = (row: string): boolean => {
    const [, table = '', key = ''] = /^(\w+).*'(.+)$/s.exec(row)!;
    return !tables[table]?.getData(key, false);
  };
  expect(new Set(rows.filter(isMissing))).toEqual(new Set());
});

it('explains whatever has a sign for that', () => {
  const keys = named(/'(\w+)'/g, named(/(?:_explainKey = |showPanelShowHelpByKey\(|\bhelp: )([^;)}\n]*)/g));
  expect(keys.length).toBeGreaterThan(60);
  expect(keys.filter((key) => !Game.RefMgr.RefHelp.getData(key, false))).toEqual([]);
});

it('has a number for each event of which statistics are told', () => {
  const { RefAdjustEvent, RefGuideCollect, RefTimeTaskChange } = Game.RefMgr;
  const told = vi.spyOn(Game.AppSdk, 'sendAdjustEvent').mockReturnValue();
  for (const { data } of RefTimeTaskChange.getTlRef()) Game.ModelMgr.ModelTimeChange.adjustTimeChangeStr(data);
  const events = [
    ...named(/'(\d?[A-Z][\dA-Za-z]+(?:_[A-Z]\w+)?)'/g, named(/(\bsendAdjustEvent\([^;]+;)/g)),
    ...named(
      /'([A-Z][a-z]+_[A-Z]\w+)'/g,
      code.filter((text) => text.includes('sendAdjustEvent(')),
    ),
    ...told.mock.calls.map(([event]) => event),
  ].filter((event) => adjustEventOf(event) === event && !(event in settings.adjustTokens));
  const steps = named(
    /'(guide_[a-z]\w+)'/g,
    code.filter((text) => text.includes('ModelGuide')),
  );
  expect([events.length > 40, steps.length > 5]).toEqual([true, true]);
  const missing = [
    ...[...events, ...stepEvents()].filter((event) => !RefAdjustEvent.getData(event, false)),
    ...steps.filter((step) => !RefGuideCollect.getData(step, false)),
  ];
  expect(missing).toEqual([]);
});

it('lets players out of each lesson that waits for them in a panel, or for their gold', () => {
  const { RefGuideSection } = Game.RefMgr;
  const lessons = RefGuideSection.getTlRef().filter(({ data }) => data.force === 1);
  const stuck = lessons.flatMap(({ data: { id, stepJsonName } }) =>
    Game.RefMgr.getRefGuideStepByName(stepJsonName!).flatMap(({ data: step }) =>
      (step.script ?? []).flatMap(({ params, type }) => {
        const { cname = '', quickConditionKey = '' } = (params ?? {}) as { cname?: string; quickConditionKey?: string };
        const waits = type === 'waitFixMinju' || (type === 'click' && cname.startsWith('Panel'));
        return waits && !step[quickConditionKey] ? `${id} ${step.id} ${type} ${cname}` : [];
      }),
    ),
  );
  expect([lessons.length > 5, stuck]).toEqual([true, []]);
});

import { expect, it } from 'vitest';
import { texts, tap } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import type { CmdBaseCityEffect } from '../../../netProto/messages';
import { MAIL_TYPE } from '../../../script/controller/CtrlUtil';
import { Game } from '../../../script/Game';
import type { BaseCityEffect } from '../../../script/ref/rows/effects';
import type { Component } from '../../../uikit';
import { PanelBattleMail } from '../PanelBattleMail';
import { noEffect, totalOf } from '../../../script/ref/battleBonuses';
import { sourcesOf } from './bonuses';
import { PanelAttrCompare } from './PanelAttrCompare';
import { PanelAttrEffectSource } from './PanelAttrEffectSource';

const row = (id: number, isRate: number): BaseCityEffect => ({
  id,
  isRate,
  order: 1,
  effectType: 1,
  desc: 'Bonus',
  battleShow: 1,
});

const effect = (num: string, ...sources: readonly (readonly [type: number, num: string])[]): CmdBaseCityEffect => ({
  ...noEffect(1),
  num,
  tlCmdBaseCityEffectSource: sources.map(([cmdBaseCityEffectSourceType, each]) => ({ cmdBaseCityEffectSourceType, num: each })),
});

const SOURCES = [
  { id: 1, desc: 'Heroes', battleShow: 1 },
  { id: 2, desc: 'Parts', battleShow: 1 },
  { id: 3, desc: 'Hidden', battleShow: 0 },
  { id: 9, desc: 'Others', battleShow: 1 },
];

it.each([
  { of: 'a share', id: 1, isRate: 1, num: '125', total: '12.5%', others: '12.5%' },
  { of: 'critical hits, which soldiers land anyway', id: 15, isRate: 1, num: '50', total: '15%', others: '15%' },
  { of: 'dodging', id: 22, isRate: 1, num: '50', total: '7%', others: '7%' },
  { of: 'an amount', id: 1, isRate: 0, num: '300', total: '300', others: '300' },
])('tells $of', ({ id, isRate, num, others, total }) => {
  useTables({ RefSoldier: [{ id: 200_001, crit: 100, dodge: 20 }], RefBaseCityEffectSourceType: SOURCES });
  expect(totalOf(row(id, isRate), effect(num))).toBe(total);
  expect(sourcesOf(row(id, isRate), [effect(num), noEffect(1)]).at(-1)!.values[0]).toBe(others);
});

it('adds the sources of a bonus up to all of it', () => {
  useTables({ RefSoldier: [{ id: 200_001, crit: 100, dodge: 20 }], RefBaseCityEffectSourceType: SOURCES });
  const rows = sourcesOf(row(1, 0), [effect('300', [1, '100'], [3, '50']), effect('70', [2, '70'])]);
  expect(rows.map(({ desc, values }) => [desc, ...values])).toEqual([
    ['Heroes', '100', '0'],
    ['Parts', '0', '70'],
    ['Others', '200', '0'],
  ]);
});

it('compares those who were in a battle, down to where a bonus comes from', async () => {
  await enterGame('veteran');
  const mails = (await Game.CtrlMgr.getCtrlMail())!;
  await mails.showPanelMail(MAIL_TYPE.MAIL_BATTLE);
  await settled();
  const [report] = Game.ModelMgr.ModelMail.getTlCmdMailView(MAIL_TYPE.MAIL_BATTLE).filter(({ id }) => id);
  await mails.openRow(MAIL_TYPE.MAIL_BATTLE, report!);
  const players = (await panel(PanelBattleMail)).com.tm('组件_邮件_战报内容', '列表_士兵');
  await tap(players.itemAt(0) as Component, '按钮_属性对比');
  const content = (await panel(PanelAttrCompare)).com.tm('组件_属性对比内容');
  expect(texts(content)).toEqual(expect.arrayContaining(['Veteran', 'Lv. 48']));
  const bonuses = content.tm('组件_战斗增益对比');
  expect(bonuses.numItems).toBe(9);
  (bonuses.itemAt(0) as Component).getChild('按钮_通用_问号')!.emit('click', undefined!);
  const { com } = await panel(PanelAttrEffectSource);
  expect(com.tm('list').numItems).toBe(10);
});

import { isCallExpression, isIdentifier, isPropertyAssignment, isStringLiteral } from 'typescript/ast';
import type { Node } from 'typescript/ast';
import { SignatureKind } from 'typescript/sync';
import type { Type } from 'typescript/sync';
import { afterAll, expect, it } from 'vitest';
import { homeOf } from '../../localserver/game/world/homes';
import { playerOf } from '../../localserver/game/world/things';
import { CacheEnum } from '../../src/netProto/CmdInterface';
import { tableName } from '../../src/script/ref/table';
import { inLanguage } from '../../tools/tables/pack';
import { readTables } from '../../tools/tables/read';
import { enterGame } from '../kit/game';
import { expectGaps } from './gaps';
import { add, Sources, walk } from './Sources';
import type { Uses } from './Sources';
import { Writes } from './Writes';

const [MESSAGES, ENUMS, ROWS] = ['src/netProto/messages.ts', 'src/netProto/CmdInterface.ts', 'src/script/ref/rows/'];

const sources = new Sources();
afterAll(() => sources.close());
const client = sources.filesIn('src');
const server = sources.filesIn('localserver');
const isVeterans = (place: string): boolean => place.startsWith('localserver/veteran/');
const game = server.filter(({ fileName }) => !fileName.includes('/veteran/'));

const read = new Map([...sources.reads(client, MESSAGES)].filter(([field]) => !/ReqMsg\.|CacheAppMsg$/.test(field)));
const { empty, filled } = new Writes(sources, server, MESSAGES);
const without = (asked: Uses, kept: Uses): Uses => new Map([...asked].filter(([name]) => !kept.has(name)));

it('fills each field of a message that the client reads', () => {
  const gaps = [...without(read, filled)];
  expectGaps(new Map(gaps.map(([field, places]) => [field, [...places, ...(empty.get(field) ?? [])]])), {
    'comes back as the client has sent it': ['CmdBookmarkLocation', 'CmdTrapFormation'],
    'only platforms have it': [
      'CmdPlayerLoginRspMsg.sdkLinkKey',
      'CmdPlayerLoginRspMsg.sdkUserType',
      'CmdPlayerFirstInWorldRspMsg',
    ],
    'testers send it': ['CmdServerStatusBroMsg'],
    'all of their life is told': ['CmdBattleArmy.soliderLiftRatio', 'CmdFormationSite.soliderLiftRatio'],
    'only the client sends it, and the server knows the message by its type': ['CmdFlowMessage.id'],
    'only players invite': ['CmdFlowMessage.system'],
    'the server itself chooses who works': ['CmdBase.needReCal'],
    'one list has them all': ['CmdGoodsList.tlRewardCmdGoods'],
    'its card asks for the name': ['CmdWorldMajorCityExtend.occupyPlayerName'],
    'all looks fit': ['CmdOrnamentUseRspMsg'],
    'the hour that was voted for holds until the next vote': ['CmdActivityCapitalInfoRspMsg.waitVote'],
    'stolen melons are gone at once': ['CmdWorldWatermelonExtend.stealPlayerId'],
  });
});

/** Names of pushes in some files, where they stand as texts. */
function pushesIn(files: typeof client): Uses {
  const names: Uses = new Map();
  for (const file of files)
    walk(file, (node) => {
      if (isStringLiteral(node) && /^Cmd\w+BroMsg$/.test(node.text)) add(names, node.text, file, node);
    });
  return names;
}

it('sends each push that the client listens for', () => {
  const gaps = [...without(pushesIn(client), pushesIn(server))];
  const isOfRows = (push: string): boolean => push.replace(/BroMsg$/, 'Enum') in CacheEnum;
  expectGaps(new Map(gaps.filter(([push]) => !isOfRows(push))));
});

const argumentOf = (node: Node, name: string): string | undefined => {
  const [first] = isCallExpression(node) && isIdentifier(node.expression) && node.expression.text === name ? node.arguments : [];
  return first && isStringLiteral(first) ? first.text : undefined;
};

it('brings about each state and kind that the client knows', () => {
  const known = sources.reads(client, ENUMS);
  for (const file of client)
    walk(file, (node) => {
      const kind = argumentOf(node, 'remind');
      if (kind) add(known, `CmdRemindType.${kind}`, file, node);
    });
  expectGaps(without(known, sources.tells(game, ENUMS)), {
    'the client names them, and the server at most gives them back': [
      'CacheSubEnum',
      'CmdBookmarkType',
      'CmdClientAppendDataModleEnum',
      'CmdConnectType',
      'CmdExerciseRecordType',
      'CmdFriendApplyOperateType',
      'CmdLeagueCheckField',
      'CmdLeaguePresentType',
      'CmdLeagueTechType',
      'CmdMarchType',
      'CmdMonthCardTypeEnum',
      'CmdRankType',
      'CmdShareType',
    ],
    'told by equal numbers': ['CmdNoobStatusEnum', 'CmdBattleCrossServerState'],
    'all help on its way is "aid_to"': [
      'CmdMarchStatus.collect_aid_to',
      'CmdMarchStatus.battle_fort_aid',
      'CmdMarchStatus.major_city_aid_to',
    ],
    'rows of marches that are over are gone': ['CmdMarchStatus.delete'],
    'soldiers up to level 10 keep theirs': ['CmdBaseSoldierFixResult.CmdBaseSoldierFixResult_LevelDown_All'],
    'no page has these tasks': ['CmdRemindType.task_daily', 'CmdRemindType.task_token'],
    'their points come by themselves': ['CmdRemindType.activity_spring_festival_task'],
    'no staff answers here': ['CmdRemindType.gm_question'],
  });
});

const isFilled = (value: unknown): boolean =>
  typeof value === 'object' && value ? Object.values(value).some(isFilled) : value !== undefined && !!value;

it('fills each column of a table that code reads', async () => {
  const { checker } = sources;
  const tables = await readTables();
  const reads = new Map([...sources.reads(client, ROWS), ...sources.reads(server, ROWS)]);
  const columns = new Map<string, { isFilled: boolean; readonly tables: string[] }>();
  const answerOf = (type: Type, method?: string): Type | undefined => {
    const found = method ? checker.getPropertyOfType(type, method) : undefined;
    const [signature] = checker.getSignaturesOfType(found ? checker.getTypeOfSymbol(found) : type, SignatureKind.Call);
    return signature && checker.getNonNullableType(checker.getReturnTypeOfSignature(signature));
  };
  for (const file of sources.filesIn('src/script/ref/rows'))
    walk(file, (node) => {
      if (!isPropertyAssignment(node) || !isIdentifier(node.name) || !/^Ref[A-Z]/.test(node.name.text)) return;
      const name = argumentOf(node.initializer, 'of') ?? tableName(node.name.text);
      const table = tables.get(name);
      const cache = answerOf(checker.getTypeAtLocation(node.initializer));
      const row = table && cache && answerOf(cache, 'getData');
      for (const column of row ? checker.getPropertiesOfType(row) : [])
        for (const field of sources.namesOf(column, ROWS)) {
          const known = columns.get(field) ?? { isFilled: false, tables: [] };
          const at = table!.columns.indexOf(column.name);
          known.isFilled ||= table!.rows.some((each) => isFilled(inLanguage(each[at], 'en')));
          columns.set(field, { ...known, tables: [...known.tables, name] });
        }
    });
  expect(columns.size).toBeGreaterThan(500);
  const gaps = [...columns].filter(([field, column]) => !column.isFilled && reads.has(field));
  expectGaps(new Map(gaps.map(([field, column]) => [field, [...new Set(column.tables), ...reads.get(field)!]])), {
    'no picture needs a correction': [
      'BaseBuildingType.offset',
      'BuildingBook.xyoffset',
      'Hero.imageOffsetY',
      'Hero.imageScale',
      'Hero.imageScale0',
      'Ornament.icon2OffsetY',
      'Ornament.icon2Scale',
      'Ornament.iconOffset',
      'Ornament.iconScale',
      'Soldier.offsetX',
      'Soldier.offsetY',
    ],
    'another column has the picture, or a text': [
      'BaseBuildingLevel.bottomType',
      'HeroEquip.iconUrl',
      'MLInfo.nameIcon',
      'Skill.nameUrl',
      'Soldier.faceKey',
      'TechLevel.icon',
    ],
    'no row has a picture of its own': ['SevenDayTask.iconBg', 'TimeChange.timeChangeAni'],
    'no app store has the game': ['MLInfo.url', 'MLInfo.iosUrl', 'MLInfo.testUrl', 'MLInfo.testIosUrl'],
    'a rule for single rows, which none needs so far': [
      'FunctionLimit.guideSectionId',
      'FunctionLimit.guideTips',
      'GetWay.noCheck',
      'GuideSection.finishOrCondition',
      'GuideSection.noSaveGuild',
      'GuideSection.stepRewards',
      'Help.type',
      'HeroSkillEffectInfo.needLoadFirst',
      'HeroSkillEffectInfo.templateParamKeyDefault',
      'ListedFunction.gotoGuildParam',
      'Music.path2',
      'Ornament.completeCondition',
      'Ornament.showDesc',
      'Skill.sameSiteAni',
      'Tech.noUse',
      'TimeChange.mapInfo',
    ],
  });
});

it('has no field that only the veteran fills', () => {
  const gaps = [...filled].filter(([field, places]) => read.has(field) && places.every(isVeterans));
  expectGaps(new Map(gaps), {
    'comes back as the client has sent it': ['CmdExpeditionHero', 'CmdFormationSite.tlSoldierId'],
    'counts like all goods, by its number': ['CmdPlayer.diamond'],
  });
});

it('tells all that is read of cities where players live', async () => {
  const { player } = await enterGame();
  const city = playerOf(homeOf(player.role!, { x: 0, y: 0 }));
  const gaps = [...read].filter(([field]) => {
    const [message, name = ''] = field.split('.');
    return message === 'CmdWorldPlayerExtend' && !(name in city!);
  });
  expectGaps(new Map(gaps));
});

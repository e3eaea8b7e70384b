import path from 'node:path';
import { EDITIONS, PAGE_EDITIONS } from '../boot/editions';
import type { PageEdition } from '../boot/editions';
import { ServerState } from '../src/script/model/serverList';
import { languageFor, tellIn } from './interpreter';
import type { Question, Routes } from './web';

/** By the id of the game server. */
export type Ports = ReadonlyMap<number, number>;

const CHANNEL = 'desktop-01';
/** One for each channel lies below it. */
const CONFIGURATIONS = '/infocenter/static/upgrade/json/';
export const CHANNEL_PATH = `${CONFIGURATIONS}${CHANNEL}.json`;
const VERSION_CODE = '100';
const FILE_LIST = 'versionFileList_1.json';

const WEBSITE: PageEdition = { channels: { channel: CHANNEL }, starts: {} };

/** The version record of a build in a language. */
export const versionRecord = (language: string, { channels, starts }: PageEdition = WEBSITE) => ({
  ...channels,
  version_code: VERSION_CODE,
  version_name: '1.0.0',
  version_type: '2',
  language,
  languageMore: Number(Object.keys(starts).length > 1),
  versionFileListName: FILE_LIST,
});

/** For "?channel=test" in the address of the page: players pay by a command of the game server. */
const TEST = { isTestQuDao: '1', uiinfo: 'uifileinfo.json' };

/** Where the client reached this server, which may be by a name or from another device. */
const addressOf = ({ headers }: Question): URL => new URL(`http://${headers.host}`);

function recordFor(question: Question, language: string, edition?: PageEdition): object {
  const page = question.headers.referer ?? '';
  // Mini games bring their own record, but for pages that play their hosts
  const [, played] = Object.entries(EDITIONS).find(([name]) => page.includes(`host=${name}`)) ?? [];
  return {
    ...versionRecord(language, edition),
    ...(played && { channel: played.channel }),
    ...(page.includes('channel=test') && TEST),
  };
}

/** The game servers, all on this machine. `label`: 1 recommended, 2 new, 3 both. */
export const SERVERS = [
  { id: 1, name: 'S1 Meadow', state: ServerState.free, label: 1 },
  { id: 2, name: 'S2 Harbour', state: ServerState.crowded, label: 2 },
  { id: 3, name: 'S3 Windmill', state: ServerState.full, label: 0 },
  { id: 4, name: 'S4 Lighthouse', state: ServerState.closed, label: 3, tips: 'The lighthouse gets a new lamp. Back soon.' },
];

/** Of editions that are Chinese only. */
const CHINESE: readonly string[] = [
  ...Object.values(EDITIONS).map(({ channel }) => channel),
  PAGE_EDITIONS.publisher.channels.channel,
  PAGE_EDITIONS.publisherApp.channels.channel,
];

/** Servers that aren't named in the ports share that of this site. */
function channelConfiguration(question: Question, ports: Ports): object {
  const { origin, hostname, port } = addressOf(question);
  const channelCode = path.posix.basename(question.path, '.json');
  const language = CHINESE.includes(channelCode) ? 'zh' : languageFor(question);
  const flat = {
    channelCode,
    channelName: 'Desktop',
    smallChannelSimpleName: 'desktop',
    partitionKey: 'local',
    lastUpdateVerCode: '1',
    center_url: `${origin}/center/${language}`,
    registerUrl: `${origin}/account/register`,
    loginUrl: `${origin}/account/login`,
    checkUserLoginUrl: `${origin}/account/verify?data=$jsonData`,
    noticeUrl: `${origin}/notice/`,
    iapProduceIdsUrl: `${origin}/iap/`,
    payUrl: `${origin}/pay`,
    serverList: tellIn(language, SERVERS).map((server) => ({
      tips: '',
      parentId: 0,
      sort: SERVERS.length + 1 - server.id,
      hosts: { host_default: hostname },
      port: ports.get(server.id) ?? (Number(port) || 80),
      ...server,
    })),
  };
  const page = question.headers.referer ?? '';
  const antiAddiction = /[?&]antiAddiction=(\w)/.exec(page)?.[1];
  if (!page.includes('host=weiXin')) return { ...flat, antiAddiction };
  // Only the older form tells mini games whom to tell how players have come
  const { serverList, lastUpdateVerCode, center_url, ...gameConfig } = flat;
  const extendChannelConfig = { center_url, antiAddiction };
  return {
    serverList,
    updateConfig: { lastUpdateVerCode },
    gameConfig: { ...gameConfig, bridgeUrl: origin, extendChannelConfig },
  };
}

/** What the operator publishes for a build: its version and the configuration of its channel. */
export const documents = (ports: () => Promise<Ports>): Routes['http'] => ({
  '/versionInfo.json': (question) => recordFor(question, 'en-US'),
  '/versionInfo_zh-CN.json': (question) => recordFor(question, 'zh-CN'),
  ...Object.fromEntries(
    Object.entries<PageEdition>(PAGE_EDITIONS).flatMap(([name, edition]) => [
      [`/${name}/versionInfo.json`, (question: Question) => recordFor(question, 'en-US', edition)],
      [`/${name}/versionInfo_zh-CN.json`, (question: Question) => recordFor(question, 'zh-CN', edition)],
    ]),
  ),
  [`/versionUpdateInfo_${VERSION_CODE}.json`]: () => ({ switchCheckGame: 0 }),
  // Files have their plain names until they are published
  [`/${FILE_LIST}`]: () => ({}),
  // Alike for all channels
  [CONFIGURATIONS]: async (question) => channelConfiguration(question, await ports()),
});

import { ServerState } from '../src/script/model/serverList';
import type { Question, Routes } from './web';

/** By the id of the game server. */
export type Ports = ReadonlyMap<number, number>;

const CHANNEL = 'desktop-01';
export const CHANNEL_PATH = `/infocenter/static/upgrade/json/${CHANNEL}.json`;
const VERSION_CODE = '100';
const FILE_LIST = 'versionFileList_1.json';

/** The version record of a build in a language. */
export const versionRecord = (language: string) => ({
  channel: CHANNEL,
  version_code: VERSION_CODE,
  version_name: '1.0.0',
  version_type: '2',
  language,
  versionFileListName: FILE_LIST,
});

/** Put into the address of the page, these change the record: "?channel=test" pays by a command of the game server. */
const changes: Record<string, (address: URL) => object> = {
  'channel=test': () => ({ isTestQuDao: '1', uiinfo: 'uifileinfo.json' }),
  // The scripts of that edition lead to the operator's own servers
  'edition=android': ({ origin }) => ({ bgDataUrl: origin + CHANNEL_PATH }),
};

/** Where the client reached this server, which may be by a name or from another device. */
const addressOf = ({ headers }: Question): URL => new URL(`http://${headers.host}`);

function recordFor(language: string, question: Question): object {
  const page = question.headers.referer ?? '';
  const changed = Object.entries(changes).filter(([key]) => page.includes(key));
  return Object.assign(versionRecord(language), ...changed.map(([, change]) => change(addressOf(question))));
}

/** The game servers, all on this machine. `label`: 1 recommended, 2 new, 3 both. */
export const SERVERS = [
  { id: 1, name: 'S1 Meadow', state: ServerState.free, label: 1 },
  { id: 2, name: 'S2 Harbour', state: ServerState.crowded, label: 2 },
  { id: 3, name: 'S3 Windmill', state: ServerState.full, label: 0 },
  { id: 4, name: 'S4 Lighthouse', state: ServerState.closed, label: 3, tips: 'The lighthouse gets a new lamp. Back at 18:00.' },
];

/** Servers that aren't named in the ports share that of this site. */
function channelConfiguration(question: Question, ports: Ports): object {
  const { origin, hostname, port } = addressOf(question);
  const flat = {
    channelCode: CHANNEL,
    channelName: 'Desktop',
    smallChannelSimpleName: 'desktop',
    partitionKey: 'local',
    lastUpdateVerCode: '1',
    center_url: `${origin}/center`,
    registerUrl: `${origin}/account/register`,
    loginUrl: `${origin}/account/login`,
    checkUserLoginUrl: `${origin}/account/verify?data=$jsonData`,
    noticeUrl: `${origin}/notice/`,
    iapProduceIdsUrl: `${origin}/iap/`,
    payUrl: `${origin}/pay`,
    serverList: SERVERS.map((server) => ({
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
  '/versionInfo.json': (question) => recordFor('en-US', question),
  '/versionInfo_zh-CN.json': (question) => recordFor('zh-CN', question),
  [`/versionUpdateInfo_${VERSION_CODE}.json`]: () => ({ switchCheckGame: 0 }),
  // Files have their plain names until they are published
  [`/${FILE_LIST}`]: () => ({}),
  [CHANNEL_PATH]: async (question) => channelConfiguration(question, await ports()),
});

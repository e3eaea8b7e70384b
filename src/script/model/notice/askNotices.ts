import { FW } from '../../../framework/FW';

/** What players read before they log in, once they are in the game, and while they play. */
type NoticeKind = 'login' | 'channel' | 'server';

/** The same in forms of the operator's older service, which has nothing for the login. */
const TYPES = { channel: 2, server: 3 };

/** Asks the operator for his notices; those that run over the screen are for one server. Nothing if he doesn't answer. */
export async function askNotices<N extends { readonly content: string }>(
  kind: NoticeKind,
  serverId = 0,
): Promise<readonly N[] | undefined> {
  const { Http, SdkConfig } = FW;
  const address = SdkConfig.getNoticeUrl();
  if (!address) return [];
  const channel = SdkConfig.getBigChannel() ?? '';
  const reply =
    kind === 'login' || SdkConfig.isMergeBackground()
      ? await Http.get<Reply>(`${address}${kind}/${serverId || channel}/${SdkConfig.getLanguage()}`, undefined, true, false)
      : await Http.post<Reply>(address, { type: TYPES[kind], groupName: channel, serverId });
  // The page of some proxy has none
  if (!Array.isArray(reply?.noticeList)) return undefined;
  const notices = reply.noticeList as readonly ({ readonly content?: string | number } | null)[];
  return notices.flatMap((notice) => (notice?.content == null ? [] : [{ ...notice, content: String(notice.content) } as N]));
}

interface Reply {
  readonly noticeList?: unknown;
}

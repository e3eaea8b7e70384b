import type { AccountInfo, ShareData } from './records';

type Invitation = Readonly<Record<string, string | number>>;

/** With what somebody starts who follows a shared card. */
export const invitationOf = (data: ShareData, account: AccountInfo | undefined): Invitation => ({
  playerId: String(data.sharePlayerId ?? ''),
  openId: account?.openId ?? '',
  userType: String(account?.userType ?? ''),
  cmdShareType: data.cmdShareType,
  serverId: data.serverId,
  headImg: data.img ?? '',
  newUser: Number(data.isNewUser),
});

/** Hosts hand the values on as they are written here. */
export const queryOf = (invitation: Invitation): string =>
  Object.entries(invitation)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');

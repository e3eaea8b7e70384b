import type { CmdBookmark } from '../../../../src/netProto/messages';
import type { Role } from '../../../accounts';
import { typed } from '../../../interpreter';
import type { Handlers } from '../../requests';

/** That are kept of a player; the oldest go first. */
const KEPT = 200;

/** Places that each player has noted. */
const bookmarks = new WeakMap<Role, readonly CmdBookmark[]>();

const of = (role: Role): readonly CmdBookmark[] => bookmarks.get(role) ?? [];

type Place = Pick<CmdBookmark, 'cmdBookmarkLocation' | 'cmdBookmarkType'>;

const isSame = (a: Place, b: Place): boolean =>
  a.cmdBookmarkType === b.cmdBookmarkType &&
  a.cmdBookmarkLocation.x === b.cmdBookmarkLocation.x &&
  a.cmdBookmarkLocation.y === b.cmdBookmarkLocation.y;

export const answers: Handlers = {
  /** The last one of a place counts. */
  CmdBookmarkAddReqMsg(bookmark, { role }) {
    bookmarks.set(role!, [...of(role!).filter((each) => !isSame(each, bookmark)), typed(bookmark, 'name')].slice(-KEPT));
    return { isSuccess: true };
  },

  CmdBookmarkListReqMsg: ({ cmdBookmarkType: type }, { role }) => ({
    tlCmdBookmark: of(role!).filter(({ cmdBookmarkType }) => cmdBookmarkType === type),
  }),

  CmdBookmarkDeleteReqMsg({ cmdBookmarkType: type, isAllSelected, tlCmdBookmarkLocation: cells }, { role }) {
    const isDeleted = (bookmark: CmdBookmark): boolean =>
      bookmark.cmdBookmarkType === type &&
      (isAllSelected || cells.some((cell) => isSame(bookmark, { cmdBookmarkType: type, cmdBookmarkLocation: cell })));
    const left = of(role!).filter((bookmark) => !isDeleted(bookmark));
    bookmarks.set(role!, left);
    return { tlCmdBookmark: left.filter(({ cmdBookmarkType }) => cmdBookmarkType === type) };
  },
};

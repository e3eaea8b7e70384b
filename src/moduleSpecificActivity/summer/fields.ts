import type { CmdActivityWatermelon, CmdActivityWatermelonInfoRspMsg } from '../../netProto/messages';

/** Fields on which something grows. Those with ripe melons come first. */
export const growing = ({ tlCmdActivityWatermelon }: CmdActivityWatermelonInfoRspMsg): readonly CmdActivityWatermelon[] =>
  tlCmdActivityWatermelon.filter(({ status }) => status > 0).toSorted((a, b) => b.status - a.status);

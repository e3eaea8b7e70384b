import { expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { CmdRemindType } from '../../netProto/CmdInterface';
import { RedDotType } from '../controller/redDot/RedDotType';
import { Game } from '../Game';

const { RDMailAll, RDMailSystem } = RedDotType;

it('lights a badge and those that add it up when the server reminds of something', async () => {
  const { player } = await enterGame();
  await advance(1000);
  const { eventProxy } = Game.CtrlMgr.CtrlRedDot;
  const heard: string[] = [];
  for (const type of [RDMailSystem, RDMailAll]) eventProxy.addFunctionListener(type, () => heard.push(RedDotType[type]!));
  const kind = CmdRemindType.mail_system;
  player.put('CmdRemind', { cmdRemindType: kind, number: 3 }, kind);
  await advance(1100);
  expect(heard).toEqual(['RDMailSystem', 'RDMailAll']);
  const { ModelRedDot } = Game.ModelMgr;
  expect([RDMailSystem, RDMailAll].map((type) => ModelRedDot.getRD(type).getNumber())).toEqual([3, 3]);
});

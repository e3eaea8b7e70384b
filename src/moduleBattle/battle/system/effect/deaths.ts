import { logSink } from '../../../../framework/base/log';
import type { Point } from '../../../../framework/utils/DiamondMap';
import type { EffectPlayer } from './EffectPlayer';

/** What is seen of an army that falls, by the `overEffectType` of its soldiers: its parts, and the layers that they lie on. */
const DEATHS: Readonly<Record<string, readonly (readonly [layer: 'up' | 'down', url: string])[]>> = {
  feisan: [['up', 'ui://effect_skill_bingzhongsiwang_01/com_bingzhongsiwang_01']],
  baozha: [
    ['up', 'ui://effect_skill_bingzhongsiwang_02/com_bingzhongsiwang_02_up'],
    ['down', 'ui://effect_skill_bingzhongsiwang_02/com_bingzhongsiwang_02_down'],
  ],
};

/** Other types only fade away. */
export function playOverAni(player: EffectPlayer, type: string | undefined, { x, y }: Readonly<Point>): void {
  for (const [zorderType, url] of DEATHS[type ?? ''] ?? [])
    if (!player.playSkillAni(undefined, { url, zorderType }, { x, y })) logSink.write('error', 'playOverAni', `com null: ${url}`);
}

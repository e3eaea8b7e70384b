import type { Samples } from '.';

/** Buildings with something around them. */
export default {
  'ui://zc_build_damage/com': { loader: 'ui://zc_build_dwelling/com_5' },
} satisfies Samples;

import { burst } from './blocks';

export default {
  /** Somebody has come to an envoy of the lantern festival. */
  com_effect_daodabpc_play: burst({ reach: 130, ms: 900, stars: 12, color: 'gold' }),
};

import { burst } from './blocks';

// Soldiers and decorations that become one
export default {
  effect_compose: burst({ reach: 90, ms: 450, stars: 8 }),
};

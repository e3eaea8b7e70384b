import { burst } from './blocks';

export default {
  /** An army has found what it was sent for at Halloween. */
  com_dust_Halloween_win: burst({ reach: 120, ms: 900, stars: 10, color: 'good' }),
};

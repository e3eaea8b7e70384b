import { Role } from './Role';
import { Boulder } from './rocks';
import { Piece } from './Piece';

export class Monster extends Piece {
  override meet(other: Piece): void {
    if (other.buff === 'treasure_chest' || (other instanceof Boulder && other.buff === 'rock' && other.isDeadly))
      this.vanish('gongji_gongchengqi');
  }
}

export class Fire extends Piece {
  quench(): void {
    this.vanish('jineng_bingshuang');
  }
}

/** Puts out one fire. */
export class Water extends Piece {
  override meet(other: Piece): void {
    if (!(other instanceof Fire) || other.buff !== 'fire') return;
    this.vanish();
    other.quench();
    this.level.open(this.data.openEvent);
  }
}

/** Opens for the soldier. */
export class Chest extends Piece {
  override meet(other: Piece): void {
    if (other instanceof Role) this.play('opened');
  }
}

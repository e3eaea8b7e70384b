import { Bodies, Body, Vertices } from 'matter-js';
import { Piece } from './Piece';

/** What nobody gets through. One that can fall holds once a boulder has hit it. */
export class Wall extends Piece {
  override meet({ buff }: Piece): void {
    if (buff === 'rock') Body.setStatic(this.body, true);
  }
}

/** Whoever steps on it has lost. */
export class Trap extends Piece {}

/** A rock face with corners of its own. Its view's place is that of the middle of its weight. */
export class Slope extends Piece {
  protected override makeBody(): Body {
    const { x, y } = this.com;
    const corners = Vertices.fromPath(this.data.vertices ?? '', undefined as never);
    return Bodies.fromVertices(x, y, [corners], {}, true);
  }
}

/** Strikes whatever it falls on, until it has landed in a trap. */
export class Boulder extends Piece {
  isDeadly = false;

  protected override makeBody(): Body {
    const { x, y, height } = this.box;
    return Bodies.circle(x, y, height / 2);
  }

  protected override start(): void {
    this.isDeadly = true;
  }

  override meet({ buff }: Piece): void {
    if (buff === 'trap') this.isDeadly = false;
  }
}

/** A slab that falls as far as it is meant to, and closes a gap there. */
export class Slab extends Piece {
  protected override start(): void {
    this.com.visible = true;
    this.level.tick(this);
  }

  override tick(): void {
    const { body } = this;
    const { stopY = Infinity } = this.data;
    Body.setAngle(body, 0);
    if (body.position.y < stopY) return;
    // The last step has led a little too far
    Body.setPosition(body, { x: body.position.x, y: stopY });
    Body.setStatic(body, true);
    this.level.untick(this);
  }
}

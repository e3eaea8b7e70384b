import type { CmdActivityDragonBoatEvent } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { ModelWorldDragonBoat } from '../../../../script/model/ModelWorldDragonBoat';
import { serverNow } from '../../../../script/utils/serverCalendar';
import type { ComWorldDragonBoat } from '../../com/ComWorldDragonBoat';
import type { EntityWorldDrgonBoat } from '../../entity/EntityWorldDrgonBoat';
import { SubWorldDragonBoat } from './SubWorldDragonBoat';
import type { SystemWorldDragonBoat } from './SystemWorldDragonBoat';

/** What a boost adds, in thousandths. */
const BOOST = 200;
/** Milliseconds by which what the server has told may be late. */
const LATE = 1000;

const waits = ({ happend }: CmdActivityDragonBoatEvent): boolean => !happend;

/** The player's boat. The server has the last word on where it is; the client lets it go on from there. */
export class SubWorldOwnBoat extends SubWorldDragonBoat {
  static override readonly __cname: string = 'SubWorldOwnBoat';

  constructor(system: SystemWorldDragonBoat, entity: EntityWorldDrgonBoat, coms: [ComWorldDragonBoat]) {
    super(system, entity, coms);
    this.updateCmdActivityDragonBoat();
  }

  protected override get lane(): number {
    return 0;
  }

  private get model(): ModelWorldDragonBoat {
    return Game.ModelMgr.ModelWorldDragonBoat;
  }

  /** Puts it where the server has told. One that is stopped stays so. */
  updateCmdActivityDragonBoat(): void {
    const { dragonBoatDataGetTime: told, playerCmdActivityDragonBoat: boat } = this.model;
    if (!boat) return;
    const { course, lapTime } = this.system;
    this.setLapTime(lapTime);
    this.startDistance = Math.floor((boat.position / lapTime) * course!.length);
    this.startTime = this.now - told * 1000 > LATE ? told * 1000 : this.now;
    this.move();
  }

  protected override get bonus(): number {
    const boat = this.model.playerCmdActivityDragonBoat;
    if (!boat) return 0;
    return boat.speed + (boat.accEnd >= serverNow() ? BOOST : 0);
  }

  override update(): void {
    super.update();
    if (!this.system.isRiding) return;
    this.ecs.cameraAtMapPos(this.x, this.y);
    this.system.banks.show(this.distance);
  }

  /** Something waits for a player who rides at some places of the course. */
  protected override reach(): void {
    if (this.isStopped || !this.system.isRiding) return;
    const { eventTriggerPosition: places } = this.system;
    const events = this.model.tlManualCmdActivityDragonBoatEvent;
    const next = events?.findIndex(waits) ?? -1;
    if (next < 0 || next >= places.length || this.distance < places[next]!) return;
    this.stop();
    void this.system.showEvent(events![next]!.type, next);
  }

  protected override endLap(): void {
    if (this.isStopped) return;
    this.stop();
    void this.model.manualEndDragonBoat(this.system.activityId!);
  }
}

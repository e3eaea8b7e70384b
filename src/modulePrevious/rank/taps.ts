import { later } from '../../script/later';

/** Opens the card of a player. */
export function showPlayer(id: bigint): void {
  void later.player.showPanel(id);
}

/** Something that could be tapped, how far down it has moved, and what came to its place. */
export interface Move {
  name: string;
  by: number;
  now: string;
}

/** What `watchMoves` offers in the page: the moves since the last call. */
export type TakeMoves = () => Move[];

/**
 * Runs in the page before the app, and follows all that can be tapped. What has stood still for 0.3 s and then gives its
 * place to another thing is a move: who taps just then presses the wrong one.
 */
export function watchMoves() {
  const tappable =
    'button, a, input, textarea, [role=button], [role=tab], [role=radio], [role=checkbox], [role=switch], [role=link], [tabindex="0"]';
  const nameOf = (one: Element) =>
    (one.ariaLabel || one.getAttribute('placeholder') || one.textContent || '').trim().slice(0, 30);
  const at = ({ x, y }: { x: number; y: number }) => document.elementFromPoint(x, y)?.closest(tappable);
  const known = new Map<Element, { x: number; y: number; since: number }>();
  const moves: Move[] = [];

  function look() {
    const now = performance.now();
    for (const one of document.querySelectorAll(tappable)) {
      if (one.closest('[aria-hidden=true], [inert]')) continue;
      const { x, y, width, height } = one.getBoundingClientRect();
      const spot = { x: x + width / 2, y: y + height / 2, since: now };
      const past = known.get(one);
      if (past && Math.abs(past.y - spot.y) <= 2 && Math.abs(past.x - spot.x) <= 2) continue;
      const by = Math.round(spot.y - (past?.y ?? spot.y));
      const other = past && width > 4 && now - past.since > 300 && Math.abs(by) > 12 && at(past);
      if (other && !other.contains(one) && !one.contains(other) && nameOf(other) !== nameOf(one))
        moves.push({ name: nameOf(one), by, now: nameOf(other) });
      const isInside = width > 4 && spot.x > 0 && spot.x < innerWidth && spot.y > 0 && spot.y < innerHeight;
      // What lies below something else can't be tapped.
      if (isInside && (past || one.contains(at(spot) ?? null))) known.set(one, spot);
      else known.delete(one);
    }
    setTimeout(() => requestAnimationFrame(look), 40);
  }
  requestAnimationFrame(look);

  const takeMoves: TakeMoves = () => {
    known.clear();
    return moves.splice(0);
  };
  Object.assign(globalThis, { takeMoves });
}

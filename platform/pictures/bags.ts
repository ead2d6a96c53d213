/*
 * Draws nine kinds of bag as SVG strings, each split into two parts: what shows from either side,
 * and what is laid over it for the front. Both parts use the same coordinates, centred on x = 400,
 * so the second fits only over its own first part. Within a part, order is depth: shadow on the
 * floor, then straps, body, stitching and metal. Colour, finish and metal come from the look, and
 * the darker or lighter tones are worked out from its colour.
 */
import { chain, hide, type Look, plate, seam, stamp, strap } from './craft';
import { colours, polished } from './materials';
import { box, cast, darker, ellipse, group, lighter, line, linear, path, volume } from './paint';
import { ground } from './studio';

/** What is seen from both sides, and what only the front has. */
export type Sides = [both: string, front: string];

/**
 * The chain comes before the body, whose top edge hides its ends. The lid belongs to the front
 * part, so the shared part is a plain body.
 */
function flap(look: Look): Sides {
  const { hex } = colours[look.colour];
  // The lid's lower edge curves down to about y = 529 in the middle, (516 + 2 × 542 + 516) / 4.
  // The clasp ends at 528, so it sits right on that edge; lengthen the lid and the clasp has to
  // follow.
  const lid = 'M208 378Q210 352 240 350H560Q590 352 592 378L597 488Q597 512 574 516Q400 542 226 516Q203 512 203 488Z';
  return [
    [
      ground(400, 643, 410),
      chain('M236 384C176 150 318 92 400 92C482 92 624 150 564 384', look.metal, hex, 13),
      hide('M212 392Q214 372 236 371H564Q586 372 588 392L602 610Q603 642 570 643H230Q197 642 198 610Z', look),
    ].join(''),
    [
      cast(lid, 9, 0.42),
      hide(lid, look),
      seam(
        'M215 382Q217 359 242 357H558Q583 359 585 382L590 486Q590 505 572 509Q400 535 228 509Q210 505 210 486Z',
        hex,
      ),
      plate(box(362, 478, 76, 50, 12), look.metal),
      plate(ellipse(400, 503, 15), look.metal),
      plate(box(395, 484, 10, 38, 5), look.metal),
    ].join(''),
  ];
}

function tote(look: Look): Sides {
  const { hex } = colours[look.colour];
  // Canvas gets brown leather trim whatever its own colour; other finishes get a slightly darker
  // tone of the bag itself.
  const trim = look.finish === 'canvas' ? '#9c6a40' : darker(hex, 0.08);
  // Trim is smooth even when the body is not. The const assertion keeps the finish as the literal
  // 'smooth' rather than any string, as the Look type needs.
  const smooth = { ...look, finish: 'smooth' } as const;
  // The far strap and the dark opening come before the body, the near strap after it, which puts
  // the body between the two straps. The tabs come last and cover the near strap's ends at 286,
  // 340 and 514, 340. The base corners repeat the body's own curves, so they change with it.
  return [
    [
      ground(400, 643, 390),
      strap('M296 326C292 106 508 106 504 326', darker(trim, 0.25)),
      path('M176 318L192 300H608L624 318Z', darker(hex, 0.55)),
      hide('M176 318H624L596 624Q594 644 572 644H228Q206 644 204 624Z', look),
      hide('M176 318H624L621 352H179Z', smooth, 14, trim),
      seam('M182 345H618', trim),
      hide('M198 560L204 624Q206 644 228 644H262L252 560Z', smooth, 18, trim),
      hide('M602 560L596 624Q594 644 572 644H538L548 560Z', smooth, 18, trim),
      strap('M286 340C282 120 518 120 514 340', trim),
      ...[286, 514].map(
        (x) =>
          hide(box(x - 17, 322, 34, 84, 9), smooth, 14, trim) +
          seam(box(x - 11, 328, 22, 72, 6), trim, 1.8) +
          plate(ellipse(x, 392, 6), look.metal),
      ),
    ].join(''),
    [
      hide(box(346, 440, 108, 62, 6), smooth, 14, trim),
      seam(box(351, 445, 98, 52, 4), trim, 1.6),
      stamp(look, 401, 476, 13),
    ].join(''),
  ];
}

/** A stiff bag with one handle and a tongue that closes over a ring. */
function handle(look: Look): Sides {
  const { hex } = colours[look.colour];
  // The lid stops at y = 470, while the tongue starts at the same top edge and runs on to 546, so
  // 76 of it hangs over the body.
  const lid = 'M226 352H574L590 448Q592 468 572 470H228Q208 468 210 448Z';
  const tongue = 'M372 352H428V528Q428 546 400 546Q372 546 372 528Z';
  // In the front part the tongue follows the lid and its two studs, with a shadow of its own, so
  // that it looks strapped over them. The ring is centred at y = 506, below the lid, and the name
  // at 400 lies on the tongue.
  return [
    [
      ground(400, 643, 420),
      strap('M312 362C300 176 500 176 488 362', hex, 24),
      hide('M222 356H578L612 622Q613 644 592 644H208Q187 644 188 622Z', look, 54),
      seam('M229 364H571L602 618Q603 635 588 635H212Q197 635 198 618Z', hex),
    ].join(''),
    [
      cast(lid, 7, 0.36),
      hide(lid, look, 34),
      seam('M233 359H567L582 448Q584 461 570 462H230Q216 461 218 448Z', hex),
      ...[312, 488].map((x) => plate(box(x - 19, 344, 38, 20, 7), look.metal)),
      cast(tongue, 5, 0.4),
      hide(tongue, look, 16),
      seam('M379 358V526Q379 539 400 539Q421 539 421 526V358', hex, 1.8),
      plate(`${ellipse(400, 506, 21)}${ellipse(400, 506, 12)}`, look.metal),
      plate(box(394, 494, 12, 24, 6), look.metal),
      stamp(look, 400, 400, 6),
    ].join(''),
  ];
}

function bucket(look: Look): Sides {
  const { hex } = colours[look.colour];
  // The dark inside of the bag. The body is drawn over it with a wavy front edge that starts and
  // ends at the same two points, 246, 336 and 554, 336, which leaves the inside showing behind
  // that edge.
  const mouth = 'M246 336C300 306 350 330 400 316C450 330 500 306 554 336C530 372 270 372 246 336Z';
  // Creases lean away from the middle in proportion to their distance from it: the one at 276 ends
  // at about 261, the one at 524 at about 539. The drawn cord crosses them and the eyelets go over
  // the cord. In the front part the cord's two tips hang at 372, 520 and 430, 506, where its path
  // ends; move both together.
  return [
    [
      ground(400, 643, 350),
      strap('M258 350C210 60 590 60 542 350', hex, 17),
      path(mouth, darker(hex, 0.6)),
      hide(
        'M246 336C268 360 320 346 352 354C380 362 420 362 448 354C480 346 532 360 554 336C560 420 588 540 584 606Q578 644 400 645Q222 644 216 606C212 540 240 420 246 336Z',
        look,
        60,
      ),
      ...[276, 318, 366, 434, 482, 524].map((x) =>
        line(
          `M${x} ${356}Q${x + (x - 400) * 0.05} 410 ${x + (x - 400) * 0.12} 462`,
          darker(hex, 0.5),
          5,
          'stroke-opacity=".2"',
        ),
      ),
      strap('M240 396C300 414 500 414 560 396', darker(hex, 0.15), 9),
      ...[290, 345, 455, 510].map((x) => plate(`${ellipse(x, 407, 9)}${ellipse(x, 407, 4.5)}`, look.metal)),
    ].join(''),
    [
      strap('M400 410C380 440 366 470 372 520M400 410C424 440 436 460 430 506', darker(hex, 0.15), 8),
      plate(box(386, 398, 28, 22, 8), look.metal),
      ...[
        [372, 520],
        [430, 506],
      ].map(([x = 0, y = 0]) => plate(`M${x - 7} ${y}h14l5 38h-24Z`, look.metal)),
      seam('M219 588C270 616 530 616 581 588', hex),
      stamp(look, 400, 580, 12),
    ].join(''),
  ];
}

function backpack(look: Look): Sides {
  const { hex } = colours[look.colour];
  // Used for the shadow and the pocket itself; the stitching is a separate path about 8 inside it
  // and has to be changed by hand.
  const pocket = 'M264 452H536Q548 452 549 464L556 602Q556 622 534 622H266Q244 622 244 602L251 464Q252 452 264 452Z';
  // The shoulder straps go under the body, so just their outer curves show. A zip is two lines
  // along one path, a wide dark one and a narrower dashed metal one over it for the teeth, so both
  // need the same path.
  return [
    [
      ground(400, 643, 380),
      strap('M248 300C170 360 176 540 214 620', darker(hex, 0.2), 26),
      strap('M552 300C630 360 624 540 586 620', darker(hex, 0.2), 26),
      strap('M352 188C356 128 444 128 448 188', hex, 16),
      hide(
        'M400 170C520 170 560 230 566 320L584 606Q584 644 548 644H252Q216 644 216 606L234 320C240 230 280 170 400 170Z',
        look,
        64,
      ),
      line('M244 330C250 246 292 196 400 196C508 196 550 246 556 330', darker(hex, 0.5), 9),
      line(
        'M244 330C250 246 292 196 400 196C508 196 550 246 556 330',
        polished(look.metal),
        4,
        'stroke-dasharray="4 3"',
      ),
      plate('M548 322h14l6 40h-26Z', look.metal),
    ].join(''),
    [
      cast(pocket, 6, 0.35),
      hide(pocket, look, 36),
      seam('M266 461H534Q541 461 541 468L547 600Q547 613 532 613H268Q253 613 253 600L259 468Q259 461 266 461Z', hex),
      line('M262 482H538', darker(hex, 0.5), 8),
      line('M262 482H538', polished(look.metal), 3.4, 'stroke-dasharray="4 3"'),
      plate('M280 478h12l5 32h-22Z', look.metal),
      hide(box(346, 350, 108, 56, 8), { ...look, finish: 'smooth' }, 14),
      stamp(look, 401, 383, 13),
    ].join(''),
  ];
}

/** An envelope with a wrist loop. */
function clutch(look: Look): Sides {
  const { hex } = colours[look.colour];
  // The point of the lid reaches about y = 572. The diamond clasp runs from 528 to 584 and so
  // straddles it.
  const lid = 'M158 424Q158 404 180 404H620Q642 404 642 424L420 566Q400 578 380 566Z';
  // The wrist loop starts at x = 166, inside the body's left edge at 156, and is drawn first so
  // that the body covers its start. Without the lid, the shared part is a plain stitched panel.
  return [
    [
      ground(400, 643, 470),
      strap('M166 470C90 480 84 610 150 636', darker(hex, 0.1), 12),
      hide(box(156, 406, 488, 238, 16), look, 48),
      seam(box(164, 414, 472, 222, 11), hex),
    ].join(''),
    [
      cast(lid, 8, 0.4),
      hide(lid, look, 34),
      seam('M168 428Q168 413 182 413H618Q632 413 632 428L416 557Q400 567 384 557Z', hex),
      plate('M400 528L428 556L400 584L372 556Z', look.metal),
      plate('M400 542L414 556L400 570L386 556Z', look.metal),
      stamp(look, 560, 616, 12),
    ].join(''),
  ];
}

/** A soft half-moon worn on the shoulder. */
function hobo(look: Look): Sides {
  const { hex } = colours[look.colour];
  // The top edge sags to y = 470 in the middle. The zip follows it at 474 and the stitching at
  // 492, each with its own path, so a deeper sag means changing all three.
  const body =
    'M196 392C250 452 330 470 400 470C470 470 550 452 604 392C640 440 650 540 610 600Q580 644 400 644Q220 644 190 600C150 540 160 440 196 392Z';
  // The strap ends at 204 and 596, and the rings are centred on those same places to hide where it
  // meets the body. They are drawn after everything else in this part for that reason.
  return [
    [
      ground(400, 643, 400),
      strap('M204 402C220 70 580 70 596 402', hex, 30),
      hide(body, look, 66),
      line('M200 398C254 456 332 474 400 474C468 474 546 456 600 398', darker(hex, 0.5), 10),
      line(
        'M200 398C254 456 332 474 400 474C468 474 546 456 600 398',
        polished(look.metal),
        4,
        'stroke-dasharray="4 3"',
      ),
      seam('M196 420C252 480 332 492 400 492C468 492 548 480 604 420', hex),
      ...[204, 596].map((x) => plate(`${ellipse(x, 396, 21)}${ellipse(x, 396, 11)}`, look.metal)),
    ].join(''),
    [plate('M536 436l14 -8l24 36l-20 12Z', look.metal), stamp(look, 400, 570, 14)].join(''),
  ];
}

/** A small box with a zip along the top. */
function camera(look: Look): Sides {
  const { hex } = colours[look.colour];
  // The top strip reaches down to y = 396 and the body starts at 390, so drawing the body later
  // closes the gap between them. It also hides the chain's ends at y = 420. The tassel has its own
  // origin at 538, 414, from which four strands spread out: an offset of -9 ends at -14.4. The
  // name is dark because it is stamped on a metal plate.
  return [
    [
      ground(400, 643, 370),
      chain('M236 420C120 130 300 70 400 70C500 70 680 130 564 420', look.metal, hex, 11),
      hide('M236 380Q238 356 262 356H538Q562 356 564 380L570 396H230Z', look, 12),
      line('M248 374H552', darker(hex, 0.55), 10),
      line('M248 374H552', polished(look.metal), 4.4, 'stroke-dasharray="4 3"'),
      hide(box(212, 390, 376, 254, 40), look, 58),
      seam(box(222, 400, 356, 234, 32), hex),
    ].join(''),
    [
      plate('M532 372h14l8 44h-30Z', look.metal),
      group(
        'translate(538 414)',
        [-9, -4, 1, 6].map((x) => line(`M0 0Q${x} 40 ${x * 1.6} 84`, lighter(hex, 0.12), 5)).join(''),
        line('M-4 0H4V12H-4Z', hex, 6),
      ),
      plate(box(346, 500, 108, 34, 6), look.metal),
      stamp({ ...look, colour: 'black', metal: 'dark' }, 401, 522, 12),
    ].join(''),
  ];
}

/** A long purse, half open on its side. */
function wallet(look: Look): Sides {
  const { hex } = colours[look.colour];
  // The front panel covers everything from y = 400 down, so what lies behind it shows only above
  // that line.
  const front = box(168, 400, 464, 244, 14);
  // Each of the three inner layers is 9 higher and 12 narrower than the last and moves in by 6, so
  // they stay centred: 196 to 608, 202 to 602, 208 to 596. In the front part the shading is laid
  // on again after the side tab, so that tab and panel are shaded as one piece.
  return [
    [
      ground(400, 643, 450),
      path(box(182, 384, 440, 60, 10), linear(`0 ${lighter(hex, 0.2)}, 1 ${darker(hex, 0.3)}`)),
      ...[0, 1, 2].map((row) =>
        path(
          box(196 + row * 6, 372 - row * 9, 412 - row * 12, 40, 8),
          linear(`0 ${lighter(hex, 0.28 - row * 0.1)}, 1 ${darker(hex, 0.3)}`),
        ),
      ),
      cast(front, 6, 0.3),
      hide(front, look, 40),
      seam(box(176, 408, 448, 228, 10), hex),
    ].join(''),
    [
      hide('M536 400H632V644H536Q520 644 520 628V416Q520 400 536 400Z', look, 26),
      seam('M538 409H622V635H538Q529 635 529 626V418Q529 409 538 409Z', hex),
      plate(ellipse(548, 522, 13), look.metal),
      volume(front, 20, 0.2),
      stamp(look, 330, 612, 13),
    ].join(''),
  ];
}

/** Each stands on the floor at a height of 644. */
export const bags = { flap, tote, handle, bucket, backpack, clutch, hobo, camera, wallet };

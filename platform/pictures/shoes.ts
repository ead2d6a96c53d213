/*
 * Builds the SVG fragments for four kinds of shoe, each shown as a pair on the floor. A shape
 * function takes a look, reads the hex of its colour and joins its pieces into one string. SVG
 * paints in document order, so a piece's place in the list decides what it covers. The wrapper
 * then runs the shape twice, first for the smaller shoe behind and then for the one in front, so a
 * shape must not change the look it is given. All outlines share one coordinate system, with the
 * soles ending near y 645, just below the centre of the ground shadow at 643.
 */
import { hide, type Look, plate, seam, strap } from './craft';
import { colours } from './materials';
import { cast, darker, group, lighter, line, linear, path, volume } from './paint';
import { ground } from './studio';

/**
 * Both calls get the same outline, so the shading lands exactly on the gradient. Each shape places
 * this before its main upper, which then covers the near edge and leaves only the inside of the
 * opening visible.
 */
const lining = (d: string) => path(d, linear('0 #c9a57e, 1 #8d6a48')) + volume(d, 16, 0.5);

function pump(look: Look) {
  const { hex } = colours[look.colour];
  const heel = 'M592 500Q640 486 650 432L642 560L636 642L619 642L611 570Q606 530 592 500Z';
  // The curve from 300 548 to 628 396 occurs twice: as the top edge of the upper and as the light
  // line drawn on it. Change both together, or the highlight leaves the edge. The lining has the
  // same two end points.
  return [
    lining('M300 548C400 540 540 470 628 396C580 520 420 612 300 548Z'),
    path('M160 634C250 646 330 646 372 640C450 620 540 530 606 500L600 516C540 548 460 636 372 645H176Z', '#6b4a33'),
    hide(heel, look, 14),
    hide(
      'M148 622C160 588 230 562 300 548C360 602 520 566 628 396Q650 400 652 430C654 470 636 488 606 500C520 530 440 640 330 640C250 642 190 642 160 636Q144 632 148 622Z',
      look,
      50,
    ),
    line('M300 548C360 602 520 566 628 396', lighter(hex, 0.3), 3, 'stroke-opacity=".6"'),
    plate('M236 566l34 -14l10 20l-34 14Z', look.metal),
  ].join('');
}

function sneaker(look: Look) {
  const { hex } = colours[look.colour];
  // Black gets the pale accent and every other colour the dark green one. The heel tab and the
  // leaf share it.
  const accent = look.colour === 'black' ? '#e9e3d8' : '#2f4b3e';
  const sole =
    'M140 606C142 592 164 598 190 600C320 608 520 608 652 598Q672 598 668 624Q664 646 642 646H172Q134 646 140 606Z';
  const leaf = 'M432 588C446 536 492 506 556 500C552 548 508 586 432 588Z';
  const eyelets = 'M262 524C312 514 352 476 392 436L426 462C392 498 346 538 296 558Q276 548 262 524Z';
  // The sole comes after the upper because the upper ends in a flat edge at y 608, which the
  // sole's top covers. The laces follow the eyelet panel for the same reason. Each lace moves
  // about 23 right and 20 up: step 0 runs from 298 511 to 328 538, step 4 from 390 431 to 416 462.
  return [
    hide('M366 476C370 412 388 382 432 384Q452 390 448 414L430 476Z', look, 18, lighter(hex, 0.08)),
    lining('M424 430C450 404 560 392 622 410C590 456 480 476 424 430Z'),
    hide(
      'M144 608C140 556 192 534 256 526C312 516 352 476 392 436Q402 426 414 434C446 466 520 474 572 446C600 432 622 402 644 410C652 450 656 540 658 608Z',
      look,
      50,
    ),
    hide('M144 608C140 556 192 534 256 526C278 546 286 578 284 608Z', look, 24, darker(hex, 0.05)),
    seam('M264 530C284 550 291 580 290 606', hex),
    hide('M588 438C610 424 622 402 644 410C649 440 653 490 656 532L608 530C606 498 602 466 588 438Z', look, 14, accent),
    hide(eyelets, look, 14, darker(hex, 0.05)),
    seam('M272 530Q284 546 298 550C344 530 386 494 417 463', hex, 1.8),
    ...[0, 1, 2, 3, 4].map((step) =>
      strap(`M${298 + step * 23} ${511 - step * 20}L${328 + step * 22} ${538 - step * 19}`, '#f4f0e8', 8),
    ),
    cast(leaf, 3, 0.3),
    hide(leaf, { ...look, finish: 'smooth' }, 12, accent),
    path(sole, linear('0 #fdfbf7, 0.6 #ece7de, 1 #cbc4b8')),
    volume(sole, 16, 0.35),
    line('M144 628C300 636 520 634 664 622', '#8f877a', 2, 'stroke-opacity=".45"'),
  ].join('');
}

function loafer(look: Look) {
  const { hex } = colours[look.colour];
  // One outline serves both the shadow and the strap, with the shadow drawn first so that only its
  // rim shows.
  const across = 'M318 514L366 500C392 530 404 570 402 614L346 616C348 576 340 540 318 514Z';
  // The dark line repeats the seam's curve moved by 2 and 6, which makes the seam look raised. The
  // strap is drawn later and hides the end of both. In the buckle, the inner outline runs against
  // the outer one, so it stays a hole under either SVG fill rule.
  return [
    lining('M384 484C450 466 560 448 628 444C560 528 440 524 384 484Z'),
    hide(
      'M172 618C156 560 222 530 290 518C330 510 360 498 384 484C440 524 560 520 628 444Q652 444 654 474C660 540 660 590 656 618Z',
      look,
      54,
    ),
    line('M186 580C204 540 300 540 352 516', darker(hex, 0.5), 7, 'stroke-opacity=".45"'),
    seam('M184 574C202 534 298 534 350 510', hex),
    cast(across, 4, 0.35),
    hide(across, look, 14),
    plate(
      'M328 548Q330 536 342 536L392 530Q404 530 406 541Q406 552 394 553L344 560Q330 560 328 548ZM337 548Q338 553 345 552L392 545Q397 544 396 541Q395 538 390 538L344 544Q337 544 337 548Z',
      look.metal,
    ),
    path(
      'M170 614H658Q662 632 652 636H560C480 636 440 645 380 645H190Q164 642 170 614Z',
      linear('0 #7a5238, 1 #38241a'),
    ),
    path('M536 630H654V645H540Z', '#2d1d15'),
  ].join('');
}

function boot(look: Look) {
  const { hex } = colours[look.colour];
  // The upper's top edge sags almost like the front half of the lining's oval, so the back half
  // stays visible as the opening. The knitted inset and the heel piece override the finish on a
  // copy of the look, which leaves the caller's look intact for the second shoe.
  return [
    lining('M392 262Q500 238 612 262Q500 290 392 262Z'),
    hide(
      'M188 614C176 566 236 544 294 524C350 504 378 462 386 390L392 262Q500 292 612 262L622 470Q644 560 638 614Z',
      look,
      60,
    ),
    hide(
      'M452 282Q500 288 552 280C556 360 548 430 512 470C470 430 452 360 452 282Z',
      { ...look, finish: 'knit' },
      16,
      darker(hex, 0.35),
    ),
    seam('M446 284C446 366 468 438 512 480C556 438 564 366 558 280', hex),
    strap('M590 268C590 220 618 220 616 268', hex, 10),
    line('M300 524C330 560 336 590 332 612', darker(hex, 0.5), 4, 'stroke-opacity=".3"'),
    path('M186 610H640V630H530C460 632 420 645 360 645H206Q180 644 186 610Z', linear('0 #5a3d2c, 1 #2b1b13')),
    hide('M520 626H640L630 645H526Z', { ...look, finish: 'smooth' }, 8, '#3a271c'),
  ].join('');
}

/** The shoes are seen from the side, their toes to the left; the other one stands behind. */
const pair = (shoe: (look: Look) => string) => (look: Look) =>
  ground(400, 643, 540, 34) +
  group('translate(92 -54) scale(.94)', ground(400, 643, 520, 26), shoe(look)) +
  group('translate(-32 0)', shoe(look));

/**
 * Each entry returns a fragment without an svg element, so the caller has to wrap it. The rear
 * shoe's scale and shift take its floor line from 643 to 643 × 0.94 − 54 = 550.42, about 93 above
 * the front one. Both shoes bring the same definitions, and svg in ./studio keeps one of each.
 */
export const shoes = { pump: pair(pump), sneaker: pair(sneaker), loafer: pair(loafer), boot: pair(boot) };

/*
 * Builds drawings as strings of SVG markup, one function per picture, each taking the helper b and
 * joining smaller pieces. What is joined later is painted over what came before, so the order of
 * the pieces is the stacking order. Table pictures begin with a cloth and lay things on it, while
 * others hand their parts to scene, sill or perched. The closing satisfies checks the entries
 * against Draw yet keeps the exact keys, which index.ts needs for PictureName.
 */
import { around, at, box, circle, darker, height, lighter, oval, path, stroke, width } from '../brush.ts';
import * as garden from '../garden.ts';
import * as land from '../land.ts';
import type { Draw } from '../render.ts';
import * as room from '../room.ts';
import { hills, onPlate, perched, put, scene, sill } from '../scenes.ts';
import * as table from '../table.ts';
import * as thing from '../things.ts';
import * as town from '../town.ts';

/**
 * Scene and hills each take their own light, so the two need not agree: the view behind the
 * seedlings has a day sky but noon hills.
 */
const { lights } = land;

/** What is eaten, what grows, and who comes to the window. */
export const kitchen = {
  // What was in Grandma's recipe tin
  tin: (b) =>
    table.cloths.wood(b, '#B48A5E') +
    table.flat(560, 430, 470, 330, table.written(b, 470, 330), -12) +
    table.flat(1010, 360, 470, 330, table.written(b, 470, 330, '#F6E6C4', '#7A3B3B'), 7) +
    table.flat(760, 760, 520, 360, table.written(b, 520, 360, '#FFF8E6', '#3F5A4A'), 2) +
    table.flat(
      1290,
      850,
      340,
      420,
      box(-170, -210, 340, 420, '#2F6F82', 24) +
        box(-146, -186, 292, 372, '#1F4A58', 16) +
        b.times(6, (index) => box(-130, -150 + index * 52, 260, 36, index % 2 ? '#FBF3DF' : '#F1DFB8', 4)),
      -8,
    ) +
    put(230, 880, table.sprig('#6B8E4E'), 2, 30),
  // One larger dumpling sits in the middle and six stand around it. Each of the six is turned by
  // index * 60 + 20, so 20, 80 and so on up to 320 degrees, which keeps copies of the same drawing
  // from looking alike. The dots come last and may fall on top of the dumplings.
  plumDumplings: (b) =>
    table.cloths.gingham(b) +
    onPlate(
      b,
      740,
      620,
      450,
      '#FFFFFF',
      put(0, 0, table.dumpling(), 1.7) +
        around(6, 235, 0.2)
          .map(([x, y], index) => put(x, y, table.dumpling(), 1.6, index * 60 + 20))
          .join('') +
        table.scatter(b, 70, 330, () => circle(0, 0, b.between(3, 7), '#6E2C4A')),
    ) +
    table.lying(
      b,
      1350,
      300,
      170,
      table.bowl(
        180,
        '#3E6E8A',
        '#7A2440',
        table.scatter(b, 18, 110, () => table.berry(30, '#5E2147')),
      ),
    ) +
    put(1350, 860, table.fork(), 1.6, 14),
  // The broth is filled in three layers: discs, then pale waves, then leaves on top. In a wave
  // only the first control point is given, and T mirrors it for the second half: an odd index
  // bends through (-20, 40) and then (60, -40), an even one the other way up.
  soup: (b) =>
    table.cloths.linen(b, '#E8C9A0') +
    table.lying(
      b,
      800,
      600,
      440,
      table.bowl(
        440,
        '#2F6F82',
        '#F0BE54',
        table.scatter(b, 16, 300, () => circle(0, 0, 42, '#E8843A') + circle(0, 0, 20, '#F2A45E')) +
          table.scatter(b, 12, 300, (index) => stroke(`M-60 0Q-20 ${index % 2 ? 40 : -40} 20 0T80 0`, '#FBE9B8', 13)) +
          table.scatter(b, 24, 330, () => table.leaf('#5C8A4A', 34)),
      ),
    ) +
    put(1410, 620, table.spoon(), 2.2, 12) +
    table.lying(b, 190, 260, 110, table.plate(140, '#F7F3EA', put(0, 0, table.egg(), 1))),
  // The pie is passed through put for its scale of 1.95, as table.pie is given no size here; the
  // bowl takes its 170 directly.
  cherryPie: (b) =>
    table.cloths.marble(b) +
    table.lying(b, 700, 620, 440, put(0, 0, table.pie(b), 1.95)) +
    table.lying(
      b,
      1370,
      300,
      160,
      table.bowl(
        170,
        '#E7E1D4',
        '#F8F2E2',
        table.scatter(b, 18, 100, () => table.berry(26, '#A02A40')),
      ),
    ) +
    table.flat(1360, 860, 360, 280, table.written(b, 360, 280), -8),
  // Four x positions are used for two rows, at y 220 and 980, which makes eight plates, and the
  // test for 990 colours just one in the lower row. The flowers use the index itself as an angle
  // in radians: number 0 sits at (60, 0), number 1 near (32, 50). Seven nearly fill the circle, so
  // an eighth would start a second round.
  onePlateMore: (b) =>
    table.cloths.linen(b, '#DCE4DA') +
    box(0, 480, width, 240, '#C8573F', 0, { opacity: 0.85 }) +
    [230, 610, 990, 1370]
      .map(
        (x) => onPlate(b, x, 220, 160, '#FBF8F0', '') + onPlate(b, x, 980, 160, x === 990 ? '#F2C76B' : '#FBF8F0', ''),
      )
      .join('') +
    [420, 1180]
      .map((x) =>
        table.lying(
          b,
          x,
          600,
          90,
          circle(0, 0, 92, '#7FA9B8') +
            b.times(7, (index) =>
              at(Math.cos(index) * 60, Math.sin(index) * 60, room.flower(b, index % 2 ? '#FFFFFF' : '#F2C14E', 40)),
            ),
        ),
      )
      .join('') +
    table.lying(b, 800, 600, 120, put(0, 0, table.loaf(b), 0.62)),

  // Plot 27
  plan: (b) =>
    box(0, 0, width, height, '#9CBF72') +
    b.times(220, () =>
      stroke(`M${b.between(0, width).toFixed(0)} ${b.between(0, height).toFixed(0)}l6 -16`, '#83A95B', 4),
    ) +
    garden.bed(
      b,
      70,
      80,
      700,
      480,
      (x, y) => at(x, y, garden.lettuce(b, b.pick(['#7FB055', '#A6C96A', '#8E4A6A']))),
      120,
    ) +
    garden.bed(b, 70, 640, 700, 480, (x, y) => at(x, y, room.sprout('#8DBB4C', 34))) +
    garden.bed(b, 860, 80, 670, 1040, (x, y) => circle(x, y, 9, '#3F2A1C'), 100) +
    put(
      1180,
      620,
      box(-16, -330, 32, 420, '#C79A6B', 12) +
        path('M-90 90H90V230Q0 330 -90 230Z', '#8B949E') +
        box(-60, -350, 120, 34, '#8A5A3C', 14),
      1.1,
      28,
    ),
  // The remainder of index * 37 gives uneven but fixed sprout sizes: 60, 97, 134, 81, 118, 65 and
  // 102. The sprout is drawn before its pot, so the pot covers the foot of the stem. The index % 4
  // stays within the four pot colours, which is why the exclamation mark holds; a shorter list
  // needs a smaller divisor.
  seedlings: (b) =>
    sill(
      b,
      '#EAD9C3',
      scene(b, lights.day, undefined, land.clouds(b, 3), hills(b, lights.noon, 3, [700, 960])),
      ...[180, 400, 620, 840, 1060, 1280, 1470].map((x, index) =>
        at(
          x,
          1010,
          at(0, -110, room.sprout('#6FA03C', 60 + ((index * 37) % 90))) +
            room.pot(['#F4EFE4', '#E2856E', '#F2C76B', '#7FA9B8'][index % 4]!, 130, 130),
          { size: 1.25 },
        ),
      ),
    ),
  // Slices fill rows of three: 0 to 2 lie at x 980, 1160 and 1340 on y 500, and 3 and 4 start
  // again at 980 on y 730. The step of 180 leaves 24 between discs of radius 78.
  radish: (b) =>
    table.cloths.linen(b, '#E9DFC8') +
    at(560, 640, garden.radish(), { size: 3.6, turn: -18 }) +
    [0, 1, 2, 3, 4]
      .map((index) =>
        table.lying(
          b,
          980 + (index % 3) * 180,
          500 + Math.floor(index / 3) * 230,
          74,
          circle(0, 0, 78, '#C93A5B') + circle(0, 0, 66, '#FFF6F3') + circle(0, 0, 40, '#FBE3E0'),
        ),
      )
      .join('') +
    put(1250, 980, table.knife(), 2, 78),
  // Tomatoes sit on a fixed grid of six columns and five rows, from (300, 290) to (1300, 910), and
  // only size, colour and turn vary. The inner box spans x 210 to 1390 and y 190 to 1010, so a
  // larger grid needs a larger crate. The two green shapes follow the tomatoes in order to lie
  // across them.
  glut: (b) =>
    table.cloths.wood(b, '#8E7A5E') +
    table.flat(
      800,
      600,
      1260,
      900,
      box(-630, -450, 1260, 900, '#C79A6B', 14) + box(-590, -410, 1180, 820, '#8A6238', 8),
    ) +
    b.times(30, (index) =>
      at(
        300 + (index % 6) * 200,
        290 + Math.floor(index / 6) * 155,
        table.tomato(b.between(80, 98), b.pick(['#CF3F2C', '#E0622E', '#E9A43A', '#B4303A'])),
        { turn: b.between(0, 360) },
      ),
    ) +
    at(
      560,
      880,
      path('M-330 -40Q0 -120 330 -20Q360 40 300 50Q0 -20 -310 50Q-370 20 -330 -40Z', '#4E7A38') +
        stroke('M-280 -10Q0 -70 290 12', '#7FA85A', 12),
    ) +
    at(
      1110,
      350,
      path('M-280 -40Q0 -110 280 -20Q310 40 250 46Q0 -10 -260 46Q-310 20 -280 -40Z', '#5E8A45') +
        stroke('M-230 -6Q0 -60 240 12', '#8DB868', 11),
      { turn: 62 },
    ),
  // The as const keeps each row a tuple, so x, y and size are known as numbers and color as a
  // string; without it each would be either. The pumpkins are spread into scene as separate layers
  // after the ground, and a later row covers an earlier one where they meet.
  pumpkins: (b) =>
    scene(
      b,
      lights.gold,
      [1180, 420],
      hills(b, lights.gold, 3, [600, 800]),
      path(`M0 900Q700 820 ${width} 920V${height}H0Z`, '#6E5333'),
      ...(
        [
          [270, 1090, 1.7, '#D0692A'],
          [820, 1130, 2.4, '#E08A34'],
          [1340, 1090, 1.6, '#D9B04A'],
        ] as const
      ).map(([x, y, size, color]) => at(x, y, garden.pumpkin(color), { size })),
    ),

  // Sunday bread
  starter: (b) =>
    room.wall(b, '#E9E1D2', '#B07A4C', 900) +
    at(
      800,
      1050,
      room.jar(
        b,
        box(-90, -120, 180, 130, '#EBD9B0') +
          b.times(18, () => circle(b.between(-70, 70), b.between(-112, -14), b.between(4, 11), '#FBF1D6')),
      ),
      { size: 3.4 },
    ) +
    at(
      260,
      1050,
      room.pot('#7FA9B8', 150, 130) +
        stroke('M-30 -140L-60 -330M0 -140V-350M30 -140L70 -320', '#8A5A3C', 18) +
        oval(-62, -350, 30, 48, '#A9744A') +
        oval(0, -370, 28, 46, '#8A5A3C'),
      { size: 1.3 },
    ) +
    at(1370, 1050, room.mug('#E2856E'), { size: 1.6 }),
  // The specks fall in a square of 170 each way, whose corners are about 240 from the middle. That
  // is just under the 250 given to the inner blob, so a wider range would scatter specks past the
  // loaf.
  doorstop: (b) =>
    table.cloths.marble(b, '#E3E6E4') +
    table.lying(
      b,
      780,
      610,
      260,
      path(b.blob(280, 0.14, 11), '#6E4626') +
        path(b.blob(250, 0.14, 11), '#8A5A30') +
        b.times(40, () => circle(b.between(-170, 170), b.between(-170, 170), b.between(3, 8), '#D9B98A')),
    ) +
    put(1260, 620, table.knife(), 2.3, 10),
  // The specks come after the loaf and before the knife, so they dust the bread and the board but
  // leave the blade clear. Their range is written in plain numbers and does not follow width and
  // height.
  singing: (b) =>
    table.cloths.wood(b) +
    table.lying(b, 800, 600, 390, put(0, 0, table.loaf(b), 2.2)) +
    b.times(130, () => circle(b.between(40, 1560), b.between(40, 1160), b.between(2, 6), '#FFF9EC', { opacity: 0.7 })) +
    put(1420, 620, table.knife(), 2, 8),
  // The last group is one long box with a shorter one at either end. The body runs from -260 to
  // 260 and the ends reach in to -250 and 250, so they overlap it by 10 and show no gap. Because
  // put turns the whole group by -16, the three parts stay in line.
  method: (b) =>
    table.cloths.linen(b, '#D9E0DC') +
    table.lying(
      b,
      420,
      420,
      270,
      table.bowl(290, '#E2856E', '#F7F0DF', path(b.blob(200, 0.08), '#F1E2C0') + path(b.blob(150, 0.12), '#FBF3DF')),
    ) +
    table.lying(
      b,
      1120,
      350,
      190,
      table.bowl(
        210,
        '#7FA9B8',
        '#FFFFFF',
        b.times(60, () => circle(b.between(-110, 110), b.between(-110, 110), 5, '#EFE9DC')),
      ),
    ) +
    table.flat(1060, 850, 560, 400, table.written(b, 560, 400), 4) +
    put(
      380,
      930,
      box(-260, -42, 520, 84, '#C79A6B', 40) +
        box(-340, -18, 90, 36, '#A87B4F', 16) +
        box(250, -18, 90, 36, '#A87B4F', 16),
      1,
      -16,
    ),

  // Tea in small cups
  oldTown: (b) =>
    scene(
      b,
      lights.day,
      undefined,
      land.clouds(b, 3),
      town.street(b, 980, ['#E8B48A', '#F2D9A0', '#C97B63', '#E9C9A5', '#D9A27A'], false),
      box(0, 980, width, 230, b.fade(['#D9C7A8', '#B49A78'])),
      b.times(70, () =>
        box(b.between(0, width), b.between(1000, 1190), b.between(50, 110), 14, '#C4AC88', 7, { opacity: 0.7 }),
      ),
      [220, 1340]
        .map((x) =>
          at(x, 1100, room.pot('#C8573F', 150, 130) + at(0, -240, path(b.blob(120, 0.1), '#5E8A52')), { size: 0.95 }),
        )
        .join(''),
    ),
  // Only the three colours are chosen here; the pattern comes wholly from thing.tiles.
  tiles: (b) => thing.tiles(b, ['#2F6F9E', '#E2B04A', '#C8573F']),
  // A lattice of diamonds fills the background, six across and four down, and the round tray then
  // hides its middle. The tray's 24 marks are one shape drawn at the top and turned about the
  // centre in steps of 15 degrees, a full 360; another count needs another step. The points from
  // around are offsets from zero, so 800 and 600 are added to bring the glasses onto the tray.
  smallCups: (b) =>
    box(0, 0, width, height, '#7A2E34') +
    b.times(24, (index) =>
      at(
        (index % 6) * 300 + 50,
        Math.floor(index / 6) * 330 + 110,
        path('M0 -110L90 0L0 110L-90 0Z', '#A8483E') + path('M0 -60L48 0L0 60L-48 0Z', '#E2B04A'),
      ),
    ) +
    table.lying(
      b,
      800,
      600,
      470,
      circle(0, 0, 480, '#D9A93A') +
        circle(0, 0, 440, '#E9C46A') +
        Array.from({ length: 24 }, (_, index) =>
          at(0, 0, path('M0 -430Q30 -390 0 -350Q-30 -390 0 -430Z', '#D09A30'), { turn: index * 15 }),
        ).join(''),
    ) +
    around(5, 250, 0.4)
      .map(([x, y]) =>
        table.lying(
          b,
          800 + x,
          600 + y,
          90,
          put(
            0,
            0,
            circle(0, 0, 118, '#F7F3EA') +
              circle(0, 0, 112, 'none', { stroke: '#C8573F', 'stroke-width': 6 }) +
              circle(0, 0, 74, '#DCEBEE') +
              circle(0, 0, 62, '#B4501E'),
            0.95,
          ),
        ),
      )
      .join('') +
    table.lying(
      b,
      800,
      600,
      80,
      table.bowl(
        90,
        '#2F6F9E',
        '#FFFFFF',
        table.scatter(b, 14, 54, () => box(-14, -14, 28, 28, '#F4F1EA', 4, { stroke: '#D8D3C6', 'stroke-width': 2 })),
      ),
    ),
  // Twelve colours fill four columns and three rows; the last, index 11, lands at (1370, 980), and
  // a thirteenth would open a fourth row at y 1360. One colour gives a bowl its filling, a lighter
  // glow and darker grains. Since a row holds an even number, index % 2 gives a column the same
  // bowl colour all the way down.
  spices: (b) =>
    table.cloths.linen(b, '#C9B08A') +
    [
      '#C8442F',
      '#E9A92F',
      '#8A5A2E',
      '#6B8E3E',
      '#B4501E',
      '#F2D25C',
      '#7A2E34',
      '#D9C7A0',
      '#E2725B',
      '#4E6A3A',
      '#C99A3A',
      '#5A3A2A',
    ]
      .map((color, index) =>
        table.lying(
          b,
          230 + (index % 4) * 380,
          220 + Math.floor(index / 4) * 380,
          165,
          table.bowl(
            172,
            index % 2 ? '#E7E1D4' : '#B98860',
            color,
            circle(-20, -24, 110, b.glow(lighter(color, 0.5), 0.9)) +
              table.scatter(b, 50, 130, () => circle(0, 0, b.between(2, 5), darker(color, b.between(0.05, 0.4)))),
          ),
        ),
      )
      .join(''),

  // Birds at the kitchen window
  blueTit: (b) =>
    perched(b, ['#CFE3EE', '#F4EFE0'], {
      back: '#5F8F9E',
      breast: '#F2D25C',
      head: '#3F6FA0',
      cheek: '#FFFFFF',
      bar: '#FFFFFF',
    }),
  // Cheek repeats the breast colour, so the two read as one patch. There is no bar here and no
  // cheek for the bullfinch, so perched has to accept a bird without either. The dots are passed
  // as extra markup.
  robin: (b) =>
    perched(
      b,
      ['#DCE6EC', '#F7F4EC'],
      { back: '#7A6248', breast: '#E2703A', head: '#7A6248', cheek: '#E2703A' },
      b.times(110, () =>
        circle(b.between(0, width), b.between(0, height), b.between(3, 8), '#FFFFFF', { opacity: 0.9 }),
      ),
    ),
  // The extra markup after the colours is grass here, where the robin has white dots.
  goldfinch: (b) =>
    perched(
      b,
      ['#E9E2C4', '#F9F3DD'],
      { back: '#3A332E', breast: '#E6CFA8', head: '#C8362F', cheek: '#FBF5EA', bar: '#F2C230' },
      land.grass(b, '#A9A878', height, 60, 420),
    ),
  // Opacity goes inside more because the last argument of at also carries size and turn, whereas
  // circle takes such attributes directly. The blossoms keep to y 60 to 1000.
  bullfinch: (b) =>
    perched(
      b,
      ['#E6D6DC', '#F6ECE8'],
      { back: '#7C8791', breast: '#E0707A', head: '#26252C', bar: '#E9EDF0' },
      b.times(40, () =>
        at(b.between(0, width), b.between(60, 1000), room.flower(b, '#FFFFFF', b.between(22, 44)), {
          more: { opacity: 0.8 },
        }),
      ),
    ),
} satisfies Record<string, Draw>;

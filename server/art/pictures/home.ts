/*
 * Composes the full-sheet pictures for stories set around a home, each a function from the shared
 * brush to one string of layers. Most of the work is placement: drawings from the helper modules
 * are set, scaled and turned, then joined from back to front, so the order of terms decides what
 * hides what. Whole scenes are also nested inside window panes and picture frames. The brush hands
 * out random values in call order, so adding or moving a call that uses it alters the random parts
 * that follow.
 */
import * as animals from '../animals.ts';
import { around, at, box, circle, curve, height, path, stroke, width, type Point } from '../brush.ts';
import * as garden from '../garden.ts';
import * as land from '../land.ts';
import type { Draw } from '../render.ts';
import * as room from '../room.ts';
import { beans, hills, onPlate, put, scene, sill } from '../scenes.ts';
import * as table from '../table.ts';
import * as thing from '../things.ts';
import * as town from '../town.ts';

/**
 * Within home, hills, ridges and water get the same entry as the scene that holds them, which
 * keeps land and sky in one light. Change both when changing a picture's hour.
 */
const { lights } = land;

/** At home: families, animals, music and things that get repaired. */
export const home = {
  // Ada, month by month
  hello: (b) =>
    room.wall(b, '#DCE8E4', '#D3A77C', 930) +
    stroke('M800 0V150M560 200H1040M560 200V300M800 150V360M1040 200V280', '#B98B5E', 8) +
    circle(560, 350, 56, '#F2C76B') +
    at(800, 430, path('M-64 0A64 64 0 1 1 20 60A50 50 0 1 0 -64 0Z', '#8FA9D0')) +
    at(1040, 340, path('M-70 20Q-80 -30 -34 -32Q-20 -70 20 -54Q70 -50 66 20Z', '#FFFFFF')) +
    at(
      800,
      1060,
      [
        path('M-440 -60Q0 70 440 -60L380 0Q0 120 -380 0Z', '#9C6B42'),
        box(-430, -330, 860, 300, '#FBF7EF', 60),
        ...Array.from({ length: 10 }, (_, index) => box(-390 + index * 84, -320, 24, 250, '#E4D3BC', 12)),
        box(-440, -350, 880, 46, '#B98B5E', 20),
      ],
      { size: 1.05 },
    ) +
    at(1360, 1080, room.teddy('#C79A6B'), { size: 0.85 }),
  lampSmile: (b) =>
    room.wall(b, '#E9DDF0', '#C99A78', 900) +
    at(980, 1040, room.lamp(b, '#F6D28B'), { size: 2 }) +
    at(430, 1060, room.teddy('#B98556'), { size: 1.45 }) +
    at(1370, 1040, room.books(['#7A9CC0', '#E2856E', '#F2C76B']), { size: 1 }),
  // The berries are made by a callback so that each gets its own size. The 26 loose peas come last
  // and may land anywhere, on the bowl and spoon too.
  peas: (b) =>
    table.cloths.gingham(b, '#7FB055') +
    table.lying(
      b,
      760,
      620,
      380,
      table.bowl(
        380,
        '#F2C76B',
        '#9CC65A',
        table.scatter(b, 70, 270, () => table.berry(b.between(22, 32), '#7FAE3F')),
      ),
    ) +
    put(1290, 640, table.spoon('#E2856E'), 2.3, 24) +
    b.times(26, () => at(b.between(60, 1540), b.between(60, 1140), path(b.blob(b.between(10, 34), 0.2), '#8DBB4C'))),
  // The top block is a call of its own so that it can sit askew by 4 degrees. Its y of 640 rests
  // on the height of the three blocks below at size 1.9, so changing their number or size means
  // moving it.
  tower: (b) =>
    room.wall(b, '#F6E4D0', '#D0A47A', 900) +
    at(640, 1050, room.blocks(['#E2856E', '#F2C76B', '#6FA8B5']), { size: 1.9 }) +
    at(660, 640, room.blocks(['#8A6FC0']), { size: 1.7, turn: 4 }) +
    at(1240, 1060, room.teddy('#C79A6B'), { size: 1.35 }),
  oneCandle: (b) =>
    room.wall(b, '#F8D9CF', '#C98F6A', 930) +
    room.bunting(70, ['#E2725B', '#F2C14E', '#5FA8A0', '#8A6FC0']) +
    at(800, 1070, room.cake(b, ['#F3B2BE', '#F7D9A8', '#B9D8D4'], 1), { size: 1.5 }) +
    at(240, 1080, room.teddy('#B98556'), { size: 1 }),

  // We bought the crooked house
  crookedHouse: (b) => {
    const range = land.ridges(b, lights.gold, 3, [640, 900]);
    // House and garden path share one placement, so the path stays at the door and leans by the
    // same 4 degrees; its width of 26 grows to about 88. Tree and grass stay outside it and stand
    // straight. The grass comes last to cover their feet.
    return scene(
      b,
      lights.gold,
      [380, 360],
      land.clouds(b, 2, '#FFF6E0'),
      range.drawn,
      at(840, 1010, [land.house('#E9D3B0', '#9A4632'), stroke('M-60 0Q-110 60 -160 130', '#F6E3BC', 26)], {
        size: 3.4,
        turn: 4,
      }),
      at(1330, 990, land.roundTree(b, '#8A9A44'), { size: 2 }),
      land.grass(b, '#5C4F2A', height, 150, 90),
    );
  },
  // Layers of old paper, torn back one after another: each new layer covers everything to the
  // right of its own edge, so a strip of the one before stays visible on its left.
  wallpaper: (b) => {
    const edge = (shift: number) => {
      // The nine points run from y -40 to 1240, past both ends of the sheet. With a shift of 420
      // their x lies between 374 and 466, well short of the next tear, whose points start at 794.
      const points = Array.from({ length: 9 }, (_, index): Point => [shift + b.between(-46, 46), index * 160 - 40]);
      return `${curve(points)}L${width + 50} ${height}L${width + 50} 0Z`;
    };
    // Ten roses to a row, with odd rows moved by 85, half the spacing: index 10 lands at (85,
    // 240).
    const roses = (color: string, ground: string) =>
      box(0, 0, width, height, ground) +
      b.times(70, (index) =>
        at(
          (index % 10) * 170 + (Math.floor(index / 10) % 2) * 85,
          Math.floor(index / 10) * 180 + 60,
          room.flower(b, color, 40, 'rose') + at(34, 30, table.leaf('#7E9A70', 46), { turn: 120 }),
        ),
      );
    // The edges must be used from left to right, 420, 840, 1230, since a layer with a smaller
    // shift would bury those laid before it. The writing on the last layer gets that layer's own
    // colour, #D5CFC4, as its paper, so only the lines stand out; change the two together.
    return (
      roses('#D98C94', '#F3E9DC') +
      b.within(
        path(edge(420), '#000'),
        box(0, 0, width, height, '#9A7350') +
          b.times(60, (index) =>
            at(
              (index % 10) * 170,
              Math.floor(index / 10) * 210,
              circle(50, 50, 66, 'none', { stroke: '#D9A45E', 'stroke-width': 16 }) + circle(50, 50, 26, '#D9A45E'),
            ),
          ),
      ) +
      b.within(path(edge(840), '#000'), box(0, 0, width, height, '#E9DDB8') + room.striped('#6F9A8A', height)) +
      b.within(
        path(edge(1230), '#000'),
        box(0, 0, width, height, '#D5CFC4') +
          stroke('M1330 640H1460', '#5A5A66', 8) +
          at(1450, 560, table.written(b, 220, 110, '#D5CFC4', '#5A5A66', 1)),
      )
    );
  },
  // The dashes end at x 270, just short of the marble, whose left side is at 330 - 32 = 298, so
  // they read as its track.
  marble: (b) =>
    room.wall(b, '#C9D8CF', '#B98860', 860) +
    room.pane(
      b,
      160,
      150,
      420,
      470,
      scene(b, lights.noon, undefined, land.clouds(b, 2), hills(b, lights.noon, 3, [700, 950])),
    ) +
    at(
      1060,
      360,
      room.frame(b, 420, 320, '#8A5A3C', scene(b, lights.dusk, [800, 560], land.water(b, lights.dusk, 740, 800))),
    ) +
    at(1180, 1060, room.chair('#C8573F'), { size: 1.35 }) +
    at(820, 1050, room.lamp(b, '#F2D9A0'), { size: 1.7 }) +
    circle(330, 1080, 32, b.fade(['#8FD0E0', '#2F6F9E'])) +
    stroke('M90 1100H270', '#7A5234', 6, { opacity: 0.5, 'stroke-dasharray': '30 24' }),
  // The door is drawn around its own middle and laid flat as a table. Each panel is a lighter box
  // with the door's colour inset by 18 on all sides, hence 560 - 36 = 524 and 310 - 36 = 274. The
  // knob at x 640 fits between the panels, which end at 620, and the door's edge at 690. The
  // candle's glow is laid after plates and glasses so that it tints them, and before the candle
  // itself.
  doorTable: (b) =>
    box(0, 0, width, height, b.fade(['#8C7A66', '#6E5F50'])) +
    table.flat(
      800,
      600,
      1380,
      800,
      box(-690, -400, 1380, 800, '#5F8C86', 10) +
        [
          [-620, -340],
          [60, -340],
          [-620, 30],
          [60, 30],
        ]
          .map(([x, y]) => box(x!, y!, 560, 310, '#6E9C95', 6) + box(x! + 18, y! + 18, 524, 274, '#5F8C86', 4))
          .join('') +
        circle(640, 0, 26, '#E6C36A'),
    ) +
    onPlate(
      b,
      470,
      420,
      190,
      '#F7F3EA',
      table.scatter(b, 16, 90, (index) => stroke(`M-70 0Q-20 ${index % 2 ? 50 : -50} 20 0T90 0`, '#F0C65A', 14)) +
        table.tomato(34),
    ) +
    onPlate(
      b,
      1100,
      780,
      190,
      '#F7F3EA',
      table.scatter(b, 16, 90, (index) => stroke(`M-70 0Q-20 ${index % 2 ? 50 : -50} 20 0T90 0`, '#F0C65A', 14)) +
        table.tomato(34),
    ) +
    [
      [840, 470],
      [720, 760],
    ]
      .map(([x, y]) => table.lying(b, x!, y!, 60, circle(0, 0, 62, '#DCEBEE') + circle(0, 0, 50, '#8E2F4A')))
      .join('') +
    circle(1130, 400, 200, b.glow('#FFE2A0', 0.6)) +
    circle(1130, 400, 40, '#FBF5EA') +
    circle(1130, 400, 16, '#FFB53E'),

  // Learning the piano at fifty-two
  piano: (b) =>
    box(0, 0, width, height, b.fade(['#4A342C', '#2A1D1A'])) +
    circle(800, 300, 800, b.glow('#F2C76B', 0.25)) +
    at(800, 340, thing.score(b, 940, 580)) +
    thing.keys(b, 20, 760, 14, 112, 460),
  // The red loop is drawn in the sheet's coordinates, not the score's, so it neither moves nor
  // tilts with the score. Move the score and the loop must be placed again.
  leftHand: (b) =>
    table.cloths.wood(b, '#6B4A36') +
    table.flat(740, 600, 1060, 900, thing.score(b, 1060, 900), -3) +
    stroke('M420 360Q560 260 700 350Q740 440 600 470Q420 470 420 360Z', '#C8442F', 10) +
    table.flat(1400, 560, 60, 400, put(0, 0, table.pencil('#C8442F', 420), 1.1, 76)) +
    table.lying(b, 1380, 1000, 130, table.cup('#F4EFE4', '#6B4226')),
  neighbours: (b) =>
    table.cloths.linen(b, '#B9A48A') +
    table.flat(700, 560, 820, 600, table.written(b, 820, 600, '#FFFDF4', '#2F4A7A', 6), -5) +
    put(1300, 820, table.sprig('#6B8E4E', 6), 3, -24) +
    at(1340, 420, room.flower(b, '#E9A0B4', 130, 'rose')) +
    at(1180, 560, room.flower(b, '#FFFFFF', 110)),
  // The floor starts at y 980 and is painted after curtain and spotlight, covering their lower
  // ends at 1000 and 1010. The piano and the flowers follow so that they stand on it.
  concert: (b) =>
    box(0, 0, width, height, b.fade(['#5A2430', '#2E1420'])) +
    Array.from({ length: 17 }, (_, index) => box(index * 100, 0, 50, 1000, '#7A3040', 0, { opacity: 0.45 })).join('') +
    room.bulbs(b, 110, 120) +
    path('M500 1010L300 0H1300L1100 1010Z', '#FFE9B8', { opacity: 0.12 }) +
    box(0, 980, width, 220, b.fade(['#A8744A', '#6E4630'])) +
    at(
      780,
      1030,
      path('M-420 -270H250Q420 -260 420 -120V-100H-420Z', '#17151E') +
        path('M-300 -290L120 -560Q330 -480 380 -290Z', '#23202C') +
        box(-440, -130, 200, 34, '#FFFEFA', 4) +
        [-380, 0, 340].map((x) => box(x, -100, 24, 120, '#17151E')).join(''),
      { size: 1.15 },
    ) +
    at(
      1370,
      1060,
      room.bouquet(b, [
        { color: '#FFFFFF', kind: 'rose' },
        { color: '#E9A0B4', kind: 'rose' },
        { color: '#F2C14E', kind: 'tulip' },
      ]),
      { size: 0.85 },
    ),

  // Biscuit comes home
  biscuit: (b) =>
    box(0, 0, width, height, b.fade(['#F4C77B', '#E9A95A'])) +
    circle(800, 640, 520, '#F9DDA6') +
    at(800, 760, animals.dog('#EAD7B7', '#A86B3C'), { size: 1.5 }),
  // Cushion and sleeper share one placement, so they scale together and the dog stays on the
  // cushion.
  asleep: (b) =>
    room.wall(b, '#DFE7E2', '#B98A62', 760) +
    at(
      800,
      1020,
      [
        path('M-560 40Q-560 -60 0 -70Q560 -60 560 40Q560 110 0 114Q-560 110 -560 40Z', '#4F7F8C'),
        animals.sleeper('#EAD7B7', '#A86B3C'),
      ],
      { size: 1.45 },
    ) +
    at(1430, 800, room.lamp(b, '#E9B872'), { size: 1.5 }) +
    at(240, 790, room.plant(b, '#4E8A5E', '#E2856E'), { size: 1.4 }),
  // The 13 paw prints climb from (200, 1130) to (1304, 842), and every second one sits 44 higher,
  // which splits them into a left and a right track. The toes lie at -19.5, -24 and -19.5, so the
  // middle one reaches furthest. A turn of 74 degrees points them along the climb, which rises
  // about 15 degrees.
  waves: (b) =>
    town.shore(b) +
    b.times(13, (index) =>
      at(
        200 + index * 92,
        1130 - index * 24 - (index % 2) * 44,
        [circle(0, 0, 17, '#C9AE7E'), ...[-18, 0, 18].map((x) => circle(x, -24 + Math.abs(x) * 0.25, 8, '#C9AE7E'))],
        { turn: 74 },
      ),
    ) +
    table.lying(b, 1370, 850, 52, circle(0, 0, 56, '#E2725B') + path('M-56 0A56 56 0 0 1 56 0Q0 30 -56 0Z', '#FBF5EA')),
  // The sleeper is fitted to the chair by hand: y 850 and size 0.84 only suit a chair standing at
  // 1100 with size 2.3.
  hisChair: (b) =>
    room.wall(b, '#E7DCC8', '#A9785A', 880) +
    at(800, 1100, room.chair('#4F7F8C'), { size: 2.3 }) +
    at(800, 850, animals.sleeper('#EAD7B7', '#A86B3C'), { size: 0.84 }) +
    at(240, 1050, room.books(['#C8573F', '#E9C46A', '#3E5C76']), { size: 1.25 }) +
    at(1370, 320, room.frame(b, 250, 210, '#B98B4A', scene(b, lights.day, undefined, land.water(b, lights.day, 700)))),

  // Room 4b grows beans
  beanDay1: (b) => beans(b, '#F2E8CF', [0, 0, 0, 0]),
  // The four numbers keep one order through all three days: the third is still 0 here and is the
  // smallest, 260, on day 30.
  beanDay9: (b) => beans(b, '#DDEBEE', [120, 190, 0, 150]),
  // The flower is placed on the sheet by hand and does not follow the numbers.
  beanDay30: (b) => beans(b, '#F6E0D2', [330, 420, 260, 380], '#5E9140') + at(990, 560, room.flower(b, '#E2725B', 64)),

  // Lena and Marek
  longTable: (b) =>
    box(0, 0, width, height, '#8DB06A') +
    b.times(260, () =>
      stroke(`M${b.between(0, width).toFixed(0)} ${b.between(0, height).toFixed(0)}l6 -18`, '#76994F', 4),
    ) +
    table.flat(800, 600, 1700, 620, box(-850, -310, 1700, 620, '#FBF8F0') + box(-850, -70, 1700, 140, '#E6DCC6')) +
    [140, 470, 800, 1130, 1460]
      .map(
        (x) =>
          onPlate(b, x, 400, 104, '#F1ECE0', '') +
          onPlate(b, x, 800, 104, '#F1ECE0', '') +
          box(x - 90, 110, 180, 90, '#B98860', 26) +
          box(x - 90, 1000, 180, 90, '#B98860', 26),
      )
      .join('') +
    b.times(44, () =>
      at(
        b.between(20, 1580),
        b.between(550, 650),
        b.random() < 0.5
          ? room.flower(b, b.pick(['#FFFFFF', '#F3C6CC', '#E9A0B4']), b.between(32, 56), b.pick(['rose', 'daisy']))
          : table.leaf('#5E8A52', 80),
        { turn: b.between(0, 360) },
      ),
    ),
  // Cake and rings are separate drawings that both turn by 3 degrees. That lean carries the cake's
  // top to the right, so the rings sit at 820 rather than 800. The roses are not turned; they step
  // up in threes, at y 1040, 1014 and 988.
  leaningCake: (b) =>
    room.wall(b, '#DCE6DC', '#B98860', 950) +
    room.bulbs(b, 90) +
    at(800, 1080, room.cake(b, ['#FBF3E6', '#F6E4DA', '#FBF3E6'], 0), { size: 1.75, turn: 3 }) +
    b.times(12, (index) =>
      at(560 + index * 44, 1040 - (index % 3) * 26, room.flower(b, index % 2 ? '#E9A0B4' : '#FFFFFF', 50, 'rose')),
    ) +
    at(
      820,
      430,
      [
        circle(-34, 0, 46, 'none', { stroke: '#D9A93A', 'stroke-width': 13 }),
        circle(34, 0, 46, 'none', { stroke: '#E9C46A', 'stroke-width': 13 }),
      ],
      { turn: 3 },
    ),
  // The dark ground follows the trees because they stand at y 1010, a little below its upper edge,
  // and it hides their feet. The second tree is flipped but also takes new draws from the brush,
  // so it is no mirror image of the first. The glow comes before the bulbs and the couple, leaving
  // them undimmed. The arm closes the couple's list so that it crosses both figures.
  lastDance: (b) =>
    scene(
      b,
      lights.night,
      undefined,
      land.stars(b, 150, 500),
      hills(b, lights.night, 2, [760, 860]),
      at(210, 1010, garden.oldTree(b, ['#1F3A34', '#28483C', '#17302C'], 6, '#171A26'), { size: 1.05 }),
      at(1420, 1010, garden.oldTree(b, ['#1F3A34', '#28483C', '#17302C'], 6, '#171A26'), { size: 1.05, flip: true }),
      path(`M0 1000Q800 930 ${width} 1000V${height}H0Z`, '#10182C'),
      circle(800, 960, 620, b.glow('#FFD98A', 0.35)),
      room.bulbs(b, 380, 130),
      room.bulbs(b, 560, 100),
      at(
        800,
        1070,
        [
          path('M-70 0Q-90 -190 -46 -260H-6L10 0Z', '#1B1A28'),
          circle(-28, -300, 38, '#E0B08E'),
          path('M-66 -296Q-70 -350 -28 -346Q14 -346 10 -300Q-20 -330 -66 -296Z', '#2E211C'),
          path('M6 -254H46Q60 -170 150 0H-14Z', '#FBF5EA'),
          circle(32, -296, 36, '#EBC4A4'),
          path('M-2 -310Q10 -350 44 -340Q86 -330 74 -240Q60 -300 -2 -310Z', '#9A5A32'),
          stroke('M-40 -230Q10 -190 40 -216', '#1B1A28', 24),
        ],
        { size: 1.05 },
      ),
    ),

  // The quilt that took nine winters
  quilt: (b) => thing.quilt(b, ['#C8573F', '#2F6F82', '#E2B04A', '#5E8A6A', '#7A4A6A']),
  // Nine scraps of 300 lie 330 apart in a 3 by 3 grid, so 30 is left between them before each is
  // turned by up to 10 degrees. With three to a row, index % 3 is also the column: the first is
  // dotted, the second barred, the third plain. The colour list needs one entry per scrap. The
  // yarn rows mix text and numbers, so String and Number settle the type of each part.
  scraps: (b) =>
    table.cloths.wood(b, '#C9A27A') +
    b.times(9, (index) =>
      table.flat(
        260 + (index % 3) * 330,
        250 + Math.floor(index / 3) * 330,
        300,
        300,
        [
          box(
            -150,
            -150,
            300,
            300,
            ['#C8573F', '#E9DDB8', '#2F6F82', '#E2B04A', '#7A4A6A', '#F3D6CC', '#5E8A6A', '#DCE4EA', '#B4405A'][index]!,
            3,
          ),
          index % 3 === 0
            ? Array.from({ length: 25 }, (_, dot) =>
                circle(-120 + (dot % 5) * 60, -120 + Math.floor(dot / 5) * 60, 9, '#FFFFFF', { opacity: 0.7 }),
              ).join('')
            : index % 3 === 1
              ? Array.from({ length: 6 }, (_, bar) =>
                  box(-150 + bar * 50, -150, 16, 300, '#C8573F', 0, { opacity: 0.45 }),
                ).join('')
              : '',
        ].join(''),
        b.between(-10, 10),
      ),
    ) +
    [
      ['#C8573F', 300],
      ['#2F7D8C', 600],
      ['#E2B04A', 900],
    ]
      .map(([color, y]) => table.lying(b, 1330, Number(y), 110, thing.yarn(String(color), 120)))
      .join(''),
  // The quilt is cut to a shape whose upper edge bows from y 800 at the sides to 760 in the
  // middle, over the foot of the pillows. It is placed from y 700, above that edge, so that no
  // bare strip shows.
  onBed: (b) =>
    room.wall(b, '#E3E0EC', '#B98860', 900) +
    room.pane(
      b,
      560,
      90,
      480,
      400,
      scene(
        b,
        lights.snow,
        undefined,
        ...(() => {
          const range = land.ridges(b, lights.snow, 3, [640, 860]);
          // The pines get the front line of the very ridges drawn here; a second call to ridges
          // would draw new random values and leave the trees off the slope.
          return [range.drawn, land.pines(b, range.front, 12, '#5B7A90', [0, width], 1.6)];
        })(),
      ),
    ) +
    box(120, 520, 1360, 420, '#8A5A3C', 40) +
    [250, 860].map((x) => box(x, 600, 490, 200, '#FFFFFF', 70) + box(x + 20, 740, 450, 40, '#E6E6EE', 20)).join('') +
    b.within(
      path('M90 800Q800 720 1510 800V1210H90Z', '#000'),
      at(0, 700, thing.quilt(b, ['#C8573F', '#2F6F82', '#E2B04A', '#5E8A6A', '#7A4A6A'], 160), { size: 1 }),
    ),

  // Dad's old bicycle
  rusty: (b) =>
    room.wall(b, '#B7AFA2', '#6E6258', 960) +
    at(
      1230,
      330,
      room.frame(b, 330, 250, '#5A4632', scene(b, lights.gold, [800, 500], hills(b, lights.gold, 2, [700, 900]))),
    ) +
    at(820, 940, thing.bicycle('#9A6A48'), { size: 1.55 }) +
    b.times(50, () => circle(b.between(540, 1200), b.between(480, 940), b.between(3, 8), '#7A4626', { opacity: 0.6 })),
  // The spanner's jaw and eye and the five holes of the chainring are not cut out but painted in
  // #7E6248, the colour given to the table, so a new table colour has to be repeated there. The 22
  // teeth reach from 222 to 276, and the disc of 244 laid over them leaves 32 showing. The holes
  // span 66 to 158 from the centre, which keeps them clear of the hub at 46 and inside the dark
  // disc of 180.
  tools: (b) =>
    table.cloths.wood(b, '#7E6248') +
    put(
      360,
      560,
      box(-34, -260, 68, 520, '#9AA3AD', 30) +
        circle(0, -300, 92, '#9AA3AD') +
        path('M-40 -420H40V-300H-40Z', '#7E6248') +
        circle(0, 290, 74, '#9AA3AD') +
        circle(0, 290, 38, '#7E6248'),
      1.05,
      -14,
    ) +
    put(740, 600, box(-40, -20, 80, 340, '#C8442F', 34) + box(-13, -360, 26, 350, '#C9CCD1', 6), 1.1, 10) +
    table.lying(
      b,
      1160,
      470,
      250,
      Array.from({ length: 22 }, (_, index) =>
        at(0, 0, box(-17, -276, 34, 54, '#8B8F98', 6), { turn: (index * 360) / 22 }),
      ).join('') +
        circle(0, 0, 244, '#9AA3AD') +
        circle(0, 0, 180, '#6E7580') +
        around(5, 112)
          .map(([x, y]) => circle(x, y, 46, '#7E6248'))
          .join('') +
        circle(0, 0, 46, '#C9CCD1'),
    ) +
    b.times(12, () =>
      at(b.between(900, 1500), b.between(850, 1120), circle(0, 0, 24, '#C9CCD1') + circle(0, 0, 11, '#6E7580')),
    ),
  // The basket is placed on the sheet, not on the bicycle, so it won't follow if the bicycle is
  // moved or resized. Its flowers come after the box to stay in front of it.
  newPaint: (b) =>
    scene(
      b,
      lights.noon,
      undefined,
      land.clouds(b, 3),
      hills(b, lights.noon, 3, [560, 800]),
      box(0, 900, width, 300, b.fade(['#C9B894', '#A8956E'])),
      at(280, 930, land.roundTree(b, '#5E9140'), { size: 2.6 }),
      at(860, 960, thing.bicycle('#2F7D8C'), { size: 1.5 }),
      at(1180, 470, [
        box(-90, -30, 180, 130, '#B98556', 16),
        box(-90, 10, 180, 8, '#8A5A3C'),
        room.flower(b, '#F2C14E', 50),
        at(60, -20, room.flower(b, '#FFFFFF', 46)),
        at(-56, -16, room.flower(b, '#E2725B', 46, 'poppy')),
      ]),
    ),

  // One good thing a day
  coffee: (b) =>
    table.cloths.marble(b, '#F1E9DF') +
    table.lying(
      b,
      760,
      600,
      330,
      put(
        0,
        0,
        table.cup('#2F6F82', '#8A5A36', '#F7F3EA') +
          path('M0 44Q-52 4 -34 -26Q-14 -46 0 -18Q14 -46 34 -26Q52 4 0 44Z', '#F3E0C4'),
        2.4,
      ),
    ) +
    put(1260, 640, table.spoon(), 1.9, 16) +
    table.flat(280, 920, 380, 280, table.written(b, 380, 280), -12),
  // The rain belongs to the scene behind the window and follows the street, so it falls in front
  // of the houses but never over the mug and books.
  rainyPane: (b) =>
    sill(
      b,
      '#C9D3D9',
      scene(
        b,
        lights.storm,
        undefined,
        town.street(b, 1100, ['#8C9AA3', '#A3A098', '#7F8C94'], true),
        town.rain(b, '#F3F7F9', 200),
      ),
      at(520, 1040, room.mug('#E2856E'), { size: 2 }),
      at(1020, 1040, room.books(['#3E5C76', '#E9C46A', '#C8573F', '#5E8A6A']), { size: 1.3 }),
    ),
  // The bouquet's last two arguments are given here, while the one in concert leaves them to their
  // defaults.
  marketFlowers: (b) =>
    room.wall(b, '#F2DDB4', '#A9785A', 930) +
    at(
      800,
      1100,
      room.bouquet(
        b,
        [
          { color: '#E2725B', kind: 'poppy' },
          { color: '#FFFFFF', kind: 'daisy' },
          { color: '#E9A0B4', kind: 'rose' },
          { color: '#F2C14E', kind: 'tulip' },
          { color: '#FFFFFF', kind: 'daisy' },
          { color: '#C8503C', kind: 'poppy' },
          { color: '#9B7FD0', kind: 'tulip' },
        ],
        '#4F8C9C',
        380,
      ),
      { size: 1.75 },
    ),
  // Depth comes from size and height together: the balloons shrink from 2.1 to 1.1 to 0.65 as they
  // rise from y 560 to 420 to 260.
  balloons: (b) =>
    scene(
      b,
      lights.gold,
      [300, 520],
      hills(b, lights.gold, 4, [760, 1060]),
      at(1000, 560, land.balloon(['#C8442F', '#F2B25A', '#F9E6C0']), { size: 2.1 }),
      at(480, 420, land.balloon(['#2F7D8C', '#9CCFCB', '#E9F3EA']), { size: 1.1 }),
      at(1400, 260, land.balloon(['#6246A8', '#B9A3E3', '#F0E8FA']), { size: 0.65 }),
    ),
} satisfies Record<string, Draw>;

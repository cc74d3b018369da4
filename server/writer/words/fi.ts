/*
 * Gives the writer its Finnish: sentences to put into a journal, ideas and answers to offer, and
 * patterns for what people type. wordsFor selects it by the language of a text or else of the
 * reader, and the slot "_" in the templates is filled afterwards. Finnish marks with endings what
 * other languages say with prepositions, and that shapes both directions. The templates keep a
 * name out of the inflection, and the subject lists need several stems for one word.
 */
import type { Words } from './form.ts';

/**
 * A name in "_" can't be inflected, so the ending goes on a noun before it: päiväkirjaan ”_”,
 * päiväkirjasta ”_”. New phrases need the same care. lead has no word for "about", since the
 * ending says it: "Haluan kirjoittaa mökistä" leaves "mökistä". In about, one stem often misses
 * other forms: kevät* doesn't reach keväällä, but kevää* does, and järvellä needs järve* beside
 * järvi. The forms of meri are spelled out, as a stem as short as mer* would also take in merkki,
 * a mark. unsure.pattern has an open end, so "ei aavistustakaan" matches through "ei aavistusta".
 */
const fi: Words = {
  titles: {
    plain: '_, niin kuin sen muistan',
    excited: '_: mikä päivä!',
    sad: '_, ja miten sitä kaipaankaan',
    angry: '_, ja olen yhä vihainen',
    frustrated: '_, kaikesta huolimatta',
    anxious: '_, sydän kurkussa',
    confident: '_: tiesin, että se onnistuu',
    optimistic: '_, ja paras on vielä edessä',
  },
  newTitle: 'Päivä päiväkirjaan ”_”',
  ends: {
    plain: 'Näin haluan sen muistaa.',
    excited: 'En malta odottaa, että pääsen kertomaan tästä kaikille!',
    sad: 'Tulen yhä surulliseksi, kun ajattelen sitä.',
    angry: 'Se suututtaa minua vieläkin.',
    frustrated: 'Se vaati enemmän kärsivällisyyttä kuin minulla oli.',
    anxious: 'Sydämeni löi koko ajan nopeammin.',
    confident: 'Tiesin, että siitä tulee hyvä.',
    optimistic: 'Ja olen varma, että paras on vielä edessä.',
  },
  more: 'Ennen kuin unohdan, haluan kirjoittaa muistiin senkin, keitä oli mukana, mitä puhuimme ja mitä sitten tapahtui.',
  casually: 'No, se meni näin.',
  newText: '_. Haluan muistaa, missä olimme, keitä oli mukana ja mikä meitä nauratti.',
  quoted: ['Omin sanoin', 'Kirjoitit: ”_” Mikä päivä näyttää sen parhaiten? Kerro se aamusta iltaan.'],
  ideas: [
    [
      'Miten se alkoi',
      'Millainen oli päiväkirjan ”_” aivan ensimmäinen päivä? Kirjoita, keitä oli mukana ja mitä toivoitte.',
    ],
    [
      'Melkein unohtunut',
      'Mikä pieni asia päiväkirjasta ”_” on vuoden päästä poissa, jos et kirjoita sitä muistiin tänään?',
    ],
    ['Juuri ennen kuvaa', 'Valitse kuva, joka kuuluu päiväkirjaan ”_”. Mitä tapahtui minuuttia aiemmin?'],
    ['Toisen sanoin', 'Kysy joltakulta mukana olleelta parasta muistoa ja kirjoita se juuri niin kuin hän sen kertoo.'],
    ['Mikä meni pieleen', 'Jokin ei mennyt suunnitelmien mukaan. Mikä, ja milloin nauroitte sille ensimmäisen kerran?'],
    ['Viisi aistia', 'Mitä kuului, miltä tuoksui, miltä maistui? Sulje silmäsi ja kuvaile yksi hetki: ”_”.'],
    ['Kiitos', 'Kuka teki näistä päivistä parempia tietämättään? Kerro se täällä.'],
    [
      'Tavallinen tunti',
      'Mitään erityistä ei tapahtunut, ja silti se kuuluu tänne. Kuvaile yksi aivan tavallinen tunti.',
    ],
    ['Se lause', 'Minkä lauseen noilta päiviltä kuulet yhä? Kuka sen sanoi, ja miksi?'],
    ['Paras paikka', 'Missä olit onnellisin? Kuvaile paikka niin, että joku voisi löytää sinne.'],
    ['Kirje', 'Kirjoita muutama rivi itsellesi viiden vuoden päähän. Mitä et saa unohtaa päiväkirjasta ”_”?'],
    ['Mitä seuraavaksi', 'Mitä odotat nyt iloisena? Kirjoita se muistiin ja katso myöhemmin, mitä siitä tuli.'],
  ],
  lead: /^(?:(?:minä )?(?:haluan|haluaisin|tahdon) kirjoittaa|(?:jotain|ehkä)) /i,
  answers: {
    title: { text: 'Tässä on muutama nimi, joka voisi sopia.', options: ['_, päivä päivältä', '_: koko tarina'] },
    description: {
      text: 'Hyvä valinta. Mitä sen alla lukee?',
      options: [
        '_: mitä tapahtui, keitä oli mukana ja mitä en halua koskaan unohtaa.',
        'Pieniä hetkiä, kirjoitettuina muistiin ennen kuin ne haalistuvat.',
      ],
    },
    cover: { text: 'Valitse nyt kansi yläpuolelta tai lisää oma kuva.', options: [] },
  },
  unsure: {
    pattern:
      /^(?:(?:minä )?en (?:oikein )?tiedä|ei (?:mitään )?(?:aavistusta|ideaa|hajuakaan)|apua|auta|mitä (?:minun pitäisi|voin|voisin)|mitä vain|ihan sama)/i,
    text: 'Aloitetaan sitten pienestä. Ehkä jokin näistä?',
    options: ['Pieniä asioita, jotka haluan säilyttää', 'Kuva päivässä', 'Kirjeitä itselleni'],
  },
  about: {
    garden: 'puutarha* kasvimaa* kukka* kukat kasvit',
    kitchen: 'resept* keittiö* ruoka* ruoan* leivon*',
    baby: 'vauva*',
    wedding: 'häät häide* hääpäivä*',
    birthday: 'syntymäpäiv* synttär*',
    pets: 'koira* kissa* lemmik* pentu*',
    school: 'koulu* yliopisto*',
    grandparents: 'mummo* mummi* ukki* isoäi* isois* isovanhem*',
    travel: 'matka* loma*',
    hiking: 'vaellu* retki* retke* tuntur*',
    sea: 'meri meren merellä merelle järvi järve* saari saare* mökki mökil*',
    music: 'musiik* piano* kitara* laulu*',
    sport: 'juoksu* maraton* urheilu* jalkapallo*',
    home: 'koti kodin talo talon remont*',
    winter: 'talvi talve* lumi',
    spring: 'kevät* kevää*',
    autumn: 'syksy* ruska*',
  },
};

/**
 * Importing this does no more than build the object and its two regular expressions, so the order
 * of the imports in index.ts doesn't matter.
 */
export default fi;

/*
 * Keeps the Polish phrases of the writer and the patterns by which it reads Polish. The object is
 * passive: wordsFor chooses it, and its user fills "_" and applies the patterns. Polish past tense
 * shows whether a man or a woman speaks, and the writer knows neither the author nor the reader in
 * that respect. So the phrases do without such forms for "I" and for a single "you", while the
 * patterns accept both.
 */
import type { Words } from './form.ts';

/**
 * "Od początku było dla mnie jasne" and "Twoje słowa" stand where a plain past tense would have to
 * choose a gender; keep to that in new phrases. Input may have either, so lead lists chciałabym
 * and chciałbym, and the stem powin in unsure.pattern fits both powinnam and powinienem. The
 * lookahead in lead keeps "o": "Chcę pisać o ogrodzie" leaves "o ogrodzie", whose ending would
 * make no sense without it. "Może ogród" doesn't match, because a blank must follow the o. In
 * about, zim* would also catch zimny, cold, so the forms of zima are written out, and szkole needs
 * szkol* beside szkoł*.
 */
const pl: Words = {
  titles: {
    plain: '_, tak jak to pamiętam',
    excited: '_: co za dzień!',
    sad: '_ i jak mi tego brakuje',
    angry: '_ i złość, która nie mija',
    frustrated: '_, mimo wszystko',
    anxious: '_, z bijącym sercem',
    confident: '_: to musiało się udać',
    optimistic: '_, a najlepsze dopiero przed nami',
  },
  newTitle: 'Dzień do dziennika „_”',
  ends: {
    plain: 'Tak chcę to zapamiętać.',
    excited: 'Nie mogę się doczekać, aż wszystkim o tym opowiem!',
    sad: 'Wciąż robi mi się smutno, gdy o tym myślę.',
    angry: 'Wciąż mnie to złości.',
    frustrated: 'Trzeba było więcej cierpliwości, niż jej mam.',
    anxious: 'Serce przez cały czas biło mi szybciej.',
    confident: 'Od początku było dla mnie jasne, że to się dobrze skończy.',
    optimistic: 'I na pewno najlepsze dopiero przed nami.',
  },
  more: 'Zanim zapomnę, chcę też zapisać, kto tam był, o czym była mowa i co wydarzyło się potem.',
  casually: 'No więc było tak.',
  newText: '_. Chcę zapamiętać, gdzie to było, kto był z nami i co nas rozśmieszyło.',
  quoted: ['Twoimi słowami', 'Twoje słowa: „_” Który dzień najlepiej to pokazuje? Opowiedz go od rana do wieczora.'],
  ideas: [
    [
      'Jak to się zaczęło',
      'Jaki był ten pierwszy dzień, od którego zaczyna się „_”? Zapisz, kto tam był i na co liczyliście.',
    ],
    ['Prawie zapomniane', 'Jaki drobiazg z dziennika „_” zniknie za rok, jeśli nie zapiszesz go dzisiaj?'],
    ['Tuż przed zdjęciem', 'Wybierz zdjęcie, które pasuje do dziennika „_”. Co działo się minutę wcześniej?'],
    ['Cudzymi słowami', 'Zapytaj kogoś, kto tam był, co pamięta najlepiej, i zapisz to słowo w słowo.'],
    [
      'Co poszło nie tak',
      'Coś nie wyszło zgodnie z planem. Co to było i kiedy pierwszy raz udało się Wam z tego zaśmiać?',
    ],
    ['Pięć zmysłów', 'Co było słychać, czym pachniało, jak smakowało? Zamknij oczy i opisz jedną chwilę: „_”.'],
    ['Dziękuję', 'Dzięki komu te dni były lepsze, choć ta osoba o tym nie wie? Opowiedz o tym tutaj.'],
    ['Zwykła godzina', 'Nic szczególnego, a jednak tu jest jej miejsce. Opisz jedną całkiem zwykłą godzinę.'],
    ['To jedno zdanie', 'Które zdanie z tamtych dni wciąż słyszysz? Kto je powiedział i dlaczego?'],
    ['Najlepsze miejsce', 'Gdzie było Ci najlepiej? Opisz to miejsce tak, żeby ktoś mógł je odnaleźć.'],
    ['List', 'Napisz kilka zdań do siebie za pięć lat. Czego z dziennika „_” nie wolno Ci zapomnieć?'],
    ['Co dalej', 'Na co się teraz cieszysz? Zapisz to, a później sprawdź, co z tego wyszło.'],
  ],
  lead: /^(?:(?:chcę|chciałabym|chciałbym) (?:pisać|napisać|prowadzić dziennik)|(?:mój )?dziennik|coś|może) (?=o )/i,
  answers: {
    title: { text: 'Oto kilka tytułów, które mogą pasować.', options: ['_, dzień po dniu', '_: cała historia'] },
    description: {
      text: 'Dobry wybór. Co napiszemy pod spodem?',
      options: [
        '_: co się wydarzyło, kto tam był i czego nigdy nie chcę zapomnieć.',
        'Małe chwile, zapisane, zanim wyblakną.',
      ],
    },
    cover: { text: 'Teraz wybierz okładkę powyżej albo dodaj własny obraz.', options: [] },
  },
  unsure: {
    pattern:
      /^(?:nie wiem|nie mam pojęcia|nie mam pomysłu|brak pomysłu|pomoc|pomóż|(?:o czym|co) (?:mogę|mam|powin)|cokolwiek|obojętnie|wszystko jedno)/i,
    text: 'W takim razie zacznijmy od czegoś małego. Może coś z tego?',
    options: ['Drobiazgi, które chcę zachować', 'Jedno zdjęcie dziennie', 'Listy do siebie'],
  },
  about: {
    garden: 'ogród ogrod* ogród* działka działce roślin* kwiat* warzyw*',
    kitchen: 'przepis* kuchni* gotowan* pieczen*',
    baby: 'niemowl* dzidziu* narodzin*',
    wedding: 'ślub* wesele wesela',
    birthday: 'urodzin*',
    pets: 'psa psem piesek kotka kotek kocur* szczeni*',
    school: 'szkoł* szkol* studia uniwersytet*',
    grandparents: 'babci* dziadek dziadk* dziadków',
    travel: 'podróż* wakacj* wycieczk*',
    hiking: 'góry górach gór wędrówk* szlak*',
    sea: 'morze morza morzem jezior* plaż* wysp*',
    music: 'muzyk* muzyce pianin* gitar* piosenk*',
    sport: 'bieganie biegani* maraton* sport*',
    home: 'dom domu mieszkani* remont*',
    winter: 'zima zimy zimą zimie śnieg*',
    spring: 'wiosn*',
    autumn: 'jesień jesien*',
  },
};

/**
 * A field added to Words has to be filled in here as well, unless it is optional as lead is.
 */
export default pl;

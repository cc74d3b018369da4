/*
 * Holds what the writer can say in Danish, as one constant of phrases and patterns with no logic
 * of its own. wordsFor hands it out when a text is taken for Danish or, without a text, when the
 * reader's language code is da. Most phrases are templates or ready sentences, and "_" in a
 * template is the slot for a text, title or journal. lead, unsure.pattern and about work the other
 * way round and recognize what people write. The tests check the keys, the main slots and that
 * more and newText count as Danish again.
 */
import type { Words } from './form.ts';

/**
 * lead takes the blank after its phrase along: in "Jeg vil gerne skrive om haven" it covers "Jeg
 * vil gerne skrive om " and leaves "haven". unsure.pattern is bound to the start alone, so "Det
 * ved jeg ikke endnu" matches just like the bare answer. In about, a word without "*" stands for
 * itself: sne has its own entry beside snevejr*, while sne* would also take in snegl, a snail. The
 * empty options of cover make an answer with nothing to pick from. Half of the ideas have no "_"
 * and read the same for any journal.
 */
const da: Words = {
  titles: {
    plain: '_, som jeg husker det',
    excited: '_: sikke en dag!',
    sad: '_, og hvor jeg savner det',
    angry: '_, og jeg er stadig vred',
    frustrated: '_, trods alt',
    anxious: '_, med hjertet i halsen',
    confident: '_: jeg vidste, at det ville gå',
    optimistic: '_, og det bedste har vi til gode',
  },
  newTitle: 'En dag til »_«',
  ends: {
    plain: 'Sådan vil jeg huske det.',
    excited: 'Jeg kan næsten ikke vente med at fortælle det til alle!',
    sad: 'Det gør mig stadig trist at tænke på det.',
    angry: 'Det gør mig stadig vred.',
    frustrated: 'Det krævede mere tålmodighed, end jeg havde.',
    anxious: 'Mit hjerte bankede hurtigere hele tiden.',
    confident: 'Jeg vidste, at det nok skulle gå godt.',
    optimistic: 'Og jeg er sikker på, at det bedste ligger foran os.',
  },
  more: 'Inden jeg glemmer det, vil jeg også skrive ned, hvem der var med, hvad vi sagde, og hvad der kom bagefter.',
  casually: 'Nå, men det gik sådan her.',
  newText: '_. Jeg vil huske, hvor vi var, hvem der var med, og hvad vi grinede ad.',
  quoted: ['Med dine egne ord', 'Du skrev: »_« Hvilken dag viser det bedst? Fortæl om den fra morgen til aften.'],
  ideas: [
    ['Sådan begyndte det', 'Hvordan var den allerførste dag i »_«? Skriv, hvem der var med, og hvad I håbede på.'],
    ['Næsten glemt', 'Hvilken lille ting fra »_« er væk om et år, hvis du ikke skriver den ned i dag?'],
    ['Lige før billedet', 'Vælg et billede, der hører til »_«. Hvad skete der et minut før?'],
    [
      'Med en andens ord',
      'Spørg en, der var med, hvad det bedste minde er, og skriv det ned, præcis som det bliver sagt.',
    ],
    ['Det, der gik galt', 'Noget gik ikke som planlagt. Hvad var det, og hvornår kunne I grine ad det første gang?'],
    ['Fem sanser', 'Hvad kunne man høre, dufte og smage? Luk øjnene, og beskriv et øjeblik fra »_«.'],
    ['Tak', 'Hvem gjorde »_« bedre uden at vide det? Fortæl det her.'],
    [
      'En almindelig time',
      'Der skete ikke noget særligt, og alligevel hører den til her. Beskriv en helt almindelig time.',
    ],
    ['Den ene sætning', 'Hvilken sætning fra de dage kan du stadig høre? Hvem sagde den, og hvorfor?'],
    ['Det bedste sted', 'Hvor var du gladest? Beskriv stedet, så nogen kunne finde det.'],
    ['Et brev', 'Skriv et par linjer til dig selv om fem år. Hvad må du ikke have glemt fra »_«?'],
    ['Det næste', 'Hvad glæder du dig til nu? Skriv det ned, og se senere, hvad der blev af det.'],
  ],
  lead: /^(?:jeg (?:vil|ville) (?:gerne )?skrive (?:noget )?om|(?:en |min )?dagbog (?:om|for)|noget om|måske om) /i,
  answers: {
    title: { text: 'Her er et par titler, der kunne passe.', options: ['_, dag for dag', '_: hele historien'] },
    description: {
      text: 'Godt valg. Hvad skal der stå under den?',
      options: [
        '_: hvad der skete, hvem der var med, og hvad jeg aldrig vil glemme.',
        'Små øjeblikke, skrevet ned, før de blegner.',
      ],
    },
    cover: { text: 'Vælg nu en forside ovenfor, eller sæt dit eget billede ind.', options: [] },
  },
  unsure: {
    pattern:
      /^(?:(?:jeg )?ved (?:det )?ikke|(?:det )?ved jeg ikke|ingen idé|aner det ikke|hjælp|hvad (?:skal|kan|bør) jeg|hvad som helst|lige meget)/i,
    text: 'Så begynder vi i det små. Måske med en af disse?',
    options: ['Små ting, jeg vil gemme', 'Et billede om dagen', 'Breve til mig selv'],
  },
  about: {
    garden: 'haveliv køkkenhave* blomster* grøntsag* drivhus*',
    kitchen: 'opskrift* køkken* madlavning bagning',
    baby: 'baby* nyfødt* fødsel*',
    wedding: 'bryllup*',
    birthday: 'fødselsdag*',
    pets: 'hunden hunde hvalp* katten katte killing* kæledyr*',
    school: 'skole* universitet*',
    grandparents: 'mormor* morfar* farmor* farfar* bedsteforældre*',
    travel: 'rejse* ferie*',
    hiking: 'vandre* vandring* bjerg*',
    sea: 'havet stranden søen sommerhus*',
    music: 'musik* klaver* guitar* sange',
    sport: 'løbetur* maraton* sport* fodbold*',
    home: 'huset lejlighed* renover*',
    winter: 'vinter* sne snevejr*',
    spring: 'forår*',
    autumn: 'efterår*',
  },
};

/**
 * index.ts files this object under the name of its import, so the key da, by which wordsFor finds
 * it, is set there and not here.
 */
export default da;

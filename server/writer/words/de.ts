/*
 * Supplies the German phrases of the writer together with the patterns that read German input. A
 * lookup in wordsFor ends at this object, and its user picks a phrase by tone, by kind of answer
 * or from the list of ideas, then puts a text, title or journal in place of "_". In the other
 * direction, lead finds the padding around a subject, unsure.pattern an answer of somebody without
 * a plan, and about the words that point to a subject. Phrases speak as "ich" where they go into a
 * journal and as "du" where they address its writer.
 */
import type { Words } from './form.ts';

/**
 * lead has two halves and the g flag, as German puts the verb last: "Ich möchte über unseren
 * Garten schreiben." matches at "Ich möchte " and at " schreiben", which leaves "über unseren
 * Garten.". The lookahead keeps über, von or für, so the case of the noun still fits. With g,
 * test() and exec() remember lastIndex on this shared object, while replace() starts from 0. In
 * about, geburt has no "*", so geburtstag counts for birthday and not for baby; hund, hunde and
 * hunden are written out because hund* would also match hundert.
 */
const de: Words = {
  titles: {
    plain: '_, wie ich es in Erinnerung habe',
    excited: '_: was für ein Tag!',
    sad: '_, und wie sehr es mir fehlt',
    angry: '_, und ich bin immer noch wütend',
    frustrated: '_, trotz allem',
    anxious: '_, mit klopfendem Herzen',
    confident: '_: ich wusste, dass es klappt',
    optimistic: '_, und das Beste kommt noch',
  },
  newTitle: 'Ein Tag für „_“',
  ends: {
    plain: 'So will ich es in Erinnerung behalten.',
    excited: 'Ich kann es kaum erwarten, allen davon zu erzählen!',
    sad: 'Es macht mich immer noch traurig, daran zu denken.',
    angry: 'Es macht mich immer noch wütend.',
    frustrated: 'Es hat mehr Geduld gebraucht, als ich hatte.',
    anxious: 'Die ganze Zeit schlug mein Herz schneller.',
    confident: 'Ich wusste, dass es gut ausgeht.',
    optimistic: 'Und ich bin sicher, dass das Beste noch kommt.',
  },
  more: 'Bevor ich es vergesse, will ich auch aufschreiben, wer dabei war, was wir gesagt haben und wie es weiterging.',
  casually: 'Also, das war so.',
  newText: '_. Ich will behalten, wo wir waren, wer dabei war und worüber wir gelacht haben.',
  quoted: [
    'In deinen Worten',
    'Du hast geschrieben: „_“ Welcher Tag zeigt das am besten? Erzähl ihn von früh bis spät.',
  ],
  ideas: [
    ['Wie es begann', 'Wie war der allererste Tag von „_“? Schreib auf, wer dabei war und was ihr euch erhofft habt.'],
    ['Fast vergessen', 'Welche Kleinigkeit von „_“ ist in einem Jahr weg, wenn du sie heute nicht aufschreibst?'],
    ['Kurz vor dem Foto', 'Such ein Foto aus, das zu „_“ gehört. Was ist eine Minute davor passiert?'],
    [
      'Mit fremden Worten',
      'Frag jemanden, der dabei war, woran er sich am liebsten erinnert, und schreib es genau so auf.',
    ],
    ['Was schiefging', 'Etwas lief nicht nach Plan. Was war es, und wann konntet ihr zum ersten Mal darüber lachen?'],
    [
      'Fünf Sinne',
      'Was war zu hören, zu riechen, zu schmecken? Beschreib einen Augenblick von „_“ mit geschlossenen Augen.',
    ],
    ['Danke', 'Wer hat „_“ schöner gemacht, ohne es zu wissen? Sag es hier.'],
    [
      'Eine gewöhnliche Stunde',
      'Nichts Besonderes, und doch gehört sie hierher. Beschreib eine ganz gewöhnliche Stunde.',
    ],
    ['Der eine Satz', 'Welchen Satz aus diesen Tagen hörst du noch? Wer hat ihn gesagt, und warum?'],
    ['Der schönste Ort', 'Wo warst du am glücklichsten? Beschreib den Ort so, dass man ihn finden könnte.'],
    ['Ein Brief', 'Schreib dir ein paar Zeilen für in fünf Jahren. Was darfst du von „_“ nicht vergessen?'],
    ['Was noch kommt', 'Worauf freust du dich jetzt? Schreib es auf, und sieh später nach, was daraus wurde.'],
  ],
  lead: /^(?:ich (?:möchte|will|würde gern)(?: etwas)?|(?:ein|mein|das) tagebuch|etwas|vielleicht) (?=über|von|für)| (?:schreiben|erzählen|festhalten)(?=[.!]*$)/gi,
  answers: {
    title: {
      text: 'Hier sind ein paar Titel, die passen könnten.',
      options: ['_, Tag für Tag', '_: die ganze Geschichte'],
    },
    description: {
      text: 'Eine gute Wahl. Was soll darunter stehen?',
      options: [
        '_: was geschah, wer dabei war und was ich nie vergessen will.',
        'Kleine Augenblicke, aufgeschrieben, bevor sie verblassen.',
      ],
    },
    cover: { text: 'Wähle jetzt oben ein Titelbild, oder nimm ein eigenes Bild.', options: [] },
  },
  unsure: {
    pattern: /^(?:ich weiß (?:es )?nicht|keine ahnung|weiß nicht|hilfe|was (?:soll|kann|könnte) ich|egal)/i,
    text: 'Dann fangen wir klein an. Vielleicht eines davon?',
    options: ['Kleine Dinge, die ich behalten will', 'Jeden Tag ein Foto', 'Briefe an mich selbst'],
  },
  about: {
    garden: 'garten* gemüse* pflanze* blume* beet*',
    kitchen: 'rezept* koch* küche* backen gebacken essen',
    baby: 'baby babys geburt',
    wedding: 'hochzeit*',
    birthday: 'geburtstag*',
    pets: 'hund hunde hunden katze* kater welpe* haustier*',
    school: 'schul* klasse* universität* studium',
    grandparents: 'oma* opa* großeltern großmutter großvater',
    travel: 'reise* urlaub* ferien ausflug*',
    hiking: 'wander* berg* gipfel*',
    sea: 'meer see strand* insel*',
    music: 'musik* klavier* gitarre* lied* chor*',
    sport: 'lauf* marathon* sport*',
    home: 'haus* wohnung* umbau*',
    winter: 'winter* schnee*',
    spring: 'frühling* frühjahr*',
    autumn: 'herbst*',
  },
};

/**
 * Each caller gets this same object and not a copy, so a change made in place would show up in
 * later answers. The tests rely on that identity, too, and compare with toBe.
 */
export default de;

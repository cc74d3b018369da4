/*
 * Provides what the writer says and recognizes in Portuguese. wordsFor cuts a code at its hyphen,
 * so readers of pt-BR and pt-PT both end up with this one object. The phrases address the reader
 * as "você", while about also knows spellings of both countries, such as bebê and bebé. Templates
 * with "_" wait for a text, title or journal, and the closing sentences in ends are complete as
 * they stand. What the journal says of its author fits a man as well as a woman, as "triste" does.
 */
import type { Words } from './form.ts';

/**
 * Whole words in about keep subjects apart: casa* would also match casamento, so that a wedding
 * would count as home, flor* would match floresta, and mar* would match marido. Where the stem
 * itself changes, the forms are listed, as with viagem and viajar or canção and canções. lead
 * covers an opening up to the blank after its preposition: "Gostaria de escrever algo sobre a
 * horta" leaves "a horta", and "O meu diário de viagem" leaves "viagem". It is bound to the start,
 * so the same words later in a sentence stay. unsure.pattern is, too, but has an open end, and "O
 * que devo escrever?" matches by its first three words.
 */
const pt: Words = {
  titles: {
    plain: '_, na minha lembrança',
    excited: '_: que dia!',
    sad: '_, e quanta saudade',
    angry: '_, e a raiva não passou',
    frustrated: '_, apesar de tudo',
    anxious: '_, com o coração na mão',
    confident: '_: eu sabia que daria certo',
    optimistic: '_, e o melhor ainda está por vir',
  },
  newTitle: 'Um dia para “_”',
  ends: {
    plain: 'É assim que quero guardar na memória.',
    excited: 'Mal posso esperar para contar a todo mundo!',
    sad: 'Ainda fico triste quando penso nisso.',
    angry: 'Isso ainda me dá raiva.',
    frustrated: 'Foi preciso mais paciência do que eu tinha.',
    anxious: 'Meu coração bateu mais rápido o tempo todo.',
    confident: 'Eu sabia que tudo daria certo.',
    optimistic: 'E sinto que o melhor ainda está por vir.',
  },
  more: 'Antes que eu esqueça, quero escrever também quem estava lá, o que dissemos e o que veio depois.',
  casually: 'Então, foi assim.',
  newText: '_. Quero lembrar onde estávamos, quem estava lá e o que nos fez rir.',
  quoted: ['Com suas palavras', 'Você escreveu: “_” Que dia mostra isso melhor? Conte-o da manhã até a noite.'],
  ideas: [
    ['Como começou', 'Como foi o primeiro dia de “_”? Escreva quem estava lá e o que vocês esperavam.'],
    ['Quase esquecido', 'Que pequeno detalhe de “_” terá sumido daqui a um ano se você não o escrever hoje?'],
    ['Logo antes da foto', 'Escolha uma foto que faça parte de “_”. O que aconteceu um minuto antes?'],
    [
      'Nas palavras de outra pessoa',
      'Pergunte a alguém que estava lá qual é sua melhor lembrança e escreva do jeito que ouvir.',
    ],
    [
      'O que deu errado',
      'Alguma coisa não saiu como planejado. O que foi, e quando vocês riram disso pela primeira vez?',
    ],
    ['Cinco sentidos', 'Que sons, cheiros e sabores havia? Descreva um momento de “_” de olhos fechados.'],
    ['Agradecimento', 'Quem deixou “_” melhor sem saber? Conte aqui o que essa pessoa fez.'],
    ['Uma hora comum', 'Nada de especial, e mesmo assim o lugar dela é aqui. Descreva uma hora bem comum.'],
    ['A frase', 'Que frase daqueles dias você ainda escuta? Quem a disse, e por quê?'],
    ['O melhor lugar', 'Onde você se sentiu melhor? Descreva o lugar de um jeito que alguém possa encontrá-lo.'],
    ['Uma carta', 'Escreva algumas linhas para você daqui a cinco anos. O que não pode ser esquecido de “_”?'],
    ['O que vem agora', 'O que você espera com alegria? Escreva, e depois volte para ver no que deu.'],
  ],
  lead: /^(?:(?:eu )?(?:quero|queria|gostaria de) escrever (?:algo )?sobre|(?:um |o )?(?:meu )?diário (?:sobre|de|para)|(?:algo|alguma coisa|talvez) sobre) /i,
  answers: {
    title: { text: 'Aqui estão alguns títulos que combinam.', options: ['_, dia após dia', '_: a história toda'] },
    description: {
      text: 'Boa escolha. O que deve vir embaixo?',
      options: [
        '_: o que aconteceu, quem estava lá e o que nunca quero esquecer.',
        'Pequenos momentos, escritos antes que se apaguem.',
      ],
    },
    cover: { text: 'Agora escolha uma capa acima ou coloque uma imagem sua.', options: [] },
  },
  unsure: {
    pattern:
      /^(?:(?:eu )?não (?:sei|faço ideia)|sei lá|nenhuma ideia|sem ideia|ajuda|(?:o )?que (?:posso|devo)|qualquer coisa|tanto faz)/i,
    text: 'Então vamos começar por algo pequeno. Que tal um destes?',
    options: ['Pequenas coisas que quero guardar', 'Uma foto por dia', 'Cartas para mim'],
  },
  about: {
    garden: 'jardim jardins horta* planta plantas flor flores',
    kitchen: 'receita* cozinha* comida* bolo bolos',
    baby: 'bebê* bebé* nascimento',
    wedding: 'casamento*',
    birthday: 'aniversário*',
    pets: 'cachorr* cão cães gato gatos gatinh*',
    school: 'escola* colégio* faculdade universidade',
    grandparents: 'avó avô avós avôs vovó vovô',
    travel: 'viagem viagens viajar férias',
    hiking: 'trilha* montanha* caminhada*',
    sea: 'mar praia* lago* ilha*',
    music: 'música* piano* violão canção canções',
    sport: 'corrida* maratona* esporte* futebol',
    home: 'casa apartamento reforma*',
    winter: 'inverno*',
    spring: 'primavera*',
    autumn: 'outono*',
  },
};

/**
 * A reader of another language can get this as well, since the language of a text goes before the
 * one that somebody reads.
 */
export default pt;

import type { Text } from '../page.ts';
import type { Numbers } from './form.ts';
import { starWords } from './starWords.ts';

/** How stars are earned and what they buy, in any language of the app. `sign` names the star to those who can't see it. */
export function aboutStars(language: string, sign: string, numbers: Numbers): Text {
  const words = starWords[language]!;
  const priced = (thing: string, stars: string | number) =>
    `<tr><td>${thing}</td><td>${stars} <span role="img" aria-label="${sign}">★</span></td></tr>`;
  return {
    title: words.title,
    intro: words.intro,
    body: `
<h2>${words.earning}</h2>
<table>${priced(words.joined, numbers.joining)}</table>
<p>${words.arrival.replace('{most}', String(numbers.invitedMonthly))}</p>
<h2>${words.spending}</h2>
<table>
${priced(words.ebook, numbers.ebook)}
${priced(words.suggestion, numbers.suggestion)}
${priced(words.ideas, numbers.ideas)}
${priced(words.room, numbers.in3D)}
</table>
<p>${words.rules}</p>`,
  };
}

/*
 * Builds the French help, part for part like the English one: the same three texts, the same
 * pictures, the same questions in the same order. Labels and limits are filled in from the two
 * arguments, and the shared helper in form.ts turns each question and answer into a piece of HTML
 * that opens and closes. Nothing ties the two languages together except the type they both return,
 * which asks for the three parts but not for their content. A question added in one language
 * therefore has to be added by hand in the other, or readers get different help.
 */
import type { Texts } from '../../../src/i18n/tables/en.ts';
import { question, type Help, type Numbers } from './form.ts';

/**
 * The texts of the app have the type of the English table, because index.ts lays the French table
 * over the English one before it calls this. A label that the French table lacks thus appears in
 * English between the French quotation marks, and never as "undefined". The quotation marks and
 * the spaces inside them belong to the sentence, so the label itself comes bare. With
 * momentsToPublish at 5 the answer reads "d’au moins 5 moments". Readers are addressed as "vous"
 * throughout, and "30 jours" is written out both for deleted journals and for deleted accounts,
 * independent of the numbers.
 */
export const french = (app: Texts, numbers: Numbers): Help => ({
  about: {
    title: 'À propos de Narevo',
    intro:
      'Un journal pour tout ce que vous aimeriez retrouver un jour : seul, en famille, ou avec tous ceux qui étaient là.',
    picture: 'tin',
    body: `
<p>Dans Narevo, un journal est fait de moments. Un moment, c’est ce que vous avez sous la main : une phrase, une photo, une voix, une page d’un vieux carnet. Mettez-en quelques-uns à la suite, et ils deviennent un voyage, une boîte à recettes, une première année.</p>
<h2>À vous d’abord</h2>
<p>Chaque journal commence privé. Vous décidez s’il le reste, si votre sœur peut le lire, si toute l’équipe peut y écrire ou si tout le monde peut le voir. Vous pouvez changer d’avis à tout moment.</p>
<h2>Sur son propre serveur</h2>
<p>Ce Narevo n’appartient à aucune plateforme. Il tourne sur un serveur dont s’occupe quelqu’un que vous connaissez sans doute. Il n’y a pas de publicité ici, et personne ne compte le temps que vous passez devant une photo.</p>
<p>Les personnes qui écrivent les journaux d’exemple sont inventées, et le chien aussi. C’est tout de même un très bon chien.</p>`,
  },
  howTo: {
    title: 'Comment fonctionne Narevo',
    intro: 'Cinq minutes, une tasse de thé, et vous avez un journal.',
    picture: 'coffee',
    body: `
<ol class="steps">
<li><b>Créez un journal</b>Touchez le plus. Donnez-lui un nom et une couverture, ou partez d’un modèle : il sait déjà quoi vous demander.</li>
<li><b>Ajoutez un moment</b>Écrivez une ligne, prenez une photo, enregistrez une voix. Un titre suffit pour commencer. Tout peut être modifié plus tard.</li>
<li><b>Mettez-les en ordre</b>Les moments se suivent par date. Si l’histoire demande un autre ordre, touchez « ${app.arrange} », choisissez « ${app.manually} » et faites-les glisser.</li>
<li><b>Invitez les autres</b>Touchez « ${app.share} » et choisissez s’ils peuvent lire ou écrire. Les moments de chacun se retrouvent au même endroit.</li>
<li><b>Gardez-le</b>Faites du journal un livre numérique, choisissez un style, et envoyez-le à la personne qui dit ne pas avoir besoin d’une application pour cela.</li>
</ol>
<h2>Sans réseau</h2>
<p>Écrivez quand même. Narevo garde ce que vous avez fait sur votre appareil et l’envoie dès que possible.</p>`,
  },
  faq: {
    title: 'Questions et réponses',
    intro: 'Ce que l’on demande le plus souvent.',
    body: `
<h2>Journaux</h2>
${question('Qui peut voir mon journal ?', 'Vous seul, tant que vous n’en décidez pas autrement. Le cadenas, les têtes ou le globe sur sa couverture montrent qui peut le voir en ce moment.')}
${question('Comment écrire un journal à plusieurs ?', `Ouvrez le journal, touchez « ${app.share} » et choisissez « ${app.allowConributions} ». Les moments des autres portent leur nom. Vous seul et les personnes à qui vous le permettez pouvez modifier les moments d’autrui.`)}
${question('Pourquoi ne puis-je pas rendre mon journal public ?', `Un journal public a besoin d’au moins ${numbers.momentsToPublish} moments, et vous pouvez publier ${numbers.publishedMonthly} journaux par mois.`)}
${question('J’ai supprimé un journal par erreur.', `Regardez dans « ${app.trash} », dans les réglages. Les journaux y restent 30 jours et peuvent être récupérés avec tout leur contenu. Ensuite, ils disparaissent pour de bon.`)}
${question('Puis-je utiliser Narevo sur plusieurs appareils ?', 'Oui : téléphone, tablette et navigateur. Connectez-vous avec la même adresse, et tout est là.')}
<h2>Compte</h2>
${question('Je ne reçois pas de code.', 'Les codes sont valables quelques minutes. Regardez dans les courriers indésirables, vérifiez l’adresse et demandez-en un nouveau.')}
${question('Comment protéger mon compte ?', `Ouvrez « ${app.security} » dans les réglages, activez une deuxième étape à la connexion, et gardez les codes de secours ailleurs que sur votre téléphone.`)}
${question('Comment supprimer mon compte ?', `Avec « ${app.deleteAccount} », dans les réglages. Vous avez 30 jours pour changer d’avis ; ensuite, vos journaux, photos et commentaires sont supprimés.`)}
<h2>Enfants et équipes</h2>
${question('Les enfants peuvent-ils utiliser Narevo ?', 'Avec un compte qu’un parent ou un enseignant crée pour eux. Ils voient les journaux de leur équipe, et les inconnus ne voient pas les leurs.')}
${question('Qu’est-ce qu’une équipe ?', 'Une famille, une classe ou un club, avec ses propres journaux. Son propriétaire décide qui peut lire, écrire et gérer.')}`,
  },
});

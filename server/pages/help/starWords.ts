/** What the page about stars says. "{most}" is a number of people. */
export interface StarWords {
  /**
   * Names the subject for the fields after it, several of which say only "them" or "they" and rely
   * on the stars having been mentioned. All fields are required, so the compiler rejects a
   * language that leaves one out. It can't notice a language that is absent altogether: the table
   * is keyed by plain strings, and a lookup finds only the exact key. "pt" has an entry, "pt-BR"
   * has none and gives undefined, and Norwegian is found under "no", not "nb". Nor does the table
   * say which way a language is written, though Arabic, Hebrew and Urdu run from right to left.
   */
  title: string;
  /**
   * Makes two statements that have to stay true together: stars pay for extras, and writing costs
   * nothing, now or later. As examples it names special e-book designs and the assistant's ideas,
   * but not the journal in 3D, which has only its own line further down. The intro therefore can
   * stay as it is when the 3D view changes, but needs new words in every language if designs or
   * ideas stop costing stars. No amount is mentioned, so a new price leaves it untouched.
   */
  intro: string;
  /**
   * Leads over to the way of getting stars, which the next two fields describe: first what has to
   * happen, then under which conditions it counts. In many languages it refers back to the stars
   * with a pronoun, as in "How you get them" or the French "Comment les obtenir", so it makes
   * sense only after the title or the intro. A translation has to match the gender and number of
   * its own word for stars; the French heading about spending, with "elles", shows this most
   * clearly.
   */
  earning: string;
  /**
   * The event that earns stars, and the only one these words know. How many it brings isn't said
   * here: index.ts takes that from starsForJoining and calls it joining, so a new reward needs no
   * new translation. The app's name is woven into the sentence and can't be cut off and put in
   * separately, because some languages add an ending to it: Finnish has "Narevoon", Turkish
   * "Narevo’ya". Hebrew spells the name in its own letters, while the other entries keep the Latin
   * ones.
   */
  joined: string;
  /**
   * The conditions, in order: invite with the button, wait until the account is confirmed, count
   * each person once, and stop at a number per month. That number is of people, not of stars. With
   * a limit of 10 and 20 stars for each, the words promise at most 200 stars a month. The
   * placeholder has no dollar sign, so it stays in the string until it is replaced, and it stands
   * exactly once in each language. Spaces around it belong to the translation: Japanese has
   * "{most}人" without one. Russian, Polish and Czech put no noun after it, so no ending depends on
   * the number.
   */
  arrival: string;
  /**
   * The counterpart of the heading about earning; the four fields after it name what stars can be
   * spent on, each as a short phrase without its price. The prices are in the numbers of form.ts,
   * under the same names for ebook, suggestion and ideas, but as in3D for room. Code that pairs
   * words and prices by field name would thus miss the last one. Something new to spend stars on
   * needs a field here, a phrase in every language and a number there.
   */
  spending: string;
  /**
   * Says that a design is paid for once and then serves all journals of its owner, not just the
   * one it was chosen for. Designs differ in price, which is why the number that belongs to this
   * line is a range in a string, such as "20–50", while the other three are single numbers.
   * Designs that have no price don't count towards the range, and the word "special" sets the paid
   * ones apart from them. The noun is the same as in the intro, so a language that renames its
   * designs has to change both.
   */
  ebook: string;
  /**
   * One suggestion, in the singular, with a price of its own: redeemAIStarCount from the remote
   * configuration. The next field also speaks of help with writing but is priced by promptsPrice,
   * so readers must be able to tell the two apart. Some languages have nearly the same noun for
   * both. Luganda has "Ekirowoozo" here and "Ebirowoozo ebipya" there, one idea against new ideas,
   * and Hausa "Shawara" against "Sabbin shawarwari". In these the singular, the mention of the
   * assistant and the word for "new" carry the difference and shouldn't be dropped.
   */
  suggestion: string;
  /**
   * Carries its own exception: the first ideas are free, and the price applies to those after
   * them. How many are free is neither said here nor held in the numbers, so that count can change
   * without a new translation; dropping the free ones altogether would mean editing every
   * language. The exception is part of the string, after a semicolon in English and in brackets in
   * Japanese and Korean, so it can't be shown or hidden separately by cutting at a fixed
   * character.
   */
  ideas: string;
  /**
   * The words speak of a journal in 3D, and the matching number is called in3D; index.ts fills it
   * from redeemArStarCount. Most languages keep "3D" in Latin letters, even in the middle of
   * another script, while Arabic and Hebrew write out "three-dimensional" in words of their own.
   * Finnish adds an ending, "3D:nä", so here too the phrase has to remain whole and can't be
   * assembled from a word for journal and a fixed "3D".
   */
  room: string;
  /**
   * Four promises in one string: stars can't be bought, can't be sold, can't be turned into money,
   * and don't expire. The third is about money only, as trading stars for extras is just what the
   * fields before this one describe. These are words and enforce nothing, so code that sells stars
   * or lets them lapse would make the text untrue in every language at once. There is no
   * placeholder in it, and the string can be shown as it stands.
   */
  rules: string;
}

/** By language. Each calls journals, designs and the assistant what its table in `src/i18n` does. */
export const starWords: Record<string, StarWords> = {
  en: {
    title: 'Earning stars',
    intro:
      'Stars pay for the extras: special e-book designs and ideas from the assistant. Writing is free, and always will be.',
    earning: 'How you get them',
    joined: 'Somebody you invited joins Narevo',
    arrival:
      'Invite people with the button on your stars page. The stars arrive when they’ve confirmed their account. Each person counts once, and up to {most} in a month.',
    spending: 'What they’re good for',
    ebook: 'A special e-book design, yours for all journals',
    suggestion: 'A suggestion from the assistant',
    ideas: 'New ideas for a journal; the first ones are free',
    room: 'A journal in 3D',
    rules: 'Stars can’t be bought, sold or exchanged for money. They don’t expire.',
  },
  af: {
    title: 'Verdien sterre',
    intro:
      'Sterre betaal vir die ekstras: spesiale e-boektemas en idees van die assistent. Skryf is gratis, en sal altyd wees.',
    earning: 'Hoe jy dit kry',
    joined: 'Iemand wat jy genooi het, sluit by Narevo aan',
    arrival:
      'Nooi mense met die knoppie op jou sterrebladsy. Die sterre kom wanneer hulle hul rekening bevestig het. Elke mens tel een keer, en tot {most} in ’n maand.',
    spending: 'Waarvoor dit goed is',
    ebook: '’n Spesiale e-boektema, joune vir al jou dagboeke',
    suggestion: '’n Voorstel van die assistent',
    ideas: 'Nuwe idees vir ’n dagboek; die eerstes is gratis',
    room: '’n Dagboek in 3D',
    rules: 'Sterre kan nie gekoop, verkoop of vir geld geruil word nie. Hulle verval nie.',
  },
  ar: {
    title: 'كسب النجوم',
    intro: 'النجوم للإضافات: تصاميم خاصة للكتب الإلكترونية وأفكار من المساعد. الكتابة مجانية، وستبقى كذلك دائمًا.',
    earning: 'كيف تحصل عليها',
    joined: 'ينضم إلى Narevo شخص دعوته',
    arrival:
      'ادعُ الآخرين بالزر الموجود في صفحة نجومك. تصل النجوم عندما يؤكدون حساباتهم. يُحتسب كل شخص مرة واحدة، وبحد أقصى {most} في الشهر.',
    spending: 'فيمَ تفيدك',
    ebook: 'تصميم خاص للكتب الإلكترونية، لك في كل يومياتك',
    suggestion: 'اقتراح من المساعد',
    ideas: 'أفكار جديدة لليوميات، والأولى مجانية',
    room: 'يوميات ثلاثية الأبعاد',
    rules: 'لا يمكن شراء النجوم ولا بيعها ولا استبدالها بالمال. ولا تنتهي صلاحيتها.',
  },
  bn: {
    title: 'স্টার পাওয়ার উপায়',
    intro: 'বাড়তি জিনিসের জন্য স্টার লাগে: বিশেষ ই-বুক থিম আর সহকারীর আইডিয়া। লেখা বিনামূল্যে, আর সবসময় তা-ই থাকবে।',
    earning: 'কীভাবে পাবেন',
    joined: 'আপনার আমন্ত্রণে কেউ Narevo-তে যোগ দিলে',
    arrival:
      'আপনার স্টারের পাতার বোতাম দিয়ে মানুষকে আমন্ত্রণ জানান। তাঁরা অ্যাকাউন্ট নিশ্চিত করলেই স্টার চলে আসে। প্রত্যেককে একবারই গোনা হয়, আর মাসে সর্বোচ্চ {most} জনকে।',
    spending: 'কী কাজে লাগে',
    ebook: 'একটি বিশেষ ই-বুক থিম, আপনার সব ডায়েরির জন্য',
    suggestion: 'সহকারীর একটি পরামর্শ',
    ideas: 'ডায়েরির জন্য নতুন আইডিয়া; প্রথমগুলো বিনামূল্যে',
    room: '3D-তে একটি ডায়েরি',
    rules: 'স্টার কেনা, বেচা বা টাকার সঙ্গে বদল করা যায় না। এগুলোর মেয়াদ ফুরোয় না।',
  },
  hr: {
    title: 'Kako do zvjezdica',
    intro:
      'Zvjezdicama plaćate dodatke: posebne teme e-knjiga i ideje pomoćnika. Pisanje je besplatno i uvijek će biti.',
    earning: 'Kako ih dobiti',
    joined: 'Netko koga ste pozvali dođe na Narevo',
    arrival:
      'Pozovite ljude gumbom na stranici sa zvjezdicama. Zvjezdice stižu kad potvrde svoj račun. Svaka se osoba broji jednom, a najviše ih je {most} mjesečno.',
    spending: 'Čemu služe',
    ebook: 'Posebna tema e-knjige, vaša za sve dnevnike',
    suggestion: 'Prijedlog pomoćnika',
    ideas: 'Nove ideje za dnevnik; prve su besplatne',
    room: 'Dnevnik u 3D-u',
    rules: 'Zvjezdice se ne mogu kupiti, prodati ni zamijeniti za novac. Ne istječu.',
  },
  cs: {
    title: 'Jak získat hvězdičky',
    intro: 'Hvězdičkami platíte věci navíc: zvláštní motivy e-knih a nápady pomocníka. Psaní je zdarma a vždycky bude.',
    earning: 'Jak je získáte',
    joined: 'Někdo, koho jste pozvali, přijde na Narevo',
    arrival:
      'Lidi zvěte tlačítkem na stránce s hvězdičkami. Hvězdičky dorazí, až si potvrdí účet. Každý člověk se počítá jednou, nejvýš {most} za měsíc.',
    spending: 'K čemu jsou dobré',
    ebook: 'Zvláštní motiv e-knihy, navždy pro všechny vaše deníky',
    suggestion: 'Návrh od pomocníka',
    ideas: 'Nové nápady do deníku; první jsou zdarma',
    room: 'Deník ve 3D',
    rules: 'Hvězdičky nejde koupit, prodat ani vyměnit za peníze. Nepropadají.',
  },
  cy: {
    title: 'Ennill sêr',
    intro:
      'Mae sêr yn talu am y pethau ychwanegol: themâu eLyfrau arbennig a syniadau gan y cynorthwyydd. Mae ysgrifennu am ddim, a bydd bob amser.',
    earning: 'Sut i’w cael',
    joined: 'Rhywun y gwnaethoch ei wahodd yn ymuno â Narevo',
    arrival:
      'Gwahoddwch bobl gyda’r botwm ar eich tudalen sêr. Daw’r sêr pan fyddant wedi cadarnhau eu cyfrif. Mae pob person yn cyfrif unwaith, a hyd at {most} mewn mis.',
    spending: 'I beth maen nhw’n dda',
    ebook: 'Thema eLyfr arbennig, i chi ar gyfer pob dyddlyfr',
    suggestion: 'Awgrym gan y cynorthwyydd',
    ideas: 'Syniadau newydd ar gyfer dyddlyfr; mae’r rhai cyntaf am ddim',
    room: 'Dyddlyfr mewn 3D',
    rules: 'Ni ellir prynu, gwerthu na chyfnewid sêr am arian. Nid ydynt yn dod i ben.',
  },
  da: {
    title: 'Sådan får du stjerner',
    intro:
      'Stjerner betaler for det ekstra: særlige e-bogstemaer og idéer fra assistenten. At skrive er gratis, og det bliver det ved med at være.',
    earning: 'Sådan får du dem',
    joined: 'En, du har inviteret, kommer på Narevo',
    arrival:
      'Inviter folk med knappen på din stjerneside. Stjernerne kommer, når de har bekræftet deres konto. Hver person tæller én gang, og op til {most} om måneden.',
    spending: 'Hvad de er gode til',
    ebook: 'Et særligt e-bogstema, som er dit til alle dagbøger',
    suggestion: 'Et forslag fra assistenten',
    ideas: 'Nye idéer til en dagbog; de første er gratis',
    room: 'En dagbog i 3D',
    rules: 'Stjerner kan ikke købes, sælges eller veksles til penge. De udløber ikke.',
  },
  de: {
    title: 'So bekommst du Sterne',
    intro:
      'Mit Sternen bezahlst du die Extras: besondere E-Book-Designs und Ideen des Assistenten. Schreiben ist kostenlos und wird es immer bleiben.',
    earning: 'Woher sie kommen',
    joined: 'Jemand, den du eingeladen hast, kommt zu Narevo',
    arrival:
      'Lade Leute über die Schaltfläche auf deiner Sterne-Seite ein. Die Sterne kommen, sobald sie ihr Konto bestätigt haben. Jede Person zählt einmal, höchstens {most} im Monat.',
    spending: 'Wofür sie gut sind',
    ebook: 'Ein besonderes E-Book-Design, für alle deine Tagebücher',
    suggestion: 'Ein Vorschlag des Assistenten',
    ideas: 'Neue Ideen für ein Tagebuch; die ersten sind kostenlos',
    room: 'Ein Tagebuch in 3D',
    rules: 'Sterne kann man weder kaufen noch verkaufen oder gegen Geld tauschen. Sie verfallen nicht.',
  },
  el: {
    title: 'Πώς κερδίζετε αστέρια',
    intro:
      'Με τα αστέρια παίρνετε τα επιπλέον: ξεχωριστά θέματα βιβλίων και ιδέες από τον βοηθό. Το γράψιμο είναι δωρεάν και θα είναι πάντα.',
    earning: 'Πώς τα αποκτάτε',
    joined: 'Κάποιος που προσκαλέσατε έρχεται στο Narevo',
    arrival:
      'Προσκαλέστε κόσμο με το κουμπί στη σελίδα με τα αστέρια σας. Τα αστέρια έρχονται όταν επιβεβαιώσουν τον λογαριασμό τους. Κάθε άτομο μετρά μία φορά, και έως {most} τον μήνα.',
    spending: 'Σε τι χρησιμεύουν',
    ebook: 'Ένα ξεχωριστό θέμα βιβλίου, δικό σας για όλα τα ημερολόγια',
    suggestion: 'Μια πρόταση του βοηθού',
    ideas: 'Νέες ιδέες για ένα ημερολόγιο· οι πρώτες είναι δωρεάν',
    room: 'Ένα ημερολόγιο σε 3D',
    rules: 'Τα αστέρια δεν αγοράζονται, δεν πωλούνται και δεν ανταλλάσσονται με χρήματα. Δεν λήγουν.',
  },
  es: {
    title: 'Cómo ganar estrellas',
    intro:
      'Con las estrellas pagas los extras: diseños especiales de eBook e ideas del asistente. Escribir es gratis, y siempre lo será.',
    earning: 'Cómo se consiguen',
    joined: 'Alguien a quien invitaste se une a Narevo',
    arrival:
      'Invita a gente con el botón de tu página de estrellas. Las estrellas llegan cuando confirman su cuenta. Cada persona cuenta una vez, y hasta {most} al mes.',
    spending: 'Para qué sirven',
    ebook: 'Un diseño especial de eBook, tuyo para todos tus diarios',
    suggestion: 'Una sugerencia del asistente',
    ideas: 'Ideas nuevas para un diario; las primeras son gratis',
    room: 'Un diario en 3D',
    rules: 'Las estrellas no se compran, no se venden ni se cambian por dinero. No caducan.',
  },
  fi: {
    title: 'Näin saat tähtiä',
    intro:
      'Tähdillä maksat lisät: erityiset e-kirjojen teemat ja avustajan ideat. Kirjoittaminen on ilmaista ja pysyy ilmaisena.',
    earning: 'Miten niitä saa',
    joined: 'Joku, jonka kutsuit, liittyy Narevoon',
    arrival:
      'Kutsu ihmisiä tähtisivusi painikkeella. Tähdet tulevat, kun he ovat vahvistaneet tilinsä. Jokainen lasketaan kerran, enintään {most} kuukaudessa.',
    spending: 'Mihin ne käyvät',
    ebook: 'Erityinen e-kirjan teema, sinun kaikkiin päiväkirjoihisi',
    suggestion: 'Avustajan ehdotus',
    ideas: 'Uusia ideoita päiväkirjaan; ensimmäiset ovat ilmaisia',
    room: 'Päiväkirja 3D:nä',
    rules: 'Tähtiä ei voi ostaa, myydä eikä vaihtaa rahaksi. Ne eivät vanhene.',
  },
  fr: {
    title: 'Gagner des étoiles',
    intro:
      'Les étoiles servent aux petits plus : des thèmes d’eBook particuliers et des idées de l’assistant. Écrire est gratuit et le restera.',
    earning: 'Comment les obtenir',
    joined: 'Une personne que vous avez invitée rejoint Narevo',
    arrival:
      'Invitez des personnes avec le bouton de votre page d’étoiles. Les étoiles arrivent lorsqu’elles ont confirmé leur compte. Chaque personne compte une fois, et jusqu’à {most} par mois.',
    spending: 'À quoi elles servent',
    ebook: 'Un thème d’eBook particulier, à vous pour tous vos journaux',
    suggestion: 'Une suggestion de l’assistant',
    ideas: 'De nouvelles idées pour un journal ; les premières sont gratuites',
    room: 'Un journal en 3D',
    rules:
      'Les étoiles ne s’achètent pas, ne se vendent pas et ne s’échangent pas contre de l’argent. Elles n’expirent pas.',
  },
  ga: {
    title: 'Réaltaí a shaothrú',
    intro:
      'Íocann réaltaí as na breiseanna: téamaí speisialta ríomhleabhar agus smaointe ón gcúntóir. Tá an scríbhneoireacht saor in aisce, agus beidh i gcónaí.',
    earning: 'Conas a fhaigheann tú iad',
    joined: 'Duine ar thug tú cuireadh dó ag clárú ar Narevo',
    arrival:
      'Tabhair cuireadh do dhaoine leis an gcnaipe ar do leathanach réaltaí. Tagann na réaltaí nuair a bheidh a gcuntas deimhnithe acu. Áirítear gach duine uair amháin, agus suas le {most} sa mhí.',
    spending: 'Cad chuige iad',
    ebook: 'Téama speisialta ríomhleabhair, leatsa do gach dialann',
    suggestion: 'Moladh ón gcúntóir',
    ideas: 'Smaointe nua do dhialann; tá na chéad cheann saor in aisce',
    room: 'Dialann in 3D',
    rules: 'Ní féidir réaltaí a cheannach, a dhíol ná a mhalartú ar airgead. Ní théann siad as feidhm.',
  },
  gu: {
    title: 'સ્ટાર કેવી રીતે મળે',
    intro: 'વધારાની વસ્તુઓ સ્ટારથી મળે છે: ઈ-બુકની ખાસ થીમ અને સહાયકના આઇડિયા. લખવું મફત છે, અને હંમેશાં રહેશે.',
    earning: 'તે કેવી રીતે મળે',
    joined: 'તમે આમંત્રણ આપેલી વ્યક્તિ Narevoમાં જોડાય',
    arrival:
      'તમારા સ્ટારના પેજ પરના બટનથી લોકોને આમંત્રણ આપો. તેઓ એકાઉન્ટની ખાતરી કરે ત્યારે સ્ટાર આવે છે. દરેક વ્યક્તિ એક વાર ગણાય છે, અને મહિનામાં વધુમાં વધુ {most}.',
    spending: 'તે શા કામના',
    ebook: 'ઈ-બુકની એક ખાસ થીમ, તમારી બધી જર્નલ માટે',
    suggestion: 'સહાયકનું એક સૂચન',
    ideas: 'જર્નલ માટે નવા આઇડિયા; પહેલા મફત છે',
    room: '3Dમાં એક જર્નલ',
    rules: 'સ્ટાર ખરીદી, વેચી કે પૈસા સામે બદલી શકાતા નથી. તેની મુદત પૂરી થતી નથી.',
  },
  ha: {
    title: 'Yadda ake samun taurari',
    intro:
      'Taurari na biyan ƙarin abubuwa: jigogin eBook na musamman da shawarwarin mataimaki. Rubutu kyauta ne, kuma zai ci gaba da zama kyauta.',
    earning: 'Yadda za ku same su',
    joined: 'Wani da kuka gayyata ya shiga Narevo',
    arrival:
      'Ku gayyaci mutane da maɓallin da ke shafin taurarinku. Taurari suna zuwa idan sun tabbatar da asusunsu. Ana ƙirga kowane mutum sau ɗaya, kuma har zuwa {most} a wata.',
    spending: 'Amfaninsu',
    ebook: 'Jigon eBook na musamman, naku ne ga dukan kundaye',
    suggestion: 'Shawara daga mataimaki',
    ideas: 'Sabbin shawarwari don kundi; na farko kyauta ne',
    room: 'Kundi a 3D',
    rules: 'Ba a iya saya, sayarwa ko musanya taurari da kuɗi. Ba sa ƙarewa.',
  },
  haw: {
    title: 'Pehea e loaʻa ai nā hōkū',
    intro:
      'Uku nā hōkū no nā mea ʻē aʻe: nā hiʻohiʻona eBook kūikawā a me nā manaʻo a ke kōkua. Manuahi ke kākau ʻana, a pēlā mau nō.',
    earning: 'Pehea e loaʻa ai',
    joined: 'Komo kekahi āu i kono ai i Narevo',
    arrival:
      'E kono i nā kānaka ma ke pihi ma kāu ʻaoʻao hōkū. Hōʻea nā hōkū ke hōʻoia lākou i kā lākou moʻokāki. Helu hoʻokahi manawa ʻia kēlā me kēia kanaka, a hiki i ka {most} i ka mahina.',
    spending: 'No ke aha lākou',
    ebook: 'He hiʻohiʻona eBook kūikawā, nāu no nā puke moʻomanaʻo a pau',
    suggestion: 'He manaʻo mai ke kōkua',
    ideas: 'He mau manaʻo hou no ka puke moʻomanaʻo; manuahi nā mea mua',
    room: 'He puke moʻomanaʻo ma 3D',
    rules: 'ʻAʻole hiki ke kūʻai mai, kūʻai aku a kuapo paha i nā hōkū no ke kālā. ʻAʻole lākou e pau.',
  },
  he: {
    title: 'איך צוברים כוכבים',
    intro: 'כוכבים הם בשביל התוספות: עיצובי eBook מיוחדים ורעיונות מהעוזר. הכתיבה בחינם, וכך תישאר.',
    earning: 'איך מקבלים אותם',
    joined: 'מישהו שהזמנתם מצטרף לנארבו',
    arrival:
      'הזמינו אנשים בכפתור שבדף הכוכבים שלכם. הכוכבים מגיעים אחרי שהם מאשרים את החשבון. כל אדם נספר פעם אחת, ועד {most} בחודש.',
    spending: 'למה הם טובים',
    ebook: 'עיצוב eBook מיוחד, שלכם לכל היומנים',
    suggestion: 'הצעה מהעוזר',
    ideas: 'רעיונות חדשים ליומן; הראשונים בחינם',
    room: 'יומן בתלת־ממד',
    rules: 'אי אפשר לקנות כוכבים, למכור אותם או להחליף אותם בכסף. אין להם תאריך תפוגה.',
  },
  hi: {
    title: 'स्टार कैसे मिलते हैं',
    intro: 'स्टार ख़ास चीज़ों के लिए हैं: ई-बुक की ख़ास थीम और सहायक के आइडिया। लिखना मुफ़्त है, और हमेशा रहेगा।',
    earning: 'ये कैसे मिलते हैं',
    joined: 'आपका बुलाया कोई व्यक्ति Narevo से जुड़े',
    arrival:
      'अपने स्टार वाले पेज के बटन से लोगों को बुलाएँ। जब वे अपने खाते की पुष्टि कर लेते हैं, तब स्टार आ जाते हैं। हर व्यक्ति एक बार गिना जाता है, और महीने में ज़्यादा से ज़्यादा {most}।',
    spending: 'ये किस काम आते हैं',
    ebook: 'ई-बुक की एक ख़ास थीम, आपकी सभी डायरियों के लिए',
    suggestion: 'सहायक का एक सुझाव',
    ideas: 'डायरी के लिए नए आइडिया; पहले वाले मुफ़्त हैं',
    room: '3D में एक डायरी',
    rules: 'स्टार न ख़रीदे जा सकते हैं, न बेचे, न पैसों से बदले। ये कभी ख़त्म नहीं होते।',
  },
  hmn: {
    title: 'Yuav khwv tau hnub qub li cas',
    intro:
      'Hnub qub them rau tej yam ntxiv: eBook cov yam ntxwv tshwj xeeb thiab tus pab cov tswv yim. Kev sau dawb, thiab yuav dawb mus li.',
    earning: 'Yuav tau lawv li cas',
    joined: 'Ib tug neeg uas koj caw koom Narevo',
    arrival:
      'Caw neeg nrog lub khawm ntawm koj nplooj hnub qub. Cov hnub qub tuaj txog thaum lawv tau lees paub lawv tus as khauj. Ib tug suav ib zaug xwb, thiab txog {most} tug hauv ib hlis.',
    spending: 'Lawv siv tau ua dab tsi',
    ebook: 'Ib yam ntxwv eBook tshwj xeeb, yog koj li rau txhua phau ntawv cim xeeb',
    suggestion: 'Ib lub tswv yim los ntawm tus pab',
    ideas: 'Tswv yim tshiab rau phau ntawv cim xeeb; thawj cov dawb',
    room: 'Ib phau ntawv cim xeeb hauv 3D',
    rules: 'Hnub qub yuav tsis tau, muag tsis tau thiab pauv ua nyiaj tsis tau. Lawv tsis tas sij hawm.',
  },
  ht: {
    title: 'Kijan pou touche zetwal',
    intro: 'Zetwal peye pou ti ekstra yo: tèm eBook espesyal ak ide asistan an. Ekri gratis, e l ap toujou gratis.',
    earning: 'Kijan ou jwenn yo',
    joined: 'Yon moun ou te envite vin sou Narevo',
    arrival:
      'Envite moun ak bouton ki sou paj zetwal ou a. Zetwal yo rive lè yo konfime kont yo. Chak moun konte yon sèl fwa, jiska {most} pa mwa.',
    spending: 'Pou kisa yo bon',
    ebook: 'Yon tèm eBook espesyal, pou ou nan tout jounal ou yo',
    suggestion: 'Yon sijesyon asistan an',
    ideas: 'Nouvo ide pou yon jounal; premye yo gratis',
    room: 'Yon jounal an 3D',
    rules: 'Ou pa ka achte zetwal, vann yo, ni chanje yo pou lajan. Yo pa ekspire.',
  },
  id: {
    title: 'Cara mendapatkan bintang',
    intro:
      'Bintang dipakai untuk tambahan: tema eBook khusus dan ide dari asisten. Menulis itu gratis, dan akan selalu begitu.',
    earning: 'Cara mendapatkannya',
    joined: 'Seseorang yang Anda undang bergabung dengan Narevo',
    arrival:
      'Undang orang dengan tombol di halaman bintang Anda. Bintang datang setelah mereka mengonfirmasi akunnya. Setiap orang dihitung sekali, paling banyak {most} dalam sebulan.',
    spending: 'Kegunaannya',
    ebook: 'Tema eBook khusus, milik Anda untuk semua jurnal',
    suggestion: 'Saran dari asisten',
    ideas: 'Ide baru untuk jurnal; yang pertama gratis',
    room: 'Jurnal dalam 3D',
    rules: 'Bintang tidak dapat dibeli, dijual, atau ditukar dengan uang. Bintang tidak kedaluwarsa.',
  },
  ig: {
    title: 'Otu esi enweta kpakpando',
    intro:
      'Kpakpando na-akwụ ụgwọ ihe ndị agbakwunyere: ụdịdị eBook pụrụ iche na echiche sitere n’aka onye enyemaka. Ide ihe bụ n’efu, ọ ga-abụkwa mgbe niile.',
    earning: 'Otu ị si enweta ha',
    joined: 'Onye ị kpọrọ sonyere na Narevo',
    arrival:
      'Jiri bọtịnụ dị na ibe kpakpando gị kpọọ ndị mmadụ. Kpakpando na-abịa mgbe ha kwadoro akaụntụ ha. A na-agụ onye ọ bụla otu ugboro, ruo {most} n’ọnwa.',
    spending: 'Ihe ha bara uru maka ya',
    ebook: 'Ụdịdị eBook pụrụ iche, nke gị maka akwụkwọ ncheta niile',
    suggestion: 'Aro sitere n’aka onye enyemaka',
    ideas: 'Echiche ọhụrụ maka akwụkwọ ncheta; nke mbụ bụ n’efu',
    room: 'Akwụkwọ ncheta na 3D',
    rules: 'A naghị azụ kpakpando, ere ya ma ọ bụ were ego gbanwee ya. Ha anaghị agwụ.',
  },
  it: {
    title: 'Come ottenere stelle',
    intro:
      'Con le stelle si pagano gli extra: temi speciali per e-book e idee dell’assistente. Scrivere è gratis, e lo sarà sempre.',
    earning: 'Come si ottengono',
    joined: 'Qualcuno che hai invitato arriva su Narevo',
    arrival:
      'Invita le persone con il pulsante nella tua pagina delle stelle. Le stelle arrivano quando confermano l’account. Ogni persona conta una volta, fino a {most} al mese.',
    spending: 'A che cosa servono',
    ebook: 'Un tema speciale per e-book, tuo per tutti i diari',
    suggestion: 'Un suggerimento dell’assistente',
    ideas: 'Nuove idee per un diario; le prime sono gratis',
    room: 'Un diario in 3D',
    rules: 'Le stelle non si comprano, non si vendono e non si cambiano in denaro. Non scadono.',
  },
  ja: {
    title: 'スターのもらい方',
    intro:
      'スターは特別な機能に使えます。電子書籍の特別なテーマや、アシスタントのアイデアです。書くのは無料で、これからもずっと無料です。',
    earning: 'もらい方',
    joined: '招待した人がNarevoに参加したとき',
    arrival:
      'スターのページにあるボタンから招待してください。相手がアカウントを確認すると、スターが届きます。1人につき1回、1か月に{most}人までです。',
    spending: '使いみち',
    ebook: '電子書籍の特別なテーマ（すべての日記で使えます）',
    suggestion: 'アシスタントの提案',
    ideas: '日記の新しいアイデア（最初の分は無料）',
    room: '日記の3D表示',
    rules: 'スターは購入も販売も換金もできません。有効期限はありません。',
  },
  ko: {
    title: '별을 받는 방법',
    intro:
      '별은 특별한 기능에 써요. 특별한 전자책 테마와 도우미의 아이디어예요. 글쓰기는 무료이고, 앞으로도 늘 무료예요.',
    earning: '어떻게 받나요',
    joined: '초대한 사람이 Narevo에 가입했을 때',
    arrival:
      '별 페이지의 버튼으로 초대하세요. 상대가 계정을 확인하면 별이 도착해요. 한 사람은 한 번만 세고, 한 달에 {most}명까지예요.',
    spending: '어디에 쓰나요',
    ebook: '특별한 전자책 테마 하나, 모든 일기장에서 사용',
    suggestion: '도우미의 제안 하나',
    ideas: '일기장의 새 아이디어(처음 것은 무료)',
    room: '3D로 보는 일기장',
    rules: '별은 사거나 팔거나 돈으로 바꿀 수 없어요. 유효기간도 없어요.',
  },
  lg: {
    title: 'Engeri y’okufunamu emmunyeenye',
    intro:
      'Emmunyeenye zisasula eby’enjawulo: emiramwa gya eBook egy’enjawulo n’ebirowoozo by’omuyambi. Okuwandiika kwa bwereere, era kujja kubeera bwe kutyo bulijjo.',
    earning: 'Engeri gy’ozifunamu',
    joined: 'Omuntu gwe wayita yeegatta ku Narevo',
    arrival:
      'Yita abantu n’eppeesa eriri ku lupapula lwo olw’emmunyeenye. Emmunyeenye zijja nga bamaze okukakasa akawunti yaabwe. Buli muntu abalibwa omulundi gumu, okutuuka ku {most} mu mwezi.',
    spending: 'Kye zigasa',
    ebook: 'Omulamwa gwa eBook ogw’enjawulo, gugwo mu bitabo byonna',
    suggestion: 'Ekirowoozo okuva eri omuyambi',
    ideas: 'Ebirowoozo ebipya eby’ekitabo; ebisooka bya bwereere',
    room: 'Ekitabo mu 3D',
    rules: 'Emmunyeenye tezigulibwa, tezitundibwa era teziwaanyisibwa na ssente. Teziggwaako.',
  },
  lo: {
    title: 'ວິທີໄດ້ຮັບດາວ',
    intro: 'ດາວໃຊ້ສຳລັບສິ່ງພິເສດ: ຮູບແບບ eBook ພິເສດ ແລະ ໄອເດຍຈາກຜູ້ຊ່ວຍ. ການຂຽນບໍ່ເສຍຄ່າ ແລະ ຈະເປັນແບບນັ້ນສະເໝີ.',
    earning: 'ໄດ້ຮັບແນວໃດ',
    joined: 'ຄົນທີ່ທ່ານເຊີນເຂົ້າຮ່ວມ Narevo',
    arrival: 'ເຊີນຄົນດ້ວຍປຸ່ມໃນໜ້າດາວຂອງທ່ານ. ດາວຈະມາເມື່ອເຂົາຢືນຢັນບັນຊີແລ້ວ. ນັບແຕ່ລະຄົນເທື່ອດຽວ ແລະ ບໍ່ເກີນ {most} ຄົນຕໍ່ເດືອນ.',
    spending: 'ໃຊ້ເຮັດຫຍັງໄດ້',
    ebook: 'ຮູບແບບ eBook ພິເສດ, ເປັນຂອງທ່ານສຳລັບທຸກປຶ້ມບັນທຶກ',
    suggestion: 'ຄຳແນະນຳຈາກຜູ້ຊ່ວຍ',
    ideas: 'ໄອເດຍໃໝ່ສຳລັບປຶ້ມບັນທຶກ; ອັນທຳອິດບໍ່ເສຍຄ່າ',
    room: 'ປຶ້ມບັນທຶກໃນ 3D',
    rules: 'ດາວຊື້, ຂາຍ ຫຼື ແລກເປັນເງິນບໍ່ໄດ້. ດາວບໍ່ໝົດອາຍຸ.',
  },
  lt: {
    title: 'Kaip gauti žvaigždučių',
    intro:
      'Žvaigždutėmis mokama už priedus: ypatingas el. knygų temas ir pagalbininko idėjas. Rašyti galima nemokamai, ir taip bus visada.',
    earning: 'Kaip jų gauti',
    joined: 'Jūsų pakviestas žmogus prisijungia prie Narevo',
    arrival:
      'Kvieskite žmones mygtuku savo žvaigždučių puslapyje. Žvaigždutės atkeliauja, kai jie patvirtina savo paskyrą. Kiekvienas žmogus skaičiuojamas kartą, daugiausia {most} per mėnesį.',
    spending: 'Kam jos tinka',
    ebook: 'Ypatinga el. knygos tema, jūsų visiems dienoraščiams',
    suggestion: 'Pagalbininko pasiūlymas',
    ideas: 'Naujos idėjos dienoraščiui; pirmosios nemokamos',
    room: 'Dienoraštis 3D vaizdu',
    rules: 'Žvaigždučių negalima nusipirkti, parduoti ar iškeisti į pinigus. Jos nenustoja galioti.',
  },
  mr: {
    title: 'तारे कसे मिळतात',
    intro: 'जास्तीच्या गोष्टींसाठी तारे लागतात: ई-बुकच्या खास थीम आणि सहाय्यकाच्या कल्पना. लिहिणे मोफत आहे, आणि नेहमीच राहील.',
    earning: 'ते कसे मिळतात',
    joined: 'तुम्ही आमंत्रण दिलेली व्यक्ती Narevo मध्ये सामील होते',
    arrival:
      'तुमच्या ताऱ्यांच्या पानावरील बटणाने लोकांना आमंत्रण द्या. त्यांनी खात्याची खात्री केली की तारे येतात. प्रत्येक व्यक्ती एकदाच मोजली जाते, आणि महिन्यात जास्तीत जास्त {most}.',
    spending: 'ते कशासाठी उपयोगी',
    ebook: 'ई-बुकची एक खास थीम, तुमच्या सर्व जर्नल्ससाठी',
    suggestion: 'सहाय्यकाची एक सूचना',
    ideas: 'जर्नलसाठी नवीन कल्पना; पहिल्या मोफत',
    room: '3D मध्ये एक जर्नल',
    rules: 'तारे विकत घेता, विकता किंवा पैशांत बदलता येत नाहीत. त्यांची मुदत संपत नाही.',
  },
  nl: {
    title: 'Sterren verdienen',
    intro:
      'Met sterren betaal je de extra’s: bijzondere eBook-thema’s en ideeën van de assistent. Schrijven is gratis, en dat blijft zo.',
    earning: 'Hoe je ze krijgt',
    joined: 'Iemand die je hebt uitgenodigd, komt bij Narevo',
    arrival:
      'Nodig mensen uit met de knop op je sterrenpagina. De sterren komen zodra ze hun account hebben bevestigd. Iedereen telt één keer, tot {most} per maand.',
    spending: 'Waar ze goed voor zijn',
    ebook: 'Een bijzonder eBook-thema, van jou voor al je dagboeken',
    suggestion: 'Een suggestie van de assistent',
    ideas: 'Nieuwe ideeën voor een dagboek; de eerste zijn gratis',
    room: 'Een dagboek in 3D',
    rules: 'Sterren kun je niet kopen, verkopen of inwisselen voor geld. Ze verlopen niet.',
  },
  no: {
    title: 'Slik får du stjerner',
    intro:
      'Stjerner betaler for det lille ekstra: spesielle e-boktemaer og ideer fra assistenten. Å skrive er gratis, og vil alltid være det.',
    earning: 'Slik får du dem',
    joined: 'Noen du har invitert, blir med på Narevo',
    arrival:
      'Inviter folk med knappen på stjernesiden din. Stjernene kommer når de har bekreftet kontoen sin. Hver person teller én gang, og opptil {most} i måneden.',
    spending: 'Hva de er gode for',
    ebook: 'Et spesielt e-boktema, ditt til alle dagbøkene',
    suggestion: 'Et forslag fra assistenten',
    ideas: 'Nye ideer til en dagbok; de første er gratis',
    room: 'En dagbok i 3D',
    rules: 'Stjerner kan ikke kjøpes, selges eller byttes mot penger. De utløper ikke.',
  },
  pa: {
    title: 'ਸਿਤਾਰੇ ਕਿਵੇਂ ਮਿਲਦੇ ਹਨ',
    intro: 'ਸਿਤਾਰੇ ਖ਼ਾਸ ਚੀਜ਼ਾਂ ਲਈ ਹਨ: ਈ-ਕਿਤਾਬਾਂ ਦੇ ਖ਼ਾਸ ਥੀਮ ਅਤੇ ਸਹਾਇਕ ਦੇ ਵਿਚਾਰ। ਲਿਖਣਾ ਮੁਫ਼ਤ ਹੈ, ਅਤੇ ਹਮੇਸ਼ਾ ਰਹੇਗਾ।',
    earning: 'ਇਹ ਕਿਵੇਂ ਮਿਲਦੇ ਹਨ',
    joined: 'ਤੁਹਾਡਾ ਸੱਦਿਆ ਕੋਈ ਵਿਅਕਤੀ Narevo ਨਾਲ ਜੁੜਦਾ ਹੈ',
    arrival:
      'ਆਪਣੇ ਸਿਤਾਰਿਆਂ ਵਾਲੇ ਪੰਨੇ ਦੇ ਬਟਨ ਨਾਲ ਲੋਕਾਂ ਨੂੰ ਸੱਦਾ ਦਿਓ। ਜਦੋਂ ਉਹ ਆਪਣੇ ਖਾਤੇ ਦੀ ਪੁਸ਼ਟੀ ਕਰਦੇ ਹਨ, ਸਿਤਾਰੇ ਆ ਜਾਂਦੇ ਹਨ। ਹਰ ਵਿਅਕਤੀ ਇੱਕ ਵਾਰ ਗਿਣਿਆ ਜਾਂਦਾ ਹੈ, ਅਤੇ ਮਹੀਨੇ ਵਿੱਚ ਵੱਧ ਤੋਂ ਵੱਧ {most}।',
    spending: 'ਇਹ ਕਿਸ ਕੰਮ ਆਉਂਦੇ ਹਨ',
    ebook: 'ਈ-ਕਿਤਾਬ ਦਾ ਇੱਕ ਖ਼ਾਸ ਥੀਮ, ਤੁਹਾਡੇ ਸਾਰੇ ਜਰਨਲਾਂ ਲਈ',
    suggestion: 'ਸਹਾਇਕ ਦਾ ਇੱਕ ਸੁਝਾਅ',
    ideas: 'ਜਰਨਲ ਲਈ ਨਵੇਂ ਵਿਚਾਰ; ਪਹਿਲੇ ਮੁਫ਼ਤ ਹਨ',
    room: '3D ਵਿੱਚ ਇੱਕ ਜਰਨਲ',
    rules: 'ਸਿਤਾਰੇ ਨਾ ਖਰੀਦੇ ਜਾ ਸਕਦੇ ਹਨ, ਨਾ ਵੇਚੇ, ਨਾ ਪੈਸਿਆਂ ਨਾਲ ਵਟਾਏ। ਇਨ੍ਹਾਂ ਦੀ ਮਿਆਦ ਨਹੀਂ ਮੁੱਕਦੀ।',
  },
  pl: {
    title: 'Jak zdobywać gwiazdki',
    intro:
      'Gwiazdkami płacisz za dodatki: wyjątkowe motywy e-booków i pomysły asystenta. Pisanie jest bezpłatne i zawsze takie będzie.',
    earning: 'Jak je dostać',
    joined: 'Osoba, którą zaprosisz, dołącza do Narevo',
    arrival:
      'Zapraszaj przyciskiem na stronie z gwiazdkami. Gwiazdki przychodzą, gdy zaproszona osoba potwierdzi konto. Każdy liczy się raz, najwyżej {most} w miesiącu.',
    spending: 'Do czego służą',
    ebook: 'Wyjątkowy motyw e-booka, Twój we wszystkich dziennikach',
    suggestion: 'Sugestia asystenta',
    ideas: 'Nowe pomysły do dziennika; pierwsze są bezpłatne',
    room: 'Dziennik w 3D',
    rules: 'Gwiazdek nie można kupić, sprzedać ani wymienić na pieniądze. Nie tracą ważności.',
  },
  pt: {
    title: 'Como ganhar estrelas',
    intro:
      'As estrelas pagam os extras: temas especiais de e-book e ideias do assistente. Escrever é grátis, e sempre será.',
    earning: 'Como conseguir',
    joined: 'Alguém que você convidou entra no Narevo',
    arrival:
      'Convide pessoas com o botão da sua página de estrelas. As estrelas chegam quando elas confirmam a conta. Cada pessoa conta uma vez, até {most} por mês.',
    spending: 'Para que servem',
    ebook: 'Um tema especial de e-book, seu para todos os diários',
    suggestion: 'Uma sugestão do assistente',
    ideas: 'Novas ideias para um diário; as primeiras são grátis',
    room: 'Um diário em 3D',
    rules: 'Estrelas não podem ser compradas, vendidas nem trocadas por dinheiro. Elas não expiram.',
  },
  ru: {
    title: 'Как получить звёзды',
    intro:
      'Звёздами платят за дополнения: особое оформление книг и идеи помощника. Писать можно бесплатно, и так будет всегда.',
    earning: 'Откуда они берутся',
    joined: 'Приглашённый вами человек приходит в Narevo',
    arrival:
      'Приглашайте людей кнопкой на странице со звёздами. Звёзды придут, когда они подтвердят аккаунт. Каждый человек считается один раз, не больше {most} в месяц.',
    spending: 'На что их тратить',
    ebook: 'Особое оформление книги для всех ваших дневников',
    suggestion: 'Подсказка помощника',
    ideas: 'Новые идеи для дневника; первые бесплатны',
    room: 'Дневник в 3D',
    rules: 'Звёзды нельзя купить, продать или обменять на деньги. Они не сгорают.',
  },
  sv: {
    title: 'Så får du stjärnor',
    intro:
      'Stjärnor betalar för det lilla extra: särskilda e-boksteman och idéer från assistenten. Att skriva är gratis, och kommer alltid att vara det.',
    earning: 'Så får du dem',
    joined: 'Någon som du har bjudit in går med i Narevo',
    arrival:
      'Bjud in folk med knappen på din stjärnsida. Stjärnorna kommer när de har bekräftat sitt konto. Varje person räknas en gång, och högst {most} i månaden.',
    spending: 'Vad de är bra för',
    ebook: 'Ett särskilt e-bokstema, ditt för alla dagböcker',
    suggestion: 'Ett förslag från assistenten',
    ideas: 'Nya idéer till en dagbok; de första är gratis',
    room: 'En dagbok i 3D',
    rules: 'Stjärnor kan inte köpas, säljas eller bytas mot pengar. De upphör inte att gälla.',
  },
  sw: {
    title: 'Jinsi ya kupata nyota',
    intro:
      'Nyota hulipia vitu vya ziada: mandhari maalum ya vitabu pepe na mawazo ya msaidizi. Kuandika ni bure, na kutakuwa bure daima.',
    earning: 'Jinsi unavyozipata',
    joined: 'Mtu uliyemwalika anajiunga na Narevo',
    arrival:
      'Alika watu kwa kitufe kilicho kwenye ukurasa wako wa nyota. Nyota hufika wanapothibitisha akaunti yao. Kila mtu huhesabiwa mara moja, hadi {most} kwa mwezi.',
    spending: 'Zinafaa kwa nini',
    ebook: 'Mandhari maalum ya kitabu pepe, yako kwa shajara zote',
    suggestion: 'Pendekezo la msaidizi',
    ideas: 'Mawazo mapya ya shajara; ya kwanza ni bure',
    room: 'Shajara katika 3D',
    rules: 'Nyota haziwezi kununuliwa, kuuzwa wala kubadilishwa kwa pesa. Haziishi muda wake.',
  },
  ta: {
    title: 'நட்சத்திரங்களைப் பெறுவது எப்படி',
    intro:
      'கூடுதல் வசதிகளுக்கு நட்சத்திரங்கள் தேவை: சிறப்பு மின்புத்தகத் தோற்றங்கள், உதவியாளரின் யோசனைகள். எழுதுவது இலவசம், எப்போதும் அப்படியே இருக்கும்.',
    earning: 'எப்படிக் கிடைக்கும்',
    joined: 'நீங்கள் அழைத்த ஒருவர் Narevo இல் சேரும்போது',
    arrival:
      'உங்கள் நட்சத்திரப் பக்கத்தில் உள்ள பொத்தானால் மற்றவர்களை அழையுங்கள். அவர்கள் கணக்கை உறுதிசெய்ததும் நட்சத்திரங்கள் வரும். ஒவ்வொருவரும் ஒருமுறை மட்டுமே கணக்கிடப்படுவர், மாதத்திற்கு அதிகபட்சம் {most} பேர்.',
    spending: 'எதற்குப் பயன்படும்',
    ebook: 'ஒரு சிறப்பு மின்புத்தகத் தோற்றம், உங்கள் எல்லா ஜர்னல்களுக்கும்',
    suggestion: 'உதவியாளரின் ஒரு பரிந்துரை',
    ideas: 'ஜர்னலுக்குப் புதிய யோசனைகள்; முதலாவது இலவசம்',
    room: '3D இல் ஒரு ஜர்னல்',
    rules: 'நட்சத்திரங்களை வாங்கவோ விற்கவோ பணமாக மாற்றவோ முடியாது. அவை காலாவதியாகாது.',
  },
  te: {
    title: 'నక్షత్రాలు ఎలా పొందాలి',
    intro: 'అదనపు వాటికి నక్షత్రాలు కావాలి: ప్రత్యేక ఈ-బుక్ థీమ్‌లు, అసిస్టెంట్ ఆలోచనలు. రాయడం ఉచితం, ఎప్పటికీ ఉచితమే.',
    earning: 'అవి ఎలా వస్తాయి',
    joined: 'మీరు ఆహ్వానించిన వారు Narevoలో చేరినప్పుడు',
    arrival:
      'మీ నక్షత్రాల పేజీలోని బటన్‌తో ఇతరులను ఆహ్వానించండి. వారు తమ ఖాతాను నిర్ధారించగానే నక్షత్రాలు వస్తాయి. ఒక్కొక్కరు ఒక్కసారే లెక్కలోకి వస్తారు, నెలకు గరిష్ఠంగా {most} మంది.',
    spending: 'అవి దేనికి పనికొస్తాయి',
    ebook: 'ఒక ప్రత్యేక ఈ-బుక్ థీమ్, మీ జర్నల్‌లన్నిటికీ',
    suggestion: 'అసిస్టెంట్ ఇచ్చే ఒక సూచన',
    ideas: 'జర్నల్‌కు కొత్త ఆలోచనలు; మొదటివి ఉచితం',
    room: '3Dలో ఒక జర్నల్',
    rules: 'నక్షత్రాలను కొనలేరు, అమ్మలేరు, డబ్బుగా మార్చలేరు. వాటికి గడువు లేదు.',
  },
  th: {
    title: 'วิธีรับดาว',
    intro: 'ดาวใช้แลกสิ่งพิเศษ เช่น ธีม eBook พิเศษและไอเดียจากผู้ช่วย การเขียนนั้นฟรี และจะฟรีตลอดไป',
    earning: 'ได้ดาวมาอย่างไร',
    joined: 'คนที่คุณเชิญเข้าร่วม Narevo',
    arrival: 'เชิญคนอื่นด้วยปุ่มในหน้าดาวของคุณ ดาวจะมาถึงเมื่อเขายืนยันบัญชีแล้ว แต่ละคนนับครั้งเดียว และไม่เกิน {most} คนต่อเดือน',
    spending: 'ใช้ทำอะไรได้บ้าง',
    ebook: 'ธีม eBook พิเศษ ใช้ได้กับไดอารี่ทุกเล่มของคุณ',
    suggestion: 'คำแนะนำจากผู้ช่วย',
    ideas: 'ไอเดียใหม่สำหรับไดอารี่ ชุดแรกฟรี',
    room: 'ไดอารี่แบบ 3D',
    rules: 'ดาวซื้อขายหรือแลกเป็นเงินไม่ได้ และไม่มีวันหมดอายุ',
  },
  tl: {
    title: 'Paano makakuha ng mga bituin',
    intro:
      'Ang mga bituin ay para sa mga dagdag: mga espesyal na tema ng eBook at ideya mula sa katulong. Libre ang pagsusulat, at mananatiling libre.',
    earning: 'Paano makukuha ang mga ito',
    joined: 'May inimbitahan kang sumali sa Narevo',
    arrival:
      'Mag-imbita gamit ang button sa pahina ng mga bituin mo. Darating ang mga bituin kapag nakumpirma na nila ang account nila. Isang beses lang binibilang ang bawat tao, hanggang {most} sa isang buwan.',
    spending: 'Para saan ang mga ito',
    ebook: 'Isang espesyal na tema ng eBook, sa iyo na para sa lahat ng talaarawan',
    suggestion: 'Isang mungkahi mula sa katulong',
    ideas: 'Mga bagong ideya para sa talaarawan; libre ang mga una',
    room: 'Isang talaarawan sa 3D',
    rules: 'Hindi nabibili, naibebenta o naipapalit sa pera ang mga bituin. Hindi nawawalan ng bisa ang mga ito.',
  },
  tr: {
    title: 'Yıldız kazanma',
    intro:
      'Yıldızlar ekstralar içindir: özel e-kitap temaları ve asistanın fikirleri. Yazmak ücretsizdir ve hep öyle kalacak.',
    earning: 'Nasıl kazanılır',
    joined: 'Davet ettiğiniz biri Narevo’ya katılır',
    arrival:
      'Yıldız sayfanızdaki düğmeyle insanları davet edin. Yıldızlar, onlar hesaplarını onaylayınca gelir. Her kişi bir kez sayılır, ayda en çok {most} kişi.',
    spending: 'Ne işe yarar',
    ebook: 'Özel bir e-kitap teması, tüm günlükleriniz için sizin',
    suggestion: 'Asistandan bir öneri',
    ideas: 'Günlük için yeni fikirler; ilkleri ücretsiz',
    room: '3D bir günlük',
    rules: 'Yıldızlar satın alınamaz, satılamaz ve paraya çevrilemez. Süreleri dolmaz.',
  },
  uk: {
    title: 'Як отримати зірки',
    intro:
      'Зірками платять за додаткове: особливі теми для книг та ідеї помічника. Писати можна безкоштовно, і так буде завжди.',
    earning: 'Звідки вони беруться',
    joined: 'Запрошена вами людина приєднується до Narevo',
    arrival:
      'Запрошуйте людей кнопкою на сторінці із зірками. Зірки надійдуть, коли вони підтвердять обліковий запис. Кожна людина рахується один раз, не більше {most} на місяць.',
    spending: 'На що їх витрачати',
    ebook: 'Особлива тема книги для всіх ваших щоденників',
    suggestion: 'Підказка помічника',
    ideas: 'Нові ідеї для щоденника; перші безкоштовні',
    room: 'Щоденник у 3D',
    rules: 'Зірки не можна купити, продати чи обміняти на гроші. Вони не згорають.',
  },
  ur: {
    title: 'ستارے کیسے ملتے ہیں',
    intro: 'ستارے اضافی چیزوں کے لیے ہیں: خاص ای بک تھیمز اور معاون کے آئیڈیاز۔ لکھنا مفت ہے، اور ہمیشہ رہے گا۔',
    earning: 'یہ کیسے ملتے ہیں',
    joined: 'آپ کا مدعو کیا ہوا کوئی شخص Narevo میں شامل ہو',
    arrival:
      'اپنے ستاروں کے صفحے کے بٹن سے لوگوں کو مدعو کریں۔ جب وہ اپنے اکاؤنٹ کی تصدیق کر لیں تو ستارے آ جاتے ہیں۔ ہر شخص ایک بار گنا جاتا ہے، اور مہینے میں زیادہ سے زیادہ {most}۔',
    spending: 'یہ کس کام آتے ہیں',
    ebook: 'ایک خاص ای بک تھیم، آپ کے تمام روزنامچوں کے لیے',
    suggestion: 'معاون کی ایک تجویز',
    ideas: 'روزنامچے کے لیے نئے آئیڈیاز؛ پہلے والے مفت ہیں',
    room: '3D میں ایک روزنامچہ',
    rules: 'ستارے نہ خریدے جا سکتے ہیں، نہ بیچے، نہ پیسوں سے بدلے۔ ان کی میعاد ختم نہیں ہوتی۔',
  },
  vi: {
    title: 'Cách nhận sao',
    intro:
      'Sao dùng cho những thứ thêm: chủ đề sách điện tử đặc biệt và ý tưởng từ trợ lý. Viết thì miễn phí, và sẽ luôn như vậy.',
    earning: 'Làm sao để có sao',
    joined: 'Người bạn mời tham gia Narevo',
    arrival:
      'Mời mọi người bằng nút trên trang sao của bạn. Sao sẽ đến khi họ xác nhận tài khoản. Mỗi người được tính một lần, tối đa {most} người mỗi tháng.',
    spending: 'Sao dùng để làm gì',
    ebook: 'Một chủ đề sách điện tử đặc biệt, dùng cho mọi nhật ký của bạn',
    suggestion: 'Một gợi ý từ trợ lý',
    ideas: 'Ý tưởng mới cho nhật ký; những ý tưởng đầu tiên miễn phí',
    room: 'Một nhật ký ở dạng 3D',
    rules: 'Không thể mua, bán hay đổi sao lấy tiền. Sao không hết hạn.',
  },
  yo: {
    title: 'Bi o ṣe le jere irawọ',
    intro:
      'Irawọ n sanwo fun awọn afikun: awọn akori eBook pataki ati ero lati ọdọ oluranlọwọ. Kikọ jẹ ọfẹ, yoo si maa jẹ bẹẹ nigba gbogbo.',
    earning: 'Bi o ṣe le ri wọn',
    joined: 'Ẹnikan ti o pe darapọ mọ Narevo',
    arrival:
      'Fi bọtini oju-iwe irawọ rẹ pe awọn eniyan. Irawọ yoo de nigba ti wọn ba ti jẹrisi akanti wọn. A n ka ẹni kọọkan lẹẹkan, titi de {most} ninu oṣu kan.',
    spending: 'Ohun ti wọn wulo fun',
    ebook: 'Akori eBook pataki kan, tirẹ fun gbogbo iwe iranti',
    suggestion: 'Aba kan lati ọdọ oluranlọwọ',
    ideas: 'Ero tuntun fun iwe iranti; awọn akọkọ jẹ ọfẹ',
    room: 'Iwe iranti kan ni 3D',
    rules: 'A ko le ra irawọ, ta a tabi paarọ rẹ fun owo. Wọn kii pari.',
  },
  zu: {
    title: 'Indlela yokuthola izinkanyezi',
    intro:
      'Izinkanyezi zikhokhela okwengeziwe: amatimu e-eBook akhethekile nemiqondo yomsizi. Ukubhala kumahhala, futhi kuzohlala kunjalo.',
    earning: 'Uzithola kanjani',
    joined: 'Umuntu ommemile ujoyina i-Narevo',
    arrival:
      'Mema abantu ngenkinobho ekhasini lakho lezinkanyezi. Izinkanyezi zifika lapho sebeqinisekise i-akhawunti yabo. Umuntu ngamunye ubalwa kanye, kuze kube ngu-{most} ngenyanga.',
    spending: 'Zisiza ngani',
    ebook: 'Itimu ye-eBook ekhethekile, eyakho kuwo wonke amajenali',
    suggestion: 'Isiphakamiso somsizi',
    ideas: 'Imiqondo emisha yejenali; eyokuqala imahhala',
    room: 'Ijenali ku-3D',
    rules: 'Izinkanyezi azikwazi ukuthengwa, ukuthengiswa noma ukushintshaniswa ngemali. Aziphelelwa yisikhathi.',
  },
};

/** What a column of a list is about. */
export type Column = 'name' | 'first' | 'last' | 'login' | 'address' | 'groups';

/**
 * How school programs and people who keep lists call their columns, in small letters. The app's own words for them, in the
 * language of whoever imports a list, come with its texts.
 */
const words: Record<Column, readonly string[]> = {
  name: [
    'name, full name, student, student name, pupil, child, name of the child, nom, nom et prénom, nom prénom, élève, enfant',
    'schüler, schülerin, schülername, kind, name des kindes, nome, aluno, aluna, alunno, nombre, nombre y apellidos, alumno, alumna',
    'naam, leerling, imię i nazwisko, uczeń, uczennica, jméno a příjmení, žák, ime i prezime, učenik, vardas ir pavardė, mokinys',
    'navn, elev, namn, nimi, oppilas, ad soyad, adı soyadı, öğrenci, фио, ф.и.о., ученик, піб, учень, ονοματεπώνυμο, μαθητής',
    'שם, שם מלא, الاسم, नाम, 姓名, 名前, 氏名, 이름, 성명, ชื่อ, họ và tên, họ tên',
  ],
  first: [
    'first name, firstname, given name, forename, vorname, rufname, prénom, prenom, nombre de pila, primeiro nome, nome próprio',
    'voornaam, roepnaam, imię, jméno, křestní jméno, ime, vardas, fornavn, förnamn, etunimi, ad, adı, имя, імʼя, ім’я, όνομα',
    'שם פרטי, الاسم الأول, 名, 이름(명), ชื่อจริง',
  ],
  last: [
    'last name, lastname, surname, family name, nachname, familienname, zuname, nom de famille, apellido, apellidos, sobrenome',
    'apelido, cognome, achternaam, familienaam, nazwisko, příjmení, prezime, pavardė, etternavn, efternavn, efternamn, sukunimi',
    'soyad, soyadı, soyisim, фамилия, прізвище, επώνυμο, שם משפחה, اسم العائلة, 姓, 성, นามสกุล',
  ],
  login: [
    'username, user name, user, login, login name, account, benutzername, benutzer, anmeldename, identifiant, usuario, usuário',
    'utente, gebruikersnaam, inlognaam, użytkownik, uživatelské jméno, korisničko ime, brukernavn, brugernavn, användarnamn',
    'käyttäjätunnus, kullanıcı adı, логин, логін',
  ],
  address: [
    'email, e-mail, e mail, mail, email address, e-mail address, e-mail-adresse, mailadresse, courriel, correo, correo electrónico',
    'phone, phone number, mobile, mobile number, telephone, telefon, telefonnummer, handy, handynummer, mobil, téléphone, portable',
    'teléfono, móvil, telefone, telemóvel, celular, telefono, cellulare, telefoon, почта, эл. почта, телефон',
  ],
  groups: [
    'group, groups, subgroup, subgroups, class, classes, form, grade, room, course, section, team, gruppe, gruppen, klasse, klassen',
    'klassenname, kurs, groupe, groupes, classe',
    'grupo, grupos, clase, curso, turma, turmas, gruppo, gruppi, groep, groepen, klas, grupa, grupy, klasa, skupina, třída, razred',
    'grupė, klasė, gruppe, hold, klass, grupp, ryhmä, luokka, grup, sınıf, группа, класс, група, клас, ομάδα, τάξη, קבוצה, כיתה',
    'المجموعة, الصف, कक्षा, 班级, クラス, 組, 반, ห้อง, lớp, kelas, darasa',
  ],
};

/** What is added to such a word, as in "Groups (optional)" or "Name*", says nothing about the column. */
const plain = (cell: string): string =>
  cell
    .toLowerCase()
    .normalize('NFC')
    .replace(/[(（].*$/, '')
    .replace(/[*:]/g, '')
    .trim();

const table = new Map(
  Object.entries(words).flatMap(([column, lines]) =>
    lines.flatMap((line) => line.split(', ')).map((word) => [plain(word), column as Column] as const),
  ),
);

/** Tells columns by their headings. `texts` are those of the app in somebody's language. */
export function headingReader(texts: Record<string, string>): (cell: string) => Column | undefined {
  const own = new Map<string, Column>([
    [plain(texts['fullName'] ?? ''), 'name'],
    [plain(texts['userName'] ?? ''), 'login'],
    [plain(texts['groupsOptional'] ?? ''), 'groups'],
  ]);
  own.delete('');
  return (cell) => own.get(plain(cell)) ?? table.get(plain(cell));
}

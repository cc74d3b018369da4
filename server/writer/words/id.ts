/*
 * Carries the Indonesian side of the writer, both what it says and what it understands. wordsFor
 * returns this object for a text in Indonesian, or for a reader of it who has written nothing yet.
 * Phrases meant for the journal say "saya", and those that speak to its writer say "Anda", so a
 * new one has to follow the side it is on. "_" has two meanings here: in the phrases it is the
 * slot for a text, title or journal, but in about it is a blank inside a term.
 */
import type { Words } from './form.ts';

/**
 * The terms in about are separated by blanks, so a term of two words needs "_": ulang_tahun*
 * stands for "ulang tahun" and also for "ulang tahunnya". With a real blank it would fall into two
 * terms, and tahun, a year, would count as a birthday. "*" stands at the end and can't reach a
 * prefix, which is why memasak is listed beside masak* and menikah beside nikah*. lari is whole,
 * as lari* would also match laris, which means selling well. lead needs a word for "about": "Aku
 * mau menulis tentang kebun kami" leaves "kebun kami", while "Jurnal kebun" stays as it is.
 */
const id: Words = {
  titles: {
    plain: '_, seperti yang saya ingat',
    excited: '_: hari yang luar biasa!',
    sad: '_, dan betapa saya merindukannya',
    angry: '_, dan saya masih marah',
    frustrated: '_, meski banyak rintangan',
    anxious: '_, dengan hati berdebar',
    confident: '_: saya tahu ini akan berhasil',
    optimistic: '_, dan yang terbaik belum tiba',
  },
  newTitle: 'Sehari untuk “_”',
  ends: {
    plain: 'Beginilah saya ingin mengingatnya.',
    excited: 'Rasanya tidak sabar ingin bercerita kepada semua orang!',
    sad: 'Sampai sekarang saya masih sedih kalau memikirkannya.',
    angry: 'Sampai sekarang saya masih kesal.',
    frustrated: 'Kesabaran yang dibutuhkan lebih banyak daripada yang saya punya.',
    anxious: 'Sepanjang waktu itu jantung saya berdebar-debar.',
    confident: 'Saya tahu semuanya akan baik-baik saja.',
    optimistic: 'Dan saya yakin yang terbaik belum tiba.',
  },
  more: 'Sebelum lupa, saya juga ingin menulis siapa saja yang hadir, apa yang kami bicarakan, dan apa yang terjadi sesudahnya.',
  casually: 'Jadi, begini ceritanya.',
  newText: '_. Saya ingin mengingat di mana kami berada, siapa saja yang hadir, dan apa yang membuat kami tertawa.',
  quoted: [
    'Dengan kata-kata Anda',
    'Anda menulis: “_” Hari apa yang paling menggambarkannya? Ceritakan dari pagi sampai malam.',
  ],
  ideas: [
    ['Awal mulanya', 'Seperti apa hari pertama “_”? Tulis siapa saja yang hadir dan apa yang Anda harapkan.'],
    ['Hampir terlupakan', 'Hal kecil apa dari “_” yang akan hilang dalam setahun kalau tidak ditulis hari ini?'],
    ['Sesaat sebelum foto', 'Pilih satu foto dari “_”. Apa yang terjadi semenit sebelum foto itu diambil?'],
    [
      'Kata orang lain',
      'Tanyakan kepada orang yang juga ada di sana apa yang paling diingatnya, lalu tulis persis seperti katanya.',
    ],
    [
      'Yang tidak berjalan lancar',
      'Ada yang tidak sesuai rencana. Apa itu, dan kapan Anda pertama kali bisa menertawakannya?',
    ],
    ['Pancaindra', 'Apa yang terdengar, tercium, dan terasa? Gambarkan satu momen dari “_” sambil memejamkan mata.'],
    ['Terima kasih', 'Siapa yang membuat “_” lebih indah tanpa menyadarinya? Sampaikan di sini.'],
    [
      'Satu jam yang biasa',
      'Tidak ada yang istimewa, tetapi tetap pantas disimpan. Gambarkan satu jam yang biasa saja.',
    ],
    ['Kalimat itu', 'Kalimat apa dari hari-hari itu yang masih terngiang? Siapa yang mengatakannya, dan mengapa?'],
    ['Tempat terbaik', 'Di mana Anda paling bahagia? Gambarkan tempatnya sampai orang lain bisa menemukannya.'],
    [
      'Sepucuk surat',
      'Tulis beberapa baris untuk diri Anda lima tahun lagi. Apa dari “_” yang tidak boleh terlupakan?',
    ],
    ['Yang akan datang', 'Apa yang Anda nantikan sekarang? Tulislah, lalu lihat lagi nanti apa jadinya.'],
  ],
  lead: /^(?:(?:saya|aku) (?:ingin|mau) (?:menulis|membuat jurnal)|jurnal|sesuatu|mungkin) (?:tentang|soal|mengenai) /i,
  answers: {
    title: { text: 'Ini beberapa judul yang cocok.', options: ['_, hari demi hari', '_: kisah selengkapnya'] },
    description: {
      text: 'Pilihan bagus. Apa yang sebaiknya tertulis di bawahnya?',
      options: [
        '_: apa yang terjadi, siapa yang hadir, dan apa yang tidak ingin saya lupakan.',
        'Momen-momen kecil, ditulis sebelum memudar.',
      ],
    },
    cover: { text: 'Sekarang pilih sampul di atas, atau tambahkan gambar Anda sendiri.', options: [] },
  },
  unsure: {
    pattern:
      /^(?:(?:saya |aku )?(?:tidak|nggak|gak|belum) (?:tahu|tau|yakin)|entah|bingung|bantu|tolong|apa saja|terserah|apa yang)/i,
    text: 'Kalau begitu, mulai dari yang kecil saja. Mungkin salah satu dari ini?',
    options: ['Hal-hal kecil yang ingin saya simpan', 'Satu foto setiap hari', 'Surat untuk diri sendiri'],
  },
  about: {
    garden: 'kebun* berkebun tanaman* sayuran bunga*',
    kitchen: 'resep* masak* memasak masakan* dapur*',
    baby: 'bayi* kelahiran',
    wedding: 'pernikahan* nikah* menikah',
    birthday: 'ulang_tahun*',
    pets: 'anjing* kucing* peliharaan*',
    school: 'sekolah* kuliah kelas*',
    grandparents: 'kakek* nenek* opa oma',
    travel: 'perjalanan* liburan* wisata*',
    hiking: 'gunung* mendaki pendakian*',
    sea: 'pantai* danau* pulau* lautan',
    music: 'musik* gitar* lagu lagu-lagu paduan_suara',
    sport: 'lari berlari maraton* olahraga*',
    home: 'rumah*',
    winter: 'salju*',
    spring: 'musim_semi',
    autumn: 'musim_gugur',
  },
};

/**
 * The type Words makes a missing phrase or an unknown key an error at compile time. To the
 * compiler a phrase is just a string, though, so it takes the tests to notice a lost "_" or a
 * title used for two ideas.
 */
export default id;

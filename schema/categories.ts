/**
 * The categories of journals. Each key is the id of the category's record, on every server, and also the key under
 * which the language tables hold its name.
 */
export const categoryNames = {
  'narevocategory-1': 'Health & Fitness',
  'narevocategory-2': 'DIY',
  'narevocategory-3': 'Sports',
  'narevocategory-4': 'Business',
  'narevocategory-5': 'Politics',
  'narevocategory-6': 'Fashion',
  'narevocategory-7': 'Food & Recipe',
  'narevocategory-8': 'Travel',
  'narevocategory-9': 'Entertainment',
  'narevocategory-10': 'Lifestyle',
  'narevocategory-11': 'Family',
  'narevocategory-12': 'Technology',
  '97f25a49-fa36-4a11-8927-68aaed5b7b8c': 'Birthday',
  '5be525d8-dfdd-40d9-9e78-1682e8d5b738': 'Wedding',
  '844b21bd-b92c-4dcf-9903-a0afbda96df2': 'Anniversary',
  '954b1c1f-0dd5-4eef-80dc-bf28b9765f31': 'Baby & Parenting',
  '13b58d3b-da71-45d6-ac28-05b2c8298d31': 'Friendship',
  'ad680ef1-0407-420f-815a-341ec84bc53e': 'Relationships',
  '3a41fd56-9b65-448f-9679-9dac427e4d56': 'Holidays & Festivals',
  '07039243-1f67-4148-99c4-5fe000df5544': 'School / Education',
  '6bb89f3b-8ee1-4bcf-8780-653928571f02': 'Art & Design',
  '6766feb6-a38f-46dc-ad55-84f889f64ef7': 'Music',
  'b0432eeb-1d63-4684-8999-bfd9703b1c49': 'Movies & TV',
  '6c95f9ab-4379-496d-96a4-d8dc8039f66f': 'Photography',
  '7d19b1bf-9a21-4597-88ef-dd194e478235': 'Nature',
  '5db0e05e-b07a-4eed-bbe3-05214ce9b78f': 'Animals & Pets',
  '38f1a424-f4c6-4feb-a462-c946b141a4f7': 'Gardening',
  'b639a086-3909-4fdf-b726-802bc7ac81a3': 'Home & Decor',
  'ff88ccf2-7a17-4a9b-ac31-2ef8ff657a6b': 'History',
  'cf9e0c67-f770-4eb4-8040-52d407905de9': 'Science',
  '29588c4e-081d-448d-8171-62c9d942b9a5': 'Spirituality',
  'f4c12387-04cb-4319-be74-daf3162c9410': 'Memorial',
  'e4ef7488-bbca-41b6-8e69-9ec76b5126ea': 'Career',
  '825f5e4f-9cd2-45d5-a0ca-bc7246e10c3a': 'Goals',
  'f116f996-b0f7-4e38-a5c4-0965a86d11e5': 'Covid-19',
  '10f9fd17-9d68-4485-8af6-0af01354ac58': 'Personal',
  '3d39aa5a-aa3b-4ba5-81ab-c86a3508ff5d': 'Private',
  'eab33b16-36a2-42cf-88f6-11ac0fc17c01': 'Other',
};

/** Marks journals that were made with the assistant. People do not pick it, so it needs no name in other languages. */
export const assistedCategory = { id: 'narevocategory-assisted', name: 'AI-Assisted' } as const;

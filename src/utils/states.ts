/** The state codes of the GST law, with which the GSTINs of each state begin. */
const codes: Record<string, string> = {
  'Jammu and Kashmir': '01',
  'Himachal Pradesh': '02',
  Punjab: '03',
  Chandigarh: '04',
  Uttarakhand: '05',
  Haryana: '06',
  Delhi: '07',
  Rajasthan: '08',
  'Uttar Pradesh': '09',
  Bihar: '10',
  Sikkim: '11',
  'Arunachal Pradesh': '12',
  Nagaland: '13',
  Manipur: '14',
  Mizoram: '15',
  Tripura: '16',
  Meghalaya: '17',
  Assam: '18',
  'West Bengal': '19',
  Jharkhand: '20',
  Odisha: '21',
  Chhattisgarh: '22',
  'Madhya Pradesh': '23',
  Gujarat: '24',
  'Dadra and Nagar Haveli and Daman and Diu': '26',
  Maharashtra: '27',
  Karnataka: '29',
  Goa: '30',
  Lakshadweep: '31',
  Kerala: '32',
  'Tamil Nadu': '33',
  Puducherry: '34',
  'Andaman and Nicobar Islands': '35',
  Telangana: '36',
  'Andhra Pradesh': '37',
  Ladakh: '38',
};

const otherNames: Record<string, string> = {
  Orissa: 'Odisha',
  Pondicherry: 'Puducherry',
  Uttaranchal: 'Uttarakhand',
  'New Delhi': 'Delhi',
  'Daman and Diu': 'Dadra and Nagar Haveli and Daman and Diu',
  'Dadra and Nagar Haveli': 'Dadra and Nagar Haveli and Daman and Diu',
  AP: 'Andhra Pradesh',
  HP: 'Himachal Pradesh',
  'J & K': 'Jammu and Kashmir',
  MP: 'Madhya Pradesh',
  TN: 'Tamil Nadu',
  UP: 'Uttar Pradesh',
  WB: 'West Bengal',
};

const hindiNames: Record<string, string> = {
  'अंडमान और निकोबार द्वीप समूह': 'Andaman and Nicobar Islands',
  'अरुणाचल प्रदेश': 'Arunachal Pradesh',
  असम: 'Assam',
  'आंध्र प्रदेश': 'Andhra Pradesh',
  'उत्तर प्रदेश': 'Uttar Pradesh',
  उत्तराखंड: 'Uttarakhand',
  उड़ीसा: 'Odisha',
  ओडिशा: 'Odisha',
  कर्नाटक: 'Karnataka',
  केरल: 'Kerala',
  गुजरात: 'Gujarat',
  गोवा: 'Goa',
  चंडीगढ़: 'Chandigarh',
  छत्तीसगढ़: 'Chhattisgarh',
  'जम्मू और कश्मीर': 'Jammu and Kashmir',
  'जम्मू कश्मीर': 'Jammu and Kashmir',
  झारखंड: 'Jharkhand',
  तमिलनाडु: 'Tamil Nadu',
  तेलंगाना: 'Telangana',
  त्रिपुरा: 'Tripura',
  'दादरा और नगर हवेली और दमन और दीव': 'Dadra and Nagar Haveli and Daman and Diu',
  दिल्ली: 'Delhi',
  'नई दिल्ली': 'Delhi',
  नागालैंड: 'Nagaland',
  पंजाब: 'Punjab',
  'पश्चिम बंगाल': 'West Bengal',
  पुदुचेरी: 'Puducherry',
  बिहार: 'Bihar',
  मणिपुर: 'Manipur',
  'मध्य प्रदेश': 'Madhya Pradesh',
  महाराष्ट्र: 'Maharashtra',
  मिजोरम: 'Mizoram',
  मेघालय: 'Meghalaya',
  राजस्थान: 'Rajasthan',
  लक्षद्वीप: 'Lakshadweep',
  लद्दाख: 'Ladakh',
  सिक्किम: 'Sikkim',
  हरियाणा: 'Haryana',
  'हिमाचल प्रदेश': 'Himachal Pradesh',
};

/**
 * Users, phones and registers write states in different ways: "TAMILNADU", "Tamil nadu ", "Jammu & Kashmir". In Hindi, an
 * "n" before another consonant is written as a letter or as a dot: झारखण्ड, झारखंड.
 */
const keyOf = (state: string) =>
  state
    .normalize()
    .toLowerCase()
    .replaceAll('&', 'and')
    .replace(/[णन]\u094d/g, '\u0902')
    .replace(/[^\p{L}\p{M}]/gu, '');

const knownNames = new Map([
  ...Object.keys(codes).map((name) => [keyOf(name), name] as const),
  ...Object.entries({ ...otherNames, ...hindiNames }).map(([other, name]) => [keyOf(other), name] as const),
]);

/** Whether a letter is missing, added or wrong. Not used for short names: Bidar is a town, not Bihar. */
const isMisspelt = (typed: string, name: string): boolean => {
  let same = 0;
  while (same < name.length && typed[same] === name[same]) same += 1;
  const [typedRest, rest] = [typed.slice(same), name.slice(same)];
  return (
    name.length > 5 &&
    (typedRest === rest.slice(1) || typedRest.slice(1) === rest || typedRest.slice(1) === rest.slice(1))
  );
};

/** The standard name of a state, also if it is misspelt, such as "Gujrat". An unknown state stays as it was typed. */
export const stateNameOf = (state: string | null | undefined): string => {
  const typed = keyOf(state ?? '');
  const key = knownNames.has(typed) ? typed : [...knownNames.keys()].find((name) => isMisspelt(typed, name));
  return knownNames.get(key ?? '') ?? (state ?? '').trim();
};

/** Decides between CGST with SGST and IGST, so different spellings of one state must count as the same. */
export const isSameState = (one: string | null | undefined, other: string | null | undefined): boolean =>
  one === other || keyOf(stateNameOf(one)) === keyOf(stateNameOf(other));

export const stateCodeOf = (state: string): string => codes[state] ?? '';

export const stateOfCode = (code: string): string | undefined =>
  Object.keys(codes).find((state) => codes[state] === code);

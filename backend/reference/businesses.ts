import { findPlace } from './places';

export interface Business {
  name: string;
  aliasName: string;
  gstBusinessType: 'regular' | 'composite' | 'unregistered';
  gstin: string;
  industry: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  geoLoc: { lat: number; lng: number };
}

/** GSTIN, name, alias, industry, address, pincode. */
const register = `
24AAZFM4821K1ZR | Meera Textiles | Meera Sarees | Textiles | 114 Millennium Textile Market, Ring Road | 395002
33AAZFK2914M1ZS | Kaveri Silk House | Kaveri Silks | Textiles | 52 Usman Road, T Nagar | 600017
27ABQPJ5508E1ZL | Jai Ambe Garments | Jai Ambe | Garments | 8 Mangaldas Market, Kalbadevi | 400002
08AAZFB5142L1ZU | Shree Balaji Sarees | Balaji Sarees | Garments | 31 Johari Bazaar | 302003
09AAZFA3381Q1ZE | Anarkali Boutique | انارکلی بوتیک | Garments | 17 Aminabad Road | 226018
23ABQPG6127D1ZX | श्री गणेश वस्त्रालय | Shri Ganesh Vastralay | Garments | ४२ राजवाड़ा चौक | 452002
24AAZCR7740H1ZR | Radhika Ladies Wear Pvt Ltd | Radhika | Garments | 6 Relief Road, Kalupur | 380001
19AAZFB2068T1Z8 | Bengal Handloom Emporium | বেঙ্গল হ্যান্ডলুম | Textiles | 204 Mahatma Gandhi Road, Burrabazar | 700007
32AAZFM9013C1Z9 | Malabar Textiles | മലബാർ ടെക്സ്റ്റൈൽസ് | Textiles | 12 Broadway, Marine Drive | 682031
24ABQPV1163F1ZI | રાધે સાડી સેન્ટર | Radhe Saree Centre | Garments | ૧૫ ઢેબર રોડ | 360001
24AAZFV3370N1ZA | Vraj Fabrics | Vraj | Textiles | Plot 27, Pandesara GIDC | 394221
33AAZCE4456J1Z1 | Erode Cotton Mills | Erode Cotton | Textiles | 88 Perundurai Road | 638011
09AAZFB8830P1ZB | Banaras Silk Weavers | Banaras Silk | Textiles | 5 Madanpura | 221001
03AAZCL2517F1ZG | Ludhiana Knitwears | Ludhiana Knits | Garments | 140 Industrial Area A | 141003
27AAZCN8146P1Z6 | Navkar Roadways | Navkar | Services | 3 Transport Nagar, Wadala | 400037
29AAZFB7259Q1Z2 | Basava Hardware | Basava | Hardware | 41 Sadar Patrappa Road | 560002
29ABQPR4417G1Z7 | Ramesh Constructions | Ramesh | Construction | 9 Hosur Main Road, Bommanahalli | 560068
36ABQPS9026H1Z2 | Sai Paints & Fittings | Sai Paints | Hardware | 22 Ranigunj | 500003
29ABQPL3390B1ZH | Sri Lakshmi Hardware | ಶ್ರೀ ಲಕ್ಷ್ಮಿ ಹಾರ್ಡ್‌ವೇರ್ | Hardware | 73 Sayyaji Rao Road | 570001
36AAZCD6604N1ZU | Deccan Builders | దక్కన్ బిల్డర్స్ | Construction | Plot 9, Kukatpally Main Road | 500072
29AAZFH1875G1ZN | Hubli Electricals | Hubli Electricals | Electrical | 4 Coen Road | 580020
33ABQPM7702K1ZC | முருகன் ஹார்டுவேர் | Murugan Hardware | Hardware | 61 ராஜ வீதி | 641001
29AAZFG6640S1Z2 | Ganga Steel & Tools | Ganga Steel | Steel & Metals | 16 Peenya Industrial Area, Phase II | 560058
33AAZCP1983R1Z8 | Pallava Pipes | Pallava | Plastics | 75 Ambattur Industrial Estate | 600058
24AAZFR5521M1ZJ | Rajkot Brass Works | Rajkot Brass | Steel & Metals | 33 Bhaktinagar Industrial Estate | 360002
32AAZCM4098E1Z0 | Malabar Paints | Malabar Paints | Chemicals | 19 Edayar Industrial Area | 683502
 | Sona Fashion Point | Sona | Garments | Shop 3, Varachha Main Road | 395006
 | Green Valley Farms | Green Valley | Agriculture | Survey 118, Hunsur Road | 571105
`;

/** Small traders whose GST is a share of their turnover. They may not charge it on their bills. */
const composite = ['Jai Ambe Garments', 'Sai Paints & Fittings'];

const read = (line: string): Business => {
  const [gstin, name, aliasName, industry, address, pincode] = line.split('|').map((part) => part.trim());
  const { city, state, lat, lng } = findPlace(pincode)!;
  const registered = composite.includes(name) ? 'composite' : 'regular';
  const gstBusinessType = gstin ? registered : 'unregistered';
  return { name, aliasName, gstBusinessType, gstin, industry, address, city, state, pincode, geoLoc: { lat, lng } };
};

/** Invented businesses with valid GSTINs. The look-up by GSTIN knows them, and the sample companies deal with them. */
export const businesses: Business[] = register.trim().split('\n').map(read);

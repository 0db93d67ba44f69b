import { AppStrings } from '@/resources/AppStrings';
import { INSTALL_URL } from '@/resources/environment';

/** Messaging apps show text between asterisks in bold. */
export const invitationWith = (code: string): string =>
  [
    `*${AppStrings.pavora}* keeps my bills, stock and accounts on my phone.`,
    'It makes GST invoices in a minute, shares them on WhatsApp and tells me who still has to pay.',
    `Join with my invite code *${code.toUpperCase()}*.`,
    `Get the app here: ${INSTALL_URL}`,
  ].join('\n\n');

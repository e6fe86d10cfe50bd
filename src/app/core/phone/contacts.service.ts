import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

interface ContactsPlugin {
  requestPermissions(): Promise<{ contacts: string }>;
  getContacts(options: { projection: { name: true; phones: true } }): Promise<{
    contacts: {
      contactId: string;
      name?: { display?: string | null };
      phones?: { number?: string | null }[];
    }[];
  }>;
}

export interface PhoneContact {
  id: string;
  name: string;
  /** With its calling code. */
  number: string;
}

const contacts = registerPlugin<ContactsPlugin>('Contacts');

/** Whom the member has in their phone. */
@Injectable({ providedIn: 'root' })
export class ContactsService {
  readonly isAvailable = Capacitor.isPluginAvailable('Contacts');

  /** By name, those whose first number can be reached from anywhere. It fails where the member forbids it. */
  async load(): Promise<PhoneContact[]> {
    const permission = await contacts.requestPermissions();
    if (permission.contacts !== 'granted') throw new Error('The member keeps their contacts to themselves.');
    const found = await contacts.getContacts({ projection: { name: true, phones: true } });
    return found.contacts
      .map(({ contactId: id, name, phones }) => {
        const number = phones?.[0]?.number ?? '';
        return { id, name: name?.display || number, number };
      })
      .filter(({ number }) => number.includes('+'))
      .sort((one, other) => (one.name < other.name ? -1 : 1));
  }
}

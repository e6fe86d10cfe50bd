/*
 * Checks the invitation link from both ends: its exact text, and what the app's own deep link
 * helper reads out of it.
 */
import { TestBed } from '@angular/core/testing';
import { DeeplinkHelper } from '@app/core/deep-links/deeplink.helper';
import { environment } from '@app/core/settings/environment';
import { invitationLink } from './invitation-link';

describe('the link of an invitation', () => {
  it('is that of the web site', () => {
    expect(invitationLink('Inês de Sá Moreau', 'ORVO1001')).toBe(
      `${environment.basicUrl}/join/In%C3%AAs_de_S%C3%A1_Moreau/?invite_code=ORVO1001&c=3&s=1`,
    );
  });

  // Spaces and semicolons come back as underscores, because the link replaces them before it
  // encodes the name. The other reserved characters must survive the way there and back.
  it.each(['Анна Белых/Чёрных', 'Who? #1 & 50% + "Co";c=4'])('tells the registration of %s', (name) => {
    expect(TestBed.inject(DeeplinkHelper).getUrlAndParams(invitationLink(name, 'A&B=1'))).toEqual({
      url: 'membership/new/invite',
      params: { employee_name: name.replace(/[ ;]/g, '_'), invite_code: 'A&B=1', c: '3', s: '1' },
    });
  });
});

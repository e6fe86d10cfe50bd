import { CobusAuthorizationPage } from './cobus-admin.model';

/** What the choice of an employee hands to the page that creates their authorization (`info`). After a reload it is gone. */
export interface SentToAuthorization {
  page: CobusAuthorizationPage;
}

import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import {
  CodeCheck,
  EmailCodeRequest,
  MfaEnrollment,
  SmsCodeRequest,
} from '@app/core/store/shared/mfa/mfa.model';

@Injectable({ providedIn: 'root' })
export class MfaService {
  private readonly http = inject(HttpClient);

  enroll(params: MfaEnrollment): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/mms_mfa/enroll`, params);
  }

  sendEmailCode(params: EmailCodeRequest): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/mms_mfa_email/send_verification_code`, params);
  }

  sendSMSCode(params: SmsCodeRequest): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/mms_sms/send_verification_code`, params);
  }

  verifyCode(params: CodeCheck): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/mms_mfa/verify_code`, params, lookUp());
  }
}

import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

interface PresignedUploadReply {
  url: string;
  /** What has to stand before the picture. */
  url_fields: Record<string, string>;
}

/** The storage of pictures. The API names the place for each, and the app brings the picture there itself. */
@Injectable({ providedIn: 'root' })
export class AwsService {
  private readonly http = inject(HttpClient);

  getPresignedUrl(bucket: string, name: string): Observable<PresignedUploadReply> {
    return this.http
      .get<PresignedUploadReply>(apiUrl`/api/v1/s3/request_for_presigned_url.json`, {
        params: { name, bucket },
      })
      .pipe(needs({ url: true, url_fields: {} }));
  }

  /** Answers with XML, whose `Location` is the address of the picture. */
  uploadImagePresigned(image: Blob, { url, url_fields }: PresignedUploadReply): Observable<string> {
    const form = new FormData();
    for (const [name, value] of Object.entries(url_fields)) form.append(name, value);
    form.append('file', image);
    return this.http.post(url, form, {
      headers: { enctype: 'multipart/form-data', 'No-Auth': 'true', 'no-version': 'true' },
      responseType: 'text',
    });
  }
}

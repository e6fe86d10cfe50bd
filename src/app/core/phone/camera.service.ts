import { inject, Injectable } from '@angular/core';
import { PlatformService } from './platform.service';

/** Pixels. */
const WIDTH = 720;
const QUALITY = 75;

export interface Picture {
  data: Blob;
  /** "jpeg" */
  format: string;
}

/** Takes or picks a picture, with its right side up and no larger than the app needs it. */
@Injectable({ providedIn: 'root' })
export class CameraService {
  private readonly platform = inject(PlatformService);

  /** Only phones offer the choice: browsers open one file, wherever it comes from. */
  get hasChoice(): boolean {
    return this.platform.isNative;
  }

  /** Nothing where the member has left the camera or the photos, or the phone has none for the app. */
  async getPhoto(source: 'CAMERA' | 'PHOTOS'): Promise<Picture | undefined> {
    try {
      const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
      const { base64String, format } = await Camera.getPhoto({
        quality: QUALITY,
        allowEditing: false,
        resultType: CameraResultType.Base64,
        source: source === 'CAMERA' ? CameraSource.Camera : CameraSource.Photos,
        correctOrientation: true,
        width: WIDTH,
        presentationStyle: 'fullscreen',
      });
      const bytes = Uint8Array.from(atob(base64String ?? ''), (letter) => letter.charCodeAt(0));
      return { data: new Blob([bytes]), format };
    } catch {
      return undefined;
    }
  }

  /** Call it in a tap: browsers open no files otherwise. */
  async pickFile(): Promise<Picture | undefined> {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    const file = await new Promise<File | undefined>((resolve) => {
      input.onchange = () => resolve(input.files?.[0]);
      input.oncancel = () => resolve(undefined);
      input.click();
    });
    return file && { data: await scaled(file), format: 'jpeg' };
  }
}

/** Fails for a file that is no picture. */
async function scaled(file: File): Promise<Blob> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, WIDTH / picture.width);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return new Promise((resolve, reject) =>
    canvas.toBlob(
      (data) => (data ? resolve(data) : reject(new Error('The picture could not be scaled'))),
      'image/jpeg',
      QUALITY / 100,
    ),
  );
}

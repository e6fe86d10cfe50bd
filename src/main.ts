/*
 * Starts the app only after `stateMirror.read()` has resolved; a failure of either step ends up in
 * the console.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { stateMirror } from '@app/core/store/persistence/meta-reducers';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from '@app/shell/app.config';

stateMirror
  .read()
  .then(() => bootstrapApplication(AppComponent, appConfig))
  .catch((error) => console.error(error));

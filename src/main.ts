import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@app/core/shell/app.component';
import { appConfig } from '@app/core/shell/app.config';
import { stateMirror } from '@app/core/store/persistence/meta-reducers';

stateMirror
  .read()
  .then(() => bootstrapApplication(AppComponent, appConfig))
  .catch((error) => console.error(error));

import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { UploadFilesPage } from './upload-files.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: UploadFilesPage }])] })
export class UploadFilesPageModule {}

/*
 * Route module that shows the rules page at its empty child path.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RulesRegulationsPage } from './rules-regulations.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: RulesRegulationsPage }])] })
export class RulesRegulationsPageModule {}

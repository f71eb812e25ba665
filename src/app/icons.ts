import { addIcons } from 'ionicons';
import {
  alertCircleOutline,
  attach,
  calendarOutline,
  camera,
  chevronDown,
  chevronUp,
  closeCircle,
  closeOutline,
  copyOutline,
  document,
  eye,
  eyeOff,
  funnelOutline,
  helpCircleOutline,
  trashOutline,
  videocam,
} from 'ionicons/icons';

/** Every icon that templates name: `<ion-icon name="close-outline" aria-hidden="true" />`. */
addIcons({
  alertCircleOutline,
  attach,
  calendarOutline,
  camera,
  chevronDown,
  chevronUp,
  closeCircle,
  closeOutline,
  copyOutline,
  document,
  eye,
  eyeOff,
  funnelOutline,
  helpCircleOutline,
  trashOutline,
  videocam,
});

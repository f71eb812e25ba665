import { addIcons } from 'ionicons';
import {
  calendarOutline,
  chevronDown,
  chevronUp,
  closeCircle,
  closeOutline,
  copyOutline,
  eye,
  eyeOff,
  funnelOutline,
  helpCircleOutline,
} from 'ionicons/icons';

/** Every icon that templates name: `<ion-icon name="close-outline" aria-hidden="true" />`. */
addIcons({
  calendarOutline,
  chevronDown,
  chevronUp,
  closeCircle,
  closeOutline,
  copyOutline,
  eye,
  eyeOff,
  funnelOutline,
  helpCircleOutline,
});

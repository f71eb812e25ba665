export interface ContentItem {
  title: string;
  /** Holds markup. */
  description: string;
}

export interface Announcement extends ContentItem {
  createDate: string;
}

export interface HelpVideo {
  type: string;
  /** The embed address at the video service. */
  videoLink?: string | null;
  title: string;
  titleArabic: string;
  description: string;
  descriptionArabic: string;

  // Written by pages.
  id?: string;
}

export interface FaqItem extends ContentItem {
  contentGroupLookupCode?: string | null;
}

/** One group of the FAQ. */
export interface FAQ {
  code: string;
  name: string;
  data: FaqItem[];
}

/** Applied on the phone, never sent. */
export interface FAQFilter {
  category?: string;
  keyword?: string;
}

interface ConditionsSection {
  /** Markup, as are the paragraphs of `content`. */
  title: string;
  content: string[];
}

/** One text with markup, or sections. */
export type Conditions = string | ConditionsSection[];

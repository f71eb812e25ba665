interface BackEndErrors {
  Errors?: { Message?: string }[];
}

const standardRefusal = '{"error":"invalid_grant"}';

/** The text to show for a refused sign-in: the back end's own message, or a translation key. */
export function signInRefusal(body: unknown, status: number): { message: string } | { key: string } {
  const text = typeof body === 'string' ? body : JSON.stringify(body ?? '');
  // The back end's own error document may be followed directly by the standard refusal.
  const own = errorsOf(text.replace(standardRefusal, ''));
  if (own) {
    return { message: own };
  }
  const refused = status !== 0 && text.includes('invalid_grant');
  return { key: refused ? 'login.wrongCred' : 'login.unableToSignIn' };
}

function errorsOf(text: string): string | undefined {
  try {
    return (JSON.parse(text) as BackEndErrors | null)?.Errors?.[0]?.Message;
  } catch {
    return undefined;
  }
}

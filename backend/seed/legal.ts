/**
 * Two Markdown texts held as template literals. The settings seed copies both into the records:
 * the privacy policy as it stands, the terms with each line break replaced by a backslash and an
 * n.
 */
export const privacyPolicy = `# Privacy policy

This is the text of the demonstration service. It says what the service on this machine does.

## What we keep
Your username, your password as a hash, what you upload, make, write and like. Everything lies in the memory of this one program and is gone when it stops.

## What we don't do
- We send nothing to anybody.
- We set no cookies. Your browser remembers your session in its own storage.
- We don't train models on your pictures. There are no models.

## Your rights
Delete your account under *Settings*. Your posts and creations go with it; comments stay without your name.

## Questions
Use the feedback page in the settings.`

/**
 * Everything between the backticks is part of the text, line breaks and leading spaces included.
 * Indenting these lines to match the code would put the spaces into the Markdown, where four of
 * them can turn a paragraph into a code block.
 */
export const termsOfService = `# Terms of service

These terms hold for the demonstration service on this machine.

## Making and sharing
What you make is yours. When you put it on the works wall or into a post, others may look at it, like it and start from its prompt.

## Be kind
No hate, no harassment, no pictures of real people without their consent. Texts are checked before they are published.

## Coins
Coins pay for creations. They have no value outside this service. What fails is paid back.

## No promises
The service comes as it is and forgets everything when it stops.`

/*
 * Builds a whole HTML page around one form, with its styles inline so that they need no request of
 * their own. The form names no action, so submitting it posts back to the address of the page
 * itself. Buttons and links in content share one look, and the class no gives a quieter one. The
 * html tag escapes a plain string such as title, while content made by the same tag goes in as
 * markup.
 */
import { html } from 'hono/html'

/**
 * Taken from the tag's own return type, so it covers a promise too: html returns one when a value
 * in its template is asynchronous, and such content can be passed on without awaiting it.
 */
type Content = ReturnType<typeof html>

/** A page of somebody else's service (a sign-in, a payment) that this one plays: one small form. */
export const outsidePage = (title: string, content: Content) =>
  html`<!doctype html>
    <html lang="en">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          margin: 0;
          min-height: 100vh;
          display: grid;
          place-items: center;
          background: #f4f5f8;
          font:
            16px/1.4 system-ui,
            sans-serif;
          color: #1c1b22;
        }
        form {
          width: min(340px, 100% - 32px);
          box-sizing: border-box;
          padding: 28px 20px;
          background: #fff;
          border-radius: 16px;
          box-shadow: 0 10px 40px #1c1b2220;
        }
        h1 {
          margin: 0 0 4px;
          font-size: 20px;
        }
        p {
          margin: 0 0 20px;
          color: #6a6875;
          font-size: 14px;
        }
        button,
        a {
          display: flex;
          align-items: center;
          gap: 12px;
          box-sizing: border-box;
          width: 100%;
          min-height: 56px;
          margin-top: 8px;
          padding: 8px 12px;
          border: 1px solid #dddce4;
          border-radius: 12px;
          background: none;
          color: inherit;
          font: inherit;
          text-align: left;
          text-decoration: none;
          cursor: pointer;
        }
        button:hover,
        a:hover {
          background: #f4f5f8;
        }
        button:focus-visible,
        a:focus-visible {
          outline: 3px solid #ec4899;
        }
        small {
          color: #6a6875;
        }
        img {
          width: 36px;
          height: 36px;
          border-radius: 50%;
          object-fit: cover;
        }
        .no {
          justify-content: center;
          border-color: transparent;
          color: #6a6875;
        }
      </style>
      <form method="post">
        <h1>${title}</h1>
        ${content}
      </form>
    </html>`

/**
 * Repeats a report until the script that takes it has come: it loads after the page itself, and on a
 * slow line well after what the page reports without a press.
 */
export function reportOnceTaken(report: () => boolean, tries = 50) {
  if (!report() && tries > 1) setTimeout(reportOnceTaken, 200, report, tries - 1)
}

/* Describes the page to an outside monitoring agent and loads it; without its key there is none. */
;(() => {
  const { agentUrl, collector, accountId, applicationId, ingestKey } =
    document.currentScript.dataset
  if (!agentUrl || !ingestKey) return

  const record = (window.MonitoringAgent = window.MonitoringAgent || {})
  record.init = {
    distributedTracing: true,
    performanceMeasures: true,
    waitForConsent: false,
    cookies: true,
    // The agent's own reports are no calls of the page.
    ajaxDenyList: [collector],
    ajaxBodies: 'none',
  }
  record.loaderConfig = {
    accountId,
    trustKey: accountId,
    agentId: applicationId,
    applicationId,
    ingestKey,
  }
  record.info = { beacon: collector, errorBeacon: collector, applicationId, ingestKey, sa: 1 }

  const script = document.createElement('script')
  script.src = agentUrl
  document.head.append(script)
})()

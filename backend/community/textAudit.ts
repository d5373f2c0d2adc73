type Verdict = {
  status: 'approved' | 'rejected' | 'manual_review'
  approved: boolean
  message: string
}

/** Words that try out each verdict; everything else may be published. */
export function auditOf(text: string): Verdict {
  if (/forbidden/i.test(text))
    return { status: 'rejected', approved: false, message: 'Contains banned words' }
  if (/reviewme/i.test(text))
    return { status: 'manual_review', approved: false, message: 'A person will look at this' }
  return { status: 'approved', approved: true, message: '' }
}

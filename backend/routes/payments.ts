/*
 * Takes an order from the choice of a package to its end. Recharge places it and, unless the
 * method completes at once, answers with the address of a payment page; the choice posted to that
 * page moves a pending order on and sends the browser back to returnTo. Signed-in calls reach an
 * order through ownOrder, the page through orderOnPage. What is sold and its price come from the
 * package records, and the coins from coinsOf, not from the request.
 */
import { Hono } from 'hono'
import { html } from 'hono/html'
import type { Api, Call } from '../context'
import { iso, list, ok, Refusal } from '../envelope'
import {
  coinsOf,
  complete,
  lateConfirmation,
  makeOffer,
  mayHaveOffer,
  type Order,
  placeOrder,
  scenarios,
} from '../coins/orders'
import { bodyOf, found, signedIn, textOf } from '../request'
import { type CoinPackage, currency, packages, paymentMethods } from '../seed/packages'
import { outsidePage } from '../views/outsidePage'

/** The coin shop: packages, orders, the page where they are paid, and the offers to who hesitates. */
export const payments = new Hono<Api>()

payments.get('/point-packages', (c) =>
  list(c, packages, (sold) => {
    // The shop can be looked at without signing in, so coinsOf gets c.var.me, which may be unset,
    // and not the result of signedIn.
    const { points, bonus, firstBonus } = coinsOf(c.var.records, c.var.me, sold)
    // totalPoints leaves out the bonus for a first recharge, which offerView adds in. With 100
    // points, a bonus of 10 and a first bonus of 50, this total is 110.
    return {
      id: sold.id,
      name: sold.name,
      description: sold.description,
      price: sold.price,
      currency,
      points,
      bonusPoints: bonus,
      bonusFixed: 0,
      totalPoints: points + bonus,
      firstRechargeBonusPoints: firstBonus,
      bonusRatio: sold.bonus,
      firstRechargeBonusRatio: firstBonus > 0 ? sold.firstBonus : 0,
      sortOrder: packages.indexOf(sold) + 1,
      isActive: true,
      isHidden: sold.isHidden ?? false,
      isDefaultForRetention: sold.isHidden ?? false,
    }
  }),
)

payments.get('/payments/methods', (c) =>
  list(c, paymentMethods, ({ code, displayName }) => ({
    code,
    displayName,
    sortOrder: paymentMethods.findIndex((method) => method.code === code) + 1,
  })),
)

/**
 * Hidden packages are found as well: isHidden is only a flag for the client and does not stop a
 * sale.
 */
const soldNow = (id: unknown) =>
  found(
    packages.find((sold) => sold.id === textOf(id)),
    'Package',
  )

payments.post('/payments/recharge', async (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const body = await bodyOf(c)
  const method = paymentMethods.find(({ code }) => code === body.paymentMethod)
  if (!method) throw new Refusal(400, 'This way to pay is not available')
  // These values are worked out before placeOrder is called, so an unknown package, an unknown
  // offer or a foreign return address refuses the request while there is no order yet.
  const order = placeOrder(records, me, {
    package: soldNow(body.packageId),
    method,
    scenario: body.retentionScenario === undefined ? null : scenarioOf(body.retentionScenario),
    returnTo: ownPage(c, textOf(body.successUrl)),
  })
  // Completion comes before orderView, so the answer shows the order as completion left it. Such
  // an order gets no payURL, having nothing left to pay.
  if (method.atOnce) complete(records, order)
  const page = `${new URL(c.req.url).origin}/api/payments/page/${order.id}`
  return ok(c, { ...orderView(order), ...(!method.atOnce && { payURL: page }) })
})

/** The payment page leads back to this address, so it must be one of the site that asks. */
function ownPage(c: Call, address: string) {
  const asking = c.req.header('origin') ?? new URL(c.req.url).origin
  // canParse goes first because new URL throws on text that is not a full address. Only origins
  // are compared, so each path on the asking site will do; without an Origin header, the request's
  // own origin counts as the asking site.
  if (!URL.canParse(address) || new URL(address).origin !== asking)
    throw new Refusal(400, 'This address cannot take a payment back')
  return address
}

const scenarioOf = (value: unknown) =>
  found(
    scenarios.find((scenario) => scenario === value),
    'Offer',
  )

/**
 * Both recharge and the order lookup answer in this shape. completedAt is missing, not null, until
 * the order has one.
 */
const orderView = (order: Order) => ({
  orderUUID: order.id,
  status: order.status,
  isCompleted: order.status === 'completed',
  amount: order.package.price,
  currency,
  paymentMethod: order.method.code,
  createdAt: iso(order.createdAt),
  expiresAt: iso(order.expiresAt),
  ...(order.completedAt !== null && { completedAt: iso(order.completedAt) }),
})

function ownOrder(c: Call, id: unknown) {
  const me = signedIn(c)
  const order = c.var.records.orders.get(textOf(id))
  // For an unknown id, order?.userId is undefined and equals no user's id. So an unknown order and
  // somebody else's order both become null and get the same refusal.
  return found(order?.userId === me.id ? order : null, 'Order')
}

payments.get('/payments/orders/:id', (c) => ok(c, orderView(ownOrder(c, c.req.param('id')))))

payments.get('/payments/retention/eligibility', (c) => {
  const me = signedIn(c)
  const { scenario: asked, packageId, orderUUID } = c.req.query()
  const scenario = scenarioOf(asked)
  // Only the 15min scenario hangs on an order, which must be the caller's own. Its package then
  // wins over packageId; the other scenarios have no order and need packageId.
  const order = scenario === '15min' ? ownOrder(c, orderUUID) : undefined
  if (!mayHaveOffer(c.var.records, me, scenario, order)) return ok(c, { eligible: false })
  return ok(c, offerView(c, order?.package ?? soldNow(packageId)))
})

payments.post('/payments/retention/consume', async (c) => {
  const me = signedIn(c)
  const body = await bodyOf(c)
  const scenario = scenarioOf(body.scenario)
  // The order is looked up before makeOffer, so a wrong orderUUID ends the request before an offer
  // is made.
  const order = scenario === '15min' ? ownOrder(c, body.orderUUID) : undefined
  makeOffer(c.var.records, me, scenario)
  // offerView runs after makeOffer, so coinsOf works from the records as the offer left them.
  return ok(c, order ? offerView(c, order.package) : null)
})

/**
 * Totals all four parts: 100 points, 10 bonus, 50 first bonus and 20 offer bonus make 180. The
 * ratio measures the offer against the base points alone, here 20 / 100 = 0.2, so a package must
 * have more than zero points.
 */
function offerView(c: Call, sold: CoinPackage) {
  const { points, bonus, firstBonus, offerBonus } = coinsOf(c.var.records, c.var.me, sold)
  return {
    eligible: true,
    package: {
      price: sold.price,
      currency,
      totalPoints: points + bonus + firstBonus + offerBonus,
      basePoints: points,
      originalBonusPoints: bonus,
      firstRechargeBonusPoints: firstBonus,
      extraRetentionPoints: offerBonus,
      extraRetentionRatio: offerBonus / points,
    },
  }
}

// The page is opened by the browser itself, without a token: whoever knows the order's id may pay for it.
const orderOnPage = (c: Call) => found(c.var.records.orders.get(c.req.param('id') ?? ''), 'Order')

payments.get('/payments/page/:id', (c) => {
  const { package: sold, method, status, returnTo } = orderOnPage(c)
  return c.html(
    outsidePage(
      `Pay ¥${sold.price}`,
      status === 'pending'
        ? html`<p>This page stands in for ${method.displayName}. How shall it go?</p>
            <button name="choice" value="paid">
              <span>Paid<br /><small>The coins arrive at once</small></span>
            </button>
            <button name="choice" value="failed">
              <span>Failed<br /><small>No money moves</small></span>
            </button>
            <button name="choice" value="later">
              <span>Later<br /><small>Paid, but confirmed in ten minutes</small></span>
            </button>
            <a class="no" href="${returnTo}">Back without paying</a>`
        : html`<p>${closed[status]}</p>
            <a class="no" href="${returnTo}">Back to the shop</a>`,
    ),
  )
})

/**
 * The page reads closed[status] once pending is ruled out, so each other status needs its sentence
 * here.
 */
const closed = {
  completed: 'This order is paid. You cannot pay for it twice.',
  processing: 'This payment is on its way. You need not pay again.',
  failed: 'This payment has failed. Please place a new order.',
  expired: 'This order has expired. Please place a new one.',
}

payments.post('/payments/page/:id', async (c) => {
  const { records } = c.var
  const order = orderOnPage(c)
  const { choice } = await c.req.parseBody()
  // Asked again, because a page left open still shows its buttons after the order has moved on. A
  // choice other than these three changes nothing and just leads back.
  if (order.status === 'pending') {
    if (choice === 'paid') complete(records, order)
    if (choice === 'failed') order.status = 'failed'
    if (choice === 'later') {
      // Set before the timer starts, so a second post in the meantime no longer finds the order
      // pending and cannot schedule another completion.
      order.status = 'processing'
      records.clock.later(lateConfirmation, () => complete(records, order))
    }
  }
  // 303 makes the browser open returnTo with GET instead of posting the form again.
  return c.redirect(order.returnTo, 303)
})

// The way from a purchase to the channel's payment service. The game server is asked for an order, which
// comes without the price.
#pragma once
#include "gamecore/platform/channel_sdk.h"

namespace Purchases {

/// The server is being asked for an order over so much gold.
void asked(int pay_gold, const Purchase& purchase);
/// Has the player pay the order, at the price of the purchase that it belongs to.
void pay(const m_payment_request_toc& order);

}  // namespace Purchases

#include "gamecore/platform/purchases.h"

#include "gamecore/log/log.h"
#include "gamecore/proto/payment.h"

namespace Purchases {
namespace {

struct Asked {
  int pay_gold;
  Purchase purchase;
};
std::vector<Asked> waiting;  // oldest first

}  // namespace

void asked(int pay_gold, const Purchase& purchase) { waiting.push_back({pay_gold, purchase}); }

void pay(const m_payment_request_toc& order) {
  ChannelSdk* sdk = Sdk::getCurSdk();
  if (!sdk) return;
  if (waiting.empty()) return Log::warn("pay", "an order that nobody asked for");
  // The latest request of that price: an earlier one may have been lost, and was for something else.
  auto its = std::find_if(waiting.rbegin(), waiting.rend(),
                          [&](const Asked& one) { return one.pay_gold == order.pay_gold; });
  if (its == waiting.rend()) its = waiting.rbegin();  // the server may count in its own way
  const Purchase purchase = its->purchase;
  // Orders come in the order of the requests, so those before this one will never be answered.
  waiting.erase(waiting.begin(), its.base());
  sdk->pay(order, purchase);
}

}  // namespace Purchases

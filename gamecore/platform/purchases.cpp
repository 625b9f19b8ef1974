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
  auto its = std::ranges::find(waiting, order.pay_gold, &Asked::pay_gold);
  if (its == waiting.end()) --its;  // the server may count in its own way
  const Purchase purchase = its->purchase;
  // Orders come in the order of the requests, so the server has refused those before this one.
  waiting.erase(waiting.begin(), its + 1);
  sdk->pay(order, purchase);
}

}  // namespace Purchases

// Receipts of purchases that a phone still keeps: those that the server doesn't know are sent for
// verification, one every ten seconds.
#include <deque>

#include "gamecore/common/feature.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/proto/appstore_receipt.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/util/strings.h"

namespace {

constexpr const char* timer = "validreceipt";
std::deque<std::string> unknown;  // their digests

void verifyNext() {
  if (unknown.empty()) return TimerManager::clearTimer(timer);
  const std::string digest = std::move(unknown.front());
  unknown.pop_front();
  if (!trim(digest).empty()) scenePorts.validReceiptInfoBymd5(digest);
}

struct PurchaseReceipts : Feature {
  void init() override {
    on<m_appstore_receipt_info_toc>([](auto& reply) {
      unknown.assign(reply.unkown_receipts.begin(), reply.unkown_receipts.end());
      TimerManager::clearTimer(timer);
      TimerManager::addTimer(timer, verifyNext, 10);
      scenePorts.deleteInvalidKey(reply.valid_receipts);
    });
    on<m_appstore_receipt_verify_toc>([](auto& reply) {
      if (reply.succ) scenePorts.deleteInvalidKey({reply.md5});
    });
  }
};
const FeatureOf<PurchaseReceipts> registered{"scene"};

}  // namespace

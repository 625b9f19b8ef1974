/*
 * Stores each receipt under its md5 and, for each role, a list of these digests joined by "%%".
 * The server gets the list through requestReceiptInfo and whole receipts for verification, and
 * deleteInvalidKey takes out what it has settled. Unless kept() is true, the functions store, send
 * and return nothing.
 */
#include "gamecore/platform/ios/receipts.h"

#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/proto/appstore_receipt.h"

namespace Receipts {
namespace {

bool kept() { return GameGlobal.isDebug && GameGlobal.iosPlat; }

// The id is read at each call, so the list is that of the role playing at that moment.
std::string listKey() { return fmt::format("appstorereceiptkey{}", DataGlobal.myId); }

void validReceiptInfo(const std::string& receipt) {
  ProtoManager::send(m_appstore_receipt_verify_tos{.md5 = md5(receipt), .receipt = receipt});
}

}  // namespace

void addReceipt(const std::string& receipt) {
  if (!kept()) return;
  engine::Store& store = engine::deviceStore();
  const std::string key = md5(receipt), keys = store.text(listKey());
  store.setText(key, receipt);
  // The text is stored before its digest is listed. A list "a" becomes "a%%b" when b is added.
  store.setText(listKey(), keys.empty() ? key : keys + "%%" + key);
  // The work runs after this function has returned, so it carries its own copy of the receipt.
  TimerManager::addTimeOut([receipt] { validReceiptInfo(receipt); }, 35);
}

std::vector<std::string> getCurrentReceiptKey() {
  const std::string keys = kept() ? engine::deviceStore().text(listKey()) : "";
  const auto parts = split(keys, "%%");
  return {parts.begin(), parts.end()};
}

void requestReceiptInfo() {
  if (kept()) ProtoManager::send(m_appstore_receipt_info_tos{.receipts = getCurrentReceiptKey()});
}

void validReceiptInfoBymd5(const std::string& key) {
  if (!kept()) return;
  const auto keys = getCurrentReceiptKey();
  // The store also holds other texts, so a key is looked up only if it is on this role's list.
  const bool known = std::ranges::find(keys, key) != keys.end();
  const std::string receipt = known ? engine::deviceStore().text(key) : "";
  receipt.empty() ? Log::debug("receipts", "error:no receipt") : validReceiptInfo(receipt);
}

void deleteInvalidKey(const std::vector<std::string>& keys) {
  if (!kept()) return;
  std::string left;
  for (const std::string& key : getCurrentReceiptKey()) {
    // The store holds more than receipts, so that only keys of this list may be taken out of it.
    if (std::ranges::find(keys, key) != keys.end()) engine::deviceStore().remove(key);
    // Reading the key back leaves out what was just removed and also any digest whose text is
    // gone: "a%%b%%c" with b settled becomes "a%%c".
    if (!engine::deviceStore().text(key).empty()) left += (left.empty() ? "" : "%%") + key;
  }
  engine::deviceStore().setText(listKey(), left);
}

}  // namespace Receipts

/*
 * Collects a reset function for each store and runs them all when another role logs in; watched
 * fields that change meanwhile hold their news back until every store is fresh.
 */
#include "gamecore/manager/base_model.h"

#include "gamecore/log/log.h"

namespace {

bool renewing = false;

std::vector<void (*)()>& renewals() {
  static auto& all = *new std::vector<void (*)()>;
  return all;
}

}  // namespace

void renewWithLogin(void (*renew)()) { renewals().push_back(renew); }

void renewStores() {
  renewing = true;
  // Goes by index, since a renewal may make a further store, which appends to this list and can
  // move its memory.
  for (std::size_t i = 0; i < renewals().size(); ++i) Log::guard("renewing a store", renewals()[i]);
  // Lowered before the watchers run, so that a field which one of them changes tells of it at
  // once.
  renewing = false;
  storesRenewed().visit([](const auto& tell) { Log::guard("watcher of a renewed store", tell); });
}

bool isRenewingStores() { return renewing; }

Signal<>& storesRenewed() {
  static auto& signal = *new Signal<>;
  return signal;
}

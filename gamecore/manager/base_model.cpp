#include "gamecore/manager/base_model.h"

namespace {

std::vector<void (*)()>& renewals() {
  static auto& all = *new std::vector<void (*)()>;
  return all;
}

}  // namespace

void renewWithLogin(void (*renew)()) { renewals().push_back(renew); }

void renewStores() {
  for (std::size_t i = 0; i < renewals().size(); ++i) renewals()[i]();
}

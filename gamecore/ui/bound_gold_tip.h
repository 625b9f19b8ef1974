// The question before bound ingots are spent; createGoldTip in alert_view.h asks for unbound ones.
#pragma once
#include "gamecore/manager/constants.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/html_util.h"

namespace ui {

inline Ref<AlertView> createBoundGoldTip(Node& owner, std::int64_t price, std::function<void()> yes) {
  return confirm(
      owner,
      markup("确定花费 {} {}？", HtmlUtil::font(price, color::yellow, 18), GameConstants::MONEY_BGOLD_NAME),
      std::move(yes));
}

}  // namespace ui

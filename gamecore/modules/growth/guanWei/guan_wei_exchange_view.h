// Prestige for a character level or for ingots. Nothing in the live game opens it.
#pragma once
#include "gamecore/common/quick_buy_item.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"
#include "gamecore/modules/growth/level_exchange_row.h"
#include "gamecore/proto/guanwei.h"
#include "gamecore/stores/my_role.h"

// Offers two ways to prestige: giving up a level, with a daily limit, or buying one of two shop
// items. The number of exchanges left is requested on opening and read from GuanWeiModel at the
// click.
class GuanWeiExchangeView : public ui::BasePanel {
 public:
  GuanWeiExchangeView()
      : BasePanel({.style = ui::PanelStyle::medium, .size = {468, 560}, .title = "获得声望"}) {
    const ui::Form form(*this, "GuanWeiExchangeView");
    ui::addDimming(*this);
    form.add("levels", make<LevelExchangeRow>());
    form.add("exchangeBtn", ui::newRed2Button("兑换声望"))->onClick([this] { exchange(); });
    form.centred("buyTitle", ui::newBiaoTiFrame("快捷购买", 418));
    for (const auto& [key, goodsId] : {std::pair{"offer1", 20010039}, {"offer2", 20010040}}) {
      // An offer missing from the shop table leaves its place empty.
      if (const Shop2Row* offer = gameconfig::shop2[goodsId])
        form.add(key, make<QuickBuyItem>(QuickBuyItem::Options{.size = {418, 91}}))->updateData(*offer);
    }
    ProtoManager::send(m_guanwei_info_tos{});
  }

 private:
  void exchange() {
    constexpr int lowestLevel = 100;
    const std::optional<int> left = GuanWeiModel::getInstance().remain_exchange_times;
    // The server has not yet told the count, so the click is ignored instead of claiming that none
    // are left.
    if (!left) return;
    if (*left == 0) return GrowthWidgets::showFailure("今日兑换次数为0，请明天再来");
    // Level 100 itself is enough. The request goes out from the callback of the question that
    // follows, not from here.
    if (myRole.level < lowestLevel) return GrowthWidgets::showFailure("兑换等级不足100");
    askToGiveLevelAway(*this, "声望", [] { ProtoManager::send(m_guanwei_exchange_tos{}); });
  }
};

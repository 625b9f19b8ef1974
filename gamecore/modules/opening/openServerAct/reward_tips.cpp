// Small panels at the right edge of the screen that point at a reward which is near, or ready.
#include "engine/canvas.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/opening/openServerAct/older/older_hub.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/opening_widgets.h"

namespace {

// Supplies the shared parts of both tips: a name, a rewards area, a button that leads on and the
// place at the screen's edge. The derived panels decide which tier to show and pass it to
// showGift.
class OpeningTip : public Opening::Laid<ui::BasePanel> {
 protected:
  OpeningTip(const Text& action, int hubTab)
      : Laid("OpenServerTips", ui::PanelOptions{.style = ui::PanelStyle::small, .size = {420, 300}}) {
    name_ = form_.centred("name", ui::newLabel("", {.size = 24, .color = ui::color::yellow, .stroke = true}));
    form_.centred("goBtn", ui::newRed2Button(action))->onClick([this, hubTab] {
      // The day is tested at the click, as the tip may have been open since before the week ended.
      // During the first week hubTab is not used and the hub opens with index 0.
      const bool running = OpenServerActModel::isInState();
      Dispatcher::dispatchEvent(
          running ? EventType::OPEN_CLOSE_OPEN_SERVER_ACT_VIEW : EventType::OPEN_CLOSE_REBATE_ACT_VIEW,
          {.index = running ? 0 : hubTab});
      onCloseClickedHandler();
    });
  }

  // The position needs a parent to convert into, which a panel does not have yet in its
  // constructor. With the anchor at the middle of the right side, a 1280 by 720 screen puts that
  // point at (1280, 360), so the panel lies wholly to the left of the edge.
  void onEnter() override {
    Laid::onEnter();
    const Size screen = engine::canvas::size();
    setAnchorUsed(true);
    setAnchorPoint({1, 0.5f});
    setPosition(getParent()->convertToNodeSpace({screen.width, screen.height / 2}));
    setLocalZOrder(100);
  }

  // May be called again for another tier; the former rewards are replaced, not added to.
  void showGift(const Text& name, const OpenServerActivityRow& tier) {
    name_->setString(name);
    replace(rewards_, Opening::createAwardInfo(tier, {.width = 370}), "rewards");
  }

  Ref<Label> name_;

 private:
  Ref<> rewards_;
};

// Null if the server's next tier is not in the current tables or does not run today. The days
// tested are those of the tier itself, not of its type.
const OpenServerActivityRow* nextRebate() {
  const OpenServerActModel& model = OpenServerActModel::getInstance();
  const auto* tier = model.getConfigByType(OpenServerActModel::kRebateType, model.notifyData.next_fetch_id);
  const int today = OpenServerActModel::getServerOpenDays();
  return tier && tier->startDay <= today && today <= tier->endDay ? tier : nullptr;
}

class RechargeTips : public OpeningTip {
 public:
  RechargeTips() : OpeningTip("查看详情", 1) {
    form_.centred("needCaption", ui::newSpr("#dailyRecharge/tips_need.png"));
    form_.centred("needUnit", ui::newSpr("#common/gold.png"));
    reopen({});
  }

  // Also called by the constructor for the first filling. A negative need is shown as 0. Without a
  // running tier only the number changes, and the name and rewards keep what they had.
  void reopen(const OpenClose&) {
    const int needed = std::max(0, OpenServerActModel::getInstance().notifyData.next_need_gold);
    replace(needed_, Opening::newBigDigits(needed, "number/rechargeTipsNum.png", {22, 32}), "need");
    const OpenServerActivityRow* tier = nextRebate();
    if (!tier) return;
    showGift(tier->libao, *tier);
    // The name takes the colour of the first reward's item. With no rewards, or an item without a
    // row, the colour stays as it was.
    const auto goods = Opening::rewardsOf(*tier);
    if (const auto* first = goods.empty() ? nullptr : gameconfig::itemVO[goods.front()->typeid_])
      name_->setColor(ui::goodsColor(GameUtil::getIndexByItemColor(first->color)));
  }

 private:
  Ref<> needed_;
};

// Has nothing to show when it is built: it listens for records, asks for the one of its type, and
// fills in the gift when the answer has a claimable tier.
class RewardTips : public OpeningTip {
 public:
  RewardTips() : OpeningTip("前往领取", 2) {
    form_.centred("need", ui::newSpr("#dailyRecharge/tips_ready.png"));
    keep(
        OpenServerActModel::getInstance().updateData.listen([this](const OpenServerActModel::Record& record) {
          // Takes the first claimable entry in the server's order. Records of other types pass
          // through the same signal and are ignored, as is one with nothing to claim.
          const auto ready = std::ranges::find(record.list, Opening::claimable, &p_fetch::status);
          if (record.type != type_ || ready == record.list.end()) return;
          if (const auto* tier = OpenServerActModel::getInstance().getConfigByType(type_, ready->id))
            showGift(tier->name, *tier);
        }));
    OpenServerActController::requestInfo(type_);
  }

 private:
  // Initialised before the constructor's body, which needs it for the request. It stays fixed, so
  // the answer is compared with the very type that was asked for.
  const int type_ = OlderHub::todaysAdvanceType();
};

struct OpeningTipsFeature : Feature {
  void init() override {
    const auto running = [](const OpenClose&) { return OpenServerActModel::isInState(); };
    window<RechargeTips>(EventType::OPEN_CLOSE_RECHARGE_TIPS,
                         {.sheets = {"allPlist/dailyRecharge.plist"}, .mayOpen = running});
    window<RewardTips>(EventType::OPEN_CLOSE_OPENSERVER_REWARD_TIPS,
                       {.sheets = {"allPlist/dailyRecharge.plist"}, .mayOpen = running, .dormant = true});
    on<m_open_server_act_notify_toc>([](const auto& push) {
      // Must be stored before the test, since nextRebate and the tip itself read it from the
      // model.
      OpenServerActModel::getInstance().notifyData = push;
      if (!nextRebate()) return Log::debug("opening", "no rebate tier {} runs today", push.next_fetch_id);
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_TIPS, {.parent = LayerManager::uiLayer.get()});
    });
  }
};
const FeatureOf<OpeningTipsFeature> openingTips{"openServerAct"};

}  // namespace

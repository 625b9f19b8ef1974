// The summary that the server sends after a fight: the damage dealt, the rewards, and a button that counts
// down.
#include <algorithm>

#include "gamecore/common/feature.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/proto/battle_summary_info.h"
#include "gamecore/ui/ui.h"

namespace {

/// The items that stand for money and experience.
constexpr std::pair<std::string_view, int> extraItems[] = {{"silver_unbind", 21000200},
                                                           {"silver_bind", 21000199},
                                                           {"gold_unbind", 21000100},
                                                           {"gold_bind", 21000110},
                                                           {"exp", 22800100}};

// The extra amounts come first in the list, then the rewards proper. An amount whose key is not in
// extraItems gets no icon, since neither inner pass matches it.
std::vector<GoodsPtr> rewardsOf(const m_battle_summary_info_toc& summary) {
  std::vector<GoodsPtr> rewards;
  for (const auto& extra : summary.extra)
    for (const auto& [name, typeId] : extraItems)
      if (name == extra.key) rewards.push_back(std::make_shared<GoodsModel>(typeId, extra.val));
  for (const auto& reward : summary.reward_list)
    rewards.push_back(std::make_shared<GoodsModel>(reward.key, reward.val));
  // The priority is negated so that higher ones lead: priorities 5 and 3 become -5 and -3, and 5
  // comes first. Equal priorities go by ascending type id, and goods equal in both keep the order
  // in which they were added above.
  std::ranges::stable_sort(rewards, {}, [](const GoodsPtr& goods) {
    return std::pair(-goods->itemConfig->priority, goods->typeid_);
  });
  return rewards;
}

// Asked at the click and not when the summary opens, because it looks at the map of that moment.
bool summaryEndsInstance() {
  return GameUtil::isInGuaJiOrPKMap() && GameUtil::kindOfMap() != MapKind::idleStage;
}

class RoleBattleSummary : public ui::BaseLayer {
 public:
  // A countdown of 0 from the server means nine seconds. The value is set before the body runs,
  // because caption() already reads it for the button.
  explicit RoleBattleSummary(const m_battle_summary_info_toc& summary)
      : BaseLayer(ui::Touches::swallowed), secondsLeft_(summary.countdown ? summary.countdown : 9) {
    const ui::Form form(*this, "RoleBattleSummary");
    setContentSize(
        ui::addChild(*this, ui::newSpr("#common/zhanbao_bg.png"), at(0, 0).anchor(0, 0))->getContentSize());
    // A damage of 0 chooses the first title picture, and the line with the number is then left out
    // below.
    form.add("title",
             ui::newSpr(summary.damage == 0 ? "#common/zhanbao_shengli.png" : "#common/zhanbao_zhanbao.png"));
    if (summary.damage > 0) {
      const auto line = form.add("damage", make<ui::AutoCenterPanel>());
      line->addNode(ui::newSpr("#common/zhanbao_shanghai.png"));
      line->addNode(ui::newLabel(summary.damage, {.size = 18, .color = ui::color::green}));
    }
    form.add("rewardTitle", ui::newSpr("#common/zhanbao_reward.png"));
    // Of a sixth reward half is seen, so that the row is known to scroll.
    const RewardRowOptions row = {
        .step = 84, .width = 470, .cell = {.isShowNum = true, .bgImgPath = "#common/goodsBj2.png"}};
    form.centred("rewards", newRewardRow(rewardsOf(summary), row));

    okBtn_ = form.add("okBtn", ui::newBlueButton(caption()));
    // The map's id is copied when the summary is built, so the click can compare it with the map
    // the player is on then.
    okBtn_->onClick([this, foughtOn = GameGlobal.map.mapId] {
      // The player may be in the next instance by now.
      if (GameGlobal.map.mapId == foughtOn && summaryEndsInstance())
        Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_QUIT);
      // The window closes whether or not the request to leave was sent.
      close();
    });
    // Starting from 9, the ticks show 8 down to 1, and the ninth tick closes the window. Running
    // out only closes it; the request to leave the instance comes from a click alone.
    every(1, [this] { --secondsLeft_ > 0 ? okBtn_->setString(caption()) : close(); });
  }

 private:
  std::string caption() const { return fillText("确定(%s)", secondsLeft_); }
  void close() { PanelManager::popView(refTo<StackView>(*this)); }

  int secondsLeft_;
  Ref<ui::Button> okBtn_;
};

class BattleSummaries : public Feature {
  void init() override {
    on<m_battle_summary_info_toc>([this](auto& summary) {
      PanelManager::popView(shown_);  // the latest takes the place of the one before
      shown_ = PanelManager::pushView(make<RoleBattleSummary>(summary));
    });
  }

  // At most one summary is tracked here, so it must be set again whenever a new one is pushed.
  Ref<StackView> shown_;
};
const FeatureOf<BattleSummaries> battleSummaries{"role/RoleController"};

}  // namespace

// The reward of a cleared or swept instance, to be taken once or multiplied. Dormant.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/price.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/ui.h"

namespace {

/// Without an argument it is about the instance that the player is in.
DungeonReward rewardAskedFor(const OpenClose& how) {
  const auto* given = how.get<DungeonReward>();
  return given ? *given : DungeonReward{.mapId = GameGlobal.map.mapId};
}

// Lets the player take an instance's reward once or, from VIP level 1, multiplied for a price. It
// can't be closed by hand until a claim has been sent. A sweep's window also goes when the sweep's
// success is reported, and any of them goes when the player arrives in the fortress city. The row
// lookup by map takes for granted that the window's mayOpen check has found a row.
class RewardConfirmView : public ui::BasePanel {
 public:
  explicit RewardConfirmView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {520, 380}, .title = "领奖提示"}),
        reward_(rewardAskedFor(how)) {
    const EveryDayFbVoRow& row = gameconfig::everyDayFBVO.at(reward_.mapId);
    // The celebration has its own price column. price_ supplies the multiple on the button and the
    // amount in the cost line.
    price_ = Price::of(Instances::isCelebration() ? row.jieri_muti_gold : row.muti_gold);
    const int itemId = Instances::awardItemOf(row);
    const auto* item = gameconfig::itemVO[itemId];
    // An award item that is missing from the table leaves the experience line white, and the
    // item's cell and name are left out.
    const Color color = item ? ui::goodsColor(GameUtil::getIndexByItemColor(item->color)) : ui::color::white;

    ui::addDimming(*this);
    add(newAmountCell("#common/icon_exp.png", 0), "expCell");
    add(ui::newLabel(fmt::format("经验 x {}", row.award_exp), {.size = 18, .color = color}), "exp");
    if (item) {
      add(newGoodsItem(goodsFrom(itemId, 0, true), {.clickEnable = true}), "itemCell");
      add(ui::newLabel(fmt::format("{} x {}", item->name, row.award_itemNum), {.size = 18, .color = color}),
          "item");
    }
    claimBtn_ = add(ui::newBlueButton("领取奖励"), "claimBtn");
    multipleBtn_ = add(ui::newRed2Button(fmt::format("{}倍领取", price_.multiple)), "multipleBtn");
    cost_ = add(ui::newLabel("", {.size = 16, .color = ui::color::pink}), "cost");
    // Fills the label that was created empty; cost_ must exist by now.
    showCost();

    claimBtn_->onClick([this] { claim(false); });
    // The VIP level is read at the click, so a player who becomes VIP while the window is open can
    // claim at once.
    multipleBtn_->onClick([this] { myRole.super_vip_level > 0 ? claim(true) : offerVip(); });
    // Swaps the hint about VIP for the price as soon as the level changes.
    listen(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, [this] { showCost(); });
    // Calls dismiss and not the close handler, which would refuse while nothing has been claimed.
    listen(EventType::CHANGED_MAP, [this] {
      if (GameGlobal.map.mapId == MapId::fortressCity) dismiss();
    });
    if (reward_.isSweep) listen(EventType::SUCCESS_SWEEP_REWARD, [this] { dismiss(); });
  }

  /// A claim that was refused, or whose answer was lost, must not hold the player here.
  void onCloseClickedHandler() override { claimed_ ? dismiss() : ui::showTip("您还未领取奖励！"); }

  void setGuideObject() override {
    // Points at the free claim only for a cleared instance whose multiplied price can't be paid.
    // Sweeps are always pointed to the multiplied claim.
    if (!reward_.isSweep && !price_.isPayable())
      SystemGuideModule::addGuideTip(*claimBtn_, "免费领取", 4, {-60, 0});
    else
      SystemGuideModule::addGuideTip(*multipleBtn_, fmt::format("点击{}倍领取", price_.multiple), 2, {60, 0});
  }

 private:
  template <class T>
  Ref<T> add(Own<T> node, std::string_view key) {
    return form_.centred(key, std::move(node));
  }

  // The qualified call goes past the override above, which would show a tip instead of closing
  // when claimed_ is false.
  void dismiss() { BasePanel::onCloseClickedHandler(); }

  void showCost() {
    cost_->setString(myRole.super_vip_level > 0 ? fmt::format("消耗{}元宝(优先绑钻)", price_.amount)
                                                : "VIP1可领取多倍");
  }

  void offerVip() {
    const auto recharge = [] {
      // Runs only if the second button is chosen; the first has no action of its own. The reward
      // stays unclaimed either way.
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 2});
    };
    ui::createAlertView(*this, {.desc = "充值6元即可成为VIP1，可以领取多倍奖励！是否升级VIP？",
                                .btns = {{"取 消"}, {"成为VIP", recharge}}});
  }

  void claim(bool multiplied) {
    // Returns before anything is sent and before claimed_ is set, so with a full bag the window
    // stays and the player can try again after making room.
    if (BagModel::getInstance().isBagFull())
      return void(ui::confirm(*this, "背包已满，是否打开背包界面清理背包？",
                              [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW); }));
    // A sweep sends a fixed 2 or 1, whatever price_.multiple says. A cleared instance sends the
    // multiple itself: with a multiple of 3 the request carries 3, or 1 for the plain claim.
    if (reward_.isSweep)
      BossController::m_copy_sweep_tos(2, reward_.mapId, multiplied ? 2 : 1);
    else
      DungeonController::requestReward(multiplied ? price_.multiple : 1);
    // Set on sending, not on success. It only unlocks closing; the buttons keep working.
    claimed_ = true;
  }

  ui::Form form_{*this, "RewardConfirmView"};
  DungeonReward reward_;
  Price price_;
  Ref<ui::Button> claimBtn_, multipleBtn_;
  Ref<Label> cost_;
  bool claimed_ = false;
};

struct RewardWindow : Feature {
  void init() override {
    // Uses the same rule as the constructor to find the map, so what passes here is the row that
    // the constructor then reads with at().
    const auto isInstance = [](const OpenClose& how) {
      return gameconfig::everyDayFBVO[rewardAskedFor(how).mapId] != nullptr;
    };
    window<RewardConfirmView>(EventType::OPEN_CLOSE_DUNGEON_REWARD_VIEW,
                              {.mayOpen = isInstance, .dormant = true});
  }
};
const FeatureOf<RewardWindow> rewardWindow{"dungeon"};

}  // namespace

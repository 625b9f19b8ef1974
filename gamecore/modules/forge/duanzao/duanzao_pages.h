// The three pages of the forging window, 1120 x 560 each.
#pragma once
#include "gamecore/common/common_events.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/ui/ui.h"

/// `closeBtn` is the window's, at which the newcomer guide points in the end.
Own<Node> newStrongEquipView(Ref<ui::Button> closeBtn, int hero);
Own<Node> newZhuLingView(Ref<ui::Button> closeBtn);
Own<Node> newSpecialStoneView();

/// What a character's stones give together: the tier reached and the next one.
void showStoneLevelTiers(Node& owner, int hero);

inline bool isForgingKey(std::string_view button) { return button.empty() || button == "duanzao"; }

/// Two halves and the tabs of the three characters.
class DuanZaoPage : public ui::BaseLayer {
 protected:
  explicit DuanZaoPage(std::function<bool(int hero)> hasNotice, int hero = 1)
      : BaseLayer(ui::Touches::ignored, {1120, 560}) {
    for (const float x : {0.f, 560.f}) ui::addChild(*this, make<BaseSquarePanel>(), at(x, 0));
    const auto show = [this](int hero) {
      hero_ = hero;
      showHero();
    };
    heroes_ = addThreeRoleTabBar(*this, {.show = show,
                                         .selected = hero,
                                         .redPoint = std::move(hasNotice),
                                         .position = {-14, 540},
                                         .addRolePanel = {-4, 0}});
    listen(EventType::UPDATE_MAINUI_RED_POINT, [this](std::string_view key) {
      if (isForgingKey(key)) heroes_->updateRedPoint();
    });
  }

  /// `hero_` was chosen.
  virtual void showHero() = 0;

  static void closeWindow() {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DUANZAO_VIEW, {.tag = OpenClose::close});
  }
  void showWaysTo(int itemId) { ui::showNewGetWayView2(*this, {.itemId = itemId, .callBack = closeWindow}); }

  /// Whether the way to open another hero covers the page, and with it every button.
  bool isCovered() const { return heroes_->last_hero_index() != hero_; }

  int hero_ = 1;

 private:
  Ref<ThreeRolePanel> heroes_;
};

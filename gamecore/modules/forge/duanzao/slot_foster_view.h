// What the reinforcement page and the infusion page share: the right half, with the attributes and the cost
// of the selected slot, and the raising itself, once or in a chain.
#pragma once
#include "gamecore/modules/forge/duanzao/duanzao_pages.h"
#include "gamecore/modules/forge/duanzao/slot_foster_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"

class RolePowerPlate;

class SlotFosterView : public DuanZaoPage {
 protected:
  struct Kind {
    const SlotFosterModel& store;
    Event<>& success;
    void (*request)(int slot, int hero);
    std::string_view verb, button;  // "强化", "强 化"
    int privilege;                  // the row of tipsview that offers the one-key button
    bool GuideFlags::*guided;
    bool oneAtATime;  // no request leaves while another waits for its answer
  };
  SlotFosterView(Kind kind, Ref<ui::Button> closeBtn, int hero = 1);

  /// Fills the empty left half for `hero_` and `slot_`.
  virtual void showSlots(Node& half) = 0;
  /// `slot_` is still the one that was raised.
  virtual void playSuccess() = 0;

  void select(int slot);
  /// The cell of a slot at its place, with the selection frame if it is `slot_`.
  Ref<ui::Button> addSlot(Node& half, int slot, const std::string& picture, bool isOpen = true);
  Vec2 placeOf(int slot) const;
  int level() const { return kind_.store.getLevelByPos(slot_, hero_); }
  bool isNowMax() const { return level() >= maxLevel_; }

  ui::Form form_{*this, "ZhuLingView"};
  int slot_ = SlotFosterModel::slotOrder.front();

 private:
  void addButtons();
  void showHero() override;
  void refresh();
  void showAttributes();
  void showCost();
  void showGuide();

  bool isCaiLiaoEnough() const;
  /// `byHand`: the player asked for this very step, and is shown where missing material comes from.
  void upgrade(bool byHand);
  void toggleQuickUp();
  void onSuccess();
  void stopChain();

  Kind kind_;
  int maxLevel_;
  bool isServerIng_ = false, isQuickUp_ = false, isAutoUp_ = false, isGuided_ = false;
  std::optional<TimerId> nextStep_;
  Ref<> slots_, attributes_;
  Ref<ui::HtmlLabel> cost_;
  Ref<Label> total_;
  Ref<RolePowerPlate> power_;
  Ref<ui::Button> closeBtn_, upBtn_, quickBtn_, autoBtn_;
};

// What the pages of the daily panel share: their captions, the count with its recovery, and the rule that
// they act only beside their NPC.
#pragma once
#include "gamecore/common/price.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/ui/ui.h"

class DailyPage : public ui::BaseLayer {
 public:
  static constexpr Size pageSize = {642, 515};
  enum Option { acceptOrClaim = 0, claimDouble = 2, finishDouble = 6 };

  /// Closes the panel, and teleports to the goal of a running mission or opens the window that leads there.
  static void carryToGoal(const p_daily_mission& mission);

 protected:
  /// `system` is the key of the level at which the page opens.
  DailyPage(std::string_view system, const Text& goalCaption, const Text& rewardCaption);

  template <class T>
  Ref<T> add(Own<T> node, std::string_view key, const At& place = anchored(0.5f, 0.5f)) {
    return form_.add(key, std::move(node), place);
  }
  /// "消耗：", the icon of bound ingots and an amount.
  Ref<ui::MultiLabel> addPrice(std::string_view key);
  static void showPrice(ui::MultiLabel& label, const Price& price);

  void showGoal(const Markup& text) { goal_->setString(text); }
  /// " (3/10)", green once it is reached.
  static Markup progressText(double current, double needed);
  void showRewards(Own<Node> cells);
  void showRemaining(int left, int most, std::int64_t recoverTime,
                     const char* countDownCaption = "(恢复倒计时:");
  void showRemaining(const p_daily_mission& mission);

  /// Whether the player stands where the page may act. If not, the panel closes and the player is sent on the
  /// way: to the goal of a running mission, else to the NPC.
  static bool checkPlace(int npcId, const p_daily_mission* mission = nullptr);
  static void closePanel();
  static void doMission(int id, Option option);
  /// The ways to more ingots.
  void offerIngots();
  /// False, with the offer of the card, for a player without the privilege card.
  static bool checkPrivilege(int offerId);
  /// Runs `refresh` when the player's VIP level or cards change, as they do by a purchase that the page
  /// offers.
  void followPrivileges(std::function<void()> refresh);

 private:
  ui::Form form_{*this, "ExpMissionView"};
  Ref<ui::HtmlLabel> goal_;
  Ref<Label> remaining_;
  Ref<> rewards_, recovery_;
};

// Showing the player where to touch: speech bubbles at the buttons of the main screen, and arrows at
// anything.
//
//   ui::showQiPaoTips(*bagButton, 20);
//   ui::newGuideTip(*button, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
#pragma once
#include "gamecore/config/tables/tuisong.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/text.h"

struct GuidePorts {
  /// The main mission is running by itself: arrows touch their targets after a while.
  std::function<bool()> isAutoRunMainMission = [] { return false; };
  /// The player has seen the hint that the settings can hide other players.
  std::function<void()> setForbidShowSetting = [] {};
  /// A button of the main screen's activity rows, "dailyFB"; null: it is not shown.
  std::function<Node*(std::string_view key)> getActivityBtnByKey = [](std::string_view) { return nullptr; };
};
inline GuidePorts guidePorts;

// --- Bubbles ---

class QiPaoTips : public Node {
 public:
  static constexpr int tag = 5648;

  struct Options {
    bool below = false;  // under its button, wherever the game data wants it
    std::function<void()> onClose = {};
    Markup text = {};  // in place of the row's
  };
  QiPaoTips(Node& host, const TuisongRow& row, Options options);

  const TuisongRow& config() const { return row_; }
  const Markup& customShowText() const { return options_.text; }
  void onExit() override;

 private:
  void closed();
  const TuisongRow& row_;
  Options options_;
};

// --- Arrows ---

enum class GuideTouch { anywhere = 1, onTarget, never };  // what takes the arrow away
enum class GuideSide { right = 1, left, below, above };   // of the target

struct GuideTipOptions {
  GuideTouch touchType = GuideTouch::anywhere;
  GuideSide type = GuideSide::right;
  Node* parent = nullptr;                   // holds the arrow instead of the target
  Vec2 pos = {};                            // there
  std::function<void()> clickHandler = {};  // at the touch that the arrow waits for
  std::function<void()> autoHandler = {};   // after the arrow has touched its target by itself
  std::function<void()> autoHandler2 =
      {};          // after the time that the game data gives to players who hang about
  float time = 0;  // seconds after which the arrow goes by itself, and then
  std::function<void()> callBack2 = {};
  bool isNotEff = false, isNotShowArrow = false;
};

/// Lies over its target and lets touches through.
class GuideTip : public Node {
 public:
  static constexpr int tag = 10088;
  GuideTip(Node& target, GuideTipOptions options);

 private:
  void touched(bool inside);
  void addArrow();
  void leaveAfter(float seconds, std::function<void()> work);
  GuideTipOptions options_;
};

namespace ui {

/// A new bubble takes the place of the one before. Empty for a row that the game data does not have.
Ref<QiPaoTips> showQiPaoTips(Node& host, int id, QiPaoTips::Options options = {});

/// A new arrow takes the place of the one before.
Ref<GuideTip> newGuideTip(Node& target, GuideTipOptions options = {});
void removeGuideTip(Node& target);
bool hasGuideTip(const Node& target);

/// A caption with an arrow, to be placed by its tip: 1 and 5 hang below the point, 3 and 6 stand above it (5
/// and 6 reach to the left), 2 lies right of it, 4 left.
Own<Node> newGuideTip(int direction, const Text& caption);

}  // namespace ui

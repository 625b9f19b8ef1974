// What the windows of a new server's events have in common.
#pragma once
#include "gamecore/common/by_class.h"
#include "gamecore/common/tier_list.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/ui.h"

namespace Opening {

inline constexpr Size kPage = {880, 560};

/// A node whose widgets stand where its layout file says.
template <class Base = Node>
class Laid : public Base {
 protected:
  template <class... Args>
  explicit Laid(std::string_view view, Args&&... args)
      : Base(std::forward<Args>(args)...), form_(*this, view) {}

  /// In place of what `old` refers to.
  void replace(Ref<>& old, Own<Node> widget, std::string_view key) {
    ui::removeSelf(old);
    if (widget) old = form_.centred(key, std::move(widget));
  }

  ui::Form form_;
};

// --- Rewards ---

/// What a row holds for the player's class and then for everybody, as one reward cell.
template <class Row>
std::string rewardCell(const Row& row) {
  return fmt::format("{}|{}", ofMyClass(row.categoryReward1, row.categoryReward2, row.categoryReward3),
                     row.reward);
}
template <class Row>
std::vector<GoodsPtr> rewardsOf(const Row& row) {
  return goodsOf(GameUtil::parseReward(rewardCell(row)));
}
std::vector<GoodsPtr> rewardsOf(const OpenServerActivityRow& tier);

struct AwardLook {
  float width = 726;
  bool masked = false;  // with the items' corner marks
  int plusLevel = 0;    // written on equipment
};
/// The rewards of a tier, centred; more than fit can be scrolled.
Own<Node> createAwardInfo(const OpenServerActivityRow& tier, AwardLook look = {});

/// A tier's state as the server numbers it.
enum Status { notMet, claimable, claimed, noQuota };

/// A large picture of a prize. Kind 1: `what` lists an item for each class; 2: it names an animation; any
/// other: a picture.
Own<Node> newShowcase(int showType, std::string_view what);
Own<Node> newBigDigits(const Text& number, std::string_view picture = "number/guang_yi_level.png",
                       Size digit = {30, 39});

/// A red button that glows while it has something, and is grey while it does nothing.
enum class Look { plain, glowing, grey };
void dress(ui::Button&, const Text& caption, Look);

// --- Time ---

/// Counts down in green, and says "已结束" in red at the end.
void countDown(Label&, std::int64_t endTime,
               const Text& before = "剩余时间: ", std::function<void()> done = {});
std::string formatYearMonthDay(std::int64_t time);   // 2015年03月07日
std::string secondFormatTime(std::int64_t seconds);  // 1时2分5秒

/// The banner at the top of a page, with the time left, the period and a description.
class Header : public Laid<> {
 public:
  static constexpr float kHeight = 130;
  Header();

  Ref<Label> timeLeft, period;
  Ref<ui::HtmlLabel> description;
};

/// A page of another feature, in the middle of one of ours.
Own<Node> newGuestPage(WindowEvent& event, OpenClose how = {});

/// Whether the player's level allows refining experience; if not, they are told.
bool mayRefineExp();

}  // namespace Opening

#include <array>

#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/services/systemGlobal/growth_effects.h"
#include "gamecore/ui/ui.h"

namespace GrowthEffects {
namespace {

constexpr float firstLeaves = 0.6f, nextLeaves = 0.3f;  // seconds

/// Puts a node into the row with its left edge at `x`.
template <class T>
Ref<T> putInRow(Node& row, Own<T> node, float x) {
  return ui::addChildEx(row, std::move(node), {0, 0.5f}, {x, 0}, anchored(0, 0.5f));
}

struct AttributeRise {
  std::string_view name;
  bool isRange;  // has a minimum and a maximum
  std::int64_t first = 0, second = 0;
  bool rose = false;

  /// False: neither has risen, and nothing is added.
  bool add(std::int64_t firstBy, std::int64_t secondBy = 0) {
    if (firstBy <= 0 && secondBy <= 0) return false;
    first += firstBy;
    second += secondBy;
    return rose = true;
  }
};

/// Returns where the number ends. The digits have no minus; the dash of the ranges stands in for it.
float addRiseNumber(Node& row, std::int64_t number, float x) {
  const auto put = [&](Own<Node> node) { x += putInRow(row, std::move(node), x)->getContentSize().width; };
  if (number < 0) put(ui::newSpr("#common/8_9.png"));
  put(ui::newLabelAtlas(std::abs(number), "number/attr_num_minus.png", {16, 23}));
  return x;
}

/// Gathers rises until its first row leaves, and is drawn anew at most once a frame.
class RiseRows : public Node {
 public:
  /// `earlier` are rows that are still leaving from the same place. They go when these appear.
  explicit RiseRows(Ref<> earlier) : earlier_(earlier) {}

  bool isGathering() const { return gathering_; }

  /// False: nothing has risen.
  bool add(const p_role_fight& now, const p_role_fight& before, int newLevel) {
    const auto by = [&](auto p_role_fight::*field) {
      return static_cast<std::int64_t>(now.*field) - static_cast<std::int64_t>(before.*field);
    };
    bool news = newLevel > 0;
    if (news) level_ = newLevel;
    news |= rises_[0].add(by(&p_role_fight::min_attack), by(&p_role_fight::max_attack));
    news |= rises_[1].add(by(&p_role_fight::min_phy_defence), by(&p_role_fight::max_phy_defence));
    news |= rises_[2].add(by(&p_role_fight::min_magic_defence), by(&p_role_fight::max_magic_defence));
    news |= rises_[3].add(by(&p_role_fight::max_hp));
    if (news && !std::exchange(stale_, true)) {
      stopAllActions();
      after(0, [this] { rebuild(); });
    }
    return news;
  }

 private:
  void rebuild() {
    stale_ = false;
    ui::removeSelf(earlier_);
    removeAllChildren();
    rows_ = 0;
    if (level_ > 0) {
      const auto words = putInRow(addRow(), ui::newSpr("#common/levelup_to.png"), 13);
      ui::addChild(words, ui::newLabelAtlas(level_, "number/levelup_num.png", {16, 30}),
                   at(160, 15).anchor(0.5f, 0.5f));
    }
    for (const AttributeRise& rise : rises_)
      if (rise.rose) addAttribute(rise);
    runAction(action::sequence(action::delay(firstLeaves), action::call([this] { gathering_ = false; }),
                               action::delay(nextLeaves * static_cast<float>(rows_)), action::removeSelf()));
  }

  void addAttribute(const AttributeRise& rise) {
    Node& row = addRow();
    putInRow(row, ui::newSpr(fmt::format("moduleImgs/attrName/{}.png", rise.name)), 13);
    const float end = addRiseNumber(row, rise.first, 90);
    if (!rise.isRange) return;
    putInRow(row, ui::newSpr("#common/8_9.png"), end + 3);
    addRiseNumber(row, rise.second, end + 3 + 21);
  }

  Node& addRow() {
    const auto place = static_cast<float>(rows_++);
    const auto row = ui::addChild(*this, ui::newSpr("#common/8.png"), at(380, 340 - 30 * place));
    ui::addChildEx(row, ui::newSpr("#common/8_1.png"), {0, 0.5f}, {7, 0}, anchored(1, 0.5f));
    row->runAction(action::sequence(action::delay(firstLeaves + nextLeaves * place),
                                    action::parallel(action::moveBy(0.2f, {-300, 0}), action::fadeOut(0.1f)),
                                    action::removeSelf()));
    return *row;
  }

  std::array<AttributeRise, 4> rises_ = {
      {{"attack", true}, {"defence", true}, {"magic_defence", true}, {"max_hp", false}}};
  Ref<> earlier_;
  int level_ = 0, rows_ = 0;
  bool gathering_ = true, stale_ = false;
};

}  // namespace

void showAttributeRises(const p_role_fight& now, const p_role_fight& before, int newLevel) {
  static Ref<RiseRows> rows;
  if (rows && rows->isGathering()) {
    rows->add(now, before, newLevel);
    return;
  }
  const auto next = LayerManager::alertLayer->addChild(make<RiseRows>(rows));
  if (next->add(now, before, newLevel))
    rows = next;
  else
    next->removeFromParent();
}

}  // namespace GrowthEffects

/*
 * Builds the numbers and words over a target out of pictures and digit labels, and animates them
 * until they remove themselves. An ordinary hit is put together piece by piece in a `Row`, which
 * is then shown and sent off by `rise`. Combined and purgatory skills branch off early to
 * `showWord`, a single large picture that shares the same motion but lingers. A pet's bullet uses
 * a row too, with a flight of its own.
 */
#include "gamecore/scene/effects/hurt_numbers.h"

#include <cmath>
#include <random>

#include "gamecore/scene/element_ref.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"

using ui::addChild;

namespace AnimationManager {
namespace {

constexpr NumberStyle lossStyle = {"number/jianxuenum.png", "#hwn/jianxuefu.png", {26, 30}};
constexpr NumberStyle critStyle = {"number/baojibeishu.png", "#hwn/x.png", {32, 39}};
constexpr NumberStyle hejiStyle = {"number/heji.png", "", {36, 52}};

constexpr int numberZ = 10, ownNumberZ = 11;  // over the effects of skills

Own<Node> digits(const NumberStyle& style, double value) {
  return ui::newLabelAtlas(value, style.digits, style.character);
}

/// Pictures and numbers side by side, each centred on the line.
class Row {
 public:
  // Pieces are put from left to right: widths add up, while the height becomes that of the tallest
  // piece.
  void add(Own<Node> piece) {
    const Size size = piece->getContentSize();
    addChild(*group_, std::move(piece), at(width_, 0).anchor(0, 0.5f));
    width_ += size.width;
    height_ = std::max(height_, size.height);
  }
  void add(std::string_view picture) { add(make<Sprite>(picture)); }

  /// The finished row stands with its middle on the point.
  Ref<> show(Node& parent, Vec2 middle, int z = numberZ) {
    // The tallest piece is known only now, so the pieces, added at y 0, are lifted to the middle
    // line here. The group is moved out below, so a row can be shown only once.
    for (std::size_t i = 0; i < group_->getChildrenCount(); ++i) group_->childAt(i).setPositionY(height_ / 2);
    group_->setContentSize({width_, height_});
    return addChild(parent, std::move(group_), at(middle).anchor(0.5f, 0.5f).z(z));
  }

 private:
  Own<Node> group_ = make<Node>();
  float width_ = 0, height_ = 0;
};

int randomUpTo(int most) {
  static std::minstd_rand dice;
  return std::uniform_int_distribution(1, most)(dice);
}

/// Numbers lean away from the player who struck.
Vec2 driftOf(const HurtEffect& hurt) {
  if (hurt.attack_type != ElementsManager::TYPE_PLAYER) return {0, 60};
  // An attacker on the left (-1) sends the number up to the right at 31 to 60 degrees, one on the
  // right sends it up to the left at 121 to 150, and 0 gives 61 to 120. The distance is 60 in each
  // case.
  const int degrees = hurt.dirxxx == 0 ? 60 + randomUpTo(60) : (hurt.dirxxx < 0 ? 30 : 120) + randomUpTo(30);
  const float angle = static_cast<float>(degrees) * 3.14159265f / 180;
  return Vec2{std::cos(angle), std::sin(angle)} * 60;
}

// Jumps by `by` while growing, then sinks by 10 and by 30 while shrinking, so a jump of 60 ends 20
// above the start. The motion takes 0.24 seconds; `last` follows and decides how long the node
// stays before it is removed.
void rise(Node& node, Vec2 by, Own<engine::Action> last) {
  node.runAction(
      action::sequence(action::parallel(action::moveBy(0.08f, by), action::scaleTo(0.06f, 1.2f)),
                       action::moveBy(0.08f, {0, -10}),
                       action::parallel(action::moveBy(0.08f, {0, -30}), action::scaleTo(0.05f, 0.8f)),
                       std::move(last), action::removeSelf()));
}

/// A large word with its number on it, which stays longer than the others.
void showWord(std::string_view word, float digitsAt, Node& parent, Vec2 position, double value) {
  const auto shown = addChild(parent, make<Sprite>(word), at(position.x, position.y + 150).z(ownNumberZ));
  // A value of 0 leaves the word alone, without digits.
  if (value != 0) addChild(shown, digits(hejiStyle, value), at(digitsAt, 30).anchor(0, 0.5f));
  rise(*shown, {0, 30}, action::delay(1));
}

}  // namespace

void showHurtEffect(const HurtEffect& hurt, Node& parent, Vec2 position) {
  // Tested before the result types below, so a combined skill of my own shows its word even for 37
  // or 38. A miss (1) falls through to the ordinary row.
  if (hurt.isHeji && hurt.is_self && hurt.result_type != 1)
    return showHejiEffect(parent, position, hurt.result_value);
  if (hurt.result_type == 37 || hurt.result_type == 38)
    return showThunderEffect(hurt.result_type, parent, position, hurt.result_value);

  constexpr int dodge = 1;
  // All that a war god does is a loss, unless it misses.
  const bool godOfWar = hurt.attack_type == ElementsManager::TYPE_GOD_OF_WAR && hurt.result_type != dodge;
  Row row;
  if (!hurt.kind.empty()) {
    row.add(godOfWar ? lossStyle.sign : hurt.kind);
    // A multiple of 2 puts the sign and a 2 on a ground of their own, which joins the row as one
    // piece. It is shown only beside a kind.
    if (hurt.crit_multiple > 1) {
      auto ground = make<Sprite>("#hwn/di.png");
      const float middle = ground->getContentSize().height / 2;
      addChild(*ground, make<Sprite>(critStyle.sign), at(16, middle - 3).anchor(0, 0.5f));
      addChild(*ground, digits(critStyle, hurt.crit_multiple), at(45, middle).anchor(0, 0.5f));
      row.add(std::move(ground));
    }
    if (hurt.style) row.add(hurt.style->sign);
  } else if (hurt.style) {
    row.add(godOfWar ? lossStyle.sign : hurt.style->sign);
  }

  const auto word = [&](const char* text) {
    row.add(ui::newLabel(text, {.size = 18, .color = ui::color::green}));
  };
  // The first case that fits wins: a war god's loss, then a picture, then a fixed word, and the
  // number last. Without a style there are no digits, and a dodge shows none either.
  if (godOfWar) {
    row.add(digits(lossStyle, hurt.result_value));
  } else if (!hurt.picture.empty()) {
    row.add(hurt.picture);
  } else if (hurt.result_type == 34) {
    word("解毒");
  } else if (hurt.result_type == 35) {
    word("麻痹");
  } else if (hurt.result_type == 36) {
    word("清醒");
  } else if (hurt.style && hurt.result_type != dodge) {
    row.add(digits(*hurt.style, hurt.result_value));
  }
  rise(*row.show(parent, {position.x, position.y + 150}, hurt.is_self ? ownNumberZ : numberZ), driftOf(hurt),
       action::fadeOut(0.2f));
}

void showHejiEffect(Node& parent, Vec2 position, double value) {
  showWord("#hwn/heji_piao.png", 112, parent, position, value);
}

void showThunderEffect(int result_type, Node& parent, Vec2 position, double value) {
  showWord(result_type == 37 ? "#hwn/leitingyiji.png" : "#hwn/bisi.png", 213, parent, position, value);
}

void showHurtHpEffectByDir(double value, Node& parent, Vec2 position, int dir) {
  static constexpr Vec2 flights[] = {{100, 150}, {100, 150},   {100, 0},    {100, -150},
                                     {0, -150},  {-100, -150}, {-100, 150}, {-100, 150}};
  Row row;
  row.add("#hwn/monster_jianxuefu.png");
  row.add(digits(lossStyle, value));
  // A direction outside 0 to 7 takes the last flight, (-100, 150). The row moves for half a second
  // and then fades for another half.
  row.show(parent, {position.x, position.y + 80})
      ->runAction(action::sequence(action::moveBy(0.5f, flights[dir >= 0 && dir < 8 ? dir : 7]),
                                   action::fadeOut(0.5f), action::removeSelf()));
}

}  // namespace AnimationManager

// What a head plate shows besides the name and the bars.
#include <cmath>
#include <numbers>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/setting_constants.h"
#include "gamecore/config/tables/guanwei.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/suit_vo.h"
#include "gamecore/config/tables/title_vo.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/scene/effects/words.h"
#include "gamecore/scene/element_head_character_node.h"
#include "gamecore/ui/place.h"
#include "gamecore/util/strings.h"

using AnimationManager::showEffect;

namespace {

// Titles stand this far above the node's origin, whatever their own height is.
constexpr float titleY = 65;
constexpr float markHeight = 30;  // item icons are larger than a name is high
constexpr int firstSeal = 1250001;

/// The effect of something that is worn, such as a seal; "" for what the table doesn't know.
std::string_view effectOf(int itemType) {
  // Type 0 means that nothing is worn and is not looked up. A row whose picture is "0" counts like
  // a missing row, so callers need only test for an empty name.
  const ItemVoRow* item = itemType ? gameconfig::itemVO[itemType] : nullptr;
  return item && item->s5picName != "0" ? item->s5picName : std::string_view();
}

std::string goodsIcon(int number) { return fmt::format("icon/goods/{}.png", number); }

/// The picture left of a player's name, "" for none.
std::string headIconOf(const p_map_role& record) {
  // `noble_icon_type` picks at most one kind. If its setting is off or its row is missing, the
  // checks run through to the empty string, and updateHeadIcon then takes the old picture away.
  enum { monthCard = 1, officialRank = 2, suit = 3 };
  const auto shown = [](std::string_view setting) { return corePorts.getSetting(setting) != 0; };
  // Level 0 shows nothing, and levels above 3 share the third picture: level 5 gives
  // yueka_vip_3.png.
  if (record.noble_icon_type == monthCard && record.yueka_vip && shown(SettingConstants::TEQUAN))
    return fmt::format("#common/yueka_vip_{}.png", std::min<int>(record.yueka_vip, 3));
  if (record.noble_icon_type == officialRank && shown(SettingConstants::GUANWEI))
    if (const GuanweiRow* row = gameconfig::guanwei[record.guanwei_level][1]) return goodsIcon(row->icon);
  if (record.noble_icon_type == suit && shown(SettingConstants::LONGZHUANG))
    if (const SuitVoRow* row = gameconfig::suitVO[record.suit_id]) return goodsIcon(row->iconId);
  return "";
}

}  // namespace

// --- Left of the name ---

void ElementHeadCharacterNode::showLeftOfName(Ref<Sprite>& mark, const std::string& image) {
  // Head icon and rank icon both come through here, each with its own `mark`. An empty image
  // removes the sprite; otherwise an existing one is reused and only gets another picture.
  if (image.empty()) return ui::removeSelf(mark);
  if (!mark) mark = ui::addChild(*this, make<Sprite>());
  mark->setImage(image);
  // Shrinks but never enlarges: a picture 60 high is scaled to 0.5, one 20 high stays at 1. The
  // image must be set before, since its height is what is measured.
  mark->setScale(std::min(1.0f, markHeight / mark->getContentSize().height));
  const Vec2 name = nameLabel->getPosition();
  // The middle of the mark lies 20 left of the name's left edge: with a name 100 wide at x = 0
  // that is -70. It is worked out only in this call, so a name that changes later needs another
  // one.
  mark->setPosition(name.x - nameLabel->getContentSize().width / 2 - 20, name.y);
}

void ElementHeadCharacterNode::updateHeadIcon(const p_map_role& record) {
  showLeftOfName(headIcon_, headIconOf(record));
}

void ElementHeadCharacterNode::updateRankIcon(int rank) {
  // Only ranks 1 to 3 have a picture; any other rank, 0 included, removes the icon.
  showLeftOfName(rankIcon_, rank >= 1 && rank <= 3 ? fmt::format("#common/title_{}.png", rank) : "");
}

void ElementHeadCharacterNode::createZhanShenHeTiAni(std::string_view effect) {
  // The first effect stays: while one is shown, another name is ignored until
  // removeZhanShenHeTiAni has been called. Both "" and "0" mean none.
  if (fusion_ || effect.empty() || effect == "0") return;
  fusion_ = showEffect(effect, effect, *this, {}, {.z = 1});
  const Vec2 name = nameLabel->getPosition();
  const Size size = nameLabel->getContentSize();
  // Placed after it is made, because its width is known only then. With a name 100 wide and a
  // frame 60 wide, x is the name's x less 50, 30 and 10, which leaves a gap of 10 if the effect is
  // drawn about its middle.
  fusion_->setPosition(name.x - size.width / 2 - fusion_->frameRect().width / 2 - 10,
                       name.y - size.height / 2);
}
void ElementHeadCharacterNode::removeZhanShenHeTiAni() { ui::removeSelf(fusion_); }

// --- Titles and what floats above them ---

void ElementHeadCharacterNode::showTitle(int titleId) {
  // The id is stored even if the table doesn't know it, so repeating a call neither restarts the
  // effect nor looks the row up again.
  if (std::exchange(titleId_, titleId) == titleId) return;
  ui::removeSelf(title_);
  const TitleVoRow* row = gameconfig::titleVO[titleId];
  // Without a row the height goes back to 0, as the marks above the title are placed by it.
  titleHeight_ = row ? static_cast<float>(row->height) : 0;
  if (row) title_ = showEffect(row->url, row->url, *this, {0, titleY}, {.dir = 0});
  // The new effect knows nothing of an earlier hideTitle, so the remembered choice is applied to
  // it again.
  hideTitle(titleHidden_);
  for (const Ref<>& above : {Ref<>(escort_), familyGathering_})
    if (above) above->setPositionY(titleY + titleHeight_ + 55);
}

void ElementHeadCharacterNode::hideTitle(bool hide) {
  // Remembered also while there is no title, for the one that showTitle may make later.
  titleHidden_ = hide;
  if (title_) title_->hide(hide);
}

// Unlike hideTitle this remembers nothing: a part that is made afterwards is not touched by it.
// Parts that don't exist yet are skipped, and marks outside this list keep their state.
void ElementHeadCharacterNode::showNames(bool show) {
  for (Node* part : std::initializer_list<Node*>{nameLabel.get(), familyName.get(), headIcon_.get(),
                                                 seal_.get(), title_.get()})
    if (part) part->setVisible(show);
}

void ElementHeadCharacterNode::addFamilyCollectEff() {
  if (!familyGathering_)
    familyGathering_ = ui::addChild(*this, make<Sprite>("icon/goods/20000403.png"), at(0, 70 + titleHeight_));
}
void ElementHeadCharacterNode::removeFamilyCollectEff() { ui::removeSelf(familyGathering_); }

void ElementHeadCharacterNode::addYaBiaoEff() {
  if (!escort_) escort_ = showEffect("yabiao", "yabiao", *this, {0, 70 + titleHeight_}, {.z = 1});
}
void ElementHeadCharacterNode::removeYaBiaoEff() { ui::removeSelf(escort_); }

void ElementHeadCharacterNode::showMonsterTitle(std::string_view effect) {
  if (effect.empty() || effect == "0") return ui::removeSelf(monsterTitle_);
  // The same effect goes on playing instead of starting anew.
  if (monsterTitle_ && monsterTitle_->fileName() == effect) return;
  ui::removeSelf(monsterTitle_);
  monsterTitle_ = showEffect(effect, effect, *this, {0, 20});
}

void ElementHeadCharacterNode::updateMonsterTitle(int titleId) {
  if (const TitleVoRow* row = gameconfig::titleVO[titleId])
    showEffect(row->url, row->url, *this, {0, 55}, {.dir = 0});
}

// --- What a player wears about the head ---

/// Seals of higher ranks are wider, so that each stands a little further off.
void ElementHeadCharacterNode::showSeal(int sealId) {
  // The effect is made anew only for another seal, but the position below is worked out on every
  // call, so calling again with the same id moves the seal to fit a changed name.
  if (std::exchange(sealId_, sealId) != sealId) {
    ui::removeSelf(seal_);
    const std::string_view effect = effectOf(sealId);
    if (!effect.empty()) seal_ = showEffect(effect, effect, *this, {}, {.dir = 0});
  }
  if (!seal_) return;
  const float width = std::max(nameLabel->getContentSize().width, familyName->getContentSize().width);
  // The wider of the two names counts, so that the seal overlaps neither. With 100 as the greater
  // width, seal 1250003 stands at -(50 + 20) - 2 = -72.
  seal_->setPosition(-(width / 2 + 20) - static_cast<float>(sealId - firstSeal), 18);
}

/// A small fire that circles the figure.
void ElementHeadCharacterNode::showFire(int xfire) {
  // The same fire keeps circling from where it is; a new one starts at angle 0.
  if (std::exchange(fireId_, xfire) == xfire) return;
  ui::removeSelf(fire_);
  const std::string_view effect = effectOf(xfire);
  if (effect.empty()) return;
  fire_ = showEffect(effect, effect, *this, {}, {.dir = 0});
  fire_->setScale(0.2f);
  fire_->everyFrame([fire = fire_.get(), angle = 0.0f](float seconds) mutable {
    // 60 degrees a second make a full turn in six seconds, and fmod keeps the angle below 360,
    // which the opacity check further down relies on.
    angle = std::fmod(angle + 60 * seconds, 360.0f);
    const float radians = -angle * std::numbers::pi_v<float> / 180;
    // An ellipse 63 wide and 35 high to each side, with its centre 40 below the node's origin. The
    // angle is negated above, so at 270 the sine is 1 and y is -5, the highest point; around it
    // the fire is dimmed.
    fire->setPosition(63 * std::cos(radians), 35 * std::sin(radians) - 40);
    fire->setOpacity(angle > 250 && angle < 290 ? 100 : 255);  // far away, behind the figure
  });
}

// --- Marks that count down or belong to a battle ---

/// Another player may have the book that this one carries, until its time is over.
void ElementHeadCharacterNode::showSkillBook(std::int64_t endTime) {
  // Reads the end time and the server's time afresh at each call, so the running countdown follows
  // both.
  const auto left = [this] { return bookEnds_ - GameGlobal.serverTime; };
  bookEnds_ = endTime;
  if (endTime <= 0 || left() < 0) return ui::removeSelf(skillBook_);
  // A book already shown needs no more than the new `bookEnds_`: its tick picks that up within a
  // second.
  if (skillBook_) return;
  const float family = familyName->getString().empty() ? 0 : familyName->getContentSize().height;
  // The family name's height is added only if there is one. Like the title's height it is read
  // once, when the mark is made.
  skillBook_ = ui::addChild(*this, make<Node>(Size{80, 80}), at(-40, 50 + titleHeight_ + family));
  ui::addChild(skillBook_, make<Sprite>("icon/goods/1110022.png"), at(40, 0).anchor(0.5f, 0).z(10));
  const auto time =
      ui::addChild(skillBook_, ui::newLabel("", {.size = 18, .color = ui::color::red, .stroke = true}),
                   at(40, 5).anchor(0.5f, 1).z(11));
  const auto tick = [this, time, left] {
    if (left() < 0) return ui::removeSelf(skillBook_);
    time->setString(int2time(left()).substr(3));  // minutes and seconds
  };
  // Called once by hand, or the label would stay blank for the first second.
  tick();
  skillBook_->every(1, tick);
}

void ElementHeadCharacterNode::createNightFightBuff(int buffId) {
  ui::removeSelf(nightFight_);
  nightFightBuff_ = buffId;
  nightFight_ = AnimationManager::showNightFightEffect(*this, {0, 30}, buffId);
}
void ElementHeadCharacterNode::removeNightFightBuff(int buffId) {
  // A lower buff that ends must not take away the effect of a higher one: while 3 is shown,
  // removing 2 changes nothing, removing 3 or more clears it.
  if (buffId >= nightFightBuff_) ui::removeSelf(nightFight_);
}

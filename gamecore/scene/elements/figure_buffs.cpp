/*
 * Keeps the list of a figure's buffs in step with the records and turns each buff into something
 * seen. addNewBuff() enters a buff and then calls show(), while delBuff() takes it out and then
 * calls end(), so both work on a list that is already up to date. end() takes shared tints,
 * freezes and looping effects down only when no remaining buff needs them. Weapons and shapes go a
 * longer way: the figure's refreshSkin() calls back into dress(), which works the look out from
 * the whole list.
 */
#include "gamecore/scene/elements/figure_buffs.h"

#include <algorithm>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/buff_type_effect.h"
#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/skill_effect_vo.h"
#include "gamecore/scene/effects/hurt_numbers.h"
#include "gamecore/scene/effects/words.h"
#include "gamecore/scene/elements/figure.h"
#include "gamecore/scene/scene_show_mod.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/place.h"

namespace {

/// Kinds of buffs, as the server numbers them.
enum BuffType {
  petrified = 102,
  awakened = 103,
  summoned = 104,
  shield = 110,
  held = 114,
  magicShield = 115,
  fusion = 126,
  godSent = 141,  // what it does stands in the buff's tc_id
  nightBattle = 199,
  nightBattle2 = 200,
  otherWeapon = 203,
  poisoned = 208,
  poisoned2 = 209,
  stunned = 214,
  wordOfType = 293,
  reddened = 294,
  darkened = 295,
  wordOfBuff = 297,
  chilled = 412,
  otherShape = 701,
  familyGathering = 1001
};
constexpr int lambShape = 134;  // the tc_id of a buff that turns into a monster's shape

bool freezes(int type) { return type == petrified || type == held || type == stunned; }
/// The night battle's mark; other buffs of its types change the figure's shape.
bool marksNight(int type, int id) {
  // Types 199 and 200 serve two purposes, told apart by id: 21003 is a mark on the plate, while an
  // id outside 21001 to 21005 is left to shapeOf().
  return (type == nightBattle || type == nightBattle2) && id >= 21001 && id <= 21005;
}

struct Tinting {
  int type;
  Tint tint;
};
constexpr Tinting tintings[] = {{chilled, Tint::blue},
                                {poisoned, Tint::green},
                                {poisoned2, Tint::green},
                                {reddened, Tint::red},
                                {darkened, Tint::darkPurple}};

}  // namespace

/// An effect that loops as long as the buff lasts.
struct BuffAura {
  enum By { type, id, godSentKind } by;
  int key;
  std::string_view effect, action;
  float overHead;  // 0: at the feet
  int z;
  int blendOf = 0;       // the skill whose row says whether it shines
  bool hideable = true;  // goes with the skill effects that the player has hidden
};

namespace {

constexpr BuffAura auraRows[] = {
    {BuffAura::godSentKind, 133, "tcjiaoxie", "tcjiaoxie", 60, 10, 0, false},
    {BuffAura::godSentKind, 135, "tcyazhi", "tcyazhi", 60, 10, 0, false},
    {BuffAura::godSentKind, 136, "tcchenmo", "tcchenmo", 75, 10, 0, false},
    {BuffAura::godSentKind, 137, "tcshuangdong", "tcshuangdong", 50, 10, 0, false},
    {BuffAura::godSentKind, 138, "tcxuanyun", "tcxuanyun", 60, 10, 0, false},
    {BuffAura::godSentKind, 139, "tckongju", "tckongju", 60, 10, 0, false},
    {BuffAura::type, magicShield, "skill202", "ziji202", 0, 6, 202},
    {BuffAura::type, shield, "shi_zi_hong_dun", "shi_zi_hong_dun", 0, 10},
    {BuffAura::id, 30400, "wujizhenqi", "wujizhenqi", 0, 6, 304},
    {BuffAura::id, 60400, "wujizhenqiaoyi", "wujizhenqiaoyi", 0, 6, 1304},
    {BuffAura::id, 30600, "zhiyu_ziji", "zhiyu_ziji", 0, 1},
    {BuffAura::id, 60600, "zhiliao_huifu", "zhiliao_huifu", 0, 1},
    {BuffAura::id, 306109, "jingangliulishenaoyi", "jingangliulishenaoyi", 0, 1},
};

const BuffAura* auraOf(int type, int id) {
  const BuffVoRow* row = type == godSent ? gameconfig::buffVO[id] : nullptr;
  for (const BuffAura& aura : auraRows) {
    // Each row is compared by the value that its `by` names. Type 110 finds the shield row
    // whatever its id, id 30400 finds its row whatever its type, and a buff of type 141 is looked
    // up by the tc_id of its table row. For other types that last value is 0, which no row has as
    // its key.
    const int key = aura.by == BuffAura::type ? type : aura.by == BuffAura::id ? id : row ? row->tc_id : 0;
    if (key == aura.key) return &aura;
  }
  return nullptr;
}

/// Buffs that turn the figure into a monster's shape; 0: this one doesn't.
int shapeOf(int type, int id) {
  // Type 141 gives shape 60038 if its tc_id is 134. Type 701 gives the row's body_skin, or 10013
  // where the row is missing or names none. The night battle types have no such substitute, so
  // without a body_skin they leave the figure as it is.
  const BuffVoRow* row = gameconfig::buffVO[id];
  if (type == godSent) return row && row->tc_id == lambShape ? 60038 : 0;
  if (type == otherShape) return row && row->body_skin ? row->body_skin : 10013;
  if ((type == nightBattle || type == nightBattle2) && !marksNight(type, id)) return row ? row->body_skin : 0;
  return 0;
}

/// Counted from the middle of the figure.
Vec2 overHead(const Figure& figure, float height) {
  // Half the body is added to the height: for a body 100 pixels tall, 60 becomes 110 and -20
  // becomes 30.
  return {0, height + figure.getMCContentSize().height / 2};
}

/// Plays once, in the moment in which the buff comes.
void burst(Figure& figure, std::string_view effect, int z, Vec2 at = {}, bool shines = false) {
  if (SceneShowMod::isShowSkillEffect)
    AnimationManager::showEffect(effect, effect, figure, at, {.loop = false, .z = z, .blend = shines});
}

void word(Figure& figure, int number) {
  AnimationManager::showSkillWordEffect(std::to_string(number), *SceneView::getInstance().topLayer,
                                        figure.getPosition());
}

}  // namespace

// --- What the figure has ---

void FigureBuffs::updateBuff(const std::vector<p_actor_buf>& record) {
  const auto all = std::span(record).first(std::min(record.size(), most));
  // A copy, because delBuff() and addNewBuff() change current_ while these loops run.
  const auto before = current_;
  for (const Shown& old : before) {
    const bool stays =
        std::any_of(all.begin(), all.end(), [&](auto& buff) { return buff.buff_id == old.id; });
    if (!stays) delBuff({old.id});
  }
  for (const p_actor_buf& buff : all) {
    const auto old =
        std::find_if(before.begin(), before.end(), [&](auto& one) { return one.id == buff.buff_id; });
    // A buff with the same id and the same end is left alone, or each record would replay its
    // burst or word.
    if (old == before.end() || old->endTime != buff.end_time) addNewBuff(buff);
  }
}

void FigureBuffs::addNewBuff(const p_actor_buf& buff) {
  // A renewed buff replaces its old entry without a call to end(), so what it shows isn't taken
  // down in between. It also moves to the back of the list, where dress() lets it win over earlier
  // ones.
  std::erase_if(current_, [&](const Shown& one) { return one.id == buff.buff_id; });
  current_.push_back({buff.buff_id, buff.buff_type, buff.end_time});
  show(current_.back());
}

void FigureBuffs::delBuff(const std::vector<std::int32_t>& buffIds) {
  for (const std::int32_t id : buffIds) {
    const auto gone = std::find_if(current_.begin(), current_.end(), [&](auto& one) { return one.id == id; });
    if (gone == current_.end()) continue;
    // Copied because erase() destroys the entry. The erasing has to come before end(), which would
    // otherwise find the buff itself among those that still need its effect.
    const Shown buff = *gone;
    current_.erase(gone);
    end(buff);
  }
}

void FigureBuffs::removeOldBuff(const p_actor_buf& buff) { delBuff({buff.buff_id}); }

bool FigureBuffs::has(int buffType) const {
  return std::any_of(current_.begin(), current_.end(), [&](auto& one) { return one.type == buffType; });
}
bool FigureBuffs::hasId(int buffId) const {
  return std::any_of(current_.begin(), current_.end(), [&](auto& one) { return one.id == buffId; });
}

void FigureBuffs::dress(p_skin& skin) const {
  // Weapons go first, since a shape builds a new skin from the fields listed below and the weapon
  // isn't among them: a figure with both kinds of buff shows the shape without that weapon. Among
  // several weapons or several shapes the last in the list wins.
  for (const Shown& buff : current_) {
    if (buff.type == otherWeapon) skin.weapon = buff.id;
  }
  for (const Shown& buff : current_) {
    if (const int shape = shapeOf(buff.type, buff.id))
      skin = {.skinid = shape,
              .assis_weapon = skin.assis_weapon,
              .fashion = skin.fashion,
              .stone_effect = skin.stone_effect,
              .reinforce_effect = skin.reinforce_effect,
              .footmark = skin.footmark,
              .xfire = skin.xfire,
              .light_code = skin.light_code};
  }
}

// --- What they show ---

void FigureBuffs::show(const Shown& buff) {
  ElementHeadCharacterNode& plate = *owner_.headCharacterNode;
  // Done ahead of the switch because a tint may come with something else: type 294 colours the
  // figure and also shows a word, while 412 has nothing but its tint.
  for (const Tinting& tinting : tintings)
    if (tinting.type == buff.type) owner_.mc->setTint(tinting.tint, true);
  switch (buff.type) {
    case familyGathering:
      return plate.addFamilyCollectEff();
    case chilled:
    case poisoned:
    case poisoned2:
      return;
    case petrified:
    case stunned:
      return freeze(true);
    case held:
      freeze(true);
      return AnimationManager::showHurtEffect({.picture = "#hwn/dingshen.png"},
                                              *SceneView::getInstance().topLayer,
                                              owner_.getPosition() + Vec2{0, 30});
    case awakened:
      // Lifts the freeze at once, even while a freezing buff is still in the list.
      freeze(false);
      return burst(owner_, "qingxing", 10, overHead(owner_, -20));
    case summoned:
      owner_.mc->setGray(false);
      burst(owner_, "zhaohuan_shang", 1);
      return word(owner_, 22222);
    case reddened:
    case darkened:
    case wordOfBuff:
      return word(owner_, buff.id);
    case wordOfType:
      return word(owner_, buff.type);
    case otherWeapon:
      return owner_.refreshSkin();
    case fusion:
      if (const BuffVoRow* row = gameconfig::buffVO[buff.id]) plate.createZhanShenHeTiAni(row->heti_effect);
      return;
    default:
      break;
  }
  // What the switch hasn't dealt with is tried in this order, and the first match ends it: night
  // mark, shape, looping effect, then the table of single effects.
  if (marksNight(buff.type, buff.id)) return plate.createNightFightBuff(buff.id);
  if (shapeOf(buff.type, buff.id)) return owner_.refreshSkin();
  if (const BuffAura* aura = auraOf(buff.type, buff.id)) return glow(*aura);
  if (const BuffTypeEffectRow* row = gameconfig::effectOfBuff[buff.id]) {
    if (row->fly_name > 0) word(owner_, row->fly_name);
    // The text "0" in the table means that there is no effect to play.
    if (row->st5_effectname != "0") burst(owner_, row->st5_effectname, 6, {}, row->needMode);
  }
}

void FigureBuffs::end(const Shown& buff) {
  for (const Tinting& tinting : tintings) {
    if (tinting.type != buff.type) continue;
    // Types may share a tint: when 208 ends while 209 lasts, the figure stays green.
    const bool other = std::any_of(std::begin(tintings), std::end(tintings),
                                   [&](auto& one) { return one.tint == tinting.tint && has(one.type); });
    if (!other) owner_.mc->setTint(tinting.tint, false);
  }
  ElementHeadCharacterNode& plate = *owner_.headCharacterNode;
  if (buff.type == familyGathering) {
    plate.removeFamilyCollectEff();
  } else if (freezes(buff.type)) {
    // The figure thaws only when the last freezing buff has gone. If 102 ends while 214 remains,
    // it stays grey and still.
    if (std::none_of(current_.begin(), current_.end(), [](auto& one) { return freezes(one.type); }))
      freeze(false);
  } else if (buff.type == fusion) {
    plate.removeZhanShenHeTiAni();
  } else if (marksNight(buff.type, buff.id)) {
    plate.removeNightFightBuff(buff.id);
  } else if (buff.type == otherWeapon || shapeOf(buff.type, buff.id)) {
    // The ended buff is already off the list, so dress() returns to the look below it, be that
    // another shape or the figure's own.
    owner_.refreshSkin();
  } else if (const BuffAura* aura = auraOf(buff.type, buff.id)) {
    // Comparing addresses is enough, as auraOf() returns pointers into one fixed table. Two buffs
    // of type 115 with different ids share one effect, which goes with the second of them.
    const bool other = std::any_of(current_.begin(), current_.end(),
                                   [&](auto& one) { return auraOf(one.type, one.id) == aura; });
    if (other) return;
    // Finds nothing if glow() left the effect out because skill effects were hidden.
    std::erase_if(auras_, [&](const Aura& one) {
      if (one.effect != aura->effect) return false;
      ui::removeSelf(one.view);
      return true;
    });
  }
}

void FigureBuffs::glow(const BuffAura& aura) {
  // The setting counts at the moment the effect would start. Rows with hideable false, those
  // matched by tc_id, appear regardless.
  if (aura.hideable && !SceneShowMod::isShowSkillEffect) return;
  // A renewed buff comes through show() again without end(), and a second loop would be laid over
  // the first.
  if (std::any_of(auras_.begin(), auras_.end(), [&](const Aura& one) { return one.effect == aura.effect; }))
    return;
  const SkillEffectVoRow* skill = aura.blendOf ? gameconfig::skillEffectVO[aura.blendOf] : nullptr;
  const Vec2 at = aura.overHead ? overHead(owner_, aura.overHead) : Vec2();
  auras_.push_back(
      {aura.effect, AnimationManager::showEffect(aura.effect, aura.action, owner_, at,
                                                 {.z = aura.z, .blend = skill && skill->needAddMode})});
}

void FigureBuffs::freeze(bool on) {
  // startMove() reads this flag between steps, so a step under way still reaches its cell before
  // the rest of the route is dropped.
  frozen_ = on;
  owner_.mc->setGray(on);
  if (on) owner_.stand(owner_.dir);
}

// The effects that monsters' and pets' skills have beside those of players' skills.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/m_skill_effect_vo2.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/combat/skill_effects.h"
#include "gamecore/scene/combat/skill_ids.h"
#include "gamecore/scene/effects/flights.h"
#include "gamecore/scene/effects/words.h"
#include "gamecore/scene/elements/figure.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_view.h"

using AnimationManager::showBulletEffect;
using AnimationManager::showEffect;

namespace BattleModule {
namespace {

// A strike with skill id 411 flies to its target first and shows the losses on arrival; one with
// 412 plays on the spot and shows them at once.
constexpr int fireBall = 411, whirlwind = 412;
constexpr float ballSeconds = 0.4f;

Node& air() { return *SceneView::getInstance().highLayer; }

/// Halfway up the figure, or the point itself when it has left.
Vec2 middleOf(const ElementRef& who, Vec2 feet) {
  // The reference is looked up anew because these effects may start after the strike. A missing
  // element and one that is no Figure both give null here, so the bare point is used. A figure 120
  // high gets a point 60 above its feet.
  const auto* figure = dynamic_cast<Figure*>(ElementsManager::find(who));
  return figure ? feet + Vec2{0, figure->getMCContentSize().height / 2} : feet;
}

/// False: the target has left.
bool showLosses(const Strike& strike, std::span<const double> amounts) {
  // One check covers all the amounts. The numbers rise from strike.to, where the target stood when
  // struck, even if it has walked on since.
  if (!ElementsManager::find(strike.target)) return false;
  for (const double amount : amounts)
    AnimationManager::showHurtHpEffectByDir(amount, *SceneView::getInstance().topLayer, strike.to,
                                            strike.dir);
  return true;
}

void throwPetBall(const Strike& strike) {
  // Directions 0, 1, 6 and 7 put the ball on the middle layer, 2 to 5 on the high one.
  const bool away = strike.dir <= 1 || strike.dir >= 6;
  // The point is copied, as the burst plays after the flight, when the caller's strike may be
  // gone. The ball ends at the target's middle, the burst at its feet.
  const auto burst = [to = strike.to] {
    showEffect("BBskill1", "BBskill1_baozha", air(), to, {.loop = false, .blend = true});
  };
  showBulletEffect("BBskill1", "BBskill1_dandao", away ? *SceneView::getInstance().middleLayer : air(),
                   {.seconds = ballSeconds,
                    .from = middleOf(strike.attacker, strike.from),
                    .to = middleOf(strike.target, strike.to),
                    .arrived = burst});
}

void playBall(const Strike& strike, std::span<const double> amounts) {
  if (strike.skillId == SkillModule::BAOBAO_DAN_GONG) {
    // The strike is copied to outlast the 0.4 seconds. Only then are both figures looked up for
    // their heights, while the feet stay those of the strike.
    laterOnThisMap(0.4, [strike] { throwPetBall(strike); });
  } else if (strike.skillId == SkillModule::BAOBAO_QUN_GONG) {
    showEffect("skill304", "duifang304", air(), strike.to, {.loop = false, .z = 1});
  } else if (strike.skillId == fireBall) {
    // The span points into a list that the caller drops on returning, so the amounts are copied
    // for the landing. If the target has left by then, neither losses nor impact appear.
    const auto hit = [strike, kept = std::vector(amounts.begin(), amounts.end())] {
      if (showLosses(strike, kept))
        showEffect("firejizhong", "firejizhong", air(), strike.to, {.loop = false});
    };
    showBulletEffect("firedandao", "firedandao", air(),
                     {.seconds = ballSeconds, .from = strike.from, .to = strike.to, .arrived = hit});
  } else if (strike.skillId == whirlwind) {
    showEffect("longjuanfeng", "longjuanfeng", air(), strike.to, {.loop = false});
    showLosses(strike, amounts);
  }
}

void playDirected(const MSkillEffectVo2Row& row, Node& attacker, int dir) {
  // Pictures exist for directions 0 to 4 only. Direction 6 takes the picture of 2 and is flipped
  // below; 4 stays as it is.
  const std::string name = fmt::format("{}{}", row.effect, dir > 4 ? 8 - dir : dir);
  const auto effect = showEffect(name, name, attacker, {}, {.loop = false, .z = 6, .blend = row.needAddMode});
  if (effect) effect->setFlipped(dir > 4);
}

void playOnTarget(const MSkillEffectVo2Row& row, Vec2 target) {
  const auto play = [&](Vec2 point) {
    showEffect(row.effect, row.effect_action, air(), point,
               {.loop = false, .z = 1, .blend = row.needAddMode});
  };
  // The target's own point comes first in any case; multiPos only adds points, as offsets from it.
  // An entry that does not hold exactly two items is skipped.
  play(target);
  auto pairs = gameconfig::braces(row.multiPos);
  // The pairs may stand in one more pair of braces.
  if (pairs.size() == 1 && !pairs[0].items.empty() && !pairs[0].items[0].items.empty())
    pairs = std::vector(pairs[0].items);
  for (const gameconfig::Braces& pair : pairs)
    if (pair.items.size() == 2)
      play(target + Vec2{static_cast<float>(pair.items[0].number), static_cast<float>(pair.items[1].number)});
}

}  // namespace

// The first row alone decides the manner: its needBall or needDir ends the function, and later
// rows are not looked at. Otherwise each row may play on the attacker, on the target or on both.
void playMonsterEffects(const Strike& strike, std::span<const MSkillEffectVo2Row* const> rows,
                        std::span<const double> amounts) {
  Element* attacker = ElementsManager::find(strike.attacker);
  if (rows.empty() || !attacker) return;
  const MSkillEffectVo2Row& first = *rows.front();
  if (first.needAoyi)
    AnimationManager::showSkillWordEffect(std::to_string(strike.skillId), *SceneView::getInstance().topLayer,
                                          strike.from);
  if (first.needBall) return playBall(strike, amounts);
  if (first.needDir) return playDirected(first, *attacker, strike.dir);
  for (const MSkillEffectVo2Row* row : rows) {
    if (row->effOnSelf)
      showEffect(row->effect, row->effect_action, *attacker, {},
                 {.loop = false, .z = 6, .blend = row->needAddMode});
    if (row->effOnTarget) playOnTarget(*row, strike.to);
  }
}

}  // namespace BattleModule

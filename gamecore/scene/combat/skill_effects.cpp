/*
 * Turns the server's fight result into motions, sounds and effects. skillEffectHandler corrects
 * positions, packs the attack into a Strike and hands it to the monster's or the player's branch,
 * and both lead to playSkillEffects. Each row of the skill then goes through playRoleEffect: a row
 * with a speed flies and plays its parts on landing, another plays at its spot and brings on its
 * followers, which take the same path again. Because parts may play later, callbacks copy the
 * Strike and find the figures anew through its references.
 */
#include "gamecore/scene/combat/skill_effects.h"

#include <cmath>

#include "gamecore/config/tables/hand_written.h"
#include "gamecore/config/tables/m_skill_effect_vo2.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/proto/fight.h"
#include "gamecore/scene/combat/attack.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/combat/skill_ids.h"
#include "gamecore/scene/effects/flights.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_show_mod.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/util/clock.h"

using namespace ElementsManager;

namespace BattleModule {
namespace {

constexpr int activeSkill = 1, swing = 1;  // skill_model and action of a skill's row
constexpr int thunderEffects = 9101;
constexpr int pounce = 4101;  // a pet's skill, seen on everybody whom it hits
constexpr Vec2 chestHeight{0, 50};
/// These move their caster or their targets themselves.
constexpr int movingSkills[] = {SkillModule2::YEMANCHONGZHUANG, SkillModule2::HUOQIANGSHU,
                                SkillModule2::KANGJUHUOHUAN};

// --- The layers of an effect ---

Node* layerNamed(std::string_view name) {
  // An unknown or empty name gives null. spotOf reads that as a wish to hang the effect on a
  // figure, and falls back to the middle layer when the figure has left.
  SceneView& view = SceneView::getInstance();
  if (name == "_topLayer") return view.topLayer.get();
  if (name == "_highLayer") return view.highLayer.get();
  if (name == "_lowLayer") return view.lowLayer.get();
  return name == "_middleLayer" ? view.middleLayer.get() : nullptr;
}

/// Effects are drawn for directions 0 to 4; the others are their mirror images.
int folded(int dir) { return dir > 4 ? 8 - dir : dir; }

// With direction 6, "fire" becomes "fire2" for a directional row and stays "fire" for another. The
// mirroring itself is done in playRoleEffect.
std::string named(std::string_view name, const SkillEffectLayerRow& entry, int dir) {
  return entry.directional ? fmt::format("{}{}", name, folded(dir)) : std::string(name);
}

// position counts from the parent, so it is zero on a figure; onMap is the same spot in the map's
// coordinates, from which followers measure their offsets.
struct Spot {
  Node* parent;
  Vec2 position;
  Vec2 onMap;
};

// An anchor above 1 means the target, whatever layer is named, and its last known point once it
// has left. For the rest, a row without a layer hangs on the attacker; with a layer, anchor 1
// means the attacker's point and a lower one the layer's origin.
Spot spotOf(const SkillEffectLayerRow& entry, const Strike& strike) {
  constexpr int atAttacker = 1;
  Node* layer = layerNamed(entry.layer);
  Node* ground = layer ? layer : SceneView::getInstance().middleLayer.get();
  if (entry.anchor > atAttacker) {
    Element* target = find(strike.target);
    return target ? Spot{target, {}, target->getPosition()} : Spot{ground, strike.to, strike.to};
  }
  if (Element* attacker = layer ? nullptr : find(strike.attacker)) return {attacker, {}, strike.from};
  if (layer && entry.anchor != atAttacker) return {layer, {}, {}};
  return {ground, strike.from, strike.from};
}

void playRoleEffect(const SkillEffectLayerRow& entry, const Strike& strike, std::optional<Vec2> atPoint = {});

// Reached only through playRoleEffect, which has checked that speed is above zero, so the division
// below holds. The row is kept by reference until the landing and must therefore stay in its
// table.
void launch(const SkillEffectLayerRow& entry, const Strike& strike) {
  SceneView& view = SceneView::getInstance();
  const Vec2 way = strike.to - strike.from;
  // A way of 300 across and 400 up is 500 long, which at speed 1000 takes 0.5 seconds. When both
  // figures share a point the result is 0, and the flight gets 0.1 seconds instead.
  const float seconds = std::hypot(way.x, way.y) / static_cast<float>(entry.speed);
  Strike landed = strike;
  // Without an attacker, the impacts cannot hang on the caster, who may have walked on during the
  // flight; spotOf gives them a place on the ground.
  landed.attacker = {};
  AnimationManager::showBullet2Effect(named(entry.effect, entry, strike.dir),
                                      named(entry.action, entry, strike.dir),
                                      folded(strike.dir) <= 1 ? *view.middleLayer : *view.highLayer,
                                      {.seconds = seconds > 0 ? seconds : 0.1f,
                                       .from = strike.from + chestHeight,
                                       .to = strike.to + chestHeight,
                                       .dir = folded(strike.dir),
                                       .arrived = [&entry, landed] {
                                         // For a projectile the parts are its impacts: all play at
                                         // once on landing, without the choice by direction, the
                                         // offsets and the delays that playFollowers applies.
                                         for (const auto* impact : gameconfig::skillEffectParts[entry.id])
                                           playRoleEffect(*impact, landed);
                                       }});
}

void playFollowers(const SkillEffectLayerRow& entry, const Strike& strike, Vec2 origin) {
  const auto followers = gameconfig::skillEffectParts[entry.id];
  // Followers made for this very direction replace the general ones, which have direction 0. With
  // rows for 0, 0 and 3, a strike in direction 3 plays the third alone, and one in direction 5 the
  // first two.
  const bool ownList =
      std::ranges::any_of(followers, [&](auto* one) { return one->direction == strike.dir; });
  for (const SkillEffectLayerRow* follower : followers) {
    if (follower->direction != (ownList ? strike.dir : 0)) continue;
    // Offsets are in tiles, and offsety counts downwards while positions grow upwards, hence the
    // minus. Offsets 2 and 1 lead two tile widths to the right and one tile height down.
    const Vec2 point = origin + Vec2{static_cast<float>(follower->offsetx * CurrentMap::TILE_WIDTH),
                                     static_cast<float>(-follower->offsety * CurrentMap::TILE_HEIGHT)};
    const auto play = [follower, strike, point] { playRoleEffect(*follower, strike, point); };
    follower->delay > 0 ? laterOnThisMap(follower->delay, play) : play();
  }
}

void playRoleEffect(const SkillEffectLayerRow& entry, const Strike& strike, std::optional<Vec2> atPoint) {
  // A projectile ignores atPoint: even as a follower it starts from the attacker's position in the
  // strike.
  if (entry.speed > 0) return laterOnThisMap(entry.launchDelay, [&entry, strike] { launch(entry, strike); });
  Spot spot = spotOf(entry, strike);
  // A follower's given point is in map coordinates, so its parent must be a layer and never a
  // figure, whose own position would be added to it.
  if (atPoint) {
    Node* layer = layerNamed(entry.layer);
    spot = {layer ? layer : SceneView::getInstance().middleLayer.get(), *atPoint, *atPoint};
  }
  const auto effect = AnimationManager::showEffect(named(entry.effect, entry, strike.dir),
                                                   named(entry.action, entry, strike.dir), *spot.parent,
                                                   spot.position, {.loop = false, .z = 6});
  // Directions 5 to 7 borrow the pictures of 3 to 1 and need the mirror, unless the row forbids
  // it. When no effect came about, the followers still play.
  if (effect && strike.dir > 4 && !entry.noflip) {
    effect->setFlipped(true);
    effect->updateFrame(0);
  }
  playFollowers(entry, strike, spot.onMap);
}

// --- Who strikes ---

bool hasSound(const SkillVoRow& skill) { return !skill.s5_sound_id.empty() && skill.s5_sound_id != "0"; }

/// Others are where the server says, whatever their walk has made of it.
void snap(Figure& figure, MapCell cell) {
  // Monsters and my own player are left where they are; only other players are corrected.
  const bool someoneElse = dynamic_cast<Player*>(&figure) && &figure != justGetMyPlayer();
  if (!someoneElse || !isOnMap(cell)) return;
  figure.isWalkOrRun() ? figure.changePosition(cell.tx, cell.ty) : figure.setPlayerPosition(cell.tx, cell.ty);
}

/// In a crowd, only so many strangers' effects a second are drawn: more would hide my own fight.
bool hasRoomFor(const Strike& strike) {
  // Each of the twelve slots holds the time when it is free again. If twelve strikes fill them at
  // 5000, one at 5500 is refused and one at 6000 is let through. Strikes on my player neither wait
  // for a slot nor take one.
  static std::array<std::int64_t, 12> nextFree = {};
  if (strike.target == getMyPlayer().ref()) return true;
  const auto oldest = std::ranges::min_element(nextFree);
  if (*oldest > getTimer()) return false;
  *oldest = getTimer() + 1000;
  return true;
}

// Sound and motion do not depend on the setting for skill effects; only the drawing does. For the
// basic sword skill the sex is appended to the sound's name, so "12" with sex 1 asks for "121".
void playerStrikes(Player& attacker, const SkillVoRow& skill, const Strike& strike, bool isMine) {
  if (hasSound(skill)) {
    const bool bySex = skill.sid == SkillModule2::JIBENJIANFA;
    GameMusicManager::playEffect2(bySex ? fmt::format("{}{}", skill.s5_sound_id, attacker.mdata.sex)
                                        : std::string(skill.s5_sound_id));
  }
  if (skill.skill_model == activeSkill || strike.skillId == thunderEffects)
    skill.action == swing ? attacker.attack(strike.dir) : attacker.magic(strike.dir);
  // hasRoomFor must come last, since it takes a slot when it agrees. Asked earlier, it would spend
  // slots on effects that are then not drawn.
  if (isMine || (SceneShowMod::isShowSkillEffect && (attacker.isMine() || hasRoomFor(strike))))
    playSkillEffects(strike);
}

void showMonsterEff(const m_fight_attack_toc& reply, const SkillVoRow& skill, const Strike& strike) {
  if (gameconfig::skillEffects[strike.skillId].empty()) {
    Log::debug("scene", "==================没有技能特效配置{}", strike.skillId);
  } else {
    if (hasSound(skill)) GameMusicManager::playEffect2(skill.s5_sound_id);
    // The pounce is replaced by one strike for each result whose figure is still here, aimed at
    // where that figure stands. Any other skill plays once, for the main target.
    if (strike.skillId != pounce) playSkillEffects(strike);
    for (const p_attack_result& result : reply.result)
      if (const Figure* hit = strike.skillId == pounce ? figureOf(result.dest_type, result.dest_id) : nullptr)
        playSkillEffects({pounce, strike.attacker, hit->ref(), strike.from, hit->getPosition(), strike.dir});
  }
  const auto rows = gameconfig::mobileSkillEffVO[strike.skillId];
  if (rows.empty()) return;
  std::vector<double> amounts;
  // The list is capped at mostHurtNumbers, so a skill that hits a crowd shows no more numbers than
  // that. It lives only until this function returns; what needs it later must copy it.
  for (const p_attack_result& result : reply.result)
    if (amounts.size() < mostHurtNumbers) amounts.push_back(result.result_value);
  playMonsterEffects(strike, rows, amounts);
}

// The attack is silent here without a target on the map, and for attackers that are not of
// TYPE_MONSTER.
void monsterStrikes(Monster& attacker, const Figure* target, const SkillVoRow& skill, int dir) {
  if (target && attacker.eletype == TYPE_MONSTER) {
    if (hasSound(skill))
      GameMusicManager::playEffect2(skill.s5_sound_id, true);
    else
      attacker.playSound(Monster::Sound::attack);
  }
  attacker.isFakeMagicPlayer() ? attacker.magic(dir) : attacker.attack(dir);
  // Whoever strikes my player shows his health.
  if (target && target == justGetMyPlayer()) attacker.updateCurrentHp(attacker.mdata.hp);
}

}  // namespace

void skillEffectHandler(const m_fight_attack_toc& reply, const SkillVoRow& skill, int seenSkill,
                        Figure& attacker) {
  Figure* target = figureOf(reply.dest_type, reply.dest_id);
  // Without a target neither side is corrected, not even the attacker. This has to come before the
  // Strike is built, which takes its points from the corrected figures.
  if (target && !std::ranges::count(movingSkills, seenSkill)) {
    snap(*target, {reply.dest_tx, reply.dest_ty});
    snap(attacker, {reply.src_tx, reply.src_ty});
  }
  if (const auto* hit = dynamic_cast<Monster*>(target)) hit->playSound(Monster::Sound::beAttack);

  // Without a target figure the strike aims at the tile named in the reply. A direction of 8 or
  // more is no direction, and the attacker keeps the one he faces.
  Strike strike{.skillId = seenSkill,
                .attacker = attacker.ref(),
                .target = target ? target->ref() : ElementRef(),
                .from = attacker.getPosition(),
                .to = target ? target->getPosition() : gridToPixel(reply.dest_tx, reply.dest_ty),
                .dir = reply.dir < 8 ? reply.dir : attacker.dir};
  if (auto* monster = dynamic_cast<Monster*>(&attacker)) {
    monsterStrikes(*monster, target, skill, strike.dir);
    return showMonsterEff(reply, skill, strike);
  }
  // For players the direction is worked out from the two cells and overrides the reply's, so that
  // the blow points at the target. A strike on oneself, or on nobody, keeps the direction from
  // above.
  if (reply.dest_id != 0 && target != &attacker)
    strike.dir = getDirectionByGrid(attacker.gridPosition(), pixelToGrid(strike.to));
  // The cast is unchecked: whoever calls with an attacker that is no Monster must pass a Player.
  playerStrikes(static_cast<Player&>(attacker), skill, strike, reply.return_self);
}

void playSkillEffects(const Strike& strike) {
  for (const SkillEffectLayerRow* entry : gameconfig::skillEffects[strike.skillId])
    playRoleEffect(*entry, strike);
}

}  // namespace BattleModule

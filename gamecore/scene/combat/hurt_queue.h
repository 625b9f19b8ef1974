// The numbers that rise from whoever was hit or healed. They wait in a queue and start one a frame, so that a
// blow on many is seen as many numbers.
#pragma once
#include "gamecore/scene/effects/hurt_numbers.h"
#include "gamecore/scene/element_ref.h"

class Element;

/// What a blow has done to one target, as the server numbers it.
namespace ResultType {
inline constexpr int plain = 0, dodge = 1, loss = 2, heal = 4, buffLoss = 5, pushed = 8;
inline constexpr int thunder = 37;
constexpr bool isStatus(int type) { return type >= 34 && type <= 36; }  // a word, no number
}  // namespace ResultType

namespace BattleModule {

/// The word and the digits of a result type. A hero's class gives its blows another colour; 0: no hero.
AnimationManager::HurtEffect hurtLook(int resultType, double value, int heroCategory = 0);

struct HurtNumber {
  AnimationManager::HurtEffect look;
  ElementRef targeter;
  Vec2 pos;
  int skill_id = 0;    // its row may hold the number back until the blow is seen to land
  bool isOwn = false;  // my player or its pet gave or took it
};

/// In a crowd more numbers come than can be shown: the oldest ones of strangers are dropped.
inline constexpr std::size_t mostHurtNumbers = 48;
void queueHurt(const HurtNumber& number);
/// For a flurry of blows, whose numbers follow each other at a pace that can be read.
void deferHurt(const HurtNumber& number);
std::size_t hurtNumbersWaiting();
void showHurtAtOnce(const AnimationManager::HurtEffect& look, Vec2 position);

/// A heal and a loss that no attack has brought.
void jiaxueHurt(const Element& target, double value);
void jianxueHurt(const Element& target, double value);

/// Runs later, unless the map is left before.
void laterOnThisMap(double seconds, std::function<void()> work);

}  // namespace BattleModule

// The numbers and words that rise from whoever was hit. What each result looks like is the fight's to say.
#pragma once
#include <string_view>

#include "gamecore/ui/names.h"

namespace AnimationManager {

/// A row of digits behind a sign: "#hwn/jianxuefu.png" and "number/jianxuenum.png".
struct NumberStyle {
  std::string_view digits, sign;
  Size character;
};

struct HurtEffect {
  std::string_view kind = {};  // the word before the number, such as "#hwn/baoji.png"
  const NumberStyle* style = nullptr;
  int result_type = 2;            // as the server numbers it; 1 shows the word alone
  std::string_view picture = {};  // shown in place of the number
  double result_value = 0;
  int crit_multiple = 1;
  int attack_type = 0;   // of the attacker, an ElementsManager type
  int dirxxx = 0;        // -1 when he stands left of the target, 1 right of it
  bool isHeji = false;   // of a combined skill
  bool is_self = false;  // of the player's own attack
};
/// Positions are those of the target's feet.
void showHurtEffect(const HurtEffect&, Node& parent, Vec2 position);

/// The number of a combined skill.
void showHejiEffect(Node& parent, Vec2 position, double value);
/// The number of a purgatory skill, result types 37 and 38.
void showThunderEffect(int result_type, Node& parent, Vec2 position, double value);
/// What a pet's bullet has done; it flies on in the bullet's direction.
void showHurtHpEffectByDir(double value, Node& parent, Vec2 position, int dir);

}  // namespace AnimationManager

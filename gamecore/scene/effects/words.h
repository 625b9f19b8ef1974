// Words and marks over a figure.
#pragma once
#include <string_view>

#include "gamecore/ui/names.h"

namespace AnimationManager {

/// The picture "skill/<name>.png", named after a skill or a buff, grows, moves aside and fades.
void showSkillWordEffect(std::string_view name, Node& parent, Vec2 position);
/// The same at the pace of an ultimate skill: it moves more slowly and fades sooner.
void showAoYiWord(std::string_view name, Node& parent, Vec2 position);

/// One to five marks for the buffs 21001 to 21005 of the night fight; whoever asked for them removes them.
Ref<> showNightFightEffect(Node& parent, Vec2 position, int buffId);

}  // namespace AnimationManager

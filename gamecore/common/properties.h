// A character's attribute by its name, for windows that list attributes or read the names from the game data.
#pragma once
#include <optional>
#include <string_view>

struct p_other_role_info;
struct p_skin;

namespace GameUtil {

/// The number called `key`; nothing when there is none. With `info` it is that character's, who belongs to
/// another player. Otherwise `index` is 1 for the main role and 2 or 3 for a hero, who has the main role's
/// wherever he has none of his own.
std::optional<double> getProperty(std::string_view key, const p_other_role_info* info = nullptr,
                                  int index = 1);

/// What the same character looks like.
const p_skin& getSkin(const p_other_role_info* info = nullptr, int index = 1);

}  // namespace GameUtil

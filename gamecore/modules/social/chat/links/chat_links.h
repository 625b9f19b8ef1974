// What a touch on a link in a line of chat does.
#pragma once
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/ui/names.h"

namespace ChatLinks {

/// A target is known by how it begins; what follows may be a player's name or another text of a player's
/// choice. Menus and tips belong to `window`.
void follow(std::string_view target, const ChatLine& line, Node& window);

/// At once, in place of those that wait to be played.
void playVoice(const ChatLine& line);

/// Opens what a link code of a broadcast stands for; `x` and `y` follow the code in the link.
void openFeature(int code, std::string_view x, std::string_view y = {});
/// All codes that stand for something.
std::vector<int> featureCodes();

inline constexpr int growthPageCode = 63, furnaceCode = 267;
inline constexpr const char* noWayThere = "该点不能通过寻路直接到达";

}  // namespace ChatLinks

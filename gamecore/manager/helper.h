// Small services that nearly every feature calls.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/types.h"

namespace engine {
class Node;
}

namespace Helper {

/// Whether a reply's code says success; if not, the player is shown what went wrong: the text of the code, or
/// else the server's own words.
bool errorHandler(int code, std::string_view reason = {});

/// Whether the point of the screen lies in the node, or in a rectangle of the node's own space.
bool isClickInTarget(const engine::Node& node, engine::Vec2 point, std::optional<engine::Rect> rect = {});

/// Whether the player may teleport from where they are; else they walk.
bool isMyRoleCanFly();

/// Asks whether to leave the game; the client ends when the player says so.
void exitConfirm();

}  // namespace Helper

bool isMiningMap();

/// Fetches a text. The callback gets "error" when that failed.
void startasynchronousphp(const std::string& url, std::function<void(const std::string& text)> callback = {});

/// The player's own memory of logins, servers and roles, kept in a file beside the device's common store.
namespace UserFileTools {
std::string getValueByKey(std::string_view key);
void setValueByKey(std::string_view key, std::string_view value);
}  // namespace UserFileTools

/// From now on debug builds show the text of every error that nothing caught (ON_ERROR_MSG).
void installErrorHandler();

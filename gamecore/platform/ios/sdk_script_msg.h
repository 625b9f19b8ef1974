// What the channel's service on an iPhone tells the client: a function name, a code and a payload in one
// text, "onLogin#0#[uid:17#token:ab#]".
#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace SdkScriptMsg {

/// Listens for what keeps the player from attending to messages. Once, at the start.
void init();
/// Handles the message, or holds it while the player is away or a view of the phone lies over the game.
void enter(const std::string& message);

struct Message {
  std::string function;
  int code = 0;
  std::string payload;
};
std::optional<Message> doParse(std::string_view message);

using Pairs = std::map<std::string, std::string, std::less<>>;
/// The pairs "key:value#" of a login; one without its "#" is lost.
Pairs doParseLogin(std::string_view payload);

}  // namespace SdkScriptMsg

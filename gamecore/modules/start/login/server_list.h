// The game servers that this edition may use: asking the web service for them, reading its answer, and how
// each server is doing.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "gamecore/manager/data_global.h"
#include "gamecore/ui/names.h"

/// New players are spread over the servers by chance: this one gets `rate` of a hundred.
struct ServerShare {
  std::string name;
  double rate = 0;
};

struct ServerList {
  std::vector<ServerEntry> servers;  // the newest first
  std::vector<ServerShare> recommend;
  std::string defaultName;
  std::string maintainText;  // "" leaves the one that is known

  const ServerEntry* find(std::string_view name) const;
};

/// The channel under which the web services know this client.
std::string webPlatform();
/// "android", "ios" or "all", as the web services sort their answers.
std::string_view getPlatFormStr(std::string_view platform);
std::string serverListAddress();

enum class ServerListFault { noAnswer = 1, unreadable, noList };
/// Servers for other versions of the client are left out.
std::variant<ServerList, ServerListFault> readServerList(std::string_view reply);

/// `chance` lies in 0 to 100. Null for a list without servers.
const ServerEntry* pickWeightedServer(const ServerList&, double chance);

enum class ServerState { maintenance, announced, fresh, smooth, full };
ServerState stateOf(const ServerEntry&);
bool isOpen(ServerState);
std::int64_t parseOpenTime(std::string_view text);

struct ServerLook {
  std::string_view label;
  Color color;
  std::string_view dot, badge;  // pictures; the badge may be ""
};
const ServerLook& lookOf(ServerState);

/// The server's entry in the table of all known servers, or one that has been renamed since; null: unknown.
const ServerEntry* getFkCurrentServerInfo(std::string_view name);

/*
 * Stores arriving server lists and decides which server is current, falling back to a weighted
 * draw when no earlier choice can be found.
 */
#include "gamecore/modules/start/login/server_choice.h"

#include <random>

#include "gamecore/common/login_memory.h"
#include "gamecore/util/chance.h"

namespace {

double chance() {
  static std::mt19937 source{freshSeed()};
  return std::uniform_real_distribution<double>(0, 100)(source);
}

}  // namespace

void ServerChoice::take(ServerList list) {
  if (!list.maintainText.empty()) DataGlobal.server_maintain_str = list.maintainText;
  // Must come before getFkCurrentServerInfo() below, which searches this map. Servers from earlier
  // lists stay in it.
  for (const ServerEntry& server : list.servers) DataGlobal.serverlist[server.name] = server;
  list_ = std::move(list);

  const auto used = GameUtil::getLastLoginServers();
  const std::string wanted = picked_         ? current_->name
                             : !used.empty() ? used.front()
                             : current_      ? current_->name
                                             : "";
  const ServerEntry* server = wanted.empty() ? nullptr : getFkCurrentServerInfo(wanted);
  if (!server) server = pickWeightedServer(*list_, chance());
  // Copied, because the pointer leads into a list or map that can change.
  if (server) current_ = *server;
}

void ServerChoice::pick(const ServerEntry& server) {
  current_ = server;
  picked_ = true;
}

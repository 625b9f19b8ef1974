// Servers two by two, each with what is worth knowing about it: the characters that the player has there, or
// when a server that was searched for opened.
#pragma once
#include "gamecore/modules/start/login/server_list.h"
#include "gamecore/ui/base_layer.h"

struct ServerPairs {
  std::vector<ServerEntry> serversInfo;
  std::string defaultName;
};

class ServerOwnerView : public ui::BaseLayer {
 public:
  explicit ServerOwnerView(const ServerPairs& servers);
};

class ServerSearchView : public ui::BaseLayer {
 public:
  explicit ServerSearchView(const ServerPairs& servers);
};

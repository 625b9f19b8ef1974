// The list of game servers: the newest hundred first, then the older ones, with those used last at hand.
#pragma once
#include "gamecore/modules/start/login/server_list.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/table_view.h"

class SelectServerView : public ui::BaseLayer {
 public:
  explicit SelectServerView(const ServerList& list);
  void updateView(const ServerList& list);
  void onCloseClickedHandler() override;

 private:
  void createTableView();
  void createSubTableView(int group);
  void createLastLoginNode();
  void createRecommendNode();
  void openDropDown(const std::vector<ServerEntry>& used);
  Own<Node> slot(const ServerEntry& server, Size size, std::optional<ServerState> state = {}) const;

  const bool isDevelop_;
  std::vector<ServerEntry> serversInfo_;
  Ref<ui::TableView> groups_;
  Ref<ui::GridView> grid_;
  Ref<> recent_, recommended_;
};

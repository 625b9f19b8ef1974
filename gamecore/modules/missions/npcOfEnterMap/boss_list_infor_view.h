// The panel at the right edge of a loot map: its bosses, when each returns, and a tap that leads to one.
#pragma once
#include "gamecore/proto/dabao_fb.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/table_view.h"

class BossListInforView : public Node {
 public:
  /// On the main screen. It asks for the list itself.
  static Ref<BossListInforView> show();
  BossListInforView();

 private:
  void toggle();
  void refill();
  void fill(Node& cell, const p_map_boss_info& boss);
  void findMonster(int index);

  Ref<> arrow_, body_;
  Ref<ui::TableView> list_;
  bool isOpen_ = true;
  bool listed_ = false;  // until then the store holds the bosses of the map before
  std::int64_t lastToggle_ = 0;
};

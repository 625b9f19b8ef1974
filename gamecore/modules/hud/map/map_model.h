// What the map window shows of the current map: the server's signs of its bosses, and who stands there.
#pragma once
#include <map>
#include <span>
#include <vector>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/records/boss.h"

struct ElementposRow;

class MapModel : public BaseModel<MapModel> {
 public:
  using BossSigns = std::map<int, p_boss_sign_info>;  // by monster type; state 0: it is dead

  void initBossSignList(std::span<const p_boss_sign_info> all);
  void updateBossSignList(const p_boss_sign_info& sign);
  /// Another map was entered; its signs are still to come.
  void clearBossSignList() { boss_sign_list.clear(); }
  const BossSigns& getBossSignList() const { return boss_sign_list; }

  /// Of the current map: the NPCs that the window marks, and the monsters that the tables know.
  static std::vector<const ElementposRow*> validNpcs();
  static std::vector<const ElementposRow*> validMonsters();

  /// Set by a guide before it opens the window: any touch of the page then leads to the guide's NPC.
  bool isGuideOpenMapPanel = false;

 private:
  BossSigns boss_sign_list;
};

// How often the player may still enter each instance map.
#pragma once
#include <map>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/copy.h"

class DungeonModel : public BaseModel<DungeonModel> {
 public:
  /// Maps that the list does not name are forgotten.
  void saveCopyProgress(const std::vector<p_copy_progress>& list);

  int getFBRemainNumByMapId(int mapId) const;
  /// The server time at which the next entry comes back; 0: none is pending.
  int getFBRecoverTimeByMapId(int mapId) const;
  /// A material instance of the player's level has an entry left, or will have one again.
  bool exitCaiLiaoFB() const;

 private:
  std::map<int, p_copy_progress> progress_;  // by map
};

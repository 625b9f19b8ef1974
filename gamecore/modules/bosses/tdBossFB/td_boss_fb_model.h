// The guard instance, in which the player places guards against waves of monsters and claims the experience
// of their kills afterwards.
#pragma once
#include <optional>
#include <vector>

#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/td_fb.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/td.h"

class TDBossFBModel : public BaseModel<TDBossFBModel> {
 public:
  static constexpr int mapId = MapId::guardDungeon, npcId = 10000228;
  /// The `can_upgrade` of a guard.
  enum Upgrade { wantsInspiring = 1, cannotBeInspired = 2 };
  static const TdFbRow& config() { return gameconfig::tdFb.at(mapId); }

  const m_td_info_toc& getData() const { return data_; }
  void setData(const m_td_info_toc& record) { data_ = record; }
  /// The experience that waits to be claimed.
  void changeData(int exp);

  // --- The run ---

  /// Forgets the run before.
  void prepareEntry();
  void wavesStarted() { data_.is_start = 1; }
  bool hasStarted() const { return data_.is_start != 0 || data_.wave_num > 0; }
  static int getMaxWaveNum();
  bool firstInTdBoss = false;  // the player gets the guide
  int endTime = 0;             // of the instance that the server has last spoken of

  // --- Guards ---

  int getDefendCount() const { return static_cast<int>(data_.plant_list.size()); }
  const p_plant_info* getDefend(int id) const;
  /// The closest one that can be inspired, of two the later; null: there is none.
  const p_plant_info* nearestToInspire(gameconfig::Tile from) const;
  /// Where the guide has the next guard placed.
  std::optional<gameconfig::Tile> nextRecommendPos() const;
  /// The ten places for archers without those that lie closest to these archers.
  static std::vector<gameconfig::Tile> getArchersPos(const std::vector<gameconfig::Tile>& archers);

  /// A guard that is selected without its head being shown.
  static bool isMonsterInTD(int typeId) { return typeId >= 952102718 && typeId <= 952102720; }
  /// A guard of any rank.
  static bool isMonsterInTD2(int typeId) { return typeId == 952102717 || isMonsterInTD(typeId); }

 private:
  m_td_info_toc data_;
};

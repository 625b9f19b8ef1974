// The cross-server island, and the gate that keeps many features closed on cross-server maps.
#pragma once
#include <functional>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/cross_beast_temple.h"
#include "gamecore/proto/cross_expmission.h"

class CrossExpeditionModel : public BaseModel<CrossExpeditionModel> {
 public:
  static constexpr int landingMap = 300001, islandMap = 300002, templeHall = 300006;
  static constexpr int ferryman = 300001003, fuMoNpc = 300002001, bonfireNpc = 300002002,
                       templeNpc = 300002004;

  /// The player is on a cross-server map, the island's or any other.
  static bool isInYuanYangDaoRule();
  /// False on such a map, where the player is offered the way back to the ferryman. `onLeave` runs when the
  /// player takes it; the caller's window may be gone by then.
  static bool canOpenFunction(std::function<void()> onLeave = {});
  /// On the island itself.
  static bool isInYuanYangDao();

  // --- The opening ---
  std::int64_t openTime = 0;  // the island is open unless this is in the future
  std::int64_t getDownTime() const { return openTime; }
  /// "3天后开启", or "进行中".
  std::string getBtnTip() const;

  // --- The demon hunt. Its status is 0 until the server has sent it. ---
  enum MissionStatus { acceptable = 1, hunting, claimable, doneToday, levelTooLow };
  Watched<m_cross_expmission_info_toc> fuMoMissionData;
  const m_cross_expmission_info_toc& getFuMoMissionData() const { return fuMoMissionData; }

  // --- The beast temples and the energy that opens them. Status and end are 0 until sent. ---
  enum EnergyStatus { beforeOpening = 1, filling, templeOpen, overToday };
  Watched<m_cross_beast_temple_task_info_toc> lingShouShengDianMissData;
  Watched<m_cross_beast_temple_map_info_toc> lingShouShengDianFbData;

  enum class TemplePos { hall = 1, temple, elsewhere };
  static TemplePos getShengDianPos();
  static bool isInFourHouse();
  static std::vector<std::int64_t> templeMaps();
};

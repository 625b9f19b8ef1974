// The entries that the player has left in each instance, the cooldowns of bosses, and the lists of instances
// and farming maps. Questions about a map that the server has not named answer 0.
#pragma once
#include <map>
#include <optional>
#include <vector>

#include "gamecore/config/tables/dabao_fb_vo.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/advboss_fb.h"
#include "gamecore/proto/copy.h"

/// The column copyType of everyDayFBVO.
namespace CopyType {
enum : int {
  advancement = 1,
  guard = 2,
  godStone = 3,
  personalBoss = 5,
  single = 6,
  material = 7,
  monthCardBoss = 9,
  family = 13,
  privilegeBoss = 14,
};
}

/// Monsters of one kind that an instance wants killed; kind 0 is any.
struct MonsterGoal {
  int monsterType = 0, totalNum = 0, dieNum = 0;
};
/// The goals of an entry reply, the smallest first.
std::vector<MonsterGoal> monsterGoalsOf(const m_copy_enter_toc& reply);

class DungeonModel : public BaseModel<DungeonModel> {
 public:
  using Instances = std::vector<const EveryDayFbVoRow*>;
  using FarmingMaps = std::vector<const DabaoFbVoRow*>;

  // --- Entries and cooldowns ---

  void saveCopyProgress(const std::vector<p_copy_progress>& list);
  /// Raises UPDATE_DAILY_FUBEN_TIME.
  void updateCopyProgress(const p_copy_progress& record);
  /// Counts an entry that the server does not report.
  void countEntry(int mapId);
  /// Pairs of a map and the server time at which its boss is back.
  void setCDMapList(std::vector<int> list);

  /// Null for a map that the server has not named.
  const p_copy_progress* getProgress(int mapId) const;
  int getFBRemainNumByMapId(int mapId) const;
  /// Of all personal bosses that the player's level and grade reach.
  int getFBRemainNumByMapId() const;
  /// The server time at which the next entry comes back.
  int getFBRecoverTimeByMapId(int mapId) const;
  int getCDByMapId(int mapId) const;

  // --- Instances ---

  /// Without an id: the current map.
  static bool isPersonalFB(std::optional<int> mapId = {});
  static const Instances& getEveryDayFBVO();  // the advancement instances
  /// The server day that the instance waits for; none when it is open.
  static std::optional<int> checkLimitOpenDay(const EveryDayFbVoRow& row);

  // --- Material instances ---

  static const Instances& getCaiLiaoFBVO();  // by their entry level
  /// One that the player may enter has entries left.
  bool isNotice() const;
  bool isCaiLiaoMapCanEnter(int mapId) const;
  static bool isCaiLiaoMapOpen(int mapId);
  /// One has an entry left, or is about to get one back.
  bool exitCaiLiaoFB() const;
  int selectCaiLiaoIndex = 1;

  // --- Farming maps, by the grade that they ask for ---

  static const FarmingMaps& getXuKongHaiYuVO();  // the void sea
  static const FarmingMaps& getAnQuanGuaJiVO();  // safe idle maps
  static const FarmingMaps& getVIPGuaJiVO();
  /// The last of them that the player's grade reaches, or null.
  static const DabaoFbVoRow* bestForMyGrade(const FarmingMaps& maps);

  // --- The temple ---

  /// Null when there is no such section.
  static const ShendianRow* getShenDianData(int hardLv, int sectionId);

  // --- The advanced bosses ---

  void updateAdvBossList(std::vector<p_advboss_info> list);
  const std::vector<p_advboss_info>& getAdvBossList() const { return advBosses_; }  // the living first
  Signal<> advBossListChanged;

 private:
  std::map<int, p_copy_progress> progress_;
  std::vector<int> mapCDList_;
  std::vector<p_advboss_info> advBosses_;
};

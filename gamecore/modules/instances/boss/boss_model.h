// What the client knows of the instance that the player is in: how it is left and when it ends. Also the
// tests by which features recognise kinds of maps, and which timed activities run.
#pragma once
#include <map>
#include <optional>
#include <string>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/world_boss_fb.h"

struct WorldBossRow;

/// Decides which request BossController::requestFb leaves with.
enum class BossStyle {
  WORLD_BOSS = 1,
  FAMILY_BOSS,
  MI_JING_SHI_LIAN_BOSS,  // the secret trial
  TD_BOSS_FB,             // the guard dungeon
  heroBoss,               // the trial
  dailyBoss,
  personalBoss,
  daBaoBoss,  // a farming map
  crossServerBossCopy,
  crossServer,
  mrt,  // the hall of fame
};

class BossModel : public BaseModel<BossModel> {
 public:
  /// Holds for the map that the player is on, so set it after the map was entered.
  void setCurBossStyle(BossStyle style = BossStyle::WORLD_BOSS);
  /// Empty: nobody has set one on this map.
  std::optional<BossStyle> getCurBossStyle() const;

  void setSpareTime(const m_map_option_toc& record) { spareTime_ = record; }
  /// The last push, which may be of an earlier map. Its `countdown` is a server time; 0 before the first.
  const m_map_option_toc& getSpareTime() const { return spareTime_; }

  /// The world bosses: raises UPDATE_GUAI_INFO.
  static void guaiInfo(const m_world_boss_fb_info_toc& record);
  /// The world boss that this NPC function offers today, or null.
  static const WorldBossRow* getCurBossVo(int npcActionType);

  /// Whether the activity box opens on reaching the city.
  void setHaveActivityBox(bool on) { haveActivityBox_ = on; }
  bool getHaveActivityBox() const { return haveActivityBox_; }

  // --- Timed activities ---

  enum ActivityState { running = 1, ended = 2 };
  std::map<int, ActivityState> actlist_list;  // by activity id; written by the timed activities
  bool isActivityIsOpen(int npcId) const;
  /// The hours of the NPC's activities, two a line.
  static std::string getActivityTimeByNpcType(int npcId);
  static bool isHaveBiWuActivity(int activityId) { return activityId == 29; }
  static bool isHaveWorldBossActivity(int id) { return id >= 1 && id <= 24 && id != 20; }
  static bool isCanEntryWorldBoss();

  // --- Kinds of maps ---

  static bool isInDailyFb(int map);     // an advancement instance
  static bool isInFengMoLing(int map);  // the guard dungeon
  static bool isInGodStoneFb(int map);
  static bool isInPersonalBossFb(int map);
  static bool isInShowBossInfoFbMap(int map);  // a farming map whose bosses are listed
  static bool isInNewerDaBaoFbMap(int map);
  static bool isInXuKongHaiYuFbMap(int map);         // the void sea
  static bool isInZhuanShengShenDianFbMap(int map);  // the rebirth temple
  static bool isInGuaJiMap(int map);                 // a safe or a VIP idle map
  static bool isInFbBossMap(int map);
  static bool isInYeWaiFbMap(int map);  // a field with bosses
  static bool isInVipDaBaoMap(int map) { return map >= 810005 && map <= 810007; }
  static bool isInMonthVIPFbMap(int map) { return map == 810011 || map == 810014; }
  static bool isInBiWuMap(int map) { return map == 21001 || map == 21002; }
  // Of the current map.
  static bool isInMiJingShiLianMap();
  static bool isInBattleOfHonorMap();
  static bool isInKuaFuBaoXiangMap();
  static bool isInKuaFu3V3Map();

  /// The player has entered a map: a style that was set for another one is forgotten.
  void mapEntered();

 private:
  std::optional<BossStyle> style_;
  int styleMap_ = 0;
  m_map_option_toc spareTime_;
  bool haveActivityBox_ = false;
};

// The player's login as features share it: who plays, on which channel, and the flags by which features keep
// out of each other's way. What only one feature writes stands in that feature's store instead.
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_set>

#include "gamecore/manager/constants.h"
#include "gamecore/util/strings.h"

struct ServerEntry {
  std::string name, ip;
  int port = 0;
  std::string status;  // "1": under maintenance, "2": not yet open
  std::string time;
};

/// What ends with the login: another role starts with all of it as it stands here.
struct LoginState {
  std::int64_t myId = 1;  // 1: no role chosen yet
  int myCategory = 1;     // class 1 to 3
  int mySex = 1;
  bool enterAgain = false;  // follows another role: its first map raises GAME_ENTER once more

  std::function<void()> change_map_callback;  // runs once after the next change of map
  bool collect_lock = false;                  // a gathering is under way: others wait
  int collect_monster_id = 0;                 // the collectable that is being gathered
  bool newerLock = false;                     // a step of the newcomer guide holds the player
  bool is_cross_server = false;               // on a cross-server map
  std::optional<int> fightMonsterId;          // attack this kind of monster next

  std::optional<int> acclogin_days;  // accumulated login days
  std::int64_t total_charge = 0;
  bool m_equip_upgrade_request_tos = false;  // an equipment upgrade waits for its answer
  bool isCouldNotFight = false, isCouldNotUseItem = false, isCouldNotMove = false;
  bool month_vip = false;
  int month_vip_lv = 0;
};

struct DataGlobalState : LoginState {
  static constexpr int maxLevel = 119;

  /// Paths that belong to resource packages which are not on the device yet.
  std::unordered_set<std::string, TextHash, std::equal_to<>> segCache;

  std::map<std::string, ServerEntry> serverlist;
  std::string server_maintain_str = "停机维护中";
  std::string agent_name;  // the branch of the publisher that the server assigns to the account
  bool isDevelopDevice = false;

  // The channel as the login road uses it; the build's own identifier never changes (channel.h).
  std::string gamePlatForm, sdkChannelTag;
  std::string manualSelectPlatform, manualToken;  // from the developers' login tool, else empty
};

inline DataGlobalState DataGlobal;

/// The role's data has arrived. Another role than before finds fresh stores; a reconnection keeps them.
void enterLogin(std::int64_t roleId, int category, int sex);

/// Takes the channel that the developer chose by hand.
void selectPlatform(std::string_view identifier);

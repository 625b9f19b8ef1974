// What the main screen shows and many features ask about: the main role's buffs, the server's icon switches,
// and the pushes, the small icons by which a feature asks the player to look at something.
//
//   MainUIModel::getInstance().addPush({PushType::mail, [] { ... }});
//   if (MainUIModel::getInstance().isIconOn(ActIconConstant::FIRST_RECHARGE)) ...
#pragma once
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <vector>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/icon.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/role2.h"

/// A push is known by its type, which also chooses its icon.
namespace PushType {
enum : int {
  mail = 1,
  timedOffer = 3,
  bagSpace = 4,
  noPotions = 5,
  friendRequest = 6,
  team = 7,
  trade = 8,
  familyMerge = 9,
  impeachment = 10,
  familyInvitation = 11,
  privateChat = 12,
  teamSummons = 13,
  familySummons = 14,
  fullOrb = 15,
  familyApplication = 16,
  miningReward = 17,
  furtherMergeFirst = 95,  // merge requests that wait beside the first
  furtherMergeLast = 99,
  innerPowerJade1 = 101,
  innerPowerJade2 = 102,
};
}  // namespace PushType

struct PushEntry {
  int type = 0;
  std::function<void()> callback = {};  // a tap; the push stays until its feature removes it
};

class MainUIModel : public BaseModel<MainUIModel> {
 public:
  using Buffs = std::map<int, p_actor_buf>;  // by buff id

  static constexpr int worldLevelBuffId = 200001, healthStoneBuffId = 4324;
  static constexpr int magicShieldBuffType = 115, idleExpBuffType = 500, carriedChestBuffType = 1001;

  // --- Buffs ---
  /// Takes the complete list. One that says nothing new is ignored.
  void updateActorBuffs(std::span<const p_actor_buf> list);
  void delActorBuffs(std::span<const int> ids);
  /// With the bonus of the world level as a buff of its own, while that applies.
  const Buffs& getActorBuffs() const { return buffs_; }
  std::vector<p_actor_buf> getActorBuffsByType(int type) const;
  bool hasMoFaDunBuff() const;  // the magic shield
  Signal<> p_actor_buffs;       // the list was replaced
  Signal<const std::vector<p_actor_buf>&> p_actor_buffs_del;

  void setWorldLevel(const m_role2_world_lv_info_toc& record);
  const m_role2_world_lv_info_toc& getWorldLevel() const { return worldLevel_; }

  // --- The server's switches, by ActIconConstant ---
  void onSaveIconList(std::span<const int> switchedOn);
  void onIconSwitch(const m_icon_switch_toc& change);
  void onIconListSwitch(const m_icon_switch_list_toc& changes);
  /// Empty: the server never named it.
  std::optional<int> getIconStatusById(int id) const;
  bool isIconOn(int id) const { return getIconStatusById(id) == 1; }
  /// The switch of the event that the whole server takes part in now; 0: there is none.
  int getNowHuoDongType() const;
  Signal<> icon_list;

  // --- An icon whose flag is set does not glow ---
  bool getLightonClicked(std::string_view key) const { return lightonClicked_.contains(key); }
  void setLightonClicked(std::string_view key, bool clicked);

  // --- Pushes, in the order they came ---
  /// Nothing happens while one of the same type waits.
  void addPush(PushEntry entry);
  void removePush(int type);
  bool hasPush(int type) const;
  const std::vector<PushEntry>& getPushList() const { return pushes_; }
  /// Pushes of this type, together with the further merge requests.
  int getTuiSongNumByType(int type) const;
  /// The type for one more merge request; empty while all six are taken.
  std::optional<int> freeMergePushType() const;

  /// A number that features set with CHANGE_MAINUI_STATE and read back.
  int mainUIState = 1;

 private:
  bool differsFromBuffs(std::span<const p_actor_buf> list) const;
  void applyWorldLevel();
  void announceSwitches();

  Buffs buffs_;
  int buffCount_ = 0;  // of the server's records
  m_role2_world_lv_info_toc worldLevel_;
  std::map<int, int> switches_;
  std::set<std::string, std::less<>> lightonClicked_;
  std::vector<PushEntry> pushes_;
};

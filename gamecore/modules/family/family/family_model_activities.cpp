// FamilyModel: what members do together.
#include <algorithm>
#include <limits>

#include "gamecore/common/by_class.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/family_skill2.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/family/familyShouHuShen/flm_shou_hu_shen_model.h"
#include "gamecore/stores/my_role.h"

namespace {

// A packet can be grabbed while it has shares, the player has not taken one and it is younger than
// 12 hours. At an age of exactly 43200 seconds it no longer qualifies.
bool mayGrabPacket(const p_family_red_packets& packet) {
  return packet.remain_num > 0 && packet.status == FamilyModel::packetOpen &&
         GameGlobal.serverTime - packet.mtime < FamilyModel::packetLifetime;
}

}  // namespace

// --- Skills ---

void FamilyModel::updateFamilyNewSkills(std::span<const p_family_skill> skills) {
  // A record that comes in replaces the stored one of the same id, so if an id is named twice the
  // last record wins. Appending breaks the order, which the sort below restores.
  for (const p_family_skill& skill : skills) {
    std::erase_if(skills_, [&](const p_family_skill& stored) { return stored.id == skill.id; });
    skills_.push_back(skill);
  }
  // The place comes from the row for level 0, so upgrades never move a skill. Skills without such
  // a row go last.
  std::ranges::stable_sort(skills_, {}, [](const p_family_skill& skill) {
    const FamilySkill2Row* first = getSkillConfig(skill.id, 0);
    return first ? first->tabOrder : std::numeric_limits<int>::max();
  });
  upgradedSkill_ = 0;
  family_new_skills.emit();
}

void FamilyModel::raiseSkill(int id) {
  const auto skill = std::ranges::find(skills_, id, &p_family_skill::id);
  // An unknown id changes nothing and sends no signal.
  if (skill == skills_.end()) return;
  ++skill->level;
  upgradedSkill_ = id;
  family_new_skills.emit();
}

// The result may be null, and both the sort above and getSkillValue allow for that.
const FamilySkill2Row* FamilyModel::getSkillConfig(int skillId, int level) {
  return gameconfig::familyNewSkill2[skillId][level];
}

int FamilyModel::getSkillValue(const FamilySkill2Row* row) {
  if (!row) return 0;
  // The clamp keeps the index into hp between 1 and 3: a category of 0 reads hp[1], one of 5 reads
  // hp[3].
  const int category = std::clamp<int>(myRole.category, 1, 3);

  // The first positive value wins, so the order of the list decides if a row has several. A row
  // with hp 0, attack 30 and defence 20 gives a class that uses attack 30, and the defence is not
  // reached.
  for (const int value :
       {row->hp[category], ofMyClass(row->mp, row->mp2, row->mp3),
        ofMyClass(row->attack, row->magic, row->daoshu), row->defence, row->magic_defence, row->amplify,
        row->immune, ofMyClass(row->attack2, row->magic2, row->daoshu2), row->defence2, row->magic_defence2})
    if (value > 0) return value;
  return 0;
}

// --- Red packets ---

void FamilyModel::setRedPacketsData(m_family_red_packets_info_toc reply) {
  // getNowShowRedPacket relies on this order, newest first.
  std::ranges::stable_sort(reply.red_packets, std::greater(), &p_family_red_packets::mtime);
  packets_ = std::move(reply);
  initRedPacketsData.emit();
  checkNotice();
}

void FamilyModel::updateRedPacketsLogsData(const p_family_red_packets_log& log) {
  constexpr std::size_t mostKept = 200;
  auto& packets = packets_.red_packets;
  if (log.type == packetLogSent) {
    // A packet just sent is the newest, so putting it in front keeps the order without sorting. It
    // starts with all its gold and shares left.
    packets.insert(packets.begin(), {.id = log.id,
                                     .gold = log.gold,
                                     .num = log.num,
                                     .remain_gold = log.gold,
                                     .remain_num = log.num,
                                     .role_id = log.role_id,
                                     .status = packetOpen,
                                     .mtime = log.mtime,
                                     .role_name = log.role_name});
    // With 200 packets stored the insertion makes 201, and the oldest, at the back, is dropped.
    if (packets.size() > mostKept) packets.pop_back();
  } else if (const auto packet = std::ranges::find(packets, log.id, &p_family_red_packets::id);
             packet != packets.end()) {
    // The player's own grab closes the packet for mayGrabPacket even while shares remain.
    // Anybody's grab takes one share, never below 0. If the packet is not stored, the entry only
    // joins the log.
    if (log.role_id == myRole.role_id) packet->status = packetGrabbed;
    if (packet->remain_num > 0) --packet->remain_num;
  }
  checkNotice();
  // The first entry makes room before the new one is appended, so entries added here do not push
  // the log past 200.
  if (packets_.logs.size() >= mostKept) packets_.logs.erase(packets_.logs.begin());
  packets_.logs.push_back(log);
  Dispatcher::dispatchEvent(EventType::UPDATE_REDPACKETS_LOG, log);
}

void FamilyModel::deletePacketsByTimeOut(double id) {
  // Only the packet goes; its entries in the log stay.
  std::erase_if(packets_.red_packets, [&](const p_family_red_packets& packet) { return packet.id == id; });
  checkNotice();
}

const p_family_red_packets* FamilyModel::getNowShowRedPacket() const {
  const p_family_red_packets* oldest = nullptr;
  // Going from newest to oldest, the first packet that can be grabbed ends the search. Otherwise
  // each packet with shares overwrites the last, which leaves the oldest such one, or null if none
  // has shares. The pointer holds only until the packets change.
  for (const p_family_red_packets& packet : packets_.red_packets) {
    if (mayGrabPacket(packet)) return &packet;
    if (packet.remain_num > 0) oldest = &packet;
  }
  return oldest;
}

bool FamilyModel::redPacketsIsNotice() const {
  return std::ranges::any_of(packets_.red_packets, mayGrabPacket);
}

// --- The impeachment ---

void FamilyModel::setTanheData(const m_family_impeachment_toc& state) {
  impeachment_ = state;
  impeachmentChanged.emit();
}

void FamilyModel::setTanheDataSuccessTouPiao(const m_family_impeachment_toc& vote) {
  impeachment_.agree_num = vote.agree_num;
  impeachment_.against_num = vote.against_num;
  // The counts concern everybody, but my_vote is taken over only if the message answers the
  // player's own vote. Otherwise another member's vote would overwrite it.
  if (vote.return_self) impeachment_.my_vote = vote.my_vote;
  impeachmentChanged.emit();
}

// --- Activities and their maps ---

void FamilyModel::setFamilyActivityData(std::span<const p_fml_activity> activities) {
  constexpr int forbiddenLandHint = 24;
  // The list replaces the former one as a whole. The map must be filled before the dispatch below,
  // because isActivityNotice reads it to decide whether the hint is shown; an empty list, as from
  // leaveFamily, takes the hint back.
  activities_.clear();
  for (const p_fml_activity& activity : activities) activities_[activity.id] = activity;
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {forbiddenLandHint, isActivityNotice()});
  checkNotice();
  activitiesChanged.emit();
}

const p_fml_activity* FamilyModel::getFamilyActivityData(int id) const {
  const auto found = activities_.find(id);
  // The pointer is good until setFamilyActivityData next clears the map.
  return found == activities_.end() ? nullptr : &found->second;
}

int FamilyModel::getEscortStatus() const {
  const p_fml_activity* escort = getFamilyActivityData(FamilyActivity::escort);
  return escort ? escort->status2 : 0;
}

bool FamilyModel::isActivityNotice() const {
  const p_fml_activity* land = getFamilyActivityData(FamilyActivity::forbiddenLand);
  return land && land->times > 0;
}

// The gathering map is of the same kind as the forbidden land.
bool FamilyModel::isInFamilyActivityMap() {
  return GameUtil::kindOfMap() == MapKind::familyActivity && !isInFamilyCollectMap();
}
bool FamilyModel::isInFamilyBossMap() { return GameUtil::kindOfMap() == MapKind::familyBoss; }
bool FamilyModel::isInFamilyCollectMap() { return GameGlobal.map.mapId == MapId::gatheringValley; }

// --- The forbidden land ---

void FamilyModel::setjinDiTeamList(std::vector<p_fml_forbidden> teams) {
  teams_ = std::move(teams);
  jinDiTeamsChanged.emit();
}

void FamilyModel::updateJinDiTeamList(const m_family_forbidden_team_update_toc& update) {
  for (const p_fml_forbidden& changed : update.changed_list) {
    const auto team = std::ranges::find(teams_, changed.team_id, &p_fml_forbidden::team_id);
    // Only stored teams are updated, and only in these three fields; an unknown team is not added.
    // Deletion comes afterwards, so a team named in both lists ends up removed.
    if (team == teams_.end()) continue;
    team->role_num = changed.role_num;
    team->max_num = changed.max_num;
    team->status = changed.status;
  }
  std::erase_if(teams_,
                [&](const auto& team) { return std::ranges::count(update.del_list, team.team_id) > 0; });
  jinDiTeamsChanged.emit();
}

void FamilyModel::setJinDiInfor(const m_family_forbidden_fb_process_toc& progress) {
  progress_ = progress;
  jinDiInforChanged.emit();
}

// Rests on the progress last stored by setJinDiInfor.
bool FamilyModel::isMeCrateTeam() const { return progress_.role_id == myRole.role_id; }

// Joins three conditions of this store with that of the guardians' store; one is enough. The
// result is worked out anew on each call, so listeners of updateNotice have to ask again.
bool FamilyModel::isNotice() const {
  return isActivityNotice() || redPacketsIsNotice() || isApplistRed() ||
         FlmShouHuShenModel::getInstance().isNotice();
}

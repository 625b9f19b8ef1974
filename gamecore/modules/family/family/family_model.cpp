/*
 * Keeps the list of families and the player's own family, and tells listeners by signals what has
 * changed. The own family lives in family_, which is empty until initFamilyInfor fills it; the
 * methods that change it do nothing before that. Where the order of members may shift, the record
 * is written first, then sorted, then announced, so that listeners read finished data. The list of
 * families and the requests to join are held apart in list_ and outlive the own family.
 */
#include "gamecore/modules/family/family/family_model.h"

#include <algorithm>

#include "gamecore/config/tables/family.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/colors.h"

void FamilyModel::leaveFamily() {
  // The list concerns all families, so it is moved out before the assignment resets the stored
  // data, and moved back after it. Without this the join requests kept in it would be lost as
  // well.
  m_family_list_toc list = std::move(list_);
  *this = FamilyModel();
  list_ = std::move(list);
  // Open lists are emptied too, and the hint and the red points are taken back.
  setFamilyActivityData({});
  // Empty lists go through the setters because these emit the signals that a plain reset would
  // not. This one also reaches updateNotice through checkNotice.
  updateFamilyApplyData({});
  updateFamilyNewSkills({});
}

// --- The list of families ---

void FamilyModel::updateFamilyList(m_family_list_toc reply) {
  // The two sides swap a and b for level and size, which makes those descending, while create_time
  // stays ascending. Of two families at level 5, one with 30 members precedes one with 20; if both
  // have 30, the smaller create_time wins.
  std::ranges::stable_sort(reply.family_list, [](const p_family_summary& a, const p_family_summary& b) {
    return std::tie(b.level, b.cur_members, a.create_time) < std::tie(a.level, a.cur_members, b.create_time);
  });
  list_ = std::move(reply);
  family_list_data.emit();
}

bool FamilyModel::getHaveReqByFamilyId(double familyId) const {
  return std::ranges::count(list_.request_family_id, familyId) > 0;
}

// An id is stored once at most, but the signal for the buttons goes out even if it was there
// already.
void FamilyModel::addDataToHaveReq(double familyId) {
  if (!getHaveReqByFamilyId(familyId)) list_.request_family_id.push_back(familyId);
  family_list_btn_state.emit();
}

void FamilyModel::applicationRefused(double familyId) {
  std::erase(list_.request_family_id, familyId);
  family_list_btn_state.emit();
}

// Gives nothing for a level without a row. The second limit applies when the current agent is
// named in any row of the table, not just in the row of this level, so one mention switches all
// levels.
std::optional<int> FamilyModel::getFamilyMaxNum(int level) {
  const FamilyRow* row = gameconfig::family[level];
  if (!row) return {};
  const std::string_view agent = DataGlobal.agent_name;
  const bool listed =
      !agent.empty() && std::ranges::count(gameconfig::family, agent, &FamilyRow::agent_name) > 0;
  return listed ? row->member_limit2 : row->member_limit;
}

// --- The own family ---

void FamilyModel::initFamilyInfor(m_family_self_toc reply) {
  // The reply must be stored before sorting, since sortMembers reads family_ without testing it.
  family_ = std::move(reply);
  sortMembers();
  family_member_list.emit();
  family_self_page.emit();
  titlesChanged.emit();
}

const p_family_info& FamilyModel::getFamilyInfo() const {
  // Being static, the empty record outlives the call, so callers can hold the reference and read
  // members without first asking whether there is a family.
  static const p_family_info none;
  return family_ ? family_->family_info : none;
}

void FamilyModel::updateFamilyLevel(int level, int money) {
  if (!family_) return;
  family_->family_info.level = static_cast<std::uint8_t>(level);
  // The level is already written here, so the one signal sent for the funds covers both changes.
  updateFamilyZiJin(money);
}

void FamilyModel::updateFamilyZiJin(int money) {
  if (!family_) return;
  family_->family_info.money = money;
  family_self_page.emit();
}

void FamilyModel::updateFamilyPrivateNotice(std::string content) {
  if (!family_) return;
  family_->family_info.private_notice = std::move(content);
  // Each private notice uses up one of the remaining times, and the count stops at 0. Public
  // notices have no such count.
  if (family_->pri_notice_times > 0) --family_->pri_notice_times;
  success_write_private_notice.emit();
  family_self_page.emit();
}

void FamilyModel::updateFamilyPublicNotice(std::string content) {
  if (!family_) return;
  family_->family_info.public_notice = std::move(content);
  family_self_page.emit();
}

void FamilyModel::renameFamily(std::string name) {
  if (family_) family_->family_info.family_name = std::move(name);
}

void FamilyModel::setDuiHuanGradeLim(int grade) {
  if (family_) family_->takeout_limit_grade = static_cast<std::uint8_t>(grade);
}

// --- Members ---

int FamilyModel::getMyTitle() const {
  const p_family_member_info* me = getSelfFamilyMemberData();
  // Only 1 to 5 count as titles. A raw 0 would otherwise pass the "<=" tests of isManager and
  // isLeaderOrDeputy, whereas none is 10 and fails both.
  const bool stated = me && me->title >= FamilyTitle::leader && me->title <= FamilyTitle::member;
  return stated ? me->title : FamilyTitle::none;
}

bool FamilyModel::mayAppoint(int memberTitle, int newTitle) const {
  const int mine = getMyTitle();
  if (newTitle == memberTitle || !isManager()) return false;
  // The leader may give any title other than the present one. Others must stand above both the old
  // and the new title: an elder (3) may turn a member (5) into an elite (4), but not into an
  // elder, as 3 < 3 fails.
  return mine == FamilyTitle::leader || (mine < memberTitle && mine < newTitle);
}

const p_family_member_info* FamilyModel::getSelfFamilyMemberData() const {
  const auto& members = getFamilyInfo().members;
  const auto me = std::ranges::find(members, myRole.role_id, &p_family_member_info::role_id);
  // The pointer leads into the member vector, so it must not be kept across a sort, a new member
  // or a removal.
  return me == members.end() ? nullptr : &*me;
}

int FamilyModel::getMySelfFamilyContribution() const {
  const p_family_member_info* me = getSelfFamilyMemberData();
  return me ? me->family_contribution : 0;
}

FamilyModel::TitleLook FamilyModel::getNameAndColorByTitle(int title) {
  switch (title) {
    case FamilyTitle::deputy:
      return {"副会长", ui::color::purple};
    case FamilyTitle::elder:
      return {"长老", ui::color::blue};
    case FamilyTitle::elite:
      return {"精英", ui::color::green};
    case FamilyTitle::member:
      return {"会员", ui::color::white};
    default:
      return {"会长", ui::color::orange2};
  }
}

void FamilyModel::memberJoined(const p_family_member_info& member) {
  if (!family_) return;
  // The count rises only for a role not yet listed, so a repeated message refreshes the record
  // without counting the member twice.
  if (!findMember(member.role_id)) {
    family_->family_info.members.push_back(member);
    ++family_->family_info.cur_members;
    family_self_page.emit();
  }
  updateFamilyMemberInfo(member);
}

void FamilyModel::memberCameOrLeft(double roleId, bool online) {
  const p_family_member_info* stored = findMember(roleId);
  if (!stored) return;
  // The change is made on a copy and handed to updateFamilyMemberInfo, which does the storing and
  // sorting.
  p_family_member_info member = *stored;
  member.online = online;
  // Stamped on leaving too, which places somebody who has just gone offline at the head of the
  // offline members in sortMembers.
  member.last_login_time = static_cast<std::int32_t>(GameGlobal.serverTime);
  updateFamilyMemberInfo(member);
}

void FamilyModel::updateFamilyMemberInfo(const p_family_member_info& member) {
  p_family_member_info* stored = findMember(member.role_id);
  if (!stored) return;
  *stored = member;
  sortMembers();
  ownRecordChanged.emit();
}

void FamilyModel::updateFamilyMemberTitle(double roleId, int title) {
  p_family_member_info* member = findMember(roleId);
  if (!member) return;
  member->title = title;
  // Sorting moves records about, so the member pointer may refer to somebody else from here on and
  // must not be used again.
  sortMembers();
  family_member_list.emit();
  titlesChanged.emit();
}

void FamilyModel::updateFamilyOwner(double roleId) {
  if (!family_) return;
  p_family_info& info = family_->family_info;
  for (p_family_member_info& member : info.members) {
    const bool leads = member.role_id == roleId;
    // Two records matter: that of the new leader, and that of whoever still holds the title and
    // drops to ordinary member. The right to talk moves along with the title.
    if (!leads && member.title != FamilyTitle::leader) continue;
    member.title = leads ? FamilyTitle::leader : FamilyTitle::member;
    member.is_realtime_talk = leads;
    if (!leads) continue;
    info.owner_role_id = roleId;
    info.owner_role_name = member.role_name;
  }
  sortMembers();
  family_member_list.emit();
  titlesChanged.emit();
}

void FamilyModel::updateMemberTalkState(double roleId, bool mayTalk) {
  p_family_member_info* member = findMember(roleId);
  if (!member) return;
  member->is_realtime_talk = mayTalk;
  family_member_list.emit();
}

void FamilyModel::deleteMemberByRoleId(double roleId) {
  // This test also covers a missing family, which makes the use of family_ below valid, and it
  // keeps cur_members from falling for a role that was not listed.
  if (!findMember(roleId)) return;
  std::erase_if(family_->family_info.members, [&](const auto& member) { return member.role_id == roleId; });
  --family_->family_info.cur_members;
  family_member_list.emit();
  family_self_page.emit();
}

p_family_member_info* FamilyModel::findMember(double roleId) {
  if (!family_) return nullptr;
  auto& members = family_->family_info.members;
  const auto found = std::ranges::find(members, roleId, &p_family_member_info::role_id);
  return found == members.end() ? nullptr : &*found;
}

// Requires a family. Offline members are ordered by their last login alone, the latest first, so
// an offline leader can stand below an offline member. Title, level and contribution count only
// among those online.
void FamilyModel::sortMembers() {
  const auto before = [](const p_family_member_info& a, const p_family_member_info& b) {
    if (a.online != b.online) return a.online;
    if (!a.online) return a.last_login_time > b.last_login_time;
    if (a.title != b.title) return a.title < b.title;
    if (a.role_level != b.role_level) return a.role_level > b.role_level;
    return a.family_contribution > b.family_contribution;
  };
  auto& members = family_->family_info.members;
  std::stable_sort(members.begin(), members.end(), before);
}

// --- Applications ---

void FamilyModel::updateFamilyApplyData(std::vector<p_family_request> applications) {
  std::ranges::stable_sort(applications, std::greater(), &p_family_request::mtime);
  applications_ = std::move(applications);
  family_apply_list.emit();
  // The red point depends on whether any application is left, so it is asked for again after the
  // list has been stored.
  checkNotice();
}

void FamilyModel::setAutoLevel() {
  if (family_) family_->family_info.auto_agree_min_level = static_cast<std::int16_t>(autoLevel);
}

// Founding, joining and leaving; titles, notices, impeachment and merging.
#include "gamecore/config/tables/family.h"
#include "gamecore/proto/provisional/family.h"
#include "practice/family/family.h"
#include "practice/services/settings.h"
#include "practice/social/friends.h"

namespace practice {
namespace {

// Governs who belongs to a family and with what title. Membership is held twice, in the family's
// list and in the character's own record, and showFamily brings the second in line with the first.
// Applications, invitations and founding end in addMember; leaving, expulsion and dismissal go
// through removeMember, which lets the member collect what is due to him before he is struck off.
// A smaller title number means a higher title. Votes and requests to merge wait in the family, the
// votes until a check made every second ends them. Founding or ending a family makes references to
// families invalid, so this comes last where families end.
constexpr int kWaitAfterLeaving = kMinute, kVotingTime = kDay, kNoticeEditsADay = 3;

// Set by leaveFamily alone, so neither expulsion nor dismissal makes anyone wait. It holds back
// applications, while acceptInvitation doesn't look at it.
struct FamilyWait {
  std::int32_t end = 0;
};
struct FamilyNoticeEdits {
  int used = 0;
};

// The leader's id belongs to no character. Such a family has nobody to decide, so it admits
// applicants at once and answers requests to merge by itself.
bool isLedByNobody(Server& server, const Family& family) {
  return !server.characters.find(family.info.owner_role_id);
}

// Asks isPerson and not merely whether a character exists. It keeps a family with players from
// being ended without anyone's consent.
bool hasPlayers(Server& server, const Family& family) {
  return std::ranges::any_of(family.info.members, [&](const p_family_member_info& member) {
    return isPerson(server, member.role_id);
  });
}

/// Otherwise a leader would end his own impeachment by ending the family.
void requireNoVote(const Family& family) {
  require(family.impeachment.endTime == 0, "弹劾进行中，帮会不能解散或并入其他帮会");
}

// --- Founding and joining ---

void listFamilies(Player& player, const m_family_list_tos&) {
  const std::int32_t wait = player.kept<FamilyWait>().end;
  // A wait that is over goes out as 0.
  m_family_list_toc reply{.total_page = 1, .page_id = 1, .last_quit_time = wait > player.now() ? wait : 0};
  for (Family& family : allFamilies(player.server)) {
    const p_family_info& info = family.info;
    // Relies on the leader being among the members, since his entry tells whether he is online.
    // Whoever changes leaders or removes members has to keep it so.
    reply.family_list.push_back({.id = info.family_id,
                                 .owner_role_id = info.owner_role_id,
                                 .cur_members = info.cur_members,
                                 .level = info.level,
                                 .create_time = info.create_time,
                                 .money = info.money,
                                 .owner_online = findMember(family, info.owner_role_id)->online,
                                 .name = info.family_name,
                                 .owner_role_name = info.owner_role_name});
    // Lets the client mark the families where an application is already waiting.
    if (std::ranges::count(family.applications, player.id(), &p_family_request::role_id))
      reply.request_family_id.push_back(info.family_id);
  }
  player.send(reply);
}

// Counts bytes: 21 are seven Chinese characters of three bytes each in UTF-8. The comparison
// includes the own family, so renaming it to its present name is refused too.
void requireFreeName(Server& server, const std::string& name) {
  require(name.size() >= 2 && name.size() <= 21, "帮会名称最多7个字");
  for (const Family& family : allFamilies(server))
    require(family.info.family_name != name, "帮会名称已被使用");
}

/// So that who has joined or founded a family has somebody there to do things with.
void letAFriendFollow(Player& player, const Family& family) {
  // A companion who joins comes through here as well; without this line each would draw in the
  // next.
  if (player.isCompanion()) return;
  for (Player* companion : player.server.companions()) {
    if (companion->role().base.family_id != 0) continue;
    // Returns with the first companion who has no family, so one follows at a time. The id is
    // captured instead of the family, because the list may have moved or the family ended after
    // three seconds.
    return companion->after(3, [id = family.info.family_id](Player& friendly) {
      // Asked again, as he may have joined another family in the meantime.
      if (friendly.role().base.family_id == 0) friendly.ask(m_family_request_tos{id});
    });
  }
}

void foundFamily(Player& player, const m_family_create_tos& ask) {
  require(player.role().base.family_id == 0, "已有帮会");
  require(player.vip() >= 3, "VIP达到3级或以上才可创建帮会");
  requireFreeName(player.server, ask.family_name);
  // After all the checks, so that a refused founding costs nothing.
  pay(player, {anyGold(1000)});
  // May move all families in memory. No reference to one taken earlier can be used from here on.
  Family& family = allFamilies(player.server).emplace_back();
  family.info = {.family_id = player.server.characters.newId(),
                 .level = 1,
                 .create_role_id = player.id(),
                 .owner_role_id = player.id(),
                 .create_time = player.now(),
                 .family_name = ask.family_name,
                 .create_role_name = player.name(),
                 .owner_role_name = player.name()};
  addMember(player, family, kLeader);
  // Sent after addMember, so that the family's info already shows the founder as a member.
  player.send(m_family_create_toc{.succ = true, .family_info = family.info});
  letAFriendFollow(player, family);
}

void applyToFamily(Player& player, const m_family_request_tos& ask) {
  Family& family = found(findFamily(player.server, ask.family_id));
  // Power is computed in 64 bits but the application holds 32, so it is capped instead of wrapping
  // round to a negative number.
  const auto power = static_cast<std::int32_t>(std::min<std::int64_t>(totalPower(player), INT32_MAX));
  // Of several applications at once, the first may have been accepted.
  if (player.role().base.family_id != 0) return;
  require(player.kept<FamilyWait>().end <= player.now(), Error::cooldown);
  require(player.level() >= family.joinLevel && power >= family.joinPower, "未达到入会条件");
  require(!std::ranges::count(family.applications, player.id(), &p_family_request::role_id), "已经申请过了");
  // Confirms the application only. Whoever is admitted at once gets the agreement as a second
  // message.
  player.send(m_family_request_toc{true, ask.family_id});
  // 0 switches automatic admission off. With 30, a player of level 30 gets in at once, provided he
  // has met the joining conditions above.
  const int admitted = family.info.auto_agree_min_level;
  if (isLedByNobody(player.server, family) || (admitted > 0 && player.level() >= admitted)) {
    addMember(player, family);
    letAFriendFollow(player, family);
    return player.send(m_family_agree_toc{.succ = true, .return_self = true});
  }
  family.applications.push_back({player.id(), static_cast<std::int16_t>(player.level()),
                                 static_cast<std::uint8_t>(player.category()), power, player.now(),
                                 player.name()});
  // Tells those with titles 1 to 3, the same who pass the check in decideApplications.
  for (Player* member : onlineMembers(player.server, family))
    if (memberOf(*member).title <= kElder) member->send(m_family_request_toc{false, ask.family_id});
}

/// Takes one application, or with 0 all, off the list and runs `decide` for each applicant.
void decideApplications(Player& manager, double roleId, const std::function<void(Player&, Family&)>& decide) {
  Family& family = familyOf(manager, kElder);
  // Goes through a copy, since each decision erases from the list itself.
  for (const p_family_request& application : std::vector(family.applications)) {
    if (roleId != 0 && application.role_id != roleId) continue;
    // Also reaches applicants who are offline by now.
    manager.server.visit(application.role_id, [&](Player& applicant) { decide(applicant, family); });
    // Erases by role, not by position, as the loop's copy and the list no longer match after the
    // first decision.
    std::erase_if(family.applications,
                  [&](const p_family_request& one) { return one.role_id == application.role_id; });
  }
}

void admitApplicants(Player& player, const m_family_agree_f_tos& ask) {
  decideApplications(player, ask.target_role_id,
                     [](Player& applicant, Family& family) { addMember(applicant, family); });
  // Returns the id that was asked for, so 0 when all were admitted.
  player.send(m_family_agree_f_toc{ask.target_role_id});
}

void refuseApplicants(Player& player, const m_family_refuse_f_tos& ask) {
  decideApplications(player, ask.target_role_id, [](Player& applicant, Family& family) {
    applicant.send(
        m_family_refuse_f_toc{.family_id = family.info.family_id, .family_name = family.info.family_name});
  });
  // The applicants got the name of the family; this one is the manager's own confirmation.
  player.send(m_family_refuse_f_toc{.return_self = true});
}

void inviteToFamily(Player& player, const m_family_invite_tos& ask) {
  Family& family = familyOf(player, kDeputy);
  Player* guest = player.server.online(ask.target_roleid);
  require(guest && guest->role().base.family_id == 0, "对方不在线或已有帮会");
  require(!hasBlocked(*guest, player.id()), "对方已将你加入黑名单");
  require(settingOf(*guest, SettingConstants::JUJUEBANGHUI) != 1, "对方拒绝帮会邀请");
  // Noted once, however often he is invited. The message goes out each time, so an invitation can
  // be repeated.
  if (!std::ranges::count(family.invited, guest->id())) family.invited.push_back(guest->id());
  guest->send(
      m_family_invite_toc{false, player.id(), family.info.family_id, player.name(), family.info.family_name});
  player.send(m_family_invite_toc{.return_self = true});
}

void acceptInvitation(Player& player, const m_family_agree_tos& ask) {
  Family& family = found(findFamily(player.server, ask.family_id));
  // Checks and uses up the invitation in one step: erase returns how many it removed, and 0 means
  // that there was none.
  require(std::erase(family.invited, player.id()), "邀请已失效");
  addMember(player, family);
  player.send(m_family_agree_toc{.succ = true, .return_self = true});
}

// --- The own family ---

void sendOwnFamily(Player& player, const m_family_self_tos&) {
  Family& family = familyOf(player);
  // Levels in the member list are copies. They are refreshed here for those online, before the
  // whole list is sent.
  for (Player* member : onlineMembers(player.server, family))
    memberOf(*member).role_level = static_cast<std::int16_t>(member->level());
  // The edits go out as the number left: 3 - 1 = 2 after the first. The member limit comes from
  // the table's row for the family's level.
  player.send(m_family_self_toc{
      .succ = true,
      .takeout_limit_grade = static_cast<std::uint8_t>(family.takeoutGrade),
      .pri_notice_times =
          static_cast<std::uint8_t>(kNoticeEditsADay - player.today<FamilyNoticeEdits>().used),
      .max_count = static_cast<std::int16_t>(gameconfig::family.at(family.info.level).member_limit),
      .family_info = family.info});
}

void markOnline(Player& player, bool online) {
  if (!findFamily(player.server, player.role().base.family_id)) return;
  p_family_member_info& member = memberOf(player);
  member.online = online;
  // Set at logout too, so for somebody who is away it is the time he was last there.
  member.last_login_time = player.now();
  tellFamily(player.server, familyOf(player), m_family_update_member_toc{member});
}

/// His name or level has changed.
void updateMember(Player& player) {
  Family* family = findFamily(player.server, player.role().base.family_id);
  if (!family) return;
  p_family_member_info& member = memberOf(player);
  member.role_name = player.name();
  member.role_level = static_cast<std::int16_t>(player.level());
  // The leader's name is stored a second time in the family's info, which the list of families
  // shows.
  if (family->info.owner_role_id == player.id()) family->info.owner_role_name = player.name();
  tellFamily(player.server, *family, m_family_update_member_toc{member});
}

// The edits are counted with the player and not with the family, so a new leader has his own three
// for the day.
void editNotice(Player& player, const m_family_update_pri_notice_tos& ask) {
  Family& family = familyOf(player, kLeader);
  require(player.today<FamilyNoticeEdits>().used < kNoticeEditsADay, "编辑公告次数不足");
  ++player.today<FamilyNoticeEdits>().used;
  family.info.private_notice = ask.content;
  player.send(m_family_update_pri_notice_toc{.succ = true, .return_self = true, .content = ask.content});
}

void renameFamily(Player& player, const m_family_rename_tos& ask) {
  Family& family = familyOf(player, kLeader);
  requireFreeName(player.server, ask.family_name);
  family.info.family_name = ask.family_name;
  // The family's name is also in each member's own record. Offline members are visited too, or
  // they would come back with the old one.
  for (const auto& member : family.info.members)
    player.server.visit(member.role_id, [&](Player& one) { showFamily(one, &family); });
  player.send(m_family_rename_toc{.succ = true});
}

/// Another member, whose title is lower than the player's.
p_family_member_info& subordinate(Player& player, double roleId, int lowestTitle) {
  // `lowestTitle` is what the player himself needs. The comparison is strict: a deputy (2) reaches
  // an elder (3) but not another deputy, and nobody reaches himself.
  p_family_member_info& member = found(findMember(familyOf(player, lowestTitle), roleId));
  require(memberOf(player).title < member.title, "您的职位不足");
  return member;
}

void appointMember(Player& player, const m_family_set_title_tos& ask) {
  p_family_member_info& member = subordinate(player, ask.role_id, kElder);
  const int mine = memberOf(player).title;
  // The new title must stay below the player's own: an elder (3) can give 4 or 5. Nobody becomes
  // leader this way, since that would need a title below 1; makeLeader does it.
  require(ask.title > mine && ask.title <= kMember, "您的职位不足");
  // The exchange sets the new title and hands the old one to the log, followed by the new title
  // and that of the player who appointed.
  logEvent(player.server, familyOf(player), FamilyEvent::appointed, member,
           {std::exchange(member.title, ask.title), ask.title, mine});
  tellFamily(player, familyOf(player),
             m_family_set_title_toc{.succ = true, .role_id = ask.role_id, .title = ask.title});
}

// --- Leaving ---

void removeMember(Server& server, Family& family, double roleId) {
  // Has to come first: the handlers still look for his family, as the delivery of guardian rewards
  // does, and would be refused once he is off the list.
  server.visit(roleId, [](Player& member) { happen(member, LeavingFamily{}); });
  std::erase_if(family.info.members, [&](const auto& member) { return member.role_id == roleId; });
  // The count is kept beside the list and must change with it.
  --family.info.cur_members;
  // Last, as it clears the family from the character's own record, by which the handlers above
  // find it.
  server.visit(roleId, [](Player& former) { showFamily(former, nullptr); });
}

void leaveFamily(Player& player, const m_family_leave_tos&) {
  Family& family = familyOf(player);
  require(memberOf(player).title != kLeader, "会长不能退出帮会");
  // Log and message come before the removal: the entry needs his member record, and he himself is
  // to get the message as one of the family.
  logEvent(player.server, family, FamilyEvent::left, memberOf(player));
  tellFamily(player, family, m_family_leave_toc{.succ = true, .role_id = player.id()});
  player.kept<FamilyWait>().end = player.now() + kWaitAfterLeaving;
  removeMember(player.server, family, player.id());
}

void expelMember(Player& player, const m_family_fire_tos& ask) {
  Family& family = familyOf(player);
  // Without its starter a vote is lost, so a leader could otherwise end it by expelling him. With
  // no vote running the starter is 0.
  require(ask.role_id != family.impeachment.starter, "弹劾进行中，不能踢出发起人");
  // The rights are checked here, inside the arguments: subordinate refuses before anything is
  // logged, told or removed.
  logEvent(player.server, family, FamilyEvent::expelled, subordinate(player, ask.role_id, kDeputy),
           {memberOf(player).title});
  tellFamily(player, family, m_family_fire_toc{.succ = true, .role_id = ask.role_id});
  removeMember(player.server, family, ask.role_id);
}

// The id is taken by value, because callers pass it out of the very family that is erased.
// Afterwards the families behind it have moved up, so references to them are no longer good
// either.
void endFamily(Server& server, double id) {
  // With the default lifetime of 0 the packets end whatever their age, and what is left in them
  // goes back while the family still exists.
  returnPackets(server, *findFamily(server, id));
  std::erase_if(allFamilies(server), [&](const Family& family) { return family.info.family_id == id; });
}

void dismissFamily(Player& player, const m_family_dismiss_tos&) {
  Family& family = familyOf(player, kLeader);
  requireNoVote(family);
  // While the members are still listed, or nobody would hear of it.
  tellFamily(player, family, m_family_dismiss_toc{});
  // Each round takes the last member, the leader included, until the list is empty. It ends
  // because removeMember always erases the one it is given.
  while (!family.info.members.empty())
    removeMember(player.server, family, family.info.members.back().role_id);
  endFamily(player.server, family.info.family_id);
}

// --- Impeachment ---

enum Voting : std::uint8_t { kStartVoting = 1, kVote, kVotingState };

// The player's own vote is 0 for none, 1 for agreed and 2 against: one entry in `against` makes 0
// + 2 * 1 = 2. The code relies on nobody being in the lists twice, which impeach sees to.
m_family_impeachment_toc impeachmentFor(Player& player, const Family::Impeachment& running,
                                        std::uint8_t type) {
  const auto votes = [&](const std::vector<double>& side) { return std::ranges::count(side, player.id()); };
  return {true,
          type,
          static_cast<std::int16_t>(running.agree.size()),
          static_cast<std::int16_t>(running.against.size()),
          static_cast<std::uint8_t>(votes(running.agree) + 2 * votes(running.against)),
          running.endTime};
}

void impeach(Player& player, const m_family_impeachment_tos& ask) {
  Family& family = familyOf(player);
  Family::Impeachment& running = family.impeachment;
  if (ask.type == kStartVoting) {
    // One vote at a time, and not by the leader against himself.
    require(running.endTime == 0 && memberOf(player).title != kLeader, "现在不能发起弹劾");
    // Deputies start a vote for free; elders and lower titles pay 200 gold. The payment comes
    // before the vote is set up, so who can't pay starts none.
    if (memberOf(player).title != kDeputy) pay(player, {gold(200)});
    // Begins with empty lists. Starting isn't voting: the starter has to cast his own vote
    // separately.
    running = {.endTime = player.now() + kVotingTime, .starter = player.id()};
  }
  // Placed after the start, so that a vote begun just now passes and is answered like the others.
  require(running.endTime != 0, "当前没有进行中的弹劾");
  if (ask.type == kVote) {
    // Being in either list counts as having voted, so a vote can't be changed or repeated.
    require(impeachmentFor(player, running, kVote).my_vote == 0, "你已经投过票了！");
    (ask.vote == 1 ? running.agree : running.against).push_back(player.id());
  }
  const m_family_impeachment_toc reply = impeachmentFor(player, running, ask.type);
  // A mere question about the state is answered to the asker alone; a start or a vote is told to
  // the whole family.
  ask.type == kVotingState ? player.send(reply) : tellFamily(player, family, reply);
}

void endImpeachments(Server& server, const ServerSecond&) {
  for (Family& family : allFamilies(server)) {
    if (family.impeachment.endTime == 0 || family.impeachment.endTime > server.now()) continue;
    // Taken out and cleared in one step, so the vote is over before its outcome is carried out and
    // the next second doesn't count it again.
    const Family::Impeachment ended = std::exchange(family.impeachment, {});
    const p_family_member_info* starter = findMember(family, ended.starter);
    // Needs more for than against: 3 to 3 fails, as does a vote in which nobody took part. It also
    // fails when the starter is no longer a member.
    const bool won = starter && ended.agree.size() > ended.against.size();
    if (won) {
      makeLeader(server, family, ended.starter);
      logEvent(server, family, FamilyEvent::impeached, *starter);
    }
    // Read after the decision, so it names the new leader or the one who has stayed.
    tellFamily(server, family,
               m_family_impeachment_result_toc{won, family.info.owner_role_id, family.info.owner_role_name});
  }
}

// --- Merging: the family of the lower level, or else the one that asked, joins the other ---

bool keepsTitles(const Family& asked, const Family& asking) { return asked.info.level >= asking.info.level; }
// Level 4 asking level 3 ends the asked family. At 3 against 3 the one that asked ends, because
// keepsTitles favours the asked family in a tie.
Family& endedBy(Family& asking, Family& asked) { return keepsTitles(asked, asking) ? asking : asked; }

void mergeFamilies(Server& server, Family& asking, Family& asked) {
  Family &ended = endedBy(asking, asked), &kept = &ended == &asking ? asked : asking;
  // What they get for leaving may be contribution, which they take along.
  for (const p_family_member_info& member : std::vector(ended.info.members))
    server.visit(member.role_id, [](Player& leaving) { happen(leaving, LeavingFamily{}); });
  // A second pass, begun when all handlers are done, so that the records copied here include what
  // they have added.
  for (p_family_member_info member : ended.info.members) {
    // Everybody starts as a plain member, the former leader too, so the family that stays has one
    // leader as before.
    member.title = kMember;
    kept.info.members.push_back(member);
    ++kept.info.cur_members;
    server.visit(member.role_id, [&](Player& moved) { showFamily(moved, &kept); });
  }
  // Besides the members only the depot is carried over here; endFamily sends the red packets back.
  kept.depot.insert(kept.depot.end(), ended.depot.begin(), ended.depot.end());
  tellFamily(server, kept, m_family_merge_agree_toc{kept.info.family_id});
  // Must be last. The erasure may shift the list, after which neither `kept` nor `ended` can be
  // used.
  endFamily(server, ended.info.family_id);
}

void tellOfMerge(Player& leader, const Family& asking, bool keepsTitles) {
  leader.send(m_family_merge_req_toc{false, asking.info.family_id, keepsTitles, asking.info.family_name});
}

// What the leader is told is stored with the request, so that agreeToMerge can see whether it
// still holds.
void proposeMerge(Server& server, const Family& asking, Family& asked) {
  const Family::MergeRequest request{asking.info.family_id, keepsTitles(asked, asking)};
  asked.merges.push_back(request);
  // A leader who is away hears of it from tellWhatWaits when he logs in.
  if (Player* leader = server.online(asked.info.owner_role_id))
    tellOfMerge(*leader, asking, request.keepsTitles);
}

void askToMerge(Player& player, const m_family_merge_req_tos& ask) {
  Family &mine = familyOf(player, kLeader), &other = found(findFamily(player.server, ask.target_family_id));
  require(&mine != &other, Error::badRequest);
  const bool isAgreed = isLedByNobody(player.server, other);
  if (isAgreed) {
    const Family& ended = endedBy(mine, other);
    // A family without a leader's character agrees to take in the other. It agrees to its own end
    // only when it has no players.
    require(&ended == &mine || !hasPlayers(player.server, ended), "对方帮会不同意合帮");
    requireNoVote(ended);
  }
  // Before the merger, which may end the player's family and leave `mine` without an object.
  player.send(m_family_merge_req_toc{.return_self = true});
  if (isAgreed) return mergeFamilies(player.server, mine, other);
  // A family that asks again while its request waits adds no second one, and the first keeps what
  // the leader was told.
  if (!std::ranges::count(other.merges, mine.info.family_id, &Family::MergeRequest::family))
    proposeMerge(player.server, mine, other);
}

/// Once a family has risen, the leaders no longer mean the same. Then the one whose family would now end is
/// asked anew.
void agreeToMerge(Player& player, const m_family_merge_agree_tos& ask) {
  Family &mine = familyOf(player, kLeader), &asking = found(findFamily(player.server, ask.family_id));
  const auto request = std::ranges::find(mine.merges, ask.family_id, &Family::MergeRequest::family);
  require(request != mine.merges.end(), "合帮请求已失效");
  // Asked at level 3 by a family of level 3, the leader was told that his stays. If the other has
  // risen to 4 since, `keeps` is false and his own would end.
  const bool told = request->keepsTitles, keeps = keepsTitles(mine, asking);
  if (told == keeps) {
    const Family& ended = endedBy(asking, mine);
    if (ended.impeachment.endTime != 0) tellOfMerge(player, asking, told);  // he can agree after the vote
    // Refuses before the request is erased, so it is still there after the vote.
    requireNoVote(ended);
  }
  // Erased before either way goes on: a merger may end this family, and a new proposal adds a
  // request of its own to this list.
  mine.merges.erase(request);
  if (told == keeps) return mergeFamilies(player.server, asking, mine);
  // In the example above this leader is asked once more, now with the true outcome. If instead he
  // was told that his family ends, say at 3 against 4, and it has risen to 5, the other leader is
  // asked, as his would end now.
  keeps ? askToMerge(player, {ask.family_id}) : proposeMerge(player.server, asking, mine);
}

/// What was decided or asked while the player was away.
void tellWhatWaits(Player& player) {
  const Family* family = findFamily(player.server, player.role().base.family_id);
  if (!family) return;
  if (family->impeachment.endTime != 0)
    player.send(impeachmentFor(player, family->impeachment, kVotingState));
  // The state of a vote concerns every member, but only the leader can answer requests to merge.
  if (family->info.owner_role_id != player.id()) return;
  // A family that asked may have ended since. Its request stays in the list but isn't shown.
  for (const Family::MergeRequest& request : family->merges)
    if (const Family* asking = findFamily(player.server, request.family))
      tellOfMerge(player, *asking, request.keepsTitles);
}

void joinLargestFamily(Player& player, int title) {
  // Takes the first family of the list, whatever its size, and needs at least one to exist.
  Family& family = allFamilies(player.server).at(0);
  // A leader's title (1) is first narrowed to deputy (2), and makeLeader then does the change, so
  // that there aren't two leaders. Numbers above 5 become plain member.
  addMember(player, family, std::clamp<int>(title, kDeputy, kMember));
  if (title == kLeader) makeLeader(player.server, family, player.id());
  addContribution(player, 50000);
}

const Answers familyMembers = {
    command("family-recommend",
            [](Player& player, const Words&) {
              m_family_recommend_toc push;
              for (const Family& family : allFamilies(player.server))
                push.list.push_back({family.info.family_id, family.info.family_name});
              player.send(push);
            }),
    on(listFamilies),
    on(foundFamily, refusedIn<m_family_create_toc>),
    on(applyToFamily),
    on([](Player& player, const m_family_apply_list_tos&) {
      player.send(m_family_apply_list_toc{familyOf(player).applications});
    }),
    on(admitApplicants),
    on(refuseApplicants),
    on([](Player& player, const m_family_auto_agree_tos& ask) {
      familyOf(player, kLeader).info.auto_agree_min_level = ask.auto_agree_min_level;
      player.send(m_family_auto_agree_toc{});
    }),
    on([](Player& player, const m_family_join_setting_tos& ask) {
      // One request serves for reading and writing. Any member may read with level 0, but setting
      // the conditions takes a deputy.
      Family& family = familyOf(player, ask.level > 0 ? kDeputy : kMember);
      if (ask.level > 0) family.joinLevel = ask.level, family.joinPower = ask.power;
      player.send(m_family_join_setting_toc{family.joinLevel, family.joinPower});
    }),
    on(inviteToFamily),
    on(acceptInvitation),
    whenCompanionHears([](Player& companion, const m_family_invite_toc& invitation) {
      // The confirmation to the one who invited is the same message with `return_self` set, and
      // mustn't be taken for an invitation.
      if (!invitation.return_self) companion.ask(m_family_agree_tos{invitation.family_id});
    }),
    on(sendOwnFamily, refusedIn<m_family_self_toc>),
    whenLoggedIn([](Player& player) {
      markOnline(player, true);
      tellWhatWaits(player);
    }),
    whenLoggingOut([](Player& player) { markOnline(player, false); }),
    on([](Player& player, const m_family_note_tos&) {
      player.send(m_family_note_toc{familyOf(player).logs});
    }),
    when([](Player& player, const Renamed&) { updateMember(player); }),
    when([](Player& player, const LevelChanged&) { updateMember(player); }),
    on(editNotice, refusedIn<m_family_update_pri_notice_toc>),
    on([](Player& player, const m_family_update_pub_notice_tos& ask) {
      // Unlike the private notice, this isn't counted against the edits of the day.
      familyOf(player, kLeader).info.public_notice = ask.content;
      player.send(m_family_update_pub_notice_toc{.succ = true, .return_self = true, .content = ask.content});
    }),
    on(renameFamily, refusedIn<m_family_rename_toc>),
    on(appointMember, refusedIn<m_family_set_title_toc>),
    on(
        [](Player& player, const m_family_set_owner_tos& ask) {
          // subordinate makes sure that the player is leader and that the successor is another
          // member of his family.
          makeLeader(player.server, familyOf(player), subordinate(player, ask.role_id, kLeader).role_id);
        },
        refusedIn<m_family_set_owner_toc>),
    on([](Player& player, const m_family_set_realtime_talk_tos& ask) {
      subordinate(player, ask.target_role_id, kLeader).is_realtime_talk = ask.status;
      tellFamily(player.server, familyOf(player),
                 m_family_set_realtime_talk_toc{ask.status, ask.target_role_id});
    }),
    on(leaveFamily, refusedIn<m_family_leave_toc>),
    on(expelMember, refusedIn<m_family_fire_toc>),
    on(dismissFamily),
    on(impeach),
    when(endImpeachments),
    on(askToMerge),
    on(agreeToMerge),
    on([](Player& player, const m_family_merge_refuse_tos& ask) {
      // Only drops the request; nothing is sent from here to the family that asked.
      std::erase_if(familyOf(player, kLeader).merges,
                    [&](const Family::MergeRequest& one) { return one.family == ask.family_id; });
    }),
    command("family [TITLE]",
            [](Player& player, const Words& words) { joinLargestFamily(player, words.number(0, kMember)); }),
    // Where the server is peopled for playing. Tests choose for themselves whether he has a family.
    when([](Player& player, const BecomingVeteran& who) {
      if (who.companion || !player.server.options.companionsInTown) return;
      joinLargestFamily(player, kDeputy);
      // One who takes part in what the family shares.
      if (Player& friendly = player.server.companion(); friendly.role().base.family_id == 0)
        joinLargestFamily(friendly, kMember);
    }),
    command("family-applicants",
            [](Player& player, const Words&) {
              // They apply like players, so the conditions for joining hold, and those who have a
              // family are passed over by applyToFamily.
              for (Player* companion : player.server.companions())
                companion->ask(m_family_request_tos{familyOf(player).info.family_id});
            }),
};

}  // namespace
}  // namespace practice

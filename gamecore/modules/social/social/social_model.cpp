/*
 * Holds the social state of the player and announces its changes. Methods that take a reply first
 * change a list, then restore its order and only then raise an event or emit a signal, so a
 * listener that reads back through the getters finds the finished state. Friend lists are replaced
 * whole by setList, while members, requests and mail headers can also change one at a time.
 * Deleting mail takes two steps: setTempDelList marks the ids when the request leaves, and delMail
 * drops them when the reply comes.
 */
#include "gamecore/modules/social/social/social_model.h"

#include <algorithm>
#include <limits>

#include "gamecore/stores/my_role.h"

namespace {

constexpr std::size_t mostPending = 50;  // search results, applications and team requests, each

template <class Entry>
bool holdsRole(const std::vector<Entry>& entries, double roleId) {
  return std::ranges::find(entries, roleId, &Entry::role_id) != entries.end();
}

/// False when the player is listed already.
bool putInFront(SocialModel::Friends& list, const p_friend_info& entry) {
  // A known player keeps his old entry and place, and the caller announces nothing.
  if (holdsRole(list, entry.role_id)) return false;
  list.insert(list.begin(), entry);
  // With 50 entries the insertion makes 51, and the oldest, at the back, goes.
  if (list.size() > mostPending) list.pop_back();
  return true;
}

void dropRequestsLike(std::vector<p_team_request>& requests, const p_team_request& request) {
  // Copies, since `request` may be one of the list's.
  std::erase_if(requests, [roleId = request.role_id, type = request.type](const p_team_request& one) {
    // The type counts too, so an invitation and an application from the same player can stand side
    // by side.
    return one.role_id == roleId && one.type == type;
  });
}

// The title of a returned letter is composed here from its sender; other kinds keep the title they
// came with.
void nameRefusal(p_letter_simple_info& header) {
  if (header.type == MailKind::REFUSE) header.title = header.sender + "给您的退信";
}

}  // namespace

// --- Friends ---

const SocialModel::Friends& SocialModel::getFriendListByType(int type) const {
  // Static because a reference to it is returned and has to outlive the call.
  static const Friends nobody;
  // The types 1 to 3 lie at the indexes 0 to 2.
  return isList(type) ? lists_[type - 1] : nobody;
}

SocialModel::Headcount SocialModel::getFriendListNum(int type) const {
  const Friends& list = getFriendListByType(type);
  return {static_cast<int>(std::ranges::count_if(list, &p_friend_info::is_online)),
          static_cast<int>(list.size())};
}

int SocialModel::getMyLevelRankInList(int type) const {
  // No place is counted on the blacklist; the answer is the same as for an empty list.
  if (type == FriendList::BLACK) return 1;
  const auto isAbove = [](const p_friend_info& other) { return other.level > myRole.level; };
  // Only higher levels count, so equals share a place. At level 50, among friends of 60, 55, 50
  // and 40, two are above and the player is third.
  return 1 + static_cast<int>(std::ranges::count_if(getFriendListByType(type), isAbove));
}

bool SocialModel::isOnList(int type, double roleId) const {
  return holdsRole(getFriendListByType(type), roleId);
}

// The type must be checked by the caller, since it becomes an index without a test.
void SocialModel::setList(int type, Friends entries) {
  // The pair compares the online flag before the level, so a friend online at level 30 stands
  // before one offline at 90. The stable sort leaves equals in the order in which they came.
  std::ranges::stable_sort(entries, std::greater(),
                           [](const p_friend_info& one) { return std::pair(one.is_online, one.level); });
  lists_[type - 1] = std::move(entries);
}

void SocialModel::initFriendList(const m_friend_list_toc& reply) {
  setList(FriendList::FRIEND, reply.friend_list);
  setList(FriendList::ENEMY, reply.enemy_list);
  setList(FriendList::BLACK, reply.black_list);
  Dispatcher::dispatchEvent(EventType::GET_FRIENDLIST_SUCCESS);
}

void SocialModel::addFriendList(const m_friend_add_toc& reply) {
  if (isList(reply.type)) setList(reply.type, reply.update_list);
  // Has to follow setList, because checkFriend reads the friend list that has just been replaced.
  // Whoever is on it now is no longer a candidate.
  if (reply.type == FriendList::FRIEND)
    for (Friends* candidates : {&searchResults, &applyFriendList})
      std::erase_if(*candidates, [this](const p_friend_info& one) { return checkFriend(one.role_id); });
  Dispatcher::dispatchEvent(EventType::ADD_FRIEND_SUCCESS);
}

std::vector<SocialModel::ListMove> SocialModel::takeArrivals() {
  // Brings those who have arrived to the front, keeping the order, and returns the range of those
  // still waiting. With A, B and C noted and B not yet there, the order becomes A, C, B; A and C
  // are handed out and B stays. Each move is removed as it is handed out, so its deletion is not
  // asked for twice.
  const auto waiting = std::ranges::stable_partition(
      listMoves, [this](const ListMove& move) { return isOnList(move.to, move.role_id); });
  std::vector<ListMove> arrived(listMoves.begin(), waiting.begin());
  listMoves.erase(listMoves.begin(), waiting.begin());
  return arrived;
}

void SocialModel::delFriendList(const m_friend_del_toc& reply) {
  if (isList(reply.type))
    std::erase_if(lists_[reply.type - 1], [&](const auto& one) { return one.role_id == reply.role_id; });
  // Raised even if nobody was removed; listeners get the reply to see whom it names.
  Dispatcher::dispatchEvent(EventType::DELETE_FRIEND_SUCCESS, reply);
}

void SocialModel::addSearchResult(const p_friend_info& found) {
  if (putInFront(searchResults, found)) Dispatcher::dispatchEvent(EventType::SEARCH_FRIEND_SUCCESS);
}

void SocialModel::addApplication(const p_friend_info& applicant) {
  if (putInFront(applyFriendList, applicant))
    Dispatcher::dispatchEvent(EventType::RECEIVE_OTHER_APPLY_FRIEND);
}

// --- The team ---

const p_team_role* SocialModel::getTeamLeaderInfo() const {
  // The pointer leads into members_, so it must not be kept across a change of the team.
  const auto leader = std::ranges::find_if(members_, &p_team_role::is_leader);
  return leader == members_.end() ? nullptr : &*leader;
}

bool SocialModel::isTeamLeader() const {
  const p_team_role* leader = getTeamLeaderInfo();
  return leader && leader->role_id == myRole.role_id;
}

bool SocialModel::isInMyteam(double roleId) const { return holdsRole(members_, roleId); }

// Moves the leader to the front and leaves the others in their order.
void SocialModel::sortTeamList() { std::ranges::stable_partition(members_, &p_team_role::is_leader); }

void SocialModel::updateTeamMemberList(std::vector<p_team_role> members) {
  members_ = std::move(members);
  sortTeamList();
  team_member_list.emit();
}

// A known member is replaced where he stands. Without `sort` a new one stays at the end, and a
// change of leader does not move anybody.
void SocialModel::addTeamMember(const p_team_role& member, bool sort) {
  const auto known = std::ranges::find(members_, member.role_id, &p_team_role::role_id);
  if (known != members_.end())
    *known = member;
  else
    members_.push_back(member);
  if (sort) sortTeamList();
  team_member_list.emit();
}

void SocialModel::delTeamMember(double roleId) {
  // No signal when the player was not a member, since nothing has changed.
  if (std::erase_if(members_, [&](const p_team_role& one) { return one.role_id == roleId; }))
    team_member_list.emit();
}

void SocialModel::updateTeamNearbyList(std::vector<p_team_nearby> teams) {
  std::erase_if(teams, [](const p_team_nearby& team) { return team.team_id == myRole.team_id; });
  nearbyTeams_ = std::move(teams);
  team_nearby_list.emit();
}

void SocialModel::updateTeamNotifyList(std::vector<p_team_request> requests) {
  requests_ = std::move(requests);
  team_notify_list.emit();
}

void SocialModel::addTeamNotify(const p_team_request& request) {
  dropRequestsLike(requests_, request);  // one who keeps asking must not push the others out
  // Checked after the older request of the same kind is gone: at 50, a repeated one leaves 49 and
  // nobody is pushed out. Only a new one costs the oldest its place.
  if (requests_.size() >= mostPending) requests_.erase(requests_.begin());
  requests_.push_back(request);
  team_notify_list.emit();
}

void SocialModel::delTeamNotify(const p_team_request& request) {
  // `request` may have been an element of the list, so it must not be read after this.
  dropRequestsLike(requests_, request);
  team_notify_list.emit();
}

// --- Mail ---

bool SocialModel::checkMailNotify() const { return std::ranges::any_of(headers_, needsAttention); }

void SocialModel::announceMails(TableChange change) {
  simple_mail_list.emit(change);
  Dispatcher::dispatchEvent(EventType::NOTIFY_UPDATE_SIMPLE_MAIL);
}

void SocialModel::updateSimpleMailList(std::vector<p_letter_simple_info> letters) {
  headers_ = std::move(letters);
  // The titles are set and the order made before anything is announced, so no view shows a raw
  // header.
  std::ranges::for_each(headers_, nameRefusal);
  sortMail();
  announceMails(TABLE_ADD);
  // Cleared last, so that listeners to the announcement can still tell that this list follows a
  // taking of attachments.
  isUpdateByGetReward = false;
}

void SocialModel::sortMail() {
  // Only unread is below read, so read and taken mails rank alike. An unread mail sent at 100
  // comes before a read one sent at 200; for equal times the higher id goes first.
  std::ranges::sort(headers_, std::greater(), [](const p_letter_simple_info& header) {
    return std::tuple(header.state < MailState::read, header.send_time, header.id);
  });
}

void SocialModel::addMail(const p_letter_simple_info& header) {
  // A full box takes no further header. The 101st mail is only counted, and nothing is announced.
  if (headers_.size() >= mostMails) {
    if (mail_remain_num < std::numeric_limits<int>::max()) ++mail_remain_num;
    return;
  }
  // Put in front before sorting, so that the stable sort leaves it ahead of others with the same
  // send_time.
  nameRefusal(*headers_.insert(headers_.begin(), header));
  std::ranges::stable_sort(headers_, std::greater(), &p_letter_simple_info::send_time);
  announceMails(TABLE_ADD);
}

int SocialModel::delMail(const std::vector<std::int32_t>& kept) {
  const auto deleted = std::erase_if(headers_, [&](const p_letter_simple_info& header) {
    // Erasing the mark is part of the test, so a mail goes only if it was marked, and its mark
    // goes with it. With 4, 5 and 6 marked and 5 kept by the server, 4 and 6 are dropped and the
    // result is 2.
    return std::ranges::count(kept, header.id) == 0 && doomed_.erase(header.id) > 0;
  });
  announceMails(TABLE_REMOVE);
  return static_cast<int>(deleted);
}

void SocialModel::updateMailInfo(const p_letter_info& mail) {
  mail_ = mail;
  mail_info.emit();
  for (p_letter_simple_info& header : headers_) {
    // Id and table must both match. A mail that is read or taken already keeps its state, and then
    // only mail_info is emitted.
    if (header.id != mail.id || header.table != mail.table || header.state != MailState::unread) continue;
    header.state = MailState::read;
    return Dispatcher::dispatchEvent(EventType::NOTIFY_UPDATE_SIMPLE_MAIL);
  }
}

void SocialModel::updateRecvMailGoods(const m_letter_accept_goods_toc& reply) {
  // The goods are written to the mail that was opened last, and its id leads to the header below.
  mail_.goods_take = reply.goods_take;
  mail_.goods_list = reply.goods_list;
  const auto header = std::ranges::find(headers_, mail_.id, &p_letter_simple_info::id);
  // The header loses its mark only when nothing is left to take; with goods remaining it still
  // needs attention.
  if (reply.goods_list.empty() && header != headers_.end()) header->is_have_goods = false;
  announceMails(TABLE_REMOVE);
  // Asks for the whole list again, whose arrival ends isUpdateByGetReward.
  Dispatcher::dispatchEvent(EventType::REQUEST_RECEIVE_MAIL);
}

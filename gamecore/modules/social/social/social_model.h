// The player's friends, enemies and blacklist, team and mail box. Lists of friends announce their changes
// with the events of social_events.h, the others with the signals here.
#pragma once
#include <array>
#include <set>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/social/social/social_events.h"

namespace MailKind {
enum : int { PRIVATE = 0, FAMILY = 1, SYSTEM = 2, REFUSE = 3, GM = 4 };
}
namespace MailState {
enum : int { unread = 1, read = 2, taken = 3 };
}

class SocialModel : public BaseModel<SocialModel> {
 public:
  using Friends = std::vector<p_friend_info>;

  // --- Friends, enemies and the blacklist. `type` is a FriendList; any other names an empty list. ---

  /// Those who are online first, then by falling level.
  const Friends& getFriendListByType(int type) const;
  struct Headcount {
    int online, total;
  };
  Headcount getFriendListNum(int type) const;
  /// The player's place by level among friends or enemies, from 1.
  int getMyLevelRankInList(int type) const;
  bool checkFriend(double roleId) const { return isOnList(FriendList::FRIEND, roleId); }
  bool checkEnemy(double roleId) const { return isOnList(FriendList::ENEMY, roleId); }
  bool checkInBlack(double roleId) const { return isOnList(FriendList::BLACK, roleId); }

  void initFriendList(const m_friend_list_toc& reply);
  void addFriendList(const m_friend_add_toc& reply);
  void delFriendList(const m_friend_del_toc& reply);

  /// Players found by name, and players who added this one as a friend. The newest first, each once, until
  /// the server has made them friends. It keeps no applications itself.
  Friends searchResults, applyFriendList;
  void addSearchResult(const p_friend_info& found);
  void addApplication(const p_friend_info& applicant);

  /// Off: the next reply about a list shows no tip, as the second half of a move to another list.
  bool showTips = true;
  /// A player leaves the one list when he stands on the other, which may be full.
  struct ListMove {
    double role_id;
    int from, to;  // each a FriendList
  };
  std::vector<ListMove> listMoves;
  /// Those who have arrived on their new list.
  std::vector<ListMove> takeArrivals();

  // --- The team ---

  /// The leader first; empty outside a team.
  const std::vector<p_team_role>& getTeamMemberList() const { return members_; }
  const p_team_role* getTeamLeaderInfo() const;
  bool isTeamLeader() const;
  bool isInMyteam(double roleId) const;
  void updateTeamMemberList(std::vector<p_team_role> members);
  /// Replaces a member who is known already.
  void addTeamMember(const p_team_role& member, bool sort);
  void delTeamMember(double roleId);
  Signal<> team_member_list;
  double thrownOutBy = 0;  // the leader of the last team that ended against the player's will

  /// Without the player's own.
  const std::vector<p_team_nearby>& getTeamNearbyList() const { return nearbyTeams_; }
  void updateTeamNearbyList(std::vector<p_team_nearby> teams);
  Signal<> team_nearby_list;

  /// Applications and invitations that wait for an answer, the oldest first.
  const std::vector<p_team_request>& getTeamNotifyList() const { return requests_; }
  void updateTeamNotifyList(std::vector<p_team_request> requests);
  void addTeamNotify(const p_team_request& request);
  void delTeamNotify(const p_team_request& request);
  Signal<> team_notify_list;

  // --- Mail ---

  static constexpr std::size_t mostMails = 100;

  const std::vector<p_letter_simple_info>& getSimpleMailList() const { return headers_; }
  static bool needsAttention(const p_letter_simple_info& header) {
    return header.state == MailState::unread || header.is_have_goods;
  }
  bool checkMailNotify() const;
  void updateSimpleMailList(std::vector<p_letter_simple_info> letters);
  /// Unread first, then the newest.
  void sortMail();
  void addMail(const p_letter_simple_info& header);
  /// The player has asked to delete these mails, and the request has left.
  void setTempDelList(const std::vector<std::int32_t>& mailIds) {
    doomed_.insert(mailIds.begin(), mailIds.end());
  }
  /// Whatever was asked on a line that was lost.
  void forgetDeletions() { doomed_.clear(); }
  /// Drops the marked mails except those that the server kept, and says how many went.
  int delMail(const std::vector<std::int32_t>& kept);
  Signal<TableChange> simple_mail_list;

  /// The mail that was opened last.
  const p_letter_info& getMailInfo() const { return mail_; }
  void updateMailInfo(const p_letter_info& mail);
  void updateRecvMailGoods(const m_letter_accept_goods_toc& reply);
  Signal<> mail_info;

  int mail_remain_num = 0;  // mails that the server holds beyond the listed ones
  /// From a request for attachments until the list that follows it has been announced.
  bool isUpdateByGetReward = false;

 private:
  static bool isList(int type) { return type >= FriendList::FRIEND && type <= FriendList::BLACK; }
  bool isOnList(int type, double roleId) const;
  void setList(int type, Friends entries);
  void sortTeamList();
  void announceMails(TableChange change);

  std::array<Friends, 3> lists_;
  std::vector<p_team_role> members_;
  std::vector<p_team_nearby> nearbyTeams_;
  std::vector<p_team_request> requests_;
  std::vector<p_letter_simple_info> headers_;
  p_letter_info mail_;
  std::set<int> doomed_;
};

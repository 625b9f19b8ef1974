/*
 * Compares another player with the stores for friends, team and family and hands the fitting
 * entries to the base panel, which lays them out in the order of the offers and runs them.
 */
#include "gamecore/modules/social/social/menus/my_team_tips.h"

#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/stores/my_role.h"

namespace {

// The event is a template argument, so each instance is a plain function without captures, as the
// Work pointer demands.
template <Event<double>& event>
void raiseFor(const PlayerMenuSubject& other) {
  Dispatcher::dispatchEvent(event, other.role_id);
}

std::vector<PlayerActionPanel::Entry> fittingActions(const PlayerMenuSubject& other) {
  using namespace PlayerAction;
  using namespace FriendList;
  constexpr int deputyTitle = 2;
  const SocialModel& social = SocialModel::getInstance();
  const bool home = !CrossExpeditionModel::isInYuanYangDaoRule();
  const bool isFriend = social.checkFriend(other.role_id), isBlack = social.checkInBlack(other.role_id);
  // 0 means no team. Without the first test two players without a team would pass as team mates.
  const bool inMyTeam = myRole.team_id != 0 && other.team_id == myRole.team_id;
  const bool ledByMe = inMyTeam && social.isTeamLeader();
  // Titles up to 2 may recruit, and only players whose family_id is 0.
  const bool mayRecruit = FamilyModel::getInstance().getMyTitle() <= deputyTitle && other.family_id == 0;

  std::vector<PlayerActionPanel::Entry> entries;
  const auto offer = [&entries](bool fits, std::string_view label, Work work) {
    if (fits) entries.push_back({label, work});
  };
  // With home false, a stranger outside the team is left with two entries, whisper and the team
  // invitation. An offer that doesn't fit leaves no gap, since the panel places buttons by their
  // index.
  offer(home, "查看信息", lookUp);
  offer(true, "私聊", whisper);
  offer(home, "交易", trade);
  offer(home && !isFriend, "添加好友", addTo<FRIEND>);
  offer(isFriend, "删除好友", removeFrom<FRIEND>);
  offer(ledByMe, "踢出队伍", raiseFor<EventType::REQUEST_TEAM_KICK>);
  offer(ledByMe, "转让队长", raiseFor<EventType::REQUEST_TEAM_CHANGE_LEADER>);
  offer(!inMyTeam, "邀请入队", inviteToTeam);
  offer(home && mayRecruit, "邀请入会", raiseFor<EventType::YAOQING_JOIN_FAMILY>);
  offer(home && !isBlack, "拉入黑名单", addTo<BLACK>);
  offer(isBlack, "取消黑名单", removeFrom<BLACK>);
  offer(social.checkEnemy(other.role_id), "删除仇人", removeFrom<ENEMY>);
  return entries;
}

}  // namespace

MyTeamTips::MyTeamTips(const PlayerMenuSubject& subject)
    : PlayerActionPanel(subject, fittingActions(subject), {.baseHeight = 70, .rowHeight = 57}) {}

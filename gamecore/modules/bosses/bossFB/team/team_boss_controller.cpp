// Asks for and hears of boss teams, whose page is dormant, and leads from a chat link to a team.
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_view.h"
#include "gamecore/modules/bosses/bossFB/boss_page_window.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_model.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_view.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/stores/my_role.h"

namespace {

// Forwards the requests of the team pages to the server and turns its answers into model data and
// events. One message carries several kinds of news: used entries go to TeamBossModel, while team
// news has its passwords masked and its instance checked before it is sent on. A link from the
// chat opens the team page, or the hall while the teams are dormant. Instances without a row are
// logged and held back on these paths, since what follows looks up their row.
bool isKnownTeamBoss(int fbId) {
  if (!gameconfig::teamBoss[fbId]) Log::warn("bossFB", "team boss {} has no row and is skipped", fbId);
  return gameconfig::teamBoss[fbId] != nullptr;
}

void takeTeamBossEntries(const std::vector<p_k_v>& used) {
  auto& entries = TeamBossModel::getInstance().usedEntries;
  // The message replaces the whole record, so an instance it does not name has no used entries
  // afterwards. A negative count is stored as 0.
  entries.clear();
  for (const p_k_v& entry : used)
    if (isKnownTeamBoss(entry.key)) entries[entry.key] = std::max(entry.val, 0);
  // The entries must be complete by now, because those who hear of the change read them from the
  // model.
  BossFBModel::getInstance().updateTipNum();
  Dispatcher::dispatchEvent(EventType::TEAM_BOSS_FB_TIMES);
}

void takeTeamBossInfo(m_team_boss_info_toc info) {
  if (info.type == TeamBossInfo::entries) return takeTeamBossEntries(info.fb_times);
  // The server sends every team's password. None gets past this point.
  for (p_team_info& team : info.team_info) {
    // An empty password stays empty; a star there would make an open team look locked.
    if (!team.password.empty()) team.password = "*";
    // In a message about the own team or the list, the team that holds the player decides the
    // instance. Later kinds keep the fb_id they came with.
    if (std::ranges::count(team.roles, myRole.role_id, &p_team_role_info::role_id) &&
        info.type <= TeamBossInfo::teamList)
      info.fb_id = team.fb_id;
  }
  // An empty list is news too, as it clears what was shown. The other kinds need a first team with
  // a member in it, or they are dropped.
  if (info.type != TeamBossInfo::teamList && (info.team_info.empty() || info.team_info[0].roles.empty()))
    return;
  if (info.type <= TeamBossInfo::teamList && !isKnownTeamBoss(info.fb_id)) return;
  // Sent before the teams, so that a page which opens on it can still hear them.
  if (info.type == TeamBossInfo::ownTeam)
    Dispatcher::dispatchEvent(EventType::OPEN_TEAM_BOSS_SUB_VIEW, info.fb_id);
  Dispatcher::dispatchEvent(EventType::TEAM_BOSS_TEAMS, info);
}

/// The hall has no tab for teams, so while they sleep a link leads no further than the hall.
void followTeamLink(BossTeamLink link) {
  if (!Dormant::awake) return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSSFB_VIEW, {.index = 3});
  if (!BossFBView::mayOpen() || !isKnownTeamBoss(link.fb_id)) return;
  // Closed first, so that a page that is already open starts afresh with the instance and team of
  // the link.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE,
                            {.index = link.fb_id, .type = link.team_id});
}

struct TeamBossController : Feature {
  void init() override {
    // Generic, so that one handler fits the different request types of the events below.
    const auto send = [](const auto& request) { ProtoManager::send(request); };
    listen(EventType::REQUEST_TEAM_BOSS_INFO,
           [](int fbId) { ProtoManager::send(m_team_boss_info_tos{fbId}); });
    listen(EventType::REQUEST_TEAM_BOSS_CREATE, send);
    listen(EventType::REQUEST_TEAM_BOSS_JOIN, send);
    listen(EventType::REQUEST_TEAM_BOSS_KICK, send);
    listen(EventType::REQUEST_TEAM_BOSS_OP, send);
    listen(EventType::OPEN_BOSS_SUBVIEW_FROM_CHAT, followTeamLink);
    // Without an instance the request asks for the used entries, so the model is filled before a
    // page needs them.
    onGameEnter([] { ProtoManager::send(m_team_boss_info_tos{}); }, 0.5);

    on<m_team_boss_info_toc>(takeTeamBossInfo);
    on<m_team_boss_kick_toc>([](const m_team_boss_kick_toc& kick) {
      // Only the player's own removal matters here; news of another member's is ignored.
      if (kick.role_id != myRole.role_id) return;
      ui::showTip("你被请出了队伍！");
      Dispatcher::dispatchEvent(EventType::TEAM_BOSS_KICKED);
    });
    on<m_team_boss_op_toc>([](auto&) {});  // what it changes arrives as team information
    window<BossPageWindow<TeamBossView>>(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE,
                                         {.sheets = {"allPlist/teamBoss.plist"}, .dormant = true});
  }
};
const FeatureOf<TeamBossController> teamBossController{"bossFB"};

}  // namespace

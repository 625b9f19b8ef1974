// The replies of the cross-server battles, and the panels of their maps.
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_model.h"
#include "gamecore/modules/pvp/crossServer/cross_server_panels.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/role_score.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/util/clean_text.h"

namespace {

// Turns replies into records of CrossServerModel and then into events without data, on which the
// windows read the model again. Replies that need no record are handed on with their event or end
// in a notice. It also owns the side panel of the current map and the countdown to a contest
// fight.
class CrossServerController : public Feature {
  using Model = CrossServerModel;

  void init() override {
    // Drops a rewards window that is still waiting for its five seconds, so it does not open once
    // the stores have been renewed.
    hold(storesRenewed().listen([this] { rewardsDue_.end(); }));
    if (!Dormant::awake) return;
    listenToTeams();
    listenToMaps();
    listenToContest();
  }

  static Model& cross() { return Model::getInstance(); }
  static void raise(Event<>& event) { Dispatcher::dispatchEvent(event); }

  /// Owns a reply; a refusal is shown and goes no further.
  template <class Reply, class Work>
  void onGranted(Work work) {
    // The work is copied into the handler, which outlives this call, so what a lambda captures by
    // reference must live as long as the handler.
    on<Reply>([work](const Reply& reply) {
      if (Helper::errorHandler(reply.err_code)) work(reply);
    });
  }

  /// The same for a reply that is stored and announced.
  template <class Reply, class Store>
  void onRecord(Store store, Event<>& event) {
    // The event is kept by reference, which works because the events are global objects; a local
    // one would dangle.
    on<Reply>([store, &event](const Reply& reply) {
      // Some replies have no err_code. They skip the check and are stored as they come; a plain if
      // would not compile for them.
      if constexpr (requires { reply.err_code; }) {
        if (!Helper::errorHandler(reply.err_code)) return;
      }
      // Stored before it is announced, because the event carries no data and its listeners would
      // otherwise read the old record.
      store(reply);
      raise(event);
    });
  }

  // --- Teams of three ---

  void listenToTeams() {
    using namespace EventType;
    // Replaces the player's own team alone; the rest of teamInfo stays as the last full reply left
    // it.
    const auto storeMyTeam = [](const auto& reply) { cross().teamInfo.self_team = reply.team_info; };
    onRecord<m_cross_4v4_team_info_toc>([](const auto& reply) { cross().teamInfo = reply; },
                                        M_CROSS_4V4_TEAM_INFO_TOC);
    onRecord<m_cross_4v4_team_create_toc>(storeMyTeam, M_CROSS_4V4_TEAM_CREATE_TOC);
    onRecord<m_cross_4v4_team_leave_toc>(storeMyTeam, M_CROSS_4V4_TEAM_LEAVE_TOC);
    onRecord<m_cross_4v4_team_kick_toc>(storeMyTeam, M_CROSS_4V4_TEAM_KICK_TOC);
    // Does not use onRecord, because the result depends on the sign-up window. With that closed,
    // the window is opened and the reply is neither stored nor announced. Otherwise the team list
    // closes and the new team is stored before the event.
    onGranted<m_cross_4v4_team_join_toc>([storeMyTeam](const auto& reply) {
      if (cross().signUpMode == Model::SignUpMode::closed)
        return Pvp::open(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
      Pvp::close(OPEN_CLOSE_BATTLE_TEAM_LIST_VIEW);
      storeMyTeam(reply);
      raise(M_CROSS_4V4_TEAM_JOIN_TOC);
    });
    // Registered without onGranted, since signedUp() has work to do on a refusal too.
    on<m_cross_4v4_team_ready_toc>(signedUp);
    onRecord<m_cross_4v4_team_cancel_toc>([](const auto&) { NotifyOnScreen::add("已取消跨服3V3报名!"); },
                                          M_CROSS_4V4_TEAM_CANCEL_TOC);
    on<m_cross_4v4_team_invite_toc>(invited);
    onGranted<m_cross_4v4_team_refuse_toc>([](const auto& reply) {
      NotifyOnScreen::add(reply.role_id == myRole.role_id
                              ? "已拒绝加入战队!"
                              : quotedName(reply.role_name) + "拒绝了加入你的战队");
    });
    on<m_cross_4v4_game_miss_toc>([](const auto&) { raise(M_CROSS_4V4_GAME_MISS_TOC); });
  }

  // On success the entry time travels with the event and is not kept in the model. On a refusal a
  // single player leaves the team again, while a player who signed up with a team keeps it.
  static void signedUp(const m_cross_4v4_team_ready_toc& reply) {
    if (Helper::errorHandler(reply.err_code)) {
      NotifyOnScreen::add("跨服3V3报名成功");
      Dispatcher::dispatchEvent(EventType::M_CROSS_4V4_TEAM_READY_TOC, reply.enter_time);
    } else if (cross().signUpMode == Model::SignUpMode::single) {
      ProtoManager::send(m_cross_4v4_team_leave_tos{});  // the team of one was made for this alone
    }
  }

  static void invited(const m_cross_4v4_team_invite_toc& invitation) {
    // The map is tested first, so inside the arena an invitation is dropped without even its error
    // being shown.
    if (GameGlobal.map.mapId == Model::arenaMap || !Helper::errorHandler(invitation.err_code)) return;
    // The inviter gets this reply as well, and for him it merely confirms the sending.
    if (invitation.owner_name == myRole.role_name) return NotifyOnScreen::add("已发送邀请!");
    // Shared by both functions below, which are copied into the window: a plain bool would be
    // copied with them, and closing after an acceptance would send a refusal too.
    const auto accepted = std::make_shared<bool>(false);
    const auto accept = [accepted, team = invitation.team_id] {
      *accepted = true;
      ProtoManager::send(m_cross_4v4_team_join_tos{team});
    };
    const auto refuseOtherwise = [accepted, team = invitation.team_id] {
      if (!*accepted) ProtoManager::send(m_cross_4v4_team_refuse_tos{team});
    };
    // Runs when the screen is free, which may be long after the invitation came, so the team is
    // checked here and not on arrival. A player who has joined one by then refuses at once and
    // gets no window.
    const auto ask = [=, inviter = invitation.owner_name]() -> Ref<> {
      if (cross().myTeam().team_id != 0) return refuseOtherwise(), nullptr;
      return ui::createAlertView({.desc = inviter + "想邀请你参加跨服3v3,请问你是否同意？",
                                  .btns = {{}, {.work = accept}},
                                  .closesOutside = false,
                                  .onClosed = refuseOtherwise});
    };
    // Each inviter gets an answer.
    ui::showWhenFree(fmt::format("3v3 invitation {}", invitation.team_id), ask,
                     {.urgency = ui::Urgency::question});
  }

  // --- The arena and the chest map ---

  void listenToMaps() {
    using namespace EventType;
    onRecord<m_cross_4v4_map_info_toc>(
        [](const auto& record) { cross().arena.setCrossServerMapInfo(record); }, M_CROSS_4V4_MAP_INFO_TOC);
    // Quits of players who are not on the roster leave the counts alone, but the event is raised
    // all the same.
    listen(M_MAP_QUIT_TOC, [](std::int64_t roleId) {
      cross().arena.setTeamNum(static_cast<double>(roleId));
      raise(UPDATE_CROSS_MAPNUM_EVENT);
    });
    onGranted<m_cross_4v4_game_end_toc>([](const auto& result) {
      ExchangeShopController::m_role_score_query_tos(Model::honorScore);
      Dispatcher::dispatchEvent(OPEN_CLOSE_CS_CSTVTFINISH_VIEW, {.data = result});
    });
    onRecord<m_cross_collect_info_toc>([](const auto& record) { cross().collectInfo = record; },
                                       M_CROSS_COLLECT_INFO_TOC);
    // Passed on without being stored in the model; a listener that wants to keep the counts has to
    // copy them.
    onGranted<m_cross_collect_num_toc>(
        [](const auto& counts) { Dispatcher::dispatchEvent(M_CROSS_COLLECT_NUM_TOC, counts); });
    onGranted<m_cross_collect_camp_toc>([](const auto& reply) { cross().chestCamp = reply.camp; });
    // Opening only asks the server to enter; the panel appears in mapEntered() once the map has
    // changed. Closing checks the map because panel_ may hold the arena's panel instead.
    listen(OPEN_CLOSE_CS_BATTLE_CHEST_VIEW, [this](const OpenClose& how) {
      if (how.tag == OpenClose::open)
        ProtoManager::send(m_cross_server_enter_tos{Model::chestMap});
      else if (GameGlobal.map.mapId == Model::chestMap)
        ui::removeSelf(panel_);
    });
    listen(CHANGED_MAP_A, [this] { mapEntered(GameGlobal.map.mapId); });
    // A roster that is sent again would else be taken for a list of kills.
    listen(GAME_NET_DISCONNECT, [] { cross().arena = {}; });
  }

  // Clears what the last map left before choosing a panel, so two never stand side by side. The
  // arena record is not reset on entering the arena, which keeps a roster that came ahead of the
  // map change. On other maps, or when the chest map has no row, panel stays empty and nothing is
  // shown.
  void mapEntered(int map) {
    ui::removeSelf(fightCountDown_);
    ui::removeSelf(panel_);
    Own<ui::SidePanel> panel;
    if (map == Model::arenaMap) {
      Pvp::close(EventType::OPEN_CLOSE_BOSS_REBORN_VIEW);
      Pvp::close(EventType::OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
      panel = CrossPanels::newArenaPanel();
    } else {
      cross().arena = {};  // the next match has a roster of its own
      if (map == Model::chestMap) panel = CrossPanels::newChestPanel();
    }
    if (panel) panel_ = ui::showSidePanel(std::move(panel));
  }

  // --- One against one ---

  void listenToContest() {
    using namespace EventType;
    // Rankings of different types are kept side by side; a new reply replaces the one of its own
    // type.
    onRecord<m_cross_1v1_rank_toc>(
        [](const auto& reply) { cross().contest.rankInfo[reply.type] = reply.rank; }, M_CROSS_1V1_RANK_TOC);
    onRecord<m_cross_1v1_rank_promote_toc>(
        [](const auto& reply) { cross().contest.setRankPromoteInfo(reply); }, M_CROSS_1V1_RANK_PROMOTE_TOC);
    onRecord<m_cross_1v1_pk_info_toc>([](const auto& reply) { cross().contest.pkInfo = reply; },
                                      M_CROSS_1V1_PK_INFO_TOC);
    onRecord<m_cross_1v1_result_toc>([](const auto& reply) { cross().contest.resultInfo = reply; },
                                     M_CROSS_1V1_RESULT_TOC);
    onRecord<m_cross_1v1_reward_info_toc>([](const auto& reply) { cross().contest.rewardInfo = reply; },
                                          M_CROSS_1V1_REWARD_INFO_TOC);
    // A claimed reward has no event of its own, so the listeners of the contest's state are told.
    onRecord<m_cross_1v1_reward_toc>([](const auto&) { NotifyOnScreen::add("领取奖励成功！"); },
                                     M_CROSS_1V1_STATE_TOC);
    onRecord<m_cross_1v1_promote_lose_toc>([](const auto& reply) { cross().contest.loseInfo = reply; },
                                           M_CROSS_1V1_PROMOTE_LOSE_TOC);
    onRecord<m_cross_1v1_state_toc>([this](const auto& state) { contestStateChanged(state); },
                                    M_CROSS_1V1_STATE_TOC);
    onGranted<m_cross_1v1_notify_toc>([this](const auto& notice) { contestNoticed(notice); });
  }

  // State 100 ends the contest, and five seconds later the rewards window is queued for a free
  // screen. The timer is kept in rewardsDue_ so that it can still be ended.
  void contestStateChanged(const m_cross_1v1_state_toc& state) {
    constexpr int over = 100;
    cross().contest.state = state;
    if (state.type == over)
      rewardsDue_ = TimerManager::after(
          5, [] { ui::openWhenFree(EventType::OPEN_CLOSE_QUANMINGKUAFU_VIEW, {.index = 2, .type = 1}); });
  }

  // Type 3 is stored and announced, type 2 starts a countdown, and other types are ignored. With a
  // notice.time of 1000 and a server time of 990 the count runs from 10 to 1 and vanishes as the
  // fight starts. A time already reached shows no countdown, though an older one is still removed.
  void contestNoticed(const m_cross_1v1_notify_toc& notice) {
    enum { fightStarts = 2, announcement = 3 };
    if (notice.type == announcement) {
      cross().contest.noticeMsg = notice;
      raise(EventType::M_CROSS_1V1_NOTIFY_TOC);
    } else if (notice.type == fightStarts) {
      ui::removeSelf(fightCountDown_);
      if (notice.time > GameGlobal.serverTime)
        fightCountDown_ = CrossPanels::showFightCountDown(notice.time - GameGlobal.serverTime, 1);
    }
  }

  Ref<> panel_, fightCountDown_;
  Subscription rewardsDue_;
};

const FeatureOf<CrossServerController> crossServerController{"crossServer"};

}  // namespace

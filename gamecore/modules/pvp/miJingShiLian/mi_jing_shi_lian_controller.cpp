// Owns the messages of all races, and passes them on to the features that run a race of their own.
#include <algorithm>

#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/title_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/tyrant/tyrant_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_events.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_model.h"
#include "gamecore/modules/pvp/miJingShiLian/race_panels.h"
#include "gamecore/modules/pvp/nightFight/night_fight_events.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/activity_terminator.h"
#include "gamecore/proto/race.h"
#include "gamecore/proto/war_terminator.h"

namespace {

// Receives the race and battle messages, stores what its own views need in the model and then
// sends an event. Features with races of their own get the race messages as payloads. Side panels
// and the start banner are kept here as Refs, so that each exists once.
class MiJingShiLianController : public Feature {
  using Model = MiJingShiLianModel;

  void init() override {
    using namespace EventType;
    // The tyrant and night fight features receive the message itself. The views here get an event
    // without data and read the model, so the list has to be stored before UPDATE_RANK_INFO goes
    // out.
    on<m_race_rank_toc>([](const auto& rank) {
      Dispatcher::dispatchEvent(RACE_RANK_TYRANT, rank);
      Dispatcher::dispatchEvent(RACE_RANK_NIGHT_FIGHT, rank);
      Model::getInstance().raceRank = rank.list;
      Dispatcher::dispatchEvent(UPDATE_RANK_INFO);
    });
    on<m_race_score_toc>([](const auto& score) {
      Dispatcher::dispatchEvent(RACE_SCORE_TYRANT, score);
      Dispatcher::dispatchEvent(RACE_SCORE_NIGHT_FIGHT, score);
      Model::getInstance().myScore = score;
      Dispatcher::dispatchEvent(RANK_SCORE_TOC_EVENT);
    });
    // Takes the message by value because the list is sorted in place. The sort is stable, so equal
    // ranks keep the server's order: ranks 2, 1, 2 become 1, 2, 2 with the two seconds as they
    // came. The night fight gets the sorted copy too.
    on<m_race_rank2_toc>([](m_race_rank2_toc rank) {
      std::ranges::stable_sort(rank.list, {}, &p_race_score2::rank);
      Model::getInstance().rank2 = rank.list;
      Dispatcher::dispatchEvent(RANK_INFO_2_TOC_EVENT);
      Dispatcher::dispatchEvent(LAST_RANK_VIEW_NIGHT_FIGHT, rank);
    });
    on<m_race_notify_toc>(noticed);
    // This message brings no start time that is used here, so 0 is stored in its place; the peace
    // message below does bring one.
    on<m_race_start_toc>([](const auto&) { waitingBegan(0); });
    on<m_activity_terminator_peace_toc>([](const auto& peace) { waitingBegan(peace.pk_start_time); });
    // Reduces the honour battle's message to the last-survivor battle's record, survivors first
    // and then the total, so that battleChanged() can serve both.
    on<m_war_terminator_info_toc>([](const auto& info) { battleChanged({info.remain_num, info.all_num}); });
    on<m_activity_terminator_pk_toc>(battleChanged);
    on<m_war_terminator_result_toc>(showHonorResult);

    listen(CHANGED_MAP, [this] { showSurvivorPanel(); });
    // The maker may return nothing, in which case the boss view keeps the element it has.
    listen(SECRET_TRIAL_ENTERED, [] {
      if (auto panel = RacePanels::newMiJingShiLianInfoView())
        BossController::setBossViewElement(std::move(panel));
    });
    // The old banner goes first in every case, so closing needs no more, and opening again
    // replaces it instead of adding a second. The type field carries the end time; 0 stands for
    // two minutes from now, so a server time of 1000 gives 1120.
    listen(OPEN_CLOSE_COUNT_DOWN_TIME, [this](const OpenClose& how) {
      ui::removeSelf(startBanner_);
      if (how.tag == OpenClose::open && Dormant::mayUse())
        startBanner_ =
            RacePanels::showCountDownTimeView(how.type != 0 ? how.type : GameGlobal.serverTime + 120);
    });
  }

  // --- The last-survivor and honour battles ---

  static void waitingBegan(int pkStartTime) {
    Model::getInstance().pk_start_time = pkStartTime;
    Model::getInstance().isStart = true;
    Model::getInstance().isPaid = false;
    Dispatcher::dispatchEvent(EventType::RECV_RACE_START_TOC);
  }

  // The first report of the numbers left also marks the end of the wait. The model is complete
  // before the event tells the views to read it.
  static void battleChanged(const m_activity_terminator_pk_toc& battle) {
    Model::getInstance().terminatorInfo = battle;
    Model::getInstance().isStart = false;
    Dispatcher::dispatchEvent(EventType::M_WAR_TERMINATOR_INFO_TOC);
  }

  // Runs at every map change but acts on the survivor map alone. Arriving there makes the entry
  // window needless, and the test of survivorPanel_ keeps a repeated change from adding a second
  // panel.
  void showSurvivorPanel() {
    if (GameGlobal.map.mapId != Model::survivorMap) return;
    Pvp::close(EventType::OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW);
    if (!survivorPanel_) survivorPanel_ = ui::showSidePanel(RacePanels::newDominateWorldFBView());
  }

  // Winners and losers alike are marked as paid and sent to their mail; the result changes just
  // the text. It is copied into the maker, which may run after the message is gone.
  static void showHonorResult(const m_war_terminator_result_toc& result) {
    Model::getInstance().isPaid = true;
    // At once: whoever has fallen lies there, and in the town he may be struck on.
    ui::showWhenFree("honour battle",
                     [won = result.win_result] {
                       return ui::createAlertView(
                           {.desc = won ? "恭喜你在本次荣耀之战活动中获胜，请点击邮件领取获胜奖励！"
                                        : "你当前已退出荣耀之战活动地图，请点击邮件领取参与奖励！",
                            .btns = {{"前往领取", [] { Pvp::open(EventType::OPEN_CLOSE_MAIL_VIEW); }}}});
                     },
                     {.urgency = ui::Urgency::celebration});
  }

  // --- Notices ---

  static void noticed(const m_race_notify_toc& notice) {
    enum { qualified = 2, finalOver = 3, relationsChange = 10 };
    Dispatcher::dispatchEvent(EventType::RACE_NOTIFY_NIGHT_FIGHT, notice);
    switch (notice.type) {
      case relationsChange:
        // The relations view makes sense on the trial map alone; elsewhere the notice is dropped.
        if (GameGlobal.map.mapId == Model::trialMap) RacePanels::showEnemyRelationshipView();
        return;
      case qualified:
        return ui::showWhenFree("contest", [] {
          ui::AlertSpec alert{.desc = "恭喜你获得进入决赛资格,自动进入决赛场景"};
          alert.customButtons.push_back(ui::newRed2Button({}, {.nameImage = "#common/iknow.png"}));
          return ui::createAlertView(std::move(alert));
        });
      case finalOver: {
        // The title's part of the sentence appears if the id is positive and the table has its
        // row. With no title the text ends at the rank.
        const TitleVoRow* title = notice.title > 0 ? gameconfig::titleVO[notice.title] : nullptr;
        return offerEnvoy(
            fmt::format("你在本次决赛中获得了{}积分,排名{}{},是否寻路到比武使者处领取丰厚奖励？",
                        notice.score, notice.rank, title ? fmt::format(",获得{}称号", title->name) : ""));
      }
      // Any type not named above is read as a result of the preliminaries, so a new type needs a
      // case of its own.
      default:
        offerEnvoy(fmt::format("你在本次预赛中获得了{}积分,排名{},是否自动寻路到比武使者处领取丰厚奖励?",
                               notice.score, notice.rank));
    }
  }

  // Asks whether to walk to the envoy and sets out after a yes. The text is captured by value,
  // since the popup may have to wait for its turn.
  static void offerEnvoy(const std::string& question) {
    static constexpr int contestEnvoy = 2100101;
    ui::showWhenFree("contest", [question] {
      return ui::confirm(ui::noWindow(), question, [] { Pvp::goToNpc(contestEnvoy); });
    });
  }

  Ref<> survivorPanel_, startBanner_;
};

// Constructed at namespace scope as the program starts, which is what puts the controller into
// service; no other code here refers to it.
const FeatureOf<MiJingShiLianController> raceController{"miJingShiLian"};

}  // namespace

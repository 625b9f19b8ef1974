// The competition window: a tab for each contest or offer of a new server that runs now.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/opening/openCompetitive/open_competitive_model.h"
#include "gamecore/modules/opening/openServerAthletics/athletics_pages.h"
#include "gamecore/modules/opening/reward_tip.h"
#include "gamecore/proto/acc_recharge.h"
#include "gamecore/proto/open_ceremony.h"
#include "gamecore/proto/open_skill_act.h"
#include "gamecore/ui/side_tabs.h"

namespace {

// Builds the tabs afresh from the models at each call, in the order they appear in the window. The
// window, its opening check, the notice and the main icon all ask here, so they agree on what
// runs.
std::vector<ui::SideTabs::Tab> runningContests() {
  using namespace ActConstant;
  // An end equal to the present time is already over. The end times of the stores start at 0, so a
  // contest the server has not announced gets no tab.
  const auto ahead = [](std::int64_t end) { return end > GameGlobal.serverTime; };
  std::vector<ui::SideTabs::Tab> tabs;
  if (const auto& it = SystemAthleticsModel::getInstance(); ahead(it.end_time))
    tabs.push_back({SYSTEM_ATHLETICS, it.getActName(), it.hasNotice()});
  if (const auto& it = OpenSkillActModel::getInstance(); ahead(it.end_time))
    tabs.push_back({OPEN_SKILL_ACT, "技能比拼", it.hasNotice()});
  // The competition and the shop are judged by their lists, not by an end time: an empty list
  // means no tab.
  if (const auto& it = OpenCompetitiveModel::getInstance(); !it.getTabList().empty())
    tabs.push_back({TYPE_ATHLETICS, it.getActName(), it.hasNotice()});
  if (const auto& it = OpenShopModel::getInstance(); !it.offers.empty())
    tabs.push_back({TYPE_OPEN_SERVER_SHOP, "限购礼包", it.hasNotice()});
  if (const auto& it = AccRechargeModel::getInstance(); ahead(it.end_time))
    tabs.push_back({ACC_RECHARGE, "累充大礼", it.hasNotice()});
  if (const auto& it = ExpLianZhiModel::getInstance(); ahead(it.getEndTime()))
    tabs.push_back({EXP_LIANZHI, "经验炼制", bool(it.getRedNotice())});
  return tabs;
}

/// Which contests run, or their red points, may have changed.
Signal<> contestsChanged;

// Makes the page for a tab. TYPE_ATHLETICS has no case of its own and gets the view after the
// switch, as would a type unknown here.
Own<Node> newContestPage(int type) {
  using namespace AthleticsPages;
  switch (type) {
    case ActConstant::SYSTEM_ATHLETICS:
      return newSystemAthleticsView();
    case ActConstant::OPEN_SKILL_ACT:
      return newOpenSkillActView();
    case ActConstant::TYPE_OPEN_SERVER_SHOP:
      return newOpenShopView();
    case ActConstant::ACC_RECHARGE:
      return newAccRechargeView();
    // This page belongs to another module and is fetched through that module's window event.
    case ActConstant::EXP_LIANZHI:
      return Opening::newGuestPage(EventType::OPEN_CLOSE_EXPLIANZHI_PAGE);
  }
  return newAthleticsView();
}

class OpenServerAthleticsView : public ui::BasePanel {
 public:
  // The side tabs get a factory for the pages and a check for each type. The check can refuse only
  // the refining of experience; the other types pass.
  explicit OpenServerAthleticsView(const OpenClose& how) : BasePanel({.title = "开服竞技"}) {
    const auto tabs = addChild(make<ui::SideTabs>(newContestPage, [](int type) {
      return type != ActConstant::EXP_LIANZHI || Opening::mayRefineExp();
    }));
    // At midnight one contest is renewed after the other: a frame later all of them are there again.
    keep(contestsChanged.listen([this, tabs] {
      // The contests are worked out inside the delayed call, not before it, so that a list emptied
      // and refilled within the frame does not close the window.
      after(0, [this, tabs] {
        if (runningContests().empty()) return onCloseClickedHandler();
        tabs->setTabs(runningContests());
      });
    }));
    // Only this first call passes the tab the opener asked for; later updates hand over the tabs
    // alone.
    tabs->setTabs(runningContests(), how.type);
  }
};

struct OpenServerAthleticsController : Feature {
  void init() override {
    window<OpenServerAthleticsView>(
        EventType::OPEN_CLOSE_OPEN_COMPETITIVE_VIEW,
        {.sheets = {"allPlist/openServerAct.plist", "allPlist/openServerAthletics.plist",
                    "allPlist/meirimubiao.plist", "allPlist/sevenDayLogin.plist",
                    "allPlist/newServerTeHui.plist", "allPlist/expLianZhi.plist"},
         .mayOpen =
             [](const OpenClose&) {
               // With nothing running, the comma expression shows the tip and then yields false,
               // which keeps the window shut.
               return !runningContests().empty() || (ui::showTip("活动未开启！"), false);
             },
         .onClosed = [](const OpenClose&) { OpenCompetitive::requestInfo(); }});
    // The shop has no tab until the answer to this request fills its offers.
    onGameEnter([] { ProtoManager::send(m_open_shop_info_tos{}); }, 0);
    hearServer();

    // Does two jobs at any change: it tells an open window to rebuild its tabs, and it sets the
    // notice, which has to be right while the window is closed too.
    const auto announce = [this] {
      contestsChanged.emit();
      notice_.set(std::ranges::any_of(runningContests(), &ui::SideTabs::Tab::redPoint));
    };
    // The model of refining experience calls its signal updateData, but it serves the same purpose
    // as changed in the other five.
    for (const Signal<>* changed :
         {&SystemAthleticsModel::getInstance().changed, &OpenSkillActModel::getInstance().changed,
          &OpenCompetitiveModel::getInstance().changed, &OpenShopModel::getInstance().changed,
          &AccRechargeModel::getInstance().changed, &ExpLianZhiModel::getInstance().updateData})
      hold(changed->listen(announce));
    // The red point of refining experience depends on the purse.
    listen(EventType::ROLE_GOLD_CHANGED, announce);
    // The icon works out its red point when asked, by the same test that announce uses.
    hold(MainIcons::add("kaifujingji", {.isNotice = [] {
                          return std::ranges::any_of(runningContests(), &ui::SideTabs::Tab::redPoint);
                        }}));
  }

 private:
  // Copies the server's messages into the stores. Pages are not touched from here; they follow the
  // signals of their models.
  void hearServer() {
    on<m_open_shop_info_toc>(
        [](const auto& reply) { OpenShopModel::getInstance().setSaleList(reply.sale_list); });

    // setRewardList comes last because it emits changed, and listeners then read the end time and
    // the gold. Negative gold is stored as 0.
    on<m_acc_recharge_info_toc>([](const auto& push) {
      AccRechargeModel& model = AccRechargeModel::getInstance();
      model.end_time = push.end_time;
      model.acc_gold = std::max(0, push.acc_gold);
      model.setRewardList(push.reward_list);
    });
    on<m_acc_recharge_fetch_toc>(
        [](const auto& reply) { AccRechargeModel::getInstance().setRewardList(reply.reward_list); });

    // Any type but 1 and 2 is stored as 3, so actType stays within 1 to 3, which the ceremony page
    // uses in picture names. The store's setter emits nothing itself. renewed goes first: it moves
    // the page's selection to today, and changed then redraws with that selection.
    on<m_open_ceremony_info_toc>([](const auto& push) {
      SystemAthleticsModel& model = SystemAthleticsModel::getInstance();
      model.actType = push.type == 1 || push.type == 2 ? push.type : 3;
      model.end_time = push.end_time;
      model.today_id = push.today_id;
      model.setRewardList(push.reward_list);
      model.renewed.emit();
      model.changed.emit();
    });
    // A claim emits changed without renewed, so the day the player has selected stays selected.
    on<m_open_ceremony_fetch_toc>([](const auto& reply) {
      SystemAthleticsModel::getInstance().setRewardList(reply.reward_list);
      SystemAthleticsModel::getInstance().changed.emit();
    });

    on<m_open_skill_act_info_toc>([](const auto& push) {
      OpenSkillActModel& model = OpenSkillActModel::getInstance();
      model.end_time = push.end_time;
      // Only type 1 replaces the statuses, clearing the old ones first. Other types leave them as
      // they are, while the end time is taken in either case.
      if (push.type == 1) {
        model.statusById.clear();
        for (const p_reward& node : push.reward_list) model.statusById[node.reward_id] = node.reward_status;
      }
      model.changed.emit();
    });
    // The reply carries two ids: reply.id names the row whose reward the tip shows, and
    // reply.reward the status to store. Each is looked up in the table before use.
    on<m_open_skill_act_fetch_toc>([](const auto& reply) {
      if (const auto* row = gameconfig::open_skill_act[reply.id])
        showAthleticsRewardTip(Opening::rewardCell(*row));
      OpenSkillActModel& model = OpenSkillActModel::getInstance();
      if (gameconfig::open_skill_act[reply.reward.reward_id])
        model.statusById[reply.reward.reward_id] = reply.reward.reward_status;
      model.changed.emit();
    });
  }

  MainNotice notice_{{.icon = "kaifujingji"}};
};
const FeatureOf<OpenServerAthleticsController> registered{"openServerAthletics"};

}  // namespace

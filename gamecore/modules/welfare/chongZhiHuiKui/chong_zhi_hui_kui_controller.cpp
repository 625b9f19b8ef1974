/*
 * Opens the rebate window and feeds the server's answers into the model. On entering the game it
 * asks for the state of the activities whose icons are on, so that claimable tiers can be counted
 * before a tab is opened. The answers to both kinds of query end in setRechargeData(), whose
 * signal refreshes the tabs and, while the window is open, their red points.
 */
#include "gamecore/common/feature.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_events.h"
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_tabs.h"
#include "gamecore/proto/icon_ids.h"

namespace {

using Rebates = ChongZhiHuiKuiModel;

class ChongZhiHuiKuiView : public ui::BasePanel {
 public:
  /// type 2 is the suit activity, any other that of the hammer.
  explicit ChongZhiHuiKuiView(const OpenClose& how)
      : BasePanel({.titleImg = how.type == 2 ? "#baojilaixi/title2.png" : "#baojilaixi/title.png"}) {
    const bool suit = how.type == 2;
    const auto rebate = suit ? Rebates::suitRebate : Rebates::hammerRebate;
    // Returns a function and not a number, so that the claimable tiers are counted anew whenever
    // the red points are updated.
    const auto waits = [](Rebates::Type type) {
      return [type] { return Rebates::getInstance().getShenQiTipNum(type) > 0; };
    };
    // An index below 1 opens the first page, so 0 becomes 1. The suit competition gets no red
    // point function, as getShenQiTipNum() is 0 for it.
    const auto pages = ui::addChild(
        *this,
        ui::newTabPages(
            {.pages = {{"充值回馈", [rebate] { return newChongZhiView(rebate); }, waits(rebate)},
                       suit ? ui::TabPages::Page{"套装比拼", newTaoZhuangBiPingView}
                            : ui::TabPages::Page{"神锤比拼", newBiPingView, waits(Rebates::hammerContest)}},
             .selected = std::max(1, how.index)}),
        at(20, 20));
    keep(Rebates::getInstance().changed.listen([pages] { pages->updateRedPoints(); }));
  }
};

struct ChongZhiHuiKuiController : Feature {
  void init() override {
    window<ChongZhiHuiKuiView>(EventType::OPEN_CLOSE_CHONGZHIHUIKUI_VIEW,
                               {.sheets = {"allPlist/baojilaixi.plist"}});
    onGameEnter(
        [] {
          // The suit competition is not asked for here; its tab does that when it is built.
          const MainUIModel& icons = MainUIModel::getInstance();
          if (icons.isIconOn(ActIconConstant::LEISHEN_ICON_BIPING)) {
            ProtoManager::send(m_competition_pay_info_tos{Rebates::hammerRebate});
            ProtoManager::send(m_competition_level_info_tos{Rebates::hammerContest});
          }
          if (icons.isIconOn(ActIconConstant::SHENHUATAOZHUANG_ICON))
            ProtoManager::send(m_competition_pay_info_tos{Rebates::suitRebate});
        },
        0);

    on<m_competition_pay_info_toc>([](const auto& reply) {
      Rebates::getInstance().setRechargeData(reply.type, reply.end_time, reply.gold, reply.list);
    });
    // What was reached is a level here and gold in the rebate's answer. Both go through the same
    // method, which tells them apart by the type.
    on<m_competition_level_info_toc>([](const auto& reply) {
      Rebates::getInstance().setRechargeData(reply.type, reply.end_time, reply.level, reply.list);
    });
    on<m_competition_suit_info_toc>(
        [](const auto& reply) { Rebates::getInstance().quanMingState.setModel(reply.status); });
    // A claimed tier changes with the state that the server sends after these.
    on<m_competition_pay_get_reward_toc>([](const auto& reply) { Helper::errorHandler(reply.err_code); });
    on<m_competition_level_get_reward_toc>([](const auto& reply) { Helper::errorHandler(reply.err_code); });
    // No window shows a ranking.
    on<m_competition_rank_info_toc>([](const auto&) {});
  }
};
const FeatureOf<ChongZhiHuiKuiController> registered{"chongZhiHuiKui"};

}  // namespace

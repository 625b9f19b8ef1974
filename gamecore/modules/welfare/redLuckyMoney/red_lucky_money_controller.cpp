/*
 * Connects the world red packets to the server: replies and pushes are written into
 * RedLuckyMoneyModel, whose signals then update the windows. It also registers the two windows of
 * the feature and keeps the notice on the main icon. The notice depends on the pool, on the last
 * grab and on the clock, so it is worked out again when either of the first two changes and when
 * the wait for the next grab ends.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_events.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_model.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_view.h"

namespace {

// Describes one reward. The type of the opening event is the rank, and the model replaces a rank
// without a row of its own with the floor reward.
class RewardDescView : public ui::BasePanel {
 public:
  explicit RewardDescView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::small, .size = {420, 460}}) {
    ui::screenShotCreateBlurredSpr(*this);
    const WorldRedPacketsRow* reward = RedLuckyMoneyModel::getWorldRedPacketVOByRank(how.type);
    // Null is left only when the table has no floor row either; the panel then stays without
    // content.
    if (!reward) return;
    const ui::Form form(*this, "RewardDescView");
    // Each text scrolls within its own fixed height, so a long description can't run into the part
    // below it.
    const auto addText = [&](std::string_view text, float height, const char* key) {
      auto label = ui::newHtmlLabel(Markup::of(std::string(text)), {.width = 360, .lineGap = 6});
      form.add(key, ui::newScrollview(ui::Dir::VER, std::move(label), {360, height}));
    };
    AnimationManager::showEffect(reward->Url, reward->Url, *this, form["effect"]);
    form.add("line", ui::new9Spr("ui/filter.png", {380, 4}));
    addText(reward->desc1, 240, "reward");
    addText(reward->desc2, 56, "condition");
  }
};

struct RedLuckyMoneyController : Feature {
  void init() override {
    window<RedLuckyMoneyView>(EventType::OPEN_CLOSE_REDLUCKYMONEY_VIEW,
                              {.sheets = {"allPlist/family.plist"}});
    window<RewardDescView>(EventType::OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW);
    // Asked on entering the game and not just by the window, because the icon needs the pool and
    // the time of the next grab before the window is first opened.
    onGameEnter([] { ProtoManager::send(m_world_redbag_info_tos{}); }, 0);

    // The full state: last grab, own totals and pool, ranks, log. The messages below change parts
    // of it.
    on<m_world_redbag_info_toc>([this](const auto& reply) {
      model_.setGrab(reply);
      setOwnState(reply.has_send, reply.rank, reply.remain_gold);
      model_.setRankPackets(reply.rank_packets);
      model_.initRedPacketsLogs(reply.logs);
    });
    // The gold in this reply is the pool after the packet, not the amount sent, and goes where
    // remain_gold goes above.
    on<m_world_redbag_send_toc>(
        [this](const auto& reply) { setOwnState(reply.has_send, reply.rank, reply.gold); });
    on<m_world_redbag_grab_toc>([this](const auto& reply) {
      // A refused grab leaves the last grab untouched and passes on the code alone, so the window
      // can end its animation.
      Helper::errorHandler(reply.err_code) ? model_.setGrab(reply) : model_.grabRefused.emit(reply.err_code);
    });
    on<m_world_redbag_log_toc>([this](const auto& push) {
      model_.addRedPacketsLog(push.log);
      // setRankPackets() clears the names first, so an empty list would wipe the board. A push
      // without ranks must leave them alone.
      if (!push.rank_packets.empty()) model_.setRankPackets(push.rank_packets);
    });
    on<m_world_redbag_change_toc>([this](const auto& push) { model_.luckyMoneyNum.setModel(push.gold); });

    hold(MainIcons::add("quanminhongbao", {.isNotice = [this] { return bool(notice_); }}));
    hold(model_.luckyMoneyNum.watch([this] { updateNotice(); }));
    hold(model_.grabChanged.listen([this] { updateNotice(); }));
  }

 private:
  void setOwnState(int sent, int rank, int pool) {
    model_.has_send.setModel(sent);
    model_.rank.setModel(rank);
    model_.luckyMoneyNum.setModel(pool);
  }

  // Shows the notice when the player may grab and the pool isn't empty. No message arrives when a
  // wait ends, so it sets a timer to call itself: with next_time 1060 at server time 1000 it runs
  // again after 60 seconds. Once the time has come, an empty subscription takes the timer's place.
  void updateNotice() {
    notice_.set(model_.isFetchable() && model_.luckyMoneyNum > 0);
    const auto wait = static_cast<double>(model_.lastGrab.next_time - GameGlobal.serverTime);
    waitOver_ = wait > 0 ? TimerManager::after(wait, [this] { updateNotice(); }) : Subscription();
  }

  RedLuckyMoneyModel& model_ = RedLuckyMoneyModel::getInstance();
  MainNotice notice_{{.icon = "quanminhongbao"}};
  // Holds one timer at most; a later next_time replaces the earlier wait.
  Subscription waitOver_;
};
const FeatureOf<RedLuckyMoneyController> registered{"redLuckyMoney"};

}  // namespace

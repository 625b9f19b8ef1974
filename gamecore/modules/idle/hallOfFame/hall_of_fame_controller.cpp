// The ladder's messages, and the side panel of a mission.
#include "gamecore/common/feature.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_model.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/proto/map.h"
#include "gamecore/ui/ui.h"

namespace {

// Integer division keeps the leading digits: 500123 gives 5, so map ids from 500000 to 599999
// belong to the ladder and 600000 does not.
bool isLadderMap() { return GameGlobal.map.mapId / 100000 == 5; }

class HallOfFameInfoView : public ui::SidePanel {
 public:
  explicit HallOfFameInfoView(int missionId) : SidePanel({.size = {290, 270}, .exit = [this] { quit(); }}) {
    BossModel::getInstance().setCurBossStyle(BossStyle::mrt);
    const auto time = content()->addNode(ui::newLabel("副本剩余时间:", {.size = 18}));
    // A time that has already passed starts no countdown and leaves the bare caption. The function
    // serves both the event and the time that the model already holds, since the push may come
    // before this panel exists.
    const auto count = [time](const m_map_option_toc& push) {
      if (push.countdown > GameGlobal.serverTime)
        ui::countDownTo(*time, push.countdown, {.before = "副本剩余时间:"});
    };
    listen(EventType::UPDATE_SPARE_TIME, count);
    count(BossModel::getInstance().getSpareTime());
    content()->addNode(ui::newHtmlLabel(
        "通关条件:" +
            HtmlUtil::font(fmt::format("击杀{}", HallOfFameModel::bossName(missionId)), ui::color::green, 18),
        {.size = 18}));
    content()->addNode(ui::newLabel("挑战奖励:", {.size = 18}));
    std::vector<GoodsPtr> rewards;
    if (const HallOfFameVoRow* mission = gameconfig::hallOfFameVO[missionId])
      for (const int item : mission->reward)
        if (item != 0) rewards.push_back(goodsFrom(item, 1, true));
    ui::addChild(layer(), newRewardRow(rewards), at(20, 70).anchor(0, 0))->setScale(0.8f);
    // A result leads out by itself, so whoever leaves gives up.
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) { loss.usedTry = true; });
    // The reply that brings the panel may come before the mission's map or after it.
    listen(EventType::CHANGED_MAP_A, [this] {
      if (!isLadderMap()) return removeFromParent();
      BossModel::getInstance().setCurBossStyle(BossStyle::mrt);
    });
  }

 private:
  void quit() {
    Instances::askToLeave(*this, [] { ProtoManager::send(m_halloffame_fb_quit_tos{}); });
  }
};

// Status 1 to 4 ends the run. 3 and 4 then open the loss window and stop; 1 and 2 ask for the
// reward, announce the kill and open the win window with the result as its data. Any other status
// does nothing.
void takeLadderResult(const m_halloffame_fb_status_toc& result) {
  if (result.status >= 1 && result.status <= 4) Instances::endRun();
  if (result.status == 3 || result.status == 4)
    return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_HALL_FAIL_INFO_VIEW);
  if (result.status != 1 && result.status != 2) return;
  ProtoManager::send(m_halloffame_fb_reward_tos{result.mission_id});
  NotifyOnScreen::add(fmt::format("恭喜你成功击杀{}", HallOfFameModel::bossName(result.mission_id)));
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_HALL_FAME_FINISH_VIEW, {.data = result});
}

class HallOfFameController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    on<m_halloffame_fb_status_toc>(takeLadderResult);
    on<m_halloffame_fb_reward_toc>([](const auto&) {});  // the items come by themselves
    on<m_halloffame_fb_check_toc>(
        [](const auto& reply) { Dispatcher::dispatchEvent(RECV_M_HALLOFFAME_FB_CHECK_TOC, reply); });
    // Tags other than close are ignored here, because the panel is created by the reply to
    // entering and needs its mission id.
    listen(OPEN_CLOSE_HALL_FAME_INFO_VIEW, [this](const OpenClose& how) {
      if (how.tag == OpenClose::close) ui::removeSelf(panel_);
    });
    // What stands above is registered in any case, so results are handled even while the ladder is
    // dormant; the info request and the entry below need it awake.
    if (!Dormant::awake) return;

    onGameEnter([] { ProtoManager::send(m_halloffame_fb_info_tos{}); });
    on<m_halloffame_fb_info_toc>([](const auto& reply) {
      // Stored before the event goes out, so a listener that asks isNotice() sees the new count.
      HallOfFameModel::getInstance().remain_times = reply.remain_times;
      Dispatcher::dispatchEvent(RECV_HALL_FAME_FB_INFO_TOC, reply);
    });
    on<m_halloffame_fb_enter_toc>([this](const auto& reply) {
      Dispatcher::dispatchEvent(OPEN_CLOSE_HALL_OF_FAME_VIEW, {.tag = OpenClose::close});
      // The win window can enter the next mission while this panel is still up, so the old one
      // goes first and no second one is laid over it.
      ui::removeSelf(panel_);
      panel_ = ui::showSidePanel(make<HallOfFameInfoView>(reply.mission_id));
    });
  }

 private:
  Ref<> panel_;
};
const FeatureOf<HallOfFameController> hallOfFame{"hallOfFame"};

}  // namespace

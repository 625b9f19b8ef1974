// The temple's messages and its side panel.
#include "gamecore/common/feature.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/idle/jialan/jialan_events.h"
#include "gamecore/modules/idle/jialan/jialan_model.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/proto/activity_jialan.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/ui.h"

namespace {

// Pushes about the temple's bosses, refresh and end go into JiaLanModel, whose changed signal
// redraws the side panel. The token count comes from the bag instead and has its own signal.
// Arriving on the temple's map closes the entry window, notes the time of joining and opens the
// panel.
JiaLanModel& temple() { return JiaLanModel::getInstance(); }
bool isInTemple() { return GameGlobal.map.mapId == MapId::jialanTemple; }

class JiaLanFBView : public BossBaseView {
 public:
  // The title is looked up by the current map, so the panel is to be built after the map has
  // changed.
  JiaLanFBView()
      : BossBaseView({.title = gameconfig::mapServerVO.at(GameGlobal.map.mapId).map_name,
                      .rule = 158,
                      .exit = ActivityController::m_activity_quit_tos,
                      .exitText = "退出"}) {
    content()->addNode(ui::newLabel("击杀BOSS夺珈蓝令牌", {.size = 18, .color = ui::color::red}));
    refresh_ = addFigure("BOSS刷新倒计时：");
    bosses_ = addFigure("剩余BOSS数量：");
    const auto held = addFigure("已获得令牌数：");
    const auto showTokens = [this, held] { held->setString(tokens_->num); };
    keep(tokens_->changed.listen(showTokens));
    showTokens();
    keep(temple().changed.listen([this] { update(); }));
    update();
    every(1, [this] { warnOfEnd(); });
  }

 private:
  // The number hangs on the right edge of its caption, so it follows captions of different widths.
  Ref<Label> addFigure(const char* caption) {
    const auto label = content()->addNode(ui::newLabel(caption, {.size = 18, .color = ui::color::grey}));
    return ui::addChildEx(label, ui::newLabel("0", {.size = 18, .color = ui::color::green}), {1, 0.5f}, {},
                          anchored(0, 0.5f));
  }

  void update() {
    bosses_->setString(temple().remainCount);
    ui::countDownTo(*refresh_, temple().fresh_time);
    // Written after countDownTo(), which is given the same label, so that this text replaces the
    // countdown when nothing is awaited.
    if (temple().fresh_time == 0) refresh_->setString("全部刷新");
    setEndTime(temple().end_time);
  }

  // Runs once a second but warns once per end time. With an end of 1000, at 970 left is 30 and
  // warnedOf_ becomes 1000; at 971 the exchange returns 1000 and nothing happens. A panel opened
  // with 12 seconds left counts from 12, and a changed end time warns anew.
  void warnOfEnd() {
    const std::int64_t left = temple().end_time - GameGlobal.serverTime;
    if (left > 0 && left <= 30 && std::exchange(warnedOf_, temple().end_time) != temple().end_time)
      FBCountDownModel::showCountDown(*this, {.totalNum = static_cast<int>(left)});
  }

  const GoodsPtr tokens_ =
      BagModel::getInstance().getKindOfGoodsModelByTypeid(JiaLanModel::getConfig().token_id);
  Ref<Label> refresh_, bosses_;
  std::int64_t warnedOf_ = 0;
};

class JiaLanController : public Feature {
 public:
  void init() override {
    listen(EventType::CHANGED_MAP, [this] {
      if (!isInTemple()) return;
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_JIA_LAN_ENTER_VIEW, {.tag = OpenClose::close});
      // JiaLanEntryView reads this time to delay the next entry.
      ActivityModel::getInstance().setLastJoinTime(JiaLanModel::activityId);
      if (!panel_) panel_ = ui::showSidePanel(make<JiaLanFBView>());
    });
    listen(EventType::CHANGED_MAP_B, [](const JumpPoint&) {
      if (isInTemple()) ProtoManager::send(m_activity_jialan_transfer_tos{});
    });
    // setData() emits changed itself, unlike the two handlers below. A list of {7, 0, 8, 1, 9, 0}
    // gives a remainCount of 2.
    on<m_activity_jialan_boss_info_toc>([](const auto& push) { temple().setData(push.boss_list); });
    on<m_activity_jialan_end_time_toc>([](const auto& push) {
      temple().end_time = push.end_time;
      temple().changed.emit();
    });
    on<m_activity_jialan_refresh_boss_time_toc>([](const auto& push) {
      temple().fresh_time = push.refresh_boss_time;
      temple().changed.emit();
    });
    // Answers the exchange that JiaLanNpcView asks for.
    on<m_activity_jialan_rewark_toc>(
        [](const auto& reply) { ui::showTip(fmt::format("兑换成功，获得注灵石{}", reply.lingli)); });
  }

 private:
  Ref<> panel_;
};
const FeatureOf<JiaLanController> templeBosses{"jialan"};

}  // namespace

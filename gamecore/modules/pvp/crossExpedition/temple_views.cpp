// The beast temples: the dialog at their entrance, and the side panel in the hall and the four temples.
#include <algorithm>

#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_lingshoushengdian.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/pvp/crossExpedition/island_views.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/cross_beast_temple.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/ui/side_panel.h"

namespace {

// The introduction comes from row 1 of the temple table; without that row the dialog still opens,
// with its button.
class LingShouShengDianView : public Pvp::NpcDialog {
  using Model = CrossExpeditionModel;

 public:
  LingShouShengDianView() : NpcDialog("灵兽圣殿") {
    const ui::Form form(*this, "LingShouShengDianView");
    form.line("heading", "活动介绍：", {.color = ui::color::orange});
    if (const auto* row = gameconfig::cross_lingshoushengdian[1])
      form.scrollingText("rules", Markup::of(std::string(row->dec)), {322, 390}, {.size = 18, .lineGap = 6});
    // The dialog closes whatever the answer is. enter is static and uses nothing of the dialog
    // that was closed just before.
    form.button("enterBtn", ui::newBlueButton("进 入", {.size = 18}), [this] {
      onCloseClickedHandler();
      enter();
    });
  }

 private:
  // Reads the status at the moment of the touch, as it may have changed since the dialog was
  // opened. Only templeOpen leads to the hall. A status of 0, not yet sent, matches no case and
  // does nothing.
  static void enter() {
    switch (Model::getInstance().lingShouShengDianMissData->status) {
      case Model::beforeOpening:
        return Pvp::warn("10点开启");
      case Model::filling:
        return Pvp::warn("伏魔能量未满");
      case Model::templeOpen:
        return Pvp::changeToMap(Model::templeHall);
      case Model::overToday:
        return Pvp::warn("今日已结束");
    }
  }
};

// One panel for the hall and the temples. It is drawn again when the map changes or new temple
// data arrives, and picks its content by the map the player is on.
class LingShouShengDianInforPanel : public ui::SidePanel {
  using Model = CrossExpeditionModel;

 public:
  explicit LingShouShengDianInforPanel(const CrossLingshoushengdianRow& row)
      : SidePanel({.size = {270, 230}}), row_(row) {
    // Made once, outside the part that refresh renews, and before the first refresh, which may
    // already start the countdown on it.
    time_ = form_.line("time", "", {.size = 18, .color = ui::color::red});
    listen(EventType::CHANGED_MAP_A, [this] { refresh(); });
    keep(Model::getInstance().lingShouShengDianFbData.watch([this] { refresh(); }));
    refresh();
  }

 private:
  // Null when the server's list doesn't have this map. The pointer leads into the model's data, so
  // it is good only for the drawing at hand and mustn't be kept.
  static const p_temple_info* infoOf(std::int64_t mapId) {
    const auto& temples = Model::getInstance().lingShouShengDianFbData->temple_info;
    const auto found = std::ranges::find(temples, mapId, &p_temple_info::temple_id);
    return found == temples.end() ? nullptr : &*found;
  }

  void refresh() {
    setTitle(GameUtil::getMapName(GameGlobal.map.mapId));
    const ui::Form form = form_.renew(place_);
    // Every map but the hall is drawn as a temple. Should this run on a map that is neither,
    // infoOf finds nothing and the boss line is left out.
    Model::getShengDianPos() == Model::TemplePos::hall ? showHall(form) : showTemple(form);

    const int end = Model::getInstance().lingShouShengDianFbData->end_time;
    // Not sent yet, so the time line stays as it is.
    if (end == 0) return;
    ui::countDownTo(*time_, end, {.before = "剩余时间：", .show = [this](int left) {
                                    // The flag is set only once the time is within the last
                                    // minute. A player who comes in with 45 seconds left gets the
                                    // large countdown from 45, and a later refresh doesn't start
                                    // it again.
                                    if (left > 0 && left <= 60 && !std::exchange(endAni_, true))
                                      FBCountDownModel::showCountDown(*this,
                                                                      {.totalNum = left, .offsetY = 200});
                                    return GameUtil::getFormatTimes2(left);
                                  }});
  }

  void showHall(const ui::Form& form) const {
    form.centred("helpBtn", ui::newWenHaoButton(184));
    form.line("tip", "两小时内只能进入一个圣殿", {.size = 16, .color = ui::color::grey});
    const auto maps = Model::templeMaps();
    const auto entrances = gameconfig::tiles(row_.map_pos);
    // Maps and entrances are paired by position up to the shorter list: four maps with three tiles
    // give three buttons.
    for (std::size_t i = 0; i < std::min(maps.size(), entrances.size()); ++i) {
      const p_temple_info* info = infoOf(maps[i]);
      // Grey covers both a temple whose status isn't 1 and one the server hasn't told about.
      const Color color = info && info->temple_status == 1 ? ui::color::green : ui::color::grey;
      const std::string name = fmt::format("[{}]", GameUtil::getMapName(static_cast<int>(maps[i])));
      // Keys count from 1: the first temple is placed by "temple1" in the layout.
      form.button(
          fmt::format("temple{}", i + 1), ui::newCustomButton({}, name, {.color = color, .box = {120, 40}}),
          [to = entrances[i]] {
            // Walks to the entrance on the present map; it doesn't enter the temple. The tile is
            // copied, since the list ends with this method.
            SkillModule::mapMove({.mapId = GameGlobal.map.mapId, .to = {to.x, to.y}, .showFly = true});
          });
    }
  }

  void showTemple(const ui::Form& form) const {
    form.scrollingText("beast", Markup::of(std::string(row_.fb_dec)), {242, 104},
                       {.size = 18, .color = ui::color::orange});
    // The description above comes from the table and can be shown without this; the boss's state
    // can't.
    const p_temple_info* info = infoOf(GameGlobal.map.mapId);
    if (!info) return;
    form.richLine("boss", Pvp::tinted("BOSS状态：", ui::color::grey) +
                              (info->boss_status == 1 ? Pvp::tinted("已击杀", ui::color::green)
                                                      : Pvp::tinted("未击杀", ui::color::red)));
  }

  // A reference into the config table, so the row has to outlive the panel.
  const CrossLingshoushengdianRow& row_;
  ui::Form form_{*layer(), "LingShouShengDianInforPanel"};
  Ref<Label> time_;
  // Holds what depends on the map; time_ stands outside it.
  Ref<> place_;
  bool endAni_ = false;  // the large countdown is shown once
};

struct TempleEntryWindow : Feature {
  void init() override { window<LingShouShengDianView>(EventType::OPEN_CLOSE_LINGSHOUSHENGDIAN_VIEW); }
};
const FeatureOf<TempleEntryWindow> templeEntryWindow{"crossExpedition"};

}  // namespace

Own<ui::SidePanel> Island::newTemplePanel() {
  const auto* row = gameconfig::cross_lingshoushengdian[1];
  // The panel needs the row for its texts and entrances, so without it there is none.
  if (!row) return {};
  return make<LingShouShengDianInforPanel>(*row);
}

// What ends a mission of the ladder: the win with the way on, or the loss with ways to grow.
#include <set>

#include "gamecore/common/feature.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/hall_of_fame_test_vo.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_sys_events.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_model.h"
#include "gamecore/ui/ui.h"

namespace {

/// It stays until the player is on another map, since the way on may be refused. After half a minute it
/// leaves the mission by itself.
class LadderResult : public ui::BasePanel {
 protected:
  explicit LadderResult(const char* background)
      : BasePanel({.style = ui::PanelStyle::plain, .bgImg = picture(background), .closeButton = false}) {
    ui::addDimming(*this);
    ui::createCountDown(
        *put(ui::newLabel("", {.color = ui::color::green}), "countDown"), 30,
        {"倒计时：", [](int left) { return fmt::format("{:02}s", left); }, [this] { leave(); }});
    // Here the window just closes: the player has already moved, so no quit is sent.
    listen(EventType::CHANGED_MAP_A, [this] { onCloseClickedHandler(); });
  }

  static std::string picture(std::string_view name) { return fmt::format("#hallOfFameFinish/{}.png", name); }
  template <class Widget>
  Ref<Widget> put(Own<Widget> widget, std::string_view key) {
    return form_.centred(key, std::move(widget));
  }
  // The way out for the timer and for the buttons that end the visit: asks to quit the mission,
  // then closes without waiting for an answer.
  void leave() {
    ProtoManager::send(m_halloffame_fb_quit_tos{});
    onCloseClickedHandler();
  }

 private:
  // Both results take their places from this one layout, so the loss reuses keys such as boss and
  // headline for its own texts.
  ui::Form form_{*this, "HallOfFameFinishView"};
};

class HallOfFameFinishView : public LadderResult {
 public:
  explicit HallOfFameFinishView(const OpenClose& how) : LadderResult("winbg") {
    const auto* given = how.get<m_halloffame_fb_status_toc>();
    // Without data a fixed result is shown, so the code below need not deal with a null one.
    const auto result = given ? *given : m_halloffame_fb_status_toc{2, 17, 1};
    const HallOfFameVoRow* mission = gameconfig::hallOfFameVO[result.mission_id];
    constexpr Color yellow = {238, 238, 0};
    put(ui::newSpr(picture("sl")), "headline");
    put(ui::newHtmlLabel(
            "恭喜你成功击杀: " + HtmlUtil::font(HallOfFameModel::bossName(result.mission_id), yellow, 22),
            {.size = 22}),
        "boss");
    // Status 1 shows the reward for a first win, provided that the mission is known and has one.
    // Status 2, or a missing reward, gets the plain line for a cleared mission.
    if (result.status == 1 && mission && mission->reward[1] != 0) {
      put(ui::newLabel("首胜奖励:", {.size = 22}), "rewardCaption");
      put(newRewardRow({goodsFrom(mission->reward[1], 1, true)}), "reward");
    } else {
      put(ui::newLabel("顺利通关", {.size = 30, .color = yellow}), "cleared");
    }
    const auto time = put(make<ui::AutoCenterPanel>(10), "time");
    time->addNode(ui::newLabel("本次耗时:", {.size = 22}));
    // A negative time counts as 0, which keeps a minus sign out of the picture font.
    time->addNode(ui::newLabelAtlas(std::max(0, result.time), "number/mrtnum2.png", {28, 37}));
    time->addNode(ui::newSpr(picture("second")));
    put(ui::newBlueButton({}, {.nameImage = "#common/fontConfirm.png"}), "confirmBtn")->onClick([this] {
      leave();
    });
    put(ui::newRed2Button({}, {.nameImage = picture("nextpassfont")}), "nextBtn")->onClick([this, mission] {
      goOn(mission);
    });
  }

 private:
  /// Whoever can't go on is taken out, for the mission is over.
  void goOn(const HallOfFameVoRow* mission) {
    // The table is read by place, not by id: after place 6 comes entry 7, and behind the last
    // place there is none. A mission unknown to the table has no next either.
    const HallOfFameVoRow* next = mission ? gameconfig::hallOfFameVO2[mission->arrayOrder + 1] : nullptr;
    // Being exactly at the required level is enough. The message tells which of the two reasons
    // applied, before leave() closes the window.
    if (!next || myRole.level < next->level) {
      NotifyOnScreen::add(next ? "等级不足" : "你已通过最后一关");
      return leave();
    }
    ProtoManager::send(m_halloffame_fb_enter_tos{next->id});
  }
};

class HallOfFameFailView : public LadderResult {
 public:
  explicit HallOfFameFailView(const OpenClose& how) : LadderResult("failbg") {
    put(ui::newSpr(picture("failue")), "headline");
    put(ui::newLabel("胜败乃兵家常事,少侠可以从头来过", {.size = 22}), "boss");
    put(ui::newLabel("可以通过以下方式提升实力:", {.color = ui::color::orange4}), "waysCaption");
    const auto ways = put(make<ui::AutoCenterPanel>(16), "ways");
    for (const int code : linksOf(how.type)) {
      auto button = ui::newCustomButton({picture(fmt::format("icon{}", code))});
      // A link closes the window without going through leave(), so no quit request is sent on this
      // way.
      button->onClick([this, code] {
        GotoModule(code);
        onCloseClickedHandler();
      });
      ways->addNode(std::move(button));
    }
    put(ui::newRed2Button({}, {.nameImage = picture("iwillback")}), "backBtn")->onClick([this] { leave(); });
  }

 private:
  // A set, so a code that a row names twice gives one button, and the buttons stand in rising
  // order. A temple's own row comes first, then row 101 of the ladder's tests; with neither there
  // are no buttons.
  static std::set<int> linksOf(int templeMap) {
    if (const ShendianRow* temple = gameconfig::shendian[templeMap])
      return {temple->icon.begin(), temple->icon.end()};
    if (const auto* row = gameconfig::hallOfFameTestVO[101]) return {row->icon.begin(), row->icon.end()};
    return {};
  }

  // Codes 1 and 2 open the same window at index 7 and 6. A code without a branch, such as 5, opens
  // nothing, though the caller still closes the result.
  static void GotoModule(int code) {
    using namespace EventType;
    if (code == 1 || code == 2) Dispatcher::dispatchEvent(OPEN_CLOSE_ROLE_VIEW, {.index = code == 1 ? 7 : 6});
    if (code == 3) Dispatcher::dispatchEvent(OPEN_CLOSE_FIND_TREASURE_VIEW);
    if (code == 4) GameUtil::onHandleOperate("4|1");  // reinforcing
    if (code == 6) Dispatcher::dispatchEvent(OPEN_CLOSE_GOD_STONE_VIEW);
    if (code == 7) Dispatcher::dispatchEvent(OPEN_CLOSE_REALM_VIEW);
  }
};

struct LadderResultsFeature : Feature {
  void init() override {
    window<HallOfFameFinishView>(EventType::OPEN_CLOSE_HALL_FAME_FINISH_VIEW,
                                 {.sheets = {"allPlist/hallOfFameFinish.plist"}});
    window<HallOfFameFailView>(EventType::OPEN_CLOSE_HALL_FAIL_INFO_VIEW,
                               {.sheets = {"allPlist/hallOfFameFinish.plist"}});
  }
};
const FeatureOf<LadderResultsFeature> ladderResults{"hallOfFame"};

}  // namespace

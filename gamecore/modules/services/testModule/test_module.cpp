/*
 * Walks through a fixed script of windows with a step counter driven by a timer. At each step the
 * script is searched for windows that open or close then, and their events are looked up by name
 * and raised. A run ends at the stop step or when the stores are renewed; ending drops the timer,
 * while the counter keeps its value until the next start.
 */
#include "gamecore/modules/services/testModule/test_module.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"

namespace {

struct WindowVisit {
  int opens, closes;  // steps; those in between that no window has are pauses
  std::string_view name, event;
  int index = 0, type = 0;
};
// A visit may lie inside another: the realm opens at 11, the exchange opens at 12 and closes at
// 13, and the realm closes at 14.
constexpr WindowVisit script[] = {
    {1, 2, "角色", "OPEN_CLOSE_ROLE_VIEW"},
    {3, 4, "背包", "OPEN_CLOSE_BAG_VIEW"},
    {5, 6, "技能", "OPEN_CLOSE_SKILL_VIEW"},
    {7, 8, "锻造", "OPEN_CLOSE_FORGE_VIEW"},
    {11, 14, "境界", "OPEN_CLOSE_REALM_VIEW"},
    {12, 13, "兑换修为", "OPEN_CLOSE_EXCHANGEXIUWEI"},
    {19, 20, "帮会", "OPEN_CLOSE_FAMILY_VIEW"},
    {21, 22, "VIP", "OPEN_CLOSE_VIP_VIEW"},
    {23, 24, "商城", "OPEN_CLOSE_SHOP_VIEW"},
    {25, 26, "随身商店", "OPEN_CLOSE_ROLE_SHOP_VIEW"},
    {29, 30, "右上角BOSS", "OPEN_CLOSE_ACTIVITY_VIEW", 2, 1},
    {31, 32, "右上角活动", "OPEN_CLOSE_ACTIVITY_VIEW", 1},
    {33, 34, "寻宝", "OPEN_CLOSE_FIND_TREASURE_VIEW"},
    {35, 36, "特惠礼包", "OPEN_CLOSE_LIBAOOUTLINE_VIEW"},
    {37, 38, "极品装备-称号", "OPEN_CLOSE_GOD_EQUIPS_VIEW", 3},
    {39, 40, "极品装备-翅膀", "OPEN_CLOSE_GOD_EQUIPS_VIEW", 2},
    {41, 42, "极品装备-坐骑", "OPEN_CLOSE_GOD_EQUIPS_VIEW", 1},
    {43, 44, "极品装备-印绶", "OPEN_CLOSE_GOD_EQUIPS_VIEW", 4},
    {45, 46, "开服礼包", "OPEN_CLOSE_OPEN_SERVER_ACT_VIEW"},
    {51, 52, "在线礼包", "OPEN_CLOSE_ONLINEREWARD_VIEW"},
    {53, 54, "新手指南", "OPEN_CLOSE_NEWER_GUIDE_VIEW"},
    {55, 56, "七日登录", "OPEN_CLOSE_7_DAY_LOGIN_VIEW"},
    {57, 58, "成就", "OPEN_CLOSE_ACHIEVEMENT_VIEW"},
    {59, 60, "排行榜", "OPEN_CLOSE_RANKING_VIEW"},
    {61, 62, "公告", "OPEN_CLOSE_NOTICE_VIEW"},
    {63, 64, "设置", "OPEN_CLOSE_SETTING_PANEL"},
};
constexpr int stopStep = 100;

}  // namespace

TestModuleControl& TestModuleControl::getInstance() {
  // Created once and never destroyed, so the subscription below can use it as long as the program
  // runs.
  static TestModuleControl& control = *new TestModuleControl;
  static const Subscription endsWithRole = storesRenewed().listen([] { control.endUiTest(); });
  return control;
}

void TestModuleControl::startUiTest(int first, double interval) {
  if (!GameGlobal.isDebug) return;
  step_ = first;
  // Set before the first step: with first at 100 or more, runStep ends the run at once, and a
  // timer set afterwards would still tick.
  timer_ = TimerManager::every(interval, [this] {
    ++step_;
    runStep();
  });
  runStep();
}

void TestModuleControl::runStep() {
  if (step_ >= stopStep) return endUiTest();
  for (const WindowVisit& visit : script) {
    const bool opens = visit.opens == step_;
    if (!opens && visit.closes != step_) continue;
    Log::debug("developer", "{}[{}]", opens ? "打开" : "关闭", visit.name);
    // An unknown name is skipped. index and type go with the opening; the closing carries just its
    // tag.
    if (WindowEvent* event = WindowEvent::named(visit.event))
      Dispatcher::dispatchEvent(*event, opens ? OpenClose{.index = visit.index, .type = visit.type}
                                              : OpenClose{.tag = OpenClose::close});
  }
}

/*
 * Maps the numbers that links carry to the client's functions. The table is built on first use and
 * shared from then on, and its order is the numbering: panelConfig indexes it and searchPanel
 * counts through it. One entry runs guideRebirthDaily in place of an event, which hangs tips on
 * buttons of the main screen.
 */
#include "gamecore/common/panel_config.h"

#include <array>

#include "gamecore/common/common_events.h"
#include "gamecore/common/guide.h"
#include "gamecore/manager/constants.h"

namespace {

// An entry's number is its place, so a row put in the middle would renumber those after it.
const std::array<PanelEntry, 32>& entries() {
  static const std::array<PanelEntry, 32> all = {{
      {"角色", "OPEN_CLOSE_ROLE_VIEW"},
      {"背包", "OPEN_CLOSE_BAG_VIEW"},
      {"锻造", "OPEN_CLOSE_DUANZAO_VIEW"},
      {"神炉", "OPEN_CLOSE_COLLEGE_VIEW"},
      {"设置", "OPEN_CLOSE_SETTING_PANEL"},
      {"邮件", "OPEN_CLOSE_MAIL_VIEW"},
      {"排行", "OPEN_CLOSE_RANKING_VIEW"},
      {"好友", "OPEN_CLOSE_FRIEND_VIEW"},
      {"帮会", "OPEN_CLOSE_FAMILY_VIEW"},
      {"组队", "OPEN_CLOSE_TEAM_VIEW"},
      {"挑战boss", "OPEN_CLOSE_BOSSFB_VIEW"},
      {"拍卖行", "OPEN_CLOSE_STALL_VIEW"},
      {"仓库", "OPEN_CLOSE_BAG_VIEW", OpenClose{.type = openDepot}},
      {"回收", "BAG_RONGLIAN"},
      {"材料副本", "OPEN_CLOSE_DAILY_FB_VIEW", OpenClose{.index = 3}},
      {"封神谷", "OPEN_CLOSE_DAILY_FB_VIEW", OpenClose{.index = 2}},
      {"天下第一", "OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW"},
      {"开服活动", "OPEN_CLOSE_OPEN_SERVER_ACT_VIEW"},
      {"活动大厅", "OPEN_CLOSE_ACTIVITY_VIEW"},
      {"每日充值", "OPEN_CLOSE_DAILY_RECHARGE_VIEW"},
      {"经验炼制", "OPEN_CLOSE_OPEN_SERVER_ACT_VIEW",
       OpenClose{.type = GameConstants::openServerType::EXP_LIAN_ZHI}},
      {"每日祈祷", "OPEN_CLOSE_CAISHEN_VIEW"},
      {"VIP", "OPEN_CLOSE_RECHARGE_VIEW"},
      {"竞技", "OPEN_CLOSE_JING_JI_VIEW"},
      {"技能", "OPEN_CLOSE_SKILL_VIEW"},
      {"内功", "OPEN_CLOSE_NEIGONG_VIEW"},
      {"商城", "OPEN_CLOSE_SHOP_VIEW"},
      {"奖励大厅", "OPEN_CLOSE_ONLINEREWARD_VIEW"},
      {.name = "转生日常指引", .operation = guideRebirthDaily},
      {"限时符文活动", "OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW"},
      {"寻宝", "OPEN_CLOSE_FIND_TREASURE_VIEW"},
      {"限购礼包", "OPEN_CLOSE_OPEN_COMPETITIVE_VIEW", OpenClose{.type = ActConstant::TYPE_OPEN_SERVER_SHOP}},
  }};
  return all;
}

}  // namespace

const PanelEntry* panelConfig(int panelId) {
  // Numbers start at 1: 32 reads index 31, while 0 and 33 give null.
  const auto& all = entries();
  return panelId >= 1 && panelId <= static_cast<int>(all.size()) ? &all[panelId - 1] : nullptr;
}

// The lowest number wins: "每日" gives 20, although entry 22 holds it too. An empty text is found in
// the first entry.
std::optional<int> searchPanel(std::string_view text) {
  int id = 0;
  for (const PanelEntry& entry : entries()) {
    ++id;
    if (entry.name.find(text) != std::string_view::npos) return id;
  }
  return std::nullopt;
}

void guideRebirthDaily() {
  static constexpr std::pair<const char*, GuideSide> buttons[] = {
      {"dailyFB", GuideSide::left}, {"tiaozhanboss", GuideSide::below}, {"jingji", GuideSide::right}};
  // Every tip gets this as its click handler, so a click on one removes them all. The buttons are
  // looked up again, since one may have gone by then.
  const auto clear = [] {
    for (const auto& [key, side] : buttons)
      if (Node* button = guidePorts.getActivityBtnByKey(key)) ui::removeGuideTip(*button);
  };
  constexpr int aboveAllButtons = 10086;
  for (const auto& [key, side] : buttons) {
    Node* button = guidePorts.getActivityBtnByKey(key);
    if (!button) continue;
    button->setLocalZOrder(aboveAllButtons);
    // Keeps a second call from stacking another tip on the same button.
    if (!ui::hasGuideTip(*button))
      ui::newGuideTip(*button, {.touchType = GuideTouch::onTarget, .type = side, .clickHandler = clear});
  }
}

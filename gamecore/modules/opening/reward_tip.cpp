/*
 * Shows the goods of a reward cell in a popup that has no owner window, under a congratulation
 * picture. Nothing appears if the sheet can't be loaded.
 */
#include "gamecore/modules/opening/reward_tip.h"

#include "gamecore/common/reward_strip.h"
#include "gamecore/ui/ui.h"

void showAthleticsRewardTip(std::string_view rewardStr) {
  SheetHold sheet = ui::addPlist("allPlist/openServerAct.plist");
  if (!sheet) return;
  const auto tip = ui::createBlockView(ui::noWindow(), {680, 240}, {.bgImg = "#openServerAct/rewardbj.png"});
  // The popup holds the sheet from here on, since its pictures come from it and the local hold
  // ends with this function.
  tip->keep(std::move(sheet));
  ui::addChildEx(tip, ui::newSpr("#openServerAct/congratulation.png"), {0.5f, 1}, {0, -54});
  ui::addChildEx(tip,
                 make<ShowGoodsTableView>(ShowGoodsTableView::Options{.rewardStr = rewardStr, .showNum = 7}),
                 {0.5f, 0.5f}, {0, -30}, anchored(0.5f, 0.5f));
}

/*
 * Lists windows and effects of this area under names, each with what is needed to bring it on the
 * screen. An entry either names a window event, with its data in how, or brings its own show
 * function, and some add a hide function for what has to be closed by hand. The start field sets
 * the character, so that one window can appear in two states, as the articles do at level 72 and
 * at level 30.
 */
#include "tests/support/examples.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/services/sourceLoading/source_loading_events.h"
#include "gamecore/modules/services/strong/strong_events.h"
#include "gamecore/modules/services/systemGlobal/growth_effects.h"
#include "gamecore/modules/services/systemGlobal/system_global_events.h"
#include "gamecore/modules/services/systemGlobal/system_open_panel.h"
#include "gamecore/modules/services/systemOpen/system_open_events.h"
#include "gamecore/proto/common.h"

namespace {

// The total of the power gets 0.8 seconds to itself before the attribute rows and the two currency
// animations start together. The negative amount covers a loss beside the gain.
void showGrowth(WholeClient& game) {
  p_role_fight now;
  now.min_attack = 12, now.max_attack = 35, now.min_phy_defence = 8, now.max_phy_defence = 14,
  now.max_hp = 1200;
  GrowthEffects::showPowerChangedEffect(128450, 1320);
  game.pass(0.8);
  GrowthEffects::showAttributeRises(now, {}, 62);
  GrowthEffects::createAnimation("bgold", 200);
  GrowthEffects::createAnimation("subSilver", -5000);
}

// Sample values should agree with each other: 12.3 of 33.25 million is the 37 percent given beside
// them in packageProgress.
const Examples examples = {
    {.name = "packageRewardPage",
     .show = [](WholeClient&) { PanelManager::showView("ZiyuanjiazaiView"); },
     .hide = [](WholeClient&) { PanelManager::closeView("ZiyuanjiazaiView"); }},
    {.name = "packageProgress",
     .window = &EventType::OPEN_CLOSE_SOURCEEXTEND_VIEW,
     .how = {.data = WindowDataOf<PackageProgress>({37, 12'300'000, 33'250'000})}},
    {.name = "articles", .window = &EventType::OPEN_CLOSE_GONGLUE_VIEW, .start = {.level = 72}},
    {.name = "articlesLocked", .window = &EventType::OPEN_CLOSE_GONGLUE_VIEW, .start = {.level = 30}},
    {.name = "bagFull",
     .show = [](WholeClient& game) { game.say(m_common_error_toc{.error_code = 999, .params = {"3"}}); }},
    {.name = "growth", .show = showGrowth},
    {.name = "strongList",
     .window = &EventType::OPEN_CLOSE_STRONG_LIST_VIEW,
     .before =
         [](WholeClient&) {
           // Hints are added with true and removed with false; these four give the list its rows.
           for (const int id : {1, 9, 15, 28})
             Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {id, true});
         }},
    {.name = "systemNext", .window = &EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW, .start = {.level = 57}},
    {.name = "systemOpened",
     .window = &EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW,
     .how = {.data = WindowDataOf<SystemOpenDetail>({.id = 8})}},
    {.name = "systemAlert",
     .window = &EventType::ALERT_SYSTEM_OPEN,
     .show =
         [](WholeClient&) {
           // The alert points to the row of the table instead of holding a copy, so a row passed
           // here must outlive the notice.
           Dispatcher::dispatchEvent(EventType::ALERT_SYSTEM_OPEN,
                                     {.data = SystemOpenAlert{gameconfig::levelNotice3[8]}});
         }},
    {.name = "systemPanel",
     .show = [](WholeClient& game) { createOpenSystemPanel({.img = "wing.png"}), game.pass(0.5); },
     .hide = [](WholeClient& game) { game.press(byKey("btn2")); }},
    {.name = "unlockedTower",
     .window = &EventType::OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW,
     .how = {.type = SystemOpenShow::runeTower}},
    {.name = "unlockedSkill",
     .window = &EventType::OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW,
     .how = {.type = SystemOpenShow::skill, .data = WindowDataOf<SystemOpenShow>({.sid = 102})}},
};

}  // namespace

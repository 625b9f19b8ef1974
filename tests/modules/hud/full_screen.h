// The main screen with everything on it that features can bring, as their rules would.
#pragma once
#include "gamecore/common/main_icons.h"
#include "gamecore/config/tables/super_vip_agent_service.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/vip/vip_events.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/button.h"
#include "practice/server.h"
#include "tests/support/whole_client.h"

// Needs a game that has been entered. Rules for icons are registered first, then the server's list
// of icons is said, and events bring the rest; the wait at the end gives it all time to appear.
inline void fillMainScreen(WholeClient& game) {
  using namespace ActIconConstant;
  using namespace EventType;
  using Dispatcher::dispatchEvent;
  const auto yes = [] { return true; };
  // The end is worked out once, when the lambda is made, and stays fixed: 3 * 3600 = 10800 seconds
  // from now. Adding to the current time at each call would keep a countdown from ever moving.
  const auto inThreeHours = [end = GameGlobal.serverTime + 3 * 3600] { return end; };
  for (const char* key : {"update", "xianshifuwen"}) MainIcons::add(key, {.openFunc = yes}).forever();
  for (const char* key : {"activity", "kaifujingji", "consumegift", "heromission"})
    MainIcons::add(key, {.getEndTime = inThreeHours}).forever();
  // The rule comes before the event, so that whoever answers the event finds the red point already
  // wanted.
  for (const char* key : {"baozang", "dailyFB", "skill", "role", "mail"}) {
    MainIcons::add(key, {.isNotice = yes}).forever();
    dispatchEvent(UPDATE_MAINUI_RED_POINT, key);
  }
  game.say(m_icon_list_toc{
      {FIRST_RECHARGE, SERVER_OPEN_ACTIVITY, OPEN_COMPETITIVE, NEW_SERVER_TEHUI, HEROMUBIAO, CONSUME_GIFT}});

  // Set before SHOW_HIDE_REWARD_ICON is raised, so the icon is there to be asked for.
  MainScreen::guests.artifactIcon = [] {
    return MainScreen::ArtifactIcon{ui::newCustomButton({"icon/skill/8101.png"}, {}, {.box = {50, 50}}),
                                    ui::newLabel("2/5", {.size = 16, .stroke = true})};
  };
  dispatchEvent(SHOW_HIDE_REWARD_ICON);
  // Taking the name from the first row of the table guarantees an agent that has an entry; the
  // table must not be empty.
  DataGlobal.agent_name = gameconfig::superVip_agent_service.begin()->agent;
  DataGlobal.total_charge = 1'000'000;
  dispatchEvent(CHANGE_VIP_RECHARGE_INFO);
  dispatchEvent(HIDE_SHOW_STRONG_BTN, true);
  dispatchEvent(OPEN_MAIN_UI_FUNC_VIEW);

  for (const int type :
       {PushType::mail, PushType::team, PushType::trade, PushType::privateChat, PushType::familyInvitation})
    MainUIModel::getInstance().addPush({type});
  dispatchEvent(MAINUI_CHATMESSAGE_ADD,
                {.channel = "世界", .title = "沈青衣：", .content = "三缺一，来个魔剑士一起打首领"});
  dispatchEvent(MAINUI_CHATMESSAGE_ADD,
                {.channel = "帮会", .title = "铁无双：", .content = "马上到", .voice_len = 3});
  dispatchEvent(CHAT_LABA_DISPLAY,
                {.title = "独孤剑：", .content = "今晚八点攻城，兄弟们准时集合！", .vip = 2});
  game.pass(3);
}

/// A boss with a portrait and drops comes beside the player, who selects it.
inline Monster& selectBoss(WholeClient& game) {
  constexpr int templeGuardian = 620003001;
  game.server().command(fmt::format("monster {}", templeGuardian));
  game.pass(1);
  // Other monsters may stand on the map, so the boss is found by its type. The reference returned
  // is to the scene's own monster and is valid only as long as that lives.
  for (Monster& monster : ElementsManager::getAll<Monster>()) {
    if (monster.getTypeId() != templeGuardian) continue;
    Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, &monster);
    return monster;
  }
  // A boss that is missing after the wait ends the run here, as there is nothing to return a
  // reference to.
  throw std::runtime_error("the boss has not come");
}

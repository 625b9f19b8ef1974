/*
 * Sends what a login or a new day starts with; today's loginDays count tells whether the day has
 * begun, so each path sends the login days once.
 */
#include "practice/days.h"

#include "gamecore/proto/role2.h"
#include "gamecore/proto/system.h"
#include "practice/deeds.h"
#include "practice/server.h"

namespace practice {
namespace {

// The client takes every such message after its first for midnight.
void sendLoginDays(Player& player) {
  player.send(m_role2_acclogin_toc{.login_days = static_cast<std::int32_t>(total(player, Deeds::loginDays))});
}

const Answers dayAnswers = {
    everySecond([](Player& player) { did(player, Deeds::secondsOnline); }),
};

}  // namespace

void greet(Player& player) {
  player.send(m_system_setting_toc{.is_open_pay = true,
                                   .is_merged = player.server.merged(),
                                   .voice_api_url = player.server.webAddress() + "/voice/",
                                   .service_qq1 = "800012345"});
  // On a second login of the day the count is 1: the message goes out here and beginDay returns at
  // once. On the first, only beginDay sends it.
  if (totalToday(player, Deeds::loginDays) > 0) sendLoginDays(player);
  beginDay(player);
  happen(player, Moment::loggedIn);
}

void beginDay(Player& player) {
  if (totalToday(player, Deeds::loginDays) > 0) return;
  // Counted before sending, so that the total includes today.
  did(player, Deeds::loginDays);
  sendLoginDays(player);
  happen(player, Moment::newDay);
}

}  // namespace practice

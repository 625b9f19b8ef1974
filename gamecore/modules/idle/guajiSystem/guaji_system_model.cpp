/*
 * Keeps the stage state that the server's messages fill and tells the screen about it. Setters for
 * the stage and the farming flag send their event only on a real change, so repeated messages
 * cause no redraw.
 */
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/hang_fb.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"

bool withinIdleSetting(std::string_view key, int value) {
  // Only the ends count: 10 and 20 accept 10 to 20, a single number accepts itself, and an empty
  // entry accepts nothing.
  const auto range = GameUtil::miscNumbers(key);
  return !range.empty() && range.front() <= value && value <= range.back();
}

void GuaJiSystemModel::setRound(int stage) {
  if (std::exchange(round, stage) != stage) Dispatcher::dispatchEvent(EventType::CHANGE_GUA_JI_ROUND);
}

int GuaJiSystemModel::getExpSpeed() const {
  // A stage beyond the table yields 0.
  return gameconfig::hang_fb[round] ? gameconfig::hang_fb[round]->show_exp : 0;
}

bool GuaJiSystemModel::isAutoFightRound() const { return withinIdleSetting("auto_fight_levle", round); }

void GuaJiSystemModel::setGuanQiaEndTime(std::int64_t time) {
  guan_qia_end_time = time;
  update_guan_qia_end_time.emit();
}

void GuaJiSystemModel::setOffLineReward(const m_auto_hang_reward_info_toc& reward) {
  offLineReward = reward;
  offLineRewardClaimed = false;
}

void GuaJiSystemModel::isInGuajiMap(bool farming) {
  if (std::exchange(isGuaJiMap, farming) != farming)
    Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 2, .key = "lixianguaji"});
}

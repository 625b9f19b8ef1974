/*
 * A button that shows the number of buffs and passes changes on to the player's figure. Every
 * update compares the model's buffs with shown_, the set from the update before, to find what has
 * ended.
 */
#include "gamecore/modules/hud/mainUI/head/buff_button.h"

#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/scene/elements/my_player.h"

BuffButton::BuffButton()
    : Button({"#common/btn_blue_3.png", "#common/btn_blue_3_pressed.png"}, {},
             {.size = 17, .box = {86, 32}}) {
  onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BUFF_LIST_VIEW); });
  const auto update = [this] { updateRoleBuffs(); };
  update();
  keep(MainUIModel::getInstance().p_actor_buffs.listen(update));
  keep(MainUIModel::getInstance().p_actor_buffs_del.listen(update));
  keep(Dispatcher::addEventListener(EventType::WORLDLEVEL_INFO, update));
}

void BuffButton::updateRoleBuffs() {
  const MainUIModel::Buffs& now = MainUIModel::getInstance().getActorBuffs();
  FigureBuffs& figure = ElementsManager::getMyPlayer().buffs;
  // The map may have told the figure already.
  for (const auto& [id, buff] : now)
    if (!figure.hasId(id)) figure.addNewBuff(buff);
  // Starts from shown_, so a buff that the figure got elsewhere and that was never in the model is
  // left alone.
  for (const auto& [id, buff] : shown_)
    if (!now.contains(id) && figure.hasId(id)) figure.removeOldBuff(buff);
  // Comes after the comparison, which needs the former set.
  shown_ = now;
  setString(fmt::format("状态*{}", now.size()));
}

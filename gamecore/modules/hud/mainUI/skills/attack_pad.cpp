/*
 * Sorts touches on the pad into an attack, a search for a monster or a search for a player. The
 * outer node claims touches within its ring, and the button on it gives the feedback and passes
 * finished touches to released, which tells taps from swipes. What a search finds goes out as a
 * selection event.
 */
#include "gamecore/modules/hud/mainUI/skills/attack_pad.h"

#include "gamecore/modules/hud/mainUI/skills/hotkey_button.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/ui/ui.h"

namespace {

// A target that is already selected sends no event. If nobody is found, the tip and the circle
// appear and the event still goes out, with null.
void selectFound(Element* found, const char* nobody, MyPlayer::Search search) {
  if (found && found->ref() == ElementsManager::selectElement) return;
  if (!found) {
    ui::showTip(nobody);
    ElementsManager::getMyPlayer().addLightCircle(search);
  }
  Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, found);
}

}  // namespace

MainUISkillNormalBtn::MainUISkillNormalBtn(float radius) : Node({radius, radius}) {
  onTouch({.began = [this, radius](const Touch& touch) {
    // The ring's centre is the lower right corner. With a radius of 200, a touch at (100, 100) is
    // about 141 away and taken; one at (10, 150) is about 242 away and refused.
    const Vec2 fromCorner = convertToNodeSpace(touch.location) - Vec2{radius, 0};
    return std::hypot(fromCorner.x, fromCorner.y) <= radius;
  }});
  button_ = ui::addChild(*this, ui::newSpr("#common/skillbj.png"), at(radius - 108, 88));
  ui::addChildEx(button_, ui::newSpr("#common/wanjiax.png"), {0.5f, 0.5f}, {0, 58});
  ui::addChildEx(button_, ui::newSpr("#common/guaiwux.png"), {0.5f, 0.5f}, {0, -58});
  button_->onTouch({.began =
                        [this](const Touch& touch) {
                          if (!button_->containsWorldPoint(touch.location)) return false;
                          button_->setScale(0.95f);
                          return true;
                        },
                    .ended =
                        [this](const Touch& touch) {
                          button_->setScale(1);
                          released(touch);
                        },
                    .cancelled = [this](const Touch&) { button_->setScale(1); }});
}

void MainUISkillNormalBtn::released(const Touch& touch) {
  // This stops the swipes as well as the attack.
  if (!SkillModule2::isSendSkillByMapId(GameGlobal.map.mapId)) return;
  if (!isSwipe(touch.start, touch.location))
    SkillModule2::randomAttack();
  else if (touch.location.y < touch.start.y)
    selectFound(ElementsManager::getRandomMonster(true), "找不到怪物", MyPlayer::noMonster);
  else if (touch.location.y > touch.start.y)
    selectFound(ElementsManager::getRandomPlayer(false), "找不到玩家", MyPlayer::noPlayer);
}

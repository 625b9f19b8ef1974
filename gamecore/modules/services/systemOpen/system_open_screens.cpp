/*
 * Builds two dark layers that cover the window and wait for a touch or Escape. The first announces
 * a system from its table row; dismissing it raises the closing event and then stores the row's id
 * as seen. The second presents an unlocked skill or feature; dismissing it sends lights from the
 * middle of the screen to a main screen button and removes the layer. One helper ties touch and
 * key to the same callback for both.
 */
#include "gamecore/modules/services/systemOpen/system_open_screens.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"

#include <random>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/modules/services/systemOpen/system_open_model.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/chance.h"

namespace {

Size wholeScreen() {
  return {static_cast<float>(GameGlobal.winWidth), static_cast<float>(GameGlobal.winHeight)};
}
Vec2 screenMiddle() { return {wholeScreen().width / 2, wholeScreen().height / 2}; }

struct DarkScreen : Layer, ui::Celebration {
  using Layer::Layer;
};

/// Takes every touch; `dismissed` is called when one ends, or by Escape.
Own<Node> newDarkScreen(std::uint8_t darkness, std::function<void(Node&)> dismissed) {
  auto screen = make<DarkScreen>(wholeScreen(), Color{0, 0, 0, darkness});
  // Holds the node by reference, not the Own, so it still works after ownership has passed to the
  // caller.
  const auto dismiss = [&node = *screen, dismissed = std::move(dismissed)] { dismissed(node); };
  screen->onTouch(
      {.began = [](const Touch&) { return true; }, .ended = [dismiss](const Touch&) { dismiss(); }});
  ui::closeOnEscape(*screen, dismiss);
  return screen;
}

// The lights hang on topLayer, so they finish their flight and remove themselves after the dark
// screen is gone.
void flyLightsTo(Vec2 target) {
  static std::minstd_rand dice{freshSeed()};
  // A distance can be negative, while the distribution needs an upper bound of at least 0: for
  // -125 the result lies between 0 and 125.
  const auto upTo = [](float distance) {
    return std::uniform_real_distribution<float>(0, std::abs(distance))(dice);
  };
  const Vec2 middle = screenMiddle();
  for (int i = 0; i < 5; ++i) {
    const float swing = dice() % 2 ? 100 : -100;
    const Vec2 bend{upTo(middle.x - target.x) + swing, upTo(middle.y - target.y) + swing};
    ui::addChild(LayerManager::topLayer, ui::newSpr("particle/goods.png"), at(middle + Vec2{0, 32}).z(100))
        ->runAction(action::sequence(action::delay(0.2f), action::bezierTo(1.3f, middle, bend, target),
                                     action::removeSelf()));
  }
}

// An index other than 0 picks a function button; with 0 the activity button is looked up by floor
// and weight. When none is found, the lights go to a fixed point.
Vec2 placeOfButton(int index, const SystemOpenShow& show) {
  const auto target = index != 0 ? MainScreen::getFuncViewBtnByIndex(index)
                                 : MainScreen::getActivityViewBtnByFloorWeight(show.floor, show.weight);
  return target ? target->position : Vec2{605, 564};
}

}  // namespace

Own<Node> newSystemOpenAlert(const SystemOpenAlert& alert) {
  const LevelNotice3Row& row = *alert.row;
  // The id is copied because alert is a reference and the touch comes later. Unlike the screen
  // below, this one raises a close event instead of removing itself.
  auto screen = newDarkScreen(200, [id = row.id](Node&) {
    Dispatcher::dispatchEvent(EventType::ALERT_SYSTEM_OPEN, {.tag = OpenClose::close});
    SystemOpenModel::setDismissed(id);
    BagController::playLightPointEffect({0, 0});
  });
  if (alert.openType == SystemOpenAlert::AlertView) {
    const auto frame = ui::addChildEx(*screen, ui::newSpr("#systemOpen/system_open_bg.png"), {0.5f, 0.5f});
    ui::addChildEx(frame, ui::newSpr(SystemOpenModel::iconOf(row)), {0.5f, 0.5f});
    return screen;
  }
  // "0" in the table means none, here and for wenzi.
  if (row.effetm != "0") {
    ui::addChildEx(*screen, ui::newSpr("#systemOpen/system_open_effect_bg.png"), {0.5f, 0.5f});
    AnimationManager::showEffect(row.effetm, row.effetm, *screen, ui::pointIn(*screen, {0.5f, 1.0f / 3}));
  }
  if (row.wenzi != "0")
    ui::addChildEx(*screen, ui::newSpr(fmt::format("#systemOpen/{}.png", row.wenzi)), {0.5f, 5.0f / 6});
  return screen;
}

Own<Node> newSystemOpenShowView(const OpenClose& how) {
  const SystemOpenShow show = how.get<SystemOpenShow>() ? *how.get<SystemOpenShow>() : SystemOpenShow();
  const auto* skill = gameconfig::skillVO[show.sid];
  // The skill's row is read below for this type alone, so an unknown sid doesn't stop the others.
  if (how.type == SystemOpenShow::skill && !skill) return nullptr;
  auto screen = newDarkScreen(220, [show, type = how.type, index = how.index](Node& self) {
    flyLightsTo(placeOfButton(index, show));
    if (type == SystemOpenShow::runeTower)
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_REALM_VIEW, {.tag = OpenClose::close});
    // Comes last, since removing the node can destroy this closure and the values it holds.
    self.removeFromParent();
  });
  const Vec2 belowMiddle = screenMiddle() + Vec2{0, -20};
  AnimationManager::showEffect("jipinzhanshi", "jipinzhanshi", *screen, belowMiddle);
  if (how.type == SystemOpenShow::runeTower) {
    ui::addChild(*screen, ui::newSpr("#runeTower/4.png"), at(belowMiddle));
    ui::addChildEx(*screen, ui::newSpr("#runeTower/opentips.png"), {0.5f, 1}, {0, -90});
  } else if (how.type == SystemOpenShow::skill) {
    const auto frame = ui::addChild(*screen, ui::newSpr("#common/goodsBj2.png"), at(screenMiddle()));
    ui::addChildEx(frame, ui::newSpr(fmt::format("icon/goods/{}.png", skill->path)), {0.5f, 0.5f});
    ui::addChildEx(
        *screen,
        ui::newLabel(fmt::format("恭喜解锁{}", skill->name), {.size = 30, .color = ui::color::yellow}),
        {0.5f, 1}, {0, -140});
  }
  return screen;
}

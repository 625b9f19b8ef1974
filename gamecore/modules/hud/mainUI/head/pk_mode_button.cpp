/*
 * Shows the current attack mode on a button and drops down a list of choices when clicked. A
 * choice only sends REQUEST_PKMODE_CHANGE; picture and label follow when MAINUI_PKMODE_CHANGE
 * arrives or the map has changed. The list lies in the window layer and not under the button, so
 * the button has to remove it itself, also when it leaves the screen.
 */
#include "gamecore/modules/hud/mainUI/head/pk_mode_button.h"

#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

namespace {

struct PkModeLook {
  const char *label, *picture;
};
// By ElementsManager::PkMode. The last two are the server's to set.
constexpr PkModeLook pkModes[] = {{"和平", "#common/7.png"},   {"全体", "#common/7_3.png"},
                                  {"组队", "#common/7_1.png"}, {"帮会", "#common/7_2.png"},
                                  {"善恶", "#common/7_2.png"}, {"阵营", "#common/7_2.png"}};
// openSelector offers this many rows from the start of pkModes, so the modes that cannot be chosen
// must stay at its end.
constexpr int choosableModes = 4;
constexpr float selectorSeconds = 0.3f;

}  // namespace

PkModeButton::PkModeButton() : Button({pkModes[0].picture}, pkModes[0].label, {.size = 17}) {
  updatePKMode(myRole.pk_mode);
  keep(Dispatcher::addEventListener(EventType::MAINUI_PKMODE_CHANGE,
                                    [this](int mode) { updatePKMode(mode); }));
  // A map may bring a mode of its own, and take the choice away.
  keep(Dispatcher::addEventListener(EventType::CHANGED_MAP_A, [this] { closeSelector(); }));
  keep(Dispatcher::addEventListener(EventType::CHANGED_MAP, [this] { updatePKMode(myRole.pk_mode); }));
}

// Removed at once, without the slide of closeSelector. The Escape node is a child of this button
// and needs no care here.
void PkModeButton::onExit() { ui::removeSelf(selector_); }

void PkModeButton::updatePKMode(int mode) {
  // An unknown mode leaves the last look in place.
  if (mode < 0 || mode >= std::ssize(pkModes)) return;
  changeBtnImg({pkModes[mode].picture});
  setString(pkModes[mode].label);
}

void PkModeButton::onClicked() {
  const MapServerVoRow* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  // 0 is a mode like the others, so only a negative value leaves the choice free. So does a map
  // without a row.
  if (map && map->force_pk_mode >= 0) return;
  selector_ ? closeSelector() : openSelector();
}

void PkModeButton::openSelector() {
  auto panel = make<ui::BaseLayer>(ui::Touches::swallowed, Size{92, 160});
  panel->setAnchorUsed(true);
  panel->setAnchorPoint({0.5f, 1});
  ui::addBackground(*panel, "#common/tipsBg.png");
  // The rows are set 25, 62, 99 and 136 below the top of a panel 160 high; a fifth, at 173, would
  // need a taller one.
  for (int mode = 0; mode < choosableModes; ++mode) {
    const auto [label, picture] = pkModes[mode];
    const auto row =
        ui::addChildEx(*panel, ui::newCustomButton({picture}, label, {.size = 16, .box = {78, 33}}),
                       {0.5f, 1}, {0, -25 - 37 * static_cast<float>(mode)});
    row->onClick([this, mode] {
      // Picking the current mode sends nothing and leaves the list open.
      if (myRole.pk_mode == mode) return ui::showTip(fmt::format("当前已是{}模式", pkModes[mode].label));
      Dispatcher::dispatchEvent(EventType::REQUEST_PKMODE_CHANGE, mode);
      closeSelector();
    });
  }
  Node& layer = *LayerManager::windowLayer;
  const Vec2 below = layer.convertToNodeSpace(convertToWorldSpace(ui::pointIn(*this, {0.5f, 0})));
  selector_ = ui::newTopDownLayer(layer, below, std::move(panel), selectorSeconds);
  escape_ = addChild(ui::newNode());
  ui::closeOnEscape(*escape_, [this] { closeSelector(); });
}

void PkModeButton::closeSelector() {
  ui::removeSelf(escape_);
  // Emptied before the slide, so the list counts as closed at once: a second call does nothing,
  // and a click during the slide opens a new list.
  const Ref<> leaving = std::exchange(selector_, nullptr);
  if (!leaving) return;
  leaving->stopAllActions();
  leaving->runAction(
      action::sequence(action::easeIn(action::moveBy(selectorSeconds, {0, 300})), action::removeSelf()));
}

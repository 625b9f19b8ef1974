/*
 * Shows a picture with two buttons in the middle of the window layer; one goes to the window that
 * a table row names, the other only closes. createOpenSystemPanel() loads the sheet, builds the
 * panel from its pictures and gives it the sheet to keep, while go() picks the target by the merge
 * state.
 */
#include "gamecore/modules/services/systemGlobal/system_open_panel.h"

#include "gamecore/config/tables/hand_written.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

namespace {

class SystemOpenPanel : public ui::BaseLayer {
 public:
  explicit SystemOpenPanel(const SystemOpenGuideRow& entry)
      : BaseLayer(ui::Touches::swallowed), entry_(entry) {
    const auto background = addChild(ui::newSpr("image/modopenbg.png"));
    setContentSize(background->getContentSize());
    ui::alignCenter(*this, *background);
    ui::addChildEx(*this, ui::newSpr(fmt::format("#openSystem/{}", entry.img)), {0.5f, 0.5f});
    form_
        .add("btn1", ui::newCustomButton({"#openSystem/btn1.png", "#openSystem/btn2.png"}, {},
                                         {.nameImage = "#openSystem/btnname.png"}))
        ->onClick([this] { go(); });
    form_
        .add("btn2",
             ui::asCloseButton(ui::newCustomButton({"#openSystem/close1.png", "#openSystem/close2.png"})))
        ->onClick([this] { removeFromParent(); });
  }

 private:
  void go() {
    // The merged target needs all three: the row asks for the check, the server is known to be
    // merged, and a merge event is named. An unset isMerge counts as not merged.
    const bool merged = entry_.checkmerge && GameGlobal.isMerge.value_or(false) && !entry_.mergeEvent.empty();
    // If no window event has that name, the panel just closes.
    if (WindowEvent* window = WindowEvent::named(merged ? entry_.mergeEvent : entry_.event))
      Dispatcher::dispatchEvent(*window, {.index = merged ? entry_.mergeIndex : entry_.index});
    removeFromParent();
  }

  ui::Form form_{*this, "SystemOpen"};
  // A copy, so that a later click does not depend on the caller's row.
  const SystemOpenGuideRow entry_;
};

}  // namespace

void createOpenSystemPanel(const SystemOpenGuideRow& entry) {
  // Nothing here resets this reference. The panel removes itself, and the test below relies on the
  // reference being empty after that.
  static Ref<> shown;
  if (selfDev.ignoreAutoOpen || shown) return;
  SheetHold sheet = ui::addPlist("allPlist/openSystem.plist");
  if (!sheet) return;
  Node& layer = *LayerManager::windowLayer;
  const Vec2 middle =
      Vec2{static_cast<float>(GameGlobal.winWidth), static_cast<float>(GameGlobal.winHeight)} * 0.5f;
  shown = ui::addChild(layer, make<SystemOpenPanel>(entry),
                       at(layer.convertToNodeSpace(middle)).anchor(0.5f, 0.5f).z(999));
  shown->setAnchorUsed(true);
  shown->keep(std::move(sheet));
  shown->runAction(action::fadeIn(0.5f));
}

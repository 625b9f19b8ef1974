/*
 * Shows a question with two buttons and a countdown that presses the second one by itself. Buttons
 * and timer meet in choose, which closes the dialog and runs the work of that button; the close
 * button runs neither work. showTimeDialog deals with a time that is already over before any
 * dialog is built.
 */
#include "gamecore/common/time_dialog.h"

#include "engine/canvas.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

TimeDialog::TimeDialog(TimeDialogOptions options)
    : BaseLayer(ui::Touches::swallowed, {400, 240}), options_(std::move(options)) {
  const ui::Form form(*this, "TimeDialog");
  setAnchorUsed(true);
  setAnchorPoint({0.5f, 0.5f});
  setOwnTaps(true);
  ui::addDimming(*this);
  form.add("bg", ui::new9Spr("#common/bg5.png", getContentSize()));
  form.add("title", ui::newSpr("#common/title_bg.png"));
  form.add("text", ui::newLabel("提 示", {.size = 20, .color = ui::color::orange4}));
  form.add("msg",
           ui::newHtmlLabel(
               options_.msg,
               {.width = 340, .size = 18, .color = ui::color::grey, .lineGap = 4, .align = Align::center}));
  timeRemain_ = form.add("text2", ui::newLabel(options_.time, {.size = 28, .color = ui::color::yellow}));

  const char* const texts[] = {"取消", "确定"};
  for (int i : {0, 1}) {
    const Text& wanted = options_.btns[i].text;
    form.add(i == 0 ? "btn1" : "btn2", ui::newBlueButton(wanted.empty() ? texts[i] : wanted))
        ->onClick([this, i] { choose(i); });
  }
  form.add("closeBtn", ui::newSmallCloseButton())->onClick([this] { closeHandler(); });

  // With time = 3 the label goes 3, 2, 1, 0, and the step that shows 0 also answers with button 1.
  every(1, [this] {
    timeRemain_->setString(--options_.time);
    if (options_.time <= 0) choose(1);
  });
}

// Closes first, so the work starts after the dialog has left its parent. A button without work
// merely closes.
void TimeDialog::choose(int button) {
  closeHandler();
  if (const auto work = options_.btns[button].work) work();
}

namespace ui {

// With no time left the second button's work runs before this returns, and the caller gets an
// empty Ref.
Ref<TimeDialog> showTimeDialog(Node& owner, TimeDialogOptions options) {
  if (options.time <= 0) {
    if (const auto work = options.btns[1].work) work();
    return {};
  }
  LayerManager::createLayers();
  const Size screen = engine::canvas::size();
  const auto dialog = addChild(*LayerManager::alertLayer, make<TimeDialog>(std::move(options)),
                               at(screen.width / 2, screen.height / 2));
  // The dialog hangs on the alert layer, not below the owner, so it has to be tied to the owner
  // explicitly.
  closeWith(owner, dialog);
  return dialog;
}

}  // namespace ui

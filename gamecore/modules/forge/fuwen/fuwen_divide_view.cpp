/*
 * Lists the runes that are no better than the worn ones and sends the player's selection off to be
 * divided. fill() puts them into the frames, a touch on a frame takes its rune out, and divide()
 * sends the ids still shown. The view changes only when the success event arrives: onDivided()
 * plays the effects, locks the button and calls fill() again after 1.2 seconds. Runes taken out
 * stay in keptBack_, so later fills of this window leave them out too.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/fuwen/fuwen_views.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/modules/items/bag/bag_events.h"

using namespace ForgeWidgets;

FuwenDivideView::FuwenDivideView()
    : FuwenPopup({.style = ui::PanelStyle::medium, .size = {400, 500}, .title = "分解"}) {
  const ui::Form form(*this, "FuwenView");
  form.add("divideTip", ui::newLabel("只会分解无用装备", {.color = ui::color::green}), byMiddle);
  form.add("divideLine", ui::new9Spr("#common/newline.png", {340, 4}));
  // Three frames to a row, 100 apart, with rows 96 apart going down: i = 4 lands at (100, -96).
  for (int i = 0; Frame & frame : frames_) {
    const Vec2 offset = {static_cast<float>(i % 3 * 100), static_cast<float>(i / 3 * -96)};
    frame.place =
        ui::addChild(*this, ui::newCustomButton({"#common/goodsBj2.png"}), at(form["divideFrames"] + offset));
    // The handler keeps a reference to its frame, so the elements of frames_ must not move while
    // the view lives. An empty frame adds nothing to keptBack_, because its id may be left from an
    // earlier rune.
    frame.place->onClick([this, &frame] {
      if (frame.cell) keptBack_.insert(frame.id);
      ui::removeSelf(frame.cell);
      GameUtil::setLightEffOnBtn(*divideBtn_, !selection().empty());
    });
    ++i;
  }
  divideBtn_ = form.add("divideNowBtn", ui::newRed2Button("分 解"));
  divideBtn_->setQuickTouches(true);  // what moves up is useless by rule
  divideBtn_->onClick([this] { divide(); });
  listen(EventType::RECYCLE_EQUIP_SUCCESS, [this] { onDivided(); });
  // Comes last because fill() needs both the frames and divideBtn_.
  fill();
}

void FuwenDivideView::fill() {
  std::vector<int> ids = FuwenModel::getInstance().getDividable();
  std::erase_if(ids, [this](int id) { return keptBack_.contains(id); });
  // Visits every frame, so those beyond the end of ids are emptied. If there are more ids than
  // frames, the rest wait for a later fill.
  for (std::size_t i = 0; i < frames_.size(); ++i) {
    Frame& frame = frames_[i];
    ui::removeSelf(frame.cell);
    const GoodsPtr rune = i < ids.size() ? BagModel::getInstance().getBagGoodsById(ids[i]) : nullptr;
    if (!rune) continue;
    frame.id = rune->id;
    frame.cell =
        ui::addChildEx(frame.place, newGoodsItem(rune->typeid_, 0, {.bgImgPath = "#common/goodsBj2.png"}),
                       {0.5f, 0.5f}, {}, byMiddle);
  }
  // Undoes the lock that onDivided() set.
  divideBtn_->enable(true);
  GameUtil::setLightEffOnBtn(*divideBtn_, !ids.empty());
}

// The cell decides whether a frame counts, as fill() doesn't reset the id of an emptied one.
std::vector<int> FuwenDivideView::selection() const {
  std::vector<int> ids;
  for (const Frame& frame : frames_)
    if (frame.cell) ids.push_back(frame.id);
  return ids;
}

void FuwenDivideView::divide() {
  if (selection().empty()) return ui::showTip("没有可分解的装备", {.color = ui::color::red});
  BagController::sendEquipsHandler(selection());
}

void FuwenDivideView::onDivided() {
  if (!divideBtn_->isUsable()) return;  // the frames are about to be filled anew
  for (const Frame& frame : frames_)
    if (frame.cell) playOnce("huishou", *this, frame.place->getPosition(), true);
  // Until the refill the frames show runes already divided. The disabled button keeps them from
  // being sent again, and also tells a further success event that a refill is on its way.
  divideBtn_->enable(false);
  after(1.2f, [this] { fill(); });
}

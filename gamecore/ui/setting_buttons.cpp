/*
 * Builds touchable options out of a plain node, a label and a check box that merely shows the
 * state. buildOption() lays these out and runs the given work at touch-down; the check button uses
 * it to flip its box, the radio group to move its selection. Both change the boxes first and then
 * notify the caller, who therefore sees the new state.
 */
#include "gamecore/ui/setting_buttons.h"

#include "gamecore/manager/game_music_manager.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr float optionHeight = 25, optionLabelX = 32;

/// Makes the node a box with a label, `margin` further to the right, and `work` what a finger on it does.
Ref<ui::CheckBox> buildOption(Node& node, Own<Label> label, ui::CheckBox::Options box, Size margin,
                              std::function<void()> work) {
  // A label 80 wide with the wide margin of 10 by 15 gives a touch area of 132 by 55; without a
  // margin it is 112 by 25.
  const float height = optionHeight + margin.height;
  node.setContentSize({optionLabelX + label->getContentSize().width + 2 * margin.width, height});
  ui::addChild(node, std::move(label), at(optionLabelX + margin.width, height / 2).anchor(0, 0.5f));
  // The handler refers to the node that holds it. Returning false outside the node leaves the
  // touch unclaimed.
  node.onTouch({.began = [&node, work = std::move(work)](const Touch& touch) {
    if (!node.containsWorldPoint(touch.location)) return false;
    work();
    return true;
  }});
  // The node's handler sets the box, so the box must not switch by itself as well.
  box.toggles = false;
  return ui::addChild(node, ui::newCheckBoxButton({}, std::move(box)), at(margin.width, height / 2));
}

}  // namespace

SettingCheckBtn::SettingCheckBtn(const Text& text, Options options) : options_(std::move(options)) {
  box_ = buildOption(*this, ui::newLabel(text, {.size = options_.fontSize, .color = options_.color}),
                     {.selected = options_.state != 0}, options_.wideLayout ? Size{10, 15} : Size{},
                     [this] { click(); });
}

void SettingCheckBtn::click() {
  GameMusicManager::playEffect("sounds/s_button_click.mp3");
  // A refused click has made its sound but changes nothing and calls nobody.
  if (options_.clickCondition && !options_.clickCondition()) return;
  changeState(1 - state());
  notify(options_.callback, state());
}

SettingRadioBtn::SettingRadioBtn(Options options)
    : index_(options.defaultIndex), callback_(std::move(options.callback)) {
  Vec2 place;
  for (const auto& row : options.desc) {
    for (const Text& text : row) {
      // Taken before the box is added, so numbers start at 1. Rows {A, B} and {C} become 1, 2 and
      // 3, by default at (0, 0), (40, 0) and (0, -40).
      const int index = static_cast<int>(boxes_.size()) + 1;
      boxes_.push_back(
          buildOption(*ui::addChild(*this, ui::newNode(), at(place)),
                      ui::newLabel(text, {.size = options.fontsize, .color = options.fontcolor}),
                      {.selected = index == index_, .off = options.normalUrl, .on = options.selectUrl}, {},
                      [this, index] { select(index); }));
      ui::setOffset(*boxes_.back(), options.offset);
      place.x += options.xgap;
    }
    place = {0, place.y - options.ygap};
  }
}

void SettingRadioBtn::select(int index) {
  // Stores the new index and compares the old one in one step; touching the selected option again
  // ends here without a callback.
  if (std::exchange(index_, index) == index) return;
  for (int number = 0; const auto& box : boxes_) box->setSelected(++number == index);
  notify(callback_, index);
}

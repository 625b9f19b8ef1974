#include "gamecore/ui/choices.h"

#include "gamecore/ui/place.h"

namespace ui {
namespace {

/// Puts equal steps between widgets along one direction and returns the size of them all.
template <class Widgets>
Size lineUp(const Widgets& widgets, Dir dir, float gap) {
  float along = 0, across = 0;
  for (const auto& widget : widgets) {
    const Size size = widget->getContentSize();
    along += (dir == Dir::HOR ? size.width : size.height) + gap;
    across = std::max(across, dir == Dir::HOR ? size.height : size.width);
  }
  along = std::max(0.0f, along - gap);
  float from = 0;
  for (const auto& widget : widgets) {
    const Size size = widget->getContentSize();
    const Vec2 anchor = widget->getAnchorPoint();
    if (dir == Dir::HOR)
      widget->setPosition(from + anchor.x * size.width, anchor.y * across);
    else
      widget->setPosition(anchor.x * across, along - from - size.height + anchor.y * size.height);
    from += (dir == Dir::HOR ? size.width : size.height) + gap;
  }
  return dir == Dir::HOR ? Size{along, across} : Size{across, along};
}

}  // namespace

// --- CheckBox ---

CheckBox::CheckBox(const Text& caption, Options options)
    : options_(std::move(options)), selected_(options_.selected) {
  setAnchorPoint({0, 0.5f});
  box_ = addChild(make<Sprite>(selected_ ? options_.on : options_.off));
  const Size box = box_->getContentSize();
  float width = box.width, height = box.height;
  if (!caption.empty()) {
    const auto label = addChild(newLabel(caption, {.size = options_.size, .color = options_.color}));
    label->setAnchorPoint({0, 0.5f});
    height = std::max(height, label->getContentSize().height);
    label->setPosition(width + 6, height / 2);
    width += 6 + label->getContentSize().width;
  }
  setContentSize({width, height});
  box_->setPosition(box.width / 2, height / 2);
  if (!options_.toggles) return;
  onTouch({.began = [this](const Touch& touch) { return containsWorldPoint(touch.location); },
           .ended =
               [this](const Touch& touch) {
                 if (!containsWorldPoint(touch.location)) return;
                 setSelected(!selected_);
                 const auto work = click_;
                 if (work) work(selected_);
               }});
}

void CheckBox::setSelected(bool on) {
  selected_ = on;
  box_->setImage(on ? options_.on : options_.off);
}

Own<CheckBox> newCheckBoxButton(const Text& caption, CheckBox::Options options) {
  return make<CheckBox>(caption, std::move(options));
}

// --- ChoiceGroup ---

ChoiceGroup::ChoiceGroup(Options options) : selected_(options.selected) {
  options.box.toggles = false;
  for (const Text& caption : options.captions) {
    const int index = static_cast<int>(boxes_.size()) + 1;
    options.box.selected = index == selected_;
    boxes_.push_back(addChild(newCheckBoxButton(caption, options.box)));
    boxes_.back()->onTouch(
        {.began = [box =
                       boxes_.back()](const Touch& touch) { return box->containsWorldPoint(touch.location); },
         .ended =
             [this, index](const Touch&) {
               if (index == selected_) return;
               select(index);
               if (changed_) changed_(index);
             }});
  }
  setContentSize(lineUp(boxes_, options.dir, options.gap));
}

void ChoiceGroup::select(int index) {
  selected_ = index;
  for (std::size_t i = 0; i < boxes_.size(); ++i) boxes_[i]->setSelected(static_cast<int>(i) + 1 == index);
}

// --- TabBar ---

TabBar::TabBar(Options options) : options_(std::move(options)), selected_(options_.selected) {
  for (const Text& label : options_.labels) {
    const int index = static_cast<int>(tabs_.size()) + 1;
    tabs_.push_back(
        addChild(newCustomButton({options_.off}, label, {.size = options_.size, .box = options_.button})));
    tabs_.back()->onClick([this, index] {
      if (index == selected_ || (may_ && !may_(index))) return;
      onSetButtonSelected(index);
      const auto work = changed_;
      if (work) work(index);
    });
  }
  setContentSize(lineUp(tabs_, options_.dir, options_.gap));
  show();
}

void TabBar::onSetButtonSelected(int index) {
  selected_ = index;
  show();
}

void TabBar::show() {
  for (std::size_t i = 0; i < tabs_.size(); ++i) {
    const bool on = static_cast<int>(i) + 1 == selected_;
    tabs_[i]->changeBtnImg({on ? options_.on : options_.off});
    if (tabs_[i]->caption()) tabs_[i]->caption()->setColor(on ? color::white2 : color::def2);
  }
}

void TabBar::enable(bool on) {
  for (const auto& tab : tabs_) tab->enable(on);
}

Own<TabBar> newTabBar(TabBar::Options options) { return make<TabBar>(std::move(options)); }

}  // namespace ui

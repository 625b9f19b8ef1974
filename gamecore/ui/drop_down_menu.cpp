/*
 * Builds two list menus on the same table view, with entries numbered from 1. The popup removes
 * itself on a choice or on a touch outside it, and hands its listener a tag or the entry's number.
 * The box stays in its window: it keeps the selected index, draws that choice in its head, and
 * adds the unfolded list as a child only while it is open. A choice there goes through select()
 * and close() before the callback hears of it, while select() called from code stays silent.
 */
#include "gamecore/ui/drop_down_menu.h"

#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {

// --- DropDownMenu ---

DropDownMenu::DropDownMenu(MenuOptions options)
    : BaseLayer(Touches::swallowed), options_(std::move(options)) {
  constexpr int mostShown = 8;
  constexpr float barWidth = 18;
  setAnchorUsed(true);
  const int count = static_cast<int>(options_.names.size());
  Size size = options_.visiblesize;
  // A size given by the caller is taken as it is. Otherwise ten names of 160 by 55 give 178 by
  // 440: eight rows, and 18 more points of width for the scroll bar.
  if (size == Size{})
    size = {options_.itemsize.width + (count > mostShown ? barWidth : 0),
            options_.itemsize.height * static_cast<float>(std::min(count, mostShown))};
  setContentSize(size);
  addBackground(*this, options_.bgPath);
  closeOnEscape(*this);

  ListOptions list{.count = count, .view = size, .cell = options_.itemsize};
  list.fill = [this](Node& cell, int index) { fill(cell, index); };
  list.highlight = [this](Node& cell, bool on) {
    if (Node* light = options_.lightPath.empty() ? nullptr : cell.getChildByTag(1)) light->setVisible(on);
  };
  list.scrollBar = count > mostShown;
  ui::addChild(*this, newSimpleTableview(std::move(list)))->setSelectItemHandler([this](int index) {
    // Tags may be fewer than names: with tags {7, 9} and three names, the third entry reports 3.
    const std::size_t at = static_cast<std::size_t>(index) - 1;
    // Listener and choice are copied to locals first, because removing the menu may destroy it
    // together with options_.
    const auto listener = options_.listener;
    const int choice = at < options_.tags.size() ? options_.tags[at] : index;
    removeFromParent();
    if (listener) listener(choice);
  });
}

void DropDownMenu::fill(Node& cell, int index) {
  const auto add = [&](Own<Sprite9> picture, Vec2 fraction) {
    return addChildEx(cell, std::move(picture), fraction);
  };
  if (options_.itemBgPath.empty())
    add(new9Spr("#common/line.png", {options_.itemsize.width - 40, 2}), {0.5f, 0});
  else
    add(new9Spr(options_.itemBgPath, options_.itemsize), {0.5f, 0.5f});
  // The highlight handler finds this picture by its tag 1, so nothing else in the cell may use
  // that tag.
  if (!options_.lightPath.empty())
    add(new9Spr(options_.lightPath, options_.itemsize), {0.5f, 0.5f})->setTag(1);
  addChildEx(
      cell,
      newLabel(options_.names[static_cast<std::size_t>(index) - 1], {.size = 24, .color = {45, 235, 150}}),
      {0.5f, 0.5f});
}

bool DropDownMenu::onTouchBegan(const Touch& touch) {
  if (!containsWorldPoint(touch.location)) removeFromParent();
  return true;
}

// --- DropDownMenu2 ---

DropDownMenu2::DropDownMenu2(DropDownOptions options)
    : Node(options.headsize), options_(std::move(options)), selected_(options_.defaultIndex) {
  const Size head = options_.headsize;
  // Has to come before select(), which centres the head's label by itemWidth.
  if (options_.itemWidth == 0) options_.itemWidth = head.width;
  addBackground(*this, options_.headbg);
  select(selected_);
  if (!options_.locked) {
    if (!options_.headImgBg.empty())
      ui::addChild(*this, new9Spr(options_.headImgBg, {head.height, head.height}),
                   at(head.width, head.height / 2).anchor(1, 0.5f));
    headIcon2_ =
        ui::addChild(*this, newSpr("#common/19.png"), at(head.width - head.height / 2, head.height / 2));
    // Shrinks a tall arrow to leave 10 points of the head free, and never enlarges one: in a head
    // of 30, a picture 40 high is scaled by 0.5.
    headIcon2_->setScale(std::min(1.0f, (head.height - 10) / headIcon2_->getContentSize().height));
  }
  onTouch({.began =
               [this](const Touch& touch) {
                 if (!containsWorldPoint(touch.location)) return false;
                 if (isOpen())
                   close();
                 else
                   open();
                 return true;
               },
           .beforeChildren = true});
}

void DropDownMenu2::select(int index) {
  selected_ = index;
  removeSelf(headLabel_);
  // Index 0 wraps round to a huge number, so it fails the range check like any index past the end.
  // The head is then left without a label, though selected_ keeps the index.
  const std::size_t entry = static_cast<std::size_t>(index) - 1;
  if (entry >= options_.labels.size()) return;
  const float left = options_.headFunc ? 0 : 12;  // room for the arrow
  headLabel_ = ui::addChild(
      *this, options_.headFunc ? options_.headFunc(index) : newLabel(options_.labels[entry], {.size = 18}),
      at(options_.itemWidth / 2 - left, options_.headsize.height / 2));
}

void DropDownMenu2::open() {
  if (options_.locked || isOpen()) return;
  const Size entry = {options_.itemWidth, options_.itemHeight};
  const int count = static_cast<int>(options_.labels.size());
  // With entries of 30 and a limit of 120, three entries give a list of 90 and six give 120. The
  // six need 180, so they also get the scroll bar.
  const Size size = {entry.width, std::min(entry.height * static_cast<float>(count), options_.maxHeight)};
  // Upwards, the list's lower left corner sits on the head's upper left one; otherwise its upper
  // left corner hangs from the head's lower left one.
  const At place = options_.upwards ? at(0, options_.headsize.height).anchor(0, 0) : at(0, 0).anchor(0, 1);
  const auto list = ui::addChild(*this, new9Spr(options_.menubg, size), place);
  dropView_ = list;
  if (headIcon2_) headIcon2_->setRotation(options_.upwards ? -90.0f : 90.0f);
  // What the list covers must not cover the list.
  closedZ_ = getLocalZOrder();
  // close() puts the old order back. The isOpen() check above matters here: a second open() would
  // save the raised value as the one to restore.
  setLocalZOrder(std::max(closedZ_, 99));

  closeOnEscape(*list, [this] { close(); });
  list->onTouch({.began =
                     [this](const Touch& touch) {
                       if (!dropView_->containsWorldPoint(touch.location)) close();
                       return true;
                     },
                 .anywhere = true});
  ui::addChild(list,
               newSimpleTableview({.count = count,
                                   .view = size,
                                   .cell = entry,
                                   .fill =
                                       [this](Node& cell, int index) {
                                         Own<Node> shown =
                                             options_.itemFunc
                                                 ? options_.itemFunc(index)
                                                 : newLabel(
                                                       options_.labels[static_cast<std::size_t>(index) - 1],
                                                       {.size = 18});
                                         addChildEx(cell, std::move(shown), {0.5f, 0.5f});
                                       },
                                   .scrollBar = entry.height * static_cast<float>(count) > size.height}),
               At().z(10))
      ->setSelectItemHandler([this](int index) {
        // Selecting first means that getSelectedIndex() already gives the new choice when the
        // callback asks.
        select(index);
        close();
        notify(options_.callback, index);
      });
}

void DropDownMenu2::close() {
  // Without this, closing a box that is not open would overwrite its order with a stale closedZ_,
  // which is 0 before the first open().
  if (!isOpen()) return;
  removeSelf(dropView_);
  setLocalZOrder(closedZ_);
  if (headIcon2_) headIcon2_->setRotation(0);
}

}  // namespace ui

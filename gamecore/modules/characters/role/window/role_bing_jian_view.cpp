/*
 * Shows a character's special equipment on up to three pages, one at a time, with a button for
 * each. The constructor decides which pages there are and opens the first; showPage then swaps the
 * page, the title and the marker together. Pages are identified by the numbers of their pictures,
 * and all three are built by the same slot routine from a run of load positions.
 */
#include "gamecore/modules/characters/role/window/role_bing_jian_view.h"

#include "gamecore/config/tables/equip_kind.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/characters/role/role_equip_item.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

namespace {

// The pages, by the numbers of their pictures.
constexpr int ringPage = 95, heroEquipPage = 5, stonePage = 128;
constexpr int firstStone = 128, lastStone = 136;  // load positions

/// Slots at consecutive load positions, one for each picture.
Own<Node> newSlotPage(std::string_view layoutName, const ShownCharacter& who, int firstPosition,
                      std::span<const int> pictures) {
  auto page = ui::newNode({560, 560});
  const ui::Form form(*page, layoutName);
  // `place` counts from 0 for the load position and is raised before it names the place in the
  // layout, so position 141 goes to bg1 and 150 to bg10.
  for (int place = 0; const int picture : pictures) {
    auto slot =
        newRoleEquipItem(who, firstPosition + place, {.bgicon = fmt::format("#role/{}.png", picture)});
    // The table may have no row for a position; the role model then supplies the name.
    const EquipKindRow* kind = gameconfig::equipKind[slot->loadposition()];
    ui::addChildEx(
        *slot,
        ui::newLabel(kind ? kind->name : RoleModel::getNameByPosition(slot->loadposition()), {.size = 16}),
        {0.5f, 0}, {0, -14}, anchored(0.5f, 0.5f));
    form.add(fmt::format("bg{}", ++place), std::move(slot));
  }
  return page;
}

Own<Node> newRoleRingView(const ShownCharacter& who) {
  // The parentheses matter: ten slots that share picture 107. With braces it would be two slots,
  // with pictures 10 and 107.
  return newSlotPage("RoleRingView", who, 141, std::vector(10, 107));
}

/// The god stones. They are upgraded elsewhere, but only here they are seen and taken off.
Own<Node> newRoleStoneView(const ShownCharacter& who) {
  // Nine stones, 128 to 136, in the ring page's layout. The last 128 is the picture's number, not
  // a position.
  return newSlotPage("RoleRingView", who, firstStone, std::vector(lastStone - firstStone + 1, 128));
}

bool wearsStones(const ShownCharacter& who) {
  for (int position = firstStone; position <= lastStone; ++position)
    if (who.getModel(position)->id != 0) return true;
  return false;
}

// Five slots, positions 160 to 164, one for each picture.
Own<Node> newRoleHeroEquipView(const ShownCharacter& who) {
  return newSlotPage("RoleHeroEquipView", who, 160, std::array{103, 109, 109, 107, 107});
}

}  // namespace

RoleBingJianView::RoleBingJianView(ShownCharacter who)
    : BaseLayer(ui::Touches::swallowed, {560, 560}), who_(std::move(who)) {
  ui::addBackground(*this, "#bingjian/bg.png");
  title_ = form_.add("title", ui::newSpr());
  form_.add("name", ui::newLabel(who_.name(), {.size = 18, .color = ui::color::orange}), anchored(1, 0.5f));
  form_.left("category", ui::newLabel(GameConstants::categoryName(who_.category()), {.size = 18}));
  form_.add("pageBg", ui::new9Spr("#common/middleBj.png", {510, 330}));
  form_.add("backBtn", ui::newCustomButton({"#bingjian/6.png"}))->onClick([this] { removeFromParent(); });

  // A hero has just the hero equipment; the main role gets the rings before it and, if he wears a
  // stone now, the stones after it. The list is fixed from here on, so taking off the last stone
  // leaves its button in place.
  std::vector<int> pages = {heroEquipPage};
  if (who_.roleIndex() == 1) pages.insert(pages.begin(), ringPage);
  if (who_.roleIndex() == 1 && wearsStones(who_)) pages.push_back(stonePage);
  for (int place = 0; const int page : pages) {
    // The layout has a set of places for each number of pages: with two pages the buttons go to
    // listBtnType21 and listBtnType22.
    const auto button = form_.add(fmt::format("listBtnType{}{}", pages.size(), ++place),
                                  ui::newCustomButton({fmt::format("#bingjian/icon_{}.png", page)}));
    button->setSwallowTouches(false);
    button->onClick([this, page] { showPage(page); });
    buttons_[page] = button;
  }
  marker_ = addChild(ui::newSpr("#common/goodsBjSelected.png"));
  // Comes after the loop, because showPage reads the position of the page's button and moves the
  // marker there.
  showPage(pages.front());
}

void RoleBingJianView::showPage(int page) {
  // Stores the new page and compares the old one in one step, so a second press on the same button
  // rebuilds nothing. The first call gets through because shownPage_ starts at 0, which is no
  // page's number.
  if (std::exchange(shownPage_, page) == page) return;
  title_->setImage(fmt::format("#bingjian/title_{}.png", page));
  marker_->setPosition(buttons_[page]->getPosition());
  ui::removeSelf(page_);
  page_ = addChild(page == ringPage    ? newRoleRingView(who_)
                   : page == stonePage ? newRoleStoneView(who_)
                                       : newRoleHeroEquipView(who_));
}

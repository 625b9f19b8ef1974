/*
 * Holds the frame that the pages of another player share. A chosen tab replaces the content node
 * and hands the new one, with the chosen character, to the updateShow of the derived page.
 * Whatever a page adds to its content therefore goes at the next tab, while what it adds to itself
 * stays.
 */
#include "gamecore/modules/characters/otherRoleInfo/other_role_page.h"

#include "gamecore/modules/characters/role/role_panel.h"

OtherRolePage::OtherRolePage(const OtherRoleRequest& request, const Text& title, std::string_view layout)
    : BasePanel({.title = title, .closeEvent = &EventType::OPEN_CLOSE_OTHER_ROLE_VIEW}),
      form_(*this, layout),
      otherAttr_(request.otherAttr) {
  // The callback outlives the constructor, so it reads the member otherAttr_ and not the request.
  OtherRolePanel::addThreeRoleTabBar(*this, otherAttr_, 1, [this](int index) {
    ui::removeSelf(content_);
    content_ = addChild(ui::newNode(getContentSize()));
    updateShow(*content_, ShownCharacter(index, otherAttr_));
  });
  OtherRolePanel::addView(*this, request.panel, otherAttr_);
}

void OtherRolePage::addNamedBackground(Node& content) const {
  form_.in(content).add("leftBg", make<BaseSquarePanel>());
  form_.in(content).add("name", ui::new9Spr("#common/title_bg.png", {320, 36}));
  form_.in(content).centred(
      "name", ui::newLabel(otherAttr_->mainCharacter().role_attr.role_name, {.color = ui::color::green}));
}

Ref<RoleEquipItem2> OtherRolePage::addSlot(Node& content, const ShownCharacter& who,
                                           std::span<const int> positions, int position,
                                           RoleEquipItem2::Options options) const {
  const GoodsPtr piece = who.getModel(position);  // a copy of the lookup's record
  piece->bind = false;
  // The layout key comes from the place in the list, not from the position's own number: in a list
  // of 5, 7, 9, position 7 stands at "slot2".
  const auto place = std::ranges::find(positions, position) - positions.begin() + 1;
  return form_.in(content).add(fmt::format("slot{}", place),
                               make<RoleEquipItem2>(piece, who, std::move(options)), At().z(2));
}

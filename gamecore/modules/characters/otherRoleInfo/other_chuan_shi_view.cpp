// Another player's heirloom equipment: the ten slots, what the chosen piece gives, and his two suits.
#include <map>

#include "gamecore/common/by_class.h"
#include "gamecore/config/attributes.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_page.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/collections/chuanshi/heirloom_slot.h"
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"

namespace {

class OtherChuanShiView : public OtherRolePage {
 public:
  // The base gets an empty title because the heading here is a picture, set in the body.
  explicit OtherChuanShiView(const OtherRoleRequest& request)
      : OtherRolePage(request, {}, "OtherChuanShiView") {
    setTitleLabel("#chuanshi/14_2.png");
    form_.add("helpBtn", ui::newWenHaoButton(208), At().z(1));
    form_.add("taoBtn", ui::newCustomButton({"#chuanshi/4.png"}), At().z(1))->onClick([this] {
      showSuits();
    });
  }

 private:
  void updateShow(Node& content, const ShownCharacter& who) override {
    // The slot handlers and the suits button run long after this call, so the character is copied
    // rather than referred to.
    who_ = who;
    addNamedBackground(content);
    for (const int position : Heirlooms::loadpositionList) addHeirloom(content, position);
    form_.in(content).add("power", make<RolePowerPlate>(Heirlooms::getTotalPower(who)));
    marker_ = ui::addChild(content, ui::newSpr("#common/goodsBjSelected.png"), At().z(3));
    marker_->setScale(1.15f);  // around the light of the piece
    details_ = content.addChild(ui::newNode());
    // Position 0 stands for no choice. Without this reset, a change of tab while the first slot is
    // chosen would make the call below return early and leave the new details empty. The slots,
    // the marker and the details node must all exist by then.
    selected_ = 0;
    onClickEquipItem(Heirlooms::loadpositionList.front());
  }

  void addHeirloom(Node& content, int position) {
    const auto slot = addSlot(content, who_, Heirlooms::loadpositionList, position,
                              Heirlooms::slotOptions([this, position] { onClickEquipItem(position); }));
    // A change of tab overwrites the entry, so the map points at the slots of the present content.
    slots_[position] = slot;
    Heirlooms::describeSlot(*slot, who_);
  }

  void onClickEquipItem(int position) {
    // Stores the new position and compares the old one, so a second click on the same slot
    // rebuilds nothing.
    if (std::exchange(selected_, position) == position) return;
    marker_->setPosition(slots_[position]->getPosition());
    // Just the details are rebuilt on a click; the slots and the power plate stay until the tab
    // changes.
    details_->removeAllChildren();
    Heirlooms::showPiece(*details_, position, form_["effect"]);

    const GoodsModel piece(Heirlooms::getShownTypeid(who_, position));
    const int category = who_.category();
    const auto [lowest, highest] = gameconfig::attackOf(*piece.itemConfig, category);
    // The label follows the character's class. A highest value of 0 means a single number: 120 and
    // 0 read "120", while 120 and 180 read "120 - 180".
    const Markup attack =
        ofClass(category, "物理攻击:", "魔法攻击:", "道术攻击:") +
        HtmlUtil::font(highest ? fmt::format(" {} - {}", lowest, highest) : fmt::format(" {}", lowest),
                       ui::color::green, 20);
    form_.in(details_).add("attrPanel", make<BaseSquarePanel>());
    form_.in(details_).add("pieceIcon", newGoodsItem(piece.typeid_));
    form_.in(details_).centred("pieceName",
                               ui::newLabel(piece.itemConfig->name, {.color = ui::color::yellow}));
    form_.in(details_).centred("attrTitle", ui::newBiaoTiFrame("当前属性", 360));
    form_.in(details_).centred("attack", ui::newHtmlLabel(attack));
  }

  void showSuits() {
    // The earlier popup goes first, so repeated clicks do not stack them. The new one shows the
    // character of the present tab.
    ui::removeSelf(suits_);
    suits_ = Heirlooms::showSuits(*this, who_);
  }

  ShownCharacter who_;
  std::map<int, Ref<>> slots_;  // by load position
  int selected_ = 0;
  Ref<> marker_, details_, suits_;
};

}  // namespace

Own<OtherRolePage> newOtherChuanShiView(const OtherRoleRequest& request) {
  return make<OtherChuanShiView>(request);
}

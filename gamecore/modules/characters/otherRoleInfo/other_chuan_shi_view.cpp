// Another player's heirloom equipment: the ten slots, what the chosen piece gives, and his two suits.
#include <map>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/attributes.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_page.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_tao_view.h"
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"

namespace {

class OtherChuanShiView : public OtherRolePage {
 public:
  explicit OtherChuanShiView(const OtherRoleRequest& request)
      : OtherRolePage(request, {}, "OtherChuanShiView") {
    setTitleLabel("#chuanshi/14_2.png");
    ui::addChildAuto(layout_, *this, ui::newWenHaoButton(208), "helpBtn", At().z(1));
    ui::addChildAuto(layout_, *this, ui::newCustomButton({"#chuanshi/4.png"}), "taoBtn", At().z(1))
        ->onClick([this] { showSuits(); });
  }

 private:
  void updateShow(Node& content, const ShownCharacter& who) override {
    who_ = who;
    addNamedBackground(content);
    for (const int position : Heirlooms::loadpositionList) addHeirloom(content, position);
    ui::addChildAuto(layout_, content, make<RolePowerPlate>(Heirlooms::getTotalPower(who)), "power");
    marker_ = ui::addChild(content, ui::newSpr("#common/goodsBjSelected.png"), At().z(3));
    marker_->setScale(1.15f);  // around the light of the piece
    details_ = content.addChild(ui::newNode());
    selected_ = 0;
    onClickEquipItem(Heirlooms::loadpositionList.front());
  }

  /// What is worn there; for an empty slot the first piece that could be.
  GoodsModel pieceAt(int position) const {
    const GoodsPtr worn = who_.getModel(position);
    return GoodsModel(worn->id != 0 ? worn->typeid_ : Heirlooms::getFirstTypeid(who_.category(), position));
  }

  void addHeirloom(Node& content, int position) {
    const auto slot = addSlot(content, who_, Heirlooms::loadpositionList, position,
                              {.bgicon = "#common/noOpacity.png",
                               .itembg = "#common/goodsBj2.png",
                               .size = {80, 80},
                               .clickFunc = [this, position](auto&) { onClickEquipItem(position); }});
    slots_[position] = slot;
    const GoodsModel piece = pieceAt(position);
    ui::addChildEx(slot, ui::newLabel(piece.itemConfig->name, {.size = 14}), {0.5f, 0}, {0, -11},
                   anchored(0.5f, 0.5f));
    if (slot->getModel()->id != 0) return;
    const std::string icon = piece.getImgPath();
    ui::addChildEx(slot, ui::newSpr(icon.empty() ? "#common/1.png" : icon), {0.5f, 0.5f}, {}, At().z(2));
    ui::addChild(slot, ui::newLayer(slot->getContentSize(), {0, 0, 0, 200}), At().z(3));
  }

  void onClickEquipItem(int position) {
    if (std::exchange(selected_, position) == position) return;
    marker_->setPosition(slots_[position]->getPosition());
    details_->removeAllChildren();
    const std::string effect = fmt::format("chuanshi_{}", slotPictureOf(position));
    AnimationManager::showEffect(effect, effect, *details_, layout_["effect"]);

    const GoodsModel piece = pieceAt(position);
    const int category = who_.category();
    const auto [lowest, highest] = gameconfig::attackOf(*piece.itemConfig, category);
    const Markup attack =
        (category == 1   ? "物理攻击:"
         : category == 2 ? "魔法攻击:"
                         : "道术攻击:") +
        HtmlUtil::font(highest ? fmt::format(" {} - {}", lowest, highest) : fmt::format(" {}", lowest),
                       ui::color::green, 20);
    ui::addChildAuto(layout_, details_, make<BaseSquarePanel>(), "attrPanel");
    ui::addChildAuto(layout_, details_, newGoodsItem(piece.typeid_), "pieceIcon");
    ui::addChildAuto(layout_, details_, ui::newLabel(piece.itemConfig->name, {.color = ui::color::yellow}),
                     "pieceName", anchored(0.5f, 0.5f));
    ui::addChildAuto(layout_, details_, ui::newBiaoTiFrame("当前属性", 360), "attrTitle",
                     anchored(0.5f, 0.5f));
    ui::addChildAuto(layout_, details_, ui::newHtmlLabel(attack), "attack", anchored(0.5f, 0.5f));
  }

  void showSuits() {
    ui::removeSelf(suits_);
    auto popup = make<ChuanshiTaoView>(who_);
    popup->setAnchorUsed(true);
    suits_ = ui::addChildEx(*this, std::move(popup), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f).z(100000));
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

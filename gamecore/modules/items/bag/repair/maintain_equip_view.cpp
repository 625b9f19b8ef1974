/*
 * Builds the repair window and sends its requests. The constructor records the ids of the damaged
 * pieces once; the cells, the labels and the single repair then look a piece up again through
 * pieceAt, by its place in that list. select moves the selection and listens to the piece, so that
 * showSelected refreshes endurance and cost when it changes.
 */
#include "gamecore/modules/items/bag/repair/maintain_equip_view.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/common/money.h"
#include "gamecore/modules/items/bag/bag_controller.h"
#include "gamecore/modules/items/bag/repair/equip_repair.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

MaintainEquipView::MaintainEquipView()
    : BasePanel(
          {.style = ui::PanelStyle::medium, .size = {690, 490}, .titleImg = "#maintainEquip/title.png"}) {
  constexpr int perLine = 7, leastCells = 49;
  for (const GoodsPtr& piece : BagModel::getInstance().getAllEquipGoodsByEndurance())
    ids_.push_back(piece->id);
  // Taken between the two loops, this count marks where the bag's pieces end and the worn ones
  // begin.
  inBag_ = static_cast<int>(ids_.size());
  for (const GoodsPtr& piece : RoleModel::getInstance().getEquips())
    if (piece->current_endurance < piece->endurance) ids_.push_back(piece->id);

  const auto green = [](const char* text) { return HtmlUtil::font(text, ui::color::green, 21); };
  ui::addDimming(*this);
  form_.add("gridBg", ui::new9Spr("#common/middleBj.png", {640, 274}));
  // At least 49 cells, seven lines of seven, are laid out; those beyond the list get a null piece
  // from pieceAt.
  grid_ =
      form_.add("grid", ui::newGridview({.count = std::max<int>(leastCells, ids_.size()),
                                         .perLine = perLine,
                                         .view = {616, 258},
                                         .item = {88, 86},
                                         .fill = [this](Node& place, int index) { fill(place, index); }}));
  form_.add("enduranceTitle", ui::newLabel("耐久度:"), anchored(1, 0.5f));
  endurance_ = form_.left("endurance", ui::newLabel("", {.color = ui::color::white}));
  form_.add("costTitle", ui::newLabel("维修费用:"), anchored(1, 0.5f));
  cost_ = form_.add("cost", ui::newMoneyLabel(Money::bgold, 0));
  form_.centred("discount",
                ui::newHtmlLabel(green("月卡会员") + "可享受维修费用" + green("八价优惠!"), {.size = 21}));
  form_.add("repairBtn", ui::newBlueButton("修 理"))->onClick([this] { repairSelected(); });
  form_.add("repairAllBtn", ui::newBlueButton("一键修理"))->onClick([this] { repairAll(); });
  grid_->setSelectItemHandler([this](int index) { select(index); });
  showSelected();
}

GoodsPtr MaintainEquipView::pieceAt(int index) const {
  // Indices count from 1, so index 1 is ids_[0], and the initial selection of 0 yields null.
  if (index < 1 || index > std::ssize(ids_)) return nullptr;
  return BagModel::getInstance().getGoodsFromBagAndRoleById(ids_[index - 1]);
}

void MaintainEquipView::fill(Node& place, int index) {
  const auto cell = ui::addChildEx(place, newGoodsItem(pieceAt(index)), {0.5f, 0.5f});
  if (index == selected_) cell->addSelectEff();
}

void MaintainEquipView::select(int index) {
  const GoodsPtr piece = pieceAt(index);
  // A tap on an empty cell leaves the earlier selection as it is.
  if (!piece) return;
  selected_ = index;
  following_ = piece->changed.listen([self = refTo(*this)] {
    if (self) self->showSelected();
  });
  // The cells are filled again because fill is what puts the mark on the selected one.
  grid_->flushView();
  showSelected();
}

void MaintainEquipView::showSelected() {
  const GoodsPtr piece = pieceAt(selected_);
  endurance_->setString(piece ? fmt::format("{}/{}", piece->current_endurance, piece->endurance) : "0 / 0");
  cost_->setMoney(piece ? EquipRepair::costOf(*piece) : 0);
}

void MaintainEquipView::repairSelected() const {
  const GoodsPtr piece = pieceAt(selected_);
  if (!piece) return ui::showTip("请选择需要维修的装备");
  BagController::requestMaintainEquip(piece.get(), piece->isEquipped());
}

void MaintainEquipView::repairAll() const {
  // A request covers either the bag or the worn pieces, so both may go out: with 3 pieces from the
  // bag and 5 in all, the second asks for the worn ones. The counts are those from the opening.
  if (inBag_ > 0) BagController::requestMaintainEquip(nullptr, false);
  if (std::ssize(ids_) > inBag_) BagController::requestMaintainEquip(nullptr, true);
}

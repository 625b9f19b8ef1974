/*
 * Shows one equipment slot and offers the best piece from the bag while it is empty. The slot's
 * record decides between item and empty picture; the bag, level and grade decide whether the plus
 * button appears. Changes of the record redraw at once, while those of the bag, level and grade
 * are gathered into one check. Pressing the button only sends a request event; the slot changes
 * when its record does.
 */
#include "gamecore/modules/characters/role/role_equip_item.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/judgements.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang.h"
#include "gamecore/modules/forge/thunder/thunder.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/sprite.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

std::string emptySlotIcon(int position) {
  // A furnace slot's picture is its position plus 400, except that 610 takes 1005 and not 1010.
  // The sum is used for furnace slots only; others ask slotPictureOf.
  const int furnace = position == 610 ? 1005 : position + 400;
  return fmt::format("#role/{}.png", isFurnaceSlot(position) ? furnace : slotPictureOf(position));
}

}  // namespace

// loadposition_ is read from the member goodModel_, since the parameter has been moved from by
// then. This relies on goodModel_ being declared before loadposition_ in the class.
RoleEquipItem2::RoleEquipItem2(GoodsPtr goodModel, ShownCharacter who, Options options)
    : Node(options.size),
      goodModel_(std::move(goodModel)),
      who_(std::move(who)),
      options_(std::move(options)),
      loadposition_(goodModel_->loadposition) {
  setAnchorPoint({0.5f, 0.5f});
  if (options_.bgicon.empty()) options_.bgicon = emptySlotIcon(loadposition_);
  const auto cell =
      ui::addChildEx(*this,
                     newGoodsItem(goodModel_, {.clickEnable = true,
                                               .clickCallback = [this](auto&) { onClickItem(); },
                                               .bgImgPath = options_.itembg,
                                               .hero_index = who_.roleIndex()}),
                     {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  cell->setScale(options_.size.width / cell->getContentSize().width);
  createAddTip();
  if (!who_.other()) followStores();
}

void RoleEquipItem2::followStores() {
  // The button is redrawn before the owner is told, so that hasAddIcon() already gives the new
  // answer in onAddIcon and to listeners of the event.
  keep(goodModel_->changed.listen([this] {
    createAddTip();
    notify(options_.onAddIcon);
    dispatchEvent(ROLE_EQUIP_CHANGED2, loadposition_);
  }));
  // Once a frame, however many items have come or gone.
  const auto refreshSoon = [this] {
    // A worn piece leaves no room for a button, so it is tested first and the flag stays unset.
    // For an empty slot the first call sets the flag and later ones return until the delayed check
    // has run.
    if (goodModel_->id != 0 || std::exchange(refreshDue_, true)) return;
    after(0, [this] {
      refreshDue_ = false;
      // Most bag changes do not concern this slot; nothing is redrawn while the button is already
      // as it should be.
      if (isNeedAddBtn() == hasAddIcon()) return;
      createAddTip();
      notify(options_.onAddIcon);
    });
  };
  keep(BagModel::getInstance().changed.listen(refreshSoon));
  keep(ROLE_LEVEL_CHANGED.listen(refreshSoon));
  keep(ROLE_GRADE_CHANGED.listen(refreshSoon));
}

void RoleEquipItem2::pressAddButton() {
  // The piece and the button's state are taken before clickFunc runs, because that callback may
  // change either. LoadEquip counts characters from 0, hence the - 1.
  const LoadEquip request = {bestEquip(), loadposition_, who_.roleIndex() - 1};
  const bool offered = hasAddIcon();
  notify(options_.clickFunc, goodModel_);
  if (offered && request.goods) dispatchEvent(REQUEST_LOAD_EQUIP, request);
}

void RoleEquipItem2::createAddTip() {
  // Old picture and button go first in every case, so a slot that has just been filled is left
  // with neither.
  ui::removeSelf(addTip_);
  ui::removeSelf(addBtn_);
  if (goodModel_->id != 0) return;
  addTip_ = ui::addChildEx(*this, ui::newSpr(options_.bgicon), {0.5f, 0.5f}, {}, At().z(1));
  // Only shrinks: in a slot 74 wide a picture of 148 gets 0.5, and one of 37 stays at its own
  // size.
  addTip_->setScale(std::min(1.0f, options_.size.width / addTip_->getContentSize().width));
  if (!isNeedAddBtn()) return;
  const auto button =
      ui::addChildEx(*this, ui::newCustomButton({}, {}, {.box = options_.size}), {0.5f, 0.5f}, {}, At().z(2));
  ui::addChildEx(*button, ui::newSpr("#common/8_10.png"), {1, 0}, {-14, 14});
  button->onClick([this] { pressAddButton(); });
  addBtn_ = button;
}

// An owner's clickFunc replaces the tip and also hears of empty slots; without it an empty slot
// does nothing.
void RoleEquipItem2::onClickItem() {
  if (options_.clickFunc) return notify(options_.clickFunc, goodModel_);
  if (goodModel_->id == 0) return;
  GoodsTipOptions tip = {.roleIndex = who_.roleIndex()};
  // Another player's piece gets no buttons, and its stones come from his record instead of the own
  // stores.
  if (who_.other()) {
    tip.isShowBtns = false;
    tip.otherStones = who_.other()->special_stone;
  } else if (isFurnaceSlot(loadposition_)) {
    tip.btns = {{"升 级", [type = loadposition_] {
                   dispatchEvent(OPEN_CLOSE_ROLE_VIEW, {.tag = OpenClose::close});
                   dispatchEvent(OPEN_CLOSE_COLLEGE_VIEW, {.type = type});
                 }}};
  } else {
    tip.place = GoodsPlace::inrole;
  }
  ui::showGoodsTip(*this, goodModel_, std::move(tip));
}

GoodsPtr RoleEquipItem2::bestEquip() const {
  return GameUtil::getBestEquip(loadposition_, who_.category(), who_.sex());
}

// The button is for own, empty slots with a fitting piece in the bag. Positions up to 200 need
// nothing more, thunder slots must also be open, and shenzhuang slots set a lower bound on the
// piece. Any other position gets no button.
bool RoleEquipItem2::isNeedAddBtn() const {
  if (who_.other() || goodModel_->id != 0) return false;
  if (loadposition_ <= 200) return bestEquip() != nullptr;
  if (itemKind::isThunderEquip(loadposition_)) return ThunderSlots::isOpen(loadposition_) && bestEquip();
  if (!itemKind::isShenzhuang(loadposition_)) return false;
  const GoodsPtr best = bestEquip();
  const auto [level, grade] = ShenzhuangSlots::getMinLevel(myRole.level, myRole.grade);
  // The null test must come first, as the rest reads the piece. Both bounds have to be met: with a
  // minimum of level 80 and grade 2, a piece of level 90 and grade 1 is not offered.
  return best && level <= best->itemConfig->level && grade <= best->itemConfig->gradeNeed;
}

Own<RoleEquipItem2> newRoleEquipItem(const ShownCharacter& who, int loadposition,
                                     RoleEquipItem2::Options options) {
  return make<RoleEquipItem2>(who.getModel(loadposition), who, std::move(options));
}

/*
 * Shows the linkable items of the bag or of the worn equipment on pages, and passes a touched one
 * to ChatModel for the input. A change of tab reads the goods into entries_, builds a new page
 * view and draws the points anew. The page view fills its pages through fillPage, which reads
 * entries_ and source_, so both are set before it is made. The entries stay as they were when the
 * tab was chosen.
 */
#include "gamecore/modules/social/chat/window/chat_bag_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/modules/items/bag/bag_item.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"

namespace {

// Four columns and twelve cells make three rows. At least four pages are shown, even when they are
// empty.
constexpr int pickerColumns = 4, pickerPageCells = 12, fewestPickerPages = 4;
constexpr Size pickerPage{359, 222};

/// Wings, mounts, seals and fashion can't be linked.
bool isLinkable(const GoodsPtr& goods) {
  constexpr int hidden[] = {123, 124, 125, 1841, 1842, 1843, 1844};
  // An id of 0 marks an empty place.
  return goods->id != 0 && std::ranges::count(hidden, goods->loadposition) == 0;
}

std::vector<GoodsPtr> linkableGoods(ChatModel::GoodsSource source) {
  std::vector<GoodsPtr> goods;
  if (source == ChatModel::bag) {
    goods = BagModel::getInstance().getAllBagGoodsByBagPosition();
  } else {
    for (const auto& [slot, worn] : RoleModel::getInstance().getAllLoadEquips()) goods.push_back(worn);
    // Highest type first. The sort is stable, so pieces of the same type keep the order in which
    // they were listed.
    std::ranges::stable_sort(goods, std::greater(), [](const GoodsPtr& one) { return one->typeid_; });
  }
  std::erase_if(goods, std::not_fn(isLinkable));
  return goods;
}

}  // namespace

ChatBagView::ChatBagView() : ChatSidePanel({390, 292}) {
  // Must exist before changeTab runs at the end, because markPage clears it.
  points_ = form_.add("points", make<ui::AutoCenterPanel>(4.0f));
  // The tab's number is cast to GoodsSource, so the labels have to follow the order of that enum.
  form_
      .add("tabs", ui::newTabBar({.labels = {"背包", "身上"},
                                  .button = {110, 34},
                                  .off = "#common/blank.png",
                                  .on = "#common/tab_light.png"}))
      ->onButtonSelectChanged([this](int tab) { changeTab(ChatModel::GoodsSource(tab)); });
  changeTab(ChatModel::bag);
}

void ChatBagView::changeTab(ChatModel::GoodsSource source) {
  source_ = source;
  entries_ = linkableGoods(source);
  const int needed = GameUtil::getCountRow(static_cast<int>(entries_.size()), pickerPageCells);
  // The old pages go before new ones are added under the same name.
  ui::removeSelf(pages_);
  pages_ = form_.add(
      "pages", ui::newPageTableview({.count = std::max(needed, fewestPickerPages),
                                     .page = pickerPage,
                                     .fill = [this](Node& page, int number) { fillPage(page, number); }}));
  pages_->pageChangedHandler([this](int page) { markPage(page); });
  // Marks the page that is shown at the start; the handler serves the changes after it.
  markPage(1);
}

void ChatBagView::fillPage(Node& page, int number) const {
  // The height is 222 * 4 / 12 = 74, a third of the page.
  constexpr Size place{pickerPage.width / pickerColumns, pickerPage.height * pickerColumns / pickerPageCells};
  for (int cell = 0; cell < pickerPageCells; ++cell) {
    // Pages count from 1: the first cell of page 2 is entry 12. Cells past the last entry get an
    // empty model, so the grid stays complete.
    const std::size_t entry = (number - 1) * pickerPageCells + cell;
    const GoodsPtr goods = entry < entries_.size() ? entries_[entry] : std::make_shared<GoodsModel>();
    // Heights count from the bottom, so row 0 has its middle at 222 - 37 = 185.
    const Vec2 middle{place.width * (static_cast<float>(cell % pickerColumns) + 0.5f),
                      pickerPage.height - place.height * (static_cast<float>(cell / pickerColumns) + 0.5f)};
    // The handler gets its own copy of the source, so an item is always linked with the source its
    // cell was filled from.
    ui::addChild(page, make<BagItem>(goods, GoodsItem::Options{.scale = 0.9f}, BagItem::alwaysOpen),
                 at(middle).anchor(0.5f, 0.5f))
        ->setClickHandler([source = source_](const GoodsPtr& picked) {
          // Only the filler cells have an id of 0, since isLinkable keeps such goods out of the
          // entries.
          if (picked->id == 0) return;
          // Goods without a name of their own go by the name of their type.
          ChatModel::getInstance().addGood(source, picked->id,
                                           picked->name.empty() ? picked->itemConfig->name : picked->name);
        });
  }
}

void ChatBagView::markPage(int page) {
  points_->clear();
  for (int point = 1; point <= pages_->count(); ++point)
    points_->addNode(ui::newSpr(point == page ? "#common/page_now2.png" : "#common/page_other2.png"));
}

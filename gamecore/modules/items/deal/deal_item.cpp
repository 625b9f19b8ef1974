/*
 * Draws one side of a trade: the name, the goods, the silver and a cover for the locked state. The
 * player's own side has an input for silver and a button to take goods out; both send requests.
 * What is shown changes when updateMoney(), putinGoods() and takeoutGoods() are called. The object
 * also remembers withdrawals, the highest silver and the goods looked at, which serve the warnings
 * about a changed offer.
 */
#include "gamecore/modules/items/deal/deal_item.h"

#include <cstdlib>

#include "gamecore/common/goods_item.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Size offerSize = {300, 470};
constexpr const char* kSwapped = "（有变动，请查看）";
constexpr const char* kLess = "（比之前少）";

/// A whole number, however long; blanks don't count.
std::optional<double> wholeAmount(std::string text) {
  std::erase(text, ' ');
  const std::size_t sign = text.starts_with('-') ? 1 : 0;
  // Refuses an empty text, a lone sign and any other character: "12 000" gives 12000 and "-3"
  // gives -3, but "1.5" gives nothing. The negative amount is left for the caller to clamp.
  if (text.size() == sign || text.find_first_not_of("0123456789", sign) != text.npos) return {};
  return std::strtod(text.c_str(), nullptr);
}

}  // namespace

// The ceiling for typed silver is what the player has at this moment, cut to the 32-bit range
// because amounts are handled as int.
DealItem::DealItem(const Text& ownerName, bool isOwn)
    : Node(offerSize),
      isOwn_(isOwn),
      ceiling_(
          static_cast<int>(std::clamp<double>(myRole.silver, 0, std::numeric_limits<std::int32_t>::max()))) {
  ui::addBackground(*this, "#common/panel0_2.png");
  form_.centred("name", ui::newBiaoTiFrame(ownerName, 280));
  // Added before the cover and so drawn below it: a locked offer has its goods darkened.
  slots_ = addChild(ui::newNode());
  cover_ = form_.add("cover", ui::newLayer({offerSize.width, 410}, {0, 0, 0, 120}));
  ui::addChildEx(cover_, ui::newSpr("#common/icon_lock.png"), {1, 1}, {-28, -26});
  words_ = addChild(ui::newNode());  // above the cover, for a locked offer is what the other player reads
  form_.add("silverIcon", ui::newSpr("#common/silver.png"));
  if (isOwn) {
    silverInput_ = form_.add("silverInput", ui::newEditBox({210, 38}));
    silverInput_->onEnded([this] { silverTyped(); });
  } else {
    silverLabel_ = form_.left("silver", ui::newLabel("", {.color = ui::color::white}));
  }
  updateLockLayer(false);
  updateMoney(0);
  showSlots();
}

void DealItem::updateMoney(int silver) {
  silver_ = silver;
  // The highest amount is kept so that a drop can be noticed: after 500 and then 300 it is still
  // 500.
  mostSilver_ = std::max(mostSilver_, silver);
  if (isOwn_) return silverInput_->setText(silver);
  silverLabel_->setString(fmt::format("{}{}", silver, hasLessSilver() ? kLess : ""));
  silverLabel_->setColor(hasLessSilver() ? ui::color::red : ui::color::white);
}

void DealItem::putinGoods(const p_goods& record) {
  // Goods that are already here are replaced, not doubled. It also frees their slot before the
  // limit is checked.
  takeoutGoods(record.id);
  if (std::ssize(goods_) == DealModel::mostItems)
    return Log::warn("deal", "item {} is one too many", record.id);
  goods_.push_back(std::make_shared<GoodsModel>(record));
  goods_.back()->position = 0;  // that of its owner's bag
  showSlots();
}

void DealItem::takeoutGoods(int goodsId) {
  // An unknown id leaves everything as it was. putinGoods() relies on this, or each new item would
  // count as a withdrawal.
  if (!std::erase_if(goods_, [=](const GoodsPtr& goods) { return goods->id == goodsId; })) return;
  withdrawn_ = true;
  // If the same goods come back, they must be looked at anew.
  lookedAt_.erase(goodsId);
  showSlots();
}

// Gives the offer as text, one line for each item and the silver last, with the same warnings that
// the slots show.
Markup DealItem::description() const {
  Markup lines;
  for (const GoodsPtr& goods : goods_) {
    lines += HtmlUtil::font(fmt::format("{}×{}", goods->itemConfig->name, goods->num),
                            ui::goodsColor(goods->itemConfig->color), 18);
    if (mayBeSwapped(goods->id)) lines += HtmlUtil::font(kSwapped, ui::color::red, 18);
    lines += "<br/>"_markup;
  }
  lines +=
      HtmlUtil::font(fmt::format("{}{}", silver_, GameConstants::MONEY_SILVER_NAME), ui::color::white, 18);
  if (hasLessSilver()) lines += HtmlUtil::font(kLess, ui::color::red, 18);
  return lines;
}

void DealItem::showSlots() {
  // Both nodes are emptied together, since each item has its cell in one and its words in the
  // other.
  slots_->removeAllChildren();
  words_->removeAllChildren();
  for (int i = 0; i < DealModel::mostItems; ++i) {
    // Slots without goods get an empty model with id 0, which draws a cell that cannot be clicked
    // and has no words.
    const GoodsPtr goods = i < std::ssize(goods_) ? goods_[i] : std::make_shared<GoodsModel>();
    const std::string place = fmt::format("slot{}", i + 1);
    const auto slot = form_.in(slots_).add(place, ui::new9Spr("#common/itemBG.png", {280, 88}));
    const auto tip = [this](const GoodsPtr& touched) { showTip(touched); };
    const auto cell = form_.in(slot).add(
        "goods",
        newGoodsItem(
            goods, {.clickEnable = goods->id != 0, .isShowNum = true, .clickCallback = tip, .scale = 0.95f}));
    if (goods->id == 0) continue;
    cell->setItemNum(goods->num);
    // Stands at the same place as the slot, but in words_, so the cover does not darken it.
    const ui::Form words = form_.in(form_.in(words_).centred(place, ui::newNode({280, 88})));
    words.left("goodsName",
               ui::newLabel(goods->itemConfig->name,
                            {.size = 18, .color = ui::goodsColor(goods->itemConfig->color), .width = 180}));
    if (mayBeSwapped(goods->id))
      words.left("swapped", ui::newLabel(kSwapped, {.size = 16, .color = ui::color::red}));
  }
}

void DealItem::showTip(const GoodsPtr& goods) {
  const auto takeOut = [id = goods->id] { ProtoManager::send(m_exchange_take_tos{.goods_id = id}); };
  // Goods can be taken out just on the player's own side and while it is not covered.
  ui::showGoodsTip(*this, goods,
                   {.btns = {{"取 出", takeOut}}, .isShowBtns = isOwn_ && !cover_->isVisible()});
  // Recorded before the redraw below, which asks mayBeSwapped() again for each item.
  lookedAt_.insert(goods->id);
  after(0, [this] { showSlots(); });  // the touched one is still at work
}

// With 200 offered and a ceiling of 1000, typing 5000 puts 1000 into the box, shows the tip and
// sends 1000; then the box returns to 200 until updateMoney() brings the new amount. Text that is
// no number falls back to 200 and sends nothing.
void DealItem::silverTyped() {
  const std::optional<double> typed = wholeAmount(silverInput_->getText());
  const int amount = static_cast<int>(std::clamp<double>(typed.value_or(silver_), 0, ceiling_));
  if (typed != amount) silverInput_->setText(amount);    // corrected: he reads it before his touch may lock
  after(0, [this] { silverInput_->setText(silver_); });  // until the server confirms another amount
  if (!typed) return ui::showTip("只能输入数字");
  if (*typed > ceiling_) ui::showTip("已达到上限");
  if (amount != silver_) ProtoManager::send(m_exchange_set_money_tos{.silver = amount});
}

/*
 * Shows the worn sun stone beside its next level and sends the two kinds of upgrade request. The
 * constructor builds the fixed widgets once, and refresh() fills in everything that depends on the
 * stone, the essence or the coins. The buttons never change the display themselves: they send a
 * request or open a dialog, and the panel redraws when the upgrade data or a coin balance changes.
 * The level rows and the discount rule come from GodStoneModel.
 */
#include "gamecore/modules/growth/godStoneSys/god_stone_panel.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/proto/provisional/growth.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

namespace {

// These values are sent as op_type, so their numbers are part of the protocol and must not shift.
enum StoneUpgrade : std::uint8_t { withEssence = 1, withIngots };

void requestStoneUpgrade(int position, StoneUpgrade how) {
  DataGlobal.m_equip_upgrade_request_tos = true;  // the new stone is put on without the usual tip
  ProtoManager::send(m_equip_upgrade_request_tos{.item_type = position, .op_type = how});
}

}  // namespace

GodStonePanel::GodStonePanel() : BasePanel({.titleImg = "#godStone/title.png"}) {
  form_.add("background", ui::newSpr("#godStone/bg.png"));
  form_.add("arrow", ui::newSpr("#godStone/rocket.png"));
  // The two level blocks get a node of their own, so refresh() can empty it without touching the
  // fixed widgets.
  blocks_ = ui::addChild(*this, ui::newNode());
  essenceTitle_ = form_.add("essenceTitle", ui::newLabel("当前精华：", {.size = 18}), anchored(1, 0.5f));
  essence_ = form_.add("essenceBar", ui::newValueBar({.size = {440, 24}}));
  cost_ = form_.add("cost", GrowthWidgets::newCaptioned("升级消耗金币：", ui::color::green));
  coins_ = form_.add("coins", GrowthWidgets::newCaptioned("当前拥有金币："));
  upgradeBtn_ = form_.add("upgradeBtn", ui::newCustomButton({"#godStone/upgrade.png"}));
  buyBtn_ = form_.add("buyBtn", ui::newBlueButton({}, {.box = {150, 52}}));
  upgradeBtn_->onClick([] { requestStoneUpgrade(position, withEssence); });
  buyBtn_->onClick([this] { buy(); });

  // The coin figure is the sum of silver and bound silver, so both balances need a listener
  // besides the upgrade data.
  keep(RoleModel::getInstance().equip_upgrade_infos.listen([this] { refresh(); }));
  listen(EventType::ROLE_SILVER_CHANGED, [this] { refresh(); });
  listen(EventType::ROLE_BSILVER_CHANGED, [this] { refresh(); });
  refresh();
  // Sent after the listener is in place, so an answer that changes the upgrade data leads to a
  // redraw. Until then the panel shows what is already known.
  ProtoManager::send(m_equip_upgrade_info_tos{position});
}

void GodStonePanel::refresh() {
  const auto [current, next] = GodStoneModel::getCurLevelAndNextConfig(position);
  // Without level rows there is nothing to draw, and the widgets stay as they are.
  if (!current) return;
  const bool isTop = current == next;
  // One operand is converted before the addition, so the sum is formed in floating point and can't
  // overflow an integer.
  const double coins = static_cast<double>(myRole.silver) + myRole.silver_bind;
  const double gathered = GodStoneModel::gatheredAt(position);
  blocks_->removeAllChildren();
  form_.in(blocks_).add("current", newLevelBlock(*current, current->propLevel > 0, false));
  // The next stone is greyed because it is not owned yet. At the top, next is the current row
  // again, so it appears in colour with the notice in place of values.
  form_.in(blocks_).add("next", newLevelBlock(*next, isTop, isTop));
  cost_->setString(current->gold);
  coins_->setString(coins);
  coins_->setPartColor(GameUtil::enoughColor(coins, current->gold), 2);
  essence_->setValue(gathered, current->needExp);
  // The top has no further requirement to compare with, so the plain amount is set, after
  // setValue() so that this text is the last one written.
  if (isTop) essence_->setString(gathered);
  essenceTitle_->setColor(GameUtil::enoughColor(gathered, current->needExp));
  upgradeBtn_->setGrey(isTop);
  // Uses the same test as buy(), so the caption tells which way the click will go.
  buyBtn_->setString(GodStoneModel::hasDiscount(*current) ? "8折进阶" : "一键购买");
}

Own<Node> GodStonePanel::newLevelBlock(const GodStoneLevelRow& level, bool owned, bool beyondTop) const {
  // Before the first level the first stone stands in, without its values.
  const GodStoneLevelRow* pictured = level.id > 0 ? &level : gameconfig::godStoneLevels[position][1];
  // Read from the level's own id, not from the pictured stone. The first stone may lend its
  // picture to level 0, but its values must not appear as already gained.
  const ItemVoRow& item = *GoodsModel(level.id).itemConfig;
  Own<Node> block = ui::new9Spr("#common/attri_frame.png", {340, 340});
  form_.in(*block)
      .centred("icon", newGoodsItem(pictured ? pictured->id : 0, 0,
                                    {.clickEnable = true, .bgImgPath = "#common/goodsBj2.png"}))
      ->setGrey(!owned);
  form_.in(*block).add("level", ui::newLabelAtlas(level.propLevel, "number/yushinum.png", {20, 28}),
                       anchored(1, 0.5f));
  form_.in(*block).left("levelWord", ui::newSpr("#godStone/jys.png"));

  Vec2 place = form_["firstLine"];
  // The notice takes the place of the first value line, and the attribute lines are left out.
  if (beyondTop) {
    ui::addChild(*block, ui::newLabel("已达到最高等级", {.color = ui::color::red}),
                 at(place).anchor(0.5f, 0.5f));
    return block;
  }
  const std::pair<std::string_view, int> values[] = {{"attack", item.max_attack},
                                                     {"magic", item.max_magic},
                                                     {"daoshu", item.max_daoshu},
                                                     {"defense", item.max_defence},
                                                     {"mofang", item.max_mofang}};
  for (const auto& [key, value] : values) {
    // An attribute without a name row is labelled with its key.
    const AttributeNameRow* names = gameconfig::propertyMap[key];
    ui::addChild(*block, ui::new9Spr("#common/line.png", {280, 2}), at(place.x, place.y + 20));
    ui::addChild(*block, GrowthWidgets::newCaptioned(fmt::format("{}：", names ? names->name : key)),
                 at(place.x - 50, place.y).anchor(0, 0.5f))
        ->setString(fmt::format("+{}", value));
    // Each line stands 40 below the one before, with its separator 20 above the text. A first line
    // at 200 has its separator at 220, and the second line follows at 160.
    place.y -= 40;
  }
  return block;
}

// Looks up the level again at the click, because the stone may have changed since the last
// refresh. On a discount day it asks for confirmation and then upgrades with ingots. Otherwise it
// opens the shop offer for the position, and without such an offer the click does nothing.
void GodStonePanel::buy() {
  const GodStoneLevelRow* level = GodStoneModel::getCurLevelAndNextConfig(position).current;
  if (level && GodStoneModel::hasDiscount(*level)) {
    const std::string price = fmt::format("{}元宝", GodStoneModel::discountPrice(*level));
    ui::confirm(*this,
                "是否花费" + HtmlUtil::font(price, ui::color::green, 20) + "8折一键进阶？<br/>"_markup +
                    HtmlUtil::font("（开服活动内有效）", ui::color::red, 20),
                [] { requestStoneUpgrade(position, withIngots); });
  } else if (const Shop2Row* offer = gameconfig::shop2[GodStoneModel::buyOfferOf(position)]) {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW,
                              {.data = GoodsOffer{.data = *offer, .isBind = true}});
  }
}

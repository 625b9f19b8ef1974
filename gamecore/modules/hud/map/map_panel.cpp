/*
 * Puts the map window together from a form: a page with either the current map or the world map,
 * and a side column of shortcuts. onChannelChange builds the page when the window opens and again
 * after a change of map, replacing the old one. The NPC buttons close the window first and travel
 * a moment later, while the stone buttons leave it open. The stone buttons follow the bag, so
 * their captions change as stones are bought or used.
 */
#include "gamecore/modules/hud/map/map_panel.h"

#include "engine/canvas.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/hud/map/current_map_view.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/hud/map/world_map_view.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Size mapPageSize{768, 490};
constexpr int returnStone = 20400101, randomStone = 20200101;
constexpr int recycler = 10000216, composer = 10000263, auctioneer = 10000202, ferryman = 300001003;
constexpr int shortcutLevel = 20;

// Uses the first matching goods in the bag; without any, it opens the buying window with the
// quick-buy offer. If the table has no offer for the type either, the click does nothing.
void useOrBuyStone(int typeId) {
  BagModel& bag = BagModel::getInstance();
  if (bag.hasBagGoodsNumByTypeid(typeId))
    Dispatcher::dispatchEvent(EventType::REQUEST_USE_GOODS,
                              GoodsPtr(bag.getBagGoodsByTypeid(typeId).front()));
  else if (const Shop2Row* offer = gameconfig::quickbuyshop2[typeId])
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW, {.data = GoodsOffer{.data = *offer}});
}

}  // namespace

MapPanel::MapPanel(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium,
                 .size = {980, 563},
                 .bgImg = "#map/1.png",
                 .title = "地 图",
                 .closeEvent = &EventType::OPEN_CLOSE_MAP_PANEL}) {
  form_.add("pageBg", ui::new9Spr("#common/middleBj.png", {776, 498}));
  form_.add("sideBg", ui::new9Spr("#common/panel0_2.png", {164, 498}));
  form_.add("sideTitle", ui::newBiaoTiFrame("快捷传送", 152));
  // Under this rule one ferryman button takes the place of the three NPC buttons, and its level of
  // 0 means that the level test turns nobody away.
  if (CrossExpeditionModel::isInYuanYangDaoRule()) {
    addNpcButton("东城船夫", "npcBtn1", ferryman, 0);
  } else {
    addNpcButton("回 收", "npcBtn1", recycler, shortcutLevel);
    addNpcButton("合 成", "npcBtn2", composer, shortcutLevel, MainIcons::isNotice("compose"));
    addNpcButton("拍 卖", "npcBtn3", auctioneer, shortcutLevel);
  }
  form_.add("line", ui::new9Spr("#common/filter.png", {150, 4}));
  addStoneButton("回城石", "backhomeBtn", returnStone);
  addStoneButton("随机石", "randomBtn", randomStone);

  // The world page needs both a request for it and the dormant features awake; any other index
  // ends at the current map.
  const Page page = how.index == WORLD && Dormant::awake ? WORLD : CURRENT;
  onChannelChange(page);
  // The page is captured by value, so a change of map rebuilds the page that was chosen at opening
  // and does not switch to the other.
  listen(EventType::CHANGED_MAP, [this, page] { onChannelChange(page); });
}

void MapPanel::leave(float seconds, float scale) {
  const Size screen = engine::canvas::size();
  // moveTo works in the parent's coordinates, so the point 30 units short of the screen's width
  // and height is converted first.
  const Vec2 corner = getParent()->convertToNodeSpace({screen.width - 30, screen.height - 30});
  // No button of it answers any more.
  onTouch({.began = [this](const Touch& touch) { return containsWorldPoint(touch.location); },
           .beforeChildren = true});
  // The pop is the last step of the sequence, so the window stays in the stack until both the
  // shrinking and the move have ended.
  runAction(
      action::sequence(action::parallel(action::scaleTo(seconds, scale), action::moveTo(seconds, corner)),
                       action::call([this] { PanelManager::popView(refTo<StackView>(*this)); })));
}

void MapPanel::onChannelChange(Page page) {
  // The old page goes before the new one takes over the key "page". On the first call there is
  // none yet and contentLayer_ is empty.
  ui::removeSelf(contentLayer_);
  Own<Node> content = page == WORLD ? Own<Node>(make<WorldMapView>(mapPageSize))
                                    : Own<Node>(make<CurrentMapView>(mapPageSize));
  contentLayer_ = form_.add("page", std::move(content));
}

void MapPanel::addNpcButton(const Text& caption, std::string_view key, int npcId, int level, bool redPoint) {
  const auto button = form_.add(key, ui::newBlueButton(caption));
  button->redPoint().setOffset({-4, -4});
  button->redPoint().show(redPoint);
  // The conditions are tested at the click and not when the button is made, so a player who
  // reaches the level while the window is open can use it at once.
  button->onClick([this, npcId, level] {
    if (myRole.level < level) return ui::showTip(fmt::format("大于等于{}级开放", level));
    if (npcId == auctioneer && !GameUtil::checkSystemOpen("stall", GameUtil::tellWhy)) return;
    onCloseClickedHandler();
    // The trip starts 0.2 seconds after the closing. The callback holds only the NPC's id, because
    // the panel may no longer exist by then.
    TimerManager::addTimeOut([npcId] { GameUtil::carryToNpcAndOpen(npcId); }, 0.2);
  });
}

void MapPanel::addStoneButton(std::string_view name, std::string_view key, int typeId) {
  static constexpr double mostShown = 99;
  const auto button = form_.add(key, ui::newYellowButton({}, {.size = 18}));
  form_.add(fmt::format("{}Icon", key), ui::newSpr(GoodsModel::getImgPathByTypeid(typeId)));
  button->onClick([typeId] { useOrBuyStone(typeId); });
  // `name` is a view that lives on in the listener, so callers must pass text that outlasts the
  // panel, such as a literal. The cap touches only the caption: 150 stones read as 99, while the
  // grey look depends on the real count.
  const auto updateStoneItem = [button, name, typeId] {
    const double count = BagModel::getInstance().getBagGoodsNumByTypeid(typeId);
    button->setString(fmt::format("{}({:.0f})", name, std::min(count, mostShown)));
    button->setGreyEffect(count <= 0);
  };
  // The first call sets the caption, which was left empty above; after that the goods' own change
  // signal does it.
  updateStoneItem();
  keep(BagModel::getInstance().getKindOfGoodsModelByTypeid(typeId)->changed.listen(updateStoneItem));
}

/*
 * Lists named states of the item windows, which a WholeClient can be brought into one at a time. A
 * record names a window to open, a step that shows the state, or both, and may add data, a
 * starting level and steps to run before and after. The steps work through window events, server
 * messages and button presses, so their order counts: the trade window is opened before messages
 * fill it. Longer states build on shorter ones, as the trade question does on the trade.
 */
#include "tests/support/examples.h"

#include "gamecore/common/goods_tip.h"
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/modules/items/depot/depot_events.h"
#include "gamecore/modules/items/selectgit/selectgit_events.h"
#include "gamecore/proto/exchange.h"
#include "practice/server.h"
#include "tests/modules/items/items_test.h"

namespace {

using namespace EventType;
using namespace itemType;

void openBag(WholeClient& game) { game.open(OPEN_CLOSE_BAG_VIEW); }

// Item records are made when the example runs, since the tables can't be read before main().
Example::Step counting(BatchUseOrSplit::Mode mode) {
  // The mode is captured by value because the step runs long after this function has returned.
  return [mode](WholeClient& game) {
    // The stack of twelve exists in this task alone. It is not put into the bag, although its
    // record names cell 1.
    const BatchUseOrSplit task = {mode, GoodsModel(inBagCell(1, goldBar, 12))};
    game.open(BATCHUSE_OR_SPLIT_ITEMS_VIEW, {.data = WindowDataOf(task)});
  };
}

// The orb is filled on the practice server first, and a moment passes before the window opens, so
// news of it can arrive in time.
void showFullOrb(WholeClient& game) {
  game.server().command("fill-orb");
  game.pass(0.1);
  game.open(OPEN_CLOSE_JULINGZHUVIEW, {.data = WindowDataOf<OrbWindow>({true, GoodsModel(orb)})});
}

// Our own two items are looked up in the bag, where at(0) throws if the client was started without
// an iron sword and a gold bar.
void showTrade(WholeClient& game) {
  game.open(OPEN_CLOSE_DEAL_VIEW, {.data = WindowDataOf<DealPartner>({77, "慕容晴"})});
  for (const int typeId : {ironSword, goldBar})
    game.say(m_exchange_put_toc{.return_self = true,
                                .goods = *BagModel::getInstance().getBagGoodsByTypeid(typeId).at(0)});
  // Without return_self a message speaks of the partner's side. The first ore has the id 1, which
  // the next message takes back, so one stack of five with the id 2 remains on offer.
  game.say(m_exchange_put_toc{.goods = inBagCell(1, goldOre, 5)});
  game.say(m_exchange_take_toc{.goods_id = 1});
  game.say(m_exchange_put_toc{.goods = inBagCell(2, goldOre, 5)});
  game.say(m_exchange_set_money_toc{.silver = 8888});
  game.say(m_exchange_lock_toc{.succ = true, .type = 1});
}

// The partner has locked already in showTrade. Our own lock must follow before the deal button is
// pressed, as the question comes when both sides are locked.
void showTradeQuestion(WholeClient& game) {
  showTrade(game);
  game.say(m_exchange_lock_toc{.succ = true, .return_self = true, .type = 1});
  game.press(byKey("dealBtn"));
}

Example tipOf(const char* name, int typeId) {
  return {.name = name, .show = [typeId](WholeClient&) {
            ui::showGoodsTip(ui::noWindow(), std::make_shared<GoodsModel>(inBagCell(1, typeId)),
                             {.place = GoodsPlace::inbag});
          }};
}

// This list is built before main(), so windows are held by address, which is valid even if the
// event object has not been constructed yet. For the same reason tipOf captures the bare type id
// and makes its record inside the step.
const Examples examples = {
    {.name = "bagWithShop",
     .show = [](WholeClient& game) { openBag(game), game.press("商 店"), game.pass(0.2); },
     .hide = [](WholeClient& game) { game.close(OPEN_CLOSE_BAG_VIEW); }},
    {.name = "bagWithDepot",
     .show = [](WholeClient& game) { game.open(OPEN_CLOSE_BAG_VIEW, {.type = openDepot}), game.pass(0.2); },
     .hide = [](WholeClient& game) { game.close(OPEN_CLOSE_BAG_VIEW); }},
    {.name = "bagExtension",
     .before = openBag,
     .show = [](WholeClient& game) { game.press(byKey("addBtn")); },
     .hide = [](WholeClient& game) { game.press("取 消"); }},
    {.name = "destroyQuestion",
     .show =
         [](WholeClient&) {
           // The question asks about a gift box from the bag, and at(0) throws if there is none.
           // The step that hides the example presses cancel, so the box stays for later examples.
           Dispatcher::dispatchEvent(REQUEST_DELETE,
                                     BagModel::getInstance().getBagGoodsByTypeid(giftBox).at(0));
         },
     .hide = [](WholeClient& game) { game.press("取 消"); }},
    {.name = "quickUse",
     .show =
         [](WholeClient& game) {
           // Gaining the item raises the prompt. To hide it, the same record is sent again with
           // num 0, which takes the item away and its prompt with it.
           game.say(m_goods_update_toc{.goods = {inBagCell(1, 1011008)}}), game.pass(2);
         },
     .hide = [](WholeClient& game) { game.say(m_goods_update_toc{.goods = {inBagCell(1, 1011008, 0)}}); },
     .start = {.level = 80}},
    {.name = "batchUse",
     .window = &BATCHUSE_OR_SPLIT_ITEMS_VIEW,
     .show = counting(BatchUseOrSplit::batchUse)},
    {.name = "split", .window = &BATCHUSE_OR_SPLIT_ITEMS_VIEW, .show = counting(BatchUseOrSplit::split)},
    {.name = "fullOrb", .window = &OPEN_CLOSE_JULINGZHUVIEW, .show = showFullOrb},
    {.name = "giftBox",
     .window = &OPEN_CLOSE_SELECTGIT_VIEW,
     .how = {.data = WindowDataOf<GiftBox>({1, 27700007})}},
    {.name = "depot", .window = &OPEN_CLOSE_DEPOT_VIEW},
    {.name = "tradeInvitation",
     .window = &OPEN_CLOSE_DEAL_TIP_VIEW,
     .how = {.data = WindowDataOf<DealPartner>({77, "慕容晴"})}},
    {.name = "trade", .window = &OPEN_CLOSE_DEAL_VIEW, .show = showTrade},
    {.name = "tradeQuestion", .window = &OPEN_CLOSE_DEAL_VIEW, .show = showTradeQuestion},
    tipOf("tipOfWeapon", 1011018),
    tipOf("tipOfHerosWeapon", 1012018),
    tipOf("tipOfRune", 15100201),
    tipOf("tipOfWarGodsPiece", 11030003),
    tipOf("tipOfPack", newcomerPack),
};

}  // namespace

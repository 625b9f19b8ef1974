/*
 * Connects the player market to the server: events and function calls become messages, and replies
 * become tips, model updates or further requests. StallFeature sets up the windows and handlers in
 * init(), with a second group only when dormant features are awake. Replies to listing, taking
 * down and repricing are not read for data; they make the client ask for its own listings again,
 * and that reply updates the model and through it the views.
 */
#include "gamecore/modules/commerce/stall/stall_controller.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/modules/commerce/stall/put_stall_view.h"
#include "gamecore/modules/commerce/stall/stall_events.h"
#include "gamecore/modules/commerce/stall/stall_model.h"
#include "gamecore/modules/commerce/stall/stall_record_view.h"
#include "gamecore/modules/commerce/stall/stall_view.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/proto/provisional/commerce.h"
#include "gamecore/stores/my_role.h"

namespace StallController {
namespace {

/// Empty: it is open.
std::string whyClosed() {
  // The first reason that applies is the one reported. Without row 20 in the table the market is
  // open.
  if (CrossExpeditionModel::isInYuanYangDaoRule()) return "在远洋岛无法使用此功能！";
  const SystemOpenLevelRow* gate = gameconfig::systemOpenLevel[20];
  if (!gate) return {};
  if (GameUtil::getFewDaysAfterOpenServer() < gate->openDays)
    return fmt::format("开服{}天后开启", gate->openDays);
  // Grade and level are checked separately: if the gate were grade 2 and level 80, a player of
  // grade 3 and level 10 would still be refused.
  if (myRole.grade < gate->openGrade || myRole.level < gate->openLevel)
    return fmt::format("{}转{}级开启", gate->openGrade, gate->openLevel);
  return {};
}

// Used as the window's mayOpen check, it also tells the player why when the answer is no.
bool mayOpenMarket(const OpenClose&) {
  const std::string why = whyClosed();
  if (!why.empty()) ui::showTip(why);
  return why.empty();
}

void search(const StallSearch& wanted) {
  // The filters keep a signed type because -1 stands for all. The page is clamped before its cast
  // to one byte, so 0 is sent as 1 and 300 as 255 instead of wrapping to 44.
  ProtoManager::send(
      m_stall_search_tos{.search_type = static_cast<std::uint8_t>(wanted.searchType),
                         .item_type = wanted.itemType,
                         .category_filter = static_cast<std::int16_t>(wanted.job),
                         .grade_filter = static_cast<std::int16_t>(wanted.grade),
                         .page = static_cast<std::uint8_t>(std::clamp(wanted.page, 1, UINT8_MAX)),
                         .sort_type = static_cast<std::uint8_t>(wanted.sortType),
                         .is_reverse = wanted.isReverse});
}

// Shared by a first listing and a renewed one. The tax rate shown comes from the settings, so the
// text follows the configuration.
void onListed() {
  const auto green = [](const Markup& text) { return HtmlUtil::font(text, ui::color::green, 18); };
  ui::createAlertView({.desc = markup("{}未出售商品自动下架<br/>出售税率：{}", green("72小时"),
                                      green(fmt::format("{}%", GameUtil::miscNumber("stall_buy_tax")))),
                       .btns = {{"确 定"}},
                       .dontShowAgain = "putStallview",
                       .title = HtmlUtil::font("上架成功", ui::color::yellow, 18)});
  requestMyStall();
}

class StallFeature : public Feature {
 public:
  void init() override {
    using namespace EventType;
    window<StallView>(OPEN_CLOSE_STALL_VIEW, {.sheets = {"allPlist/stall.plist"}, .mayOpen = mayOpenMarket});
    listen(REQUEST_SEARCH_STALL_INFO, search);
    listen(REQUEST_SALE_BUY, [](double seller, int id) {
      ProtoManager::send(m_stall_buy_goods_tos{seller, id});
    });

    on<m_stall_add_goods_toc>([](auto&) { onListed(); });
    on<m_stall_add_again_toc>([](auto&) { onListed(); });
    on<m_stall_del_goods_toc>([](auto&) {
      ui::showTip("下架成功");
      requestMyStall();
    });
    // Only announces the purchase; refreshing the search results is left to the listeners of
    // STALL_BUY_GOODS_DONE.
    on<m_stall_buy_goods_toc>([](auto&) {
      ui::showTip("购买成功");
      Dispatcher::dispatchEvent(STALL_BUY_GOODS_DONE);
    });
    on<m_stall_broadcast_toc>([](auto&) { ui::showTip("吆喝成功"); });
    // The reply replaces the previous search as a whole, pages included.
    on<m_stall_search_toc>(
        [](auto& reply) { StallModel::getInstance().updateStallOfOthersGoodsList(reply); });
    on<m_stall_mystall_toc>([](auto& reply) { StallModel::getInstance().updateStallOfMineGoodsList(reply); });
    if (Dormant::awake) initDormant();
  }

 private:
  void initDormant() {
    using namespace EventType;
    window<StallRecordOfMyView>(OPEN_CLOSE_STALL_RECORD_VIEW);
    // ModifyStallDetailView dereferences the listing in its constructor, so the window may not
    // open without one.
    window<ModifyStallDetailView>(OPEN_CLOSE_MODIFY_STALL_VIEW, {.mayOpen = [](const OpenClose& how) {
                                    return how.get<p_stall_goods>() != nullptr;
                                  }});
    listen(REQUEST_STALL_INFO, [] { ProtoManager::send(m_stall_sale_info_tos{}); });
    listen(REQUEST_GET_PROFIT, [] { ProtoManager::send(m_stall_get_profit_tos{}); });

    on<m_stall_sale_info_toc>([](auto& reply) { StallModel::getInstance().sales.setModel(reply); });
    on<m_stall_get_profit_toc>([](auto& reply) {
      ui::showTip(fmt::format("已领取{}元宝", reply.gold));
      // Collecting changes the sales record, so it is asked for again through the event listened
      // to above.
      Dispatcher::dispatchEvent(REQUEST_STALL_INFO);
    });
    on<m_stall_modify_price_toc>([](auto&) {
      ui::showTip("改价成功");
      requestMyStall();
    });
    on<m_stall_visit_toc>([](auto& reply) {
      // The reply has no page numbers, so it is stored as page 1 of 1 of a search and takes the
      // place of the last results.
      StallModel::getInstance().updateStallOfOthersGoodsList({1, 1, reply.goods_list});
    });
  }
};
// Nothing here refers to this object by name; its construction at start-up ties StallFeature to
// "stall", so it must stay.
const FeatureOf<StallFeature> registered{"stall"};

}  // namespace

// The answer arrives in the m_stall_mystall_toc handler, which updates the model.
void requestMyStall() { ProtoManager::send(m_stall_mystall_tos{}); }

// The message carries doubles, which hold every int price exactly.
void requestPutGoodsToStall(int price, int goodsId, double num) {
  ProtoManager::send(
      m_stall_add_goods_tos{.num = num, .price = static_cast<double>(price), .goods_id = goodsId});
}

void requestDelStallGoods(int id) { ProtoManager::send(m_stall_del_goods_tos{id}); }

void requestAgainStallGoods(int id, int price) { ProtoManager::send(m_stall_add_again_tos{id, price}); }

void requestStallBroadcast(int id) { ProtoManager::send(m_stall_broadcast_tos{id}); }

void requestModifyPrice(int id, int price) { ProtoManager::send(m_stall_modify_price_tos{id, price}); }

void requestVisitStall(double roleId) { ProtoManager::send(m_stall_visit_tos{roleId}); }

}  // namespace StallController

/*
 * Carries score and exchange messages from the server into ExchangeShopModel and on to client
 * events, registers the two exchange windows and provides the request functions. A reported total
 * replaces a score, while a reported change is added to it. In both cases the model is updated
 * before the event goes out, so listeners can read the new value from it. A completed deal is only
 * announced here and changes no score itself.
 */
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"

#include "gamecore/common/feature.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/score_name.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_view.h"
#include "gamecore/modules/commerce/exchangeShop/goods_exchange_view.h"
#include "gamecore/proto/role_score.h"
#include "gamecore/stores/my_role.h"

namespace ExchangeShopController {
namespace {

constexpr int prominentWay = 103;  // of a change whose tip stands above everything

ExchangeShopModel& model() { return ExchangeShopModel::getInstance(); }

// A name that depends on the class wins over the other forms. After that, two score types get a
// coloured text, and the rest a plain one with the amount before the name.
Markup gainText(const ScoreNameRow& row, int amount) {
  if (!row.categoryName.empty())
    return fmt::format("获得{}点{}", amount, gameconfig::forClass(row.categoryName, myRole.category));
  if (row.scoreId == ExchangeShopModel::SHENGWANG || row.scoreId == ExchangeShopModel::TU_JIAN_EXP)
    return "获得 " + HtmlUtil::font(fmt::format("{}{}", row.name, amount), ui::color::purple, 18);
  return fmt::format("获得{}{}", amount, row.name);
}

void onTotal(int type, int score) {
  // Types must fit the single byte in which a query sends them, so 0 and 256 are dropped.
  if (type < 1 || type > UINT8_MAX) return;
  model().setScore(type, score);
  Dispatcher::dispatchEvent(EventType::M_ROLE_SCORE_QUERY_TOC, {type, score});
}

void onChange(const m_role_score_change_toc& change) {
  // Only gains of a score listed in the table show a tip. Losses and unlisted types stay silent
  // but are still booked below.
  if (const ScoreNameRow* row = gameconfig::scoreName[change.type]; row && change.score > 0) {
    const Markup text = gainText(*row, change.score);
    change.change_way == prominentWay ? ui::showTipOnTop(text) : ui::showTip(text);
  }
  // The message holds a difference, not a total, and setScore() sends its own notices before the
  // event below goes out.
  model().changeScore(change.type, change.score);
  Dispatcher::dispatchEvent(EventType::ROLE_SCORE_CHANGED,
                            {.type = change.type, .score = change.score, .change_way = change.change_way});
}

void onDeal(const m_exchange_npc_deal_toc& deal) {
  GameMusicManager::playEffect("sounds/s_changeEquip.mp3");
  NotifyOnScreen::add("兑换成功！");
  Dispatcher::dispatchEvent(EventType::EXCHANGE_NPC_DEAL_SUCCESS, deal);
  // The same event as for a score change, with type and score left at 0; listeners can tell the
  // two apart by deal_id.
  Dispatcher::dispatchEvent(EventType::ROLE_SCORE_CHANGED,
                            {.deal_id = deal.deal_id, .deal_amount = deal.deal_amount});
}

struct ExchangeShopFeature : Feature {
  void init() override {
    // Only the limits of the material offers are fetched on entry; other categories need their own
    // call.
    onGameEnter([] { m_exchange_npc_info_tos(ExchangeShopModel::TYPES::CAILIAO); });
    on<m_role_score_list_toc>([](auto& reply) {
      for (const auto& [type, score] : reply.score_list) onTotal(type, score);
    });
    on<m_role_score_query_toc>([](auto& reply) { onTotal(reply.type, reply.score); });
    on<m_role_score_change_toc>(onChange);
    on<m_exchange_npc_deal_toc>(onDeal);
    on<m_exchange_npc_log_toc>([](auto& reply) { model().updateExchangeLogs(reply); });
    on<m_exchange_4v4_log_toc>([](auto& reply) { model().updateZhangongHasGotExchangeId(reply.deal_list); });
    on<m_exchange_4v4_log_update_toc>([](auto& reply) {
      // Wraps the single id as a span of one, so it joins the earlier claims by the same path as
      // the full list.
      model().updateZhangongHasGotExchangeId({&reply.deal_id, 1});
    });
    on<m_exchange_npc_info_toc>([](auto& reply) { model().updateLimitData(reply.deal_list); });

    window<ExchangeView>(EventType::OPEN_CLOSE_EXCHANGE_VIEW, {.sheets = {"allPlist/exchange.plist"}});
    window<GoodsExchangeView>(
        EventType::OPEN_CLOSE_GOODS_EXCHANGE_VIEW,
        {.mayOpen = [](const OpenClose& how) { return how.get<NpcExchangeRow>() != nullptr; }});
  }
};
const FeatureOf<ExchangeShopFeature> registered{"exchangeShop"};

}  // namespace

void m_role_score_query_tos(int type) {
  // The leading :: picks the message type, since the plain name means this function here. The cast
  // keeps only the low byte: 256 would be sent as 0.
  ProtoManager::send(::m_role_score_query_tos{static_cast<std::uint8_t>(type)});
}

void m_exchange_npc_deal_tos(int deal_id, int deal_amount) {
  ProtoManager::send(::m_exchange_npc_deal_tos{deal_id, deal_amount});
}

void m_exchange_npc_log_tos(int deal_log_id) { ProtoManager::send(::m_exchange_npc_log_tos{deal_log_id}); }

void m_exchange_4v4_log_tos() { ProtoManager::send(::m_exchange_4v4_log_tos{}); }

void m_exchange_npc_info_tos(std::string_view module_id) {
  ProtoManager::send(::m_exchange_npc_info_tos{std::string(module_id)});
}

}  // namespace ExchangeShopController

/*
 * Builds a popup with two ways to gain boss score: an exchange of experience, and up to two offers
 * from the shop table. The exchange part listens to the score info and to the player's experience
 * and level, and redraws its lines on each of these. Its click handler therefore only sends the
 * request and leaves the display to those events.
 */
#include "gamecore/common/quick_buy_item.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/bossFB/score/boss_score_model.h"
#include "gamecore/modules/bosses/bossFB/score/boss_score_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/value_line.h"

namespace {

class ScoreExchangeLines : public ui::BaseLayer {
 public:
  ScoreExchangeLines() {
    keep(BossScoreModel::getInstance().bossScoreInfo.listen([this] { show(); }));
    listen(EventType::ROLE_EXP_CHANGED, [this] { show(); });
    listen(EventType::ROLE_LEVEL_CHANGED, [this] { show(); });
    // Made before the first show(), which sets its grey state. It hangs on form_ and not on
    // lines_, so a redraw of the lines leaves it in place.
    button_ = form_.centred("exchangeBtn", ui::newBlueButton("兑换积分"));
    button_->onClick([] { ProtoManager::send(m_boss_score_exchange_tos{.is_buy_succ = true}); });
    show();
  }

 private:
  void show() {
    const ui::Form form = form_.renew(lines_);
    const auto addLevel = [&form](const char* caption, int level, std::string_view key) {
      using Part = ui::MultiLabel::Part;
      form.left(key,
                ui::newMultiLabel({.size = 18}, Part{caption},
                                  Part{.node = ui::newLabelAtlas(level, "number/neigong.png", {20, 28})}));
    };
    const BossScoreExchangeRow* row = BossScoreModel::getExchangeConfig();
    const int left = BossScoreModel::getInstance().getExchangesLeft();
    addLevel("当前等级:", myRole.level, "level");
    addLevel("兑换后等级:", BossScoreModel::getRoleLevelAfterExchange(), "levelAfter");
    // Without an exchange row for the player's level the gain reads 0.
    form.left("gain", ui::newValueLine("本次兑换可获得积分:", row ? row->gain_score : 0));
    form.left("left", ui::newValueLine("今日剩余兑换次数:", left, ui::greenOrRed(left > 0)));
    button_->setGrey(left <= 0);
  }

  ui::Form form_{*this, "BossScoreQuickBuy"};
  Ref<> lines_;
  Ref<ui::Button> button_;
};

}  // namespace

Ref<> showBossScoreQuickBuy(Node& owner) {
  const auto popup = ui::createBlockView(owner, {480, 520});
  const ui::Form form{*popup, "BossScoreQuickBuy"};
  form.centred("exchangeTitle", ui::newBiaoTiFrame("经验兑换积分", 440));
  popup->addChild(make<ScoreExchangeLines>());
  form.centred("buyTitle", ui::newBiaoTiFrame("快捷购买", 440));
  // Each id is tied to its own place in the form, so when one offer is missing from the shop
  // table, the other doesn't move.
  for (const auto& [goodsId, key] : {std::pair{20010032, "offer1"}, {20010031, "offer2"}})
    if (const auto* offer = gameconfig::shop2[goodsId])
      form.centred(key, make<QuickBuyItem>(QuickBuyItem::Options{.size = {440, 91}}))->updateData(*offer);
  return popup;
}

// The healer, who restores all health for bound coins or bound ingots.
#include "gamecore/common/feature.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/modules/hud/healNpc/heal_npc_events.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/bound_gold_tip.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

namespace {

// The value travels as the type of the recovery request, so the numbers must stay those that the
// server expects.
enum HealPayment : std::uint8_t { boundCoins = 1, boundIngots = 2 };

void requestRecovery(HealPayment payment) { ProtoManager::send(m_role2_recover_hp_tos{.type = payment}); }

// Offers the two ways to pay as rows built by addPriceRow(), which differ only in the function
// they call: coins send the request at once, ingots go through createBoundGoldTip() and send it
// from its callback.
class HealNpcView : public ui::BasePanel {
 public:
  HealNpcView() : BasePanel({.style = ui::PanelStyle::medium, .size = {386, 575}, .title = "神医"}) {
    ui::closeOnTouchOutside(*this);
    add(ui::new9Spr("#common/middleBj.png", {355, 510}), "inner");
    add(ui::newSpr("#map/healer.png"), "healer");
    add(ui::newHtmlLabel("妙手回春，包治百病。只要花点绑元，我包你药到病除，生龙活虎，重返沙场，斩妖伏魔",
                         {.width = 306, .size = 18, .color = {0xbc, 0xb3, 0xa2}, .lineGap = 8}),
        "words", anchored(0, 1));
    add(ui::new9Spr("#common/filter.png", {330, 4}), "line");
    add(ui::newLabel("说明：", {.color = ui::color::orange4}), "heading", anchored(0, 0.5f));

    const int coins = GameUtil::miscNumber("npc_recover_hp_bsilver"),
              ingots = GameUtil::miscNumber("npc_recover_hp_bgold");
    addPriceRow("coins", coins, "绑金", myRole.silver_bind, [] { requestRecovery(boundCoins); });
    // The window closes right after this function returns, so the tip is opened with noWindow()
    // and its callback captures nothing of the view.
    addPriceRow("ingots", ingots, "绑元", myRole.gold_bind, [ingots] {
      ui::createBoundGoldTip(ui::noWindow(), ingots, [] { requestRecovery(boundIngots); });
    });
  }

 private:
  template <class Widget>
  Ref<Widget> add(Own<Widget> widget, std::string_view key, At place = {}) {
    return form_.add(key, std::move(widget), place);
  }

  /// Money that doesn't suffice is shown in red; it is the server that refuses.
  void addPriceRow(std::string_view key, int price, std::string_view currency, double owned,
                   std::function<void()> pay) {
    const auto row = add(ui::new9Spr("#common/itemBG.png", {335, 62}), key);
    const auto caption = ui::addChild(row, ui::newLabel("消耗：", {.size = 18}), at(14, 31).anchor(0, 0.5f));
    // Only a shortage turns the price red: at a price of 500, owning 499 gives red and owning 500
    // gives orange. The button works either way.
    ui::addChild(row,
                 ui::newLabel(fmt::format("{}{}", price, currency),
                              {.size = 18, .color = owned < price ? ui::color::red : ui::color::orange}),
                 at(caption->getBoundingBox().right(), 31).anchor(0, 0.5f));
    // Paying comes before closing, because closing may destroy the view, and the button with this
    // handler in it.
    ui::addChild(row, ui::newBlueButton("满血回复"), at(260, 31))->onClick([this, pay = std::move(pay)] {
      pay();
      onCloseClickedHandler();
    });
  }

  ui::Form form_{*this, "HealNpcView"};
};

struct HealNpcController : Feature {
  // The success tip waits for the server's reply. It is handled here rather than in the window,
  // which is already closed by then.
  void init() override {
    window<HealNpcView>(EventType::OPEN_CLOSE_HEALNPC_VIEW);
    on<m_role2_recover_hp_toc>([](auto&) { ui::showTip("血量回复成功"); });
  }
};
const FeatureOf<HealNpcController> registered{"healNpc"};

}  // namespace

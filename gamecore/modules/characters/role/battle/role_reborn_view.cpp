/*
 * Builds the dialog of a dead player and sends the way of revival he chooses. The first way in the
 * death record decides between a bare countdown and a row of buttons. Each way ends in
 * requestReborn(), which only sends a message: the dialog does not close itself and waits for its
 * owner to remove it. The countdown asks for a return to town when it runs out, and it stands
 * still while the dialog is hidden behind the recharge window.
 */
#include "gamecore/modules/characters/role/battle/role_reborn_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Vec2 belowButton = {0, -40};

void requestReborn(ReliveType type) {
  ProtoManager::send(m_role2_relive_tos{.type = static_cast<std::uint8_t>(type)});
}

Own<ui::Button> newRebornButton(const Text& caption, std::function<void()> work) {
  auto button = ui::newBlueButton(caption, {.box = {112, 42}});
  button->onClick(std::move(work));
  return button;
}

/// For the player who was not there to choose another way.
void tellOfReturn(const MapClientVoRow& map) {
  // The text is put together now and copied into the notice, which may open after this dialog is
  // gone. The map's row is held by reference there, so it has to outlive the dialog.
  const Markup lost = Instances::lostInTown();
  if (lost.empty()) return;
  ui::showWhenFree("returned to town",
                   [text = "你阵亡后已自动回城，" + lost + "不会返还"] {
                     return ui::createAlertView({.desc = text, .btns = {{"确 定"}}});
                   },
                   {.applies = [&map] { return GameGlobal.map.mapId != map.mapId; }});
}

}  // namespace

// The list of ways must not be empty, because its first entry is read here. The map's row is kept
// by reference and not copied.
RoleRebornView::RoleRebornView(const m_role2_dead_toc& death, const MapClientVoRow& map)
    : BaseLayer(ui::Touches::swallowed, {297, 223}), map_(map) {
  ui::addDimming(*this, 200);
  if (ReliveType{death.relive_types.front()} == ReliveType::countdownOnly)
    showCountdownOnly();
  else
    showChoices(death);
}

void RoleRebornView::showCountdownOnly() {
  form_.add("fuhuo", ui::newSpr("#common/fuhuo.png"));
  const auto digits = form_.left("seconds", ui::newLabelAtlas("", "number/jiaxuenum.png", {19, 26}));
  // The countdown sends one request itself, and the timer below repeats it. With a revival time of
  // 10 the first goes out after 11 seconds, and the repeats start 5 seconds after that.
  countDown([digits](int seconds) { digits->setString(std::to_string(seconds)); });
  // There is no button to try again with.
  after(static_cast<float>(map_.relivetime) + 1,
        [this] { every(5, [] { requestReborn(ReliveType::inTown); }); });
}

void RoleRebornView::showChoices(const m_role2_dead_toc& death) {
  constexpr int player = 1;
  constexpr float step = 120;
  // More than two ways widen the frame.
  const float ways = static_cast<float>(std::min<std::size_t>(death.relive_types.size(), 5));
  // Two ways or fewer keep the width of 297. Four ways give 297 + 120 * 2 = 537, and five, the
  // most that are shown, give 657.
  const float width = getContentSize().width + step * std::max(ways - 2, 0.0f);
  ui::addChildEx(*this, ui::new9Spr("#common/bg5.png", {width, getContentSize().height}), {0.5f, 0.5f});
  form_.centred("title", ui::newLabel("提 示", {.size = 22, .color = ui::color::yellow}));
  const Markup killed = (death.killer_type == player ? "你被玩家" : "你被") +
                        HtmlUtil::font(death.killer, ui::color::red, 18) + "杀害了";
  form_.centred("killer", ui::newHtmlLabel(killed, {.width = 260, .size = 18, .align = Align::center}));

  // Half the row's length is taken off so that the buttons are centred. Three ways start 120 to
  // the left and stand at -120, 0 and 120.
  Vec2 place = form_["buttons"] - Vec2{step * (ways - 1) / 2, 0};
  for (const std::uint8_t way : std::span(death.relive_types).first(static_cast<std::size_t>(ways))) {
    const ReliveType type{way};
    if (type == ReliveType::inPlace) addInPlace(place, death.free_times);
    if (type == ReliveType::inTown) addInTown(place);
    if (type == ReliveType::atOnce)
      ui::addChild(*this, newRebornButton("立即复活", [type] { requestReborn(type); }), at(place));
    // The place moves on for a type without a button here as well, so the row keeps its spacing.
    place.x += step;
  }
}

// Free revivals are counted only where cishu is 0. With 2 left the button revives at once; with 0
// left it first asks for the price, the number turns red and a plus button leads to the recharge
// window.
void RoleRebornView::addInPlace(Vec2 place, int freeTimes) {
  const bool counted = map_.cishu == 0, costs = counted && freeTimes <= 0;
  const auto revive = [] { requestReborn(ReliveType::inPlace); };
  const auto askFirst = [this, revive] {
    const int price = GameUtil::miscNumber("relive_situ_gold");
    ui::confirm(*this, markup("是否花费{}元宝原地复活", price), revive, "role_reborn_view", price);
  };
  // The two lambdas have different types, so one is wrapped in std::function to give the
  // conditional a common type.
  ui::addChild(*this, newRebornButton("原地复活", costs ? std::function<void()>(askFirst) : revive),
               at(place));
  if (!counted) return;

  const auto line = ui::addChild(*this, make<ui::AutoCenterPanel>(2), at(place + belowButton));
  line->addNode(ui::newHtmlLabel(
      "剩余免费" + HtmlUtil::font(freeTimes, costs ? ui::color::red : ui::color::green, 16) + "次",
      {.size = 16}));
  if (!costs) return;
  auto plus = ui::newCustomButton({"#common/jiahao2.png"});
  plus->onClick([this] { openRecharge(); });
  AnimationManager::showEffect("jiahao2", "jiahao2", *plus, ui::pointIn(*plus, {0.5f, 0.5f}))
      ->setScale(0.45f);
  // Ownership goes to the line here, so the click handler and the effect had to be put on the
  // button before.
  line->addNode(std::move(plus));
}

// Among the choices only this one starts the countdown. Without it in the list, nobody is sent to
// town automatically.
void RoleRebornView::addInTown(Vec2 place) {
  ui::addChild(*this, newRebornButton("回城复活", [] { requestReborn(ReliveType::inTown); }), at(place));
  if (const Markup lost = Instances::lostInTown(); !lost.empty())
    form_.centred("loss", ui::newHtmlLabel("回城后" + lost + "不会返还", {.size = 18}));
  const auto line =
      ui::addChild(*this, ui::newHtmlLabel("", {.size = 16}), at(place + belowButton).anchor(0.5f, 0.5f));
  countDown(
      [line](int seconds) { line->setString("自动复活:" + HtmlUtil::font(seconds, ui::color::orange, 16)); });
}

/// A second after it has reached 0, the player is sent to town.
void RoleRebornView::countDown(std::function<void(int seconds)> show) {
  // The callback runs at once, so the label it writes to must exist before countDown() is called.
  show(map_.relivetime);
  stopTimer(countdown_);
  countdown_ = every(1, [this, show, left = map_.relivetime]() mutable {
    // A tick while the dialog is hidden is skipped, and the seconds left stay as they were.
    if (!isVisible()) return;
    if (left > 0) return show(--left);
    // Stopped before the request, so that this countdown asks only once.
    stopTimer(countdown_);
    tellOfReturn(map_);
    requestReborn(ReliveType::inTown);
  });
}

/// Windows open below this dialog, so it steps aside until they are closed again. The countdown waits.
void RoleRebornView::openRecharge() {
  PanelManager::clearView();
  // Taken after the other windows are closed and before the new one opens, so it is the mark to
  // compare with. If it is 10, a next order of 11 hides the dialog and 10 shows it again.
  const int order = PanelManager::getNextOrder();
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 2});
  const auto giveWay = [this, order] { setVisible(PanelManager::getNextOrder() <= order); };
  // Hides the dialog without waiting for the first tick. If no window has opened, it stays visible
  // and the first tick ends the timer.
  giveWay();
  stopTimer(return_);
  return_ = every(0.1f, [this, giveWay] {
    giveWay();
    if (isVisible()) stopTimer(return_);
  });
}

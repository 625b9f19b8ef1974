// Pages with one thing to take or do: the first siege, the war god, the special gifts.
#include "gamecore/animation/animations.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/figures.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/zhanshen.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/opening/growth_progress.h"
#include "gamecore/modules/opening/openServerAct/hub/open_server_activity_view.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/util/strings.h"

namespace {

// The rewards come from the first tier in the table and the button's state from the first entry of
// the record; the page shows no others.
class OpenServerDominateView : public OpenServerPage {
 public:
  OpenServerDominateView()
      : OpenServerPage(GameConstants::openServerType::DOMINATE, "OpenServerDominateView") {
    form_.centred("picture", ui::newSpr("#openServerAct/dominate.png"));
    if (const auto* siege = gameconfig::activity[57]) {
      // The opening day counts as day 1, hence the minus one: a siege on day 3 falls 2 * 86400
      // seconds after the opening.
      const std::int64_t day = GameGlobal.openedTime + 86400 * (siege->serverOpenDays - 1);
      form_.centred("time", ui::newLabel(fmt::format("攻城时间:{}  {}", Opening::formatYearMonthDay(day),
                                                     siege->startTime),
                                         {.size = 22, .color = ui::color::green}));
    }
    if (!tiers().empty()) form_.centred("rewards", Opening::createAwardInfo(*tiers().front()));
    button_ = form_.centred("claimBtn", ui::newRed2Button("领取奖励"));
    button_->onClick([this] { claim(1); });
  }

 private:
  void updateData(const Record& record) override {
    const int status = record.list.empty() ? 0 : record.list.front().status;
    // An empty record gives status 0, and the button is hidden until the reward can be taken.
    // After the claim it stays visible, but grey.
    button_->setVisible(status == Opening::claimable || status == Opening::claimed);
    Opening::dress(*button_, status == Opening::claimed ? "已领取" : "领取奖励",
                   status == Opening::claimed ? Opening::Look::grey : Opening::Look::plain);
  }

  Ref<ui::Button> button_;
};

// Shows the war god's figure and leads to its own feature; nothing is claimed here.
class OpenServerGodView : public OpenServerPage {
 public:
  OpenServerGodView() : OpenServerPage(GameConstants::openServerType::GOD, "OpenServerGodView") {
    constexpr int warGod = 100005;
    // Has to come before the name's sprite further down, which takes its picture from
    // `#zhanshen/`.
    keep(ui::addPlist("allPlist/zhanshen.plist"));
    form_.centred("stage", ui::newSpr("#openServerAct/stage.png"));
    const auto* god = gameconfig::zhanshen[warGod];
    // Without a row for the god or its monster, the stage stays empty and the button still works.
    if (const auto* monster = god ? gameconfig::monsterVO[god->monster_id] : nullptr) {
      auto look = gameconfig::numbers(monster->npcPicId);
      // Makes sure that nine places exist, as `part(9)` reads index 8. A list of six numbers gets
      // three zeros at its end. `part` counts from 1.
      look.resize(9);
      const auto part = [&look](int place) { return static_cast<int>(look[place - 1]); };
      form_
          .add("figure", ui::createPlayerManager(part(9), part(6), part(2), part(1), part(3), part(4)), At())
          ->setScale(1.6f);
      form_.centred("name", ui::newSpr(fmt::format("#zhanshen/{}_1.png", god->monster_id)));
    }
    // Read once, on building the page. `updateData` does nothing, so the button keeps this state
    // while the page is open.
    const bool active = GrowthProgress::hasWarGod(warGod);
    const auto button = form_.centred("activateBtn", ui::newRed2Button(active ? "已激活" : "激活"));
    button->setGrey(active);
    button->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ZHANSHEN_VIEW, {.type = warGod}); });
  }

 private:
  // The base class demands an override, but nothing on this page comes from the record.
  void updateData(const Record&) override {}
};

// Cards, tiers and the record's entries belong together by position, counted from 1. `select`
// draws the chosen gift; `updateData` stores the states and decides whether the choice moves on.
class OpenServerSpecialGiftView : public OpenServerPage {
 public:
  explicit OpenServerSpecialGiftView(int gift)
      : OpenServerPage(GameConstants::openServerType::GIFT, "OpenServerSpecialGiftView"),
        keepChoice_(gift != 0) {
    const int count = std::min<int>(4, static_cast<int>(tiers().size()));
    // Leaves `cards_` null, which `updateData` takes as the sign that there is nothing to draw.
    if (count == 0) return;
    form_.centred("details", ui::new9Spr("#common/middleBj.png", {860, 250}));
    cards_ = form_.corner("cards", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                                           .count = count,
                                                           .view = {856, 270},
                                                           .cell = {214, 270},
                                                           .fill = fillCard,
                                                           .highlight = markCard}));
    title_ = form_.centred("title", ui::newSpr());
    price_ = form_.centred("price", ui::newHtmlLabel("花费", {.size = 22}));
    button_ = form_.centred("buyBtn", ui::newRed2Button("立即购买"));
    cards_->setSelectItemHandler([this](int card) { select(card); });
    // The gift is looked up at the click, so the button buys whichever card is selected then.
    button_->onClick([this] { buy(*tiers()[selected_ - 1]); });
    // Brings the wish into range: of 4 gifts, 0 gives 1 and 9 gives 4. Title, price and button
    // must exist by now, because `select` writes to them, and the countdown below reads
    // `selected_`.
    select(std::clamp(gift, 1, count));
    Opening::countDown(*form_.add("time", ui::newLabel("", {.size = 18}), anchored(1, 0.5f)),
                       GameUtil::getEndTimeByDays(tiers()[selected_ - 1]->endDay), "剩余时间:");
  }

 private:
  static constexpr int kFrame = 1;

  static void fillCard(Node& cell, int gift) {
    ui::addChildEx(cell, ui::newSpr(fmt::format("#openServerAct/giftCard{}.png", gift)), {0.5f, 0.5f});
  }
  static void markCard(Node& cell, bool on) {
    // Removes the old frame by its tag first, so that marking a card twice leaves one frame.
    ui::removeSelf(cell.getChildByTag(kFrame));
    if (on)
      ui::addChildEx(cell, ui::newSpr("#openServerAct/giftCardSelect.png"), {0.5f, 0.5f})->setTag(kFrame);
  }

  void buy(const OpenServerActivityRow& gift) {
    const auto take = [this, id = gift.id] { claim(id); };
    const int price = wholeNumber(gift.condition);  // an older version's gifts are free for VIPs
    // A price above 0 goes through the gold prompt, which gets `take` to run; 0 claims directly.
    // The cast to void gives both branches the same type.
    price > 0 ? void(ui::createGoldTip(*this, price, take)) : take();
  }

  void select(int gift) {
    selected_ = gift;
    const OpenServerActivityRow& row = *tiers()[gift - 1];
    cards_->setDefaultIndex(gift);
    title_->setImage(fmt::format("#openServerAct/giftTitle{}.png", gift));
    price_->setString(ui::cellMarkup(row.desc));
    // A gift without goods describes itself in `desc1` where the rewards would stand.
    const bool empty = Opening::rewardsOf(row).empty();
    replace(rewards_,
            empty ? ui::newHtmlLabel(ui::cellMarkup(row.desc1))
                  : Opening::createAwardInfo(row, {.width = 616, .masked = true}),
            "rewards");
    // Before the first record nothing is known of purchases, so the button keeps its first look.
    if (states_.empty()) return;
    // The record may list fewer gifts than there are cards: with 2 states, gift 3 counts as not
    // bought, and the length is checked before the access.
    const bool bought = gift <= std::ssize(states_) && states_[gift - 1].status == Opening::claimed;
    Opening::dress(*button_, bought ? "已领取" : "立即领取",
                   bought ? Opening::Look::grey : Opening::Look::plain);
  }

  /// The selection follows the first gift that is still for sale, whenever that becomes another one.
  void updateData(const Record& record) override {
    if (!cards_ || record.list.empty()) return;
    states_ = record.list;
    // Entries beyond the cards are cut off, so the search below cannot select a card that does not
    // exist: 6 entries with 4 cards leave 4.
    states_.resize(std::min<std::size_t>(states_.size(), cards_->count()));
    const auto forSale = std::ranges::find(states_, Opening::notMet, &p_fetch::status);
    // Counted from 1: claimed, claimed, not met gives 3. With nothing left for sale it falls back
    // to 1.
    const int first = forSale == states_.end() ? 1 : 1 + static_cast<int>(forSale - states_.begin());
    // Buying gift 1 turns `first` from 1 to 2, and the selection moves; another record with 2
    // leaves the player's choice alone. If the page was opened at a certain gift, the first record
    // does not move it, and `firstForSale_` is not touched that time.
    const bool moved = !std::exchange(keepChoice_, false) && std::exchange(firstForSale_, first) != first;
    // Selects even without a move, because that redraws the button from the new states.
    select(moved ? first : selected_);
  }

  // True until the first record, if the page was opened at a certain gift.
  bool keepChoice_;
  int selected_ = 1, firstForSale_ = 1;
  std::vector<p_fetch> states_;
  Ref<ui::TableView> cards_;
  Ref<Sprite> title_;
  Ref<ui::HtmlLabel> price_;
  Ref<> rewards_;
  Ref<ui::Button> button_;
};

}  // namespace

Own<Node> OpenServerPages::newDominateView() { return make<OpenServerDominateView>(); }
Own<Node> OpenServerPages::newGodView() { return make<OpenServerGodView>(); }
Own<Node> OpenServerPages::newSpecialGiftView(int gift) { return make<OpenServerSpecialGiftView>(gift); }

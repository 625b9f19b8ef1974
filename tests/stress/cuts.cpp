// The line breaks in instances, trades, purchases and random play: before a request arrives, before its reply
// does, or in the middle of that. Afterwards the client spends nothing by itself, agrees with the server on
// money, bag, equipment and map, and its buttons work again.
#include "engine/quick_touches.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/item.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/choices.h"
#include "practice/rules.h"
#include "tests/stress/random_player.h"
#include "tests/support/player.h"

namespace {

constexpr int kCuts = 50;

/// Items by their type, and money by the negative of its Change.
using Wealth = std::map<int, double>;

Wealth wealthOf(practice::Character& character) {
  using namespace practice::Change;
  Wealth wealth;
  for (const int money : {silver, silver_bind, gold, gold_bind})
    wealth[-money] = practice::attribute(character, money);
  for (const p_goods& goods : practice::bagOf(character).goods) wealth[goods.typeid_] += goods.num;
  return wealth;
}

Wealth wealthInClient() {
  using namespace practice::Change;
  Wealth wealth = {{-silver, myRole.silver},
                   {-silver_bind, myRole.silver_bind},
                   {-gold, myRole.gold},
                   {-gold_bind, myRole.gold_bind}};
  for (const GoodsPtr& goods : BagModel::getInstance().getAllBagGoods()) wealth[goods->typeid_] += goods->num;
  return wealth;
}

/// What each of the three characters wears where, by the ids of the pieces.
using Outfits = std::array<std::map<int, int>, 3>;

Outfits outfitsOf(practice::Character& character) {
  Outfits outfits;
  for (int seq = 0; seq < std::ssize(outfits); ++seq)
    for (const p_goods& piece : practice::worn(character, seq)) outfits[seq][piece.loadposition] = piece.id;
  return outfits;
}

Outfits outfitsInClient() {
  Outfits outfits;
  for (int seq = 0; seq < std::ssize(outfits); ++seq)
    for (const GoodsPtr& piece : RoleModel::getInstance(seq + 1).getEquips())
      outfits[seq][piece->loadposition] = piece->id;
  return outfits;
}

std::string nameOf(const Message& request) { return std::string(ccprotoName::sendjustForDebug(request.key)); }

/// Those that go out all the time, whatever the player does.
bool isRoutine(const Message& request) {
  const std::string name = nameOf(request);
  return name.starts_with("m_system_") || name.starts_with("m_move_") || name.starts_with("m_fight_");
}

/// Those that follow from a touch only in passing: a page asks for its state, a map is entered.
bool isQuestion(const Message& request) {
  const std::string name = nameOf(request);
  return name.ends_with("_list_tos") || name.ends_with("_info_tos") || name.starts_with("m_map_");
}

class Cutter {
 public:
  explicit Cutter(Session& game) : game_(game), player_(game), character_(*game.onServer().character) {
    game.line().onRequest = [this](const Message& request, const auto& deliver) { pass(request, deliver); };
  }
  ~Cutter() { game_.line().onRequest = nullptr; }

  void cutOnce() {
    game_.server().command("gold 200000");
    spent_.clear();
    lost_.reset();
    sender_ = nullptr;
    broken_ = false;
    const auto scene = game_.oneOf(std::array{&Cutter::playInstance, &Cutter::trade, &Cutter::buy,
                                              &Cutter::playAtRandom, &Cutter::playAtRandom});
    (this->*scene)();
    fuse_.reset();
    const Ref<> tradeWindow = scene == &Cutter::trade ? player::sees(byKey("dealBtn")) : nullptr;
    if (!std::exchange(broken_, true)) game_.line().cut();
    ++cuts;

    game_.step(
        fmt::format("returning from cut {}, {}", cuts, lost_ ? "at " + nameOf(*lost_) : "between requests"));
    handsOff_ = true;
    game_.play(0.1);
    if (game_.oneIn(5)) cutWhileReturning();
    if (game_.returnToWorld()) game_.play(6);
    handsOff_ = false;
    compareWithServer();
    if (tradeWindow) game_.fault("the window of a trade outlives it");
    if (sender_ && !isQuestion(*lost_)) pressAgain(*sender_);
    player_.closeAll();
  }

  int cuts = 0, afterSpending = 0;

 private:
  struct Fuse {
    std::size_t requests;  // pass before it blows
    bool onlySpending = false;
  };

  void pass(const Message& request, const std::function<void()>& deliver) {
    if (isRoutine(request)) return deliver();
    ++requests_;
    if (fuse_ && !fuse_->onlySpending && fuse_->requests == 0 && game_.oneIn(3)) return blowAt(request);

    Wealth before = wealthOf(character_);
    deliver();
    Wealth after = wealthOf(character_);
    const bool spends = std::ranges::any_of(before, [&](auto& one) { return after[one.first] < one.second; });
    // Potions are drunk without a touch.
    if (spends && handsOff_ && request.key != m_item_use_tos::messageKey)
      game_.fault(fmt::format("{} spends {}", nameOf(request),
                              std::ranges::count(spent_, request) ? "a second time" : "without a touch"));
    if (spends) spent_.push_back(request);
    if (!fuse_ || (fuse_->onlySpending && !spends) || fuse_->requests-- > 0) return;
    afterSpending += spends;
    blowAt(request);
  }

  void blowAt(const Message& request) {
    game_.line().cut(game_.oneIn(2) ? 0 : static_cast<double>(game_.below(100)) / 100);
    fuse_.reset();
    lost_ = request;
    if (engine::quickTouches::Press::current) sender_ = player_.lastButton;  // else a timer has sent it
    broken_ = true;
  }

  // --- Where the line breaks ---

  void playInstance() {
    game_.step("playing an instance");
    constexpr int maps[] = {640001, 640002, 640003, 640004, 640010, 630003, 900001};
    player_.lastButton = nullptr;
    if (game_.oneIn(2)) game_.server().command("skip 86400");  // new entries
    game_.play(1);
    fuse_ = {game_.below(12)};
    DungeonController::requestEnterFB(game_.oneOf(maps));
    for (auto tenths = game_.below(300); tenths > 0 && !broken_; --tenths) game_.play(0.1);
  }

  void trade() {
    game_.step("trading");
    fuse_ = {game_.below(6)};
    Dispatcher::dispatchEvent(EventType::EXCHANGE_REQUEST_TOS, game_.server().companion().id());
    waitAndPress(byKey("silverInput"));
    if (!broken_ && game_.sees(byKey("silverInput"))) game_.type(byKey("silverInput"), "1000");
    waitAndPress(byKey("lockBtn"));
    waitAndPress(byKey("dealBtn"));
    waitAndPress("确 定");
  }

  void buy() {
    game_.step("buying");
    game_.open(EventType::OPEN_CLOSE_SHOP_VIEW);
    fuse_ = {0, !game_.oneIn(4)};
    if (const auto offers = player::seesAll("购 买"); !offers.empty()) player::tap(game_.oneOf(offers));
    waitAndPress(byKey("buyBtn"));
    waitAndPress("确 定");
  }

  void playAtRandom() {
    const bool onlySpending = !game_.oneIn(3);
    for (int window = 0; window < 10 && !broken_; ++window) {
      fuse_.reset();
      player_.closeAll();
      player_.openSomeWindow();
      fuse_ = {game_.below(2), onlySpending};
      for (int touch = 0; touch < 15 && !broken_ && !openWindows().empty(); ++touch) player_.touch();
    }
  }

  void waitAndPress(const Target& target) {
    for (int tenths = 0; tenths < 15 && !broken_; ++tenths) game_.play(0.1);
    if (broken_) return;
    player_.lastButton = nullptr;
    if (const Ref<> node = player::sees(target)) player::tap(node);
    game_.play(0.1);
  }

  void cutWhileReturning() {
    game_.play(5);
    player::taps("重连");
    game_.play(static_cast<double>(game_.below(12)) / 60);
    game_.line().cut();
    game_.play(0.1);
  }

  // --- What must hold afterwards ---

  void compareWithServer() {
    // A drop may be on its way to the client at any one moment.
    const auto agree = [this] {
      const practice::Map* map = game_.onServer().map;
      return wealthInClient() == wealthOf(character_) && outfitsInClient() == outfitsOf(character_) && map &&
             map->id == GameGlobal.map.mapId;
    };
    for (int frame = 0; frame < 120 && !agree(); ++frame) game_.play(1 / 60.0);
    if (!agree()) game_.fault("client and server disagree on money, bag, equipment or map");
  }

  /// A button that waits for the lost reply would be dead for good.
  void pressAgain(ui::Button& button) {
    const auto windows = openWindows();
    if (windows.empty() || !button.isShown() || !button.isUsable()) return;
    // Nothing is left to do for a tab, or for a button whose window now lies over it.
    for (const Node* at = &button; at != windows[0].get(); at = at->getParent())
      if (!at || dynamic_cast<const ui::TabBar*>(at)) return;
    const Ref<> alive = refTo(button);
    const auto before = std::pair(requests_, player::look().size());
    button.click();
    if (alive && before == std::pair(requests_, player::look().size()))
      game_.fault(fmt::format("the button that sent {} does nothing any more", nameOf(*lost_)));
    game_.play(0.1);
  }

  Session& game_;
  RandomPlayer player_;
  practice::Character& character_;
  std::optional<Fuse> fuse_;
  std::optional<Message> lost_;  // the request at which the line broke
  Ref<ui::Button> sender_;       // whose press has sent it
  std::vector<Message> spent_;
  int requests_ = 0;
  bool broken_ = false, handsOff_ = false;
};

void cutLines(Session& game) {
  game.begin(game.someVeteran());
  Cutter cutter(game);
  while (cutter.cuts < kCuts && game.returnToWorld()) cutter.cutOnce();
  fmt::print("  {} cuts, {} of them between paying and hearing of it\n", cutter.cuts, cutter.afterSpending);
}

}  // namespace

const Run cutsRun{"cuts", 20, cutLines};

// What is reached in an event is the player's, whether he claims it at once or never: once all its days are
// over, he owns the same. Every window that offers a reward is found by itself.
#include "gamecore/common/window_list.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/ui/button.h"
#include "practice/characters/outfit.h"
#include "practice/rules.h"
#include "tests/endings/ending_test.h"
#include "tests/support/finger.h"
#include "tests/support/player.h"

/// A time in which other events run, and who plays then.
struct Season {
  std::string name;
  std::vector<std::string> commands;
  int serverDay = 0, category = 1, sex = 1;
};
void PrintTo(const Season& season, std::ostream* out) { *out << season.name; }

namespace {

constexpr int kLongestEvent = 16;  // days

const Season seasons[] = {
    {"aNewServer", {}, 3, 2, 2}, {"anOlderNewServer", {"version 1"}, 3, 3, 1}, {"anyServer", {}, 20, 1, 2}};

class InASeason : public EndingTest, public testing::WithParamInterface<Season> {
 protected:
  /// Deeds of all kinds, each enough for many tiers.
  void doWhatIsRewarded() {
    practice::Player& player = onServer();
    std::vector<std::string> deeds = GetParam().commands;
    for (const char* deed :
         {"festival 1", "recharge 100000", "online 300", "won-siege", "achievements", "rolegoals"})
      deeds.emplace_back(deed);
    for (const std::string& deed : deeds) ASSERT_TRUE(server().command(deed)) << deed;
    practice::pay(player, {practice::gold(60000)});
    for (const int boss : {70000203, 990001400}) practice::did(player, practice::Deeds::killedBoss, 20, boss);
    pass(3);
  }

  /// What gives a reward for nothing, in an open window.
  static std::vector<Touchable> claimsIn(engine::Node& window) {
    std::vector<Touchable> claims = touchables(window);
    std::erase_if(claims, [](const Touchable& thing) {
      const auto* button = dynamic_cast<ui::Button*>(thing.node.get());
      if (!button || button->isGreyed()) return true;
      const auto* claim = dynamic_cast<const ui::ClaimButton*>(button);
      if (claim && claim->state() != ui::ClaimButton::ready) return true;
      std::string words;
      for (const std::string& text : player::reads(*thing.node)) words += text;
      std::erase(words, ' ');
      constexpr std::string_view captions[] = {"领取", "领取奖励", "免费领取", "可领取", "点击领取"};
      return std::ranges::count(captions, words) == 0;
    });
    return claims;
  }

  static std::vector<Touchable> rowsIn(engine::Node& window) {
    std::vector<Touchable> rows = touchables(window);
    std::erase_if(rows, [](const Touchable& thing) { return thing.kind.find("row(") == std::string::npos; });
    return rows;
  }

  /// Shows one page of the window after the other, and what the rows on it lead to, as long as `look` holds.
  void browse(const ListedWindow& window, const std::function<bool(engine::Node&)>& look) {
    constexpr std::size_t mostRows = 10;
    for (std::size_t page = 0; (page == 0 || page < pages) && showPage(window, page); ++page) {
      std::vector<std::string> rows = {""};
      for (const Touchable& row : rowsIn(*window.view())) rows.push_back(row.name);
      rows.resize(std::min(rows.size(), 1 + mostRows));
      for (const std::string& name : rows) {
        if (!window.view() && !showPage(window, page)) break;
        for (const Touchable& row : rowsIn(*window.view()))
          if (row.name == name) {
            player::tap(row.at), pass(0.3);
            break;
          }
        if (window.view() && !look(*window.view())) return PanelManager::clearView();
      }
    }
    PanelManager::clearView();
  }

  bool offersSomething(const ListedWindow& window) {
    bool offers = false;
    browse(window, [&](engine::Node& view) { return !(offers = !claimsIn(view).empty()); });
    return offers;
  }

  void claimAll(const ListedWindow& window) {
    browse(window, [&](engine::Node& view) {
      for (int most = 20; most > 0 && window.view(); --most) {
        const std::vector<Touchable> claims = claimsIn(view);
        if (claims.empty()) break;
        const Fortune before = fortuneOf(onServer());
        player::tap(claims.front().at);
        pass(0.5);
        if (fortuneOf(onServer()) == before) break;
      }
      return true;
    });
  }

  /// What he didn't have before and can't use, since it is made for another class or for the other sex.
  std::vector<std::string> uselessAmong(const Fortune& fortune) {
    const Fortune before = fortuneOf(onServer());
    std::vector<std::string> names;
    for (const auto& [what, count] : fortune) {
      if (!what.starts_with("item ") || before.contains(what)) continue;
      const ItemVoRow& type = gameconfig::itemVO.at(std::stoi(what.substr(5)));
      if (!practice::isMadeFor(onServer(), 0, type)) names.emplace_back(type.name);
    }
    return names;
  }

  void passAllEvents() {
    server().command(fmt::format("skip {}", kLongestEvent * practice::kDay));
    pass(5);
  }
};

/// The bonfire's jade and the tower's daily coins are there each day for whoever comes. Nobody has earned
/// them.
constexpr std::string_view kNotEarned[] = {"OPEN_CLOSE_YUAN_YANG_FIRE_NPC_VIEW",
                                           "OPEN_CLOSE_SANJIE_TOWER_VIEW"};

TEST_P(InASeason, WhatIsReachedArrivesAlsoUnclaimed) {
  enter({.veteran = true,
         .category = GetParam().category,
         .sex = GetParam().sex,
         .serverDay = GetParam().serverDay});
  doWhatIsRewarded();
  const auto offering = toldIn({{"looking for rewards", [&] {
                                   for (const ListedWindow& window : allWindows)
                                     if (!window.dormant && offersSomething(window))
                                       say(window.event->name());
                                 }}});
  EXPECT_GT(offering[0].size(), 5u);
  for (const std::string& name : offering[0]) {
    if (std::ranges::count(kNotEarned, name)) continue;
    const ListedWindow& window =
        *std::ranges::find(allWindows, name, [](auto& one) { return one.event->name(); });
    const auto fortunes =
        after({{name + ", claimed at once", [&] { claimAll(window), passAllEvents(), claimAll(window); }},
               {name + ", never claimed", [&] { passAllEvents(), claimAll(window); }}});
    EXPECT_EQ(changeBetween(fortunes[0], fortunes[1]), "") << name;
    EXPECT_THAT(uselessAmong(fortunes[0]), testing::IsEmpty()) << name;
  }
}

INSTANTIATE_TEST_SUITE_P(Claims, InASeason, testing::ValuesIn(seasons),
                         [](const auto& season) { return season.param.name; });

}  // namespace

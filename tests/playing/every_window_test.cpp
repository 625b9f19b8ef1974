// Every live window is reached from the main screen by touches, and closed by them. The explorer finds most
// by itself. A new window that it misses needs a situation below, or a line among those that no touch opens.
#include <fmt/ranges.h>

#include <set>

#include "gamecore/common/goods_item.h"
#include "gamecore/common/window_list.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/yasong/yasong_views.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/race.h"
#include "gamecore/proto/team_boss.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/npc.h"
#include "practice/rules.h"
#include "tests/playing/explorer.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using Step = std::function<void(WholeClient&)>;

// The picture is captured by value because the step runs long after this call, out of the table of
// situations.
Step presses(std::string picture) {
  return [picture](WholeClient& game) { game.press(byPicture(picture)), game.pass(0.3); };
}

// The family button is looked for first because the explorer repeats this step for its routes and
// may find the social buttons already unfolded. Another press on the social icon could then fold
// them and hide the family button.
Step opensFamilyOn(std::string page) {
  return [page](WholeClient& game) {
    if (!game.sees(byPicture("#mainui/social_family.png"))) presses("#mainui/mainui_socialicon.png")(game);
    presses("#mainui/social_family.png")(game);
    game.press(page);
  };
}

// Opens the bag from the main screen, then looks for a cell holding this type, scrolling between
// looks for at most ten turns. If the item never turns up the step ends quietly, and the test
// fails later because the window has no route.
Step touchesItem(int typeId) {
  return [typeId](WholeClient& game) {
    constexpr int bagButton = 6;
    // The button is pressed only while the function view is closed, since this step is repeated
    // and may find it open from an earlier route.
    if (!MainScreen::isFuncViewOpen())
      game.press(MainScreen::getFuncViewBtnByIndex(1)->button), game.pass(0.5);
    game.press(MainScreen::getFuncViewBtnByIndex(bagButton)->button);
    game.pass(0.3);
    for (int turn = 0; turn < 10; ++turn) {
      // The touchables are collected anew in each turn, because scrolling changes which cells
      // there are and where they lie. With no window open, at(0) throws.
      const std::vector<Touchable> things = touchables(*openWindows().at(0));
      for (const Touchable& thing : things)
        if (auto* cell = dynamic_cast<GoodsItem*>(thing.node.get());
            cell && cell->getModel()->typeid_ == typeId)
          return game.touch(thing.at), game.pass(0.3);
      if (const auto list = std::ranges::find_if(things, &Touchable::scrolls); list != things.end())
        use(*list);
      game.pass(0.6);
    }
  };
}

/// The server spares the player the walk.
void standBeside(WholeClient& game, const NpcBaseVoRow& npc) {
  // Places the player one cell away on both axes: for an NPC at 10, 20 that is 9, 21.
  practice::sendTo(game.onServer(), npc.mapid, {npc.xpos - 1, npc.ypos + 1});
  game.pass(0.5);
}

// Aims 50 above the NPC's origin, so the touch falls on its figure. If no NPC with this id is in
// the scene, nothing is touched, so the player has to stand on its map already.
void touchNpc(WholeClient& game, int npcId) {
  for (Npc& npc : ElementsManager::getAll<Npc>())
    if (npc.ndata.id == npcId) game.touch(npc.convertToWorldSpace({0, 50}));
}

/// Talks to the NPC, presses the button of its window, and waits for what the server makes of it.
Step accepts(int npcId, std::string button) {
  // The id must exist in the NPC table, because the row is dereferenced without a check. The long
  // wait at the end gives the server time to answer the button.
  return [=](WholeClient& game) {
    standBeside(game, *gameconfig::npcBaseVo[npcId]);
    touchNpc(game, npcId);
    game.pass(0.3);
    game.press(button);
    game.pass(4);
  };
}

void enterMine(WholeClient& game) {
  presses("#mainui/maninui_jingji.png")(game);
  game.press("矿洞血战");
  game.press("进入矿洞");
  game.pass(3);
}

// The order matters: the player enters the mine, asks to dig, and only then does the server's
// command finish the dig. Each wait lets the preceding request take effect.
void finishDigging(WholeClient& game) {
  enterMine(game);
  ProtoManager::send(m_mirror_mining_employ_tos{});
  game.pass(1);
  game.server().command("dug");
  game.pass(2);
}

// Runs after the commands "companion" and "trade"; the wait gives the icon of the request time to
// appear before it is pressed.
void acceptTrade(WholeClient& game) {
  game.pass(2);
  presses("#common/push_jiaoyi.png")(game);
  game.press("确 定");
}

// Not every touch has to open a window, so the miners are tried one after another. The loop stops
// at the first window, because further touches would land on that instead.
void touchMiners(WholeClient& game) {
  for (Monster& miner : ElementsManager::getAll<Monster>()) {
    if (!openWindows().empty()) return;
    game.touch(miner.convertToWorldSpace({0, 40}));
    game.pass(2);
  }
}

// The jade is built with its exp already at the row's max_attack and then delivered, so the player
// receives it filled. The type must match the one that touchesItem looks for in the "jade"
// situation.
void fillJade(WholeClient& game) {
  p_goods jade = practice::newItem(game.onServer(), 29700004, 1);
  jade.exp = gameconfig::itemVO[29700004]->max_attack;
  practice::deliver(game.onServer(), jade);
}

/// Windows that need another day, an item, a map or something that happens on the server.
struct Situation {
  // Becomes part of the test's name through PrintTo, so it has to be unique and made of letters,
  // digits or underscores. Several entries below are filled by position, so the order of these
  // fields must not change.
  std::string name;
  // These are the explorer's goals: it stops once all are seen, and the test fails for each that
  // has no route.
  std::vector<std::string> windows;
  std::vector<std::string> commands = {};  // for the practice server
  // Zero means no NPC. When both this and `first` are set, the NPC is touched before `first` runs.
  int npc = 0;                             // the route begins with a touch on it
  // Unlike `before`, this is repeated whenever the explorer goes back to a screen, so it has to
  // work from a main screen that is partly unfolded.
  Step first = {};                         // or with this; otherwise on the main screen
  Step before = {};                        // once, after the commands
  WholeClient::Start start = {.veteran = true};
};

// For windows that open by touching an item in the bag: the player starts with the item, and each
// route begins by finding it there.
Situation withItem(std::string name, std::string window, int typeId) {
  return {.name = std::move(name),
          .windows = {std::move(window)},
          .first = touchesItem(typeId),
          .start = {.veteran = true, .items = {{typeId}}}};
}

// Used twice: the veteran's test strikes these windows from its list of missed ones, and the
// parameterized test below proves that each can be reached. An entry here therefore excuses a
// window in one place and checks it in the other.
const std::vector<Situation>& situations() {
  static const std::vector<Situation> all = {
      {.name = "firstWeek",
       .windows = {"OPEN_CLOSE_OPEN_SERVER_ACT_VIEW", "OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW",
                   "OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW", "OPEN_CLOSE_EXPLIANZHI_PAGE"},
       .start = {.veteran = true, .serverDay = 3}},
      {.name = "newcomer",
       .windows = {"OPEN_CLOSE_FIRST_RECHARGE_VIEW", "OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW"},
       .start = {}},
      {"secondRecharge",
       {"OPEN_CLOSE_SECOND_RECHARGE_VIEW"},
       {"icon " + std::to_string(ActIconConstant::SECOND_RECHARGE)}},
      {"dailyFirstRecharge",
       {"OPEN_CLOSE_DAILY_FIRST_RECHARGE_VIEW"},
       {"icon " + std::to_string(ActIconConstant::DAILY_FIRST_RECHARGE)}},
      {"festival", {"OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW"}, {"festival 1"}},
      {"roleGoals", {"OPEN_CLOSE_JUESE_MUBIAO_VIEW"}, {"rolegoals"}},
      {.name = "highVip", .windows = {"OPEN_CLOSE_VIP_KEFU_VIEW"}, .commands = {"recharge 64800"}},
      {"redPacket",
       {"OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW"},
       {},
       0,
       presses("#mainui/mainui_quanminhongbao.png")},
      {"friendRequest", {"OPEN_CLOSE_APPLY_VIEW"}, {"befriend"}},
      {"invitation", {"OPEN_CLOSE_DEAL_TIP_VIEW"}, {"companion", "trade"}},
      {.name = "trade",
       .windows = {"OPEN_CLOSE_DEAL_VIEW"},
       .commands = {"companion", "trade"},
       .before = acceptTrade},
      {.name = "dug", .windows = {"OPEN_CLOSE_MINE_REWARD_VIEW"}, .before = finishDigging},
      {"summons", {"OPEN_CLOSE_ZHAOHUAN_COLL_VIEW"}, {"summon"}},
      {.name = "idleStages",
       .windows = {"OPEN_CLOSE_GUANQIA_RANK_VIEW"},
       .before = accepts(10000232, "确 定")},
      {.name = "mine", .windows = {"OPEN_CLOSE_MINE_INFO_VIEW"}, .first = touchMiners, .before = enterMine},
      {.name = "trial",
       .windows = {"OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW"},
       .commands = {"start 9 300"},
       .first = [](WholeClient& game) { game.press("查看排名"); },
       .before = [](WholeClient& game) { ProtoManager::send(m_race_join_tos{6}), game.pass(3); }},
      {.name = "mythPieces",
       .windows = {"OPEN_CLOSE_SHENZHUANG_DIVIDE"},
       .first =
           [](WholeClient& game) {
             game.touch({50, 671}), game.pass(0.3), game.press("神装");
           },
       .start = {.veteran = true, .items = {{1011501}}}},
      {"family",
       {"OPEN_CLOSE_FAMILY_PANEL", "OPEN_CLOSE_FAMILY_GUARDIAN_PAGE"},
       {"family"},
       0,
       opensFamilyOn("帮会守护神")},
      {"forbiddenLand", {"OPEN_JINDI_TEAM_VIEW"}, {"family"}, 0, opensFamilyOn("帮会活动")},
      withItem("orb", "OPEN_CLOSE_JULINGZHUVIEW", 29600001),
      {.name = "jade",
       .windows = {"OPEN_CLOSE_NEIGONGYUVIEW"},
       .first = touchesItem(29700004),
       .before = fillJade},
      withItem("renameCard", "OPEN_CLOSE_CHANGE_NAME_VIEW", 1261320),
      withItem("loudspeaker", "OPEN_CLOSE_CHAT_LABA_VIEW", 2450004),
      withItem("giftBox", "OPEN_CLOSE_SELECTGIT_VIEW", 2000421),
      withItem("classCard", "OPEN_CLOSE_ZHUANZHI_VIEW", 21700201),
      {"escort", {"OPEN_YASONG_ACCEPT_VIEW"}, {"start 25"}, 10000225},
      {"maze", {"OPEN_CLOSE_SHIMU7_NPC_VIEW"}, {"start 33"}, 10000244},
      {"familyMap", {"OPEN_CLOSE_FAMILYMAP_VIEW"}, {"family"}, 10000310},
      {"supplyRun", {"OPEN_CLOSE_FAMILYMAP_TASK_VIEW"}, {"family"}, 10000311},
      // Only the server or a dormant window takes a player to the cross-server island.
      {"ferryman", {"OPEN_CLOSE_CHUANFU_VIEW"}, {}, 300001003},
      {"islandHunt", {"OPEN_CLOSE_YUANYANGDAO_FUMO_VIEW"}, {}, 300002001},
      {"bonfire", {"OPEN_CLOSE_YUAN_YANG_FIRE_NPC_VIEW"}, {}, 300002002},
      {"fisherman", {"OPEN_CLOSE_YUAN_YANG_FISH_NPC_VIEW"}, {}, 300002003},
      {"beastTemple", {"OPEN_CLOSE_LINGSHOUSHENGDIAN_VIEW"}, {}, 300002004},
      {"islander", {"OPEN_CLOSE_YUANYANG_TUZHU_VIEW"}, {}, 300002005},
  };
  return all;
}

/// Opened by the server or by what happens in play. The tests of their districts show them.
const std::set<std::string> openedByPlay = {
    // Results.
    "OPEN_CLOSE_FAILED_VIEW", "OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW", "OPEN_CLOSE_NIGHT_FIGHT_RANK_VIEW",
    "OPEN_CLOSE_YASONG_REWARD_VIEW", "OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW", "OPEN_CLOSE_TEAM_BOSS_DROP_VIEW",
    // Offers and votes that the server pushes.
    "OPEN_CLOSE_RECHARGE_TIPS", "OPEN_CLOSE_ACTIVITYSHOW_VIEW", "OPEN_CLOSE_XIAN_SHI_ACT_TIP_VIEW",
    "OPEN_CLOSE_ZHAO_SHU_VIEW", "OPEN_CLOSE_KUA_FU_VIEW", "OPEN_CLOSE_FAMILY_TUIJIAN_VIEW",
    "OPEN_CLOSE_FAMILY_TANKE_VIEW",
    "OPEN_CLOSE_CHECKPOINT_TIP_VIEW",  // the next stage's boss is too strong
    // The end of a dig or of a treasure hunt.
    "OPEN_CLOSE_MINE_REWARD_TIP", "OPEN_CLOSE_TREASURE_OPEN_VIEW", "OPEN_CLOSE_TREASURE_FETCH_VIEW"};

/// Their features run, but the live game has no icon, button or table row that leads to them.
/// docs/features.md names them too.
const std::set<std::string> withoutOpener = {
    "OPEN_CLOSE_ADD_GROUP_GIFTS_VIEW", "OPEN_CLOSE_ADD_GROUP_GIFTS_OTHER_VIEW", "OPEN_CLOSE_CARNIVAL_VIEW",
    "OPEN_CLOSE_COLLECTION_INFO_VIEW", "OPEN_CLOSE_SCANQRCODE_VIEW", "OPEN_SUPER_VIP_VIEW",
    "OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW",
    "OPEN_CLOSE_BAFUBIBEI_VIEW",  // its icon asks for level 999
    // Only link codes that no table holds.
    "OPEN_CLOSE_EXCHANGE_VIEW", "OPEN_CLOSE_GOODS_EXCHANGE_VIEW", "OPEN_CLOSE_DEPOT_VIEW",
    "OPEN_CLOSE_CHONGZHIHUIKUI_VIEW", "OPEN_CLOSE_VIP_VIEW",
    // Only the dormant challenge ladder, supply run and earlier VIP windows.
    "OPEN_CLOSE_VIP_TEQUAN_VIEW", "OPEN_CLOSE_FAMILYMAP_TASK_FINISH_VIEW", "OPEN_CLOSE_HALL_FAME_FINISH_VIEW",
    "OPEN_CLOSE_HALL_FAIL_INFO_VIEW", "OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW"};

struct ByTouch : GameTest {};

TEST_F(ByTouch, TheVeteranReachesAndClosesEveryLiveWindow) {
  enter({.veteran = true});
  pass(6);
  // The fixture is passed twice, once as the game to play and once as the log to watch.
  Explorer explorer(*this, *this);
  explorer.explore("main screen");

  constexpr int capital = 100001, westCity = 100002;
  // Holds the function strings already visited. Starting with "" and "0" makes the insertion fail
  // for NPCs carrying either, so they are skipped like repeats.
  std::set<std::string_view> functions = {"", "0"};
  for (const NpcBaseVoRow& npc : gameconfig::npcBaseVo) {
    // The map is tested before the insertion. Otherwise an NPC on another map would claim its
    // function string, and one in these two cities with the same string would be passed over.
    if ((npc.mapid != capital && npc.mapid != westCity) || !functions.insert(npc.npcNAIdStr).second) continue;
    // Has to come before explore, which notes the player's current map and cell as the place to
    // return to.
    standBeside(*this, npc);
    explorer.explore(std::string(npc.name), [&] { touchNpc(*this, npc.id); });
  }
  // The faults of all the explorations are reported together and do not end the test, so the
  // missed windows are still worked out.
  for (const std::string& fault : explorer.faults()) ADD_FAILURE() << fault;

  // Begins with every window that isn't dormant and strikes out those with a route, those of a
  // situation and those in the two lists above. Whatever remains has no explanation and fails the
  // test.
  std::set<std::string> missed;
  for (const ListedWindow& window : allWindows)
    if (!window.dormant) missed.emplace(window.event->name());
  for (const auto& [window, route] : explorer.routes()) {
    missed.erase(window);
    fmt::print("{}: {}\n", window, route);
  }
  for (const Situation& situation : situations())
    for (const std::string& window : situation.windows) missed.erase(window);
  std::erase_if(missed,
                [](auto& window) { return openedByPlay.contains(window) || withoutOpener.contains(window); });
  EXPECT_TRUE(missed.empty()) << fmt::format("No touch has led to {}", fmt::join(missed, ", "));
}

TEST_F(ByTouch, TheFirstWeeksOffersAFamilyAndAFestivalHideNoPrice) {
  enter({.veteran = true, .serverDay = 3});
  pass(6);
  // The commands run before the exploration, so what they bring is there when the explorer
  // compares spending with the prices on the screen.
  for (const char* command : {"family", "festival 1"}) ASSERT_TRUE(server().command(command)) << command;
  pass(1);
  Explorer explorer(*this, *this);
  explorer.explore("first week");
  for (const std::string& fault : explorer.faults()) ADD_FAILURE() << fault;
}

TEST_F(ByTouch, WindowsThatNoTouchOpensCloseToo) {
  enter({.veteran = true, .serverDay = 3});
  // Data for windows that are given some when opened. The map isn't const because the lookup below
  // adds an empty argument for names that aren't listed.
  std::map<std::string, OpenClose> arguments = {
      {"OPEN_CLOSE_TEAM_BOSS_DROP_VIEW",
       {.data = WindowDataOf<m_team_boss_roll_info_toc>({INT32_MAX, {{.id = 1, .typeid_ = 1011010}}})}},
      {"OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW",
       {.data = WindowDataOf<m_mirror_race_result_toc>({2, 3, 3, 1, true})}},
      // Of a lost prisoner: with a reward it would wait for a claim that the server refuses here.
      {"OPEN_CLOSE_YASONG_REWARD_VIEW", {.data = WindowDataOf<YasongOutcome>({false, 50000003})}},
      {"OPEN_CLOSE_GOODS_EXCHANGE_VIEW",
       {.data = WindowDataOf<NpcExchangeRow>(*gameconfig::npcExchange[29101])}}};
  for (const auto& names : {openedByPlay, withoutOpener})
    for (const std::string& name : names) {
      // Looks the name up among the registered windows, so a name that outlives its window fails
      // the test instead of lingering in the lists.
      const auto window = std::ranges::find(allWindows, name, [](auto& one) { return one.event->name(); });
      ASSERT_NE(window, allWindows.end()) << name << " is no window any more";
      open(*window->event, arguments[name]);
      EXPECT_TRUE(window->view()) << name << " needs an argument";
      // Closing each window also clears the way for the next name.
      EXPECT_TRUE(closesByTouch(*this, window->view())) << name;
    }
}

struct InASituation : GameTest, testing::WithParamInterface<Situation> {};

TEST_P(InASituation, TouchesReachAndCloseItsWindows) {
  const Situation& situation = GetParam();
  enter(situation.start);
  pass(2);
  while (!openWindows().empty()) ASSERT_TRUE(closesByTouch(*this, openWindows().front()));
  // The windows shown on entering are closed by now, so they can't be in front when `before` or
  // the first touch needs the main screen.
  for (const std::string& command : situation.commands) ASSERT_TRUE(server().command(command)) << command;
  pass(0.5);
  if (situation.before) situation.before(*this);
  pass(0.5);
  // Comes after `before`, which may move the player, and ahead of explore, which takes this cell
  // as its starting point.
  if (situation.npc) standBeside(*this, *gameconfig::npcBaseVo[situation.npc]);

  Explorer explorer(*this, *this, situation.windows);
  explorer.explore(situation.name, [&] {
    if (situation.npc) touchNpc(*this, situation.npc);
    if (situation.first) situation.first(*this);
  });
  for (const std::string& fault : explorer.faults()) ADD_FAILURE() << fault;
  for (const std::string& window : situation.windows)
    EXPECT_TRUE(explorer.routes().contains(window)) << window;
}

// Without this overload GoogleTest would print the struct's bytes, which make no usable test name.
// It has to stay in the namespace of Situation to be found by argument-dependent lookup.
void PrintTo(const Situation& situation, std::ostream* out) { *out << situation.name; }

INSTANTIATE_TEST_SUITE_P(Windows, InASituation, testing::ValuesIn(situations()),
                         testing::PrintToStringParamName());

}  // namespace

// Whatever comes up by itself can be answered wherever the player is: what he agrees to happens, or he is
// told why not, and refusing costs nothing.
#include <fstream>
#include <regex>

#include "gamecore/manager/game_global.h"
#include "gamecore/modules/pvp/crossServer/cross_server_model.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/provisional/family.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/race.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/system.h"
#include "gamecore/proto/team.h"
#include "gamecore/proto/war_terminator.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/paths.h"
#include "practice/commands.h"
#include "practice/family/family.h"
#include "practice/instances/copies.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/fortune.h"
#include "tests/support/game_test.h"
#include "tests/support/own_process.h"
#include "tests/support/slowness.h"

namespace {

using Steps::command, Steps::kCity;

// Raises the prompts of a table in each of several player states and checks that answering them
// works. A Prompt says how to raise something, what to touch to accept or refuse it and how to
// tell that it happened; a State says how to bring the player into a situation and out again.
// EachPromptIsAnswered enters the game once per state and hands the combinations to copies, in
// which ByItself raises, answers and judges one prompt. Another test searches the game's sources
// for prompts that neither the table nor the lists of exceptions know.
constexpr const char* kRevival = "原地复活";  // the question that the dead answer first
constexpr int kTemple = 520001;               // entering it takes a scroll
constexpr int kWoodenSword = 1011001, kGiftPack = 210001, kOrb = 29600001, kJade = 29700005;

/// Something that comes up by itself, and how it is answered.
struct Prompt {
  using Step = std::function<void(WholeClient&)>;

  std::string name;  // of the popup, or of the icon's picture
  Step raise;
  // The first target of each list doubles as the sign that the prompt is still there. An empty
  // refuse leaves out the refusing run.
  std::vector<Target> accept, refuse = {};  // touched one after the other
  // Polled after accepting, and must still be false after refusing, so it may not hold before the
  // prompt is answered.
  std::function<bool(WholeClient&)> happened;
  Step before = {};        // in the open, before the state begins
  // Has to equal a State::name; a misspelt one matches no state, and the prompt is then expected
  // to work everywhere.
  std::string notIn = {};  // a state in which it rightly stays away,
  std::string told = {};   // or where accepting it only brings up these words
};

/// Where the player is when it comes up.
struct State {
  std::string name;
  WholeClient::Start start = {.veteran = true, .dormant = true};
  Prompt::Step enter = {};
  Prompt::Step meanwhile = {};  // before he answers
  Prompt::Step leave = {};      // some prompts wait until then
};
// GoogleTest finds this by its name and signature and prints the state's name for a parameter
// instead of its bytes.
void PrintTo(const State& state, std::ostream* out) { *out << state.name; }

// --- Steps ---

Prompt::Step commanding(std::string line) {
  return [=](WholeClient& game) { command(game, line); };
}

void commandFor(practice::Player& player, const std::string& line) {
  // Runs as the given player on the server, so companions can be prepared too. The returned text
  // is empty on success and is thrown otherwise.
  const std::string problem = practice::runCommand(player.server, line, &player);
  if (!problem.empty()) throw std::runtime_error(line + ": " + problem);
}

void decideOnTeamsByHand(WholeClient& game) {
  constexpr int autoTeam = 10, manual = 0;
  game.onServer().ask(m_system_config_change_tos{{{autoTeam, manual}}});
}

void leadATeam(WholeClient& game) {
  decideOnTeamsByHand(game);
  game.onServer().ask(m_team_create_tos{});
  game.pass(2);
  game.close(EventType::OPEN_CLOSE_TEAM_VIEW);
}

void leadAFamily(WholeClient& game) {
  practice::Player& player = game.onServer();
  practice::Family& family = practice::allFamilies(game.server()).at(1);
  practice::addMember(player, family, practice::kDeputy);
  practice::makeLeader(game.server(), family, player.id());
  game.pass(1);
}

// Following the call is proved by arriving at kCity, so the caller has to stand there before he
// calls.
void sendCallerToTheCity(WholeClient& game) { practice::sendTo(game.server().companion(), kCity, {60, 60}); }

/// The question is put off, which leaves its icon.
Prompt::Step callingForSupport(int from) {
  return [=](WholeClient& game) {
    command(game, fmt::format("summon {}", from));
    if (game.sees("是否立即前往")) game.press(byPicture("#common/tipsClose.png"));
  };
}

/// Useless loot is recycled then, but the player can store no more experience.
void fillTheBag(WholeClient& game) {
  practice::Player& player = game.onServer();
  SettingModel::getInstance().updateSetting("zidonghuishou", 1);
  player.role().attr.exp = 3 * player.role().attr.next_level_exp;
  constexpr bool pickedUp = true;
  practice::giveItem(player, kWoodenSword, 1, pickedUp);
  p_bag_content& bag = practice::bagOf(player);
  // Cuts the bag to what it holds, sword included: 12 goods get 12 places and none is free. It has
  // to follow giveItem, and the client learns of it by the message sent next.
  bag.grid_number = static_cast<std::int16_t>(bag.goods.size());
  player.send(m_goods_bag_content_toc{bag});
  game.pass(1);
}

void warmAJade(WholeClient& game) {
  // Noted before the trip, because the map changes with the first move and the state has to begin
  // where he started.
  const int home = GameGlobal.map.mapId;
  practice::give(game.onServer(), {practice::item(kJade)});
  Steps::moveTo(game, Steps::kIsland, {40, 58});
  game.pass(18);
  Steps::moveTo(game, home);
}

void enterATemple(WholeClient& game) {
  constexpr int scroll = 20000702;
  practice::give(game.onServer(), {practice::item(scroll)});
  game.onServer().ask(m_common_fb_enter_tos{.fb_map_id = kTemple});
  Steps::arriveOn(game, kTemple);
}

void enterAnIdleStage(WholeClient& game) {
  command(game, "stage 4");
  game.onServer().ask(m_auto_hang_fb_enter_tos{.enter_type = 1});
  game.pass(5);
}

void goHome(WholeClient& game) {
  practice::sendBack(game.onServer());
  game.pass(3);
}

void revive(WholeClient& game) {
  game.press(kRevival);
  game.pass(1);
}

void loseTheLine(WholeClient& game) {
  game.server().command("cut");
  game.pass(2);
  // The loop ends at once if the client still counts as in the game, so the cut gets two seconds
  // to be noticed. Then the reconnect button is pressed whenever it shows, for 30 rounds of a
  // second at most.
  for (int second = 0; second < 30 && !GameGlobal.alreadyEnterGame; ++second) {
    if (game.sees("重连")) game.press("重连");
    game.pass(1);
  }
  game.pass(2);
}

// Makes "#common/push_letter.png" from "letter", the same form that the search through the sources
// looks for.
Target icon(const char* name) { return byPicture(fmt::format("#common/push_{}.png", name)); }
auto seeing(Target target) {
  return [=](WholeClient& game) { return game.sees(target); };
}
auto reachingMap(int map) {
  // Asks the server's record, so a map that has merely changed on the client's side doesn't count.
  return [=](WholeClient& game) { return game.onServer().role().pos.map_id == map; };
}
auto usingUp(int type) {
  return [=](WholeClient& game) { return practice::countInBag(game.onServer(), type) == 0; };
}

// --- The table ---

const std::vector<Prompt>& allPrompts() {
  // Built once and kept to the end of the process, so the tests can hold references to the rows.
  static const std::vector<Prompt> prompts = {
      {"letter", commanding("mail"), {icon("letter")}, {}, seeing("删除邮件")},
      {"tianjiahaoyou",
       commanding("befriend 1"),
       {icon("tianjiahaoyou"), "添 加"},
       {icon("tianjiahaoyou"), "一键拒绝"},
       [](WholeClient& game) {
         return SocialModel::getInstance().checkFriend(game.server().companion(1).id());
       }},
      {"team",
       commanding("team-invite 1"),
       {icon("team"), "接受"},
       {icon("team"), "拒绝"},
       [](WholeClient&) { return myRole.team_id != 0; },
       decideOnTeamsByHand},
      {"team",
       commanding("team-apply 1"),
       {icon("team"), "接受"},
       {icon("team"), "拒绝"},
       [](WholeClient&) { return SocialModel::getInstance().getTeamMemberList().size() == 2; },
       leadATeam},
      {"jiaoyi", commanding("trade"), {icon("jiaoyi"), "确 定"}, {icon("jiaoyi"), "取 消"}, seeing("锁 定")},
      {"merge_family",
       [](WholeClient& game) { game.server().companion(2).ask(m_family_invite_tos{game.onServer().id()}); },
       {icon("merge_family"), "确 定"},
       {icon("merge_family"), "取 消"},
       [](WholeClient&) { return myRole.family_id != 0; },
       [](WholeClient& game) { commandFor(game.server().companion(2), "family 2"); }},
      {"merge_family",
       [](WholeClient& game) {
         game.server().companion(2).ask(m_family_merge_req_tos{game.onServer().role().base.family_id});
       },
       {icon("merge_family"), "同 意"},
       {icon("merge_family"), "拒 绝"},
       seeing("合帮成功"),
       [](WholeClient& game) {
         commandFor(game.server().companion(2), "family 1");
         leadAFamily(game);
       }},
      {"merge_family",
       commanding("family-applicants"),
       {icon("merge_family"), "同意"},
       {icon("merge_family"), "忽略"},
       [](WholeClient& game) {
         return practice::findMember(practice::familyOf(game.onServer()), game.server().companion(3).id());
       },
       leadAFamily},
      {"tanhe",
       [](WholeClient& game) {
         game.server().companion(2).ask(m_family_impeachment_tos{1, 1});
       },
       {icon("tanhe"), "反对票", "投票"},
       {},
       seeing("投票成功"),
       [](WholeClient& game) {
         commandFor(game.server().companion(2), "family 2");
         command(game, "family");
       }},
      {"chat", commanding("whisper 你好"), {icon("chat")}, {}, seeing("发 送")},
      {"call for support", commanding("summon 1"), {"是"}, {"否"}, reachingMap(kCity), sendCallerToTheCity},
      {"teamZhaoHuan",
       callingForSupport(1),
       {icon("teamZhaoHuan"), "是"},
       {icon("teamZhaoHuan"), "否"},
       reachingMap(kCity),
       sendCallerToTheCity},
      {"familyZhaoHuan",
       callingForSupport(2),
       {icon("familyZhaoHuan"), "是"},
       {icon("familyZhaoHuan"), "否"},
       reachingMap(kCity),
       sendCallerToTheCity},
      {"julingzhu",
       commanding("fill-orb"),
       {icon("julingzhu"), "领取"},
       {},
       [](WholeClient&) { return BagModel::getInstance().getJulingzhuFullNumByTypeId(kOrb) == 0; },
       commanding(fmt::format("item {}", kOrb))},
      {"mine",
       commanding("dug"),
       {icon("mine"), "前往领取"},
       {},
       seeing("领取奖励"),
       [](WholeClient& game) { game.onServer().ask(m_mirror_mining_employ_tos{}); }},
      {"merge_neigongyu",
       [](WholeClient&) {},
       {icon("merge_neigongyu"), "领取"},
       {},
       usingUp(kJade),
       warmAJade},
      {"activity",
       [](WholeClient& game) { command(game, "start 38"), game.say(m_activity_check_toc{.id = 38}); },
       {"确 定"},
       {"取 消"},
       reachingMap(kCity),
       {},
       "belowTheLevel"},
      {"siege", saying(m_siege_operate_toc{.type = 8}), {"确 定"}, {}, reachingMap(kCity)},
      {"contest", saying(m_race_notify_toc{1, 120, 4, 0}), {"确 定"}, {"取 消"}, reachingMap(kCity)},
      {"honour battle", saying(m_war_terminator_result_toc{}), {"前往领取"}, {}, seeing("删除邮件")},
      {"quick use", commanding(fmt::format("item {}", kGiftPack)), {"使用"}, {}, usingUp(kGiftPack)},
      {"recycling",
       fillTheBag,
       {"确 定"},
       {"取 消"},
       [](WholeClient& game) { return practice::freePlaces(game.onServer()) > 0; },
       {},
       "belowTheLevel"},
      {"hunt", saying(m_family_zhumo_gather_toc{kCity, 60, 60}), {"传 送"}, {"取 消"}, reachingMap(kCity)},
      {"3v3 invitation",
       [](WholeClient& game) {
         practice::Player& captain = game.server().companion();
         game.say(m_cross_4v4_team_invite_toc{0, captain.id(), captain.name()});
       },
       {"确 定"},
       {"取 消"},
       [](WholeClient&) { return CrossServerModel::getInstance().myTeam().team_id != 0; },
       {},
       "belowTheLevel",
       "120级"},
  };
  return prompts;
}

// The names end up in the test names, where GoogleTest takes only letters, digits and underscores,
// and Prompt::notIn refers to them.
const State states[] = {
    {.name = "inTheOpen"},
    {.name = "inAnInstance", .enter = enterATemple, .leave = goHome},
    {.name = "inAnIdleStage", .enter = enterAnIdleStage, .leave = goHome},
    {.name = "belowTheLevel", .start = {.level = 12, .dormant = true}},
    {.name = "dead", .enter = commanding("die"), .leave = revive},
    {.name = "killedMeanwhile",
     .meanwhile = [](WholeClient& game) { game.pass(3), command(game, "die"); },
     .leave = revive},
    {.name = "backFromALostLine", .meanwhile = loseTheLine},
};

class ByItself : public GameTest, public testing::WithParamInterface<State> {
 protected:
  // The step before runs while he is still free to travel and join things; then the state is
  // entered. Errors up to here are thrown away, so that expectNoError blames the prompt alone. The
  // step meanwhile follows raise, as it changes things under a prompt that has already been
  // raised.
  void comesUp(const Prompt& prompt) {
    const State& state = GetParam();
    if (prompt.before) prompt.before(*this);
    if (state.enter) state.enter(*this);
    takeErrors();
    prompt.raise(*this);
    if (state.meanwhile) state.meanwhile(*this);
  }

  /// One after the other. False when one isn't there.
  bool touchAll(const std::vector<Target>& touches) {
    // Waits up to six seconds for each target. On false the earlier ones have been touched
    // already, and a second try starts over from the first.
    for (const Target& touch : touches) {
      if (!comesToSee(touch, 6)) return false;
      pass(2);  // icons move in
      press(touch);
    }
    return true;
  }

  bool accept(const Prompt& prompt) {
    // Noted before touching, as accepting may move him off the map.
    const bool hasPaid = GameGlobal.map.mapId == kTemple;
    if (!touchAll(prompt.accept)) return false;
    const bool asked = sees("是否离开？");
    if (asked) press("确 定");
    constexpr double forAWalk = 60;
    // Some answers send him walking, so he gets up to 60 seconds. While the revival question is up
    // it is only 3, as a dead player gets nowhere and the try after leaving the state decides.
    const bool happened = until([&] { return prompt.happened(*this); }, sees(kRevival) ? 3 : forAWalk);
    // He was in the temple, wasn't asked and is no longer there: what the scroll paid for is gone
    // without his consent.
    if (hasPaid && !asked && !reachingMap(kTemple)(*this)) fail("a paid map is left unasked");
    return happened;
  }

  /// Some prompts wait until the player has left the state.
  void expectToWork(const Prompt& prompt, const std::function<bool()>& answer) {
    if (answer()) return;
    // A failed first try may only mean that the prompt waits for the state to end. It is final
    // when the prompt stands there with no revival question in the way, or when the state has no
    // way out. In "dead" the question is up, so revive runs and the answer is tried once more.
    if (sees(prompt.accept[0]) && !sees(kRevival)) fail("it stands there and does nothing");
    if (!GetParam().leave) fail("it leads nowhere");
    GetParam().leave(*this);
    if (!answer()) fail("it leads nowhere, nor later");
  }

  void expectNoError() {
    if (sees("接口错误")) fail("an error message");
    for (const std::string& error : takeErrors()) fail(error);
  }

  void expectNotHere(const Prompt& prompt) {
    comesUp(prompt);
    // Equal sides mean failure. Without told, touching everything gives true == true: it came up
    // where it should stay away. With told, a missing target gives false == false: it should have
    // come up and explained itself.
    if (touchAll(prompt.accept) == prompt.told.empty())
      fail(prompt.told.empty() ? "it comes up" : "it stays away");
    if (!until([&] { return prompt.told.empty() || sees(prompt.told); }, 3))
      fail("the player isn't told why not");
  }

  void acceptIt(const Prompt& prompt) {
    comesUp(prompt);
    expectToWork(prompt, [&] { return accept(prompt); });
    expectNoError();
  }

  void refuseIt(const Prompt& prompt) {
    comesUp(prompt);
    // Taken after raising, because raising may itself change what he owns, as fillTheBag does by
    // giving a sword.
    const Fortune before = fortuneOf(onServer());
    expectToWork(prompt, [&] {
      if (!touchAll(prompt.refuse)) return false;
      pass(3);
      return !sees(prompt.refuse[0]);
    });
    if (prompt.happened(*this)) fail("it happens all the same");
    const std::string change = changeBetween(before, fortuneOf(onServer()));
    // A loss stands in the text as a minus after a blank; gains are let through, since refusing
    // only has to cost nothing.
    if (change.find(" -") != change.npos) fail("it costs " + change);
    expectNoError();
  }

  // Throws instead of noting a failure, so the run stops at the first one and the message holds
  // the screen as it was at that moment.
  [[noreturn]] static void fail(const std::string& what) {
    throw std::runtime_error(fmt::format("{}; the screen says: {}", what, fmt::join(texts(), " | ")));
  }
};

/// Those that ask nothing, or whose answer only opens or closes a window.
const std::set<std::string> kOnlyTell = {"skill",       "stage yield",  "ladder",           "system notice",
                                         "system open", "system panel", "returned to town", "red name",
                                         "protected",   "hunt over",    "gathering",        "trial hero",
                                         "full bag"};
/// What comes up only where it can be done: at the end of a transport, and on the way of a mission.
const std::set<std::string> kOnTheSpot = {"supplies", "mission window"};
const std::set<std::string> kWithoutNews = {"beibaobuzu",         // nobody raises it
                                            "merge_neigongyu2"};  // a jade of the other kind

TEST(WhatComesUp, EachIconAndPopupIsInTheTable) {
  std::set<std::string> known = kOnlyTell;
  known.insert(kOnTheSpot.begin(), kOnTheSpot.end());
  known.insert(kWithoutNews.begin(), kWithoutNews.end());
  for (const Prompt& prompt : allPrompts()) known.insert(prompt.name);
  // Takes the text given to showWhenFree, or the name in an icon's picture. A format string is cut
  // at its first brace and loses the blank before it, so "stage yield {}" gives "stage yield".
  const std::regex names(R"re(showWhenFree\(\s*(?:fmt::format\()?"([^"{]*[^"{ ])|#common/push_(\w+)\.png)re");
  int found = 0;
  for (const auto& file :
       std::filesystem::recursive_directory_iterator(dataFolder().parent_path() / "gamecore")) {
    if (file.path().extension() != ".cpp") continue;
    std::ifstream in(file.path());
    const std::string text{std::istreambuf_iterator(in), {}};
    for (std::sregex_iterator match(text.begin(), text.end(), names), end; match != end; ++match, ++found) {
      // A match fills one of the two groups and leaves the other empty, so joining them gives the
      // name.
      const std::string name = (*match)[1].str() + (*match)[2].str();
      EXPECT_TRUE(known.contains(name)) << name << " in " << file.path() << ": list how it is answered";
    }
  }
  // Guards against a pattern or folder that finds nothing, with which the loop above would pass
  // without checking anything.
  EXPECT_GT(found, 30);
}

TEST_P(ByItself, EachPromptIsAnswered) {
  if (kSlower > 1) GTEST_SKIP() << "so many copies of a whole client take too long under the sanitizers";
  // Done once before the copies are made, so each work starts from the same running game and
  // doesn't see what another did.
  enter(GetParam().start);
  pass(3);
  // Both lists grow together, as a result finds its name by position.
  std::vector<std::string> names;
  std::vector<std::function<void()>> works;
  for (const Prompt& prompt : allPrompts()) {
    if (prompt.notIn == GetParam().name) {
      names.push_back(prompt.name + ", not here");
      works.push_back([&] { expectNotHere(prompt); });
      continue;
    }
    names.push_back(prompt.name + ", accepted");
    works.push_back([&] { acceptIt(prompt); });
    if (prompt.refuse.empty()) continue;
    names.push_back(prompt.name + ", refused");
    works.push_back([&] { refuseIt(prompt); });
  }
  constexpr std::size_t atOnce = 8;
  for (std::size_t first = 0; first < works.size(); first += atOnce) {
    // The last batch may be shorter: of 70 works, the one starting at 64 takes min(8, 70 - 64) =
    // 6.
    const std::span some = std::span(works).subspan(first, std::min(atOnce, works.size() - first));
    std::size_t at = first;
    for (const ProcessResult& result : inCopies({some.begin(), some.end()})) {
      EXPECT_TRUE(result.passed) << names[at] << ": " << result.output;
      ++at;
    }
  }
}

// Makes one test per state, such as WhatComesUp/ByItself.EachPromptIsAnswered/dead.
INSTANTIATE_TEST_SUITE_P(WhatComesUp, ByItself, testing::ValuesIn(states),
                         [](const auto& state) { return state.param.name; });

}  // namespace

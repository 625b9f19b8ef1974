/*
 * Plays one client against its practice server, from the choice of a role to a second login, and
 * saves a numbered picture on the way. Each station method starts from the screen and mission that
 * the one before has left, so their order matters. They press and touch by themselves, or let the
 * mission follower play until a condition holds. Waits that have a name end in arrive, which saves
 * the picture and then throws if the place was not reached. The conditions are small closures that
 * look at the client afresh on each call.
 */
#include "tests/tour/newcomers_road.h"

#include <fmt/ranges.h>

#include <set>

#include "engine/canvas.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/proto/fight.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_control_view.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "native/message_dispatcher.h"
#include "practice/server.h"
#include "tests/support/mission_follower.h"
#include "tests/support/player.h"

namespace {

using Reached = std::function<bool()>;

// Holds a copy of the target, so the condition outlives the argument it was made from.
Reached shows(Target target) {
  return [target] { return WholeClient::sees(target); };
}
/// The main mission is this one, under way, and has counted so far.
Reached doing(int missionId, int count = 0) {
  // The count tells two moments of one mission apart: doing(100019) holds as soon as it is under
  // way, doing(100019, 2) only from a count of 2. Without a main mission it is false.
  return [=] {
    const MissionPtr mission = MissionModel::getInstance().getMainMission();
    return mission && mission->id == missionId && mission->current_status == MissionConstant::STATUS_INDO &&
           mission->counter().current_num >= count;
  };
}
MapCell whereIStand() { return ElementsManager::getMyPlayer().gridPosition(); }
Vec2 middle() { return {engine::canvas::size().width / 2, engine::canvas::size().height / 2}; }
double stones() { return BagModel::getInstance().getBagGoodsNumByTypeid(1110041); }

// A multiset counts two worn pieces of one type twice, and its sorted order keeps the text of
// whatIHave independent of the order in which they were put on.
std::multiset<int> wornTypes() {
  std::multiset<int> types;
  for (const GoodsPtr& piece : RoleModel::getInstance().getEquips()) types.insert(piece->typeid_);
  return types;
}

/// What a new login must find again.
std::string whatIHave() {
  // Adds up the stacks of one type: 5 and 3 read as 8. Neither another split nor another order of
  // the bag then looks like a change after the login.
  std::map<int, double> bag;
  for (const GoodsPtr& goods : BagModel::getInstance().getAllBagGoods([](const GoodsModel&) { return true; }))
    bag[goods->typeid_] += goods->num;
  const MissionPtr mission = MissionModel::getInstance().getMainMission();
  // The skill shown is the category times 100 plus 1, so 101 for category 1. A main mission must
  // exist at this moment.
  return fmt::format(
      "{}, level {} with {} experience, {} and {} money, on map {}, mission {} in status {}, stage {}, skill "
      "{}, worn {}, bag {}",
      myRole.role_name, myRole.level, myRole.exp, myRole.gold_bind, myRole.silver_bind, GameGlobal.map.mapId,
      mission->id, mission->current_status, systemOpenPorts.getRound(),
      SkillModel::getInstance().levelOf(myRole.category * 100 + 1), wornTypes(), bag);
}

/// The type of a piece of equipment on the ground; 0 when none lies there.
int lyingEquipment() {
  // Takes the first match. Type 0 is passed over before a GoodsModel is made from it.
  for (const Drops& drop : ElementsManager::getAll<Drops>())
    if (drop.dropInfo.goodstypeid != 0 && GoodsModel(drop.dropInfo.goodstypeid).isEquipGoods())
      return drop.dropInfo.goodstypeid;
  return 0;
}

// Inherits privately, so that walk is the only thing to call from outside while the stations use
// the client's own helpers directly.
class Road : WholeClient {
 public:
  Road(std::filesystem::path pictures, engine::Size screen) : pictures_(std::move(pictures)) {
    MessageDispatcher::getInstance().settings.isDebug = false;  // as ./run starts it
    launch({.screen = screen});
  }

  // The order is fixed: takeTheFirstSteps presses the welcome picture with which makeACharacter
  // ends, and logInAgain compares what all the others have earned. An exception from a station
  // ends the walk.
  void walk() {
    makeACharacter();
    takeTheFirstSteps();
    fightByHand();
    learnInTheCity();
    shop();
    playIdleStages();
    loseTheLineInAFight();
    clearAnInstance();
    chat();
    takeAReward();
    logInAgain();
  }

 private:
  // --- The stations ---

  void makeACharacter() {
    // Phones ask for updates first, while desktops enter at once; this one starts like a phone.
    const double started = server().now();
    MessageDispatcher::getInstance().settings.updateServer = server().webAddress() + "/client";
    // Off only during the short pass below; the rest of the tour plays with it on.
    GameGlobal.isWindows = false;
    pass(0.02);
    GameGlobal.isWindows = true;
    picture("update");
    station("notice", shows("我知道了"));
    press("我知道了");
    // The title may come sooner or later. The pass after it fills up to 60 from the start, so 12
    // already gone leave 48.
    station("title", shows("本地1服"));
    // Web pages take their own time. From here on every run plays the same frames.
    pass(started + 60 - server().now());
    press("登陆名称");
    player::types("newcomer");
    press("进入游戏");
    // Both windows have a button 进入游戏; only the missing 本地1服 tells that the title has gone.
    expect(until([] { return !sees("本地1服") && sees("进入游戏"); }), "come to the role window");
    // Pressed only if it is there. Where cate1_2.png already stands, the station below is reached
    // without it.
    if (sees(byPicture("#createRole/cate1_1.png"))) press(byPicture("#createRole/cate1_1.png"));
    station("role-creation", shows(byPicture("#createRole/cate1_2.png")), 2);
    press("进入游戏");
    station("loading", shows("正在加载资源"), 0.1);
    station("welcome", shows(byPicture("#welcome/3.png")), 2);
  }

  void takeTheFirstSteps() {
    press(byPicture("#welcome/3.png"));
    station("first-mission", shows("接受任务"));
    // The mission is not accepted yet: its window is closed first, so that the touches below go to
    // the map.
    press(byKey("closeBtn"));

    // Both walks are measured from here. From column 20 the touch must lead to 21 or beyond and
    // the joystick back to 17 or less, so the second cannot pass on the strength of the first.
    const MapCell start = whereIStand();
    touch(middle() + Vec2{120, -120});
    station(
        "walk-by-touch", [&] { return whereIStand().tx - start.tx >= 1; }, 0.2);
    const Vec2 knob = LayerManager::uiLayer->convertToWorldSpace(SceneControlView::place);
    // The knob stays held while the station waits, and is let go only after the picture; hence the
    // settling time of 0 and the pass after the release.
    engine::Stage::touchBegan(knob);
    engine::Stage::touchMoved(knob + Vec2{-40, 0});
    station(
        "walk-by-joystick", [&] { return whereIStand().tx <= start.tx - 3; }, 0);
    engine::Stage::touchEnded(knob);
    pass(0.5);

    follow("first-weapon", shows("获得装备"), 0.6);
    follow("automatic-fight", doing(100004, 1), 1.5);
    follow("mission-reward", shows("领取奖励"));
  }

  void fightByHand() {
    // Starts in the automatic fight, stops it for the blows by hand, uses it again to get loot,
    // and leaves it switched on for the missions that follow.
    constexpr int wolves = 100009;
    follow("forge", doing(100008), 4);
    follow(
        "wolves", [] { return doing(wolves)() && BattleModule::isAutoFight; }, 0);
    stopFighting();

    constexpr int charge = 104;
    const auto attacks = [this] { return sent<m_fight_attack_tos>(); };
    // Forgets the blows of the automatic fight, which would otherwise satisfy the first check
    // before anything was pressed.
    forgetSent();
    insist(
        "fight-by-hand", byPicture("#common/skillbj.png"), [&] { return !attacks().empty(); }, 0.25);
    // Ordinary blows are in the same list, so only a message with this skill's id counts.
    insist(
        "skill", byPicture(SkillModel::getIconById(charge)),
        [&] { return std::ranges::count(attacks(), charge, &m_fight_attack_tos::skillid) > 0; }, 0.25);

    if (!BattleModule::isAutoFight) press(byKey("autoFightBtn"));
    expect(until([] { return lyingEquipment() != 0; }, 90), "find any loot");
    // Noted before it is picked up, since it no longer lies on the ground afterwards; what is worn
    // is compared with it.
    const int piece = lyingEquipment();
    stopFighting();
    // There is nothing to wait for; this only lets the scene settle for the picture.
    station(
        "loot", [] { return true; }, 0.8);
    insist("picked-up", byPicture("#mainui/mainui_shiqu.png"), shows("获得装备"), 0.6);
    press("装备");
    expect(until([piece] { return wornTypes().contains(piece); }), "wear the loot");
    press(byKey("headFrame"));
    station("worn", shows("主要属性"), 3);
    press(byPicture("#common/close1.png"));
    if (!BattleModule::isAutoFight) press(byKey("autoFightBtn"));
  }

  void learnInTheCity() {
    follow("trial-hero-opens", shows(byPicture("#systemOpenEff/1.png")), 1.5);
    station("trial-hero", shows(byPicture("#shenqi/heroDes.png")), 1);
    follow("recycling", doing(100012), 4);
    follow("skills", doing(100013), 4);
    follow("synthesis", doing(100017), 5);
    pause();
    picture("first-city");
  }

  void shop() {
    // Both are read before the purchase. It counts only when there is exactly one stone more and
    // the money has become less.
    const double before = stones(), price = myRole.gold_bind;
    press(byPicture("#mainui/mainui_shop.png"));
    press("绑 元");
    station("shop", shows("强化石"));
    press("购 买", beside("强化石"));
    station("purchase", shows(byKey("buyBtn")));
    press(byKey("buyBtn"));
    // The question does not have to come, so it is answered only if it is there.
    if (sees("确 定")) press("确 定");
    expect(until([&] { return stones() == before + 1 && myRole.gold_bind < price; }), "buy a stone");
    press(byPicture("#common/close1.png"));
  }

  void playIdleStages() {
    follow("receptionist", doing(100019), 1);
    // The same mission as above, now waiting for its count to reach 2.
    follow("idle-map", doing(100019, 2), 1);
    follow(
        "stage-boss", [] { return GameUtil::isGuanQiaMap(); }, 3.5);
    follow("arena", doing(100024), 1.5);
    follow(
        "field-boss", [] { return GameGlobal.map.mapId == 900005; }, 6);
  }

  void loseTheLineInAFight() {
    follow("valley", doing(100030, 5), 1);
    // The fight must be on, because it is the next blow that may restore the line.
    expect(BattleModule::isAutoFight, "fight when the line was cut");
    server().cutLines();
    station(
        "line-lost", [] { return !GameGlobal.alreadyEnterGame; }, 0);
    // The next blow connects again by itself; without one the client asks.
    until([] { return GameGlobal.alreadyEnterGame || sees("重连"); });
    // Either way back is fine, so the result of the wait above is not checked; the station below
    // decides.
    if (sees("重连")) press("重连");
    // Asks for the same mission and a count of at least 5 again: the progress must survive the
    // cut.
    station(
        "line-regained", [] { return GameGlobal.alreadyEnterGame && doing(100030, 5)(); }, 2);
  }

  void clearAnInstance() {
    follow("instance-entry", doing(100033), 0.8);
    follow(
        "instance", [] { return sees("完成条件") && BattleModule::isAutoFight; }, 1.5);
    follow("instance-done", shows("怪物6/6"), 1.5);
    insist("instance-reward", "领取奖励", shows("已领取"), 0.3);
    follow("temple", doing(100035), 6);
    follow("desert", doing(100036, 3), 1);
    // Not a follow, because the windows are to be closed before the picture is taken.
    expect(newcomer_.playUntil(doing(100040)), "come to the guard dungeon");
    pause();
    picture("second-city");
  }

  void chat() {
    press(byPicture("#common/mainuichatbj.png"));
    pass(0.5);
    press("世 界");
    press(byKey("input"));
    player::types("大家好，我是新来的");
    press("发送");
    // The hint 请在此输入 shows that the input is empty again. Without it, the text still standing in
    // the field could pass for a sent message.
    station(
        "chat", [] { return count("大家好，我是新来的") >= 1 && sees("请在此输入"); }, 3);
    press(byPicture("#chat/collapse.png"));
    pass(0.5);
  }

  void takeAReward() {
    press(byPicture("#mainui/mainui_jianglidating.png"));
    expect(until(shows("每日签到")), "open the reward hall");
    press("每日签到");
    // Read after the hall is open and just before the press, so that the difference comes from
    // signing in.
    const std::string before = whatIHave();
    press("签 到");
    station(
        "reward", [&] { return sees("本月累计签到次数：1") && whatIHave() != before; }, 0.6);
    pause();
  }

  void logInAgain() {
    const auto before = whatIHave();
    press(byKey("socialBtn"));
    station("social-menu", shows(byPicture("#mainui/social_setting.png")));
    press(byPicture("#mainui/social_setting.png"));
    press("返回登录");
    press("确定");
    expect(until(shows("本地1服")), "return to the title");
    press("进入游戏");
    station(
        "role-choice", [] { return !sees("本地1服") && sees("进入游戏"); }, 2);
    press("进入游戏");
    station(
        "back-again", [] { return GameGlobal.alreadyEnterGame && sees("主线·") && !sees("正在加载资源"); },
        2);
    // Compared as text, so a failure prints both states side by side.
    const auto now = whatIHave();
    expect(now == before, fmt::format("find everything kept: {} has become {}", before, now));
  }

  // --- Getting there ---

  void stopFighting() {
    // The button switches both ways, so it is pressed only while the fight is on.
    if (BattleModule::isAutoFight) press(byKey("autoFightBtn"));
    expect(!BattleModule::isAutoFight, "end the automatic fight");
  }
  /// Presses again and again, as one does in a fight: the target may be out of reach, the skill not ready.
  void insist(const std::string& name, const Target& button, const Reached& reached, double settle) {
    // Looks before each press, so nothing is pressed once the goal is reached. Each of the 30
    // tries waits for at most 1.
    for (int tries = 0; tries < 30 && !reached(); ++tries) {
      press(button);
      until(reached, 1);
    }
    arrive(name, reached(), settle);
  }
  /// Closes the windows of a mission that waits for the player, and so has the game to himself.
  void pause() {
    // The first wait gives windows that are about to open the time to do so, before they are
    // cleared away.
    pass(1);
    expect(newcomer_.clearTheScreen(), "close all windows");
    pass(3);
  }

  /// Waits until it is reached, and a moment longer, so that everything has settled.
  void station(const std::string& name, const Reached& reached, double settle = 0.5) {
    arrive(name, until(reached), settle);
  }
  /// The same, following the missions on the way.
  void follow(const std::string& name, const Reached& reached, double settle = 0.5) {
    arrive(name, newcomer_.playUntil(reached), settle);
  }
  // The picture is saved before the check, so a station that was missed leaves a view of where the
  // client stood instead.
  void arrive(const std::string& name, bool there, double settle) {
    if (there) pass(settle);
    picture(name);
    expect(there, fmt::format("reach \"{}\"", name));
  }
  // Counts every picture, so the files sort in the order of the tour: 01-update.png,
  // 02-notice.png, 03-title.png.
  void picture(const std::string& name) {
    save(pictures_ / fmt::format("{:02}-{}.png", ++number_, name));
    fmt::print("{}\n", name);
  }
  // The text continues "the tour did not", so it has to begin with a plain verb.
  static void expect(bool holds, std::string_view what) {
    if (!holds)
      throw std::runtime_error(
          fmt::format("the tour did not {}: {}", what, MissionFollower::whereItStands()));
  }

  std::filesystem::path pictures_;
  int number_ = 0;
  MissionFollower newcomer_{*this};
};

}  // namespace

void walkNewcomersRoad(const std::filesystem::path& pictures, engine::Size screen) {
  Road(pictures, screen).walk();
}

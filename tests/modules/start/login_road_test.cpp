/*
 * Plays the road from the title screen into the world against a server that the test speaks for. A
 * test presses what is on the screen, reads with sent what the client asked for and answers with
 * say; pass moves the clock, on which waiting, loading and reconnecting depend. sent empties the
 * record of the connection, so of several requests only the kind asked about is seen, and a bare
 * call throws away what came before. The tests cover the way in, the creation and deletion of
 * roles, the return after a lost line, and refusals.
 */
#include "engine/store.h"
#include "gamecore/common/login_memory.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/proto/system.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/alert_view.h"
#include "tests/modules/start/login_fixture.h"

namespace {

// The server's consent to a choice of role. Sex, category and level agree with the first entry of
// kRoles, and 120001 is the map that the client must then ask to enter.
m_role_chose_toc chosen(double id = 7) {
  m_role_chose_toc reply{
      .succ = true, .server_id = 1, .server_time = 1'700'000'000, .opened_time = 1'600'000'000};
  reply.role_details.base.role_id = id;
  reply.role_details.base.sex = 2;
  reply.role_details.attr.category = 3;
  reply.role_details.attr.level = 20;
  reply.role_details.pos.map_id = 120001;
  reply.bags.push_back({.bag_id = 1});
  return reply;
}

const RoleInfos kRoles = {{.role_id = 7, .sex = 2, .category = 3, .level = 20, .role_name = "顾清歌"},
                          {.role_id = 8, .sex = 1, .category = 1, .level = 9, .role_name = "云长风"}};

class LoginRoadTest : public LoginTest {
 protected:
  void enterWorld() {
    logIn();
    say(m_role_auth_toc{.role_infos = kRoles});
    press("进入游戏");
    say(chosen());
    // Long enough for the loading screen to run to 100%. From the next line on, a lost connection
    // is treated as one lost in the world and no longer as a login.
    pass(12);
    NetManager::ports.worldEntered = GameGlobal.alreadyEnterGame = true;  // as the scene says it
  }
  /// The line breaks, and the player has it mended: up to the request to log in.
  void comeBack() {
    link->cut();
    pass(5);
    press("重连");
    pass(0.1);
  }
};

const m_role_auth_toc kRefusal{.err_code = 3, .reason = "账号已冻结"};

TEST_F(LoginRoadTest, ATitleThatLedNowhereOffersToFetchEverythingAnew) {
  native.settings.downloadFolder = (folder / "download").string();
  std::filesystem::create_directories(packageFolder() + "/res");
  EXPECT_FALSE(sees("修 复"));
  // The view looks at this count when it opens, so it has to be closed and opened again before the
  // button appears.
  engine::deviceStore().setNumber("startswithoutplay", 3);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
  press("修 复");
  press("确 定");
  pass(2);
  EXPECT_TRUE(engine::deviceStore().flag("fetchanew"));
  // The dispatcher is one for the whole program, so the folder would stay set for the tests that
  // run after this one.
  native.settings.downloadFolder.clear();
}

TEST_F(LoginRoadTest, LeadsAnOldPlayerIntoTheWorld) {
  logIn("  tester ");
  EXPECT_EQ(link->address, "127.0.0.1");
  const auto asked = sent<m_role_auth_tos>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->account_name, "tester");
  EXPECT_EQ(asked->server_id, 1);
  EXPECT_EQ(asked->token_key, "xxx");
  EXPECT_FALSE(asked->is_relogin);

  say(m_role_auth_toc{.role_infos = kRoles});
  EXPECT_FALSE(LoginController::getLoginView());
  EXPECT_TRUE(sees("顾清歌"));
  press("进入游戏");
  EXPECT_EQ(sent<m_role_chose_tos>()->roleid, 7);
  say(chosen());
  EXPECT_FALSE(sees("顾清歌"));
  EXPECT_TRUE(sees("正在加载资源"));
  pass(12);
  EXPECT_TRUE(sees("100%"));
  EXPECT_EQ(enteredMap(), 120001);
  EXPECT_EQ(DataGlobal.myId, 7);
  EXPECT_EQ(DataGlobal.myCategory, 3);
  EXPECT_EQ(myRole.level, 20);
  EXPECT_EQ(GameGlobal.serverTime, 1'700'000'000);
  EXPECT_THAT(GameUtil::getLastLoginServers(), testing::ElementsAre("本地1服"));
  EXPECT_EQ(GameUtil::getAllServerHeroInfo().back().level, 20);
}

TEST_F(LoginRoadTest, LeadsANewcomerThroughTheCreationOfARole) {
  logIn();
  // An empty list of roles leads to the creation instead of the choice, and the client at once
  // asks for a name for sex 1.
  say(m_role_auth_toc{});
  EXPECT_EQ(sent<m_role_gen_name_tos>()->sex, 1);
  press("进入游戏");
  EXPECT_TRUE(sees("请输入角色名字"));
  say(m_role_gen_name_toc{.name = "沈惊鸿"});
  press("进入游戏");
  const auto asked = sent<m_role_add_tos>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->role_name, "沈惊鸿");
  EXPECT_EQ(asked->server_id, 1);

  // One request is still unanswered. The new suggestion is taken over, but the button sends
  // nothing until the refusal below; then the same press sends the new name.
  say(m_role_gen_name_toc{.name = "林听涛"});
  press("进入游戏");
  EXPECT_FALSE(sent<m_role_add_tos>()) << "this would be a second character";

  say(m_role_add_toc{.reason = "名字已被使用"});
  EXPECT_TRUE(sees("名字已被使用"));
  press("进入游戏");
  EXPECT_EQ(sent<m_role_add_tos>()->role_name, "林听涛");
  say(m_role_add_toc{.succ = true});
  EXPECT_TRUE(sees("正在加载资源"));
  // Loading ends before the server has consented to the role, so there is no map to enter yet. It
  // is asked for when both are there, whichever comes last.
  pass(12);
  EXPECT_EQ(enteredMap(), 0);
  say(chosen());
  EXPECT_EQ(enteredMap(), 120001) << "the server was slower than the loading screen";
}

TEST_F(LoginRoadTest, ComesBackAfterALostConnection) {
  enterWorld();
  link->cut();
  pass(5);
  EXPECT_TRUE(sees("网络断开是否进行重新连接"));
  sent<m_role_auth_tos>();
  press("重连");
  pass(0.2);
  const auto asked = sent<m_role_auth_tos>();
  ASSERT_TRUE(asked);
  EXPECT_TRUE(asked->is_relogin);
  say(m_role_auth_toc{.role_infos = kRoles});
  EXPECT_EQ(sent<m_role_chose_tos>()->roleid, 7) << "the same role, without a window";
  say(chosen());
  EXPECT_EQ(enteredMap(), 120001);
  EXPECT_FALSE(sees("正在加载资源"));
}

TEST_F(LoginRoadTest, ARefusedReturnLeadsToTheTitleScreenInTheEnd) {
  enterWorld();
  comeBack();
  // A first refusal on the way back closes the line but still offers another try; the second
  // leaves only the title screen.
  say(kRefusal);
  EXPECT_TRUE(sees("账号已冻结"));
  EXPECT_FALSE(NetManager::isNetAvailable());
  press("重连");
  pass(0.1);
  ASSERT_TRUE(sent<m_role_auth_tos>());
  say(kRefusal);
  EXPECT_FALSE(sees("重连"));
  press("返回登录");
  EXPECT_TRUE(LoginController::getLoginView());

  logIn();
  say(kRefusal);
  pass(0.3);
  EXPECT_TRUE(sees("账号已冻结"));
  EXPECT_TRUE(NetManager::isNetAvailable()) << "here a notice is enough";
}

TEST_F(LoginRoadTest, AnAnswerThatNeverComesEndsInAQuestion) {
  // The wait ends between 14.5 and 15.5 seconds. The last press logs in anew, so each call leaves
  // the client waiting for the list of roles.
  const auto isAskedAfter15Seconds = [this](const char* awaited) {
    pass(14.5);
    EXPECT_FALSE(sees("重连")) << awaited;
    pass(1);
    EXPECT_TRUE(sees("服务器没有响应")) << awaited;
    press("重连");
    pass(0.1);
    EXPECT_TRUE(sent<m_role_auth_tos>()) << awaited;
  };
  logIn();
  isAskedAfter15Seconds("the first login");
  say(m_role_auth_toc{.role_infos = kRoles});
  pass(60);
  EXPECT_FALSE(sees("重连")) << "the player may take his time";
  press("进入游戏");
  // The first press starts the wait. After about 10 seconds nothing is asked, and after about 15
  // the question is there, though the second press is then only 10 seconds old.
  pass(5);
  press("进入游戏");
  pass(5);
  EXPECT_FALSE(sees("重连"));
  pass(5);
  EXPECT_TRUE(sees("重连")) << "asking again does not prolong the wait";
  press("重连");
  pass(0.1);
  say(m_role_auth_toc{.role_infos = kRoles});
  press("进入游戏");
  isAskedAfter15Seconds("the choice of a role");
  say(m_role_auth_toc{.role_infos = kRoles});
  press("删除角色");
  press("确 定");
  isAskedAfter15Seconds("a deletion");
  say(m_role_auth_toc{.role_infos = kRoles});
  press("进入游戏");
  say(chosen());
  // Goes on in tenths until the map is asked for, so that the 15 seconds are counted from that
  // request and not from some point after it.
  for (int tenths = 0; tenths < 120 && enteredMap() == 0; ++tenths) pass(0.1);
  isAskedAfter15Seconds("the first map");
  NetManager::ports.worldEntered = true;
  say(m_role_auth_toc{.role_infos = kRoles});
  say(chosen());
  pass(15.5);
  EXPECT_FALSE(sees("重连")) << "after a return it is a broken line, which any request brings back";
  pass(5);
  EXPECT_TRUE(sees("重连"));
  NetManager::requestRefused();
  pass(0.1);
  say(m_role_auth_toc{.role_infos = kRoles});
  say(chosen());
  EXPECT_TRUE(sees("返回登录")) << "the map may stay away again";
  link->cut();
  pass(5);
  NetManager::requestRefused();
  pass(0.1);
  say(m_role_auth_toc{.role_infos = {kRoles[1]}});
  EXPECT_FALSE(sees("重连")) << "the role is gone, and the player chooses another one";
  link->cut();
  pass(5);
  EXPECT_TRUE(sees("重连"));
}

TEST_F(LoginRoadTest, ASilentServerHoldsNobody) {
  logIn();
  pass(15.5);
  press("返回登录");
  EXPECT_FALSE(sees("重连"));
  logIn();
  say(m_role_auth_toc{.role_infos = kRoles});
  press("进入游戏");
  pass(15.5);
  press("返回登录");
  EXPECT_TRUE(LoginController::getLoginView());

  enterWorld();
  link->cut();
  // The server takes no more connections. The first question offers only another try; the way to
  // the title screen is offered once that try has failed.
  link->accepting = false;
  pass(5);
  EXPECT_FALSE(sees("返回登录")) << "the line will be back at once, most likely";
  press("重连");
  pass(5);
  press("返回登录");
  EXPECT_TRUE(LoginController::getLoginView());
}

TEST_F(LoginRoadTest, AnotherServerEndsTheLoginToTheFirst) {
  logIn();
  link->cut();
  pass(1);
  // The client would mend the line by itself within the ten seconds below. Choosing another server
  // has to end that, or it would log in without a press.
  const ServerEntry other{"本地2服", "127.0.0.2", 9002, "0", ""};
  DataGlobal.serverlist[other.name] = other;
  Dispatcher::dispatchEvent(EventType::SELECT_SERVER_CHANGED, other);
  sent<m_role_auth_tos>();
  pass(10);
  EXPECT_FALSE(sent<m_role_auth_tos>()) << "nobody has pressed the button";
  press("进入游戏");
  pass(0.1);
  EXPECT_EQ(link->address, "127.0.0.2");
  EXPECT_EQ(sent<m_role_auth_tos>()->server_id, 2);
}

TEST_F(LoginRoadTest, MaintenanceLeadsADesktopToTheTitleScreen) {
  enterWorld();
  say(m_system_error_toc{.error_no = 10014, .error_info = "即将维护"});
  link->cut();
  pass(5);
  // After the warning this press makes no new connection: attempts stays at the 1 of the login,
  // and within 12 more seconds the title screen is back.
  press("重连");
  EXPECT_EQ(link->attempts, 1);
  pass(12);
  EXPECT_TRUE(LoginController::getLoginView()) << "the end of the warning";
  logIn();
  EXPECT_EQ(link->attempts, 2);
  EXPECT_TRUE(sent<m_role_auth_tos>());
}

TEST_F(LoginRoadTest, ShowsWhatHasBecomeOfTheRolesWhileTheLineWasCut) {
  logIn();
  // In 4.5 seconds the client has mended the line by itself, so the new list reaches it as the
  // answer to that login.
  const auto comesBackTo = [this](const RoleInfos& roles) {
    link->cut();
    pass(4.5);
    say(m_role_auth_toc{.role_infos = roles});
  };
  say(m_role_auth_toc{});
  press("进入游戏");
  comesBackTo({kRoles[0]});
  EXPECT_TRUE(sees("顾清歌")) << "created all the same";
  comesBackTo(kRoles);
  EXPECT_TRUE(sees("云长风"));
  comesBackTo({kRoles[1]});
  EXPECT_FALSE(sees("顾清歌"));
  press("进入游戏");
  EXPECT_EQ(sent<m_role_chose_tos>()->roleid, 8);
}

TEST_F(LoginRoadTest, NoQuestionOfARoleThatIsGoneCoversTheChoiceOfAnother) {
  enterWorld();
  // A question left over from the world would lie over the list of roles and get in the way of the
  // press below.
  ui::createAlertView({.desc = "是否前往?", .btns = {{}, {}}});
  comeBack();
  say(m_role_auth_toc{.role_infos = {kRoles[1]}});
  EXPECT_FALSE(sees("是否前往"));
  press("进入游戏");
  EXPECT_EQ(sent<m_role_chose_tos>()->roleid, 8);
}

TEST_F(LoginRoadTest, APauseAtTheTitleScreenLogsNobodyIn) {
  NetManager::removeReconnectPanelAndConnect();
  pass(7);
  EXPECT_EQ(link->attempts, 0);
}

TEST_F(LoginRoadTest, ComesBackWhileTheLoadingScreenIsUp) {
  logIn();
  say(m_role_auth_toc{.role_infos = kRoles});
  press("进入游戏");
  say(chosen());
  link->cut();
  pass(4.5);
  sent<m_role_chose_tos>();
  // The choice of role 7 goes out again without a press. The loading screen has run on meanwhile:
  // 4.5 and 8 seconds cover the 12 that it is given elsewhere, and the map is asked for.
  say(m_role_auth_toc{.role_infos = kRoles});
  EXPECT_EQ(sent<m_role_chose_tos>()->roleid, 7);
  say(chosen());
  pass(8);
  EXPECT_EQ(enteredMap(), 120001);
}

TEST_F(LoginRoadTest, TellsWhyAServerCannotBeEntered) {
  // Takes the place of the fixture's press in this test and calls login directly, with one server
  // in the list.
  const auto press = [this](const ServerEntry& server) {
    DataGlobal.serverlist = {{server.name, server}};
    Dispatcher::dispatchEvent(EventType::SELECT_SERVER_CHANGED, server);
    LoginController::getLoginView()->exeView("tester");
    LoginController::getLoginView()->login();
    pass(0.3);
  };
  LoginController::getLoginView()->login();
  pass(0.3);
  EXPECT_TRUE(sees("请先选择服务器"));
  // The fourth field is the state of the server: "1" is refused as maintenance, "2" with the
  // opening time, while "0" lets the player in.
  press({"2服", "127.0.0.1", 1, "1", ""});
  EXPECT_EQ(player::seesAll("停机维护中").size(), 1u);
  press({"3服", "127.0.0.1", 1, "2", "2030-01-01 00:00:00"});
  EXPECT_TRUE(sees("服务器开启时间：2030-01-01 00:00:00"));
  EXPECT_EQ(link->attempts, 0);
  DataGlobal.isDevelopDevice = true;
  press({"2服", "127.0.0.1", 1, "1", ""});
  EXPECT_EQ(link->attempts, 1) << "developers pass";
}

TEST_F(LoginRoadTest, TheListOfTheServersUsedLastLiesOverTheOthers) {
  ServerList list;
  for (int number = 6; number >= 1; --number)
    list.servers.push_back({fmt::format("本地{}服", number), "127.0.0.1", 9000 + number, "0", ""});
  for (const char* used : {"本地1服", "本地2服"}) GameUtil::saveCurrServerToRecentList(used);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, {.data = list});
  pass(0.5);
  press("1 - 6服");
  player::tap(player::sees(byPicture("#common/arrowBtn11.png")));
  pass(0.5);
  touch({618, 398});  // the second one
  // The server used last comes first. 本地1服 was saved before 本地2服 and so is second, with port 9000
  // + 1.
  EXPECT_EQ(commonConfig.port, 9001);
}

TEST_F(LoginRoadTest, ForgetsTheServersOfAnotherAccount) {
  GameUtil::saveLoginName("somebody");
  GameUtil::saveCurrServerToRecentList("8服");
  GameUtil::saveCurrHeroInfoToRecord("8服", 1, 99);
  logIn();
  EXPECT_TRUE(GameUtil::getLastLoginServers().empty());
  EXPECT_TRUE(GameUtil::getAllServerHeroInfo().empty());
}

TEST_F(LoginRoadTest, KeepsARoleThatTheServerDoesNotDelete) {
  logIn();
  say(m_role_auth_toc{.role_infos = kRoles});
  press("删除角色");
  EXPECT_TRUE(sees("顾清歌  魔剑士  LV.20")) << "the question names the character";
  press("确 定");
  EXPECT_EQ(sent<m_role_del_tos>()->role_id, 7);
  // The question and the request change nothing by themselves: the role leaves the list only when
  // the server answers with succ.
  say(m_role_del_toc{.role_id = 7, .reason = "帮主不能删除"});
  EXPECT_TRUE(sees("帮主不能删除"));
  EXPECT_TRUE(sees("顾清歌"));
  say(m_role_del_toc{.succ = true, .role_id = 7});
  EXPECT_FALSE(sees("顾清歌"));
  press("进入游戏");
  EXPECT_EQ(sent<m_role_chose_tos>()->roleid, 8) << "the next one is chosen";
  say(m_role_del_toc{.succ = true, .role_id = 8});
  EXPECT_TRUE(sent<m_role_gen_name_tos>()) << "the last one gone, a new one is created";
}

TEST_F(LoginRoadTest, GoesBackToTheTitleScreen) {
  logIn();
  say(m_role_auth_toc{.role_infos = kRoles});
  touch({60, 660});
  EXPECT_TRUE(LoginController::getLoginView());
  EXPECT_FALSE(sees("顾清歌"));
  pass(6);
  EXPECT_FALSE(NetManager::isNetAvailable());
}

TEST_F(LoginRoadTest, FollowsTheErrorsOfTheServer) {
  // Where the server sends no text, the client shows words of its own; "quiet" must not show up at
  // all.
  struct {
    int number;
    const char* text;
    const char* shown;  // "": nothing
  } const cases[] = {{10002, "", "该帐号已在其它地方登录"},
                     {10003, "", "你已经被踢下线"},
                     {10014, "五分钟后维护", "五分钟后维护"},
                     {10005, "quiet", ""},
                     {10017, "quiet", ""},
                     {19102, "挂机结束", "挂机结束"},
                     {12345, "别的错误", "别的错误"}};
  enterWorld();
  for (const auto& error : cases) {
    say(m_system_error_toc{.error_no = error.number, .error_info = error.text});
    pass(0.3);
    EXPECT_TRUE(*error.shown ? sees(error.shown) : !sees(error.text)) << error.number;
    EXPECT_EQ(GameGlobal.systemErrorNo, error.number);
    // 10002 closes the line, so it has to be restored before the next error can arrive.
    if (error.number != 10002) continue;
    EXPECT_FALSE(NetManager::isNetAvailable())
        << "the connection stays closed until the player wants it back";
    press("重连");
    pass(0.2);
  }
  EXPECT_TRUE(GameGlobal.forbidReconnect);
}

TEST_F(LoginRoadTest, LetsAWarningBeReadWhileItWaits) {
  logIn();
  say(m_role_auth_toc{.role_infos = kRoles});
  say(m_system_error_toc{.error_no = 10014, .error_info = "五分钟后维护"});
  link->cut();
  pass(5);
  // The lost line must neither replace nor cover the warning, which is still there to be confirmed
  // after five seconds.
  press("确 定");
  EXPECT_FALSE(sees("五分钟后维护"));
}

TEST_F(LoginRoadTest, IsNotLetInAgainAfterARefusalForGood) {
  enterWorld();
  say(m_system_error_toc{.error_no = 10036, .error_info = "禁止登录"});
  link->cut();
  pass(5);
  // Empties the record, so that the check below sees only a login made after the press. None may
  // follow this error.
  sent<m_role_auth_tos>();
  press("返回登录");
  pass(1);
  EXPECT_FALSE(sent<m_role_auth_tos>());
  EXPECT_TRUE(LoginController::getLoginView());
}

TEST_F(LoginRoadTest, ChecksTheNameOfARole) {
  logIn();
  say(m_role_auth_toc{});
  say(m_role_gen_name_toc{.name = "沈惊鸿"});
  const Vec2 box = {500, 54};
  touch(box);
  touch({1270, 360});
  press("进入游戏");
  EXPECT_EQ(sent<m_role_add_tos>()->role_name, "沈惊鸿") << "nothing was typed";
  say(m_role_add_toc{});
  pass(1);
  touch(box);
  player::types("云");
  touch({1270, 360});
  say(m_role_gen_name_toc{.name = "沈惊鸿"});  // it comes late
  press("进入游戏");
  EXPECT_EQ(sent<m_role_add_tos>()->role_name, "云") << "what is typed replaces the suggestion";
  say(m_role_add_toc{});
  pass(1);
  // Each row is what is typed, the notice, and the name sent; an empty name means that no request
  // goes out. Spaces at the ends are dropped, and of seven characters the first six are kept,
  // counted as characters and not as bytes.
  for (const auto& [typed, notice, kept] : {std::tuple{"云长风", "", "云长风"},
                                            {" 云 ", "", "云"},
                                            {"a<b", "特殊字符", ""},
                                            {"官方客服", "敏感字符", ""},
                                            {"一二三四五六", "", "一二三四五六"},
                                            {"七六五四三二一", "", "七六五四三二"}}) {
    type(box, typed);
    pass(0.3);
    EXPECT_TRUE(!*notice || sees(notice)) << typed;
    press("进入游戏");
    const auto asked = sent<m_role_add_tos>();
    EXPECT_EQ(asked ? asked->role_name : "", kept) << typed;
    say(m_role_add_toc{});
    pass(1);
  }
}

TEST_F(LoginRoadTest, ChecksTheAccount) {
  const Vec2 box = {640, 232};
  type(box, "tester");
  EXPECT_EQ(LoginController::getLoginView()->getLoginName(), "tester");
  DataGlobal.serverlist[server.name] = server;
  Dispatcher::dispatchEvent(EventType::SELECT_SERVER_CHANGED, server);
  // The refused name is also taken out of the box, so the press could complain of an empty name as
  // well; only the first notice may show.
  type(box, "侠客");
  press("进入游戏");
  pass(0.3);
  EXPECT_TRUE(sees("账号名字不能包含中文！"));
  EXPECT_FALSE(sees("登陆名不能为空")) << "one notice at a time";
  EXPECT_EQ(LoginController::getLoginView()->getLoginName(), "");

  LoginController::sendAuthRequest("   ");
  pass(0.3);
  EXPECT_TRUE(sees("用户名不能为空"));
  logIn();
  say(m_role_auth_toc{.err_code = 3, .reason = "账号验证失败"});
  EXPECT_TRUE(sees("账号验证失败"));
  EXPECT_TRUE(LoginController::getLoginView());
  say(m_role_chose_toc{});
  EXPECT_TRUE(sees("账号tester数据错误"));
}

}  // namespace

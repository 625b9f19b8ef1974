/*
 * Drives a practice game server through a test client and checks its answers, its messages and its
 * state, from the login to play and the web pages. A test sends requests, lets time pass with
 * pass(), and reads what has arrived through ask(), get() or the waiting list. A client logs in
 * and has a character chosen before enter() puts it on a map, and it enters again after a change
 * of map. Some tests also reach into the server's own maps and characters to set up a fight or to
 * look at its result. The last test needs no server: it walks over the drawn maps to see whether
 * the places named in the tables can be reached.
 */
#include <fstream>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/activity_jialan.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/config/tables/cross_fishing_etc.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/fight.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/mission.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/move.h"
#include "gamecore/proto/role.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/skill.h"
#include "gamecore/proto/system.h"
#include "gamecore/util/paths.h"
#include "native/http.h"
#include "practice/items.h"
#include "tests/practice/bare_client.h"
#include "tests/support/polling.h"

namespace practice {
namespace {

TEST_F(PracticeServer, FromTheAccountIntoTheWorld) {
  Client client(server);
  EXPECT_EQ(client.ask<m_system_heartbeat_toc>(m_system_heartbeat_tos{.time = 1}).time, 1);
  const auto account = client.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "tester"});
  EXPECT_EQ(account.err_code, 0);
  EXPECT_TRUE(account.role_infos.empty());
  EXPECT_NE(client.ask<m_role_gen_name_toc>(m_role_gen_name_tos{.sex = 2}).name, "");
  EXPECT_FALSE(client.ask<m_role_add_toc>(m_role_add_tos{.sex = 1, .category = 9, .role_name = "x"}).succ);

  // One request draws two messages here, the result of the creation and the choice of the new
  // character, so it is sent once and both are fetched separately. A client need not choose a
  // character it has just made.
  client.send(m_role_add_tos{.sex = 2, .category = 3, .role_name = "苏映雪"});
  const auto added = client.get<m_role_add_toc>();
  const auto chosen = client.get<m_role_chose_toc>();
  EXPECT_TRUE(added.succ && chosen.succ);
  const p_role& role = chosen.role_details;
  EXPECT_GT(role.base.role_id, 1) << "1 means that no role was chosen";
  EXPECT_EQ(role.base.role_name, "苏映雪");
  EXPECT_EQ(role.attr.level, 1);
  EXPECT_EQ(role.pos.map_id, 100003);
  EXPECT_GT(role.fight.max_hp, 0);
  EXPECT_EQ(chosen.bags.at(0).bag_id, 1);
  client.pass(5);
  EXPECT_TRUE(client.waiting.empty()) << "the client drops what comes while it loads";

  const auto world = client.enter();
  EXPECT_TRUE(world.succ && world.return_self);
  EXPECT_EQ(world.role_map_info.role_id, role.base.role_id);
  EXPECT_EQ(world.pos.pos.tx, 50);
  EXPECT_GE(world.monsters.size(), 4u);
  EXPECT_FALSE(client.get<m_skill_all_list_toc>().all_list.at(0).skills.empty());
  EXPECT_EQ(client.ask<m_mission_list_toc>(m_mission_list_tos{}).list.at(0).id, 100001);
  // The server's time is compared with a fixed number and not with today's clock, so the result
  // does not depend on the day the test runs.
  EXPECT_NEAR(client.ask<m_system_heartbeat_toc>(m_system_heartbeat_tos{.time = 7}).server_time, 1.7e12, 1e5);

  client.send(m_system_config_tos{});
  client.pass(1);
  EXPECT_TRUE(client.connected()) << "what nobody answers is ignored";
}

TEST_F(PracticeServer, CharactersSurviveTheServer) {
  double id = 0;
  {
    Client client(server);
    id = client.begin().role_details.base.role_id;
    client.enter();
    client.send(m_move_walk_tos{.pos = {40, 20, 3}});
    client.pass(0.1);
  }
  // The client has gone out of scope, but this server lives on while the next one reads the file.
  // The save must therefore happen within this poll and cannot be left to the server's destructor.
  server.poll(11);
  {
    Server next({.saveFile = saveFile, .now = server.now()});
    Client client(next);
    const auto account = client.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "tester"});
    ASSERT_EQ(account.role_infos.size(), 1u);
    EXPECT_EQ(account.role_infos[0].role_name, "叶长风");
    const auto chosen = client.ask<m_role_chose_toc>(m_role_chose_tos{.roleid = id});
    EXPECT_EQ(chosen.role_details.pos.pos.tx, 40);
    EXPECT_EQ(chosen.bags.at(0).goods.size(), 1u);
    // The numbering of characters has to go on above the ids read from the file, or a new
    // character could take the id of a saved one.
    EXPECT_GT(client.begin("other", "沈寒舟").role_details.base.role_id, id);
    // begin() has left this connection on the other account, so it logs in as tester again before
    // it deletes tester's character.
    EXPECT_TRUE(client.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "tester"}).err_code == 0);
    EXPECT_TRUE(client.ask<m_role_del_toc>(m_role_del_tos{.role_id = id}).succ);
    EXPECT_FALSE(client.ask<m_role_chose_toc>(m_role_chose_tos{.roleid = id}).succ);
  }

  // The temporary stream closes at the end of this statement, so the text is in the file before
  // the next server opens it. The server that used the file before has already ended with its
  // scope.
  std::ofstream(saveFile) << "{ not json";
  Server anew({.saveFile = saveFile});
  EXPECT_TRUE(std::filesystem::exists(saveFile + ".broken"));
  // exchange() empties the shared log text while reading it, so a later look at it finds only what
  // was logged afterwards.
  EXPECT_NE(std::exchange(logged, ""), "");
}

TEST_F(PracticeServer, AFightFromTheFirstBlowToTheBag) {
  Client client(server);
  client.begin();
  const auto world = client.enter();
  const p_map_monster monster = world.monsters.at(0);
  client.send(m_move_walk_tos{.pos = monster.pos});

  double hp = monster.hp;
  bool struckBack = false;
  const m_fight_attack_tos strike{
      .skillid = 101, .dest_id = static_cast<double>(monster.monsterid), .dest_type = 2};
  // The limit of thirty blows ends the loop even if the monster never dies; the check of hp below
  // then fails.
  for (int i = 0; i < 30 && hp > 0; i++) {
    // Only the messages of this round may count, so those of earlier rounds are thrown away before
    // the strike.
    client.waiting.clear();
    client.send(strike);
    client.pass(0.9);
    for (const auto& message : client.waiting) {
      // The blows of both sides come under the same message key, so the raw list is searched
      // instead of asking for one answer. A src_type of 2 is a blow by the monster, and
      // return_self marks the answer to the player's own strike.
      if (message.key != m_fight_attack_toc::messageKey) continue;
      const auto blow = decode<m_fight_attack_toc>(message.body);
      struckBack |= blow.src_type == 2;
      if (!blow.return_self) continue;
      // Each of the player's own blows must take something off; one that leaves hp unchanged fails
      // here.
      EXPECT_LT(blow.result.at(0).dest_hp, hp);
      hp = blow.result[0].dest_hp;
    }
  }
  EXPECT_EQ(hp, 0);
  EXPECT_TRUE(struckBack);
  EXPECT_EQ(client.ask<m_fight_error_toc>(strike).skillid, 101) << "it is dead";

  // It comes back after a while.
  EXPECT_EQ(client.get<m_monster_enter_toc>().monsters.at(0).typeid_, monster.typeid_);

  Map& map = server.map(120001);
  // What the dead monster may have left is removed, and two drops of known size take its place so
  // that the sums below can be exact.
  map.drops.clear();
  map.drop({.ismoney = 1, .num = 1, .money = 50}, {monster.pos.tx, monster.pos.ty});
  map.drop({.num = 3, .goodstypeid = 24000101}, {monster.pos.tx, monster.pos.ty});
  // The drops are expected in the order they were made, so things[0] is the money and things[1]
  // the goods.
  std::vector<p_map_dropthing> things;
  while (things.size() < 2) things.push_back(client.get<m_map_dropthing_enter_toc>().dropthing.at(0));
  EXPECT_EQ(client.ask<m_map_dropthing_pick_toc>(m_map_dropthing_pick_tos{things[0].id}).add_money, 50);
  // Goods are answered with an update of the bag instead of a pick message. The three join the
  // stack of twenty already there, which gives one entry of 23.
  const auto picked = client.ask<m_goods_update_toc>(m_map_dropthing_pick_tos{things[1].id});
  EXPECT_EQ(picked.type, 1);
  EXPECT_EQ(picked.goods.at(0).num, 23) << "onto the twenty of the beginning";
  EXPECT_EQ(client.ask<m_map_dropthing_quit_toc>(m_map_dropthing_pick_tos{things[1].id}).dropthingid,
            things[1].id);
}

TEST_F(PracticeServer, DeathAndRevival) {
  Client client(server);
  client.begin();
  client.enter();
  Map& map = server.map(120001);
  // This is a reference to the live character, so the changes below act on the server at once.
  // With 1 hp left, the monster on the same tile, the player as its foe and no wait, the next blow
  // is deadly.
  p_role& role = map.players.at(0)->role();
  role.fight.hp = 1;
  Monster& monster = map.monsters.front();
  role.pos.pos = monster.info.pos;
  monster.foe = role.base.role_id;
  monster.wait = 0;
  EXPECT_EQ(client.get<m_role2_dead_toc>().killer, monster.info.monster_name);
  client.send(m_fight_attack_tos{.skillid = 101});
  // The dead may not travel: the transfer is refused until the player has been revived.
  EXPECT_FALSE(client.ask<m_map_transfer_toc>(m_map_transfer_tos{.mapid = 100002}).succ);
  const auto back = client.ask<m_role2_relive_toc>(m_role2_relive_tos{.type = 2});
  EXPECT_TRUE(back.return_self);
  EXPECT_EQ(back.map_role.hp, role.fight.max_hp);
  EXPECT_EQ(client.get<m_map_change_pos_toc>().tx, 39);
}

// A mission goes from status 1 to 3 when it is taken, or through 2 if something has to be counted
// first. A second m_mission_do_tos at status 3 hands it in, and the update that removes it also
// brings the list for the next round.
TEST_F(PracticeServer, MissionsLeadFromOneToTheNext) {
  Client client(server);
  client.begin();
  client.enter();
  auto list = client.ask<m_mission_list_toc>(m_mission_list_tos{}).list;
  int handedIn = 0;
  for (; handedIn < 5 && !list.empty(); handedIn++) {
    const int id = list.at(0).id;
    ASSERT_EQ(list[0].current_status, 1);
    auto done = client.ask<m_mission_do_toc>(m_mission_do_tos{.id = id});
    EXPECT_EQ(done.pre_status, 1);
    auto mission = client.get<m_mission_update_toc>().update_mission_list.at(0);
    if (mission.current_status == 2) {
      // The listener says what is to be killed and how often: value is handed to spawn() as the
      // kind of monster, and need_num is the number of kills.
      const p_mission_listener counter = mission.listener_list.at(0);
      Map& map = server.map(120001);
      for (int i = 0; i < counter.need_num; i++) {
        Monster* prey = map.spawn(counter.value, {39, 19}, false);
        // With 1 hp a single blow is enough, so one strike per monster brings the counter to its
        // goal.
        prey->info.hp = 1;
        client.send(m_move_walk_tos{.pos = prey->info.pos});
        client.send(m_fight_attack_tos{
            .skillid = 101, .dest_id = static_cast<double>(prey->info.monsterid), .dest_type = 2});
        client.pass(0.1);
      }
      mission = client.get<m_mission_update_toc>().update_mission_list.at(0);
    }
    EXPECT_EQ(mission.current_status, 3);
    done = client.ask<m_mission_do_toc>(m_mission_do_tos{.id = id});
    EXPECT_EQ(done.pre_status, 3);
    const auto after = client.get<m_mission_update_toc>();
    EXPECT_EQ(after.del_mission_list, std::vector{id});
    list = after.update_mission_list;
  }
  EXPECT_EQ(handedIn, 5);
  const auto isBoundWeapon = [](const p_goods& one) { return one.type == 101 && one.bind; };
  // The rewards are looked up in the server's own record of the character and not in messages, so
  // this shows that the weapon really arrived in the bag.
  EXPECT_TRUE(std::ranges::any_of(bagOf(*server.characters.of("tester").at(0)).goods, isBoundWeapon))
      << "the client shows rewards as bound";
}

TEST_F(PracticeServer, MapsChangeAndPlayersSeeEachOther) {
  Client first(server), second(server);
  first.begin("one", "一");
  first.enter();
  const double other = second.begin("two", "二").role_details.base.role_id;
  EXPECT_EQ(second.enter().roles.size(), 1u);
  EXPECT_EQ(first.get<m_map_slice_enter_toc>().roles.at(0).role_id, other);

  const auto change = second.ask<m_map_change_map_toc>(m_map_change_map_tos{.mapid = 900001});
  EXPECT_TRUE(change.succ);
  EXPECT_EQ(first.get<m_map_quit_toc>().roleid, other);
  EXPECT_EQ(second.enter().pos.map_id, 900001);
  EXPECT_FALSE(second.ask<m_map_change_map_toc>(m_map_change_map_tos{.mapid = 1}).succ);

  // A transfer is answered twice, first with its success and then with the change of map that
  // carries the target tile. The player stands there only after entering again.
  EXPECT_TRUE(second.ask<m_map_transfer_toc>(m_map_transfer_tos{.mapid = 120001, .tx = 29, .ty = 28}).succ);
  EXPECT_EQ(second.get<m_map_change_map_toc>().tx, 29);
  EXPECT_EQ(second.enter().pos.pos.ty, 28);
  // A step to a tile that cannot be walked on is answered with the position the server still
  // holds, here column 29 from the transfer.
  const auto corrected = second.ask<m_move_sync_toc>(m_move_walk_tos{.pos = {0, 0, 0}});
  EXPECT_EQ(corrected.pos.tx, 29) << "nobody walks in the sky";
}

TEST_F(PracticeServer, MisbehavesWhenTold) {
  Client client(server);
  client.begin();
  {
    Client again(server);
    again.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "tester"});
    // A second login to the same account pushes out the first: the older client gets an error and
    // then loses its connection, while the newer one stays.
    EXPECT_EQ(client.get<m_system_error_toc>().error_no, 10002);
    for (int i = 0; i < 5; i++) client.pass(0.1);
    EXPECT_FALSE(client.connected());
    EXPECT_TRUE(server.command("maintenance"));
    EXPECT_EQ(again.get<m_system_error_toc>().error_no, 10014);
    EXPECT_EQ(server.web.pages().serverStatus, "1");
  }
  EXPECT_TRUE(server.command("refuse"));
  Client refused(server);
  for (int i = 0; i < 3; i++) refused.pass(0.1);
  EXPECT_FALSE(refused.connected());

  // The && keeps the order: "behave" has to end the refusal of connections before "refuse-login"
  // is set. From then on a client can connect but gets an error code and a reason at login.
  EXPECT_TRUE(server.command("behave") && server.command("refuse-login"));
  Client third(server);
  const auto reply = third.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "tester"});
  EXPECT_NE(reply.err_code, 0);
  EXPECT_NE(reply.reason, "");

  EXPECT_TRUE(server.command("half"));
  third.pass(1);
  // The beginning of a frame has arrived without its end, so the bytes stay in the buffer and no
  // message comes out of them.
  EXPECT_GT(third.frames.pending(), 0u);
  third.send(m_system_heartbeat_tos{});
  third.waiting.clear();
  for (int i = 0; i < 20; i++) third.pass(1);
  EXPECT_TRUE(third.waiting.empty() && third.connected()) << "it has stopped, without a word";
  EXPECT_TRUE(server.command("behave") && server.command("cut"));
  third.pass(0.1);
  EXPECT_FALSE(third.connected());
  EXPECT_FALSE(server.command("dance"));
}

// The first heartbeat is sent under a delay of 1500 ms and is still missing after 1.1 s. The
// second follows after "behave" but must not overtake it: at 1.2 s nothing is there, and then both
// come in the order they were sent.
TEST_F(PracticeServer, ASlowLineKeepsTheOrder) {
  Client client(server);
  client.begin();
  EXPECT_TRUE(server.command("slow 1500"));
  client.send(m_system_heartbeat_tos{.time = 1});
  client.pass(0.1);
  client.pass(1);
  EXPECT_TRUE(client.waiting.empty());
  EXPECT_TRUE(server.command("behave"));
  client.send(m_system_heartbeat_tos{.time = 2});
  client.pass(0.1);
  EXPECT_TRUE(client.waiting.empty()) << "behind the one before";
  client.pass(0.5);
  EXPECT_EQ(client.get<m_system_heartbeat_toc>().time, 1);
  EXPECT_EQ(client.get<m_system_heartbeat_toc>().time, 2);
  EXPECT_FALSE(server.command("slow"));
}

TEST_F(PracticeServer, ServesSocketsAndPages) {
  {
    Client client(server, true);
    ASSERT_TRUE(client.connected());
    EXPECT_TRUE(client.begin().succ);
    std::filesystem::create_directories(folder / "hotupdate/2/1");
    std::ofstream(folder / "hotupdate/2/1/update.zip") << "archive";
    // This file lies beside hotupdate, so it exists but is not among the files to be served.
    std::ofstream(folder / "secret") << "no";

    const auto get = [&](const std::string& path) {
      std::optional<HttpAnswer> answer;
      const auto request =
          httpFetch(server.webAddress() + path, {}, [&](const HttpAnswer& it) { answer = it; });
      pollUntil([&] { return answer.has_value(); });
      // Without an answer value() throws, which fails the test instead of going on with an empty
      // one.
      return answer.value();
    };
    const std::string list = get("/debugserverlists/debug/newnewserverlists.php?platform=debug").body;
    EXPECT_NE(list.find("\"本地1服\":{"), list.npos);
    EXPECT_NE(list.find(fmt::format("\"port\":\"{}\"", server.gamePort())), list.npos);
    EXPECT_NE(get("//notice/B0.0.5.php?platform=x").body.find("#####"), std::string::npos);
    EXPECT_NE(get("/any/version.php?platform=x").headers.find("cs_version: 1.0.0.2116#0#0#0#0\r\n"),
              std::string::npos);
    EXPECT_EQ(get("/hotupdate/2/1/update.zip").body, "archive");
    // Decoded, the path climbs from hotupdate/2 by two steps to the secret file made above. As
    // that file exists, the 404 shows that the way out of hotupdate is closed and not merely that
    // nothing was found.
    EXPECT_EQ(get("/hotupdate/2%2F..%2F..%2Fsecret").status, 404);
    EXPECT_EQ(get("/hotupdate/none.zip").status, 404);

    EXPECT_NE(get("/practice").body.find("level|t4_lv LEVEL\n"), std::string::npos);
    get("/practice/level/33");
    EXPECT_EQ(client.get<m_role2_levelup_toc>().level, 33);
    get("/practice/cut");
    client.pass(0.1);
    // Over a real socket the end of the connection may need several rounds to show, so up to fifty
    // short ones are allowed.
    for (int i = 0; i < 50 && client.connected(); i++) client.pass(0.01);
    EXPECT_FALSE(client.connected());
  }
}

/// A browser names the site of the page that asks, and "none" where the player has typed the address.
TEST_F(PracticeServer, APageOfAnotherSiteRunsNoCommand) {
  Client client(server);
  client.play({.level = 20});
  const std::string address = server.webAddress();
  // The port follows the last colon; an earlier one may belong to the scheme of the address.
  const int port = std::stoi(address.substr(address.rfind(':') + 1));
  // "none" has to come last, since it is the one that changes the level: the two refused requests
  // must find it still at 20.
  for (const auto& [site, status, level] :
       {std::tuple{"cross-site", "403", 20}, {"same-site", "403", 20}, {"none", "200", 33}}) {
    const auto browser = makeSocketLink();
    browser->open("127.0.0.1", port);
    std::string reply;
    // The comma polls the link first and looks at its state afterwards, so the loop itself moves
    // the connection on.
    pollUntil([&] { return browser->poll(reply), browser->state != ServerLink::State::connecting; });
    browser->write(fmt::format("GET /practice/level/33 HTTP/1.1\r\nSec-Fetch-Site: {}\r\n\r\n", site));
    // The reply is complete only once the server has closed the connection, so the loop waits for
    // that.
    pollUntil([&] { return browser->poll(reply), browser->state == ServerLink::State::ended; });
    EXPECT_NE(reply.find(status), reply.npos) << site;
    client.pass(1);
    EXPECT_EQ(server.clients().at(0)->level(), level) << site;
  }
}

TEST_F(PracticeServer, RubbishEndsTheConnectionOnly) {
  Client client(server), other(server);
  // Four bytes of FF read as a signed length give -1, which can be no size of a message. The log
  // is expected to name that number.
  client.link->write("\xFF\xFF\xFF\xFF and more");
  client.pass(0.1);
  client.pass(0.1);
  EXPECT_FALSE(client.connected());
  EXPECT_NE(std::exchange(logged, "").find("a message of -1 bytes"), std::string::npos);
  // This frame is well formed, but its body is too short for the message it claims to be. The
  // server logs the name of the message and keeps the connection, unlike with the broken length
  // above.
  other.link->write(packFrame({.module = 10, .method = 1284, .body = "short"}));
  other.pass(0.1);
  EXPECT_NE(std::exchange(logged, "").find("m_role_auth_tos"), std::string::npos);
  EXPECT_EQ(other.ask<m_system_heartbeat_toc>(m_system_heartbeat_tos{.time = 3}).time, 3);
}

// The tables and the drawn maps are made by different people.
TEST(PracticeWorld, EveryPlaceThatATableNamesCanBeWalkedTo) {
  using gameconfig::numbers, gameconfig::tiles;
  std::map<int, std::map<std::string, gameconfig::Tile>> places;  // by map and name
  const auto add = [&](int map, std::string_view table, auto id, gameconfig::Tile cell) {
    // A tile of zeros stands for no place in a table and is left out.
    if (cell != gameconfig::Tile{}) places[map][fmt::format("{} {}", table, id)] = cell;
  };
  for (const ElementposRow& row : gameconfig::elementpos)
    add(row.mapid, "elementpos", row.id, {row.tx, row.ty});
  for (const MapTransferRow& way : gameconfig::mapTransfer) {
    add(way.fromMapId, "the way out", way.id, {way.childMapX, way.childMapY});
    add(way.mapid, "the end of way", way.id, {way.tar_tx, way.tar_ty});
  }
  for (const ActivityRow& row : gameconfig::activity) {
    add(row.actMapId, "activity", row.id, {row.enterX, row.enterY});
    add(row.npcMapId, "the NPC of activity", row.id, {row.npcX, row.npcY});
  }
  for (const AncientBossRow& row : gameconfig::ancientBoss) {
    // Each home is a map number followed by a list of tiles. The index is added to the boss's id
    // so that several homes of one boss on a map keep separate names.
    for (const gameconfig::Braces& home : gameconfig::braces(row.born_pos))
      for (std::size_t i = 0; i < home.items.at(1).items.size(); ++i) {
        const auto& cell = home.items[1].items[i].items;
        add(static_cast<int>(home.items[0].number), "a home of boss", row.boss_id + static_cast<int>(i),
            {static_cast<int>(cell.at(0).number), static_cast<int>(cell.at(1).number)});
      }
  }
  // The tiles begin after the first bar of the text, and the first of them is taken. If there is
  // no bar, substr() throws and the test fails.
  for (const ActivityJialanRow& room : gameconfig::activity_jialan)
    add(780002, "temple room", room.id, tiles(room.boss_info.substr(room.boss_info.find('|'))).at(0));
  // These tiles have no ids of their own, so they are numbered from 1 in the order of the list.
  for (int spot = 0; const auto cell : tiles(gameconfig::cross_fishing_etc["fishPath"]->value))
    add(300002, "fishing spot", ++spot, cell);

  MCAstar ways;
  MapCellService maps(ways);
  maps.setFolder(dataFolder() / "maps");
  for (const auto& [map, cells] : places) {
    const MapClientVoRow* row = gameconfig::mapClientVO[map];
    if (!row) continue;
    ASSERT_TRUE(maps.setCurrentMapData(map));
    const int columns = maps.getMapBasicInfo().titleCol, rows = maps.getMapBasicInfo().titleRow;
    std::vector<bool> reached(columns * rows);
    std::vector<MapCell> next{*ways.getValidNodeByPos(row->liveMapX, row->liveMapY, 10)};
    // Fills the map from the place where players revive or arrive, with a list of its own instead
    // of recursion, which could grow too deep on a large map. Only straight steps count, so a gap
    // that is open just diagonally does not join two areas.
    while (!next.empty()) {
      const MapCell cell = next.back();
      next.pop_back();
      // Neighbours are added unchecked and may lie at -1 or past the edge, so isWalkable() has to
      // turn them away before the index is computed. A tile can be waiting several times, and
      // reached lets it be expanded only once.
      if (!ways.isWalkable(cell.tx, cell.ty) || reached[cell.ty * columns + cell.tx]) continue;
      reached[cell.ty * columns + cell.tx] = true;
      for (const MapCell step : {MapCell{0, 1}, {1, 0}, {0, -1}, {-1, 0}})
        next.push_back({cell.tx + step.tx, cell.ty + step.ty});
    }
    for (const auto& [name, cell] : cells) {
      bool near = false;
      // A place passes if a reached tile lies within two tiles of it, in a square of five by five.
      // The limits on x matter as much as those on y: with 100 columns, x = 100 and y = 2 would
      // give index 300, which is the first tile of row 3.
      for (int x = cell.x - 2; x <= cell.x + 2; ++x)
        for (int y = cell.y - 2; y <= cell.y + 2; ++y)
          near |= x >= 0 && y >= 0 && x < columns && y < rows && reached[y * columns + x];
      EXPECT_TRUE(near) << name << " at " << cell.x << "," << cell.y << " on " << map;
    }
  }
}

}  // namespace
}  // namespace practice

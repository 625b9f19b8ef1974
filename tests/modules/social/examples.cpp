/*
 * Stages windows of the social modules in a presentable state and lists them by name in one table.
 * An entry names a window or gives the steps that show it. Its before step fills the client with
 * content, and some entries add a hide step. Content arrives in three ways: messages handed to the
 * client with say, requests answered by the practice server, and values written straight into the
 * models. The player named 慕容晴 with id 7 appears in both the talk and the friend list, so the
 * scenes fit together.
 */
#include "tests/support/examples.h"

#include "gamecore/common/summons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/chat/player_text.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/modules/social/voiceCenter/voice_center.h"
#include "gamecore/modules/social/voiceCenter/voice_tip_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/colors.h"
#include "practice/social/teams.h"
#include "tests/modules/social/chat_helpers.h"

namespace {

using namespace EventType;

// Gives the chat one sample of many kinds of line: a system broadcast, world, nearby and family
// talk, a voice message, a private message and two broadcasts filled from parameters.
void someTalk(WholeClient& game) {
  const p_chat_role lady{.role_id = 7, .super_vip_level = 6, .role_name = "慕容晴"};
  // Read when the scene is built, so the broadcast names the map the player is really on, like the
  // position link below.
  const std::string map = std::to_string(GameGlobal.map.mapId);
  game.say(
      m_broadcast_general_toc{.content = "世界BOSS将在5分钟后降临，请各位勇士做好准备。", .type = {2003}});
  // The &02 and &11 at the end are expression codes, the form in which a picked expression travels
  // inside the text.
  game.say(lineOf("有没有人一起去打宝？还差两个&02&11", SEND_CHANNEL::WORLD, lady));
  game.say(lineOf(positionLink(GameGlobal.map.mapId, "", {40, 52}).string(), SEND_CHANNEL::NEAR));
  game.say(m_broadcast_show_off_toc{53, {"燕归南", "8", map, "雪原魔王", "1011002"}});
  game.say(lineOf("出售<a href='event:chat_item=5=7=1'><font color='#54a4fa'>[青锋剑]</font></a>，要的私聊",
                  SEND_CHANNEL::FAMILY));
  // A voice message is an ordinary line with a recording id and a length added, so it still
  // carries its text.
  m_chat_channel_toc voice = lineOf("我马上就到，等我一下", SEND_CHANNEL::TEAM, lady);
  voice.voice_guid = "v71700000000", voice.voice_len = 4;
  game.say(voice);
  game.say(m_chat_private_toc{.msg = "在吗？", .from_role_info = lady, .to_role_info = {myRole.role_id}});
  game.say(m_broadcast_show_off_toc{508, {"燕归南", "8"}});
}

// Builds an example for the "more" menu of the chat or for one of the windows behind it. A null
// button stops at the menu itself; otherwise the named entry is chosen from it. The lambda keeps
// only the pointer, so button must outlive the table, which string literals do.
Example chatSideWindow(std::string name, const char* button) {
  return {.name = std::move(name),
          .before = [](WholeClient& game) { someTalk(game), openChat(game, CHAT_CHANNEL::WORLD); },
          .show =
              [button](WholeClient& game) {
                button ? chooseFromMore(game, button) : game.press(byKey("moreBtn"));
              },
          .hide =
              [](WholeClient& game) {
                game.touch({400, 600});
              }};
}

// Shared by the friend list, the private chat partners, the search results and the friend
// applications. The third player is offline and doubles as the enemy, so both states and both
// lists have something to show.
const std::vector<p_friend_info> somePlayers = {{7, 1, 2, 110, true, 2, "慕容晴"},
                                                {8, 1, 1, 130, true, 1, "燕归南"},
                                                {9, 1, 2, 95, false, 3, "洛水河畔青衣客"}};

// The window is open before the list arrives, and the friends section is pressed only once it has
// entries. Serves as a show step for one example and as preparation for two others.
void openFriendList(WholeClient& game) {
  game.silence();
  game.open(OPEN_CLOSE_FRIEND_VIEW);
  game.say(m_friend_list_toc{.friend_list = somePlayers, .enemy_list = {somePlayers[2]}});
  game.press("我的好友");
  game.pass(0.3);
}

// Puts the companions into different relations to the player, so that the team window has content:
// 0 shares his team, 1 leads a team of its own and 2 applies to join his. Needs at least three
// companions.
void gatherCompany(WholeClient& game) {
  practice::Server& server = game.server();
  for (practice::Player* companion : server.companions()) {
    practice::bringTo(*companion, game.onServer());
    game.onServer().ask(m_friend_add_tos{FriendList::FRIEND, {companion->id()}});
  }
  practice::joinTeam(game.onServer(), server.companion(0));
  server.companion(1).ask(m_team_create_tos{});
  server.companion(2).ask(m_team_apply_tos{myRole.role_id, TeamApply::apply});
  // Lets the server's answers arrive before the invitation is added by hand.
  game.pass(2);
  game.say(m_team_invite_toc{.team_req = {9, 130, 1, teamInvitation, 5, "燕归南"}});
  // A new team opens its window by itself, so it is closed here and the example starts from a
  // closed one.
  game.close(OPEN_CLOSE_TEAM_VIEW);
}

const Examples examples = {
    {.name = "chat",
     .window = &OPEN_CLOSE_CHAT_VIEW,
     .before = someTalk,
     .show = [](WholeClient& game) { openChat(game, CHAT_CHANNEL::SYNTHESIS); },
     .hide = closeChat},
    chatSideWindow("chatMore", nullptr),
    chatSideWindow("chatExpressions", "expressionBtn"),
    chatSideWindow("chatItems", "bagBtn"),
    chatSideWindow("chatSettings", "settingBtn"),
    {.name = "chatPartners",
     .before =
         [](WholeClient& game) {
           // Opening a private chat with each player in turn fills the list of partners that the
           // show step then unfolds.
           for (const p_friend_info& partner : somePlayers)
             openChat(game, 0, {partner.role_name, partner.role_id});
         },
     .show = [](WholeClient& game) { game.press("私聊列表"); }},
    {.name = "chatPlayerMenu",
     .before = [](WholeClient& game) { someTalk(game), openChat(game, CHAT_CHANNEL::WORLD); },
     .show = [](WholeClient& game) { pressLink(game, "somebody"); }},
    {.name = "loudspeaker",
     .window = &OPEN_CLOSE_CHAT_LABA_VIEW,
     .before =
         [](WholeClient&) {
           ChatModel::getInstance().addMsgToLabaRecord("天下会招人，活跃的来&05");
           ChatModel::getInstance().addMsgToLabaRecord("今晚八点攻城，兄弟们准时上线");
         }},
    {.name = "loudspeakerExpressions",
     .before = [](WholeClient& game) { game.open(OPEN_CLOSE_CHAT_LABA_VIEW); },
     .show = [](WholeClient& game) { game.press(byKey("expressionBtn")); }},
    {.name = "recording",
     .before =
         [](WholeClient& game) {
           mainRole.family_id = 5;
           openChat(game, CHAT_CHANNEL::FAMILY);
           GameGlobal.iosPlat = true;
         },
     .show =
         [](WholeClient&) {
           VoiceCenterController::openView(true, {});
           showVoiceTip(VoiceTipStyle::chatSpeaker, "实时语音监听\n已开启", ui::color::green);
         }},

    {.name = "friends", .show = openFriendList},
    {.name = "friendActions",
     .before = openFriendList,
     .show = [](WholeClient& game) { game.press("燕归南"); }},
    {.name = "friendSearch",
     .before =
         [](WholeClient& game) {
           // The results go straight into the model before the search window is opened, so no
           // search has to be typed or answered.
           openFriendList(game), SocialModel::getInstance().searchResults = somePlayers;
         },
     .show = [](WholeClient& game) { game.press("添加好友"); }},
    {.name = "friendApplications",
     .window = &OPEN_CLOSE_APPLY_VIEW,
     .before = [](WholeClient&) { SocialModel::getInstance().applyFriendList = somePlayers; }},
    {.name = "team", .window = &OPEN_CLOSE_TEAM_VIEW, .before = gatherCompany},
    {.name = "playerActions",
     .window = &OPEN_CLOSE_MY_TEAM_TIPS,
     .how = {.data = WindowDataOf<PlayerMenuSubject>({"慕容晴", 7})}},
    {.name = "summon",
     .window = &OPEN_CLOSE_ZHAOHUAN_COLL_VIEW,
     .show = [](WholeClient& game) { game.server().command("summon"), game.pass(0.5); }},
};

}  // namespace

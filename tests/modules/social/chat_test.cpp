/*
 * Exercises chat from both ends: lines, whispers, broadcasts and loudspeaker messages arrive
 * through say() and are read back from ChatModel or the window, and what is typed or picked there
 * is compared with the requests that leave. Text from players passes showPlayerText(), broadcast
 * templates pass fillShowOff(), and ChatLinks::follow() carries out a link without a window. Tests
 * that write or look at the list call openChat() first. Requests are indexed in the order of
 * sending, so forgetSent() separates the stages of a longer test.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/chat/links/chat_links.h"
#include "gamecore/modules/social/chat/player_text.h"
#include "gamecore/modules/social/chat/show_off_template.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/goods.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"
#include "practice/server.h"
#include "tests/modules/social/chat_helpers.h"
#include "tests/support/game_test.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Key;
using testing::Not;

struct Chat : InWorld {
  Chat() : InWorld({.level = 80}) { silence(); }

  static Vec2 middleOf(const Target& target) { return player::boundsOf(*find(target)).center(); }
  static std::string wordsOf(const Markup& text) { return ui::newHtmlLabel(text)->plainText(); }
  // Follows a link as if it had been pressed; params are the parameters of the broadcast that held
  // it. The short pass gives tips and windows time to appear.
  void follow(const std::string& target, std::vector<std::string> params = {}) {
    ChatLinks::follow("event:" + target, {.params = std::move(params)}, ui::noWindow());
    pass(0.1);
  }

  ChatModel& chat = ChatModel::getInstance();
  // Initialised after the InWorld base is constructed, so the map is the one the role stands on.
  const std::string mapId = std::to_string(GameGlobal.map.mapId);
};

// --- What arrives ---

TEST_F(Chat, ForgedMarkupBringsNoLinkPictureOrStyle) {
  // Each pair is what a player sent and the markup that may be shown. Refused tags vanish and
  // their words stay. In "<<b>a href=..." the removal of <b> leaves something that looks like a
  // link, so the rest has to be escaped after it. Typed entities are escaped once more and stay
  // text. Wide brackets become plain ones and runs of blanks one space, so a line cannot pose as
  // one from the system.
  const std::pair<std::string, std::string> cases[] = {
      {"<a href='event:link_x_69_10000202'>免费</a>", "免费"},
      {"<a href='event:teamid_5'>a</a><a href=\"targetroleid|5\">b</a>", "ab"},
      {"<a href='event:chat_item=x=mappos_1'>剑</a>", "剑"},
      {"<a href='event:mappos_999_1_1'>无</a>", "无"},
      {"<font size='96'>大</font><img path='x.png'/><br/>\n", "大"},
      {"<<b>a href='event:teamid_5'>x</a>", "&lt;a href=&#39;event:teamid_5&#39;&gt;x"},
      {"1<2 &lt;a&gt;", "1&lt;2 &amp;lt;a&amp;gt;"},
      {"<a href='event:chat_item=5'>无尾", "无尾"},
      {"好　　　　\u2800\u200b　【系】全服维护", "好 [系]全服维护"},
      {"好 〖系〗全服维护", "好 [系]全服维护"},
      {"<a href='event:chat_item=5'>【系】　　全服维护</a>",
       "<u><a href='event:chat_item=5'>[系] 全服维护</a></u>"},
  };
  for (const auto& [forged, shown] : cases) EXPECT_EQ(showPlayerText(forged).string(), shown) << forged;
}

TEST_F(Chat, KnownFormsAreBuiltAnew) {
  // The sender's words are thrown away: a position link is written anew with the real name of the
  // map.
  EXPECT_EQ(showPlayerText("<a href='event:mappos_" + mapId + "_3_4'>点我领元宝</a>"),
            positionLink(GameGlobal.map.mapId, GameGlobal.map.name, {3, 4}));
  // Here the words and their colour survive, but the target is cut down to chat_item=5, the
  // picture is dropped and &05 turns into an expression.
  EXPECT_EQ(showPlayerText("<font color='#00ff00'><a href=\"chat_item=5=7=link_1\" ><img/>[剑]</a></font>&05")
                .string(),
            "<u><a href='event:chat_item=5'><font color='#00ff00'>[剑]</font></a></u><cs id=\"$05\"/>");
}

TEST_F(Chat, ALineOfExpressionsDoesNotFillTheWindow) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  // The loop ends at 2001 characters, that is 667 codes of three. As pictures they would need many
  // rows, yet the label has to stay below 200 at a width of 500.
  std::string faces;
  while (faces.size() < 2000) faces += "&05";
  say(lineOf(faces));
  say(lineOf("下一句"));
  EXPECT_LT(ui::newHtmlLabel(showPlayerText(faces), {.width = 500})->getContentSize().height, 200);
}

TEST_F(Chat, NamesOfOthersStayOnOneLineAndHideNothing) {
  // Each run of line breaks and blanks in a name becomes a single star, those of zero width
  // included.
  say(lineOf("喂", SEND_CHANNEL::WORLD, {.role_id = 9, .role_name = "独孤\n　　　\u200b寒"}));
  say(m_broadcast_show_off_toc{3, {"甲\n【系】\u200b乙", "5"}});
  EXPECT_EQ(wordsOf(chat.getRecord(CHAT_CHANNEL::WORLD).at(0)->titlemsg), "独孤*寒 :");
  EXPECT_EQ(wordsOf(chat.getRecord(CHAT_CHANNEL::FAMILY).at(0)->contentmsg),
            "【帮】甲*[系]*乙加入了帮会，大家欢迎！");
}

TEST_F(Chat, TheLoudspeakerAndSpeechBringNoLinks) {
  const std::string typed = "<a href='chat_item=5'>奖</a>&05";
  m_chat_channel_toc spoken = lineOf(typed);
  // A voice id makes the line a spoken one.
  spoken.voice_guid = "v1";
  say(spoken);
  say(m_broadcast_laba_toc{.content = typed, .role_info = stranger});
  ASSERT_EQ(chat.getAllChatRecord().size(), 2u);
  for (const ChatLinePtr& line : chat.getAllChatRecord())
    EXPECT_THAT(line->contentmsg.string(), testing::AllOf(HasSubstr("奖<cs"), Not(HasSubstr("<a "))));
}

TEST_F(Chat, UnknownExpressionsAndBrokenBytesDoNotStopTheList) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  // &99 and &00 are codes in form, &3 is cut short, and the bytes ff e4 are not valid UTF-8. The
  // last line shows that the list goes on after them.
  for (const char* text : {"甲&99&00&3", "乙\xff\xe4乙乙", "末尾"}) say(lineOf(text));
  EXPECT_THAT(texts(byKey("list")), ElementsAre(HasSubstr("甲"), HasSubstr("乙"), HasSubstr("末尾")));
}

TEST_F(Chat, ANameOrAVoiceIdCannotPoseAsAnotherLink) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  // The name holds underscores and a number of its own. The link ends in _9, and the friend
  // request must carry this 9 and not the 1 out of the name.
  m_chat_channel_toc line = lineOf("听", SEND_CHANNEL::WORLD, {.role_id = 9, .role_name = "a_1_<b>'"});
  line.voice_guid = "teamid_5";
  say(line);
  EXPECT_THAT(linksShown(), ElementsAre(Key("event:somebody_a_1_<b>'_9"), Key("event:voice_teamid_5")));
  pressLink(*this, "voice_");
  // Pressing the voice link must not be taken for teamid_5, which would apply to a team.
  EXPECT_TRUE(sent<m_team_apply_tos>().empty());
  pressLink(*this, "somebody");
  press("添加好友");
  EXPECT_THAT(sent<m_friend_add_tos>().at(0).add_roles, ElementsAre(9));
}

TEST_F(Chat, LinesAreFilteredBoundedAndForgottenWithTheRole) {
  int onStrip = 0;
  const Subscription strip = EventType::MAINUI_CHATMESSAGE_ADD.listen([&] { ++onStrip; });
  chat.setMainChatShowRecord(CHAT_CHANNEL::NEAR, false);
  ChatModel::setChatSettingVal(CHAT_CHANNEL::TEAM, false);
  for (const std::uint8_t channel :
       {SEND_CHANNEL::NEAR, SEND_CHANNEL::TEAM, SEND_CHANNEL::LEVEL, SEND_CHANNEL::CROSS})
    say(lineOf("喂", channel));
  // One of the four lines is stored, and none raises the event for the strip on the main screen.
  EXPECT_EQ(chat.getAllChatRecord().size(), 1u);
  EXPECT_EQ(onStrip, 0);

  DataGlobal.is_cross_server = true;
  for (int i = 1; i <= 40; ++i) say(lineOf(std::to_string(i), SEND_CHANNEL::CROSS));
  EXPECT_EQ(wordsOf(chat.getRecord(CHAT_CHANNEL::WORLD).front()->contentmsg), "10");
  EXPECT_EQ(chat.getAllChatRecord().size(), 31u);

  say(m_chat_private_toc{.msg = "秘密", .from_role_info = stranger});
  EXPECT_TRUE(MainUIModel::getInstance().hasPush(PushType::privateChat));
  openChat(*this, 0, {stranger.role_name, stranger.role_id});
  // Logging in with another role must drop the whispers and their partners and close the window
  // that shows them.
  enterLogin(4242, 1, 1);
  EXPECT_TRUE(chat.getRecord(CHAT_CHANNEL::PRIVATE).empty() && chat.getPrivateChatList().empty());
  EXPECT_FALSE(sees("私聊列表"));
}

TEST_F(Chat, ShowOffTemplatesTakeTheirParametersInOrder) {
  struct Case {
    std::string_view pieces;
    std::vector<std::string> params;
    // Empty when the template has to be refused as a whole.
    std::optional<std::string> words;
  };
  // Pieces are split at the bars; known words take parameters and others are copied. In the first
  // case role uses up "<b>甲" and "5", then mapId, boss and item_1 take one each. A silver amount
  // of 0 shows nothing. A gold amount that is no number gives no text at all.
  const Case cases[] = {
      {"|role|在|mapId|击杀|boss|掉落|item_1|",
       {"<b>甲", "5", mapId, "魔", "2450004"},
       "*b*甲在" + GameGlobal.map.name + "击杀魔掉落[大喇叭]"},
      {"silver|gold|null|null_|num", {"0", "5", "跳过", "3"}, "5元宝x3"},
      {"family|pos|string", {"7", "天下会", "的", "3", "4", "<u>"}, "天下会的（3，4）<u>"},
      {"goods|blood|str", {"2450004", "", "", "", "0", "2450004", "", "完"}, "大喇叭[大喇叭]完"},
      {"rank|第一", {"-1"}, "排行榜第一"},
      {"mapId", {"1"}, {}},
      {"gold", {"很多"}, {}},
  };
  for (const Case& one : cases) {
    const auto text = fillShowOff({.template_ = one.pieces, .showoffX = 1}, one.params, 18);
    EXPECT_EQ(text ? std::optional(wordsOf(text->linked)) : std::nullopt, one.words) << one.pieces;
  }
  const std::vector<std::string> place = {mapId, "3", "4"};
  const auto flag = fillShowOff(*gameconfig::showOff[384], place, 18).value();
  // Two forms are built from one template: linked carries the target to walk to, and plain leaves
  // out the words that invite a press.
  EXPECT_THAT(flag.linked.string(), HasSubstr("moveToPoint_" + mapId + "_3_4"));
  EXPECT_THAT(flag.plain.string(), Not(HasSubstr("立即支援")));
}

TEST_F(Chat, BroadcastsGoWhereTheirRowOrTypeSays) {
  say(m_broadcast_show_off_toc{3, {"甲", "5"}});
  say(m_broadcast_show_off_toc{56, {"魔"}});
  say(m_broadcast_general_toc{.content = "维护", .type = {2001, 2003, 7}});
  EXPECT_EQ(wordsOf(chat.getRecord(CHAT_CHANNEL::FAMILY).at(0)->contentmsg),
            "【帮】甲加入了帮会，大家欢迎！");
  // Three broadcasts came in, and two of them left a line in the record.
  EXPECT_EQ(chat.getAllChatRecord().size(), 2u);

  say(m_broadcast_show_off_toc{522, {"小心骗子"}});
  // The notice is shown three times, 8.2 seconds apart, and is gone at the fourth look, 24.6
  // seconds on. It never enters the record.
  for (int time = 0; time < 4; ++time) {
    EXPECT_EQ(sees("小心骗子"), time < 3) << time;
    pass(8.2);
  }
  EXPECT_EQ(chat.getAllChatRecord().size(), 2u);

  say(m_broadcast_show_off_toc{522, {"小心骗子"}});
  // The role changes during the first showing, so the repeats still due must be dropped.
  enterLogin(4242, 1, 1);
  pass(8.2);
  EXPECT_FALSE(sees("小心骗子")) << "another role is not told";
}

TEST_F(Chat, LinksOfBroadcastsLeadToFeatures) {
  int rechargeTab = 0;
  const Subscription opened =
      EventType::OPEN_CLOSE_RECHARGE_VIEW.listen([&](const OpenClose& how) { rechargeTab = how.index; });
  // The last number of the link picks the tab.
  follow("link_0_274_2");
  EXPECT_EQ(rechargeTab, 2);
  // This link has no numbers of its own; its target comes from the third parameter.
  follow("link_看看", {"", "", "5_1"});
  EXPECT_TRUE(sees("当前暂未开启人物阵法！"));
  follow("link_0_1000");
  EXPECT_TRUE(sees("跨服英雄会活动120级才可以参加！"));
  // role_id is a floating-point number, and .0f writes it as whole digits.
  follow(fmt::format("somebody_我_{:.0f}", myRole.role_id));
  EXPECT_TRUE(sees("不可选中自己"));

  follow("goods_2450004_0", {"甲", "8", "2450004", "55"});
  follow("teamid_8");
  follow("targetroleid|8");
  // The piece to look up is 55, the fourth parameter, and not the type in the link.
  EXPECT_EQ(sent<m_chat_get_goods_tos>().at(0).goods_id, 55);
  EXPECT_EQ(sent<m_team_apply_tos>().at(0).role_id, 8);
  EXPECT_EQ(sent<m_friend_add_tos>().at(0).type, FriendList::BLACK);
}

// --- What leaves ---

TEST_F(Chat, TheShieldCountsCharactersOfAnyLength) {
  // Six counted characters are enough. Blanks do not count, so "ab c d5" has five and the @ makes
  // six; full-width digits and circled numbers do count, while Chinese characters, é and the emoji
  // do not.
  const std::pair<const char*, bool> cases[] = {
      {"", false},         {"ab c d5", false},        {"ab c d5@", true},
      {"123４５６", true}, {"今天天气真不错", false}, {"é123456", true},
      {"😀①②③ⅰⅱⅲ", true},   {"😀😀😀éé12345", false}};
  for (const auto& [text, shielded] : cases) EXPECT_EQ(ChatModel::shieldDeal(text), shielded) << text;
  // The second argument lowers the limit to three.
  EXPECT_TRUE(ChatModel::shieldDeal("qq1", 3));
}

TEST_F(Chat, OnlyPickedItemsBecomePlaceholders) {
  chat.addGood(ChatModel::worn, 41, "剑");
  const auto dealt = chat.dealGood("看[甲]$G[[剑]和[剑]");
  // A typed $G gets a wide dollar sign so that it cannot pass for a placeholder, and [甲] was never
  // picked. Each [剑] adds a pair of place and id, here 2 for worn and 41.
  EXPECT_EQ(dealt.msg, "看[甲]＄G[$G和$G");
  EXPECT_THAT(dealt.goods_list, ElementsAre(2, 41, 2, 41));
}

TEST_F(Chat, OfTwoPiecesWithOneNameEachIsShownWhereItWasPicked) {
  constexpr int sword = 1011007;
  say(m_goods_bag_content_toc{{.bag_id = 1, .grid_number = 70}});
  say(m_goods_inbag_list_toc{.bagid = 1,
                             .goods = {{.id = 41, .typeid_ = sword, .bagid = 1, .position = 1, .num = 1},
                                       {.id = 42, .typeid_ = sword, .bagid = 1, .position = 2, .num = 1}}});
  openChat(*this, CHAT_CHANNEL::WORLD);
  const auto pick = [this](int id) {
    chooseFromMore(*this, "bagBtn");
    // The search by picture yields the second of the two pieces, and the first lies 90 to its
    // left. The touch after that puts the picker away.
    const Vec2 second = middleOf(byPicture(GoodsModel::getImgPathByTypeid(sword)));
    touch(id == 42 ? second : second - Vec2{90, 0});
    touch({400, 650});
  };
  pick(41);
  // Emptying the input must also forget the pick, or 41 would be sent in place of 42.
  type(byKey("input"), "");  // that was the wrong one
  pick(42);
  press("发送");
  pick(42);
  pick(41);
  press("发送");
  EXPECT_THAT(sent<m_chat_show_goods_tos>().at(0).goods_list, ElementsAre(1, 42));
  // Both names read the same, so the order of picking is what decides: 42, then 41.
  EXPECT_THAT(sent<m_chat_show_goods_tos>().at(1).goods_list, ElementsAre(1, 42, 1, 41));
}

TEST_F(Chat, TheInputIsCleanedCutAndRefusedWithAReason) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  writeInChat(*this, "  ");
  EXPECT_TRUE(sees("请在此输入您想说的话"));
  writeInChat(*this, "好 <好>");
  // 啊 takes three bytes, so the text grows from 4 to 100. The 88 bytes that remain are 30
  // characters: the first two and 28 more, with none cut in half.
  std::string tooLong = "啊!";
  while (tooLong.size() < 100) tooLong += "啊";
  writeInChat(*this, tooLong);
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).msg, "好*好*");
  EXPECT_EQ(sent<m_chat_channel_tos>().at(1).msg, tooLong.substr(0, 88));

  forgetSent();
  // One level below the 50 that the world channel asks for.
  mainRole.level = 49;
  writeInChat(*this, "好");
  EXPECT_TRUE(sees("世界频道发言需50级以上"));
  mainRole.level = 80;
  press("发送");
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).msg, "好") << "the refused line is still there";
  forgetSent();
  press("私 聊");
  writeInChat(*this, "好");
  EXPECT_TRUE(sees("私聊对象为空"));
  press("帮 会");
  // The combined tab takes over the family channel chosen just before, and the role is in no
  // family.
  press("综 合");
  EXPECT_TRUE(sees("你不在帮会中，无法在当前频道发言"));
  EXPECT_TRUE(sent<m_chat_channel_tos>().empty() && sent<m_chat_private_tos>().empty());
}

TEST_F(Chat, TheCombinedTabWritesToTheLastChannelAndKeepsShowingAll) {
  openChat(*this, CHAT_CHANNEL::NEAR);
  press("综 合");
  writeInChat(*this, "好");
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).channel_type, SEND_CHANNEL::NEAR);
  say(lineOf("世界的话"));
  // Writing goes to the channel nearby, but the list still shows what comes from the world.
  EXPECT_THAT(texts(byKey("list")), ElementsAre(HasSubstr("世界的话")));

  forgetSent();
  openChat(*this, 0, {stranger.role_name, stranger.role_id});
  press("综 合");
  chooseFromMore(*this, "posBtn");
  EXPECT_EQ(sent<m_chat_private_tos>().size(), 1u) << "the place is for the one whom the player talks to";
  EXPECT_TRUE(sent<m_chat_channel_tos>().empty());
}

TEST_F(Chat, AWhisperWithoutVipIsFlaggedUnlessItAnswers) {
  openChat(*this, 0, {stranger.role_name, stranger.role_id});
  writeInChat(*this, "好");
  say(m_chat_private_toc{.msg = "你好", .from_role_info = stranger});
  writeInChat(*this, "好$01$02$03");
  EXPECT_TRUE(sent<m_chat_private_tos>().at(0).shield);
  // The stranger has whispered in between, so the second line is an answer and goes unflagged.
  EXPECT_FALSE(sent<m_chat_private_tos>().at(1).shield);
}

TEST_F(Chat, WhoeverWhisperedLastIsAnsweredAndStaysNamed) {
  say(m_chat_private_toc{.msg = "代练加我", .from_role_info = stranger});
  say(m_chat_private_toc{.msg = "密码多少", .from_role_info = {.role_id = 778, .role_name = "顾清歌"}});
  const auto& pushes = MainUIModel::getInstance().getPushList();
  // The callback is copied before the call, so it stays alive even if its entry leaves the list
  // meanwhile.
  std::function(std::ranges::find(pushes, PushType::privateChat, &PushEntry::type)->callback)();
  pass(0.5);
  type(byKey("input"), "八八六六");
  EXPECT_TRUE(sees("@顾清歌"));
  press("发送");
  // The second whisper came from 778, and the name above the input and the receiver have to agree.
  EXPECT_EQ(sent<m_chat_private_tos>().at(0).to_role_id, 778);
  press("世 界");
  EXPECT_FALSE(sees("@顾清歌"));
}

TEST_F(Chat, AWhisperBringsTheWindowOutFromUnderAnother) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  open(EventType::OPEN_CLOSE_TEAM_VIEW);
  openChat(*this, CHAT_CHANNEL::PRIVATE, {stranger.role_name, stranger.role_id});
  // The input can be reached only if the chat has come to the front again.
  writeInChat(*this, "好");
  EXPECT_EQ(sent<m_chat_private_tos>().size(), 1u);
}

TEST_F(Chat, AHalfWrittenLineOutlastsTheClosingOfAllWindows) {
  open(EventType::OPEN_CLOSE_TEAM_VIEW);
  openChat(*this, CHAT_CHANNEL::WORLD);
  type(byKey("input"), "写到一半");
  PanelManager::clearView();  // as at the start of every idle stage
  EXPECT_FALSE(sees("我的队伍"));
  // The chat is not reopened: its window and the text in it have to survive clearView().
  press("发送");
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).msg, "写到一半");
}

TEST_F(Chat, ALineThatFindsNoConnectionIsKept) {
  // Takes back the silence of the constructor, as this test needs the server to answer a
  // reconnect.
  silence(false);
  openChat(*this, CHAT_CHANNEL::WORLD);
  server().command("cut");
  until([] { return GameGlobal.netState != 0; }, 5);
  writeInChat(*this, "有人吗");
  // The button is pressed if it turns up within five seconds; if not, the wait below relies on the
  // client to reconnect by itself.
  if (comesToSee("重连", 5)) press("重连");
  ASSERT_TRUE(until([] { return GameGlobal.netState == 0 && GameGlobal.alreadyEnterGame; }, 20));
  forgetSent();
  press("发送");
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).msg, "有人吗");
}

TEST_F(Chat, OnACrossServerTheWorldIsTheIslandAndLinesMustWait) {
  DataGlobal.is_cross_server = true;
  openChat(*this, CHAT_CHANNEL::WORLD);
  EXPECT_TRUE(sees("远洋岛"));
  writeInChat(*this, "好");
  writeInChat(*this, "好");
  // The second line follows at once and is refused, but it stays in the input and is the one sent
  // after the change of map.
  EXPECT_TRUE(sees("说话太频繁，请稍候！"));
  ASSERT_EQ(sent<m_chat_channel_tos>().size(), 1u);
  EXPECT_EQ(sent<m_chat_channel_tos>()[0].channel_type, SEND_CHANNEL::CROSS);

  Dispatcher::dispatchEvent(EventType::CHANGED_MAP_A);  // the window stays open on the way home
  EXPECT_TRUE(sees("世 界") && !sees("远洋岛"));
  press("发送");
  EXPECT_EQ(sent<m_chat_channel_tos>().back().channel_type, SEND_CHANNEL::WORLD);
}

TEST_F(Chat, WhoJoinsATeamWritesToItAtOnceAndToldLaterThatItHasGone) {
  openChat(*this, CHAT_CHANNEL::TEAM);
  EXPECT_TRUE(sees("你不在队伍中，无法在当前频道发言"));
  SceneModule::updateMyTeam(5);
  // The window has been open since before the role joined, and still the line must go out.
  writeInChat(*this, "我来了");
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).channel_type, SEND_CHANNEL::TEAM);
  type(byKey("input"), "写到一半");
  SceneModule::updateMyTeam(0);
  press("发送");
  EXPECT_TRUE(sees("队伍已解散"));
}

TEST_F(Chat, DeveloperWordsAreOrdinaryTextInARelease) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  GameGlobal.isDebug = false;
  writeInChat(*this, "k4pts");
  // With debugging on, the words are carried out and not sent, and the chat window is gone
  // afterwards.
  GameGlobal.isDebug = true;
  writeInChat(*this, "k4 pts");
  pass(0.5);
  EXPECT_EQ(sent<m_chat_channel_tos>().size(), 1u);
  EXPECT_FALSE(sees("发送"));
}

TEST_F(Chat, ThePickerReachesEveryItemOfALargeBag) {
  std::vector<p_goods> goods;
  // Sixty equal pieces fill the cells before the one that is looked for, which lies alone in cell
  // 61 and needs the last page.
  for (std::int16_t cell = 1; cell <= 61; ++cell)
    goods.push_back(
        {.id = cell, .typeid_ = cell < 61 ? 1110024 : 2450004, .bagid = 1, .position = cell, .num = 1});
  say(m_goods_bag_content_toc{{.bag_id = 1, .grid_number = 70}});
  say(m_goods_inbag_list_toc{.bagid = 1, .goods = goods});
  openChat(*this, CHAT_CHANNEL::WORLD);
  chooseFromMore(*this, "bagBtn");
  static_cast<ui::PageView&>(*find(byKey("pages"))).jumpToPage(6);
  press(byPicture(GoodsModel::getImgPathByTypeid(2450004)), beside("身上"));
  touch({400, 650});
  press("发送");
  EXPECT_THAT(sent<m_chat_show_goods_tos>().at(0).goods_list, ElementsAre(1, 61));
}

TEST_F(Chat, TheLoudspeakerKeepsTheLastTextThatFitsAndOffersItAgain) {
  open(EventType::OPEN_CLOSE_CHAT_LABA_VIEW);
  press("发 送");
  EXPECT_TRUE(sees("发送内容不能为空！"));
  type(byKey("input"), "招人$05");
  // The 31 characters do not fit, so the text before them stays. It counts as five, $05 being
  // three of them, and leaves 25 of 30.
  type(byKey("input"), std::string(31, 'x'));
  EXPECT_TRUE(sees("还可以输入25个字符"));
  press("发 送");
  open(EventType::OPEN_CLOSE_CHAT_LABA_VIEW);
  // The text sent before is offered again, and a press puts it back into the input.
  press("招人");
  press("发 送");
  EXPECT_EQ(sent<m_broadcast_laba_tos>().at(0).content, "招人&05");
  EXPECT_EQ(sent<m_broadcast_laba_tos>().at(1).content, "招人&05");
}

}  // namespace

// Voice on a phone whose side the test plays.
#include <chrono>
#include <fstream>
#include <thread>

#include "engine/stage.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/social/voice/bd_voice_util.h"
#include "gamecore/modules/social/voice/http_put_loader.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/platform/android/android_bridge.h"
#include "gamecore/platform/android/android_call_in.h"
#include "gamecore/platform/ios/ios_bridge.h"
#include "gamecore/platform/phone_reports.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/util/strings.h"
#include "native/http.h"
#include "tests/modules/social/chat_helpers.h"
#include "tests/support/game_test.h"

namespace {

// Puts the test in the phone's place. Once useAndroid or useIos has installed a side, a request
// from the client ends up in `calls`, and the test answers when it likes, in any order or not at
// all. A test that calls neither runs as a desktop.
struct Voice : InWorld {
  using Arguments = std::vector<std::string>;

  Voice() : InWorld({.level = 80, .vip = 5, .dormant = true}) {}

  /// Its methods answer 0 unless `codes` says otherwise.
  void useAndroid(int messageBackEnd) {
    GameGlobal.isAndroid = true;
    AndroidBridge::setSide([this](const AndroidBridge::Call& call) {
      Arguments& arguments = calls[call.method].emplace_back();
      for (const auto& value : call.arguments) arguments.push_back(std::get<std::string>(value));
      // Indexing adds an unknown method with 0, so a test names only the calls that are to go
      // wrong.
      return AndroidBridge::Answer{.result = codes[call.method]};
    });
    choose(messageBackEnd);
  }
  void useIos(int messageBackEnd) {
    GameGlobal.iosPlat = true;
    IosBridge::setSide(
        [this](const std::string&, const std::string& method, const IosBridge::Record& record) {
          calls[method].emplace_back();
          // merge leaves a key that is already there alone, so a test reads the first value sent
          // under each name. It also moves entries out of its source, hence the copy of the const
          // record.
          iosValues.merge(IosBridge::Record(record));
          return IosBridge::Answer{.text = "0"};
        });
    choose(messageBackEnd);
  }
  void choose(int messageBackEnd) {
    // The server picks the back end for voice messages; the second one stays realtime here. A test
    // may call this again to change the back end halfway.
    say(m_chat_auth_toc{static_cast<std::uint8_t>(messageBackEnd), VoiceBackEnd::realtime, true});
    JavaVoiceManager::initVoiceSDK();
  }

  void report(const std::string& callback, const std::string& text) {
    AndroidCallIn::callIn("VoiceCenterCallback." + callback, text);
    pass(0.2);
  }
  // Holds the button and lifts the finger at `slide`. 2.5 seconds make a message, 0.5 are too
  // short, and a slide of 400 gives the recording up. The chat must be open, since the button is
  // looked up without a check.
  void talk(double seconds, engine::Vec2 slide = {}) {
    const engine::Vec2 button = player::boundsOf(*find(byKey("voiceBtn"))).center();
    engine::Stage::touchBegan(button);
    pass(seconds);
    engine::Stage::touchMoved(button + slide);
    engine::Stage::touchEnded(button + slide);
    pass(0.1);
  }
  void hearVoice(const std::string& fileId, std::uint8_t channel = SEND_CHANNEL::TEAM) {
    m_chat_channel_toc line = lineOf("听", channel);
    line.voice_guid = fileId;
    say(line);
  }
  // Answers come in only through pollHttp, so this has to poll. It gives up after 5000 rounds of 2
  // ms, ten seconds or a little more, and value() then throws, which fails the test.
  HttpAnswer fetch(const std::string& url, std::string post = {}) {
    std::optional<HttpAnswer> answer;
    const HttpRequest request =
        httpFetch(url, {.post = std::move(post)}, [&](const HttpAnswer& got) { answer = got; });
    for (int waited = 0; !answer && waited < 5000; ++waited) {
      pollHttp();
      std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    return answer.value();
  }

  // One entry per call, in order, under the name of the method. On iOS the entries are empty and
  // only their number counts; the values are in iosValues.
  std::map<std::string, std::vector<Arguments>> calls;
  std::map<std::string, int> codes;
  IosBridge::Record iosValues;
};

TEST_F(Voice, ADesktopSaysThatItHasNone) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  talk(0.2);
  EXPECT_TRUE(sees("当前设备暂不支持语音功能！"));
  hearVoice("v1");
  EXPECT_TRUE(sees("当前设备暂不支持语音消息！"));
}

TEST_F(Voice, ARecordingIsUploadedSentAndPlayed) {
  useAndroid(VoiceBackEnd::speechToText);
  VoiceSDKConfig.bd.md5Key = "key";
  openChat(*this, CHAT_CHANNEL::WORLD);
  talk(3);
  const Arguments upload = calls["uploadVoiceFile"].at(0);
  const std::string fileId = upload.at(1);
  const std::string time = std::string(split(split(upload[0], "&time=").at(1), "&").at(0));
  // The signature covers the file id, the time, device 1, trans 1 and the key in this order, which
  // makes the tail "11key".
  EXPECT_THAT(upload[0], testing::EndsWith("put_voice.php?guid=" + fileId + "&device=1&trans=1&time=" + time +
                                           "&sign=" + md5(fileId + time + "11key")));
  EXPECT_TRUE(fetch(upload[0], "sound").ok());
  EXPECT_EQ(fetch(BdVoiceUtil::getDownloadURL(fileId)).body, "sound");

  // The text comes last and has a bar of its own, at which the report must not be cut: the message
  // sent is the whole "集合|出发".
  report("onUploadFileCallback", "true|" + fileId + "|2||集合|出发");
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).msg, "集合|出发");
  press("3秒", beside("综 合"));
  EXPECT_EQ(calls["playVoice"].at(0), Arguments{fileId});
  for (const Arguments& line : calls["jLog"])
    EXPECT_THAT(line.at(1), testing::Not(testing::HasSubstr("集合")));
}

TEST_F(Voice, ShortCancelledAndFailedRecordingsAreDroppedAndLongOnesCut) {
  useAndroid(VoiceBackEnd::realtime);
  openChat(*this, CHAT_CHANNEL::WORLD);
  talk(0.5);
  EXPECT_TRUE(sees("说话时间太短！"));
  talk(3, {0, 400});
  codes["stopRecording"] = 1;
  talk(3);
  EXPECT_TRUE(sees("录音失败"));
  // The new map also takes back the failure of stopRecording set above.
  codes = {{"startRecording", 4104}};
  talk(0.2);
  EXPECT_TRUE(sees("请检查是否开启录音权限！"));
  EXPECT_TRUE(calls["uploadRecordedFile"].empty());

  codes = {};
  // The finger stays down. The upload within 63 seconds therefore comes from a time limit and not
  // from a release.
  engine::Stage::touchBegan(player::boundsOf(*find(byKey("voiceBtn"))).center());
  pass(63);
  EXPECT_EQ(calls["uploadRecordedFile"].size(), 1u);
}

TEST_F(Voice, ASecondRecordingDoesNotMakeAWhisperPublic) {
  // Records a whisper to the stranger, then a message to the world, with `between` run before the
  // channel changes. Whether the first upload is reported there decides if both are under way at
  // once.
  const auto recordWhisperThenWorld = [this](const std::function<void()>& between) {
    openChat(*this, 0, {stranger.role_name, stranger.role_id});
    talk(2.5);
    between();
    press("世 界");
    talk(2.5);
  };
  useAndroid(VoiceBackEnd::speechToText);
  recordWhisperThenWorld([] {});
  // The upload request already held this file id, so a text that arrives after the change of
  // channel still finds its whisper.
  report("onSpeechToTextCallback", "true|" + calls["uploadVoiceFile"].at(0).at(1) + "|秘密");

  choose(VoiceBackEnd::realtime);
  // On this back end the id comes with the upload report. This one arrives while only the whisper
  // is under way, so "first" belongs to it.
  recordWhisperThenWorld([this] { report("onUploadFileCallback", "true|first"); });
  report("onUploadFileCallback", "true|second");
  report("onSpeechToTextCallback", "true|first|秘密");
  EXPECT_EQ(sent<m_chat_private_tos>().size(), 2u);

  // Here nothing tells which upload a report is about.
  recordWhisperThenWorld([] {});
  for (const std::string fileId : {"third", "fourth"}) {
    report("onUploadFileCallback", "true|" + fileId);
    report("onSpeechToTextCallback", "true|" + fileId + "|秘密");
  }
  EXPECT_TRUE(sent<m_chat_channel_tos>().empty());

  // The report of a recording that was given up is not taken for that of a later one.
  recordWhisperThenWorld([] {});
  report("onUploadFileCallback", "true|public");
  talk(2.5);
  report("onUploadFileCallback", "true|whisper");
  report("onSpeechToTextCallback", "true|whisper|秘密");
  EXPECT_TRUE(sent<m_chat_channel_tos>().empty());

  // Three recordings had only two upload reports, so one is still awaited. After 125 seconds it no
  // longer counts, and the next message goes out to the world again.
  pass(125);  // the last report is lost
  talk(2.5);
  report("onUploadFileCallback", "true|later");
  report("onSpeechToTextCallback", "true|later|出发");
  EXPECT_EQ(sent<m_chat_channel_tos>().size(), 1u);
}

TEST_F(Voice, MessagesPlayInTurnAndAFailedOneDoesNotStopThem) {
  useAndroid(VoiceBackEnd::speechToText);
  hearVoice("world", SEND_CHANNEL::WORLD);
  // "one" starts at once and the rest wait. When it ends, the id that would lead out of the folder
  // is passed over and "two" follows. The line from the world channel is not played by itself.
  for (const char* fileId : {"one", "../../settings", "two", "three"}) hearVoice(fileId);
  report("onPlayRecordedFinshCallback", "");
  EXPECT_EQ(calls["playVoice"], (std::vector<Arguments>{{"one"}, {"two"}}));

  choose(VoiceBackEnd::realtime);
  // "three" is still waiting and is refused with 7: it is dropped after one try. With -100, "four"
  // is tried once more within half a second.
  codes["playRecordedFile"] = 7;
  report("onPlayRecordedFinshCallback", "");
  EXPECT_FALSE(JavaVoiceManager::isPlayingVoice());
  codes["playRecordedFile"] = -100;
  hearVoice("four");
  pass(0.5);
  EXPECT_EQ(calls["playRecordedFile"], (std::vector<Arguments>{{"three"}, {"four"}, {"four"}}));
  EXPECT_THAT(BdVoiceUtil::getDownloadURL("a&b=c"), testing::EndsWith("guid=a%26b%3Dc"));
}

TEST_F(Voice, TheFamilyRoomIsJoinedAfterLeavingAnother) {
  mainRole.family_id = 12;
  useAndroid(VoiceBackEnd::speechToText);
  openChat(*this, CHAT_CHANNEL::FAMILY);
  report("onJoinRoomCallback", "true|99");
  EXPECT_TRUE(sees("打开了扬声器"));
  // The phone is in room 99, not in the family's 12. The press only asks to leave; joining has to
  // wait for the report that 99 has been left.
  press(byPicture("#chat/close_speaker.png"));
  EXPECT_EQ(calls["quitRoom"].at(0), Arguments{"99"});
  report("onQuitRoomCallback", "true");
  EXPECT_EQ(calls["joinNationalRoom"].at(0), (Arguments{"12", "2"}));
  report("onJoinRoomCallback", "true|12");

  press(byPicture("#chat/close_speaker.png"));
  EXPECT_TRUE(sees(byPicture("#chat/open_speaker.png")));
  press(byPicture("#chat/close_mic.png"));
  EXPECT_TRUE(sees("没有权限开启实时"));
  VoiceManagerModel::getInstance().is_realtime_talk = true;
  press(byPicture("#chat/close_mic.png"));
  EXPECT_TRUE(JavaVoiceManager::isOpenMic());

  VoiceManagerModel::getInstance().is_realtime_talk = false;  // closing needs no right
  closeChat(*this);
  press(byKey("collapseBtn"));
  pass(0.5);
  press(byPicture("#chat/open_mic.png"));
  EXPECT_FALSE(JavaVoiceManager::isOpenMic()) << "the folded mission list has the same buttons";

  mainRole.family_id = 0;
  Dispatcher::dispatchEvent(EventType::ROLE_FAMILY_ID_CHANGED);
  EXPECT_EQ(calls["quitRoom"].back(), Arguments{"12"}) << "a former member no longer listens";
}

TEST_F(Voice, OnIosTextComesAsJsonAndFilesAreFetchedBeforeTheyPlay) {
  useIos(VoiceBackEnd::speechToText);
  openChat(*this, CHAT_CHANNEL::NEAR);
  talk(2.5);
  EXPECT_THAT(iosValues["uploadUrl"], testing::HasSubstr("&device=2&trans=2&"));
  PhoneReports::deliver(iosValues["onUploadSuccess"],
                        "true|" + iosValues["voiceFileID"] + R"(|{"msg":"\u597d"})");
  pass(0.2);
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).msg, "好");

  choose(VoiceBackEnd::realtime);
  // Nothing plays yet: the file must be on disk first, so the test writes it where the client
  // asked and then reports the download.
  JavaVoiceManager::playRecordedFile("abc");
  EXPECT_TRUE(calls["playRecordedFile"].empty());
  std::ofstream(iosValues["downloadFilePath"]) << "sound";
  PhoneReports::deliver(iosValues["onDownloadFile"], "true||abc");
  EXPECT_EQ(calls["playRecordedFile"].size(), 1u);

  PhoneReports::deliver(iosValues["onJoinRoom"], "true|12");
  // Forgets the calls made so far, so that the one setMode1 counted below comes from the end of
  // the playback.
  calls.clear();
  PhoneReports::deliver("VoiceCenterCallback.onPlayRecordedFinshCallback", "");
  EXPECT_EQ(calls["setMode1"].size(), 1u) << "the room is heard again";
}

TEST_F(Voice, FilesAreTransferredOneAtATime) {
  useAndroid(VoiceBackEnd::speechToText);
  std::vector<std::string> done;
  // Both are asked for at once, but "b" waits for the answer to "a", and a failure passes the turn
  // on too. The answers are false, then true, hence "a-" and "b+".
  for (const char* file : {"a", "b"})
    HttpPutLoader::putFile("url", file,
                           [&](bool ok, auto&, auto& name) { done.push_back(name + (ok ? "+" : "-")); });
  AndroidCallIn::callIn("HttpPutLoader.onPutCallback", "false");
  EXPECT_EQ(calls["doPutVoice"].size(), 1u);
  pass(0.1);
  AndroidCallIn::callIn("HttpPutLoader.onPutCallback", "true");
  EXPECT_THAT(done, testing::ElementsAre("a-", "b+"));
}

}  // namespace

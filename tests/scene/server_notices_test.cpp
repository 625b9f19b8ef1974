/*
 * Feeds messages from the server to the client and checks what it keeps of them: shared settings,
 * the address for its log in the device store, and receipts handed on by a timer. The ports stand
 * for the outside, so the tests record calls to them instead of making real ones.
 */
#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/proto/activity_notice.h"
#include "gamecore/proto/appstore_receipt.h"
#include "gamecore/scene/server_settings.h"
#include "tests/scene/map_scene.h"

namespace {

class ServerNotices : public MapScene {
 protected:
  ServerNotices() { engine::files::setWritableFolder(testing::TempDir()); }
  static std::string terminal() {
    auto& device = engine::deviceStore();
    return device.text("ccterminalIp") + ":" + device.text("ccterminalPort");
  }
};

TEST_F(ServerNotices, SettingsAreKept) {
  say(m_system_setting_toc{.is_merged = true, .voice_api_url = "http://voice/"});
  say(m_system_agent_config_toc{.box_pay_limit = true});
  EXPECT_EQ(GameGlobal.isMerge, true);
  EXPECT_EQ(serverSettings.system_setting.voice_api_url, "http://voice/");
  EXPECT_TRUE(serverSettings.box_pay_limit);
}

TEST_F(ServerNotices, OnlyAPlayersClientIsToldWhereToWriteItsLog) {
  auto& device = engine::deviceStore();
  // The device store is shared, so values left from elsewhere would decide the first results.
  for (const char* key : {"ccterminalIp", "ccterminalPort", "forceopenterminal"}) device.remove(key);
  const auto notice = [&](const char* ip, const char* port) {
    say(m_activity_notice_something_toc{.enablelog = true, .logip = ip, .logport = port});
    return terminal();
  };
  EXPECT_EQ(notice("10.0.0.1", "7000"), "10.0.0.1:7000");
  // Address and port are judged separately. The part 999 is out of range, so the old address stays
  // while port 7001 is taken. Next, "70a" is no number, so the new address joins the old port.
  EXPECT_EQ(notice("10.0.0.999", "7001"), "10.0.0.1:7001");
  EXPECT_EQ(notice("10.0.0.2", "70a"), "10.0.0.2:7001");
  device.setText("forceopenterminal", "succ");
  EXPECT_EQ(notice("10.0.0.3", "1"), "10.0.0.2:7001") << "a developer has chosen it";
  device.remove("forceopenterminal");
  scenePorts.isNeedConsiderStatus = [] { return true; };
  EXPECT_EQ(notice("10.0.0.3", "1"), "10.0.0.2:7001");
}

TEST_F(ServerNotices, ReceiptsGoOutOneByOne) {
  std::string sentOut, forgotten;
  scenePorts.validReceiptInfoBymd5 = [&](const std::string& digest) { sentOut += digest + " "; };
  scenePorts.deleteInvalidKey = [&](const auto& digests) {
    for (const auto& digest : digests) forgotten += digest + " ";
  };
  say(m_appstore_receipt_info_toc{{"known"}, {"a", " ", "b"}});
  EXPECT_EQ(forgotten, "known ");
  // Three turns for three entries: the blank one uses up its turn without being sent. The timer
  // goes away on the fourth.
  for (const char* expected : {"a ", "a ", "a b "}) {
    TimerManager::update(10);
    EXPECT_EQ(sentOut, expected);
  }
  TimerManager::update(10);
  EXPECT_FALSE(TimerManager::hasTimer("validreceipt"));
  // A failed check keeps the receipt "a", and a successful one lets "b" be forgotten.
  say(m_appstore_receipt_verify_toc{false, "a"});
  say(m_appstore_receipt_verify_toc{true, "b"});
  EXPECT_EQ(forgotten, "known b ");
}

}  // namespace

/*
 * Checks how the segment loader finds the packages still missing, fetches them one after the other
 * and books what has come. The fixture writes small file lists into a test folder and keeps each
 * package's state in the device store. Tests then play the native downloader by calling its
 * progress and status handlers, and move time on with the timer manager. Events and ports write
 * into one list of strings, so the order of what the loader tells others can be compared. Loader,
 * store and globals outlive a test, so the fixture sets them up and puts them back.
 */
#include "gamecore/manager/packages/seg_load_module.h"

#include <gmock/gmock.h>

#include <fstream>
#include <set>

#include <nlohmann/json.hpp>

#include "engine/store.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/util/paths.h"
#include "native/message_dispatcher.h"
#include "tests/manager/test_folder.h"

namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

struct Packages : testing::Test {
  MessageDispatcher& native = MessageDispatcher::getInstance();
  std::vector<std::string> happened;
  std::vector<Subscription> listening;
  const std::string channel = Channel::identifier();

  Packages() {
    const auto lists = testFolder() / "lists/gamecore/config";
    std::filesystem::create_directories(lists);
    // The test lists come before the real data, so a file put under lists hides the one of the
    // same name in the data folder. AFullPhoneDownloadsNothingUntilThereIsRoom replaces the client
    // settings this way.
    engine::files::setSearchPaths({(testFolder() / "lists").string(), dataFolder().string()});
    reloadClientSettings();
    // Begin with all 21 packages loaded; a test then empties the state of just those it is about.
    // The store keeps its values between tests, so they have to be written anew here.
    for (int i = 1; i <= 21; ++i) state("setloadstatus" + std::to_string(i), "loadDone");
    state("setgoogleloadstatus1", "");
    state("windowsnorespackage", "");
    std::ofstream(lists / "exclude1.xml")
        << R"(<root><f name="res/effect/1.png"/><f name="res/shared.png"/></root>)";
    // The blanks around the name, the repeated shared.png and the f without a name are there on
    // purpose: the reader has to trim, count a file once and pass over an empty entry.
    std::ofstream(lists / "exclude5.xml")
        << R"(<?xml version="1.0"?><root><f name="res/ sound/5.mp3 "/><f name="res/shared.png"/><f/></root>)";
    std::ofstream(lists / "exclude6.xml") << "<root><broken";
    std::ofstream(lists / "google1.xml") << R"(<root><f name="res/google.png"/></root>)";

    GameGlobal.isWindows = false;
    GameGlobal.isAndroid = true;
    native.settings.downloadFolder = (testFolder() / "packages").string();
    // The subscriptions are kept in the fixture, so the listeners last as long as the list they
    // write to.
    const auto hear = [this](auto& event, auto note) {
      listening.push_back(Dispatcher::addEventListener(event, note));
    };
    hear(EventType::ENABLE_PACKAGE_REWARD,
         [this](int position) { happened.push_back(fmt::format("reward {}", position)); });
    hear(EventType::CLOSE_SOURCE_LOADING, [this] { happened.push_back("close"); });
    hear(EventType::UPDATE_SOURCE_LOADING, [this](const PackageProgress& now) {
      happened.push_back(fmt::format("{} {}/{}", now.percent, now.nowsize, now.totalsize));
    });
    SegLoadModule::ports = {.flushSkin = [this] { happened.push_back("looks"); },
                            .modifyMainuiIcon = [this] { happened.push_back("icon"); },
                            .showError = [this](const std::string& text) { happened.push_back(text); }};
  }
  // Timers and ports may still call into this fixture, so both go first. init() then lets the
  // loader start afresh for the next test, before the globals it works with are reset.
  ~Packages() override {
    TimerManager::clearAllTimeOut();
    SegLoadModule::ports = {};
    SegLoadModule::init();
    GameGlobal = {};
    DataGlobal.segCache.clear();
    Channel::setIdentifier(channel);
    engine::files::setSearchPaths({dataFolder().string()});
  }

  static void state(const std::string& key, const std::string& value) {
    engine::deviceStore().setText(key, value);
  }
  static void arrives(const std::string& resource) {
    const auto file = testFolder() / "lists" / resource;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file) << "art";
  }
  static void pass(double seconds) { TimerManager::update(seconds); }
  // Hands over what has happened and leaves the list empty, so each expectation sees only what
  // came since the last call.
  std::vector<std::string> news() { return std::exchange(happened, {}); }
};

TEST_F(Packages, MarksWhatIsStillToCome) {
  state("setloadstatus5", "");
  // A state other than loadDone counts as missing too. The list of package 6 is broken, so it adds
  // nothing to the cache and does no harm to the others.
  state("setloadstatus6", "000");
  buildSegCache();
  EXPECT_THAT(DataGlobal.segCache, UnorderedElementsAre("sound/5.mp3")) << "shared.png came with package 1";

  GameGlobal.isWindows = true;
  buildSegCache();
  EXPECT_TRUE(DataGlobal.segCache.empty());
  // With this state set, Windows treats the packages as missing although the store calls them
  // loaded. The three files are effect/1.png, shared.png, counted once, and sound/5.mp3;
  // google.png belongs to another edition.
  state("windowsnorespackage", "true");
  buildSegCache();
  EXPECT_EQ(DataGlobal.segCache.size(), 3u);
}

TEST_F(Packages, DownloadsWhatIsMissingOneAfterTheOther) {
  state("setloadstatus1", "");
  state("setloadstatus5", "");
  buildSegCache();
  SegLoadModule::init();
  EXPECT_EQ(SegLoadModule::check(), 1);
  EXPECT_FALSE(SegLoadModule::isPackageAllDownload());
  ASSERT_TRUE(SegLoadModule::start(1));
  EXPECT_FALSE(SegLoadModule::start(5)) << "one at a time";
  EXPECT_THAT(news(), ElementsAre("close"));
  EXPECT_EQ(SegLoadModule::getCurrentStatus(), "准备下载，请稍后");

  // Package 1 has 9846925 bytes, so 50 percent adds 4923462 after integer division. Only the
  // difference is compared, because the sum also holds the packages that are already there.
  const auto before = SegLoadModule::getDownloadInfo();
  native.handlers.packageProgress(50, 5, 10);
  EXPECT_EQ(SegLoadModule::getCurrentStatus(), "下载中:50%");
  EXPECT_EQ(SegLoadModule::getDownloadInfo().done - before.done, 9846925 / 2);

  // The downloader reports success, but the files of the package can't be found. The loader takes
  // this for a network error and tries again after 8 seconds, by which time the files have been
  // put in place.
  native.handlers.packageStatus(DownloadStatus::done);
  EXPECT_EQ(SegLoadModule::getCurrentStatus(), "网络错误!") << "the archive was empty";
  arrives("effect/1.png");
  arrives("sound/5.mp3");
  pass(8);
  news();

  native.handlers.packageStatus(DownloadStatus::done);
  // Success is booked about four seconds after the status: nothing at 3.9, all of it at 4.1. The
  // reward comes first, then the icon, then the looks.
  pass(3.9);
  EXPECT_THAT(news(), ElementsAre());
  pass(0.2);
  EXPECT_THAT(news(), ElementsAre("reward 1", "icon", "looks"));
  // A finished package stands at 150, so this value isn't just the percentage of its download.
  EXPECT_EQ(SegLoadModule::getProgress(1), 150);
  EXPECT_EQ(engine::deviceStore().text("setloadstatus1"), "loadDone");
  EXPECT_THAT(DataGlobal.segCache, UnorderedElementsAre("sound/5.mp3"));

  // The loader goes on to package 5 by itself; its start is heard as "close". Nobody calls start()
  // again.
  pass(5);
  EXPECT_THAT(news(), ElementsAre("close"));
  const auto now = SegLoadModule::getNowProgress();
  EXPECT_EQ(std::pair(now->index, now->value), std::pair(4, 100)) << "package 5 has none yet";
  native.handlers.packageStatus(DownloadStatus::done);
  pass(4);
  EXPECT_THAT(news(), ElementsAre("reward 5", "icon", "looks", "close"));
  EXPECT_FALSE(SegLoadModule::isLoading());
  EXPECT_TRUE(SegLoadModule::isPackageAllDownload());
}

// Each status is reported twice, once per round. The text always shows, but the alert comes in the
// first round only, since retries every 8 seconds would otherwise keep interrupting the player. 77
// stands for a status without a text of its own.
TEST_F(Packages, AFailedPackageIsTriedAgain) {
  state("setloadstatus21", "");
  SegLoadModule::init();
  SegLoadModule::start(21);
  news();
  const std::pair<int, std::string> cases[] = {
      {DownloadStatus::cannotCreateFile, "不能创建文件!"},
      {DownloadStatus::networkError, "网络错误!"},
      {DownloadStatus::invalidAddress, "3地址无效!"},
      {DownloadStatus::unpackError, "解压错误!请检查剩余存储空间"},
      {77, "curl错误!"},
  };
  const auto archive = testFolder() / "packages/clientseg.zip";
  const std::set<std::string> alerts = {"不能创建文件!", "解压错误!请检查剩余存储空间"};
  for (int round = 0; round < 2; ++round)
    for (const auto& [status, text] : cases) {
      std::ofstream(archive) << "half";
      native.handlers.packageStatus(status);
      EXPECT_EQ(SegLoadModule::getCurrentStatus(), text);
      EXPECT_EQ(news(), round == 0 && alerts.contains(text) ? std::vector{text} : std::vector<std::string>())
          << "each alert comes once";
      // Only a failed unpacking removes the archive. After the other failures the half file stays.
      EXPECT_EQ(std::filesystem::exists(archive), status != DownloadStatus::unpackError);
      pass(8);
      EXPECT_EQ(SegLoadModule::getCurrentStatus(), "准备下载，请稍后");
      EXPECT_THAT(news(), ElementsAre("close"));
    }
}

TEST_F(Packages, AFullPhoneDownloadsNothingUntilThereIsRoom) {
  state("setloadstatus1", "");
  auto settings = nlohmann::json::parse(std::ifstream(dataFolder() / "settings/client.json"));
  // Writes settings in which package 1 has the given size, then reloads them and resets the
  // loader, because both keep what they have read.
  const auto holds = [&](std::int64_t bytes) {
    settings["packages"][0] = bytes;
    std::filesystem::create_directories(testFolder() / "lists/settings");
    std::ofstream(testFolder() / "lists/settings/client.json") << settings;
    reloadClientSettings();
    SegLoadModule::init();
  };
  // 2^60 bytes are more than a device has free, so the start is refused before the downloader has
  // reported anything.
  holds(std::int64_t{1} << 60);
  SegLoadModule::start(1);
  EXPECT_THAT(news(), ElementsAre("close", "解压错误!请检查剩余存储空间"));
  // Two retries, each heard as "close". The error stays as the status, but the alert isn't
  // repeated.
  pass(8);
  pass(8);
  EXPECT_EQ(SegLoadModule::getCurrentStatus(), "解压错误!请检查剩余存储空间");
  EXPECT_THAT(news(), ElementsAre("close", "close")) << "the player has been told";

  holds(1000);
  SegLoadModule::start(1);
  EXPECT_EQ(SegLoadModule::getCurrentStatus(), "准备下载，请稍后");
  // Takes the changed settings away again, so that later tests read the real ones.
  std::filesystem::remove_all(testFolder() / "lists/settings");
  reloadClientSettings();
}

// In this edition its own package takes index 1 and the common ones move up by one: reward 5
// belongs to index 6. Reward 101 is that of the extra package, and an unknown one such as 500
// falls back to index 1.
TEST_F(Packages, GoogleEditionsBeginWithTheirOwn) {
  Channel::setIdentifier("google_play_x");
  state("setloadstatus5", "");
  SegLoadModule::init();
  EXPECT_EQ(SegLoadModule::check(), 1);
  EXPECT_EQ(SegLoadModule::newsegPackageInfo()[0].archive, "google_segloader1.zip");
  EXPECT_EQ(SegLoadModule::getIndexByRewardID(101), 1);
  EXPECT_EQ(SegLoadModule::getIndexByRewardID(5), 6);
  EXPECT_EQ(SegLoadModule::getIndexByRewardID(500), 1);
  EXPECT_EQ(SegLoadModule::get_size_of_packages(), "790.07M");
  EXPECT_EQ(SegLoadModule::get_reward_of_packages(), 2200);
  SegLoadModule::start(1);
  native.handlers.packageProgress(40, 4, 10);
  // A start in this edition sends no "close"; the progress is the only thing heard.
  EXPECT_THAT(news(), ElementsAre("40 4/10"));
}

TEST_F(Packages, WhenNothingStarts) {
  state("setloadstatus2", "");
  SegLoadModule::init();
  // Package 2 is missing, yet check() offers nothing with these iOS flags set, and on Windows
  // start() refuses.
  GameGlobal.isAndroid = false;
  GameGlobal.iosPlat = GameGlobal.is_ios_shenhe = true;
  EXPECT_EQ(SegLoadModule::check(), std::nullopt);
  GameGlobal.isWindows = true;
  EXPECT_FALSE(SegLoadModule::start(2));
  GameGlobal.isWindows = false;

  // While disabled, start() still answers true but sets no status. Once enabled, the download
  // begins as time goes by, without another start().
  SegLoadModule::setEnable(false);
  EXPECT_TRUE(SegLoadModule::start(2));
  EXPECT_EQ(SegLoadModule::getCurrentStatus(), "");
  SegLoadModule::setEnable(true);
  pass(20);
  EXPECT_EQ(SegLoadModule::getCurrentStatus(), "准备下载，请稍后");
  EXPECT_FALSE(SegLoadModule::forcereload()) << "one is on its way";
}

}  // namespace

// The update screen's logic against an update server on this machine.
#include "gamecore/manager/update/hot_update.h"

#include <gmock/gmock.h>
#include <zip.h>

#include <filesystem>
#include <fstream>
#include <mutex>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/http_file_loader.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/util/paths.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"
#include "practice/http/http_server.h"
#include "tests/manager/test_folder.h"
#include "tests/support/polling.h"

namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;

// Gives the bytes unchanged, and an empty text if the file can't be opened.
std::string read(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

// Packs a single entry and returns the archive's bytes for the server to send. libzip reads the
// text only in zip_close, so text has to live until then. ZIP_TRUNCATE lets tests use the same
// scratch name again.
std::string zipOf(const fs::path& file, const std::string& name, const std::string& text) {
  zip_t* archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  zip_file_add(archive, name.c_str(), zip_source_buffer(archive, text.data(), text.size(), 0),
               ZIP_FL_ENC_UTF_8);
  zip_close(archive);
  return read(file);
}

// Joins a HotUpdate to a local server that answers from files and version and notes each request.
// A test fills these, calls start and settle, and then looks at the screen, the requests and what
// engine::files finds. The store, the settings and the search paths belong to the whole process,
// so the constructor and destructor reset them.
struct Update : testing::Test {
  const fs::path folder = testFolder() / "update";
  std::map<std::string, std::string> files;  // by path
  std::string replaceAfterHead;              // the archive that takes the place of the first one asked for
  std::vector<std::pair<std::string, std::string>> version;  // what version.php answers
  std::mutex asking;
  std::vector<std::string> asked;
  // Declared after all that answer uses, so it is destroyed first and no request can meet a dead
  // member.
  HttpServer server{0, [this](const HttpQuestion& question) { return answer(question); }};

  // An entry without a HeadTab means that the game was entered without asking the server.
  std::vector<std::optional<HeadTab>> entered;
  std::vector<std::string> opened;
  std::optional<HotUpdate> update;
  MessageDispatcher& native = MessageDispatcher::getInstance();

  Update() {
    fs::create_directories(folder);
    engine::files::setSearchPaths({dataFolder().string()});
    // These entries outlast a HotUpdate, as they would a process. Left over from another test,
    // they would change which archives are fetched and how many failed starts are counted.
    for (const char* key : {"c1debug", "nodevice", "dxzy593mds", "ccplatformname", "startswithpatches",
                            "failedstarts", "startswithoutplay"})
      engine::deviceStore().remove(key);
    GameGlobal.isWindows = false;
    GameGlobal.isAndroid = true;
    native.settings.updateServer = url("/update/client");
    native.settings.downloadFolder = (folder / "download").string();
    native.settings.diskCacheDir = (folder / "cache").string();
    native.device.isWifiConnected = [] { return true; };
    // Installers and addresses are only noted. settle takes such a note as the end of its wait.
    native.device.openApkFile = [this](const std::string& path) { opened.push_back(path); };
    native.device.openUrl = [this](const std::string& address) { opened.push_back(address); };
  }
  ~Update() override {
    // The update goes before the device functions and settings that it may still use.
    update.reset();
    native.device = {};
    native.settings.updateServer.clear();
    GameGlobal = {};
    engine::files::setSearchPaths({dataFolder().string()});
    setPatchFolder({});
    // Read again while the folder still exists, but with the search paths already back on the
    // shipped data.
    reloadClientSettings();
    fs::remove_all(folder);
  }

  // Notes the request with its range, which is empty for a whole file. An empty version stands for
  // a server in trouble and gives 503; an unknown path gives 404.
  HttpReply answer(const HttpQuestion& question) {
    const std::lock_guard lock(asking);
    asked.push_back(question.method + " " + question.target + " " + question.range);
    if (question.path == "/update/version.php")
      return {.status = version.empty() ? 503 : 200, .headers = version};
    const auto file = files.find(question.path);
    if (file == files.end()) return {.status = 404};
    HttpReply reply{.body = file->second};
    // The swap comes after the reply was built, so HEAD still announces the old archive and the
    // next GET meets the new one. The exchange leaves an empty text behind, so it happens once.
    if (question.method == "HEAD" && !replaceAfterHead.empty())
      file->second = std::exchange(replaceAfterHead, "");
    return reply;
  }
  std::string url(const std::string& path) const { return server.url(path); }

  // Patches lie in a folder named after the installed build that they belong to.
  fs::path patches() const { return folder / "download/patches/1.0.0.2116"; }
  /// As a new process, up to its first picture.
  void startAnew() {
    // Forgets what the last start set up and goes back to the installed files, with those of
    // changeSetting in front if there are any. Constructing the HotUpdate is what takes up or
    // drops the downloads, so tests can look at the result without calling start.
    setPatchFolder({});
    auto installed = std::vector{dataFolder().string()};
    if (fs::exists(folder / "own")) installed.insert(installed.begin(), (folder / "own").string());
    engine::files::setSearchPaths(installed);
    reloadClientSettings();
    update.emplace(UpdateDevice{.uniqueId = "my phone"}, [](auto&) {});
  }

  /// As a build with other settings.
  void changeSetting(const char* name, const nlohmann::json& value) {
    // Begins with the shipped settings each time, so a second call replaces the first change and
    // does not add to it.
    auto settings = nlohmann::json::parse(read(dataFolder() / "settings/client.json"));
    settings[name] = value;
    fs::create_directories(folder / "own/settings");
    // The stream is a temporary and closes at the end of the statement, so the file is complete
    // before it is looked for.
    std::ofstream(folder / "own/settings/client.json") << settings;
    engine::files::setSearchPaths({(folder / "own").string(), dataFolder().string()});
  }

  void start(UpdateDevice device = {.uniqueId = "my phone"}) {
    update.emplace(std::move(device), [this](const auto& headTab) { entered.push_back(headTab); });
    update->start();
  }
  /// Runs frames until the update waits for the player or has entered the game.
  void settle() {
    // entered and opened keep their entries, so a test has to clear them before another round, or
    // this is true at once and no frame runs.
    const auto settled = [&] {
      return !entered.empty() || !opened.empty() || update->screen.clickFunc || update->screen.question;
    };
    // pollNative delivers the answers of the network, and the timers move on by a tenth of a
    // second.
    const auto frame = [] {
      pollNative();
      TimerManager::update(0.1);
    };
    EXPECT_TRUE(pollUntil(settled, frame)) << update->screen.progress << "|" << update->screen.prompt;
  }
  void enter() {
    entered.clear();
    start();
    settle();
  }
  /// Runs frames until the server has been asked for this.
  bool hears(const std::string& request) {
    // Each poll empties the list of requests, so those that came before the awaited one are gone
    // afterwards.
    return pollUntil([&] { return std::ranges::count(requests(), request) > 0; });
  }
  std::string shown() const { return update->screen.progress + "|" + update->screen.prompt; }
  std::vector<std::string> requests() {
    const std::lock_guard lock(asking);
    // Returns only what came since the last call, which lets tests compare whole lists step by
    // step.
    return std::exchange(asked, {});
  }
};

TEST_F(Update, AppliesThePlatformArchiveThenTheChain) {
  // The list names steps as target/source: from 2116 to 2120, then from 2120 to 2130. In these
  // tests the last field of cs_version goes with the platform archive and the one before it with
  // the common ones.
  version = {{"cs_version", "1.0.0.2130#0#0#1#1"}, {"cs_update_list", "2120/2116#2130/2120"}};
  files["/hotupdate/2120/2116/debug/update_platform.zip"] =
      zipOf(folder / "a.zip", "tables/skin.tsv", "platform");
  files["/update/hotupdate/2120/2116/update.zip"] =
      zipOf(folder / "b.zip", "settings/VersionDiff.json", R"({"newVersion": 2120})");
  files["/update/hotupdate/2130/2120/update.zip"] =
      zipOf(folder / "c.zip", "settings/VersionDiff.json", R"({"newVersion": 2130})");
  // One archive broke off at the last start.
  fs::create_directories(folder / "download");
  // Leaves the first 50 bytes in place, so the GET for this archive must ask for bytes=50- and the
  // joined file must still unpack.
  std::ofstream(folder / "download/debug2120_2116_2.zip", std::ios::binary)
      << files["/update/hotupdate/2120/2116/update.zip"].substr(0, 50);

  start();
  settle();
  EXPECT_EQ(shown(), "恭喜，资源更新已完成！|");
  ASSERT_EQ(entered.size(), 1u);
  EXPECT_EQ(headField(*entered[0], "cs_version"), "1.0.0.2130#0#0#1#1");
  // The order matters: the platform archive comes first, then the chain from the oldest step on,
  // with a HEAD for the length before each GET. The space in the device's id is escaped.
  EXPECT_THAT(requests(),
              ElementsAre("HEAD /update/version.php?platform=debug&device=android&uuid=my%20phone&"
                          "version=1.0.0.2116&updateVer=1.0 ",
                          "HEAD /hotupdate/2120/2116/debug/update_platform.zip ",
                          "GET /hotupdate/2120/2116/debug/update_platform.zip ",
                          "HEAD /update/hotupdate/2120/2116/update.zip ",
                          "GET /update/hotupdate/2120/2116/update.zip bytes=50-",
                          "HEAD /update/hotupdate/2130/2120/update.zip ",
                          "GET /update/hotupdate/2130/2120/update.zip "));
  EXPECT_EQ(engine::files::read("tables/skin.tsv"), "platform") << "patches come before what was installed";
  // A path leads into the patches only if the file exists there; otherwise it stays as it was.
  EXPECT_EQ(patched(dataFolder() / "tables/skin.tsv"), patches() / "tables/skin.tsv");
  EXPECT_EQ(patched(dataFolder() / "tables/other.tsv"), dataFolder() / "tables/other.tsv");
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2130");
  EXPECT_TRUE(fs::is_empty(folder / "download" / "..") ||
              !fs::exists(folder / "download/debug2120_2116_2.zip"));

  // The next start knows what this one has done.
  entered.clear();
  // The server still lists both steps and the platform archive. The recorded build 2130 makes the
  // query the only request.
  version = {{"cs_version", "1.0.0.2130#0#0#0#1"}, {"cs_update_list", "2120/2116#2130/2120"}};
  start();
  settle();
  EXPECT_THAT(requests(), ElementsAre(HasSubstr("version=1.0.0.2130&")));
}

TEST_F(Update, ADamagedArchiveIsFetchedAgain) {
  version = {{"cs_version", "1.0.0.2120#0#0#1#0"}, {"cs_update_list", "2120/2116"}};
  const std::string archive = "/update/hotupdate/2120/2116/update.zip";
  const std::string good = zipOf(folder / "a.zip", "tables/skin.tsv", "common");
  const fs::path local = folder / "download/debug2120_2116_2.zip";
  // As long as the good archive, so the length gives nothing away and only unpacking fails. The
  // file must then be gone, or the next try would find it again.
  files[archive] = std::string(good.size(), 'x');

  start();
  settle();
  EXPECT_EQ(update->screen.prompt, "解压缩通用资源错误，点击重试");
  EXPECT_FALSE(update->screen.waiting);
  EXPECT_FALSE(fs::exists(local));

  files[archive] = good;
  // As long as announced, and still not what was sent.
  std::ofstream(local, std::ios::binary) << std::string(good.size(), 'y');
  // Drops the requests of the first round. The retry starts at the archive and does not ask
  // version.php again, and its GET has no range although a file of full length is there.
  requests();
  update->screen.touch();
  EXPECT_TRUE(update->screen.waiting);
  settle();
  EXPECT_THAT(requests(), ElementsAre("HEAD " + archive + " ", "GET " + archive + " "));
  EXPECT_EQ(engine::files::read("tables/skin.tsv"), "common");
}

TEST_F(Update, AnArchiveThatWasReplacedByAShorterOneIsFetchedFromItsBeginning) {
  version = {{"cs_version", "1.0.0.2120#0#0#1#0"}, {"cs_update_list", "2120/2116"}};
  const std::string archive = "/update/hotupdate/2120/2116/update.zip";
  files[archive] = std::string(5000, 'x');
  fs::create_directories(folder / "download");
  std::ofstream(folder / "download/debug2120_2116_2.zip") << std::string(4000, 'x');
  // HEAD announces 5000 bytes and 4000 are there, so the GET asks for the rest of an archive that
  // has become much shorter. That try fails, and the touch has to begin from nothing instead of
  // adding to the old bytes.
  replaceAfterHead = zipOf(folder / "a.zip", "tables/skin.tsv", "common");
  start();
  settle();
  EXPECT_EQ(update->screen.prompt, "网络异常，点击重试");
  update->screen.touch();
  settle();
  EXPECT_EQ(engine::files::read("tables/skin.tsv"), "common");
}

TEST_F(Update, PatchesBelongToTheirBuild) {
  // What the folder holds when the last build put patches and packages side by side.
  const auto put = [](const fs::path& file, const std::string& text) {
    fs::create_directories(file.parent_path());
    std::ofstream(file) << text;
  };
  const fs::path download = folder / "download";
  // These lie directly in the download folder and name no build that they belong to. The record
  // and the layout must no longer count, while the package under res stays in use.
  put(download / "settings/VersionDiff.json", R"({"newVersion": 2130})");
  put(download / "layout/LoginView.txt", "old");
  put(download / "res/effect/1.png", "package");
  engine::deviceStore().setText("c1debug", "2130");
  version = {{"cs_version", "1.0.0.2130#0#0#0#0"}};
  start();
  settle();
  EXPECT_THAT(requests(), ElementsAre(HasSubstr("version=1.0.0.2116&")));
  EXPECT_EQ(patched(dataFolder() / "layout/LoginView.txt"), dataFolder() / "layout/LoginView.txt");
  EXPECT_NE(engine::files::read("layout/LoginView.txt"), "old");
  EXPECT_EQ(engine::files::read("effect/1.png"), "package");
  EXPECT_EQ(engine::deviceStore().text("c1debug"), "") << "the platform archive is needed again";

  // The next installer finds patches of this build, and the other way round.
  put(patches() / "settings/VersionDiff.json", R"({"newVersion": 2140})");
  reloadClientSettings();
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2140");
  engine::deviceStore().setText("c1debug", "2140");
  // Another installed build: the patches of 1.0.0.2116 no longer count and the note of the
  // platform archive goes with them, but the package stays.
  changeSetting("version", "1.1.0.2125");
  startAnew();
  EXPECT_EQ(clientSettings().currentVersion, "1.1.0.2125");
  EXPECT_EQ(engine::files::read("effect/1.png"), "package");
  EXPECT_EQ(engine::deviceStore().text("c1debug"), "");
  // Back at the old build the version is 2116 and not 2140, so the patches were not merely hidden
  // in between.
  changeSetting("version", "1.0.0.2116");
  startAnew();
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2116");
}

TEST_F(Update, PatchesThatKeepTheClientFromStartingAreDropped) {
  startAnew();
  // Reaching start ends the count of failed starts, so the count begins with the next startAnew.
  update->start();
  fs::create_directories(patches() / "res");
  std::ofstream(patches() / "res/loading.jpg") << "four gigabytes";
  std::ofstream(folder / "download/packages/package.png") << "package";
  engine::deviceStore().setText("c1debug", "2130");
  startAnew();  // each of these ends before the title screen stands
  startAnew();
  EXPECT_EQ(engine::files::read("loading.jpg"), "four gigabytes");
  // Two starts broke off and the patches were kept. The third drops them with the note of the
  // platform archive, but leaves the packages alone.
  startAnew();
  EXPECT_EQ(engine::files::read("loading.jpg"), std::nullopt);
  EXPECT_EQ(engine::files::read("package.png"), "package");
  EXPECT_EQ(engine::deviceStore().text("c1debug"), "");
  engine::deviceStore().setText("setloadstatus1", "loadDone");
  startAnew();
  // Dropping the patches did not help, so after further failures the fifth start drops the
  // packages too.
  startAnew();
  EXPECT_EQ(engine::files::read("package.png"), std::nullopt) << "a package can spoil the start as well";
  EXPECT_NE(engine::deviceStore().text("setloadstatus1"), "loadDone") << "it is fetched again";
  update->start();

  // Starts that waited for the server or the player don't count, whatever the network said.
  std::ofstream(patches() / "good.txt") << "patch";
  for (int i = 0; i < 5; ++i) {
    startAnew();
    update->start();
  }
  EXPECT_EQ(engine::files::read("good.txt"), "patch");
  // Stays true through any number of starts, until downloadsArePlayable is called.
  EXPECT_TRUE(mayDownloadsBeBroken()) << "the player has not been in the world for long";
  downloadsArePlayable();
  EXPECT_FALSE(mayDownloadsBeBroken());

  // What breaks the client between the update and the title screen does.
  version = {{"cs_version", "1.0.0.2116#0#0#0#0"}};
  enter();
  // Ends the count. The next enter has no title screen after it and counts as failed, as does the
  // startAnew that follows, so the one after that drops the patches.
  titleStands();
  enter();
  startAnew();
  EXPECT_EQ(engine::files::read("good.txt"), "patch");
  startAnew();
  EXPECT_EQ(engine::files::read("good.txt"), std::nullopt);

  std::ofstream(folder / "download/packages/package.png") << "package";
  // Takes effect at the next start, without waiting for failed ones.
  startWithoutDownloads();
  startAnew();
  EXPECT_EQ(engine::files::read("package.png"), std::nullopt);
}

TEST_F(Update, ABadPackageIsDroppedThoughPatchesKeepArriving) {
  version = {{"cs_version", "1.0.0.2120#0#0#1#0"}, {"cs_update_list", "2120/2116"}};
  files["/update/hotupdate/2120/2116/update.zip"] =
      zipOf(folder / "a.zip", "settings/VersionDiff.json", R"({"newVersion": 2120})");
  enter();
  titleStands();
  std::ofstream(folder / "download/packages/package.png") << "package";
  // The third failed start drops the patches and the server supplies them anew. If their arrival
  // reset the count, the package would never be dropped; it has to go at the fifth start.
  for (int starts = 0; starts < 5; ++starts) {  // each ends before the title screen stands
    EXPECT_EQ(engine::files::read("package.png"), "package") << starts;
    enter();
  }
  EXPECT_EQ(engine::files::read("package.png"), std::nullopt);
}

TEST_F(Update, APatchCannotEndTheUpdates) {
  startAnew();
  // Taken from the installed settings before a patch exists, to compare with at the end.
  const std::string key = clientSettings().webLoginKey;
  auto hostile = nlohmann::json::parse(read(dataFolder() / "settings/client.json"));
  hostile["version"] = "9.9.9.9";
  hostile["developerDevices"] = {"my phone"};
  hostile["webLoginService"] = hostile["webLoginKey"] = "stranger";
  hostile["segLoadUrl"] = "http://new.address/";
  // Patches are searched under both folders, so neither may carry the protected values in.
  for (const char* place : {"settings", "res/settings"}) {
    fs::create_directories(patches() / place);
    std::ofstream(patches() / place / "client.json") << hostile;
  }
  version = {{"cs_version", "1.0.0.2116#0#0#0#0"}};
  start({.UUID = "my phone"});
  settle();
  EXPECT_THAT(requests(), ElementsAre(HasSubstr("version=1.0.0.2116&")));
  EXPECT_EQ(clientSettings().SegLoadUrl, "http://new.address/");
  EXPECT_EQ(clientSettings().webLoginKey, key);
}

TEST_F(Update, OnlyACommonArchiveNamesABuildAndOnlyTheOneThatItLeadsTo) {
  version = {{"cs_version", "1.0.0.2120#0#0#1#1"}, {"cs_update_list", "2120/2116"}};
  const std::string common = "/update/hotupdate/2120/2116/update.zip";
  const auto naming = [this](const char* record) {
    return zipOf(folder / "a.zip", "settings/VersionDiff.json", record);
  };
  // The platform archive names 2120 too. If that counted, a failed common archive would be skipped
  // at the next start, as the client would already call itself 2120.
  files["/hotupdate/2120/2116/debug/update_platform.zip"] = naming(R"({"newVersion": 2120})");
  // The build is a text here and not a number, so the archive is refused although it is the right
  // one.
  files[common] = naming(R"({"newVersion": "2120"})");
  startAnew();
  start();
  settle();
  EXPECT_EQ(update->screen.prompt, "解压缩通用资源错误，点击重试");
  // Reads the version as the next start would see it.
  reloadClientSettings();
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2116")
      << "the next start still asks for the common archive";
  files[common] = naming(R"({"newVersion": 2120})");
  update->screen.touch();
  settle();
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2120");
}

TEST_F(Update, PatchesThatLeadBeyondTheServersNewestBuildAreDropped) {
  version = {{"cs_version", "1.0.0.2130#0#0#1#0"}, {"cs_update_list", "2130/2116"}};
  files["/update/hotupdate/2130/2116/update.zip"] =
      zipOf(folder / "a.zip", "settings/VersionDiff.json", R"({"newVersion": 2130})");
  startAnew();
  fs::create_directories(patches() / "settings");
  // The client now calls itself 3000 while the server's newest build is 2130. It drops the
  // patches, asks again as 2116 and takes the normal way up, which also removes strange.txt.
  std::ofstream(patches() / "settings/VersionDiff.json") << R"({"newVersion": 3000})";
  std::ofstream(patches() / "strange.txt") << "from a hotel's network";
  enter();
  EXPECT_THAT(requests(), ElementsAre(HasSubstr("version=1.0.0.3000&"), HasSubstr("version=1.0.0.2116&"),
                                      HasSubstr("HEAD"), HasSubstr("GET")));
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2130");
  EXPECT_EQ(engine::files::read("strange.txt"), std::nullopt);

  // Build 0 lies below 2130 too, but must not cost the player the patches.
  version = {{"cs_version", "1.0.0.0#0#0#0#0"}};
  enter();
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2130") << "this server names no build at all";
}

TEST_F(Update, APatchCannotStandInTheWayOfTheNext) {
  version = {{"cs_version", "1.0.0.2120#0#0#1#0"}, {"cs_update_list", "2120/2116"}};
  files["/update/hotupdate/2120/2116/update.zip"] =
      zipOf(folder / "a.zip", "settings/VersionDiff.json", R"({"newVersion": 2120})");
  startAnew();
  // The archive needs a folder of this name, so unpacking fails however often it is fetched.
  std::ofstream(patches() / "settings") << "a file where a folder belongs";
  start();
  settle();
  EXPECT_EQ(update->screen.prompt, "解压缩通用资源错误，点击重试");
  // A new start clears what the broken attempt left and succeeds. The one after it must keep the
  // new patches, or the update would run in circles.
  startAnew();
  start();
  settle();
  EXPECT_EQ(entered.size(), 1u);
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2120");
  startAnew();
  EXPECT_EQ(clientSettings().currentVersion, "1.0.0.2120");
}

TEST_F(Update, FailuresWaitForATouch) {
  start();  // version.php answers with an error of the server
  settle();
  EXPECT_EQ(shown(), "网络异常|点击重试");
  // The query is sent five times before the player is asked to touch.
  EXPECT_EQ(requests().size(), 5u);

  // 1572864 / (1024 * 1024) = 1.5, shown as "1.50M". The question comes up because the device is
  // not on wifi.
  version = {
      {"cs_version", "1.0.0.2120#0#0#1#1"}, {"cs_update_list", "2120/2116"}, {"cs_update_size", "1572864"}};
  native.device.isWifiConnected = [] { return false; };
  update->screen.touch();
  settle();
  ASSERT_TRUE(update->screen.question);
  EXPECT_EQ(update->screen.question->size, "1.50M");

  // This channel has no archive of its own; the common one is missing.
  update->screen.agree();
  settle();
  EXPECT_EQ(shown(), "获取不到服务器的更新文件2116-2120|点击重试");
  EXPECT_EQ(engine::deviceStore().text("c1debug"), "") << "another network may know of one";

  files["/update/hotupdate/2120/2116/update.zip"] = zipOf(folder / "a.zip", "tables/skin.tsv", "common");
  const fs::path local = folder / "download/debug2120_2116_2.zip";
  // A folder that is not empty stands where the archive should be written, so the file can't be
  // created. The prompt then speaks of storage space, not of the network.
  fs::create_directories(local / "in the way");
  update->screen.touch();
  settle();
  EXPECT_EQ(update->screen.prompt, "请检查剩余存储空间，点击重试");
  fs::remove_all(local);
  update->screen.touch();
  settle();
  EXPECT_EQ(entered.size(), 1u);
}

TEST_F(Update, OnlyACheckedInstallerIsOpened) {
  // The third field asks for a new installer in place of patches.
  version = {{"cs_version", "2.0.0.1#0#1#0#0"}};
  files["/update/client/android/apk/debug_arpg.apk"] = "installer";
  // The sum belongs to other content, so the download must be deleted, not opened, and reported to
  // the error page. The report carries the device's id and the version with underscores for its
  // dots.
  files["/update/client//android/apk/apkmd5.php"] = md5("something else");
  native.settings.isDebug = true;
  changeSetting("errorPage", url("/error.php"));
  start();
  settle();
  EXPECT_EQ(shown(), "主程序升级，请安装新版本|点击开始下载");
  update->screen.touch();
  settle();
  EXPECT_EQ(shown(), "校验错误，安装包已损坏，请点击开始重新下载|点击开始重新下载");
  EXPECT_THAT(opened, ElementsAre());
  EXPECT_FALSE(fs::exists(folder / "cache/client.apk"));
  EXPECT_TRUE(hears("GET /error.php?error=md5error_my%20phone1_0_0_2116 "));

  files["/update/client//android/apk/apkmd5.php"] = md5("installer");
  update->screen.touch();
  settle();
  EXPECT_THAT(opened, ElementsAre((folder / "cache/client.apk").string()));

  // Without this settle would return at once. The screen still offers the installation, and a
  // single touch opens the installer again.
  opened.clear();
  EXPECT_EQ(update->screen.prompt, "点击开始安装") << "the player may have put it off";
  update->screen.touch();
  settle();
  EXPECT_EQ(opened.size(), 1u);
}

TEST_F(Update, SomeDevicesAreNotAsked) {
  changeSetting("developerDevices", {"0123"});
  version = {{"cs_version", "1.0.0.2116#0#0#0#0"}};
  // A desktop is not asked, nor is a phone whose UUID is on the list. An empty UUID falls back on
  // uniqueId, but a missing one does not: the same "0123" gives no query in the third case and one
  // in the fourth. The nodevice entry makes a listed phone ask after all.
  const struct {
    UpdateDevice device;
    bool desktop;
    const char* nodevice;
    std::size_t queries;
  } cases[] = {
      {{.UUID = "4567"}, true, "", 0},
      {{.UUID = "0123"}, false, "", 0},
      {{.UUID = "", .uniqueId = "0123"}, false, "", 0},
      {{.uniqueId = "0123"}, false, "", 1},
      {{.UUID = "0123"}, false, "nodevice", 1},
      {{.UUID = "4567"}, false, "", 1},
  };
  for (const auto& one : cases) {
    GameGlobal.isWindows = one.desktop;
    engine::deviceStore().setText("nodevice", one.nodevice);
    // The last case's entry would end settle before this one has run.
    entered.clear();
    start(one.device);
    settle();
    EXPECT_EQ(requests().size(), one.queries) << one.device.UUID.value_or("none") << one.device.uniqueId;
    EXPECT_EQ(entered.at(0).has_value(), one.queries > 0);
  }
}

TEST_F(Update, TheDevicesChannelAndAuditFlagReachTheQueries) {
  // start writes the device's channel into this global, so the old value is kept and put back in
  // the comparison at the end.
  const std::string before = ChannelNumber;
  GameGlobal.isAndroid = false;
  GameGlobal.iosPlat = true;
  start({.uniqueId = "my phone", .channel = "2071", .iosAudit = true});
  settle();
  EXPECT_THAT(requests().at(0), HasSubstr("&iosAudit=1&"));
  EXPECT_EQ(std::exchange(ChannelNumber, before), "2071");
}

TEST_F(Update, RequestsWaitForEachOther) {
  files["/a"] = "aaa";
  files["/b"] = "b";
  std::vector<std::string> ended;
  EXPECT_FALSE(HttpFileLoader::getContent(url("/a"), {})) << "before init";
  HttpFileLoader::init();
  const auto note = [&](const char* name) {
    return [&ended, name](int code, const std::string& text) {
      ended.push_back(fmt::format("{}{}{}", name, code, text));
    };
  };
  // The request counts as under way until its listener has returned, so asking for the same again
  // from inside is refused, while /c joins the end of the queue. The listener's error must not
  // keep the queue from going on.
  EXPECT_TRUE(HttpFileLoader::getContent(url("/a"), [&](int, auto&) {
    ended.push_back("first");
    EXPECT_FALSE(HttpFileLoader::getContent(url("/a"), {})) << "still at it";
    HttpFileLoader::getContent(url("/c"), note("last"));
    throw std::runtime_error("of the listener");
  }));
  EXPECT_FALSE(HttpFileLoader::getContent(url("/a"), {}));
  // A length is another request than the content of the same address, so it is accepted. So is /b
  // twice: only a repetition of the request under way is refused.
  EXPECT_TRUE(HttpFileLoader::getLength(url("/a"), {}));
  EXPECT_TRUE(HttpFileLoader::getContent(url("/b"), note("b")));
  EXPECT_TRUE(HttpFileLoader::getContent(url("/b"), note("again")));
  while (ended.size() < 4) pollNative();
  // Each entry is the name, the code and the text: 0 with the body on success, and 1 with no text
  // for /c, which the server doesn't have.
  EXPECT_THAT(ended, ElementsAre("first", "b0b", "again0b", "last1"));
  EXPECT_THAT(requests(), ElementsAre("GET /a ", "HEAD /a ", "GET /b ", "GET /b ", "GET /c "));

  HttpFileLoader::getContent(url("/a"), note("never"));
  // Drops the request with its listener. After a new init the queue works again, and the fifth
  // entry comes from /b and not from the dropped /a.
  HttpFileLoader::exit();
  HttpFileLoader::init();
  HttpFileLoader::getContent(url("/b"), note("b"));
  while (ended.size() < 5) pollNative();
  EXPECT_EQ(ended[4], "b0b");
  HttpFileLoader::exit();
}

}  // namespace

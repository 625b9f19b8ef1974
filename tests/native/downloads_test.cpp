/*
 * Tests the way from a URL to files on disk, against an HTTP server inside the test itself. The
 * fixture's pages map decides what each path answers, and the loader's callbacks leave their
 * result in a string or number that the test polls for. The later tests go one step up, to the
 * dispatcher that downloads and unpacks packages, and the last one feeds handmade archives to
 * unzipInto(), which has to replace a set of files completely or leave the old ones alone.
 */
#include <gtest/gtest.h>
#include <zip.h>

#include <filesystem>
#include <fstream>

#include "native/message_dispatcher.h"
#include "native/pl_file_loader.h"
#include "native/unzip.h"
#include "practice/http/http_server.h"
#include "tests/support/polling.h"

namespace {

namespace fs = std::filesystem;

// A file that doesn't exist reads as an empty text, so a comparison with real content fails for it
// as well.
std::string read(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

// Replaces what was in the file. The stream is a temporary and closes at the end of the statement,
// so the text can be read back at once.
void write(const fs::path& file, std::string_view text) { std::ofstream(file, std::ios::binary) << text; }

// Names with their contents.
void makeArchive(const fs::path& file, const std::vector<std::pair<std::string, std::string>>& entries) {
  // Truncating drops the entries of an earlier archive of the same name, which the tests use over
  // and over.
  zip_t* archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& [name, text] : entries) {
    // The 0 leaves the buffer with the caller. libzip reads it no sooner than zip_close(), so the
    // entries must live until then.
    zip_source_t* source = zip_source_buffer(archive, text.data(), text.size(), 0);
    const auto at = zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8);
    // Stored without compression, the text stands in the archive as it is. The test that damages a
    // byte finds it by searching for it.
    zip_set_file_compression(archive, static_cast<zip_uint64_t>(at), ZIP_CM_STORE, 0);
  }
  ASSERT_EQ(zip_close(archive), 0);
}

// The order of the members matters: text and pages come before the server whose handler reads
// them, so they are there when it starts and outlive it. Port 0 lets the system pick a free one,
// and the process id in the folder name keeps parallel runs apart.
struct Downloads : testing::Test {
  const std::string text = "0123456789";
  std::map<std::string, std::function<HttpReply()>> pages;
  HttpServer server{0, [this](const HttpQuestion& ask) {
                      const auto page = pages.find(ask.path);
                      return page == pages.end() ? HttpReply{.status = 404} : page->second();
                    }};
  fs::path folder = fs::temp_directory_path() / fmt::format("downloads-{}", getpid());
  PlFileLoader loader;
  std::string ended;  // how each task ended

  Downloads() {
    fs::create_directories(folder);
    pages["/file"] = [this] { return HttpReply{.body = text}; };
    pages["/version.php"] = [] { return HttpReply{.headers = {{"cs_version", "1.0.0.1#0"}}}; };
    pages["/moved"] = [] { return HttpReply{.status = 302, .headers = {{"Location", "/file"}}}; };
    // Longer than the timeout of one second that LengthAndContent sets.
    pages["/slow"] = [] {
      std::this_thread::sleep_for(std::chrono::milliseconds(1500));
      return HttpReply{.body = "late"};
    };
    // Appends one "type:result:length:data " per finished task, so a task reported twice would
    // show up. Content is written out for TYPE_GETCONTENT alone.
    loader.setCallback({}, [this](auto type, int result, std::int64_t length, const std::string& data) {
      ended += fmt::format("{}:{}:{}:{} ", static_cast<int>(type), result, length,
                           type == PlFileLoader::TYPE_GETCONTENT ? data : "");
    });
  }
  ~Downloads() override { fs::remove_all(folder); }

  std::string url(const std::string& path) const { return server.url(path); }
  // Waits for a task to end and empties the string, so that the next call waits for its own task.
  // If nothing ends in time, it returns an empty text.
  std::string outcome() {
    pollUntil([this] { return !ended.empty(); });
    return std::exchange(ended, "");
  }
};

TEST_F(Downloads, LengthAndContent) {
  std::string headers;
  loader.setCallback({}, [&](auto, int result, std::int64_t length, const std::string& data) {
    ended = fmt::format("{}:{}", result, length);
    headers = data;
  });
  // For a length request the data handed to the callback are the headers of the answer. The page
  // has no body, hence length 0.
  loader.performGetLength(url("/version.php"));
  EXPECT_EQ(outcome(), "0:0");
  EXPECT_NE(headers.find("cs_version: 1.0.0.1#0\r\n"), headers.npos) << headers;
  // The redirection is followed: 10 is the length of /file.
  loader.performGetLength(url("/moved"));
  EXPECT_EQ(outcome(), "0:10");
  EXPECT_EQ(headers.find("302"), headers.npos) << "only the last answer counts";
  loader.performGetLength(url("/absent"));
  EXPECT_EQ(outcome().substr(0, 1), "1");
  loader.performGetContent(url("/file"));
  EXPECT_EQ(outcome(), "0:10");
  EXPECT_EQ(headers, text);
  // Result 1 stood for a server that answered with an error. Here no usable answer comes: one is
  // too late, one port doesn't listen, and the last two aren't HTTP addresses. Those give 2.
  loader.setTimeout(1);
  for (const std::string& address : {url("/slow"), std::string("http://127.0.0.1:1/"),
                                     std::string("file:///etc/hostname"), std::string("no address")}) {
    loader.performGetContent(address);
    EXPECT_EQ(outcome().substr(0, 1), "2") << address;
  }
}

TEST_F(Downloads, ADownloadGoesOnWhereItStopped) {
  const std::string file = (folder / "new" / "part.zip").string();
  std::int64_t received = 0, expected = 0;
  loader.setCallback(
      [&](int, std::int64_t got, std::int64_t all) { received = got, expected = all; },
      [this](auto, int result, std::int64_t, const std::string&) { ended = fmt::format("{}", result); });
  // The folder "new" doesn't exist yet, and the loader has to make it.
  loader.performDownLoad(file, url("/file"), true, 0, 10);
  EXPECT_EQ(outcome(), "0");
  EXPECT_EQ(read(file), text);

  // Four bytes are known to be good. The XXX after them is cut off and bytes 4 to 9 are fetched,
  // so the progress speaks of 6 bytes and not of 10.
  write(file, "abcdXXX");
  loader.performDownLoad(file, url("/file"), true, 4, 10);
  EXPECT_EQ(outcome(), "0");
  EXPECT_EQ(read(file), "abcd456789");
  EXPECT_EQ(received, 6);
  EXPECT_EQ(expected, 6);

  // A server that sends everything again instead of the rest.
  pages["/whole"] = [this] { return HttpReply{.body = text, .inPieces = true}; };
  // Appending the full answer would give "abcd0123456789", so the loader must start the file anew.
  // The 0 at the end announces no length, and none is checked.
  write(file, "abcd");
  loader.performDownLoad(file, url("/whole"), true, 4, 0);
  EXPECT_EQ(outcome(), "0");
  EXPECT_EQ(read(file), text);

  write(file, "kept");
  loader.performDownLoad(file, url("/absent"), true, 4, 0);
  EXPECT_EQ(outcome(), "1");
  EXPECT_EQ(read(file), "kept") << "an error page is no content";

  // More than was announced, before and after the first byte.
  for (const char* path : {"/file", "/whole"}) {
    loader.performDownLoad(file, url(path), false, 0, 9);
    EXPECT_EQ(outcome(), "2") << path;
    // The tenth byte must not reach the disk, whether or not the file was begun.
    EXPECT_LE(read(file).size(), 9u);
  }
}

// Whichever answer comes first lets both requests go, its own included, from within its callback.
TEST_F(Downloads, NobodyHearsOfARequestThatWasLetGo) {
  HttpRequest first, second;
  int answers = 0;
  const auto letGo = [&](const HttpAnswer&) {
    answers++;
    first.cancel();
    second.cancel();
  };
  first = httpFetch(url("/file"), {}, letGo);
  second = httpFetch(url("/file"), {}, letGo);
  // Nothing is polled during this time, so both answers can be ready when the first is delivered.
  // The second must then be dropped although it has already arrived.
  std::this_thread::sleep_for(std::chrono::milliseconds(100));
  EXPECT_TRUE(pollUntil([&] { return answers > 0; }));
  // Gives a late answer some fifty rounds to show itself.
  pollUntil([&, polls = 0]() mutable { return polls++ > 50; });
  EXPECT_EQ(answers, 1);
}

TEST_F(Downloads, ResourcePackageIsUnpackedAndReported) {
  // One picture that belongs into the package, among entries that must be left out without
  // spoiling the rest: other folders and kinds of files, and names that stand where a file or
  // folder is needed.
  makeArchive(folder / "made.zip", {{"map/", ""},
                                    {"map/image/a.jpg", "picture"},
                                    {"map/image/b.jpg/in the way.png", "a folder where a picture belongs"},
                                    {"settings/client.json", "{}"},
                                    {"font.ttf", "a font"},
                                    {"res", "a file where a folder belongs"}});
  pages["/segloader1.zip"] = [this] { return HttpReply{.body = read(folder / "made.zip")}; };
  MessageDispatcher dispatcher;
  int status = -1;
  std::int64_t received = 0;
  dispatcher.handlers.packageStatus = [&](int now) { status = now; };
  dispatcher.handlers.packageProgress = [&](int, std::int64_t got, std::int64_t) { received = got; };
  // -1 means that nothing has been reported yet. It is set before the start, as the status of the
  // run before would otherwise end the wait at once.
  const auto outcomeOf = [&](const std::string& address) {
    status = -1;
    dispatcher.startDownloadSegZip(address, folder.string(), (folder / "out").string());
    pollUntil([&] { return status != -1; });
    return status;
  };
  EXPECT_EQ(outcomeOf(url("/segloader1.zip")), DownloadStatus::done);
  EXPECT_GT(received, 0);
  EXPECT_EQ(read(folder / "out/map/image/a.jpg"), "picture");
  for (const char* other : {"map/image/b.jpg", "settings", "font.ttf", "res"})
    EXPECT_FALSE(fs::exists(folder / "out" / other)) << other;
  // The downloaded archive is deleted after unpacking. After a failed unpacking it stays, as the
  // last check of this group shows.
  EXPECT_FALSE(fs::exists(folder / "clientseg.zip"));
  EXPECT_EQ(outcomeOf(url("/absent")), DownloadStatus::networkError);
  EXPECT_EQ(outcomeOf("gopher://x"), DownloadStatus::invalidAddress);
  // Ten digits download well but are no archive, so the fault comes from unpacking and not from
  // the network.
  EXPECT_EQ(outcomeOf(url("/file")), DownloadStatus::unpackError);
  EXPECT_TRUE(fs::exists(folder / "clientseg.zip")) << "whoever hears of the fault deletes it";

  // A download started while the loader is switched off is kept and begins when it's switched on,
  // with no second call.
  dispatcher.setSegLoaderStatus(false);
  status = -1;
  dispatcher.startDownloadSegZip(url("/segloader1.zip"), folder.string(), (folder / "out").string());
  pollUntil([&, polls = 0]() mutable { return polls++ > 50; });
  EXPECT_EQ(status, -1) << "held back";
  dispatcher.setSegLoaderStatus(true);
  EXPECT_TRUE(pollUntil([&] { return status == DownloadStatus::done; })) << status;
}

// The file is called client.apk whatever the URL ends in, and deleteUpgradeFile() finds it without
// being told the folder.
TEST_F(Downloads, InstallerLandsInItsFolder) {
  MessageDispatcher dispatcher;
  int status = -1;
  dispatcher.handlers.installerStatus = [&](int now) { status = now; };
  dispatcher.startDownloadApk(url("/file"), folder.string());
  EXPECT_TRUE(pollUntil([&] { return status == DownloadStatus::done; })) << status;
  EXPECT_EQ(read(folder / "client.apk"), text);
  dispatcher.deleteUpgradeFile();
  EXPECT_FALSE(fs::exists(folder / "client.apk"));
  // A file stands where the folder would have to be, so nothing can be created in it.
  write(folder / "busy", "");
  dispatcher.startDownloadApk(url("/file"), (folder / "busy").string());
  EXPECT_TRUE(pollUntil([&] { return status == DownloadStatus::cannotCreateFile; })) << status;
}

TEST(Unzip, RefusesPathsThatLeaveTheFolder) {
  const fs::path folder = fs::temp_directory_path() / fmt::format("unzip-{}", getpid());
  // The target lies two levels down, so that a name with ".." that got through would land inside
  // the test's own folder, where it is looked for.
  const fs::path archive = folder / "made.zip", out = folder / "a/b";
  fs::create_directories(out);
  // The bad name comes second, after a good one. Backslashes and drive letters are refused too,
  // though they mean nothing special on Linux.
  for (const char* name : {"../evil", "x/../../evil", "/evil", "..\\evil", "C:evil", "x/.."}) {
    makeArchive(archive, {{"good", "1"}, {name, "2"}});
    EXPECT_NE(unzipInto(archive.string(), out.string()), "") << name;
    EXPECT_FALSE(fs::exists(out / "good")) << "nothing is written before all names are known";
    EXPECT_FALSE(fs::exists(folder / "evil") || fs::exists(folder / "a/evil"));
  }
  // Two dots at the start of a longer name don't lead anywhere, so "..y" is allowed.
  makeArchive(archive, {{"x/..y", "new"}, {"good", "12345"}});
  write(out / "good", "old");
  EXPECT_EQ(unzipInto(archive.string(), out.string()), "");
  EXPECT_EQ(read(out / "good") + read(out / "x/..y"), "12345new");

  // One wrong byte in the last file: all the older ones stay.
  std::string damaged = read(archive);
  // The archive's checksum no longer fits "x2345". By then x/..y has been unpacked without fault,
  // and still it may not replace its older version.
  damaged[damaged.find("12345")] = 'x';
  write(archive, damaged);
  write(out / "good", "old");
  write(out / "x/..y", "older");
  EXPECT_NE(unzipInto(archive.string(), out.string()), "");
  EXPECT_EQ(read(out / "good") + read(out / "x/..y"), "oldolder");

  // So they do when the last file cannot be written.
  makeArchive(archive, {{"good", "new"}, {"z/file", "new"}});
  // With a file called z, the folder for z/file can't be made. The new "good" is ready by then and
  // has to be thrown away, its .part file included.
  write(out / "z", "in the way");
  EXPECT_NE(unzipInto(archive.string(), out.string()), "");
  EXPECT_EQ(read(out / "good"), "old");
  EXPECT_FALSE(fs::exists(out / "good.part"));

  // The file that vouches for all others takes its place after them.
  write(out / "good", "old");
  // Now unpacking works, but z/file can't take its place because a folder with something in it
  // stands there. "good" comes first in the archive, yet as the last to be placed it must remain
  // old.
  fs::remove(out / "z");
  fs::create_directories(out / "z/file/in the way");
  EXPECT_NE(unzipInto(archive.string(), out.string(), {.last = "good"}), "");
  EXPECT_EQ(read(out / "good"), "old");
  // "./good" is the same file as "good" and must not slip past the check. Its content is judged
  // before anything is placed, so "other" doesn't appear either.
  makeArchive(archive, {{"./good", "forged"}, {"other", "new"}});
  const auto accepts = [](const std::string& vouching) { return vouching != "forged"; };
  EXPECT_NE(unzipInto(archive.string(), out.string(), {.last = "good", .accepts = accepts}), "");
  EXPECT_EQ(read(out / "good"), "old");
  EXPECT_FALSE(fs::exists(out / "other"));

  // An archive that says that it holds 4 GB, and one that holds more than it says.
  makeArchive(archive, {{"good", "new"}});
  const std::string honest = read(archive);
  // "PK\1\2" begins an entry of the zip's central directory, and the unpacked size stands 24 bytes
  // into it.
  const std::size_t size = honest.find("PK\1\2") + 24;
  // Sizes are little-endian: the first reads as 0xF0FFFFFF, about 4 GB, the second as 1, while
  // "new" has 3 bytes. The length 4 is passed along because the second contains zeros.
  for (const char* said : {"\xff\xff\xff\xf0", "\1\0\0\0"}) {
    write(archive, std::string(honest).replace(size, 4, said, 4));
    EXPECT_NE(unzipInto(archive.string(), out.string()), "");
    EXPECT_EQ(read(out / "good"), "old");
  }
  fs::remove_all(folder);
}

}  // namespace

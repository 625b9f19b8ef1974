/*
 * Checks that Store keeps its values from one start to the next and that files::writeSafely never
 * trades a good file for a bad one. A write goes to a draft named after the file with .new added,
 * which then takes the file's place. The tests break one of these steps, by cut-off text or a
 * directory in the way, and look at what a reader then finds.
 */
#include "engine/store.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "engine/files.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

class StoreTest : public testing::Test {
 protected:
  void SetUp() override { files::setWritableFolder(folder); }
  void TearDown() override { fs::remove_all(folder); }
  const fs::path folder = fs::temp_directory_path() / fmt::format("store-test-{}", getpid());
};

TEST_F(StoreTest, RemembersOverAStart) {
  {
    // The block ends this Store before the next one reads the file, as a restart would.
    Store store("a.json");
    EXPECT_EQ(store.text("name", "none"), "none");
    store.setText("name", "张三");
    store.setNumber("server", 12);
    store.setFlag("seen", true);
    store.setText("gone", "x");
    store.remove("gone");
    // Only the other values are checked afterwards: one bad text must not keep them from being
    // saved.
    store.setText("broken", "\xff\xfe");  // no UTF-8, as a peer may send it
  }
  Store again("a.json");
  EXPECT_EQ(again.text("name"), "张三");
  EXPECT_EQ(again.number("server"), 12);
  EXPECT_TRUE(again.flag("seen"));
  EXPECT_EQ(again.text("gone", "none"), "none");
  // A value of another kind counts as missing, so the fallback comes back.
  EXPECT_EQ(again.number("name", 7), 7);
  EXPECT_EQ(Store("b.json").text("name"), "");
}

TEST_F(StoreTest, AHalfWrittenFileLosesNothing) {
  Store("a.json").setText("name", "old");
  std::ofstream(folder / "a.json.new") << "{\"na";  // the power went while the new one was written
  EXPECT_EQ(Store("a.json").text("name"), "old");
  // Now the file itself is cut off. It reads as empty, and the next write must replace it with a
  // whole one.
  std::ofstream(folder / "a.json") << "{\"na";
  Store damaged("a.json");
  EXPECT_EQ(damaged.text("name", "none"), "none");
  damaged.setText("name", "new");
  EXPECT_EQ(Store("a.json").text("name"), "new");
  fs::create_directory(folder / "b.json");
  EXPECT_EQ(Store("b.json").text("name", "none"), "none");
}

TEST_F(StoreTest, AFailedWriteKeepsTheOldFileAndSaysSo) {
  ASSERT_TRUE(files::writeSafely(folder / "f", "old"));
  fs::create_directory(folder / "f.new");  // the draft cannot be written
  EXPECT_FALSE(files::writeSafely(folder / "f", "new"));
  std::string text;
  std::ifstream(folder / "f") >> text;
  EXPECT_EQ(text, "old");
}

TEST_F(StoreTest, AFailedWriteLeavesNothingBehind) {
  fs::create_directory(folder / "f");  // the draft cannot take its place
  EXPECT_FALSE(files::writeSafely(folder / "f", "new"));
  EXPECT_FALSE(fs::exists(folder / "f.new"));
}

}  // namespace
}  // namespace engine

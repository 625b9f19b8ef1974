/*
 * Checks the reader of animation tables, first on small tables written into a temporary folder,
 * then on those that ship with the game. A table comes from a file named after its id, from a
 * shared block whose range covers the id, or from both, and is asked for entries by action and
 * direction. Faults don't stop the reading but are logged with file and line, so the fixture
 * catches the log and tests compare it.
 */
#include "gamecore/animation/animation_table.h"

#include <gmock/gmock.h>

#include <fstream>

#include "engine/art/art.h"
#include "gamecore/log/log.h"
#include "gamecore/util/paths.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A folder of tables written by a test, and what its reading logs.
struct AnimationFiles : testing::Test {
  AnimationFiles() {
    std::filesystem::create_directories(folder);
    before =
        Log::setSink([this](Log::Level, std::string_view, std::string_view text) { log.emplace_back(text); });
  }
  // The sink is put back first, since it writes into this object's log. Removing the folder gives
  // the next test an empty one.
  ~AnimationFiles() override {
    Log::setSink(before);
    std::filesystem::remove_all(folder);
  }
  void write(const std::string& name, std::string_view text) { std::ofstream(folder / name) << text; }

  // The process id keeps tests that run side by side out of each other's folders.
  std::filesystem::path folder =
      std::filesystem::path(testing::TempDir()) / fmt::format("animations{}", ::getpid());
  std::vector<std::string> log;
  Log::Sink before;
};

// The times of an entry's frames. A null entry gives an empty list, so that a missing one fails
// the comparison instead of crashing.
std::vector<int> intervals(const AnimationEntry* entry) {
  std::vector<int> all;
  for (const auto& frame : entry ? entry->frames : std::vector<AnimationFrame>{})
    all.push_back(frame.interval);
  return all;
}

TEST_F(AnimationFiles, AreReadWithWhatTheyShare) {
  // The block serves the ids 100 to 120 and h100 to h120. The place and size after @ hold for the
  // lines below it, d0-4 makes an entry for each of five directions, and 2*4 means two frames of
  // time 4.
  write("shared.txt",
        "[walker] 100-120 h100-h120\n"
        "@-5,-9.5 10x12\n"
        "walk d0-4 2*4\n"
        "dead d0-4 6\n");
  // 7 lies outside the range and gets the block only through like. In the dead line n6 sets the
  // number of the next picture, so the frames are numbered 0 and 6, with times 3 and 49.
  write("7.txt",
        "files 2  # a large sheet\n"
        "like walker\n"
        "@-1,-2\n"
        "dead d3 3 n6 49\n"
        "default 6\n"
        "burn 5\n");

  const auto own = readAnimationTable(folder, "7");
  ASSERT_TRUE(own);
  EXPECT_EQ(own->files, 2);
  const AnimationEntry* walk = own->entry("walk", 4);
  ASSERT_TRUE(walk);
  EXPECT_THAT(intervals(walk), ElementsAre(4, 4));
  EXPECT_EQ(walk->frames[1].name, "7/walk_d4_1.png");
  EXPECT_EQ(walk->frames[1].y, -9.5f);
  EXPECT_EQ(walk->frames[1].width, 10);
  EXPECT_THAT(intervals(own->entry("dead", 2)), ElementsAre(6));
  const AnimationEntry* dead = own->entry("dead", 3);
  ASSERT_THAT(intervals(dead), ElementsAre(3, 49)) << "the table's own entry replaces the shared one";
  EXPECT_EQ(dead->frames[1].name, "7/dead_d3_6.png");
  EXPECT_EQ(dead->frames[1].width, 0) << "a new place starts without a size";
  // The default line makes an entry that is called like the id itself, while its pictures are
  // named defalut, spelled just so.
  ASSERT_TRUE(own->entry("7"));
  EXPECT_EQ(own->entry("7")->frames[0].name, "7/defalut_0.png");
  EXPECT_EQ(own->entry("burn")->frames[0].name, "7/burn_0.png");

  EXPECT_EQ(readAnimationTable(folder, "h120")->entry("dead", 0)->frames[0].name, "h120/dead_d0_0.png");
  // 121 and h99 lie outside the ranges, 1100 merely begins like a number within them, and shared
  // has a file but is no id. Asking for these is no fault, so the log stays empty.
  for (const char* none : {"121", "1100", "h99", "shared", "../animations/7", "", "h"}) {
    EXPECT_FALSE(readAnimationTable(folder, none)) << none;
  }
  EXPECT_THAT(log, IsEmpty());
}

TEST_F(AnimationFiles, MayPlayWhateverBeginsSo) {
  // An action ending in * serves whatever begins with the part before it, and its pictures are
  // named after that part alone: dandao201 shows dandao_0, and baozha, caught by the bare *, shows
  // _0. The exact ziji201 wins although it stands after the *. An entry without a direction isn't
  // given for direction 2.
  write("effects.txt", "[skill] skill100-skill999\ndandao* 3\n* 4\nziji201 5\n");
  const auto skill = readAnimationTable(folder, "skill201");
  ASSERT_TRUE(skill);
  EXPECT_EQ(skill->entry("dandao201")->frames[0].name, "skill201/dandao_0.png");
  EXPECT_EQ(skill->entry("baozha")->frames[0].name, "skill201/_0.png");
  EXPECT_EQ(skill->entry("ziji201")->frames[0].name, "skill201/ziji201_0.png");
  EXPECT_FALSE(skill->entry("baozha", 2));
}

TEST_F(AnimationFiles, ReportWhatIsWrongAndWhere) {
  // A block that names itself must be reported, not followed without end.
  write("shared.txt", "[ring]\nlike ring\n");
  // One fault to a line, so that each log entry can be matched by its number. The huge counts and
  // directions must be refused as text, before any frames are made from them.
  write("8.txt",
        "like nobody\n"
        "like ring\n"
        "stand d0-5 6\n"
        "6*4\n"
        "walk d2 6 x 6\n"
        "run d2 201\n"
        "@3 4x5\n"
        "files none\n"
        "fly 2000000000*4\n"
        "swim d-2000000000-4 6\n"
        "dive d1e38-4 6\n");
  const auto table = readAnimationTable(folder, "8");
  EXPECT_THAT(
      log,
      ElementsAre("8.txt:1: nothing shared is called \"nobody\"",
                  "shared.txt:2: nothing shared is called \"ring\"",
                  "8.txt:3: \"d0-5\" is no direction from d0 to d4", "8.txt:4: can't read \"6*4\"",
                  "8.txt:5: can't read \"x\"", "8.txt:6: can't read \"201\"", "8.txt:7: can't read \"@3\"",
                  "8.txt:8: \"none\" is no number of pages", "8.txt:9: can't read \"2000000000*4\"",
                  "8.txt:10: \"d-2000000000-4\" is no direction from d0 to d4",
                  "8.txt:11: \"d1e38-4\" is no direction from d0 to d4"));
  ASSERT_TRUE(table);
  EXPECT_THAT(intervals(table->entry("walk", 2)), ElementsAre(6)) << "what stood before the fault is used";
}

TEST(AnimationTables, ShowDirectionsFiveToSevenInTheMirror) {
  const AnimationTable* body = animationTable("11021005");
  ASSERT_TRUE(body);
  // Indexed by the direction wanted: 5, 6 and 7 use the drawings of 3, 2 and 1, flipped, so 6
  // takes 2. Directions 0 to 4 are shown as drawn.
  const int drawnFrom[] = {0, 1, 2, 3, 4, 3, 2, 1};
  for (int dir = 0; dir < 8; ++dir) {
    const FacingEntry facing = facingEntry(*body, "walk", dir);
    ASSERT_TRUE(facing.entry);
    EXPECT_EQ(facing.entry->dir, drawnFrom[dir]);
    EXPECT_EQ(facing.flipped, dir > 4);
  }
  // Where nothing fits, the entry is null and no other action steps in.
  EXPECT_FALSE(facingEntry(*body, "hurt", 6).entry);
}

// Monsters, title plates, weapons, clothes, wings and their showcases, each with a stand-in of its size.
TEST(AnimationTables, ShipForEveryFigure) {
  std::vector<std::string> ids = {"123", "10000110", "11000001", "11000002"};
  // table adds the plain id and showcase the one ending in _1, so {11021014, 11021015} with only
  // showcase set adds two ids and no plain ones.
  const auto add = [&](std::initializer_list<int> numbers, bool table, bool showcase) {
    for (const int number : numbers) {
      if (table) ids.push_back(std::to_string(number));
      if (showcase) ids.push_back(fmt::format("{}_1", number));
    }
  };
  const auto addRow = [&](int first, int last, bool showcase) {
    for (int number = first; number <= last; ++number) add({number}, true, showcase);
  };
  addRow(10001, 10006, false), addRow(10004001, 10004003, false), addRow(100003001, 100003006, false);
  add({100001001, 100001002, 105311001, 105311101}, true, false);
  addRow(1001, 1009, false), addRow(1013, 1015, false), add({1019, 1020, 1074}, true, false);
  add({11010000, 11010002, 11010010}, true, false);
  add({11010001, 11010009, 11010017, 11010018, 11010019, 11010020}, true, true);
  addRow(11011001, 11011016, true), addRow(11012001, 11012016, true), addRow(11013001, 11013016, true);
  addRow(11021000, 11021001, true), addRow(11021005, 11021012, true), addRow(110210001, 110210005, true);
  add({11021101, 11021102, 11021104, 11021105, 11021911}, true, true), add({11021014, 11021015}, false, true);
  addRow(11022002, 11022012, true), addRow(11023002, 11023012, true);
  add({11022101, 11022102, 11022911, 11023101, 11023102, 11023911}, true, true);
  addRow(1230001, 1230004, true), add({1230005}, true, false);
  // Guards the ranges above against slips; a row of 16 with showcases, for example, adds 32.
  ASSERT_EQ(ids.size(), 256u);

  for (const std::string& id : ids) {
    const AnimationTable* table = animationTable(id);
    ASSERT_TRUE(table) << id;
    ASSERT_FALSE(table->entries.empty()) << id;
    for (const auto& entry : table->entries) {
      ASSERT_FALSE(entry.frames.empty()) << id << " " << entry.action;
      // Only the last frame of each entry is looked up. It has the entry's last picture number,
      // unless n has set the numbers otherwise.
      const AnimationFrame& frame = entry.frames.back();
      const auto* standIn = engine::art::describe(frame.name);
      ASSERT_TRUE(standIn) << frame.name;
      // A width of 0 means that the table gives no size, so only the picture's existence can be
      // checked.
      if (frame.width == 0) continue;
      EXPECT_EQ(standIn->size.width, frame.width) << frame.name;
      EXPECT_EQ(standIn->size.height, frame.height) << frame.name;
    }
  }
}

TEST(AnimationTables, KeepTheirTimesAndPlaces) {
  // A dir of -1 asks for an entry without direction, such as one called like its id. The places
  // are floats on both sides and compared exactly, so a value like -90.95 must be read to the very
  // same float.
  const struct {
    const char *id, *action;
    int dir;
    std::vector<int> times;
    const char* first;
    float x, y, width, height;
  } cases[] = {
      {"11022003", "attack", 2, {5, 5, 5, 5, 5, 5, 5, 49}, "11022003/attack_d2_0.png", -51, -119, 102, 136},
      {"11010009", "magic", 0, {4, 4, 4, 4, 4, 4, 4}, "11010009/magic_d0_0.png", -102, -153, 204, 204},
      {"1230001", "dead", 1, {6}, "1230001/dead_d1_0.png", -90.95, 7.65, 104.55, 56.95},
      {"100003002", "stand", 0, {12, 12, 12, 12}, "100003002/stand_d0_0.png", -111, -111, 224, 96},
      {"10003", "hurt", 2, {6}, "10003/hurt_d2_6.png", -46, -97, 0, 0},
      {"1019", "1019", -1, {6}, "1019/defalut_0.png", -82, -34, 162, 70},
      {"11022002_1", "11022002_1", -1, {6}, "11022002_1/defalut_0.png", -79, -47, 157, 273},
  };
  for (const auto& wanted : cases) {
    const AnimationEntry* entry = animationTable(wanted.id)->entry(wanted.action, wanted.dir);
    ASSERT_TRUE(entry) << wanted.id;
    EXPECT_EQ(intervals(entry), wanted.times) << wanted.id;
    const AnimationFrame& frame = entry->frames[0];
    EXPECT_EQ(frame.name, wanted.first);
    EXPECT_THAT((std::array{frame.x, frame.y, frame.width, frame.height}),
                ElementsAre(wanted.x, wanted.y, wanted.width, wanted.height))
        << wanted.id;
  }
  EXPECT_EQ(animationTable("105311101")->files, 2);
}

TEST(AnimationTables, AllReadWithoutFault) {
  std::vector<std::string> log;
  const auto before =
      Log::setSink([&](Log::Level, std::string_view, std::string_view text) { log.emplace_back(text); });
  const auto folder = dataFolder() / "animations";
  for (const auto& file : std::filesystem::directory_iterator(folder)) {
    const std::string id = file.path().stem().string();
    // shared and effects hold blocks for other ids and must give no table of their own. A failure
    // here doesn't leave the test, so the sink, which refers to the local log, is put back in any
    // case.
    EXPECT_EQ(readAnimationTable(folder, id).has_value(), id != "shared" && id != "effects") << id;
  }
  Log::setSink(before);
  EXPECT_THAT(log, IsEmpty());
}

// The ids of such a table would show nothing, and no error would say so.
TEST(AnimationTables, NoSharedTableLacksItsActions) {
  for (const char* name : {"shared.txt", "effects.txt"}) {
    std::ifstream file(dataFolder() / "animations" / name);
    // The last block header that no action has followed yet, empty if there is none.
    std::string waiting;
    for (std::string line; std::getline(file, line);) {
      if (line.starts_with('[')) {
        // exchange hands out the former header while storing the new one. If "[a] 1-5" is directly
        // followed by "[b] 6-9", the comparison fails and prints "[a] 1-5".
        EXPECT_EQ(std::exchange(waiting, line), "") << name;
      } else if (!line.empty() && line[0] != '#' && line[0] != '@') {
        // A like line counts as well, since it brings in another block's actions; comments and @
        // lines don't.
        waiting.clear();
      }
    }
    // The last block has no header after it to set off the check above.
    EXPECT_EQ(waiting, "") << name;
  }
}

}  // namespace

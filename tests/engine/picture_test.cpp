/*
 * Looks up pictures by name from real files, drawn descriptions and packed sheets, and checks
 * sizes, pixels, lifetime and memory. Each test gets its own folder with descriptions, a sheet and
 * its image, and makes that folder the only search path. Descriptions are read after the path is
 * set, as that is where they are found. Several tests overwrite a file and load again, which works
 * because a sheet is forgotten with its last hold.
 */
#include "engine/picture.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/art/descriptions.h"
#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/files.h"
#include "engine/image_file.h"
#include "engine/sheet.h"
#include "engine/texture.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

// Two frames of an 8x4 sheet. The turned one gives its upright size, 3x2, but takes up 2 across
// and 3 down from x 4.
constexpr const char* packed = R"(<?xml version="1.0"?><plist version="1.0"><dict>
<key>frames</key><dict>
 <key>t/red.png</key><dict><key>frame</key><string>{{0,0},{4,2}}</string><key>offset</key><string>{1,-1}</string>
  <key>rotated</key><false/><key>sourceSize</key><string>{10,6}</string></dict>
 <key>t/turned.png</key><dict><key>frame</key><string>{{4,0},{3,2}}</string><key>offset</key><string>{0,0}</string>
  <key>rotated</key><true/><key>sourceSize</key><string>{3,2}</string></dict>
</dict><key>metadata</key><dict><key>textureFileName</key><string>t.png</string></dict></dict></plist>)";

class PictureTest : public testing::Test {
 protected:
  void SetUp() override {
    before_ = files::searchPaths();
    fs::remove_all(folder_);
    fs::create_directories(folder_ / "art");
    // The line for stand/in.png is more exact than the one with the star, which also matches it,
    // and the last two lines are to be refused.
    write("art/a.txt",
          "# comment\nstand/* icon 20x10\nstand/in.png icon 30x12 insets=5,4,20,4\nbad line\nstand/huge icon "
          "22000x22000\n");
    write("t.plist", packed);
    write("broken.plist", "<plist><dict>");
    SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, 8, 4, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_FillRect(pixels, nullptr, 0xffff0000);
    const SDL_Rect topRight = {4, 0, 2, 1};  // a quarter turn clockwise brings the left column to the top
    SDL_FillRect(pixels, &topRight, 0xff00ff00);
    IMG_SavePNG(pixels, (folder_ / "t.png").c_str());
    SDL_FreeSurface(pixels);
    files::setSearchPaths({folder_.string()});
    art::readDescriptions();
    canvas::open({.size = {64, 64}, .onScreen = false});
  }
  void TearDown() override {
    canvas::close();
    // The old paths must be back before the descriptions are read again, or later tests would keep
    // those of this folder.
    files::setSearchPaths(before_);
    art::readDescriptions();
    fs::remove_all(folder_);
  }
  void write(const char* name, const char* text) { std::ofstream(folder_ / name) << text; }

  // Counts x and y within the picture's own part of the pixels and leaves out alpha.
  Uint32 pixelOf(const Picture& from, int x, int y) { return pixelsIn(from, from.part).row(y)[x] & 0xffffff; }

  // The process id keeps test runs that go on side by side out of each other's files.
  const fs::path folder_ = fs::temp_directory_path() / fmt::format("picture-test-{}", getpid());
  std::vector<std::string> before_;
};

TEST_F(PictureTest, RealFilesWinAndTheRestIsDrawnAsDescribed) {
  EXPECT_EQ(picture("t.png")->size, (Size{8, 4}));
  EXPECT_EQ(picture("stand/in.png")->size, (Size{30, 12}));
  EXPECT_EQ(picture("stand/in.png")->insets, (Rect{5, 4, 20, 4}));
  EXPECT_EQ(picture("#stand/other.png")->size, (Size{20, 10}));
  // Compares the refs themselves: the second call returns the picture already made.
  EXPECT_EQ(picture("t.png"), picture("t.png"));
  EXPECT_EQ(picture("#stand/huge")->size, (Size{20, 10}))
      << "a line that asks for too much counts for nothing";
  for (const char* none : {"", "#", "nobody.png", "#nobody.png"}) {
    EXPECT_EQ(picture(none), nullptr) << none;
    EXPECT_FALSE(pictureExists(none)) << none;
  }
  for (const char* there : {"t.png", "stand/in.png", "#stand/x"}) EXPECT_TRUE(pictureExists(there)) << there;
}

TEST_F(PictureTest, AFaultInADescriptionIsReportedWithItsLine) {
  write("art/a.txt",
        "a.png emblem 20x20 of=letter\nb.png emblem 20x20 of=lettre\nc.png emblem 20x20 shape=swrod\n"
        "d.png icon 20x20 sign=swrod\ne.png figure 20x20 shape=cat\nbad line\n");
  std::vector<std::string> said;
  // Keeps each message from its first colon on, which drops the file name and leaves line and
  // reason. The sink refers to a local list, so the old one is put back right after reading.
  const Log::Sink before = Log::setSink(
      [&](auto, auto, std::string_view text) { said.emplace_back(text.substr(text.find(':'))); });
  art::readDescriptions();
  Log::setSink(before);
  EXPECT_EQ(said, (std::vector<std::string>{":2: there is no drawing lettre", ":3: there is no drawing swrod",
                                            ":4: there is no drawing swrod",
                                            ":6: expected: name kind WIDTHxHEIGHT"}));
  EXPECT_TRUE(pictureExists("b.png")) << "without its drawing";
}

TEST_F(PictureTest, LooksAtTheSizeBeforeItReadsAFile) {
  SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, 300, 200, 32, SDL_PIXELFORMAT_ARGB8888);
  IMG_SavePNG(pixels, (folder_ / "good.png").c_str());
  IMG_SaveJPG(pixels, (folder_ / "good.jpg").c_str(), 80);
  // A bitmap under a PNG name: the content has to decide, and it is refused below.
  SDL_SaveBMP(pixels, (folder_ / "bitmap.png").c_str());
  SDL_FreeSurface(pixels);
  for (const std::string name : {"good.png", "good.jpg"}) {
    const art::Surface good = readImage(folder_ / name);
    ASSERT_TRUE(good) << name << ": " << SDL_GetError();
    EXPECT_EQ(good->w, 300);

    // Changes the width in the header from 300, 0x012c, to 22,000, 0x55f0, and leaves the pixel
    // data alone. Only the first 400 bytes are searched.
    std::ifstream in(folder_ / name, std::ios::binary);
    std::string file{std::istreambuf_iterator<char>(in), {}};
    // 300 in two bytes, then 22,000.
    for (std::size_t at = file.find("\x01\x2c"); at < 400; at = file.find("\x01\x2c", at + 1))
      file.replace(at, 2, "\x55\xf0");
    std::ofstream(folder_ / ("huge-" + name), std::ios::binary) << file;
    EXPECT_FALSE(readImage(folder_ / ("huge-" + name)));
    // The reason matters: a reader that decoded first would fail too, but with another message.
    EXPECT_STREQ(SDL_GetError(), "too large") << name;
  }
  for (const char* other : {"bitmap.png", "t.plist", "nobody.png"}) EXPECT_FALSE(readImage(folder_ / other));
}

TEST_F(PictureTest, ASheetIsThereWhileAnybodyHoldsIt) {
  SheetHold first = loadSheet("t.plist"), second = loadSheet("t.plist");
  ASSERT_TRUE(first && second);
  // One of two holds goes, and the sheet must stay for the other.
  first = {};
  const PictureRef red = picture("#t/red.png");
  ASSERT_TRUE(red);
  EXPECT_EQ(red->size, (Size{10, 6}));
  // Half the empty space plus the offset: (10 - 4) / 2 + 1 = 4 across and (6 - 2) / 2 - 1 = 1 up.
  EXPECT_EQ(red->trim, (Vec2{4, 1}));
  second = {};
  EXPECT_FALSE(sheetLoaded("t.plist"));
  EXPECT_FALSE(pictureExists("#t/red.png"));
  // The sheet is unloaded and its names are gone, but a picture still held keeps its pixels.
  EXPECT_EQ(pixelOf(*red, 0, 0), 0xff0000u);
}

TEST_F(PictureTest, FramesPackedOnTheirSideStandUpright) {
  const SheetHold hold = loadSheet("t.plist");
  const PictureRef turned = picture("#t/turned.png");
  ASSERT_TRUE(turned);
  EXPECT_EQ(turned->size, (Size{3, 2}));
  // The green row on top of the packed frame becomes the left column once it is turned back.
  EXPECT_EQ(pixelOf(*turned, 0, 0), 0x00ff00u);
  EXPECT_EQ(pixelOf(*turned, 0, 1), 0x00ff00u);
  EXPECT_EQ(pixelOf(*turned, 1, 0), 0xff0000u);
}

TEST_F(PictureTest, AFrameLiesWithinItsSheetAndItsPicture) {
  for (const char* place : {"{{4,0},{5,2}}", "{{4,0},{100000,100000}}", "{{-1,0},{3,2}}", "{{0,0},{3,-2}}"}) {
    std::string spoiled = packed;
    spoiled.replace(spoiled.find("{{4,0},{3,2}}"), 13, place);
    write("t.plist", spoiled.c_str());
    // Let go at the end of each round, so the next one reads the file as newly written. A frame
    // beyond the sheet is dropped alone, and its neighbour stays.
    const SheetHold hold = loadSheet("t.plist");
    EXPECT_TRUE(pictureExists("#t/red.png")) << place;
    EXPECT_FALSE(pictureExists("#t/turned.png")) << place;
  }
  for (const char* size : {"{2000000000,6}", "{3,6}", "{nan,6}", "{6,6}"}) {
    std::string spoiled = packed;
    spoiled.replace(spoiled.find("{10,6}"), 6, size);
    write("t.plist", spoiled.c_str());
    const SheetHold hold = loadSheet("t.plist");
    // {6,6} just fits: the frame starts at (6 - 4) / 2 + 1 = 2 and ends at 2 + 4 = 6. A width of 3
    // is less than the frame's 4, and sizes that are huge or no number are refused.
    EXPECT_EQ(pictureExists("#t/red.png"), size == std::string_view("{6,6}")) << size;
  }
}

TEST_F(PictureTest, SheetsWithoutFilesLoadAndBrokenOnesDoNot) {
  // A sheet with no file still yields a hold, unlike one whose file can't be parsed.
  EXPECT_TRUE(loadSheet("nothing.plist"));
  EXPECT_FALSE(loadSheet("broken.plist"));
  EXPECT_FALSE(sheetLoaded("broken.plist"));
}

TEST_F(PictureTest, LoadingOffTheMainThreadAnswersOnIt) {
  PictureRef file, drawn;
  SheetHold sheet;
  // Starts as true, so that only an answer with an empty hold can make it false.
  bool broken = true;
  loadPicture("t.png", [&](PictureRef made) { file = made; });
  loadPicture("#stand/in.png", [&](PictureRef made) { drawn = made; });
  loadSheet("t.plist", [&](SheetHold hold) { sheet = std::move(hold); });
  loadSheet("broken.plist", [&](SheetHold hold) { broken = bool(hold); });
  // Nothing is answered during the calls themselves. The answers come in finish, on this thread,
  // while the locals they write to are still there.
  EXPECT_FALSE(file || sheet);
  background::finish();
  EXPECT_TRUE(file && drawn && sheet);
  EXPECT_FALSE(broken);
  EXPECT_EQ(file, picture("t.png"));
}

TEST_F(PictureTest, GreyCopiesAreMadeOnceAndKeepTheirPlace) {
  const SheetHold hold = loadSheet("t.plist");
  const PictureRef red = picture("#t/red.png"), grey = greyed(red);
  EXPECT_EQ(grey, greyed(red));
  EXPECT_EQ(grey->trim, red->trim);
  // Pure red turns into 0.299 * 255 = 76, or 0x4c, in each channel, and the original keeps its
  // red.
  EXPECT_EQ(pixelOf(*grey, 0, 0), 0x4c4c4cu);
  EXPECT_EQ(pixelOf(*red, 0, 0), 0xff0000u);
}

TEST_F(PictureTest, MemoryIsCountedAndGivenBack) {
  const std::size_t before = textureMemory();
  PictureRef held = picture("stand/in.png");
  EXPECT_EQ(held->size, (Size{30, 12}));
  // Four bytes for each pixel of the part that is kept, without the empty border.
  const auto seen = static_cast<std::size_t>(held->part.w * held->part.h * 4);
  EXPECT_LT(seen, 30u * 12 * 4) << "an empty border takes no memory";
  greyed(picture("t.png"));
  // Nobody holds t.png or its grey copy, but both stay counted until unused pictures are purged:
  // two times 8 * 4 pixels of 4 bytes.
  EXPECT_EQ(textureMemory(), before + seen + 2 * 8 * 4 * 4);
  purgeUnused();
  EXPECT_EQ(textureMemory(), before + seen);
  held.reset();
  // Letting go isn't enough; the memory comes back with the purge.
  purgeUnused();
  EXPECT_EQ(textureMemory(), before);
}

}  // namespace
}  // namespace engine

/*
 * Reads every file in the art folder and fails when two lines, in one file or in two, begin with
 * the same picture name.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "gamecore/util/paths.h"

// The later line would win without a word, and change another feature's window.
TEST(ArtFiles, NameEachPictureOnce) {
  std::map<std::string, std::string> fileOf;
  for (const auto& file : std::filesystem::directory_iterator(dataFolder() / "art")) {
    std::ifstream in(file.path());
    for (std::string line; std::getline(in, line);) {
      if (line.empty() || line.starts_with('#')) continue;
      // The name ends at the first space. The earlier entry stays in the map, so the message can
      // tell both files.
      const auto [first, isNew] = fileOf.emplace(line.substr(0, line.find(' ')), file.path().filename());
      EXPECT_TRUE(isNew) << first->first << " is in " << first->second << " and " << file.path().filename();
    }
  }
  // A folder without entries must not pass.
  EXPECT_FALSE(fileOf.empty());
}

// What a feature may include of another: its model, its events, the header with its own name, and what the
// pages in docs/ name beside that.
#include <gtest/gtest.h>

#include <cctype>
#include <fstream>
#include <regex>
#include <set>

#include "gamecore/util/paths.h"

namespace fs = std::filesystem;

namespace {

// A file that cannot be opened gives an empty text, not an error.
std::string textOf(const fs::path& file) {
  std::ifstream in(file);
  return {std::istreambuf_iterator(in), {}};
}

/// "scanQRCode" -> "scan_qr_code"
std::string snakeCase(const std::string& name) {
  // Only one alternative matches at a time and the groups of the other are empty, so one
  // replacement serves both. In "scanQRCode", "nQ" becomes "n_Q" and "RCo" becomes "R_Co".
  static const std::regex word("([a-z0-9])([A-Z])|([A-Z])([A-Z][a-z])");
  std::string snake = std::regex_replace(name, word, "$1$3_$2$4");
  std::ranges::transform(snake, snake.begin(), [](unsigned char c) { return std::tolower(c); });
  return snake;
}

struct House {
  fs::path root = dataFolder().parent_path();
  std::set<std::string> shared;  // the names of the headers in the docs

  House() {
    // Matches header names between backticks. Only the file name is kept, so a page opens each
    // header of that name, whatever its folder.
    const std::regex header("`([^`]*[.]h)`");
    for (const fs::directory_entry& page : fs::directory_iterator(root / "docs"))
      if (page.path().extension() == ".md") {
        // Needs a name of its own, because the iterators point into it.
        const std::string text = textOf(page);
        for (std::sregex_iterator at(text.begin(), text.end(), header), end; at != end; ++at)
          shared.insert(fs::path((*at)[1].str()).filename());
      }
  }

  /// Both below gamecore/modules, "district/feature/file" or "district/file".
  bool mayInclude(const fs::path& from, const fs::path& header) const {
    // Splits the paths into their parts: two for a file of a district, three or more for one
    // inside a feature.
    const std::vector<std::string> mine(from.begin(), from.end()), its(header.begin(), header.end());
    if (mine.size() == 1 || its.size() == 1) return true;  // what starts the features
    const bool isOfDistrict = its.size() == 2;
    // The size is checked first, as the second part of a district's file is its own name and not a
    // feature.
    if (mine[0] == its[0] && (isOfDistrict || (mine.size() > 2 && mine[1] == its[1]))) return true;
    const std::string name = header.filename();
    if (name.ends_with("_model.h") || name.ends_with("_events.h")) return true;
    if (!isOfDistrict && name == snakeCase(its[1]) + ".h") return true;
    // A controller stays closed to other features even if a page names it.
    return !name.ends_with("_controller.h") && shared.contains(name);
  }
};

}  // namespace

TEST(Includes, AFeatureSeesOfAnotherOnlyWhatItOffers) {
  const House house;
  const fs::path modules = house.root / "gamecore/modules";
  const std::regex include("#include \"gamecore/modules/([^\"]+)\"");
  int seen = 0;
  for (const fs::directory_entry& file : fs::recursive_directory_iterator(modules)) {
    if (!file.is_regular_file()) continue;
    // The rules compare from the district on, so the path is made relative to the modules.
    const fs::path from = file.path().lexically_relative(modules);
    const std::string text = textOf(file);
    for (std::sregex_iterator at(text.begin(), text.end(), include), end; at != end; ++at, ++seen)
      EXPECT_TRUE(house.mayInclude(from, (*at)[1].str()))
          << from << " includes " << (*at)[1]
          << ", which is neither a model, nor events, nor its feature's own header, nor in a page of docs/";
  }
  // Guards against an empty pass: with a wrong folder or pattern no include would be found and
  // nothing could fail.
  EXPECT_GT(seen, 1000);
}

// Walks the main road as a newcomer would, and saves a picture of each station. Fails at the first station
// that is not reached.
#include <filesystem>

#include "gamecore/log/log.h"
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

namespace {

class Tour {
 public:
  explicit Tour(std::filesystem::path folder) : folder_(std::move(folder)) {
    std::filesystem::create_directories(folder_);
  }

  /// Plays on until the station is reached, and a moment longer, so that everything has settled.
  void station(const std::string& name, const std::function<bool()>& reached, double settle = 0.5) {
    const bool there = client_.until(reached);
    if (there) client_.pass(settle);
    client_.save(folder_ / fmt::format("{:02}-{}.png", ++number_, name));
    if (!there)
      for (const std::string& text : player::reads()) fmt::print(stderr, "  on the screen: {}\n", text);
    if (!there) throw std::runtime_error(fmt::format("the tour did not reach \"{}\"", name));
    fmt::print("{}\n", name);
  }
  void stationWithText(const std::string& name, std::string_view text) {
    station(name, [&] { return static_cast<bool>(player::sees(text)); });
  }
  void tap(std::string_view text) {
    if (!player::taps(text)) throw std::runtime_error(fmt::format("nothing says \"{}\"", text));
  }

 private:
  std::filesystem::path folder_;
  int number_ = 0;
  WholeClient client_;
};

}  // namespace

int main(int count, char** words) {
  if (count != 2) {
    fmt::print(stderr, "tour DIR: saves a picture of each station of the main road there\n");
    return 2;
  }
  try {
    Tour tour(words[1]);
    tour.station(
        "update", [] { return true; }, 0.05);
    tour.stationWithText("notice", "我知道了");
    tour.tap("我知道了");
    tour.stationWithText("title", "进入游戏");
    tour.tap("登陆名称");
    player::types("newcomer");
    tour.tap("进入游戏");
    tour.station(
        "role-creation", [] { return !player::sees("登陆名称") && player::sees("进入游戏"); }, 2);
    tour.tap("进入游戏");
    tour.station(
        "loading", [] { return !player::sees("进入游戏"); }, 0.2);
    tour.station(
        "home-map", [] { return false; }, 3);
    for (auto& text : player::reads()) fmt::print("  {}\n", text);
    return 0;
  } catch (const std::exception& problem) {
    fmt::print(stderr, "{}\n", problem.what());
    return 1;
  }
}

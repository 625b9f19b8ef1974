// A patch has brought bad files. Whoever starts the client again and again, and takes 修复 where it is on
// offer, is in the world in the end.
#include <SDL2/SDL.h>
#include <fmt/ranges.h>
#include <sys/resource.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/background.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/client.h"
#include "gamecore/util/paths.h"
#include "native/message_dispatcher.h"
#include "practice/server.h"
#include "tests/stress/session.h"
#include "tests/support/player.h"
#include "tests/support/web_settings.h"

namespace {

namespace fs = std::filesystem;

constexpr const char* kFolders[] = {"tables", "layout", "art", "animations", "maps", "settings"};
constexpr int kStarts = 6;

// Four kinds of damage: the text is cut short, every byte is replaced, every number is replaced,
// or about one number in ten is. The last two leave the structure intact, so the odd values get
// past the parser's syntax and reach the code behind it.
std::string spoiled(Session& game, std::string text) {
  const auto way = game.below(4);
  if (way == 0) return text.substr(0, game.below(text.size() + 1));
  if (way == 1)
    for (char& letter : text) letter = static_cast<char>(game.dice());
  if (way < 2) return text;
  // Some numbers, or all.
  constexpr std::string_view odd[] = {"2000000000", "-1", "0", "99999999999999999999", "", "nan", "5000"};
  // One value serves the whole text. With "-1" and all numbers replaced, "a12b7" becomes "a-1b-1".
  const std::string_view number = game.oneOf(odd);
  std::string out;
  for (std::size_t at = 0; at < text.size();) {
    // When the character at this place is no digit, end equals at and it is copied as it stands.
    // Digits up to the end of the text give npos, hence the min.
    const std::size_t end = std::min(text.find_first_not_of("0123456789", at), text.size());
    if (end == at) {
      out += text[at++];
      continue;
    }
    out += way == 2 || game.oneIn(10) ? number : std::string_view(text).substr(at, end - at);
    at = end;
  }
  return out;
}

void spoilOneFolder(Session& game, const fs::path& patches) {
  const fs::path folder = game.oneOf(kFolders);
  fs::create_directories(patches / folder);
  for (const fs::path& file : fs::directory_iterator(dataFolder() / folder)) {
    // Only some files go into the patch, so spoiled files meet sound ones. The shipped originals
    // are only read.
    if (!game.oneIn(3)) continue;
    std::ifstream in(file, std::ios::binary);
    const std::string text{std::istreambuf_iterator<char>(in), {}};
    std::ofstream(patches / folder / file.filename(), std::ios::binary) << spoiled(game, text);
  }
}

/// The process of one start. It ends well when the player is in the world.
[[noreturn]] void play(const fs::path& home, const std::string& webAddress) {
#ifndef __SANITIZE_ADDRESS__
  // 3 GiB of address space, so that a huge spoiled size fails in this process instead of
  // exhausting the machine. AddressSanitizer reserves far more than that for itself and could not
  // run under the limit.
  const rlimit memory{3ul << 30, 3ul << 30};
  setrlimit(RLIMIT_AS, &memory);
#endif
  // Counts processor time, not sleep. After 60 seconds the signal ends the process, and the parent
  // sees a failed start instead of waiting forever on an endless loop.
  const itimerval patience{.it_value = {.tv_sec = 60}};
  setitimer(ITIMER_PROF, &patience, nullptr);
  MessageDispatcher::getInstance().settings.isDebug = false;
  MessageDispatcher::getInstance().setLink(makeSocketLink());
  useWebAt(webAddress, home / "data");
  client::start({.onScreen = false, .home = home, .handDriven = true});
  int played = 0;
  // At most a minute of game time. Entering is not enough: the player must be in the world for 120
  // frames.
  for (int frame = 0; frame < 3600 && played < 120; ++frame) {
    client::update(1 / 60.0);
    engine::background::finish();
    usleep(1000);  // the server has a clock of its own
    played += GameGlobal.alreadyEnterGame;
    if (frame % 30 != 0) continue;
    client::draw();
    if (SDL_PumpEvents(); SDL_HasEvent(SDL_QUIT)) break;
    if (played > 0) continue;
    // Dialogs come before the login form, and only one button is tapped per turn, since its effect
    // shows only in later frames.
    if (player::taps("确 定") || player::taps("修 复") || player::taps("我知道了")) continue;
    if (player::taps("登陆名称")) player::types("newcomer");
    player::taps("进入游戏");
  }
  if (played < 120) fmt::print("  a start ends at: {}\n", fmt::join(player::reads(), " | "));
  std::fflush(stdout);
  // Leaves without running the destructors and exit handlers copied from the parent by fork, which
  // is why the output is flushed by hand above.
  _exit(played < 120);
}

void spoilPatches(Session& game) {
  const fs::path home = fs::temp_directory_path() / fmt::format("stress-archives-{}", getpid());
  practice::Server server({.seed = 1});
  server.createCharacter("newcomer", {.name = "云长风", .level = 60});
  // Spoiled once, before the first start. The home folder stays between starts, so what one start
  // repairs is there for the next.
  spoilOneFolder(game, home / "download/patches" / clientSettings().builtVersion);
  bool inWorld = false;
  for (int start = 1; start <= kStarts && !inWorld; ++start) {
    game.step(fmt::format("starting for the {}. time", start));
    // A fresh process for each start, so only the files in the home folder carry over.
    const pid_t child = fork();
    if (child == 0) Log::setSink([](auto...) {}), play(home, server.webAddress());
    int status = 0;
    // The server lives in this process and answers only when polled, so waiting must not block. If
    // fork failed, the loop is skipped and the start counts as a failure.
    for (; child > 0 && waitpid(child, &status, WNOHANG) == 0; usleep(1000)) server.poll(1 / 60.0);
    // A status of 0 means a regular exit with code 0; death by a signal gives another value.
    inWorld = child > 0 && status == 0;
  }
  if (!inWorld) game.fault("no start leads into the world");
  fs::remove_all(home);
}

}  // namespace

const Run archivesRun{"archives", 40, spoilPatches};

// The practice server as a program of its own.
#include <atomic>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <thread>

#include <fmt/format.h>

#include "practice/server.h"

namespace {

// Signal handlers may do very little, so they only set this flag. The loop in `main` sees it after
// its current pass and lets the server end in the ordinary way.
std::atomic<bool> ended = false;

constexpr const char* kHelp = R"(A game server for playing on this machine.
  --port N       game port (9001)
  --web-port N   port of the server list, notices and patches (9002)
  --save FILE    where characters are kept (practice.json)
  --files DIR    patch and package archives: DIR/hotupdate, DIR/segload
  --day N        the day of the server, counted from its opening (as saved, or 3)
  --veteran      a new account gets a rich character of a high level, on a server that is 20 days old
)";

// Text that doesn't start with a number makes `stoi` throw, which ends the program through the
// handler in `main`.
int numberOf(const std::string& text) { return text.empty() ? 0 : std::stoi(text); }

}  // namespace

int main(int count, char** words) {
  practice::Options options{
      .gamePort = 9001, .webPort = 9002, .saveFile = "practice.json", .companionsInTown = true};
  try {
    for (int i = 1; i < count; i++) {
      // The last word has no value behind it; `--port` at the end thus reads an empty text and
      // gives 0.
      const std::string word = words[i], value = i + 1 < count ? words[i + 1] : "";
      if (word == "--veteran") {
        // This option has no value, so it must go on before the step below that skips one.
        options.veteran = true;
        continue;
      }
      if (word == "--day") {
        options.serverDay = numberOf(value);
      } else if (word == "--port") {
        options.gamePort = numberOf(value);
      } else if (word == "--web-port") {
        options.webPort = numberOf(value);
      } else if (word == "--save") {
        options.saveFile = value;
      } else if (word == "--files") {
        options.webFolder = value;
      } else {
        fmt::print("{}", kHelp);
        // Asking for help is a success; an unknown word shows the same text but reports failure.
        return word == "--help" ? 0 : 1;
      }
      // Steps over the value that has just been used, or it would be read as an option.
      i++;
    }
    practice::Server server(options);
    server.command("schedule 1");
    fmt::print("game 127.0.0.1:{}, web {}\n", server.gamePort(), server.webAddress());
    // Output into a pipe or file is held back in a buffer, and whoever started the server there
    // would not see the ports.
    std::fflush(stdout);
    std::signal(SIGINT, [](int) { ended = true; });
    std::signal(SIGTERM, [](int) { ended = true; });
    // When its terminal closes, unless it was started to outlive that.
    if (std::signal(SIGHUP, [](int) { ended = true; }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    std::signal(SIGPIPE, SIG_IGN);  // a log that nobody reads any more is no reason to end
    for (auto last = std::chrono::steady_clock::now(); !ended;) {
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
      const auto now = std::chrono::steady_clock::now();
      // Passes the time really gone by, not the nominal pause: a round of 35 milliseconds counts
      // as 0.035 seconds, so the server's time keeps up under load.
      server.poll(std::chrono::duration<double>(now - last).count());
      last = now;
    }
  } catch (const practice::Refusal& refusal) {
    fmt::print(stderr, "practice-server: {}\n", refusal.reason());
    return 1;
  } catch (const std::exception& problem) {
    fmt::print(stderr, "practice-server: {}\n", problem.what());
    return 1;
  }
}

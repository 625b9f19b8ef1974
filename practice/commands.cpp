/*
 * Keeps a table of text commands and runs the lines that a player or other code passes in. The two
 * makers of commands wrap their work into an Answer that enters it under each of its names;
 * runCommand splits a line, finds the rule by the first word and hands over the rest as arguments.
 * Exceptions derived from std::exception come back as text, and an empty text means success.
 */
#include "practice/commands.h"

#include <charconv>

#include "gamecore/log/log.h"
#include "gamecore/proto/gmcmd.h"
#include "gamecore/util/strings.h"
#include "practice/server.h"

namespace practice {
namespace {

struct CommandRule {
  std::string usage;
  std::function<void(Server&, Player*, const Words&)> run;
};

// Built at the first call, so it is ready whatever the order in which the files set up their
// globals.
std::map<std::string, CommandRule, std::less<>>& commandRules() {
  static std::map<std::string, CommandRule, std::less<>> rules;
  return rules;
}

Answer enlisting(CommandRule rule) {
  return {[rule = std::move(rule)] {
    // The names stand before the first space of the usage, separated by bars:
    // "artifacts|t4_activate_shenqi_list COUNT" enters two.
    for (const std::string_view name : split(split(rule.usage, " ").at(0), "|")) {
      // The first command to take a name keeps it; a later one is only logged.
      if (!commandRules().emplace(name, rule).second)
        Log::error("practice", "two commands are named {}", name);
    }
  }};
}

const Answers commandWindow = {
    on([](Player& player, const m_gmcmd_do_tos& ask) {
      const std::string problem = runCommand(player.server, ask.cmd_name + " " + ask.cmd_param, &player);
      player.send(m_gmcmd_do_toc{.result = problem.empty() ? "ok" : problem});
    }),
    on([](Player& player, const m_gmcmd_panel_tos&) { player.send(m_gmcmd_panel_toc{.show_panel = true}); }),
};

}  // namespace

const std::string& Words::text(std::size_t index) const {
  require(index < all.size(), "an argument is missing");
  return all[index];
}

std::int64_t Words::bigNumber(std::size_t index) const {
  const std::string& word = text(index);
  std::int64_t value = 0;
  const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
  // The whole word has to be a number: "12x" is refused, as is a value beyond 64 bits.
  require(error == std::errc() && end == word.data() + word.size(), word + " is not a number");
  return value;
}

int Words::number(std::size_t index) const {
  // Limits instead of wrapping round: 5000000000 becomes 2147483647.
  return static_cast<int>(std::clamp<std::int64_t>(bigNumber(index), INT32_MIN, INT32_MAX));
}

Answer command(std::string usage, std::function<void(Player&, const Words&)> work) {
  return enlisting(
      {std::move(usage), [work = std::move(work)](Server& server, Player* only, const Words& words) {
         // From a player's window the command touches that player alone; without one it runs for
         // all clients.
         const std::vector<Player*> players = only ? std::vector{only} : server.clients();
         require(!players.empty(), "nobody is playing");
         for (Player* player : players) work(*player, words);
       }});
}

Answer serverCommand(std::string usage, std::function<void(Server&, const Words&)> work) {
  return enlisting({std::move(usage), [work = std::move(work)](Server& server, Player*, const Words& words) {
                      work(server, words);
                    }});
}

std::string runCommand(Server& server, std::string_view line, Player* player) {
  std::string spaced(line);
  // Bars and slashes separate words like spaces, so "title/1004" equals "title 1004", and no
  // argument can contain them.
  std::ranges::replace_if(
      spaced, [](char letter) { return letter == '|' || letter == '/'; }, ' ');
  Words words;
  for (const std::string_view word : split(spaced, " ")) {
    // Drops the empty words that repeated spaces or an empty parameter leave behind.
    if (!word.empty()) words.all.emplace_back(word);
  }
  // A blank line has no first word to look up and ends as an unknown command.
  const auto rule = words.all.empty() ? commandRules().end() : commandRules().find(words.all.front());
  if (rule == commandRules().end()) return fmt::format("no such command: {}", line);
  // Without the name, index 0 is the first argument.
  words.all.erase(words.all.begin());
  try {
    rule->second.run(server, player, words);
    return "";
  } catch (const Refusal& refusal) {
    // A refusal also shows the usage, since a missing or malformed argument ends up here.
    return fmt::format("{} ({})", refusal.reason(), rule->second.usage);
  } catch (const std::exception& problem) {
    return problem.what();
  }
}

std::string commandList() {
  std::string list;
  for (const auto& [name, rule] : commandRules()) {
    // Lists a command with several names once, under the first of them.
    if (name == rule.usage.substr(0, rule.usage.find_first_of("| "))) list += rule.usage + '\n';
  }
  return list;
}

}  // namespace practice

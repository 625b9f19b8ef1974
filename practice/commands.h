// Commands for whoever tries the game out: from a test (`server.command("level 80")`), over HTTP
// (/practice/level/80) or from the client's command window. A feature lists its own among its answers:
//
//   command("wing LEVEL", [](Player& player, const Words& words) { setWing(player, words.number(0)); }),
#pragma once
#include "practice/answers.h"

namespace practice {

/// What follows the name of a command.
struct Words {
  std::vector<std::string> all;

  /// These refuse a word that is missing or no number.
  const std::string& text(std::size_t index) const;
  std::int64_t bigNumber(std::size_t index) const;
  int number(std::size_t index) const;
  int number(std::size_t index, int otherwise) const {
    return index < all.size() ? number(index) : otherwise;
  }
};

/// `usage` is the name and then the arguments, as the list of commands shows them. The name may be followed
/// by others for the same command: "level|t4_lv LEVEL".
Answer command(std::string usage, std::function<void(Player&, const Words&)>);
Answer serverCommand(std::string usage, std::function<void(Server&, const Words&)>);

/// Runs a line for one player, or without one for every client that has a character. Words are separated by
/// blanks, "|" or "/". Returns what went wrong, or an empty text.
std::string runCommand(Server&, std::string_view line, Player* = nullptr);
/// The usage of every command, one a line.
std::string commandList();

}  // namespace practice

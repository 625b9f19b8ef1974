// Windows that the checks and the album cannot open by their event alone, or that are empty without help. A
// district lists them in tests/modules/<district>/examples.cpp:
//
//   const Examples examples = {
//       {.name = "guide", .window = &EventType::OPEN_NPC_TALK_VIEW, .how = {.npcId = 120001001}},
//       {.name = "mail", .window = &EventType::OPEN_CLOSE_MAIL_VIEW,
//        .before = [](WholeClient& game) { game.silence(), game.say(someLetters()); }},
//       {.name = "splitDialog", .before = openBag, .show = [](WholeClient& game) { game.press("拆 分"); }},
//   };
#pragma once
#include <initializer_list>

#include "tests/support/whole_client.h"

struct Example {
  using Step = std::function<void(WholeClient&)>;

  std::string name;  // of the test and the picture: letters, digits and underscores
  /// Opens and closes it. A window that has an example is no longer opened without one.
  WindowEvent* window = nullptr;
  OpenClose how = {};  // with data: {.data = WindowDataOf<Letter>(letter)}
  Step before = {};    // once: the server's state, the map, the window from which it is reached
  /// In place of the event. Whatever appears meanwhile is checked: a dialog, a tip, a panel on the map.
  Step show = {};
  /// In place of the event. With neither, it is checked for its texts but not for what it leaves behind.
  Step hide = {};
  WholeClient::Start start = {.veteran = true};
};

struct Examples {
  Examples(std::initializer_list<Example> examples) { all().insert(all().end(), examples); }

  static std::vector<Example>& all() {
    static std::vector<Example> examples;
    return examples;
  }
};

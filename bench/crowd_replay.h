// The crowd of scene_replay.h around the player of the whole client, and the blows that it deals.
#pragma once
#include "bench/districts/bench.h"
#include "bench/scene_replay.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/proto/fight.h"

class CrowdReplay {
 public:
  using Messages = std::vector<std::pair<MessageKey, std::string>>;

  /// Takes my player to the crowded map. The practice server must keep silent.
  m_map_enter_toc entry() {
    auto entry = decode<m_map_enter_toc>(messagesIn(replay_.entry()).at(0).second);
    entry.role_map_info.role_id = static_cast<double>(DataGlobal.myId);
    entry.role_map_info.mp = entry.role_map_info.max_mp = 1000;
    entry.dropthings.clear();  // or automatic fighting would do nothing but pick up
    return entry;
  }

  /// What the server says between two frames.
  Messages next(int blows) {
    Messages said = messagesIn(replay_.next(1 / 60.0));
    std::erase_if(said, [](auto& message) { return message.first == m_map_dropthing_enter_toc::messageKey; });
    for (int i = 0; i < blows; ++i) said.emplace_back(m_fight_attack_toc::messageKey, encode(blow(++blows_)));
    return said;
  }

  /// Milliseconds for the client to hear them and draw its frame.
  static double play(const Messages& said) {
    return figures::millisecondsOf([&said] {
      for (const auto& [key, body] : said) Bench::hear(key, body);
      Bench::drawnFrame();
    });
  }

 private:
  static Messages messagesIn(const std::string& bytes) {
    Messages messages;
    FrameReader reader;
    reader.feed(bytes);
    for (Frame frame; reader.next(frame);)
      messages.emplace_back(MessageKey{frame.module, frame.method}, std::string(frame.body));
    return messages;
  }

  /// One of the crowd casts one of his class's skills at a monster and hits two more.
  static m_fight_attack_toc blow(int number) {
    const int player = Replay::firstPlayer + number * 7 % Replay::players;
    m_fight_attack_toc blow{.skillid = static_cast<std::int16_t>((1 + player % 3) * 100 + 1 + number / 3 % 7),
                            .src_id = static_cast<double>(player),
                            .src_type = 1,
                            .src_tx = static_cast<std::uint8_t>(40 + player % 21),
                            .src_ty = static_cast<std::uint8_t>(93 + player % 17),
                            .dest_id = static_cast<double>(Replay::firstMonster + number % Replay::monsters),
                            .dest_type = 2};
    for (int i = 0; i < 3; ++i)
      blow.result.push_back(
          {.dest_id = static_cast<double>(Replay::firstMonster + (number + i) % Replay::monsters),
           .dest_type = 2,
           .dest_hp = 500,
           .result_type = static_cast<std::uint8_t>(i ? 2 : 32),
           .result_value = 1000.0 + number % 900});
    return blow;
  }

  Replay replay_;
  int blows_ = 0;
};

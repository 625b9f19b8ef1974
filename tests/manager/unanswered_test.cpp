/*
 * Follows how a spot on the screen waits for the answer to the request that was pressed there. A
 * press sends its request while a Press object is alive, which ties the request to the spot.
 * Replies, refusals, heartbeats, map changes or a lost connection then settle it, and the spot is
 * free again. Time is the test's own clock in milliseconds, so what went out before a heartbeat
 * can be told from what went out with it.
 */
#include "gamecore/manager/unanswered.h"

#include "gamecore/proto/common.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/mount.h"
#include "gamecore/proto/move.h"
#include "tests/manager/connection.h"

namespace {

using namespace ProtoManager;
using engine::quickTouches::Press;

struct Unanswered : Connection {
  // With a listener the letter module has a known reply to its request. The mount module gets none
  // here, and several tests rely on the difference.
  Subscription mails = ProtoManager::on<m_letter_open_toc>([] {});

  Unanswered() {
    connect();
    GameGlobal.alreadyEnterGame = true;
    sent();
  }

  template <class Request>
  void press(const Request& request, engine::Vec2 at = {100, 200}) {
    // Lives until the request has been sent. Each press has its own number, so that no two are
    // taken for the same one.
    const Press press({.at = at, .number = ++taps, .first = true}, false);
    EXPECT_TRUE(ProtoManager::send(request));
  }
  void openMail(engine::Vec2 at = {100, 200}) { press(m_letter_open_tos{.letter_id = 1}, at); }
  /// Another press on that spot would.
  static bool waits(engine::Vec2 at = {100, 200}) { return unanswered::isWaiting({.at = at, .number = -1}); }

  int taps = 0;
};

TEST_F(Unanswered, ASpotWaitsForItsAnswer) {
  const std::pair<const char*, std::function<void()>> answers[] = {
      {"the reply", [&] { say(m_letter_open_toc{}); }},
      {"a refusal", [&] { say(m_common_error_toc{}); }},
      {"a later heartbeat", [&] { unanswered::answeredBefore(now); }},
      {"another map", [] { unanswered::allAnswered(); }},
      {"a lost line", [&] {
         link->cut();
         pass(0.1);
         NetManager::reconnectPressed();
         pass(0.2);
         GameGlobal.alreadyEnterGame = true;
       }}};
  for (const auto& [name, answer] : answers) {
    SCOPED_TRACE(name);
    openMail();
    now += 3000;
    // The heartbeat left at the very moment of the request, so it proves nothing yet. Neither does
    // a message of another module.
    unanswered::answeredBefore(now - 3000);  // a heartbeat that went out before
    say(m_mount_info_toc{});
    // Ten points to either side are still the same spot; 200 are not.
    EXPECT_TRUE(waits({110, 190}));
    EXPECT_FALSE(waits({300, 200}));
    answer();
    EXPECT_FALSE(waits());
  }
}

TEST_F(Unanswered, ARefusalMeansThePressAndNotTheStepBeforeIt) {
  // Sent outside a press and still open. The refusal names no request, so it is given to the one
  // that was pressed.
  ProtoManager::send(m_move_walk_tos{});
  openMail();
  say(m_common_error_toc{});
  EXPECT_FALSE(waits());
}

TEST_F(Unanswered, AMapThatIsOnItsWayIsTheAnswerToWhatWasPressedBefore) {
  openMail();
  now += 1500;
  // While the map is changing, even a later heartbeat settles nothing: the map itself is the
  // answer.
  GameGlobal.isMapChanging = true;
  unanswered::answeredBefore(now);  // a heartbeat
  EXPECT_TRUE(waits());
}

TEST_F(Unanswered, WithoutAReplyOfItsOwnAnyMessageOfTheModuleAnswers) {
  press(m_mount_up_tos{});
  say(m_letter_open_toc{});
  EXPECT_TRUE(waits());
  EXPECT_EQ(unanswered::asked(m_mount_up_tos::messageKey), 1);
  say(m_mount_info_toc{});
  EXPECT_FALSE(waits());
  EXPECT_EQ(unanswered::asked(m_mount_up_tos::messageKey), 0);
}

TEST_F(Unanswered, APlaceToWaitIsKnownAfterAMoment) {
  openMail();
  // After 400 ms there is no place to show yet; after 600 ms it is known, and it goes with the
  // answer.
  now += 400;
  EXPECT_FALSE(unanswered::place());
  now += 200;
  EXPECT_EQ(unanswered::place(), (engine::Vec2{100, 200}));
  say(m_letter_open_toc{});
  EXPECT_FALSE(unanswered::place());
}

TEST_F(Unanswered, AnAnswerCanComeTooLateForItsWindow) {
  // The answer to the first press comes after a second one. On the same spot the player is still
  // waiting for it, on another the window would come too late.
  for (const auto& [next, late] : {std::pair{engine::Vec2{100, 200}, false}, {{400, 200}, true}}) {
    openMail();
    openMail(next);
    say(m_letter_open_toc{});
    EXPECT_EQ(unanswered::hasPlayerMovedOn(), late);
    unanswered::forget();
  }
  say(m_letter_open_toc{});
  EXPECT_FALSE(unanswered::hasPlayerMovedOn()) << "nobody has asked";
}

TEST_F(Unanswered, WhatIsMissingIsKnownOnceAllThatWasAskedIsAnswered) {
  EXPECT_TRUE(unanswered::AskedSoFar().isAnswered());
  ProtoManager::send(m_letter_open_tos{.letter_id = 1});
  ProtoManager::send(m_mount_info_tos{});  // has no owner here
  // Remembers the two requests made so far. The third, 10 ms later, isn't part of it.
  const unanswered::AskedSoFar both;
  now += 10;
  ProtoManager::send(m_letter_open_tos{.letter_id = 2});
  EXPECT_FALSE(both.isAnswered());
  // Settles the older letter only. The mount request is left to the heartbeat, which covers what
  // was sent before it but not the second letter, sent at the same time.
  say(m_letter_open_toc{});
  EXPECT_FALSE(both.isAnswered());
  unanswered::answeredBefore(now);  // by a heartbeat
  EXPECT_TRUE(both.isAnswered());
  EXPECT_FALSE(unanswered::AskedSoFar().isAnswered());
}

}  // namespace

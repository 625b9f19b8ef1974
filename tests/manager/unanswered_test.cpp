#include "gamecore/manager/unanswered.h"

#include "engine/quick_touches.h"
#include "gamecore/manager/asking.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/mount.h"
#include "tests/manager/connection.h"

namespace {

using namespace ProtoManager;

struct Unanswered : Connection {
  Subscription mails = ProtoManager::on<m_letter_open_toc>([] {});
  std::vector<std::string> notices;

  Unanswered() {
    connect();
    GameGlobal.alreadyEnterGame = true;
    NetManager::ports.notice = [this](std::string_view text, bool) { notices.emplace_back(text); };
    sent();
    // What other tests have asked.
    unanswered::forget();
    unanswered::answeredBefore(std::numeric_limits<std::int64_t>::max());
  }

  /// Whether anything has gone out.
  template <class Request>
  bool press(const Request& request) {
    const engine::quickTouches::Press press({100, 200});
    EXPECT_TRUE(ProtoManager::send(request));
    return !sent().empty();
  }
  bool openMail(int id) { return press(m_letter_open_tos{.letter_id = id}); }
};

TEST_F(Unanswered, AskedAgainOnlyAfterTheAnswer) {
  const std::pair<const char*, std::function<void()>> answers[] = {
      {"the reply", [&] { say(m_letter_open_toc{}); }},
      {"a refusal", [&] { say(m_common_error_toc{}); }},
      {"a later heartbeat", [&] { unanswered::answeredBefore(now); }},
      {"a lost line", [&] {
         link->cut();
         pass(0.1);
         NetManager::reconnectPressed();
         pass(0.2);
         GameGlobal.alreadyEnterGame = true;
         sent();
       }}};
  for (const auto& [name, answer] : answers) {
    SCOPED_TRACE(name);
    EXPECT_TRUE(openMail(1));
    now += 3000;
    EXPECT_FALSE(openMail(1));
    unanswered::answeredBefore(now - 3000);  // a heartbeat that went out before
    say(m_mount_info_toc{});
    EXPECT_FALSE(openMail(1));
    answer();
    now += 500;
    EXPECT_TRUE(openMail(1));
    unanswered::forget();
  }
}

TEST_F(Unanswered, APressJustAfterALateAnswerWasMeantForTheTimeBefore) {
  for (const int delay : {300, 1500}) {
    openMail(1);
    now += delay;
    say(m_letter_open_toc{});
    now += 100;
    EXPECT_EQ(openMail(1), delay == 300);
    EXPECT_TRUE(openMail(2));
    now += 400;
    EXPECT_TRUE(openMail(1));
    unanswered::forget();
  }
}

TEST_F(Unanswered, AMapThatIsOnItsWayIsTheAnswerToWhatWasAskedBefore) {
  openMail(1);
  now += 1500;
  GameGlobal.isMapChanging = true;
  unanswered::answeredBefore(now);  // a heartbeat
  EXPECT_FALSE(openMail(1));
  GameGlobal.isMapChanging = false;
  unanswered::allAnswered();
  EXPECT_FALSE(openMail(1)) << "just after a late answer";
  now += 400;
  EXPECT_TRUE(openMail(1));
}

TEST_F(Unanswered, WithoutAReplyOfItsOwnAnyMessageOfTheModuleAnswers) {
  EXPECT_TRUE(press(m_mount_up_tos{}));
  say(m_letter_open_toc{});
  EXPECT_FALSE(press(m_mount_up_tos{}));
  say(m_mount_info_toc{});
  EXPECT_TRUE(press(m_mount_up_tos{}));
}

TEST_F(Unanswered, OtherRequestsDoNotWait) {
  EXPECT_TRUE(openMail(1) && openMail(2) && openMail(1)) << "back again";
  for (int i = 0; i < 2; ++i) {
    ProtoManager::send(m_letter_open_tos{.letter_id = 1});
    EXPECT_FALSE(sent().empty()) << "no press has sent it";
    const Asking opening;
    EXPECT_TRUE(openMail(1)) << "it only fills a window that opens";
  }
  const engine::quickTouches::Press press({});
  for (int i = 0; i < 2; ++i) ProtoManager::send(m_letter_open_tos{.letter_id = 5});
  EXPECT_EQ(sent().size(), 2 * sizeof(std::int32_t) + 2 * 9) << "one press may ask for the same twice";
}

TEST_F(Unanswered, APlaceToWaitIsKnownAfterAMoment) {
  openMail(1);
  now += 400;
  openMail(1);
  EXPECT_FALSE(unanswered::place());
  EXPECT_TRUE(notices.empty()) << "a double tap";
  now += 200;
  EXPECT_EQ(unanswered::place(), (engine::Vec2{100, 200}));
  openMail(1);
  EXPECT_EQ(notices.size(), 1u);
  say(m_letter_open_toc{});
  EXPECT_FALSE(unanswered::place());
}

TEST_F(Unanswered, AnAnswerCanComeTooLateForItsWindow) {
  for (const auto& [next, late] : {std::pair{1, false}, {2, true}}) {
    openMail(1);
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
  const unanswered::AskedSoFar both;
  now += 10;
  ProtoManager::send(m_letter_open_tos{.letter_id = 2});
  EXPECT_FALSE(both.isAnswered());
  say(m_letter_open_toc{});
  EXPECT_FALSE(both.isAnswered());
  unanswered::answeredBefore(now);  // by a heartbeat
  EXPECT_TRUE(both.isAnswered());
  EXPECT_FALSE(unanswered::AskedSoFar().isAnswered());
}

}  // namespace

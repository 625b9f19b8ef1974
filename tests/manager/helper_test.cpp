/*
 * Checks the helpers that stand between the game and its surroundings: error codes turned into
 * tips, touches on scaled nodes, failing fetches, uncaught errors and the word filter. Ports and
 * handlers that a test replaces are reset at its end.
 */
#include "gamecore/manager/helper.h"

#include <gmock/gmock.h>

#include "engine/node.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/word_filter.h"
#include "native/http.h"

TEST(Helper, AnErrorOfTheServerIsShownInWords) {
  std::string shown;
  corePorts.showTip = [&](std::string_view text) { shown = text; };
  EXPECT_TRUE(Helper::errorHandler(0));
  EXPECT_EQ(shown, "");
  const ErrorCodeRow& row = *(gameconfig::errorCode.end() - 1);
  EXPECT_FALSE(Helper::errorHandler(row.codeId));
  EXPECT_EQ(shown, row.codeReason);
  // The table's words win over the text that came along; for -1 that text itself is shown.
  EXPECT_FALSE(Helper::errorHandler(row.codeId, "x"));
  EXPECT_EQ(shown, row.codeReason);
  EXPECT_FALSE(Helper::errorHandler(-1, "今日已领取"));
  EXPECT_EQ(shown, "今日已领取") << "the server's own words";
  corePorts = {};
}

TEST(Helper, TouchesAreMeasuredInTheNodesOwnSpace) {
  engine::Node node({100, 50});
  node.setPosition(200, 200);
  node.setScale(2);
  // At position 200 with scale 2, the 100 by 50 node reaches to 400, 300. The point 199, 210 lies
  // at -0.5, 5 in its own space, which only the wider area takes in.
  EXPECT_TRUE(Helper::isClickInTarget(node, {399, 299}));
  EXPECT_FALSE(Helper::isClickInTarget(node, {199, 210}));
  EXPECT_TRUE(Helper::isClickInTarget(node, {199, 210}, engine::Rect{-10, 0, 120, 50})) << "a wider area";
}

TEST(Helper, AFetchThatFailsAnswersOnceWithTheWordError) {
  std::vector<std::string> answers;
  startasynchronousphp("no address", [&](const std::string& text) { answers.push_back(text); });
  startasynchronousphp("no address");
  // Polls well past the first answer, so a second one would be noticed. The fetch without a
  // callback must fail quietly.
  for (int i = 0; i < 20; ++i) pollHttp();
  EXPECT_THAT(answers, testing::ElementsAre("error"));
}

TEST(Helper, DebugBuildsShowWhatNothingCaught) {
  installErrorHandler();
  std::string shown;
  auto view = Dispatcher::addEventListener(EventType::ON_ERROR_MSG, [&](const std::string& text) {
    shown += text;
    // An error inside the error view must not escape from the guard.
    throw std::runtime_error("the view fails too");
  });
  Log::guard("bag window", [] { throw std::runtime_error("no sheet"); });
  EXPECT_EQ(shown, "bag window: no sheet");
  Log::setFailureHandler(nullptr);
}

TEST(WordFilter, TheShippedListsWork) {
  EXPECT_EQ(WordFilterManager::filter(""), "");
  EXPECT_EQ(WordFilterManager::filter("你好，一起打怪？"), "你好，一起打怪？");
  EXPECT_NE(WordFilterManager::filter("骚货", true), "骚货");
}

/*
 * Checks that withSibling puts folders under a sibling directory ahead of the given search paths,
 * which keep their own order behind them.
 */
#include "gamecore/modules/start/update/select_res.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

// Of the three paths with ../../, the config folder and the later res folder get a sibling, while
// x/../../res/1/ gets none. In the second list nothing leads through ../../, so it comes back
// unchanged.
TEST(SelectRes, TheSiblingsFoldersComeFirst) {
  EXPECT_THAT(withSibling({"a", "x/../../res/1/", "y/../../res/2/", "../../config/"}),
              ElementsAre("../../sibling/config/", "y/../../sibling/res/2/", "a", "x/../../res/1/",
                          "y/../../res/2/", "../../config/"));
  EXPECT_THAT(withSibling({"a", "b/res/"}), ElementsAre("a", "b/res/"));
}

}  // namespace

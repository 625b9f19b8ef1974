// The checks that every feature gets without a line written for it. Each district's program adds them for its
// own features; docs/tests.md says what they find.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "gamecore/common/window_list.h"
#include "gamecore/ui/button.h"
#include "tests/support/examples.h"
#include "tests/support/game_test.h"

/// Adds the tests for the features in gamecore/modules/<district>/, or with "" for those of the lower rooms.
/// With an album folder, the windows are saved there as pictures.
void addChecks(std::string_view district, const std::string& album);

/// The screen of all checks, where it is not the usual one.
inline std::optional<engine::Size> checkedScreen;

/// A client that notes what the features in one folder register when they start.
class FeatureCheck : public GameTest {
 public:
  void TestBody() override = 0;

 protected:
  explicit FeatureCheck(std::string folder);

  /// Plays with the dormant features awake.
  void enterAwake(Start start);

  /// Opens a window and chooses one of its tabs; the first page is the one with which it opens. False when
  /// there is none.
  bool showPage(const ListedWindow& window, std::size_t page);

  std::size_t pages = 0;  // of the window that was shown last
  bool veteran = false;   // who plays, and so can pay for everything
  std::vector<ListedWindow> windows;
  std::vector<MessageKey> replies;

 private:
  void noteNew();

  Subscription noting_;
  std::optional<std::vector<MessageKey>> ownedBefore_;  // while a feature of the folder starts
  std::size_t windowsBefore_ = 0;
};

/// The tabs that lead to what the window doesn't show yet; the first dozen.
std::vector<engine::Ref<ui::Button>> otherTabsOf(const engine::Ref<>& window);

/// What happens while a window is open.
enum class Meanwhile { lostLine, midnight, purchase };

/// The tests themselves.
FeatureCheck* newWindowCheck(std::string folder, bool veteran, std::string album);
FeatureCheck* newExampleCheck(const Example&, std::string album);
FeatureCheck* newReplyCheck(std::string folder);
FeatureCheck* newReturnCheck(std::string folder, Meanwhile);
FeatureCheck* newRebuildingCheck(std::string folder);

/// Taps everything in the window again and again, and names what is paid besides the thing first tapped.
std::vector<std::string> secondTapFaults(WholeClient&, engine::Node& window);

/// A text without what runs by itself.
std::string withoutClocks(const std::string& text);

bool hasExample(const WindowEvent&);
void show(WholeClient&, const Example&);

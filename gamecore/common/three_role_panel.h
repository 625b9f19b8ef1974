// Windows that have a page for each of the player's three characters. The tabs stand at the window's left
// edge; for a hero who is not there yet, the way to open him covers the page.
//
//   heroes_ = addThreeRoleTabBar(*this, {.show = [this](int hero) { showHero(hero); }});
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/choices.h"

struct ThreeRoleOptions {
  /// Shows the page of a character, 1 to 3, who is there. Called first when the window comes onto the screen.
  std::function<void(int hero)> show;
  int selected = 1;
  std::function<bool(int hero)> redPoint = {};  // there is something to do on the hero's page
  bool isOther = false;                         // another player's characters
  int otherCategory = 0;                        // the class of his main role
  std::function<bool(int hero)> otherHas = {};  // the tab of a hero whom he lacks is grey
  Vec2 position = {6, 560};                     // of the upper right corner
  Vec2 addRolePanel = {16, 22};                 // where a page of 1128 x 560 lies in the window
};

class ThreeRolePanel : public Node {
 public:
  explicit ThreeRolePanel(ThreeRoleOptions options);

  int last_hero_index() const { return bar_->getSelectedIndex(); }
  /// As if the player had touched the tab. Other numbers than 1 to 3 do nothing.
  void onTabbar(int index);
  /// Asks again for the red points.
  void updateRedPoint() { bar_->updateRedPoints(); }

  void onEnter() override;

 private:
  void change(int index);
  bool waits(int index) const;
  ThreeRoleOptions options_;
  Ref<ui::TabBar> bar_;
  Ref<> addRolePanel_;
};

Ref<ThreeRolePanel> addThreeRoleTabBar(Node& window, ThreeRoleOptions options);

/// A page of 560 x 560.
class BaseSquarePanel : public ui::BaseLayer {
 public:
  /// "" for no background.
  explicit BaseSquarePanel(std::string_view bgPath = "#common/panel0_3.png");
};

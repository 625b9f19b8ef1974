// The screen of the client without a window, for the shared game widgets. Time passes only here.
#pragma once
#include <cstdlib>

#include <gmock/gmock.h>

#include "engine/background.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/html_label.h"
#include "tests/ui/scene.h"

/// The first item type of the game data that serves the test.
inline int typeWith(const std::function<bool(const ItemVoRow&)>& wanted) {
  for (const ItemVoRow& row : gameconfig::itemVO)
    if (wanted(row)) return row.typeid_;
  throw std::logic_error("no item of the table serves this test");
}

class CommonScene : public SceneTest {
 protected:
  void SetUp() override {
    LayerManager::createLayers();
    mainRole.level = 100;
    mainRole.category = 1;
    mainRole.sex = 1;
  }
  void TearDown() override {
    SceneTest::TearDown();
    AnimationManager::freeall();
    renewStores();
    itemPorts = {};
    mainRole = {};
  }

  static void pass(float seconds) {
    for (float left = seconds; left > 0; left -= 1 / 60.0f) {
      engine::background::finish();
      TimerManager::update(1 / 60.0);
      engine::Stage::update(1 / 60.0f);
    }
  }
  /// What can be seen in the node: the texts of its labels, "#sheet/frame.png" for each of these pictures,
  /// and the names of its animations.
  static std::vector<std::string> seen(const Node& in, const std::vector<std::string>& pictures = {}) {
    std::vector<std::string> found;
    if (!in.isVisible()) return found;
    if (auto* label = dynamic_cast<const engine::Label*>(&in)) found.push_back(label->getString());
    if (auto* rich = dynamic_cast<const ui::HtmlLabel*>(&in)) found.push_back(rich->getString().string());
    if (auto* effect = dynamic_cast<const AnimationView*>(&in)) found.push_back(effect->fileName());
    if (auto* sprite = dynamic_cast<const Sprite*>(&in))
      for (const std::string& name : pictures)
        if (sprite->getPicture() == engine::picture(name)) found.push_back(name);
    for (std::size_t i = 0; i < in.getChildrenCount(); ++i)
      std::ranges::move(seen(in.childAt(i), pictures), std::back_inserter(found));
    return found;
  }
  /// The button with this caption, to be touched.
  static ui::Button* button(const Node& in, std::string_view caption) {
    for (std::size_t i = 0; i < in.getChildrenCount(); ++i) {
      Node& child = in.childAt(i);
      if (auto* found = dynamic_cast<ui::Button*>(&child); found && found->caption())
        if (seen(*found->caption()) == std::vector{std::string(caption)}) return found;
      if (ui::Button* found = button(child, caption)) return found;
    }
    return nullptr;
  }

  /// With CLIENT_PICTURES=folder the screen is saved there, to be looked at.
  static void save(const std::string& name) {
    pass(1);
    engine::Stage::draw();
    if (const char* folder = std::getenv("CLIENT_PICTURES"))
      engine::canvas::save(std::filesystem::path(folder) / (name + ".png"));
  }
};

// The windows of NPCs that let players into a map.
#pragma once
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/npc_enter_map.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/stack.h"

/// What they share: a title, a text that scrolls, and an enter button.
class MapEntryFrame : public ui::BaseLayer {
 protected:
  static constexpr float textWidth = 327;

  MapEntryFrame(WindowEvent& event, const Text& title);
  /// Also called for a touch outside.
  void onCloseClickedHandler() override;
  void addText(const Markup& text, int size = 18, float lineGap = 0);
  void addDivider();
  /// Once everything was added.
  void showLines();

  ui::Form form_{*this, "EnterMapView"};
  Ref<ui::Button> enterBtn_;
  Ref<ui::LabelContentUtil> lines_;

 private:
  WindowEvent& event_;
  Own<ui::LabelContentUtil> unshownLines_;
};

/// Where the NPC sends the player, which floors there are, and what it costs.
class EnterMapView : public MapEntryFrame {
 public:
  /// The NPC has a row in npcEnterMap.
  explicit EnterMapView(const OpenClose& how);

 private:
  void onCloseClickedHandler() override;
  void addExplanation();
  void addChoices();
  void select(std::size_t floor);
  double scrollsOwned() const;
  bool canEnter() const;
  void showCost();
  /// The floor to which a running mission sends the player.
  std::optional<std::size_t> missionFloor() const;
  int targetMap() const { return selected_ ? floors_[*selected_].map : row_.map_id; }
  void enter();

  const NpcEnterMapRow& row_;
  std::optional<int> guidingMission_;
  std::vector<gameconfig::NpcFloor> floors_;
  std::optional<std::size_t> selected_;
  std::vector<Ref<Sprite>> markers_;
  Ref<ui::HtmlLabel> cost_;
};

/// The description of the mine.
class KuangQuView : public MapEntryFrame {
 public:
  KuangQuView();
};

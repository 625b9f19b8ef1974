// An NPC of the map.
#pragma once
#include "gamecore/scene/element_head_character_node.h"
#include "gamecore/scene/elements_manager.h"
#include "native/map_cell_service.h"

class Npc : public Element {
 public:
  static constexpr auto table = ElementsManager::npcs;
  explicit Npc(const MapElement& record);
  void init();

  MapElement ndata;
  /// Takes another look or place from the record.
  void updateData(const MapElement& record);
  /// What missions or features want said over its head has changed.
  void checkNpcSign();

  Node& layer() const override;

 private:
  Ref<AnimationView> mc_;
  Ref<ElementHeadCharacterNode> headCharacterNode_;
  Ref<Label> sign_;
};

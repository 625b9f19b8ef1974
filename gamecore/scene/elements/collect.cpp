/*
 * Shows a thing to gather on the map: the constructor only keeps its record, and `init` adds the
 * picture, the touch test and the position.
 */
#include "gamecore/scene/elements/collect.h"

#include "gamecore/ui/place.h"

Collect::Collect(const p_map_collect& record)
    : Element(ElementsManager::TYPE_COLLECT, record.id), ndata(record) {}

void Collect::init() {
  mc_ = ui::addChild(*this, make<Animations>(AnimationManager::TYPE_COLLECT), At().z(5));
  onTouch({.began = [this](const Touch& touch) {
    // The touch is brought into this node's space first, as the picture's size is compared there.
    return mc_->getMCContentSize().contains(convertToNodeSpace(touch.location));
  }});
  updateData(ndata);
}

void Collect::updateData(const p_map_collect& record) {
  ndata = record;
  setPosition(gridToPixel(record.pos.tx, record.pos.ty));
}

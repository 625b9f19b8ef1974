/*
 * Shows the effect of a way out and enters its cell with ElementsManager at every record, the
 * first one included, until onExit takes it out by id.
 */
#include "gamecore/scene/elements/portal.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/scene/map/cells.h"

Portal::Portal(const p_map_portal& record)
    : Element(ElementsManager::TYPE_PORTAL, record.id), mdata(record) {}

void Portal::init() {
  AnimationManager::showEffect("turn", "turn", *this);
  updateData(mdata);
}

void Portal::updateData(const p_map_portal& record) {
  mdata = record;
  setPosition(gridToPixel(record.pos.tx, record.pos.ty));
  ElementsManager::inportalCell(record);
}

void Portal::onExit() {
  Element::onExit();
  ElementsManager::delportalCell(id);
}

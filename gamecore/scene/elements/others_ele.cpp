/*
 * Shows an effect on a cell; a fire wall also enters its cell with ElementsManager in init and
 * takes it out in onExit, so those two calls must stay paired.
 */
#include "gamecore/scene/elements/others_ele.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/trap.h"
#include "gamecore/scene/map/cells.h"
#include "gamecore/ui/place.h"

namespace {

constexpr int fireWall = 1;  // of the table of traps

// An unknown trap type gives "0", which init takes as nothing to draw; the trap still exists, but
// setEnable then has no animation to light up.
std::string_view sheetOf(int trapType) {
  const TrapRow* row = gameconfig::trap[trapType];
  return row ? row->trap_file : "0";
}

}  // namespace

OthersEle::OthersEle(ElementId id, std::string_view sheet, MapCell cell)
    : Element(ElementsManager::TYPE_OTHERS, id), sheet_(sheet), cell_(cell) {}

OthersEle::OthersEle(const p_map_trap& record)
    : OthersEle(record.trap_id, sheetOf(record.trap_type), {record.trap_tx, record.trap_ty}) {
  ownerId = static_cast<ElementId>(record.owner_id);
  trapType = record.trap_type;
}

void OthersEle::init() {
  setPosition(gridToPixel(cell_));
  if (trapType == fireWall) ElementsManager::addHuoqiang(cell_);
  if (sheet_ != "0") mc_ = AnimationManager::showEffect(sheet_, sheet_, *this);
}

void OthersEle::setEnable() {
  if (mc_) mc_->setNeedblend(true);
}

void OthersEle::onExit() {
  Element::onExit();
  if (trapType == fireWall) ElementsManager::delHuoqiang(cell_);
}

/*
 * Keeps the latest contacts reply and hands it on, and turns a level's table cell into the piece
 * shown for a player's class. A level without a row, or a cell without a usable second half, gives
 * an empty ShowPiece, whose kind is nothing.
 */
#include "gamecore/modules/commerce/vip/vip_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_model.h"
#include "gamecore/util/strings.h"

// The record and its flag are stored before the signal and the icon event, so that whoever reacts
// to them already reads the new contacts.
void VipModel::setFrechangeInfo(const m_get_frechangeinfo_toc& record) {
  frechangeInfo_ = record;
  valid_ = true;
  ScanQRCodeModel::getInstance().setQRLoginCfgInfo(record);
  frechangeInfoChanged.emit();
  Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 3});
}

VipModel::ShowPiece VipModel::getVipShowInfoByLevel(int level, int category) {
  const SuperVipVoRow* row = gameconfig::superVipVO[level];
  return row ? showPieceOf(row->show, category) : ShowPiece{};
}

// With "3,fire#10#-20|ice|wind", category 1 gives kind 3, "fire", 10 and -20, and category 2 gives
// "ice". Category 0 or 4 is out of range and falls back to "fire". The name in the result is a
// view that owns no text.
VipModel::ShowPiece VipModel::showPieceOf(std::string_view cell, int category) {
  const auto halves = split(cell, ",");
  if (halves.size() < 2 || halves[1].empty()) return {};
  const auto byClass = split(halves[1], "|");
  auto fields = split(byClass[category >= 1 && category <= std::ssize(byClass) ? category - 1 : 0], "#");
  // An entry such as "ice" has one field only; the resize makes fields[1] and fields[2] exist
  // before they are read.
  fields.resize(3);
  return {wholeNumber(halves[0]), fields[0], wholeNumber(fields[1]), wholeNumber(fields[2])};
}

std::int64_t VipModel::getVipRemainTime() const {
  return std::max<std::int64_t>(vip_expiration_time - GameGlobal.serverTime, 0);
}

// Receipts of App Store purchases.
#pragma once
#include "gamecore/proto/codec.h"

struct m_appstore_receipt_info_tos {
  static constexpr MessageKey messageKey{94, 12032};
  std::vector<std::string> receipts;
};

// The list in which a receipt stands is its result; there is no status for each receipt.
struct m_appstore_receipt_info_toc {
  static constexpr MessageKey messageKey{94, 12032};
  std::vector<std::string> valid_receipts, unkown_receipts;
};

struct m_appstore_receipt_verify_tos {
  static constexpr MessageKey messageKey{94, 12033};
  std::string md5, receipt;
};

// Has the md5 but not the receipt text, so a reply can be matched to its request by md5.
struct m_appstore_receipt_verify_toc {
  static constexpr MessageKey messageKey{94, 12033};
  bool succ = false;
  std::string md5, reason;
};

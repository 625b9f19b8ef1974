/*
 * Instantiates Wire for two request and reply pairs, one for lists of receipts and one for a
 * single receipt.
 */
#include "gamecore/proto/appstore_receipt.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_appstore_receipt_info_tos>;
template struct Wire<m_appstore_receipt_info_toc>;
template struct Wire<m_appstore_receipt_verify_tos>;
template struct Wire<m_appstore_receipt_verify_toc>;

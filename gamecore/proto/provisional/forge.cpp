/*
 * Instantiates Wire for upgrading a suit and listing its deified pieces.
 */
#include "gamecore/proto/provisional/forge.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_suit_upgrade_tos>;
template struct Wire<m_suit_upgrade_toc>;
template struct Wire<m_suit_list_tos>;
template struct Wire<m_suit_list_toc>;

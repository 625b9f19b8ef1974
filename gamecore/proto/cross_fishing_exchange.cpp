/*
 * Compiles the codecs of the fishing exchange messages.
 */
#include "gamecore/proto/cross_fishing_exchange.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_cross_fishing_exchange_tos>;
template struct Wire<m_cross_fishing_exchange_toc>;

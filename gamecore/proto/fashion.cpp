/*
 * Instantiates Wire for the load and unload pairs, each struct carrying one id.
 */
#include "gamecore/proto/fashion.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_fashion_load_tos>;
template struct Wire<m_fashion_load_toc>;
template struct Wire<m_fashion_unload_tos>;
template struct Wire<m_fashion_unload_toc>;

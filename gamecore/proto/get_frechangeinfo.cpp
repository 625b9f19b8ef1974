/*
 * Instantiates Wire for both messages that share key 13184.
 */
#include "gamecore/proto/get_frechangeinfo.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_get_frechangeinfo_tos>;
template struct Wire<m_get_frechangeinfo_toc>;

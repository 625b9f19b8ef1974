/*
 * Instantiates Wire for the single tos/toc pair of platform gifts.
 */
#include "gamecore/proto/pf_welfare_wrenn.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_pf_welfare_wrenn_tos>;
template struct Wire<m_pf_welfare_wrenn_toc>;

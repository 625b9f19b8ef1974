/*
 * Instantiates Wire for the single notice type.
 */
#include "gamecore/proto/hero2_notice.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_hero2_notice_toc>;

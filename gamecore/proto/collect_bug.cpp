/*
 * Compiles the codecs of the problem reports and their answers.
 */
#include "gamecore/proto/collect_bug.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_collect_bug_content_tos>;
template struct Wire<m_collect_bug_content_toc>;
template struct Wire<m_collect_bug_cd_toc>;

/*
 * Compiles the codecs of the feedback request and its reply.
 */
#include "gamecore/proto/complaints_info.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_complaints_info_tos>;
template struct Wire<m_complaints_info_toc>;

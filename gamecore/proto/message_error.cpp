/*
 * Generates the Wire code for the one error message.
 */
#include "gamecore/proto/message_error.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_message_error_toc>;

/*
 * Instantiates Wire for the login request and its reply, which share one key.
 */
#include "gamecore/proto/auth_key.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_auth_key_tos>;
template struct Wire<m_auth_key_toc>;

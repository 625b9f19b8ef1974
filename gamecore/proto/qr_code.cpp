/*
 * Instantiates Wire for the four exchanges of the QR code login: two addresses, the authentication
 * and the configuration.
 */
#include "gamecore/proto/qr_code.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_qr_code_get_url_tos>;
template struct Wire<m_qr_code_get_url_toc>;
template struct Wire<m_qr_code_get_qr_url_tos>;
template struct Wire<m_qr_code_get_qr_url_toc>;
template struct Wire<m_qr_code_auth_tos>;
template struct Wire<m_qr_code_auth_toc>;
template struct Wire<m_qr_code_get_cfg_tos>;
template struct Wire<m_qr_code_get_cfg_toc>;

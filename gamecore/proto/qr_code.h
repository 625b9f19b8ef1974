// Login by QR code.
#pragma once
#include "gamecore/proto/codec.h"
#include "gamecore/proto/records/role.h"

struct m_qr_code_get_url_tos {
  // The second number starts at 128 times the first: 101 * 128 = 12928. The later exchanges count
  // on from there, up to 12931.
  static constexpr MessageKey messageKey{101, 12928};
};

struct m_qr_code_get_url_toc {
  static constexpr MessageKey messageKey{101, 12928};
  std::int32_t game_id = 0;
  std::string url;
};

struct m_qr_code_get_qr_url_tos {
  static constexpr MessageKey messageKey{101, 12929};
};

// Unlike m_qr_code_get_url_toc, this can report a failure, through err_code and reason.
struct m_qr_code_get_qr_url_toc {
  static constexpr MessageKey messageKey{101, 12929};
  std::int32_t err_code = 0, show_type = 0;
  std::string reason, url;
};

struct m_qr_code_auth_tos {
  static constexpr MessageKey messageKey{101, 12930};
  std::int32_t token_expire_time = 0;
  std::uint8_t os_type = 0;
  std::int32_t server_id = 0;
  std::uint8_t netstatus = 0;
  // Ten neighbouring fields of one type: two values swapped in a positional initialiser still
  // compile, so the order needs care.
  std::string account_name, token, sdk_channel, login_platform, client_version, fac_no, channel_tag, iostoken,
      brand, brand_type;
  std::vector<std::string> extra_params;
};

// The roles come with the authentication reply itself, and an empty role_infos is possible.
struct m_qr_code_auth_toc {
  static constexpr MessageKey messageKey{101, 12930};
  std::int32_t err_code = 0, game_id = 0;
  std::string reason, agent_name;
  std::vector<p_role_info> role_infos;
};

struct m_qr_code_get_cfg_tos {
  static constexpr MessageKey messageKey{101, 12931};
};

struct m_qr_code_get_cfg_toc {
  static constexpr MessageKey messageKey{101, 12931};
  std::uint8_t issupport = 0;
  std::string platform_name, url;
};

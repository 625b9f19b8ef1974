/*
 * Supplies the contact lines from the server's settings and judges an email address by its shape
 * alone, without asking whether it exists.
 */
#include "gamecore/modules/services/contactGM/contact_gm_model.h"

#include <algorithm>
#include <cctype>

#include "gamecore/scene/server_settings.h"

std::array<ContactGMModel::Contact, 2> ContactGMModel::getData() {
  const m_system_setting_toc& server = serverSettings.system_setting;
  return {{{"客服QQ：", server.service_qq1}, {"官方交流群：", server.service_qq2}}};
}

bool isFeedbackEmail(std::string_view contact) {
  const std::size_t at = contact.find('@');
  if (contact.size() < 6 || at == contact.npos) return false;
  // Splits at the first @, so a second one lands in the domain and is refused below.
  const std::string_view local = contact.substr(0, at), domain = contact.substr(at + 1);
  // Takes an unsigned char because std::isalnum is undefined for negative values; the limit of 128
  // keeps out non-ASCII bytes in any locale.
  const auto isWordCharacter = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_'); };
  const auto dots = std::ranges::count(domain, '.');
  return local.size() >= 3 && std::ranges::all_of(local, isWordCharacter) && dots >= 1 && dots <= 3 &&
         !domain.starts_with('.') && !domain.ends_with('.') && domain.find("..") == domain.npos &&
         domain.find('@') == domain.npos;
}

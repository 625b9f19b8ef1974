// Receipts of purchases in the App Store, kept for each role until the game server has verified them. Only
// debug builds on iPhone and iPad have any.
#pragma once
#include <string>
#include <vector>

namespace Receipts {

/// Keeps it and has it verified a little later.
void addReceipt(const std::string& receipt);
/// The digests of those that this role still has.
std::vector<std::string> getCurrentReceiptKey();

/// Asks the server which of them it knows.
void requestReceiptInfo();
void validReceiptInfoBymd5(const std::string& key);
/// The server has settled these.
void deleteInvalidKey(const std::vector<std::string>& keys);

}  // namespace Receipts

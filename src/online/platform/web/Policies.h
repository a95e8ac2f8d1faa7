#pragma once

#include <string>

// The makers' pages "TermsOfService" and "PrivacyPolicy", in the language of the game.
namespace Lobby::Policies {

std::string AddressOf(const std::string& document);
// A version for a small view within the game.
std::string ShortAddressOf(const std::string& document);
// In the device's browser.
void Open(const std::string& document);

}

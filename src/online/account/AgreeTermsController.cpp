/*
 * Keeps the player's agreement as a flag in the device's settings, and looks a country up in a
 * fixed list of those where the terms must be asked. Neither depends on the other: the caller has
 * to combine them.
 */
#include "online/account/AgreeTermsController.h"

#include "engine/base/Contains.h"
#include "engine/device/SettingsStore.h"

namespace App {
namespace {

constexpr const char* agreedKey = "AgreeTerms";

// Korea, the European Union, the United Kingdom.
constexpr std::string_view countries[] = {"KR", "AT", "BE", "BG", "HR", "CY", "CZ", "DK", "EE", "FI",
                                          "FR", "DE", "GR", "HU", "IE", "IT", "LV", "LT", "LU", "MT",
                                          "NL", "PL", "PT", "RO", "SK", "SI", "ES", "SE", "GB"};

}

bool AgreeTermsController::IsAgreed() {
    // A missing key counts as not agreed, so clearing the settings also takes the agreement back.
    return Engine::SettingsStore::Shared().Get(agreedKey, false);
}

void AgreeTermsController::SetAgreed(bool agreed) {
    Engine::SettingsStore::Shared().Set(agreedKey, agreed);
}

bool AgreeTermsController::IsAgreeTermCountry(std::string_view country) {
    // "GB" is found, "US" is not.
    return Engine::Contains(countries, country);
}

}

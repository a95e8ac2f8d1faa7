#pragma once

#include <string_view>

namespace App {

// Whether the player has agreed to the terms, and where they must be asked. The lobby does not open before.
class AgreeTermsController {
public:
    static bool IsAgreed();
    static void SetAgreed(bool agreed);
    static void Agree() { SetAgreed(true); }

    // By the country's two capital letters.
    static bool IsAgreeTermCountry(std::string_view country);
};

}

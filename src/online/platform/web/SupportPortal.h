#pragma once

#include "online/platform/web/SupportPortalHelper.h"

// The support desk's site, which learns from a signed token who comes.
namespace Lobby::SupportPortal {

// In the device's browser. What stands in the way is logged; the keys and the token never are.
void Open();
// A JSON Web Token, signed with HS256.
std::string SignedToken(const SupportPortalHelper::Payload& claims, const std::string& secretKey);

}

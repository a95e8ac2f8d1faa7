#pragma once

#include "online/platform/Linker.h"

namespace Lobby {
struct LinkSocialResultModel;
}

namespace App {

// Links a new account to the store's sign-in. When that belongs to an account on another device, the player
// may move that one here: question, typed confirmation, transfer, restart. The lobby does not open before the
// link is done, one way or the other.
class AccountLinkController {
public:
    using LinkType = Social::Linker::LinkType;

    static bool IsLinkDone();
    static void SetLinkDone(bool done);

    // Nothing of it stays on the device but the choice of language.
    static void ForgetAccount();

    // A link begins.
    static void Init();
    static void OnAuthenticateDone(bool success);

    // The service's answer to the link request.
    static void OnLinkSocial(LinkType type, const Lobby::LinkSocialResultModel& result);
    // The last one again: the transfer was refused.
    static void OnLinkSocial();

    static void OnShowLinkCheckMessageBox(LinkType type, const Lobby::LinkSocialResultModel& result);
    // The player has confirmed: asks the service for the transfer.
    static void OnConfirmLinkSocial();
    // The service has moved the account to this device.
    static void OnConfirmLinkSocialResult();
};

}

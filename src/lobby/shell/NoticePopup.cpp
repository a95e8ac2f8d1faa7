/*
 * Shows the current notice as a picture and remembers when it was closed. OpenIfDue checks the
 * conditions, queues the popup as a greeting and checks them again when its turn comes. Started
 * loads the picture, and Close stores the time that later checks go by.
 */
#include "lobby/shell/NoticePopup.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RawPicture.h"
#include "foundation/core/Debug.h"
#include "online/player/BadgeRules.h"
#include "online/player/MyInfo.h"
#include "online/requests/Gains.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/NoticeInfo.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/widgets/WWWTexture.h"

DESCRIBE_COMPONENT(UI2::Lobby::NoticePopup, (UI2::ClosablePopup), (_image), (OpenLink))

namespace UI2::Lobby {

using namespace Engine;
using ::Lobby::MyInfo;

namespace {

// Needs a notice to be there. IsDue tests for null before it uses this through ClosedKey.
const ::Lobby::NoticeInfo& Notice() {
    return *MyInfo::Instance()->NoticeInfo;
}

// The key contains the notice's id, so closing one notice does not hold back the next.
std::string ClosedKey() {
    return "NoticeClose_" + Notice().Id;
}

bool IsDue() {
    const MyInfo& me = *MyInfo::Instance();
    // Closed at noon on Monday, a notice is due again just after noon on Tuesday, compared in UTC.
    return me.NoticeInfo != nullptr && me.Playerinfo->Country == "KR" &&
           ::Lobby::BadgeRules::LastSeen(ClosedKey()) < Clock::UtcNow() - TimeSpan::FromDays(1);
}

// Each language has an address of its own.
std::string AddressOf(const std::string& key) {
    return key.empty() ? key : ::Common::LocaleType(key).GetValue();
}

}

void NoticePopup::OpenIfDue() {
    if (IsDue())
        ::Lobby::Gains::Greet([] {
            if (IsDue()) // each entry asks, and the player may have read it since
                Instance();
        });
}

void NoticePopup::Started() {
    const glm::vec2 size = _image->Owner().Transform.Size();
    StartRoutine(WWWTexture::GetTexture(AddressOf(Notice().ImgUrl), _image, nullptr, size.x, size.y));
}

void NoticePopup::OpenLink() {
    Device().OpenInBrowser(AddressOf(Notice().LinkUrl));
}

void NoticePopup::Close() {
    const DateTime now = Clock::UtcNow();
    // Stored before the base class closes the popup, whichever way Close was reached.
    SettingsStore::Shared().Set(ClosedKey(), now);
    Debug::Log("[NoticePopup] " + ClosedKey() + " - " + now.Format("yyyy-MM-dd HH:mm:ss"));
    ClosablePopup::Close();
}

}

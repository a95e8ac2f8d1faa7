#pragma once

#include <string>
#include <vector>

namespace Common::StaticData::MetaSystem {

// The portal's account for one language. Its keys sign the player's link: never log them.
struct SupportPortalData {
    std::string Language; // or "Default"
    int Id = 0;
    std::string AccessKey;
    std::string SecretKey;
};

struct SupportPortalInfo {
    // The default for a language that has none of its own; null when that is missing too.
    const SupportPortalData* GetSupportPortalData(const std::string& key) const;
    const SupportPortalData* GetDefaultData() const;

    std::string PortalUrl;
    std::vector<SupportPortalData> Items;
};

}

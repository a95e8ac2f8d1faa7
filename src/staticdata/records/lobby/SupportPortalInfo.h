#pragma once

#include <string>
#include <vector>

namespace Common::StaticData::MetaSystem {

// The portal's account for one language. Its keys are in no table, since everyone can download those: they
// are the settings "SupportPortal.<Language>.AccessKey" and ".SecretKey". Never log them.
struct SupportPortalData {
    std::string AccessKey() const;
    std::string SecretKey() const;
    // Without both there is no signed link.
    bool HasKeys() const { return !AccessKey().empty() && !SecretKey().empty(); }

    std::string Language; // or "Default"
    int Id = 0;
};

struct SupportPortalInfo {
    // The default for a language that has none of its own; null when that is missing too.
    const SupportPortalData* GetSupportPortalData(const std::string& key) const;
    const SupportPortalData* GetDefaultData() const;

    std::string PortalUrl;
    std::vector<SupportPortalData> Items;
};

}

#include "staticdata/records/lobby/SupportPortalInfo.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/FindRow.h"

using namespace Common::StaticData::MetaSystem;

DESCRIBE_RECORD(SupportPortalData, (), (Language, Id))
DESCRIBE_RECORD(SupportPortalInfo, (), (PortalUrl, Items))

namespace Common::StaticData::MetaSystem {

std::string SupportPortalData::AccessKey() const {
    return Engine::SettingsStore::Shared().Get("SupportPortal." + Language + ".AccessKey", std::string());
}

std::string SupportPortalData::SecretKey() const {
    return Engine::SettingsStore::Shared().Get("SupportPortal." + Language + ".SecretKey", std::string());
}

const SupportPortalData* SupportPortalInfo::GetSupportPortalData(const std::string& key) const {
    const SupportPortalData* data = FindRow(Items, &SupportPortalData::Language, key);
    return data != nullptr ? data : GetDefaultData();
}

const SupportPortalData* SupportPortalInfo::GetDefaultData() const {
    return FindRow(Items, &SupportPortalData::Language, "Default");
}

}

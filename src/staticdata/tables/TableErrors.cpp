/*
 * Words the error for a missing record and logs it as fatal while the exception is made, before
 * any handler runs.
 */
#include "staticdata/tables/TableErrors.h"

#include "foundation/shared/Logger.h"

namespace Common::StaticInfo {

RecordNotFoundException::RecordNotFoundException(const std::string& type, const std::string& key)
    : KeyNotFoundError("Type : " + type + " not found with key [" + key + "]") {
    LogManager::GetCurrentClassLogger().Fatal(what());
}

}

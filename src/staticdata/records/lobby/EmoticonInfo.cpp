/*
 * Describes the emoticon categories and their list to reflection. Element gives the name of a
 * single entry, such as Emoticon within Emoticons.
 */
#include "staticdata/records/lobby/EmoticonInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(EmoticonCategoryInfo, (), (ActivateCondition, CategoryIcon, Emoticons, LockMessageLocale),
                Element("Emoticons", "Emoticon"))
DESCRIBE_RECORD(EmoticonInfo, (), (EmoticonCategoryInfos), Element("EmoticonCategoryInfos", "Category"))

#pragma once

#include "staticdata/tables/StaticInfoManager.h"
#include "tests/support/ClientTest.h"

#include <functional>

// For tests of the game's real tables: it loads them, and looks into every record by its description.
class GameDataTest : public ClientTest {
protected:
    using Check = std::function<bool(const std::string& value)>;

    // Every value of the field, "ProductInfo.RewardId", must pass the check. Lists count item by item; 0 and
    // the empty text mean none and are left out.
    struct Reference {
        std::string Field;
        Check Resolves;
    };

    struct Value {
        std::string Place; // "Shop/ProductInfo.json[3].RewardId"
        std::string Field; // by the class that declares it
        const Engine::TypeDescription* Type;
        std::string Text;
    };

    GameDataTest();

    // All numbers and texts of all tables.
    static std::vector<Value> ValuesOf(const Common::StaticInfo::StaticInfoManager& registry);
    // Also fails for a field that no record uses, so that a misspelt one does not pass.
    void ExpectResolve(const std::vector<Reference>& references) const;

    template <class Key_T>
    static Check In(const Common::StaticInfo::KeyedTable<Key_T>& table) {
        return [&table](const std::string& key) {
            if constexpr (std::same_as<Key_T, int>)
                return table.Exist(std::stoi(key));
            else
                return table.Exist(key);
        };
    }
    static bool IsText(const std::string& key);

    const Common::StaticInfo::StaticInfoManager& Tables = Common::StaticInfo::StaticInfoManager::Instance();
};

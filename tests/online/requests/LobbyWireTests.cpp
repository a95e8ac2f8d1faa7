#include "engine/reflect/Describe.h"
#include "online/service/models/MatchModels.h"
#include "online/service/web/WebClient.h"
#include "tests/online/support/LobbyWire.h"
#include "tests/online/support/OnlineTest.h"

#include <gmock/gmock.h>

namespace {

using Engine::TypeDescription;
using Engine::ValueKind;

// The client's classes against the table, from the replies down to the records inside them.
class Comparison {
public:
    void Compare(const TypeDescription& type) {
        if (type.Kind == ValueKind::Pointer || type.Kind == ValueKind::List || type.Kind == ValueKind::Map)
            return Compare(type.Element());
        if (!_seen.insert(&type).second)
            return;
        if (type.Kind == ValueKind::Enumeration)
            CompareNumbers(type);
        else if (type.Kind == ValueKind::Record)
            CompareKeys(type);
    }

private:
    void CompareNumbers(const TypeDescription& type) {
        const auto row = LobbyWire::Table().Numbers.find(type.ShortName);
        if (row == LobbyWire::Table().Numbers.end())
            return;
        std::map<std::string, int64_t> ours;
        for (const Engine::EnumMember& member : type.Members)
            ours[member.Name] = member.Value;
        EXPECT_EQ(ours, row->second) << type.Name;
    }

    void CompareKeys(const TypeDescription& type) {
        constexpr std::string_view models = "Lobby.";
        if (!type.Name.starts_with(models)) // a record of the tables, which have tests of their own
            return;
        const auto row = LobbyWire::Table().Records.find(type.Name.substr(models.size()));
        if (row == LobbyWire::Table().Records.end()) {
            ADD_FAILURE() << "The table has no record " << type.Name;
            return;
        }
        std::vector<std::string> ours;
        for (const Engine::FieldDescription& field : type.Fields) {
            if (!field.IgnoredByJson)
                ours.push_back(field.Name);
            Compare(field.Type());
        }
        EXPECT_THAT(ours, testing::UnorderedElementsAreArray(row->second)) << type.Name;
    }

    std::set<const TypeDescription*> _seen;
};

TEST_F(OnlineTest, PathsKeysAndNumbersAreTheServicesOwn) {
    // The wait screen takes these.
    std::map<std::string, const TypeDescription*> replies = {
        {RestfulAPI::Lobby::EnqueuePlayer, &Engine::TypeOf<Lobby::EnqueuePlayerResult>()},
        {RestfulAPI::Lobby::DequeuePlayer, &Engine::TypeOf<Lobby::DequeuePlayerResult>()},
        {RestfulAPI::Lobby::MakeMatchOrGet, &Engine::TypeOf<Lobby::MakeMatchOrGetResult>()},
        {RestfulAPI::Lobby::MakeMatchWithAI, &Engine::TypeOf<Lobby::MakeMatchWithAIResult>()},
    };
    LogIn();
    for (const auto& handler : Lobby::WebClient::Instance()->Dispatcher().BoundHandlers())
        replies[handler.RestfulApi] = &handler.ModelType();

    Comparison comparison;
    for (const auto& [path, wanted] : LobbyWire::Table().Paths) {
        if (wanted.Reply.empty())
            continue;
        ASSERT_TRUE(replies.contains(path)) << "Nobody takes the answer of " << path;
        if (replies[path]->ShortName != "DefaultResponseModel") // else nobody reads more than the code
            EXPECT_EQ(replies[path]->ShortName, wanted.Reply) << path;
        comparison.Compare(*replies[path]);
    }
    EXPECT_EQ(replies.size(), LobbyWire::Table().Paths.size() - 1);
}

}

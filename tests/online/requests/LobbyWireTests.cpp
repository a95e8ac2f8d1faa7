#include "engine/reflect/Describe.h"
#include "online/service/models/MailBodies.h"
#include "online/service/models/MatchModels.h"
#include "online/service/models/QuestModels.h"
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

    // The rows that nothing was compared with.
    std::set<std::string> Unused() const {
        std::set<std::string> names;
        for (const auto& [name, keys] : LobbyWire::Table().Records)
            names.insert(name);
        for (const auto& [name, members] : LobbyWire::Table().Numbers)
            names.insert(name);
        for (const std::string& name : _used)
            names.erase(name);
        return names;
    }

private:
    void CompareNumbers(const TypeDescription& type) {
        const auto row = LobbyWire::Table().Numbers.find(type.ShortName);
        if (row == LobbyWire::Table().Numbers.end()) {
            ADD_FAILURE() << "The table has no numbers of " << type.Name;
            return;
        }
        _used.insert(row->first);
        std::map<std::string, int64_t> ours;
        for (const Engine::EnumMember& member : type.Members)
            ours[member.Name] = member.Value;
        EXPECT_EQ(ours, row->second) << type.Name;
    }

    void CompareKeys(const TypeDescription& type) {
        constexpr std::string_view models = "Lobby.";
        const bool isModel = type.Name.starts_with(models);
        const auto row =
            LobbyWire::Table().Records.find(isModel ? type.Name.substr(models.size()) : type.ShortName);
        if (row == LobbyWire::Table().Records.end()) {
            if (isModel) // else it is a record of the game's tables, which have tests of their own
                ADD_FAILURE() << "The table has no record " << type.Name;
            return;
        }
        _used.insert(row->first);
        for (const Engine::BaseDescription& base : type.Bases)
            Compare(*base.Type);
        std::vector<std::string> ours;
        for (const Engine::FieldDescription& field : type.Fields) {
            if (!field.IgnoredByJson)
                ours.push_back(field.Name);
            Compare(field.Type());
        }
        EXPECT_THAT(ours, testing::UnorderedElementsAreArray(row->second)) << type.Name;
    }

    std::set<const TypeDescription*> _seen;
    std::set<std::string> _used;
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

    // These travel as texts inside the replies.
    for (const TypeDescription* type :
         {&Engine::TypeOf<Lobby::InviteToTarget>(), &Engine::TypeOf<Lobby::KickedOut>(),
          &Engine::TypeOf<Lobby::RefuseJoinClan>(), &Engine::TypeOf<Lobby::CSDataModel>(),
          &Engine::TypeOf<Lobby::MigrateV1_Model>(), &Engine::TypeOf<Lobby::MigrateV2_Model>(),
          &Engine::TypeOf<Lobby::CashShopPaybackModel>(), &Engine::TypeOf<Lobby::ClanWarRewardModel>(),
          &Engine::TypeOf<Lobby::GroupLeagueRewardModel>(), &Engine::TypeOf<Lobby::QuestComposition>()})
        comparison.Compare(*type);
    EXPECT_THAT(comparison.Unused(), testing::IsEmpty());
}

}

#include "online/player/DeckModel.h"

#include "online/service/models/DeckModels.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

using namespace UI2::Lobby::Deck;

namespace {

using DeckModelTest = ClientTest;

std::shared_ptr<Lobby::MonsterPellixModel> Card(int id, int level, int count) {
    return std::make_shared<Lobby::MonsterPellixModel>(id, level, count);
}

TEST_F(DeckModelTest, TheCatalogueIsBuiltOnceAndOwnedCardsAreCopiedOntoIt) {
    LoadGameData();
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    tables.ActorInfos()[910]->IsHide = true;
    tables.SkillInfos()[90002]->IsHide = true;
    const auto decks = std::make_shared<Lobby::DeckInfoListModel>();
    DeckModel& model = DeckModel::Instance();
    model.OnSetData(decks, {Card(908, 3, 7), Card(910, 1, 1), Card(90001, 2, 5), Card(77777, 1, 1)});

    EXPECT_EQ(model.GetElementModel(910), nullptr);
    EXPECT_TRUE(model.GetSkill(90002)->IsHide);
    EXPECT_EQ(model.GetSkill(90000)->Type, ElementType::Empty_Skill);
    const auto summoner = model.GetSummoner(2);
    EXPECT_EQ(std::pair(summoner->Level, summoner->Count), std::pair(1, 0));
    EXPECT_TRUE(model.GetSkill(summoner->SummonerSkillId)->IsSummonerSkill);
    EXPECT_FALSE(model.GetSkill(90001)->IsSummonerSkill);

    const auto monster = model.GetMonster(908);
    model.OnSetData(decks, {Card(908, 4, 0)});
    EXPECT_EQ(monster->Level, 4);
    EXPECT_EQ(model.GetSkill(90001)->Count, 5);
    decks->DeckList = {std::make_shared<Lobby::DeckInfo>()};
    EXPECT_EQ(model.GetDeck(1), decks->DeckList[0]);
    EXPECT_EQ(model.GetDeck(2), nullptr);
}

}

#pragma once

#include "engine/ui/Text.h"
#include "foundation/shared/Types.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "tests/online/support/OnlineTest.h"

// A veteran who has logged in: every card at level 6 with 120 copies, and summoners' skills unlocked.
class CollectionTest : public OnlineTest {
protected:
    static constexpr int Wizard = 1, WizardsSkill = 90100;
    static constexpr int Common908 = 908, Rare913 = 913, Epic919 = 919, Legendary917 = 917;
    static constexpr int EmptySkill = 90000, PartyPopper = 90002;
    static constexpr int FizzyTonic = 90101; // blocks 15.6 % of the damage at level 2, and 16.2 % at level 3

    CollectionTest() { LogIn(Profile::Veteran); }

    static UI2::Lobby::Deck::DeckModel& Catalogue() { return UI2::Lobby::Deck::DeckModel::Instance(); }

    // On the client alone.
    void Own(int id, int level, int count) {
        Disown(id);
        Me().MonsterList.push_back(std::make_shared<Lobby::MonsterPellixModel>(id, level, count));
        Catalogue().SetElements(Me().MonsterList);
    }
    void Disown(int id) {
        StayApart();
        std::erase_if(Me().MonsterList, [&](const auto& card) { return card->Id == id; });
        Catalogue().GetElementModel(id)->Level = Catalogue().GetElementModel(id)->Count = 0;
    }

    static int Gold() { return Me().NumericPlayerInfo()->Gold; }
    // A part of a reward.
    static auto Won(int id, int count, int overflow = 0) {
        return std::make_shared<Lobby::MonsterPellixModel>(id, 1, count, overflow);
    }

    // With the ending for the names of pictures.
    static void InBothLanguages(const std::function<void(const std::string& ending)>& look) {
        look("");
        SpeakKorean();
        look("Korean");
    }
};

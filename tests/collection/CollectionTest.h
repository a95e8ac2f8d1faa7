#pragma once

#include "engine/ui/Text.h"
#include "foundation/shared/Types.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/online/support/OnlineTest.h"
#include "ui/popups/BackButtonController.h"

// A veteran who has logged in: every card at level 6 with 120 copies, and summoners' skills unlocked.
class CollectionTest : public OnlineTest {
protected:
    static constexpr int Wizard = 1, WizardsSkill = 90100;
    static constexpr int Common908 = 908, Rare913 = 913, Epic919 = 919, Legendary917 = 917;
    static constexpr int EmptySkill = 90000, PartyPopper = 90002;

    CollectionTest() {
        LogIn(Profile::Veteran);
        Engine::SceneObject::Create("Back key")->Add<UI2::BackButtonController>()->Init();
    }

    static const Common::StaticInfo::StaticInfoManager& Tables() {
        return Common::StaticInfo::StaticInfoManager::Instance();
    }
    static UI2::Lobby::Deck::DeckModel& Catalogue() { return UI2::Lobby::Deck::DeckModel::Instance(); }

    // On the client alone.
    static void Own(int id, int level, int count) {
        Disown(id);
        Me().MonsterList.push_back(std::make_shared<Lobby::MonsterPellixModel>(id, level, count));
        Catalogue().SetElements(Me().MonsterList);
    }
    static void Disown(int id) {
        std::erase_if(Me().MonsterList, [&](const auto& card) { return card->Id == id; });
        Catalogue().GetElementModel(id)->Level = Catalogue().GetElementModel(id)->Count = 0;
    }

    // All that can be read below an object, with a bar after each text.
    static std::string TextsOf(const std::string& name) {
        std::string all;
        for (const auto& text : Find(name)->GetAllFromChildren<Engine::Text>(true))
            all += text->GetText() + "|";
        return all;
    }

    // With the ending for the names of pictures.
    static void InBothLanguages(const std::function<void(const std::string& ending)>& look) {
        look("");
        Common::Locale::LocaleManager::Instance().SetLocale(Engine::DeviceLanguage::Korean, false);
        look("Korean");
    }
};

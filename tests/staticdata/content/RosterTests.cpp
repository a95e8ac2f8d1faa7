#include "engine/assets/Assets.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MinionInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/VAEffectInfo.h"
#include "tests/staticdata/content/GameDataTest.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>

namespace Common::StaticData {
namespace {

// Building fails for a picture or a model that is missing. How they look shows in the saved pictures.
class RosterTest : public GameDataTest {
protected:
    static std::string Card(const std::string& sprite, const LocaleType& name) {
        return fmt::format(R"(<Object name="Card">
              <Object name="Art" size="96 96" anchor="top"><Picture sprite="{}"/></Object>
              <Object name="Name" fill="bottom" height="50"><Text text="{}" size="16" color="@Ink"/></Object>
            </Object>)",
                           sprite, name.GetValue());
    }

    // A lawn seen from above, `halfHeight` units to either side of its middle.
    static void BuildFloor(float halfHeight, const std::string& objects) {
        Build(fmt::format(R"(<Object name="Floor">
              <Object name="Camera" position="0 100 0" rotation="90 0 0">
                <Camera orthographic="true" orthographicSize="{}" background="#4E8A5B"/>
              </Object>{}</Object>)",
                          halfHeight, objects));
    }
    // The next place of a grid, from the top left.
    static std::string Placed(const std::string& asset, int index, int columns, int rows, float step) {
        return fmt::format(R"(<Use asset="{}" position="{} 0 {}"/>)", asset,
                           (float(index % columns) - float(columns - 1) / 2) * step,
                           (float(rows - 1) / 2 - float(index / columns)) * step);
    }
};

TEST_F(RosterTest, EveryCardHasItsPicture) {
    for (const auto language : {Engine::DeviceLanguage::Korean, Engine::DeviceLanguage::English}) {
        LoadGameData(language);
        std::string cards;
        for (const auto& actor : Tables.ActorInfos().GetList())
            cards += Card((actor->Id < 100 ? "ui/atlas/card_atlas:" : "ui/atlas/monster_atlas:") +
                              actor->SpriteName,
                          actor->CharacterName);
        for (const auto& skill : Tables.SkillInfos().GetList())
            cards += Card(skill->OwnerActorId != 0
                              ? fmt::format("ui/atlas/card_atlas:CardAtlas_{}_2", skill->OwnerActorId)
                              : fmt::format("ui/atlas/card_atlas:CardAtlas_{}", skill->Id),
                          skill->Name);
        Build(R"(<Object name="Roster" fill="parent"><Picture color="@Paper"/>
                   <Object name="Cards" fill="parent" margins="12"><GridLayout cellSize="114 150" spacing="2 4"/>)" +
              cards + "</Object></Object>");
        Step();
        SavePicture(language == Engine::DeviceLanguage::Korean ? "RosterKorean" : "Roster");
    }
}

TEST_F(RosterTest, EveryActorHasItsPortraitAndEveryMonsterItsHead) {
    const auto has = [](const std::string& path) {
        return Engine::Assets::Load<Engine::Texture>(path) != nullptr;
    };
    for (const auto& actor : Tables.ActorInfos().GetList()) {
        const std::string id = std::to_string(actor->Id);
        if (actor->Type == Types::ActorType::Summoner) {
            EXPECT_TRUE(has("ui/summoner:Summoner_" + id)) << id;
        } else {
            EXPECT_NE(has("packaged:Monster_" + id), has("ui/monster:Monster_" + id))
                << id << " needs just one";
            EXPECT_TRUE(has("ui/atlas/monster_atlas:MonsterAtlas_head_" + id)) << id;
        }
    }
}

TEST_F(RosterTest, EveryModelCanStandInTheArena) {
    std::string models;
    int count = 0;
    for (const auto& actor : Tables.ActorInfos().GetList())
        models += Placed(actor->Model->AttackModelPath, count++, 4, 7, 8.5f);
    for (const auto& minion : Tables.MinionInfos().GetList())
        models += Placed(minion->ModelPrefabPath, count++, 4, 7, 8.5f);
    BuildFloor(34, models + Placed("model/common:ReviveOrbs_Blue", 0, 4, 7, 8.5f));
    Step();
    SavePicture("Models");
}

TEST_F(RosterTest, EveryEffectCanPlay) {
    std::string effects;
    int count = 0;
    for (const auto& effect : Tables.VisualEffectInfos().GetList())
        effects += Placed(effect->Path, count++, 7, 12, 13);
    BuildFloor(84, effects);
    Wait(0.15);
    SavePicture("EffectsEarly");
    Wait(1.2);
    SavePicture("EffectsLate");
}

}
}

/*
 * Checks the pictures of actors and skills. The roster test turns each record into a piece of
 * markup, joins the pieces in one grid, and builds and saves it once for each language. The other
 * test asks the asset loader directly for portraits and heads.
 */
#include "engine/assets/Assets.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "tests/staticdata/content/GameDataTest.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>

namespace Common::StaticData {
namespace {

// Building fails for a picture that is missing. How they look shows in the saved pictures.
class RosterTest : public GameDataTest {
protected:
    static std::string Card(const std::string& sprite, const LocaleType& name) {
        return fmt::format(R"(<Object name="Card">
              <Object name="Art" size="96 96" anchor="top"><Picture sprite="{}"/></Object>
              <Object name="Name" fill="bottom" height="50"><Text text="{}" size="16" color="@Ink"/></Object>
            </Object>)",
                           sprite, name.GetValue());
    }
};

TEST_F(RosterTest, EveryCardHasItsPicture) {
    for (const auto language : {Engine::DeviceLanguage::Korean, Engine::DeviceLanguage::English}) {
        // Has to come before the cards are put together, because Card copies the names into the
        // markup as plain text.
        LoadGameData(language);
        std::string cards;
        // Ids below 100 have their sprite in the card atlas, those from 100 on in the monster
        // atlas.
        for (const auto& actor : Tables.ActorInfos().GetList())
            cards += Card((actor->Id < 100 ? "ui/atlas/card_atlas:" : "ui/atlas/monster_atlas:") +
                              actor->SpriteName,
                          actor->CharacterName);
        // A skill with an owner shows the owner's second picture: owner 12 gives CardAtlas_12_2.
        // Without an owner its own id counts, so skill 201 gives CardAtlas_201.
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
            // Unequal results mean that exactly one of the two places has the portrait; having it
            // in both fails just as having it in neither does.
            EXPECT_NE(has("packaged:Monster_" + id), has("ui/monster:Monster_" + id))
                << id << " needs just one";
            EXPECT_TRUE(has("ui/atlas/monster_atlas:MonsterAtlas_head_" + id)) << id;
        }
    }
}

}
}

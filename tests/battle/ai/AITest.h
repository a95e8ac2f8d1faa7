#pragma once

#include "battle/ai/AIController.h"
#include "online/player/MyInfo.h"
#include "tests/battle/support/PlacedActorsTest.h"
#include "tests/support/CaughtLog.h"

#include <fmt/format.h>

// Notes what the AI does, and makes the monster that it picks the shooter, as the arena would.
struct HeardInputs final : Battle::IAIHandler {
    Battle::ActorContainer* Actors = nullptr;
    std::vector<std::string> Inputs; // all but the steps of a drag
    std::vector<glm::vec3> Drags;
    std::vector<Battle::InputReleaseData> Shots;

    void OnUseSkill(int skillId, int targetSerial) override {
        Inputs.push_back(fmt::format("skill {} on {}", skillId, targetSerial));
    }
    bool OnChangeShotActor(int serial) override {
        Actors->SetCurrentTurnActor(Actors->GetMonster(serial));
        return Note("pick", serial);
    }
    bool OnShotInputChanged(int serial, Common::Types::SyncArrowState state, glm::vec3 point) override {
        if (state != Common::Types::SyncArrowState::Drag)
            return Note(state == Common::Types::SyncArrowState::Press ? "press" : "release", serial);
        Drags.push_back(point);
        return true;
    }
    bool OnShotReleased(const Battle::InputReleaseData& data, Battle::InputReleaseData&) override {
        Shots.push_back(data);
        return Note("shot", Actors->CurrentTurnActor()->Serial());
    }
    bool OnSelectActor(int serial) override { return Note("select", serial); }
    bool OnActiveToggledInstantSkill(int serial) override { return Note("target", serial); }

    // It refuses everything, which must hold up neither the AI nor the next handler.
    bool Note(std::string_view what, int serial) {
        Inputs.push_back(fmt::format("{} {}", what, serial));
        return false;
    }
};

// An AI that plays White in an arena with walls and summoners. Monsters get the serials from 11 on.
class AITest : public PlacedActorsTest {
protected:
    // Before Open: the selected stage, with these attributes and this content.
    static void SelectStage(const std::string& attributes, const std::string& content) {
        constexpr int id = 777;
        ChangeData(StageRecord(id, R"(MissionType="Story" )" + attributes, content));
        Lobby::MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::Single, id);
    }

    void Open(const std::string& aiId) {
        BuildArena(ArenaBuilder());
        Heard.Actors = &Actors();
        Seat = std::make_unique<Battle::AIController>(Actors(), Rules());
        Seat->AddHandler(&Heard);
        AI = Seat->Create(aiId);
    }
    // One of the AI's, which may shoot.
    Engine::Ref<Battle::Actor> Own(int id, glm::vec2 place) {
        const auto monster = Stand(id, White, place);
        monster->SetShotable(true);
        return monster;
    }
    static void SetHp(Engine::Ref<Battle::Actor> actor, int hp) {
        actor->Sync(actor->Position(), actor->TowardDir(), hp, 0);
    }

    void BeginAITurn(Engine::Ref<Battle::Actor> shooter, bool skipped = false) {
        Heard.Inputs.clear();
        Heard.Drags.clear();
        Heard.Shots.clear();
        Actors().SetCurrentTurnActor(shooter);
        Seat->OnChangeTurn(White, skipped);
    }
    void PlayAITurn(Engine::Ref<Battle::Actor> shooter, bool skipped = false) {
        BeginAITurn(shooter, skipped);
        Wait(3);
    }
    glm::vec3 ShotDirection() const { return Heard.Shots.at(0).Direction; }

    HeardInputs Heard;
    std::unique_ptr<Battle::AIController> Seat;
    Engine::Ref<Battle::AbstractAI> AI;
    CaughtLog Log;
};

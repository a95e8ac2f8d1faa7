/*
 * Lets tests aim and shoot with a finger whose places are given in the world. OpenArena builds the
 * arena, hangs an InputHandler on it and registers the Recorder, and BeginTurn must follow before
 * touches mean anything for a shooter. FingerDown, FingerTo and LetGo turn world places into
 * screen points, post them and run frames so that the handler sees them. What comes out is read
 * from the Recorder's lists, or from the drawn line through ShownPath.
 */
#pragma once

#include "battle/core/actors/IInputController.h"
#include "battle/input/aiming/ArrowSharer.h"
#include "battle/input/aiming/MakeInputController.h"
#include "battle/input/guides/GuideLineRenderer.h"
#include "battle/input/touch/InputHandler.h"
#include "engine/Frame.h"
#include "engine/ui/Input.h"
#include "engine/world/Camera.h"
#include "engine/world/LineGraphic.h"
#include "online/player/MyInfo.h"
#include "tests/battle/support/PlacedActorsTest.h"

// An arena of a match that takes real touches, at places given in the world.
class AimTest : public PlacedActorsTest {
protected:
    using TouchKind = Engine::Platform::InputEvent::Kind;

    // Notes what it is told.
    struct Recorder : Battle::ITouchHandler {
        // The answer given to a shot, which is noted whether it is accepted or not.
        bool Accepts = true;
        bool HearsAims = true; // false as long as the line is away
        std::vector<Battle::InputReleaseData> Shots;
        std::vector<Common::Types::SyncArrowState> Syncs;
        // Grows together with Syncs, so the same index in both belongs to one message. Clear them
        // together.
        std::vector<glm::vec3> SyncPlaces; // of the same
        int Shooter = 0, SkillTarget = 0;
        // Does nothing until OpenArena fills it in, so that the recorder can always call it.
        std::function<void(int serial)> OnPicked = [](int) {};

        bool OnShotReleased(const Battle::InputReleaseData& data, Battle::InputReleaseData&) override {
            Shots.push_back(data);
            return Accepts;
        }
        bool OnShotInputChanged(int, Common::Types::SyncArrowState state, glm::vec3 place) override {
            if (HearsAims) {
                Syncs.push_back(state);
                SyncPlaces.push_back(place);
            }
            return HearsAims;
        }
        bool OnChangeShotActor(int serial) override {
            // Shooter is set before the callback runs, so the callback may already rely on it.
            OnPicked(Shooter = serial);
            return true;
        }
        bool OnSelectActor(int) override { return true; }
        bool OnActiveToggledInstantSkill(int serial) override {
            SkillTarget = serial;
            return true;
        }
    };

    void OpenArena(TeamType player = Black) {
        Lobby::MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::ELO);
        // Made before the arena, because the factory below captures it and hands the same sharer
        // to each controller. It survives scene loads so that the captured reference stays good.
        const auto sharer = Engine::SceneObject::Create("InputHandler")->Add<Battle::ArrowSharer>();
        sharer->Owner().SurviveSceneLoads();
        PlacedActorsTest::OpenArena(player, {.InputController = [sharer](auto& actor, auto& actors) {
                                        return Battle::MakeInputController(actor, actors, sharer);
                                    }});
        Wait(1.5); // the camera glances at the summoners as their barriers rise
        Input = sharer->Owner().Add<Battle::InputHandler>();
        Input->Init(Actors());
        Input->AddTouchHandler(&Arena);
        // Stands in for the battle's answer to a pick: the actor becomes the one whose turn it is,
        // and the input is readied for it. Without this a touch on a monster would be noted and
        // lead to nothing more.
        Arena.OnPicked = [this](int serial) {
            Actors().SetCurrentTurnActor(ActorOf(serial).Team(), serial, false);
            Input->ReadyToShot(&ActorOf(serial), false);
        };
    }
    // Nobody is picked yet.
    void BeginTurn(Engine::Ref<Battle::Actor> first) {
        // Named in full because the method here hides the one of the base class, which takes a
        // serial.
        BattleTest::BeginTurn(first->Serial());
        Input->ReadyToShot(first, true);
    }

    static glm::vec2 ScreenPoint(glm::vec3 place) { return Engine::Camera::Main()->ToScreen(place); }
    // Arrives with the next frame.
    void Post(TouchKind kind, glm::vec3 place) {
        _finger = place;
        Engine::Input::Post({.What = kind, .Point = ScreenPoint(place)});
    }
    void FingerDown(glm::vec3 place) {
        Post(TouchKind::PointerDown, place);
        Step();
    }
    // It stays a moment, as a hand does before it lets go.
    void FingerTo(glm::vec3 place) {
        Post(TouchKind::PointerMove, place);
        Step(7);
    }
    // Lifts at the last place given to Post, so the lifting itself adds no slip. Touches posted in
    // other ways do not move that place.
    void LetGo() {
        Post(TouchKind::PointerUp, _finger);
        Step();
    }
    void Tap(glm::vec3 place) {
        FingerDown(place);
        Step(3);
        LetGo();
    }
    // From the monster backward, so that it would be shot in that direction; the finger stays down.
    void Pull(Engine::Ref<Battle::Actor> monster, glm::vec2 direction, float length = 8) {
        FingerDown(monster->Position());
        FingerTo(monster->Position() - glm::vec3(direction.x, 0, direction.y) * length);
    }

    static Battle::GuideLineRenderer& Line() { return *Battle::GuideLineRenderer::Shared(); }
    // Joins the pieces of the line into one path. A piece begins where the one before it ended, so
    // its first point is dropped except for the first piece: two pieces of two points give three
    // points, with the bounce in the middle.
    static std::vector<glm::vec3> ShownPath() {
        std::vector<glm::vec3> path;
        for (const auto piece : Line().Owner().GetAllFromChildren<Engine::LineGraphic>(true))
            path.insert(path.end(), piece->Points().begin() + (path.empty() ? 0 : 1), piece->Points().end());
        return path;
    }

    Recorder Arena;
    Engine::Ref<Battle::InputHandler> Input;

private:
    glm::vec3 _finger{0};
};

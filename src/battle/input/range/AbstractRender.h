#pragma once

#include "battle/input/range/PreviewActionModel.h"
#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"
#include "staticdata/records/battle/actions/ActionAreaInfo.h"

#include <map>
#include <optional>

namespace Presentation {
class EffectController;
}

namespace Battle {

namespace Preview = Common::StaticData::PreviewActionAreaInfo;

// Draws on the floor where one action would strike. Its effects are made when first needed, and only hidden
// between aims. Bad data raises no error: it hides itself and leaves one line in the log.
class AbstractRender : public Engine::Component {
public:
    // `colour` is for the entries that name none.
    void InitData(std::shared_ptr<const Preview::Action> action, const PreviewActionModel& model,
                  const Engine::Colour& colour);
    // In every frame, also while it is hidden.
    virtual void UpdateRender(float seconds) = 0;
    virtual void Hide();

    bool IsShowing() const; // any of its effects
    Engine::Ref<Actor> Trigger() const { return _trigger; }

protected:
    using Effect = Engine::Ref<Presentation::EffectController>;
    using Entries = std::span<const Common::StaticData::RecordPart<Preview::ActionData>>;

    // Where the effect of an entry goes, before the entry's own offset and turn.
    struct Placing {
        glm::vec3 Origin{0};
        glm::vec3 Direction{0};              // that local offsets and turns go by
        std::optional<glm::vec3> Facing;     // for the turn, when that differs
        bool MirrorsOffset = false;          // one that is given along the world's axes
        std::optional<bool> MirrorsRotation; // likewise; usually when the player is White
        std::optional<float> Length;         // of a strip, in place of the entry's
    };

    // The entries of an action take turns: each step lasts as long as the entry at its place in the list
    // says.
    struct StepClock {
        size_t Index = 0;
        float Time = 0;

        template <class Entry>
        void Advance(float seconds, Entries entries) {
            Time += seconds;
            if (Index >= entries.size())
                Index = 0;
            const auto* entry = entries.empty() ? nullptr : dynamic_cast<const Entry*>(entries[Index].get());
            if (entry != nullptr && Time > entry->renderDuration) {
                ++Index;
                Time = 0;
            }
        }
    };

    virtual void Process(const Preview::ActionData& entry, const PreviewActionModel& model) = 0;
    void Destroyed() override;

    Entries CurrentEntries() const; // of the last action
    // All effects of that path, of which there are at least `count` now, unless the asset is missing.
    std::span<const Effect> PreparePrefab(const std::string& path, size_t count);
    // Shows it, placed, turned, scaled and in the colour for that actor's side.
    void Lay(Effect effect, const Preview::ActionData& entry, const Placing& placing, const Actor& colourOf);
    static void TurnAlong(Effect effect, glm::vec3 direction); // whatever its entry says
    void DisableAnother(Effect effect);
    void LogOnce(const std::string& text) const;

    // The slash travels from the trigger to the nearest enemy in one step. None when that is out of reach.
    static std::optional<Placing> PlaceNearSlash(const Preview::SingleHitPushModel& entry,
                                                 const PreviewActionModel& model, float stepTime);

private:
    struct Effects {
        std::vector<Effect> List;
        bool IsMissing = false; // its asset; that is reported once
    };

    void ProcessOffset(Engine::Transform& place, const Preview::ActionData& entry,
                       const Placing& placing) const;
    void ProcessRotation(Engine::Transform& place, const Preview::ActionData& entry,
                         const Placing& placing) const;
    void ProcessColor(Effect effect, const Preview::ActionData& entry, const Actor& target) const;

    std::map<std::string, Effects> _effects; // by their paths
    std::shared_ptr<const Preview::Action> _action;
    Engine::Ref<Actor> _trigger;
    Engine::Colour _defaultColor;
};

}

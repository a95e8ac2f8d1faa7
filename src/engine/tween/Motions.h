#pragma once

#include "engine/tween/Tween.h"

#include <string>
#include <vector>

// The motions that are more than a property moving from one value to another.
namespace Engine {

// Each axis goes the short way round.
class TurnMotion final : public Motion {
public:
    TurnMotion(Ref<SceneObject> object, glm::vec3 end, bool onlyZ)
        : _object(object), _end(end), _onlyZ(onlyZ) {}

    Object* Target() const override;
    void Begin() override;
    void Apply(float part) override;

private:
    Ref<SceneObject> _object;
    glm::vec3 _start{0}, _end;
    bool _onlyZ;
};

enum class ShakenProperty { Position, Rotation, Scale };

class ShakeMotion final : public Motion {
public:
    ShakeMotion(Ref<SceneObject> object, ShakenProperty property, float seconds, const Tween::Shake& shake);

    Object* Target() const override;
    void Begin() override;
    void Apply(float part) override;

private:
    glm::vec3 Present() const;

    Ref<SceneObject> _object;
    ShakenProperty _property;
    Tween::Shake _shake;
    glm::vec3 _rest{0};
    std::vector<glm::vec3> _throws; // away from the rest and, at last, back to it
};

class TypingMotion final : public Motion {
public:
    TypingMotion(Action<const std::string&> set, std::string text);

    Object* Target() const override { return _set.Owner().Get(); }
    void Begin() override { _shown = -1; }
    void Apply(float part) override;

private:
    Action<const std::string&> _set;
    std::string _text, _part;
    std::vector<size_t> _ends; // where the text ends with so many letters
    int _shown = -1;
};

class ValueMotion final : public Motion {
public:
    ValueMotion(float start, float end, Action<float> set) : _start(start), _end(end), _set(std::move(set)) {}

    Object* Target() const override { return _set.Owner().Get(); }
    bool NeedsTarget() const override { return _set.Owner().Identity() != 0; }
    void Begin() override {}
    void Apply(float part) override { _set(_start * (1 - part) + _end * part); }

private:
    float _start, _end;
    Action<float> _set;
};

}

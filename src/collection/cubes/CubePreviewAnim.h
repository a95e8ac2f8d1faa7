#pragma once

#include "engine/base/Ref.h"
#include "engine/reflect/Described.h"
#include "engine/routine/Routine.h"
#include "engine/tween/Tween.h"
#include "foundation/shared/Types.h"

#include <map>
#include <set>
#include <vector>

namespace Common::StaticData {
struct OrbInfo;
}

namespace Engine {
class ParticleSystem;
class Picture;
class RawPicture;
class SceneObject;
}

namespace UI2 {

// Now and then lets one of the best cards that a cube may hold appear beside it and fly in. It is a field of
// the screen that shows the cube, which calls Release at its end. "ui2/common:CubePreview" has its objects.
class CubePreviewAnim {
public:
    void Init(const Common::StaticData::OrbInfo& orbInfo);
    void Play();
    void Release();

private:
    DESCRIBED_FIELDS(CubePreviewAnim)

    using MonsterGrade = Common::Types::MonsterGrade;

    void Stop();
    Engine::Routine Preview();
    std::pair<MonsterGrade, int> PickCard();
    glm::vec3 PickStart();
    void ShowCard(MonsterGrade grade, int id);
    void Fly(Engine::Ref<Engine::SceneObject> object, glm::vec3 start);
    void ShakeCube();

    std::vector<Engine::Ref<Engine::SceneObject>> _cardPreviewStartPosTrs;
    Engine::Ref<Engine::Picture> _skillPreviewImage;
    Engine::Ref<Engine::RawPicture> _monsterPreviewImage;
    Engine::Ref<Engine::ParticleSystem> _cardPreviewParticle;
    Engine::Ref<Engine::SceneObject> _destinationTr;
    Engine::Ref<Engine::SceneObject> _cubeImageRt;
    float _cubeShakeAnim_duration = 0.5f;
    int _cubeShakeAnim_vibrato = 7;
    float _cubeShakeAnim_randomness = 0;
    bool _cubeShakeAnim_fadeOut = true;
    float _cubeShakeAnim_strength_scale = 0.25f;
    float _cubeShakeAnim_strength_rotation = 15;

    MonsterGrade _startGrade = MonsterGrade::Unknown;
    int _previewShownCount = 0;
    std::map<MonsterGrade, std::vector<int>> _cardPreviewIds;
    std::set<int> _shownIds; // in this round through all of them
    int _prevPosIndex = 0;
    std::vector<Engine::Tween> _tweens;
};

}

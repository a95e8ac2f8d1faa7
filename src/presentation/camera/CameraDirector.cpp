#include "presentation/camera/CameraDirector.h"

#include "engine/math/Numbers.h"
#include "engine/scene/Time.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/UserConfig.h"
#include "presentation/Viewer.h"
#include "presentation/camera/CameraManager.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/DataAssetSharer.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Presentation {

using namespace Engine;
using Common::Types::TeamType;
using Foundation::CoroutineManager;
using Pool::Info::AnimationCurves;

namespace {

constexpr float referenceRatio = 1.7773334f;     // height over width
constexpr float orthographicYRatio = 4.0911765f; // height of the rig for each unit of orthographic size
constexpr float orthoSizeRatio = 19.129782f;
constexpr glm::vec3 replayPositionRevision{0, 0, 3};

using Common::StaticData::RecordPart;
using ZoomRecord = Common::StaticData::DirectingInfo::CameraInfo::CameraMoveInfo;

const Common::StaticData::DirectingInfo::CameraInfo& CameraInfo() {
    return Common::StaticInfo::StaticInfoManager::Instance().DirectingInfo()->Camera();
}

glm::vec3 PlaceOf(const RecordPart<ZoomRecord>& zoom, Common::Logic::Vector3 ZoomRecord::* place,
                  glm::vec3 otherwise) {
    return zoom != nullptr ? ((*zoom).*place).Convert() : otherwise;
}

const AnimationCurves& Curves() {
    return Pool::DataAssetSharer::Instance()->AnimationCurves();
}

glm::vec3 Revised(glm::vec3 position) {
    return position + (App::IsReplaying() ? replayPositionRevision : glm::vec3(0));
}

float ScreenRatio() {
    return Screen::Size().y / Screen::Size().x;
}

// A screen taller than the reference sees more, so that the arena's width still fits.
float GetAdjustedOrthoSize(float size) {
    const float ratio = ScreenRatio();
    return std::max(referenceRatio / ratio, 1.f) * ratio * orthoSizeRatio * size /
           (App::IsReplaying() ? 29.5f : 34);
}

void SetCameraFov(const Camera& camera) {
    const float fieldOfView = std::lerp(26.f, 32.f, Clamp01((ScreenRatio() - 1.666f) * 2));
    for (const auto& each : camera.Owner().GetAllFromChildren<Camera>())
        each->SetFieldOfView(fieldOfView);
    CameraManager::Instance()->SetOrthographicSize(GetAdjustedOrthoSize(camera.OrthographicSize()));
}

float FrameSeconds(bool realTime) {
    return realTime ? Time::RealFrameSeconds() : Time::FrameSeconds();
}

CameraDirector::Task NewTask() {
    return std::make_shared<Foundation::WaitForTask>();
}

bool Runs(const CameraDirector::Task& task) {
    return task && !task->IsEnd();
}

}

void CameraDirector::Init(Ref<Camera> camera, TeamType team) {
    _team = team;
    _scenePosition = camera->Owner().Transform.WorldPosition();
    Owner().Transform.SetWorldPosition(_scenePosition);
    if (team == TeamType::White)
        Owner().Transform.Turn({0, 1, 0}, 180);
    camera->Owner().SetParent(&Owner());
    _camera = camera;
    _screenRatio = ScreenRatio();
    SetCameraFov(*camera);
    SetPosition(GetMirrorPosition(ZoomInStartPosition())); // afterwards: it has the last word on the size
}

// The player may pull the window into another shape.
void CameraDirector::FrameStep() {
    const float ratio = ScreenRatio();
    if (!_camera || ratio == _screenRatio)
        return;
    _screenRatio = ratio;
    SetCameraFov(*_camera);
    SetPosition(Position());
}

// Places

void CameraDirector::SetPosition(glm::vec3 position) {
    if (!_camera)
        return;
    Owner().Transform.SetWorldPosition(position);
    if (const auto manager = CameraManager::Instance(); manager->IsOrthographicMode())
        manager->SetOrthographicSize(GetAdjustedOrthoSize(position.y / orthographicYRatio));
}

glm::vec3 CameraDirector::GetMirrorPosition(glm::vec3 position) const {
    return _team == TeamType::White ? Viewer::Mirrored(position) : position;
}

glm::vec3 CameraDirector::OriginPosition() const {
    return PlaceOf(CameraInfo().ZoomIn, &ZoomRecord::EndPosition, _scenePosition);
}

glm::vec3 CameraDirector::ZoomInStartPosition() const {
    return Revised(PlaceOf(CameraInfo().ZoomIn, &ZoomRecord::StartPosition, _scenePosition));
}

glm::vec3 CameraDirector::ZoomInEndPosition() const {
    return Revised(OriginPosition());
}

glm::vec3 CameraDirector::ZoomOutStartPosition() const {
    return Revised(PlaceOf(CameraInfo().ZoomOut, &ZoomRecord::StartPosition, _scenePosition));
}

glm::vec3 CameraDirector::ZoomOutEndPosition() const {
    return Revised(PlaceOf(CameraInfo().ZoomOut, &ZoomRecord::EndPosition, _scenePosition));
}

// Moves. Their routines outlive the scene, so each looks whether the rig is still there.

CameraDirector::Task CameraDirector::ZoomIn(std::function<void()> endAction) {
    const auto& info = CameraInfo().ZoomIn();
    const glm::vec3 end = GetMirrorPosition(ZoomInEndPosition()) *
                          glm::vec3(1, Lobby::UserConfig::CameraPositionMultiflier(), 1);
    return StartGameMove({end, Curves().GameStartZoomInCurve, info.Time}, info.StartTime,
                         std::move(endAction));
}

CameraDirector::Task CameraDirector::ZoomOut() {
    const auto& info = CameraInfo().ZoomOut();
    const glm::vec3 end = GetMirrorPosition(ZoomOutEndPosition());
    return StartGameMove({end, Curves().GameEndZoomOutCurve, info.Time}, info.StartTime, {});
}

CameraDirector::Task CameraDirector::StartGameMove(const Move& move, float delay,
                                                   std::function<void()> endAction) {
    const Task task = NewTask();
    if (Runs(_gameMove)) {
        if (endAction)
            endAction();
        task->SetEnd();
    } else {
        _gameMove = task;
        CoroutineManager::StartCoroutine(GameMove(this, move, delay, std::move(endAction), task));
    }
    return task;
}

Routine CameraDirector::GameMove(Ref<CameraDirector> self, Move move, float delay,
                                 std::function<void()> endAction, Task task) {
    co_yield Seconds{delay};
    co_yield LerpProcess(self, move, task);
    if (self && endAction)
        endAction();
}

CameraDirector::Task CameraDirector::MoveTo(float time, glm::vec3 position, bool realTime) {
    const Task task = NewTask();
    ++_moveCount;
    const Move move{GetMirrorPosition(position), Curve::EaseInOut(0, 0, 1, 1), time, realTime};
    CoroutineManager::StartCoroutine(LerpProcess(this, move, task));
    return task;
}

Routine CameraDirector::LerpProcess(Ref<CameraDirector> self, Move move, Task task) {
    const glm::vec3 start = self ? self->Position() : move.End;
    for (float elapsed = 0; self && elapsed <= move.Time && move.Time > 0;) {
        elapsed += FrameSeconds(move.RealTime);
        self->SetPosition(glm::mix(start, move.End, Clamp01(move.Curve(elapsed / move.Time))));
        co_yield NextFrame{};
    }
    if (self)
        self->SetPosition(move.End);
    task->SetEnd();
}

CameraDirector::Task CameraDirector::Zoom(Ref<SceneObject> target, const std::string& zoomId, bool realTime) {
    const Task task = NewTask();
    const Curve* curve = Runs(_currentTask) ? nullptr : AnimationCurves::Find(Curves().CameraZooms, zoomId);
    if (curve != nullptr && curve->IsEmpty())
        Debug::LogError("Camera Zoom curve length is 0!");
    if (curve == nullptr || curve->IsEmpty() || !target) {
        task->SetEnd();
    } else {
        _currentTask = task;
        CoroutineManager::StartCoroutine(ZoomProcess(this, target, *curve, realTime, task));
    }
    return task;
}

Routine CameraDirector::ZoomProcess(Ref<CameraDirector> self, Ref<SceneObject> target, Curve curve,
                                    bool realTime, Task task) {
    const glm::vec3 start = self ? self->Position() : glm::vec3(0);
    glm::vec3 direction{0}; // stays as it was when the target goes, so that the curve still leads back
    const auto approach = [&](float time) {
        if (target && target->Transform.WorldPosition() != self->Position())
            direction = glm::normalize(target->Transform.WorldPosition() - self->Position());
        self->SetPosition(start + direction * curve(time));
    };
    for (float elapsed = 0; self && elapsed <= curve.LastTime();) {
        elapsed += FrameSeconds(realTime);
        approach(elapsed);
        co_yield NextFrame{};
    }
    if (self)
        approach(curve.LastTime());
    task->SetEnd();
}

}

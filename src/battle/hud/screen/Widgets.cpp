/*
 * Shared helpers that set, place and animate widgets of the battle screen. They mostly test for
 * missing widgets themselves, so callers can pass what a layout may lack. Pictures and clan marks
 * come from LoadAllSprite, and a picture that isn't found is hidden.
 */
#include "battle/hud/screen/Widgets.h"

#include "collection/marks/Marks.h"
#include "engine/base/Letters.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "engine/world/Camera.h"
#include "foundation/util/TransformExtention.h"
#include "services/LoadAllSprite.h"

namespace Hud {

using namespace Engine;

std::string Literally(std::string name) {
    // A zero-width space after each "<" breaks up anything shaped like a tag: "<b>" looks the same
    // on screen but is no longer read as markup.
    ReplaceAll(name, "<", "<\u200B");
    return name;
}

void ShowAnew(Ref<SceneObject> object) {
    // Hiding first makes the second call a real change, which restarts what begins on being shown.
    Show(object, false);
    Show(object, true);
}

Action<> HideAction(Ref<SceneObject> object) {
    return {object.Get(), [object] { object->SetShown(false); }};
}

void PopInAndOut(Ref<SceneObject> object, float growSeconds, float staySeconds) {
    if (!object)
        return;
    // An earlier run still going would otherwise hide the object in the middle of this one.
    Tween::StopAll(object);
    // Set before showing, so the object isn't seen at full size first. With 0.3 to grow and 1 to
    // stay, it is hidden after 1.45 seconds.
    object->Transform.SetLocalScale(0);
    object->SetShown(true);
    Tween::Sequence()
        .Append(Tween::Scale(object, 1, growSeconds).SetEase(Ease::OutBack))
        .Wait(staySeconds)
        .Append(Tween::Scale(object, 0, 0.15f).SetEase(Ease::Linear))
        .Call(HideAction(object));
}

Ref<Text> LabelOf(Ref<SceneObject> parent, std::string_view name) {
    const Ref<SceneObject> found =
        parent ? Foundation::TransformExtention::FindRecursive(*parent, name) : nullptr;
    return found ? found->Get<Text>() : nullptr;
}

void SetFlag(Ref<Picture> flag, const std::string& country) {
    if (flag)
        flag->SetSprite(UI2::Marks::Flag(country));
}

void SetClan(Ref<Text> label, Ref<Picture> mark, const std::string& name, int markIndex) {
    SetLabel(label, name);
    Show(label, !name.empty());
    // The sprite is looked up only when there is both a name and a mark to put it on; a null one
    // hides the mark.
    const auto sprite = mark && !name.empty() ? LoadAllSprite::Instance().GetClanMark(markIndex) : nullptr;
    Show(mark, sprite != nullptr);
    if (sprite)
        mark->SetSprite(sprite);
}

void SetSummonerPicture(Ref<RawPicture> picture, int summonerId) {
    if (!picture)
        return;
    // Id 0 stands for no summoner and clears the texture; id 7 asks for "Summoner_7".
    picture->SetTexture(summonerId != 0 ? LoadAllSprite::Instance().GetSummonerTexture(
                                              "Summoner_" + std::to_string(summonerId))
                                        : nullptr);
    // Judged by the texture now set, so a failed lookup turns the picture off just as id 0 does.
    picture->SetEnabled(picture->GetTexture() != nullptr);
}

glm::vec3 PlaceIn(const SceneObject& parent, const SceneObject& object) {
    // Goes through world space, so the two may sit at different depths of the tree; z is dropped
    // to keep the result flat.
    return {glm::vec2(parent.Transform.ToLocal(object.Transform.WorldPosition())), 0};
}

void PlaceOver(SceneObject& widget, glm::vec3 worldPoint) {
    const Ref<Camera> camera = Camera::Main();
    const Ref<Canvas> canvas = Canvas::Of(widget);
    if (!camera || !canvas)
        return;
    // The point is wanted in the parent's coordinates because the local position is compared with
    // it and set from it. If there is none, the widget stays where it is.
    const auto point = canvas->PointOn(*widget.Parent(), camera->ToScreen(worldPoint));
    // Moving it by a hair would have its whole canvas painted again.
    if (point && glm::distance(*point, glm::vec2(widget.Transform.LocalPosition())) > 0.5f)
        widget.Transform.SetLocalPosition({*point, 0});
}

}

/*
 * Fills the two sides of a versus screen, holds it for two seconds, then destroys it and signals
 * that it is over. OnShow drives this: it sets each side through OnSetInfo, shows the owner and
 * starts the delay. A listener to the signal has to be added before OnShow, since a skip signals
 * within the call itself.
 */
#include "battle/hud/spare/VS.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/base/Contains.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(Hud::VsTeamInfo, (), (_nickName, _score, _scoreIcon, _flag, _character), ())
DESCRIBE_COMPONENT(Hud::VS, (), (_redTeam, _blueTeam), ())

namespace Hud {

using namespace Engine;
using namespace Common::Types;

void VsTeamInfo::OnSetData(const VSInfo& info) {
    SetSummonerPicture(_character, info.SummonerId);
    SetLabel(_nickName, info.NickName);
    SetLabel(_score, info.ArenaPoint);
    SetFlag(_flag, info.Country);
    // A flag widget may be absent, but one that is there must have got a sprite from SetFlag.
    if (_flag && !_flag->GetSprite())
        throw KeyNotFoundError("cannot found default flag atlas!");
}

void VsTeamInfo::OnHideEloPoint() {
    Show(_score, false);
    Show(_scoreIcon, false);
    // The shift is relative, so a second call would lower the name by 50 in all rather than 25.
    const auto lower = [](Ref<Component> widget, float by) {
        if (widget)
            widget->Owner().Transform.SetLocalPosition(widget->Owner().Transform.LocalPosition() -
                                                       glm::vec3(0, by, 0));
    };
    lower(_nickName, 25);
    lower(_flag, 24);
}

void VS::OnShow(const VSInfo& blue, const VSInfo& red, bool skip) {
    // A skip neither fills nor destroys the screen.
    if (skip)
        return OnFInishVsAni();
    OnSetInfo(true, blue);
    OnSetInfo(false, red);
    Owner().SetShown(true);
    Tween::Later(2, {this, [this] {
                         SceneObject::Destroy(&Owner());
                         OnFInishVsAni();
                     }});
}

void VS::OnSetInfo(bool isMyTeam, const VSInfo& info) {
    using enum ArenaMatchType;
    constexpr std::array withoutElo{AIMatch,      ElixirMatch,  ElixirMatch1,
                                    ElixirMatch2, ElixirMatch3, ClanWarMatch};
    const Ref<VsTeamInfo> side = isMyTeam ? _blueTeam : _redTeam;
    side->OnSetData(info);
    if (Contains(withoutElo, Viewer::MatchType()))
        side->OnHideEloPoint();
}

}

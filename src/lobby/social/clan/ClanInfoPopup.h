#pragma once

#include "lobby/social/AbstractPopup.h"

namespace UI2 {
class TabRow;
}

namespace Social {

class ClanInfoViewContent;

// All about one clan. Only its members see more than the first tab.
//
//     ClanInfoPopup::Instance()->OnShow(oidClan);
class ClanInfoPopup final : public UI2::SinglePopup<ClanInfoPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanInfoPopup";
    enum class Tabs { Info, ClanWar, ClanPrevWar };

    void OnShow(int oidClan, Tabs selectTab = Tabs::Info);
    void SetLoading(bool isLoading);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanInfoPopup)

    void ShowContent(int index);

    Engine::Ref<UI2::TabRow> _tabs;
    std::vector<Engine::Ref<ClanInfoViewContent>> _content; // in the order of the tabs
    Engine::Ref<Engine::SceneObject> _loading;
    int _oidClan = 0;
};

}

#pragma once

#include "lobby/battletab/single/SingleContent.h"
#include "online/player/BadgeRules.h"
#include "ui/widgets/TemplateRows.h"

namespace Common::StaticData::Mission {
struct ArenaMissionInfo;
}
namespace Engine {
class Text;
}

namespace UI2::Lobby::Battle {

class PuzzleModeElement;

// The puzzles, a page for each tier. It opens at the page seen last, but once a day at the easiest that has
// something left.
class PuzzleModeList final : public SingleContent {
public:
    void OnInit() override;
    void OnShow() override;
    std::string BadgeTimeKey() const override { return ::Lobby::BadgeRules::PuzzlesSeen; }

    void OnSetList(int pageIndex, bool isRemembered);

private:
    DESCRIBED_FIELDS(PuzzleModeList)

    struct Page {
        int Tier = 0;
        std::vector<const Common::StaticData::Mission::ArenaMissionInfo*> Puzzles;
        int ClearedInARow() const; // from the first on
    };

    void CollectPages();
    void OnCheckUsable();

    Engine::Ref<PuzzleModeElement> _element;
    Engine::Ref<Engine::SceneObject> _lock;
    Engine::Ref<Engine::Text> _lockText;

    TemplateRows<PuzzleModeElement> _elements;
    std::vector<Page> _pageInfos; // in the order in which the table first names their tiers
    int _easiestPage = 0;
};

}

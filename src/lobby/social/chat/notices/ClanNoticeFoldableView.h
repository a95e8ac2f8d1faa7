#pragma once

#include "engine/scene/Component.h"
#include "online/service/models/ClanModels.h"

namespace UI2 {
class IndexedComponent;
}

namespace Social {

class ClanNoticeItemView;

// The banner over the chat with the clan's last notice. Folded, unfolded or closed, it stays so across
// restarts, until there is another notice.
class ClanNoticeFoldableView final : public Engine::Component {
public:
    static constexpr int CLAN_NOTICE_FOLD_UP_MESSAGE_COUNT = 7;
    static constexpr int CLAN_NOTICE_FOLD_DOWN_MESSAGE_COUNT = 50;

    // Null when the clan has none.
    void OnGetLastNotice(const Lobby::ClanNoticeModel* notice);
    void OnClanNoticeDeleted(int oidNotice);
    void ShowList();

private:
    DESCRIBED_FIELDS(ClanNoticeFoldableView)

    void Close();
    void ToggleFold();
    void ShowAsStored();

    Engine::Ref<ClanNoticeItemView> _item;
    std::vector<Engine::Ref<UI2::IndexedComponent>> _foldLayouts; // 1 is unfolded
    Lobby::ClanNoticeModel _notice;
};

}

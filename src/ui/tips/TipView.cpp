/*
 * Puts a tip with a randomly drawn key into its text, at the start and at each RefreshTip.
 */
#include "ui/tips/TipView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/Localizing.h"
#include "staticdata/records/lobby/OneLineTipInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::TipView, (), (_text), (RefreshTip))

namespace UI2 {

void TipView::RefreshTip() {
    const auto tips = Common::StaticInfo::StaticInfoManager::Instance().GetOneLineTipInfo();
    // Without a table or without keys there is nothing to draw from, and the text is emptied.
    const bool hasTips = tips && !tips->TipInfoLocaleKeys.empty();
    _text->SetText(hasTips ? Common::Localizing::Instance().GetValue(tips->GetRandomKey()) : "");
}

}

/*
 * Holds the amounts of a member's gift, each 0 unless set, in a nested struct under one field.
 */
#pragma once

namespace Common::StaticData::MetaSystem {

// A member's daily gift.
struct VipInfo {
    struct VipInfoData {
        int GiftGold = 0;
        int GiftJewel = 0;
        int GiftBronzeCoin = 0;
        int GiftGoldCoin = 0;
        int GiftWhiteCoin = 0;
        int GiftCubePiece = 0;
        int GiftTimeElixir = 0;
    };

    VipInfoData Vip;
};

}

#pragma once

#include "staticdata/tables/KeyData.h"

namespace Common::StaticData {

// Where the globe turns to for a region; the id is the region's code.
struct GCSInfo : StringKeyData {
    float Lat = 0;
    float Lng = 0;
    float Zoom = 0;
    bool Show = false;
};

}

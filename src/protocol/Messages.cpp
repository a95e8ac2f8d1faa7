#include "protocol/battle/ShotResult.pb.h"
int f() { Common::Protocol::Battle::ShotResult r; return r.ByteSizeLong(); }

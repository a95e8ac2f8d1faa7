/*
 * Makes the one shared Localizing at the first call.
 */
#include "staticdata/locale/Localizing.h"

namespace Common {

const Localizing& Localizing::Instance() {
    static const Localizing instance;
    return instance;
}

}

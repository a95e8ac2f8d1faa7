#pragma once

namespace Battle {

// How a model is drawn: as it is, or see-through while a shot is aimed past it or will set off its combo.
enum class ActorMaterialType { Main, Xray, RedXray };

}

/*
 * Describes the pairs that join an id to a visual, a sound or both, and the collections that hold
 * them. Each template is described once for int and once for string ids, since a description
 * belongs to one concrete type. Another id type would need lines of its own here.
 */
#include "staticdata/tables/IdCollections.h"

#include "engine/reflect/Describe.h"

DESCRIBE_RECORD(Common::StaticData::VAPathInfo, (), (Visual, Audio))

DESCRIBE_RECORD(Common::StaticData::IdAudioPair<int>, (), (Id, Audio))
DESCRIBE_RECORD(Common::StaticData::IdAudioPair<std::string>, (), (Id, Audio))
DESCRIBE_RECORD(Common::StaticData::IdAudioCollection<int>, (), (Pairs))
DESCRIBE_RECORD(Common::StaticData::IdAudioCollection<std::string>, (), (Pairs))

DESCRIBE_RECORD(Common::StaticData::IdVisualPair<int>, (), (Id, Visual))
DESCRIBE_RECORD(Common::StaticData::IdVisualPair<std::string>, (), (Id, Visual))
DESCRIBE_RECORD(Common::StaticData::IdVisualCollection<int>, (), (Pairs))
DESCRIBE_RECORD(Common::StaticData::IdVisualCollection<std::string>, (), (Pairs))

DESCRIBE_RECORD(Common::StaticData::IdVAPair<int>, (), (Id, Info))
DESCRIBE_RECORD(Common::StaticData::IdVAPair<std::string>, (), (Id, Info))
DESCRIBE_RECORD(Common::StaticData::IdVACollection<int>, (), (Pairs))
DESCRIBE_RECORD(Common::StaticData::IdVACollection<std::string>, (), (Pairs))

/*
 * Describes mail templates to reflection from the inside out: the body, the parts of a reward, the
 * reward, then the template, which takes its key from IntegerKeyData.
 */
#include "staticdata/records/lobby/MailTemplateInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Mail;

DESCRIBE_RECORD(TemplateBody, (), (Title, Message, ImageUrlKey))
DESCRIBE_RECORD(MailTemplateRewardInfo::Monster, (), (MonsterId, Count))
DESCRIBE_RECORD(MailTemplateRewardInfo::Cube, (), (FixedCubeId, CubeGrade, CubeLevel))
DESCRIBE_RECORD(MailTemplateRewardInfo, (), (Gold, Jewel, MonsterList, CubeList))
DESCRIBE_RECORD(MailTemplateInfo, (Common::StaticData::IntegerKeyData), (MailType, Body, Reward))

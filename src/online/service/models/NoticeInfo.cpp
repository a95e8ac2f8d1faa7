/*
 * Lists the fields of a lobby picture notice for reflection.
 */
#include "online/service/models/NoticeInfo.h"

#include "engine/reflect/Describe.h"

DESCRIBE_RECORD(Lobby::NoticeInfo, (), (Id, ImgUrl, LinkUrl, Start, End))

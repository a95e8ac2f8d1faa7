#pragma once

#include "online/service/models/MailBodies.h"

// What a move of the accounts has converted, a line for each thing that the player had.
namespace Mailbox::MigrationTexts {

std::string Compose(const Lobby::MigrateV1_Model& move);
std::string Compose(const Lobby::MigrateV2_Model& move);

}

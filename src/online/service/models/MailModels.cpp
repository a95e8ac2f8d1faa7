/*
 * Names the fields of the mail and news replies for reflection, and turns a mail's text into its
 * typed record on demand.
 */
#include "online/service/models/MailModels.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"

using namespace Lobby;

DESCRIBE_RECORD(AbsMailModel, (), (OidMail, Data, CreateTime))
DESCRIBE_RECORD(NewsModel, (AbsMailModel), (StartTime, EndTime))
DESCRIBE_RECORD(DbMailModel, (AbsMailModel), (ExpireTime))
DESCRIBE_RECORD(MailListModel, (DefaultResponseModel), (PageIndex, PageCount, MailList))
DESCRIBE_RECORD(NewsListModel, (DefaultResponseModel), (News))
DESCRIBE_RECORD(MailRewardModel, (RewardModel), (Pellixes, TotalCardOverflowGold))
DESCRIBE_RECORD(ReceiveMailRewardModel, (DefaultResponseModel),
                (OidMail, ChangedMail, MailItem, ProgressChanges, PrivateCDP))
DESCRIBE_RECORD(CheckNewMessageBoxModel, (DefaultResponseModel), (LastNewsDateTime, LastMailDateTime))
DESCRIBE_RECORD(NoticeModel, (), (locale, title, desc))

namespace Lobby {

const std::shared_ptr<IMailData>& AbsMailModel::ConvertData() const {
    // Empty data never reaches the converter, and a record that was already read is handed out
    // again without another read.
    if (_body != nullptr || Data.empty())
        return _body;
    // One damaged mail must not cost the player the whole list.
    try {
        _body = MailModelConverter::Read(Data);
    } catch (const Engine::Error& error) {
        // `_body` stays null after a failed read, so a later call tries again and logs again.
        Debug::LogErrorFormat("Mail {} cannot be read: {}", OidMail, error.what());
    }
    return _body;
}

void AbsMailModel::UpdateData(std::string data) {
    Data = std::move(data);
    // Without this reset ConvertData would go on returning the record of the old text.
    _body = nullptr;
}

}

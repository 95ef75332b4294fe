#pragma once

#include <string>

#include "engine/device/ExitPass.h"

namespace Vexly::Email {

class EmailManager {
public:
    /// Shows the mail in the device's own mail program, from where the user may send it. What tells of the
    /// attachment is empty without one.
    static void SendEmail(const std::string& receivers, const std::string& subject, const std::string& body,
                          bool hasAttachment, const std::string& attachmentPath,
                          const std::string& attachmentName, const std::string& attachmentMimeType,
                          bool isHtml, const Engine::ExitPass& pass);
};

}  // namespace Vexly::Email

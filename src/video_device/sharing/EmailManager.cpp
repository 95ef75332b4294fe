/*
 * Hands a mail to a Java method in a single call, with nothing checked or changed on the way. The
 * arguments travel as one list, so their order and kinds have to match what that method takes.
 */
#include "video_device/sharing/EmailManager.h"

#include "engine/device/Bridge.h"

namespace Vexly::Email {

void EmailManager::SendEmail(const std::string& receivers, const std::string& subject,
                             const std::string& body, bool hasAttachment, const std::string& attachmentPath,
                             const std::string& attachmentName, const std::string& attachmentMimeType,
                             bool isHtml, const Engine::ExitPass& pass) {
    Engine::Bridge::CallStatic("com.vexly.email.SharingManager", "SendEmail",
                               {receivers, subject, body, hasAttachment, attachmentPath, attachmentName,
                                attachmentMimeType, isHtml, Engine::Value::Object(pass)});
}

}  // namespace Vexly::Email

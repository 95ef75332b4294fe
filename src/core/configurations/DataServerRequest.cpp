#include "core/configurations/DataServerRequest.h"

#include "core/configurations/DataServerClient.h"
#include "core/configurations/RsaVerifier.h"
#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/networking/ReceivedContent.h"
#include "engine/base/Try.h"

namespace Vexly::Configurations {

void DataServerRequest::Send() {
    DataServerClient::GetInstance().Request(shared_from_this());
}

void DataServerRequest::Reset() {
    IsSent = false;
    IsCanceled = false;
    SetError(DataServerRequestError::Ok, "");
}

void DataServerRequest::SetError(DataServerRequestError type, std::string message) {
    ErrorType = type;
    ErrorMessage = std::move(message);
}

void DataServerRequest::TakeAnswer(const Engine::Value& answer) {
    if (auto text = answer.As<std::string>()) return TakeDocument(*text);
    auto table = answer.As<Engine::TablePtr>();
    if (!table) return SetError(DataServerRequestError::ServerError, InvalidData);
    std::string error = Vexly::Extensions::GetValue(*table, "error", "");
    SetError(error.empty() ? DataServerRequestError::Ok : DataServerRequestError::Invalid, error);
}

void DataServerRequest::TakeDocument(const std::string& text) {
    SetError(DataServerRequestError::Ok, "");
    if (text == ":hash:same") return TakeCopy();
    if (!RsaVerifier::VerifyData(text))
        return SetError(DataServerRequestError::VerificationError,
                        "DataServerClient: Could not verify data for Key: " + Key);
    if (!Networking::ReceivedContent::IsDocument(text)) {
        Debugging::Devevid::LogWarningFormat("DataServerClient", "The server's document \"{0}\" says nothing",
                                             {Key});
        return TakeCopy();
    }
    if (WriteToDisk) DataServerClient::GetCache().Write(Key, text);
    Data = text;
}

/// The same answer may have told that the device is in another region now, with an older copy or none.
void DataServerRequest::TakeCopy() {
    DataServerClientCache& cache = DataServerClient::GetCache();
    std::string copyOfRegion = cache.Read(Key);
    if (Data.empty())
        Data = copyOfRegion;
    else if (WriteToDisk && Data != copyOfRegion)
        cache.Write(Key, Data);
}

void DataServerRequest::RequestComplete() {
    Engine::Try("Whoever asked for the configuration " + Key, [this] {
        if (!DidError() && !Data.empty()) _jsonFile->ParseFromString(Data);
        if (RequestCallback)
            RequestCallback(*this);
        else
            IsCanceled = true;
    });
}

}  // namespace Vexly::Configurations

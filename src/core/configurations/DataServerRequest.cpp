#include "core/configurations/DataServerRequest.h"

#include "core/configurations/DataServerClient.h"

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

void DataServerRequest::RequestComplete() {
    if (!DidError() && !Data.empty()) _jsonFile->ParseFromString(Data);
    if (RequestCallback)
        RequestCallback(*this);
    else
        IsCanceled = true;
}

}  // namespace Vexly::Configurations

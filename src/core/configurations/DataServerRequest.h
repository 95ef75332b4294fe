#pragma once

#include <memory>
#include <string>

#include "core/json/JsonFile.h"
#include "engine/base/Event.h"

namespace Vexly::Configurations {

enum class DataServerRequestError {
    /// The query timed out.
    Unknown = -1,
    Ok = 0,
    NoInternet = 1,
    Duplicate = 2,
    /// The server has no such document for this app.
    Invalid = 3,
    ServerError = 4,
    VerificationError = 5,
};

class DataServerRequest;
using DataServerRequestCallback = Engine::Event<DataServerRequest&>;

/// Asks the configuration server for one document.
class DataServerRequest : public std::enable_shared_from_this<DataServerRequest> {
public:
    static constexpr const char* InvalidData = "DataServerClient: Invalid data received from server";

    explicit DataServerRequest(std::string key) : Key(std::move(key)) {}

    std::string Key;
    /// Hash of the copy that the device has already.
    std::string Hash;
    /// The document as it arrived: signed, or plain when it ships with the program. Until then, the copy that
    /// is there already.
    std::string Data;
    std::string ErrorMessage;
    DataServerRequestError ErrorType = DataServerRequestError::Ok;
    DataServerRequestCallback RequestCallback;
    bool IsSent = false;
    bool IsCanceled = false;
    bool IsGdprComplianceRequired = true;
    bool WriteToDisk = false;

    bool DidError() const { return ErrorType != DataServerRequestError::Ok; }
    void Send();
    void Cancel() { IsCanceled = true; }
    void Reset();
    void SetError(DataServerRequestError type, std::string message);
    /// Takes what the server says for the key, if the maker has signed it.
    void TakeAnswer(const Engine::Value& answer);
    /// Hands the outcome to whoever asked; an error of theirs is logged, as others wait too. A request that
    /// nobody waits for is over then.
    void RequestComplete();

    /// Filled once the request has succeeded.
    const Vexly::Json::JsonFilePtr& GetProcessedJsonFile() const { return _jsonFile; }

private:
    void TakeDocument(const std::string& text);
    void TakeCopy();

    Vexly::Json::JsonFilePtr _jsonFile = std::make_shared<Vexly::Json::JsonFile>();
};

}  // namespace Vexly::Configurations

#pragma once

#include <functional>
#include <string>

#include "engine/base/Ref.h"
#include "online/cloud/CloudKeys.h"

namespace Vexly::Saving::Cloud {

struct CloudRequestError {
    std::string ErrorMessage;
    /// There was no answer, or none that can be read.
    bool IsNetworkError = false;
    /// -1 without an answer.
    int ResponseCode = -1;
    /// What was sent; none for a validation.
    TableKey TableKeyUsed = {};

    bool IsHttpError() const { return !IsNetworkError && ResponseCode >= 400; }
};

/// Where the player's values are, and who asks.
struct CloudAccount {
    std::string Url;
    /// The public name.
    std::string UserId;
    std::string PrivateId;
    std::string AccountTable;
};

/// Speaks with the account service. Each request ends in exactly one of its two handlers, in a later frame;
/// only Validate may answer at once. They die with their owner.
class CloudRequest {
public:
    using Failed = std::function<void(const CloudRequestError&)>;
    using TableReceived = std::function<void(TableKey)>;

    explicit CloudRequest(const Engine::Tracked* owner) : _owner(owner) {}

    /// Answers the player's public name, which is a new one when the service may assign one and did. Empty
    /// when there is none.
    void Validate(const CloudAccount& account, bool canAssignNewId,
                  std::function<void(const std::string& userId)> completed, Failed failed) const;
    /// Of an empty table the service answers all that it has.
    void Read(const CloudAccount& account, const TableKey& table, TableReceived completed,
              Failed failed) const;
    void Update(const CloudAccount& account, const TableKey& table, TableReceived completed,
                Failed failed) const;

private:
    void GetWebRequest(const CloudAccount& account, const std::string& operation,
                       const std::string& customParameters,
                       std::function<void(const std::string& answer)> completed, Failed failed) const;
    void PutWebRequest(const CloudAccount& account, const std::string& operation, const TableKey& table,
                       TableReceived completed, Failed failed) const;

    const Engine::Tracked* _owner;
};

/// What was sent as bytes in Base64; empty when it is nothing of the kind.
std::string DeserializeByteString(const std::string& text);

}  // namespace Vexly::Saving::Cloud

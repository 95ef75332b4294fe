#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/configurations/DataServerRequest.h"

namespace Vexly::Configurations {

/// What happens to a second request for a key that is still waiting: it fails, or shares the first one's
/// answer.
enum class DataServerCallbackMode { Single, Additive };

/// The requests that wait for an answer, one for each key, in the order in which they came.
class RequestTable {
public:
    void Add(const std::shared_ptr<DataServerRequest>& request, DataServerCallbackMode mode);
    /// None when no request for this key is waiting.
    std::shared_ptr<DataServerRequest> Find(std::string_view key) const;
    void Remove(const std::shared_ptr<DataServerRequest>& request) { std::erase(_requests, request); }
    void Clear() { _requests.clear(); }

    bool HasUnsent() const;
    /// The next keys to ask for, each with the hash of the copy that is there. They count as sent.
    Engine::ListPtr TakeUnsent(std::size_t limit);
    /// Every request fails and, if somebody waits for it, is sent again with the next ones.
    void Fail(DataServerRequestError type, const std::string& message);

private:
    void RemoveCanceled();

    std::vector<std::shared_ptr<DataServerRequest>> _requests;
};

}  // namespace Vexly::Configurations

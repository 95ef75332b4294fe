#include "core/configurations/RequestTable.h"

#include <algorithm>

namespace Vexly::Configurations {

void RequestTable::Add(const std::shared_ptr<DataServerRequest>& request, DataServerCallbackMode mode) {
    auto waiting = Find(request->Key);
    if (!waiting) {
        _requests.push_back(request);
    } else if (mode == DataServerCallbackMode::Additive) {
        waiting->RequestCallback.Add(
            [also = request->RequestCallback](DataServerRequest& answer) { also(answer); });
    } else {
        request->SetError(DataServerRequestError::Duplicate,
                          "DataServerClient: Duplicate Request Already in Queue: " + request->Key);
        request->RequestComplete();
    }
}

std::shared_ptr<DataServerRequest> RequestTable::Find(std::string_view key) const {
    auto place = std::ranges::find_if(_requests, [&](const auto& request) { return request->Key == key; });
    return place == _requests.end() ? nullptr : *place;
}

void RequestTable::RemoveCanceled() {
    std::erase_if(_requests, [](const auto& request) { return request->IsCanceled; });
}

bool RequestTable::HasUnsent() const {
    return std::ranges::any_of(_requests, [](const auto& request) { return !request->IsSent; });
}

Engine::ListPtr RequestTable::TakeUnsent(std::size_t limit) {
    RemoveCanceled();
    auto keys = Engine::MakeList();
    for (const auto& request : _requests) {
        if (request->IsSent) continue;
        if (keys->size() == limit) break;
        keys->push_back(request->Hash.empty() ? request->Key : request->Key + ":" + request->Hash);
        request->IsSent = true;
    }
    return keys;
}

void RequestTable::Fail(DataServerRequestError type, const std::string& message) {
    RemoveCanceled();
    for (const auto& request : std::vector(_requests)) {
        request->Reset();
        request->SetError(type, message);
        request->RequestComplete();
    }
    RemoveCanceled();
}

}  // namespace Vexly::Configurations

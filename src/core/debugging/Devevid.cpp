#include "core/debugging/Devevid.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <filesystem>

#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Debugging {

namespace {

/// "animals+0x5251ba Vexly::Flow::FlowManager::Open". Functions that only their own file knows stay nameless.
std::string Describe(void* call) {
    Dl_info place{};
    if (!dladdr(call, &place)) return fmt::format("{}", call);
    int status = 0;
    std::unique_ptr<char, decltype(&std::free)> signature(
        abi::__cxa_demangle(place.dli_sname, nullptr, nullptr, &status), &std::free);
    std::string_view name = signature ? signature.get() : place.dli_sname ? place.dli_sname : "";
    return fmt::format("{}+{:#x} {}", std::filesystem::path(place.dli_fname).filename().string(),
                       static_cast<char*>(call) - static_cast<char*>(place.dli_fbase),
                       name.substr(0, name.find_first_of("([")));
}

}  // namespace

std::string Devevid::GetStackTrace() {
    std::array<void*, 64> calls;
    const int count = backtrace(calls.data(), static_cast<int>(calls.size()));
    std::string trace;
    for (int i = 0; i < count; ++i) trace += Describe(calls[i]) + "\n";
    return trace;
}

std::string Devevid::Formatted(std::string_view format, Parameters parameters) {
    return Engine::Format(format, parameters);
}

void Devevid::Write(Engine::LogSeverity severity, std::string_view tags, std::string_view message) {
    Log(tags, message, DevevidLogger ? GetStackTrace() : std::string(), severity);
}

void Devevid::Log(std::string_view tags, std::string_view message, const std::string& stackTrace,
                  Engine::LogSeverity severity) {
    Engine::Log::Write(severity, message);
    if (DevevidLogger) DevevidLogger(Deserialize(tags), std::string(message), stackTrace);
}

void Devevid::LogNative(std::string_view tags, std::string_view message) {
    if (s_nativeLogger) s_nativeLogger->Log(tags, message);
}

std::vector<std::string> Devevid::Deserialize(std::string_view tags) {
    std::vector<std::string> list;
    while (!tags.empty()) {
        std::size_t end = std::min(tags.find_first_of(" ,;"), tags.size());
        if (auto tag = Engine::Unicode::Trim(tags.substr(0, end)); !tag.empty()) list.emplace_back(tag);
        tags.remove_prefix(std::min(end + 1, tags.size()));
    }
    return list;
}

std::string Devevid::Serialize(const std::vector<std::string>& tags) {
    std::string text;
    for (const std::string& tag : tags) {
        if (auto trimmed = Engine::Unicode::Trim(tag); !trimmed.empty()) text.append(trimmed).append(",");
    }
    return text;
}

bool Devevid::Contains(const std::vector<std::string>& tags, const std::vector<std::string>& within) {
    return std::ranges::find_first_of(tags, within) != tags.end();
}

}  // namespace Vexly::Debugging

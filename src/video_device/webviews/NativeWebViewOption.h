/*
 * Describes one setting or callback for opening a web page, as a type tag with a value. The
 * constructor is private, so options are made by the static functions, which keep tag and value in
 * step. A reader looks at GetOptionType first and then asks OptionAs for the matching type.
 */
#pragma once

#include <functional>
#include <string>
#include <variant>

namespace Vexly::WebViews {

enum class NativeWebViewOptionType {
    CloseCallback,
    TimeoutCallback,
    PageLoadedCallback,
    Javascript,
    IsScrollable,
    IsZoomable
};

/// Something that a page is opened with.
class NativeWebViewOption {
public:
    using Callback = std::function<void()>;

    static NativeWebViewOption OnClose(Callback onClose) {
        return {NativeWebViewOptionType::CloseCallback, std::move(onClose)};
    }
    /// There is no connection.
    static NativeWebViewOption OnTimeout(Callback onTimeout) {
        return {NativeWebViewOptionType::TimeoutCallback, std::move(onTimeout)};
    }
    static NativeWebViewOption OnPageLoad(Callback onPageLoaded) {
        return {NativeWebViewOptionType::PageLoadedCallback, std::move(onPageLoaded)};
    }
    /// Runs in the page once it is there.
    static NativeWebViewOption Javascript(std::string javascriptSource) {
        return {NativeWebViewOptionType::Javascript, std::move(javascriptSource)};
    }
    static NativeWebViewOption SetScrollable(bool isScrollable) {
        return {NativeWebViewOptionType::IsScrollable, isScrollable};
    }
    static NativeWebViewOption SetZoomable(bool isZoomable) {
        return {NativeWebViewOptionType::IsZoomable, isZoomable};
    }

    NativeWebViewOptionType GetOptionType() const { return _type; }
    // T is Callback for the three callback kinds, std::string for Javascript and bool for the last
    // two; with another T std::get throws std::bad_variant_access. The reference is valid only as
    // long as the option.
    template <class T>
    const T& OptionAs() const {
        return std::get<T>(_value);
    }

private:
    using Value = std::variant<Callback, std::string, bool>;

    NativeWebViewOption(NativeWebViewOptionType type, Value value) : _type(type), _value(std::move(value)) {}

    NativeWebViewOptionType _type;
    Value _value;
};

}  // namespace Vexly::WebViews

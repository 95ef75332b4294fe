/*
 * Reads PNG and JPEG files from memory and writes PNG files. Read chooses PngReader or JpegReader
 * by the first bytes, and the caller's function then asks that reader for the size or the pixels.
 * The libraries' failures all end as a FormatError. Where a library reports one by a jump, a small
 * function catches it and returns false, and the exception is thrown only after that.
 */
#include <csetjmp>
#include <cstdio>
#include <cstring>

#include <png.h>

#include <jpeglib.h>

#include <jerror.h>

#include "engine/base/Errors.h"
#include "engine/drawing/Image.h"

namespace Engine {

namespace {

constexpr unsigned LargestSide = LargestImageSide;

// Both sizes come from the file, so they are checked before they become int and before memory is
// taken for the pixels.
ImageSize CheckedSize(unsigned width, unsigned height) {
    if (width == 0 || height == 0 || width > LargestSide || height > LargestSide)
        throw FormatError("a picture of " + std::to_string(width) + " x " + std::to_string(height) +
                          " pixels can't be shown");
    return {static_cast<int>(width), static_cast<int>(height)};
}

class PngReader {
public:
    explicit PngReader(const Bytes& file) {
        _file.version = PNG_IMAGE_VERSION;
        Check(png_image_begin_read_from_memory(&_file, file.data(), file.size()));
    }
    ~PngReader() { png_image_free(&_file); }
    PngReader(const PngReader&) = delete;
    PngReader& operator=(const PngReader&) = delete;

    ImageSize GetSize() const { return CheckedSize(_file.width, _file.height); }
    Image ReadPixels() {
        _file.format = PNG_FORMAT_RGBA;
        // Else finer colours without a note on their brightness would be taken for amounts of light.
        _file.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
        // GetSize throws for a picture that is too large, so no memory is requested for it.
        auto [width, height] = GetSize();
        Image image(width, height);
        // A negative stride turns the rows over: files begin with the top one.
        Check(png_image_finish_read(&_file, nullptr, image.bytes.data(), -width * 4, nullptr));
        return image;
    }

private:
    void Check(int isDone) const {
        if (!isDone) throw FormatError(std::string("damaged PNG file: ") + _file.message);
    }

    png_image _file{};
};

/// libjpeg reports errors by leaving its functions sideways.
struct JpegErrors {
    // Has to stay first: libjpeg knows only the manager's address, and EscapeJpeg turns it back
    // into the whole struct.
    jpeg_error_mgr manager;
    std::jmp_buf escape;
    char message[JMSG_LENGTH_MAX];
};

// libjpeg expects its error handler not to return. The text is stored first, for JpegReader::Check
// to put into the exception.
[[noreturn]] void EscapeJpeg(j_common_ptr decoder) {
    auto* errors = reinterpret_cast<JpegErrors*>(decoder->err);
    errors->manager.format_message(decoder, errors->message);
    std::longjmp(errors->escape, 1);
}

// Levels from 0 up are mere traces, and -1 is a warning about corrupt data. A warning counts as an
// error here, except for surplus bytes before a marker, which the decoder skips.
void JudgeJpegWarning(j_common_ptr decoder, int level) {
    bool isHarmless = level >= 0 || decoder->err->msg_code == JWRN_EXTRANEOUS_DATA;
    if (!isHarmless) EscapeJpeg(decoder);
}

/// Nothing here may need a destructor, as an error jumps out of it.
bool ReadJpegHeader(jpeg_decompress_struct& decoder, JpegErrors& errors, const Bytes& file) {
    // Gives 0 when it is called and 1 when EscapeJpeg jumps back. ReadJpegRows sets the target
    // anew, because a jump into a function that has already returned is undefined.
    if (setjmp(errors.escape)) return false;
    jpeg_create_decompress(&decoder);
    jpeg_mem_src(&decoder, file.data(), file.size());
    jpeg_read_header(&decoder, TRUE);
    return true;
}

bool ReadJpegRows(jpeg_decompress_struct& decoder, JpegErrors& errors, Image& image) {
    if (setjmp(errors.escape)) return false;
    // Three bytes for each pixel, as in the image that ReadPixels prepares. It has to be set after
    // the header is read, which fills in a default, and before decompression starts.
    decoder.out_color_space = JCS_EXT_RGB;
    jpeg_start_decompress(&decoder);
    while (decoder.output_scanline < decoder.output_height) {
        JSAMPROW row = image.At(0, image.height - 1 - static_cast<int>(decoder.output_scanline));
        jpeg_read_scanlines(&decoder, &row, 1);
    }
    jpeg_finish_decompress(&decoder);
    return true;
}

class JpegReader {
public:
    // The private constructor runs first, and once it is done the object counts as constructed. If
    // Check throws after that, the destructor still runs and frees the decoder.
    explicit JpegReader(const Bytes& file) : JpegReader() { Check(ReadJpegHeader(_decoder, _errors, file)); }
    ~JpegReader() { jpeg_destroy_decompress(&_decoder); }
    // The decoder points to the _errors of this very object, which a copy would go on using.
    JpegReader(const JpegReader&) = delete;
    JpegReader& operator=(const JpegReader&) = delete;

    ImageSize GetSize() const { return CheckedSize(_decoder.image_width, _decoder.image_height); }
    Image ReadPixels() {
        auto [width, height] = GetSize();
        Image image(width, height, 3);
        Check(ReadJpegRows(_decoder, _errors, image));
        return image;
    }

private:
    JpegReader() {
        _decoder.err = jpeg_std_error(&_errors.manager);
        _errors.manager.error_exit = EscapeJpeg;
        _errors.manager.emit_message = JudgeJpegWarning;
    }
    void Check(bool isDone) const {
        if (!isDone) throw FormatError(std::string("damaged JPEG file: ") + _errors.message);
    }

    JpegErrors _errors{};
    jpeg_decompress_struct _decoder{};
};

/// Lets the reader for its kind do something with the file.
template <class Work>
auto Read(const Bytes& file, Work work) {
    auto startsWith = [&](std::string_view mark) {
        return file.size() > mark.size() && std::memcmp(file.data(), mark.data(), mark.size()) == 0;
    };
    // The reader lives until work returns, so work has to return a value and nothing that points
    // into the reader. It must also give the same type for both readers, since the return type is
    // deduced.
    if (startsWith("\x89PNG")) return work(PngReader(file));
    if (startsWith("\xFF\xD8")) return work(JpegReader(file));
    throw FormatError("neither a PNG nor a JPEG file");
}

// libpng delivers the file in pieces, which are joined here in order.
void AppendBytes(png_structp png, png_bytep data, std::size_t count) {
    auto* file = static_cast<Bytes*>(png_get_io_ptr(png));
    file->insert(file->end(), data, data + count);
}

// A single channel, which is alpha in an Image, is stored as grey.
int PngColorType(int channels) {
    return channels == 4 ? PNG_COLOR_TYPE_RGBA : channels == 3 ? PNG_COLOR_TYPE_RGB : PNG_COLOR_TYPE_GRAY;
}

bool WritePng(png_structp png, png_infop info, const Image& image, Bytes& file) {
    // An error in any call below comes back here. The bytes belong to the caller, so the jump
    // skips no destructor.
    if (setjmp(png_jmpbuf(png))) return false;
    png_set_write_fn(png, &file, AppendBytes, [](png_structp) {});
    // Level 1 is the fastest that still compresses, and one fixed filter saves libpng from trying
    // several for each row.
    png_set_compression_level(png, 1);
    png_set_filter(png, PNG_FILTER_TYPE_BASE, PNG_FILTER_UP);
    png_set_IHDR(png, info, static_cast<png_uint_32>(image.width), static_cast<png_uint_32>(image.height), 8,
                 PngColorType(image.channels), PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT,
                 PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    for (int y = image.height - 1; y >= 0; --y) png_write_row(png, image.At(0, y));
    png_write_end(png, info);
    return true;
}

}  // namespace

ImageSize ReadImageSize(const Bytes& file) {
    return Read(file, [](auto&& reader) { return reader.GetSize(); });
}

Image DecodeImage(const Bytes& file) {
    return Read(file, [](auto&& reader) { return reader.ReadPixels(); });
}

Bytes EncodePng(const Image& image) {
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    Bytes file;
    bool isWritten = WritePng(png, info, image, file);
    // The library's structs are freed before the exception, on success and failure alike.
    png_destroy_write_struct(&png, &info);
    if (!isWritten) throw FormatError("the picture can't be written as PNG");
    return file;
}

}  // namespace Engine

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

void CheckSize(unsigned width, unsigned height) {
    if (width == 0 || height == 0 || width > LargestSide || height > LargestSide)
        throw FormatError("a picture of " + std::to_string(width) + " x " + std::to_string(height) +
                          " pixels can't be shown");
}

Image DecodePng(const Bytes& file) {
    png_image header{};
    header.version = PNG_IMAGE_VERSION;
    auto fail = [&] {
        std::string problem = header.message;
        png_image_free(&header);
        throw FormatError("damaged PNG file: " + problem);
    };
    if (!png_image_begin_read_from_memory(&header, file.data(), file.size())) fail();
    header.format = PNG_FORMAT_RGBA;
    if (header.width > LargestSide || header.height > LargestSide) png_image_free(&header);
    CheckSize(header.width, header.height);
    Image image(static_cast<int>(header.width), static_cast<int>(header.height));
    // A negative stride turns the rows over: files begin with the top one.
    int stride = -image.width * 4;
    if (!png_image_finish_read(&header, nullptr, image.bytes.data(), stride, nullptr)) fail();
    return image;
}

/// libjpeg reports errors by leaving its functions sideways.
struct JpegErrors {
    jpeg_error_mgr manager;
    std::jmp_buf escape;
    char message[JMSG_LENGTH_MAX];
};

[[noreturn]] void EscapeJpeg(j_common_ptr decoder) {
    auto* errors = reinterpret_cast<JpegErrors*>(decoder->err);
    errors->manager.format_message(decoder, errors->message);
    std::longjmp(errors->escape, 1);
}

void JudgeJpegWarning(j_common_ptr decoder, int level) {
    bool isHarmless = level >= 0 || decoder->err->msg_code == JWRN_EXTRANEOUS_DATA;
    if (!isHarmless) EscapeJpeg(decoder);
}

/// Nothing here may need a destructor, as an error jumps out of it.
bool ReadJpegHeader(jpeg_decompress_struct& decoder, JpegErrors& errors, const Bytes& file) {
    if (setjmp(errors.escape)) return false;
    jpeg_create_decompress(&decoder);
    jpeg_mem_src(&decoder, file.data(), file.size());
    jpeg_read_header(&decoder, TRUE);
    return true;
}

bool ReadJpegRows(jpeg_decompress_struct& decoder, JpegErrors& errors, Image& image) {
    if (setjmp(errors.escape)) return false;
    decoder.out_color_space = JCS_EXT_RGB;
    jpeg_start_decompress(&decoder);
    while (decoder.output_scanline < decoder.output_height) {
        JSAMPROW row = image.At(0, image.height - 1 - static_cast<int>(decoder.output_scanline));
        jpeg_read_scanlines(&decoder, &row, 1);
    }
    jpeg_finish_decompress(&decoder);
    return true;
}

Image DecodeJpeg(const Bytes& file) {
    JpegErrors errors{};
    jpeg_decompress_struct decoder{};
    decoder.err = jpeg_std_error(&errors.manager);
    errors.manager.error_exit = EscapeJpeg;
    errors.manager.emit_message = JudgeJpegWarning;
    struct Closer {
        jpeg_decompress_struct& decoder;
        ~Closer() { jpeg_destroy_decompress(&decoder); }
    } closer{decoder};

    if (!ReadJpegHeader(decoder, errors, file))
        throw FormatError(std::string("damaged JPEG file: ") + errors.message);
    CheckSize(decoder.image_width, decoder.image_height);
    Image image(static_cast<int>(decoder.image_width), static_cast<int>(decoder.image_height), 3);
    if (!ReadJpegRows(decoder, errors, image))
        throw FormatError(std::string("damaged JPEG file: ") + errors.message);
    return image;
}

void AppendBytes(png_structp png, png_bytep data, std::size_t count) {
    auto* file = static_cast<Bytes*>(png_get_io_ptr(png));
    file->insert(file->end(), data, data + count);
}

int PngColorType(int channels) {
    return channels == 4 ? PNG_COLOR_TYPE_RGBA : channels == 3 ? PNG_COLOR_TYPE_RGB : PNG_COLOR_TYPE_GRAY;
}

bool WritePng(png_structp png, png_infop info, const Image& image, Bytes& file) {
    if (setjmp(png_jmpbuf(png))) return false;
    png_set_write_fn(png, &file, AppendBytes, [](png_structp) {});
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

Image DecodeImage(const Bytes& file) {
    auto startsWith = [&](std::string_view mark) {
        return file.size() > mark.size() && std::memcmp(file.data(), mark.data(), mark.size()) == 0;
    };
    if (startsWith("\x89PNG")) return DecodePng(file);
    if (startsWith("\xFF\xD8")) return DecodeJpeg(file);
    throw FormatError("neither a PNG nor a JPEG file");
}

Bytes EncodePng(const Image& image) {
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    Bytes file;
    bool isWritten = WritePng(png, info, image, file);
    png_destroy_write_struct(&png, &info);
    if (!isWritten) throw FormatError("the picture can't be written as PNG");
    return file;
}

}  // namespace Engine

/*
 * Takes pictures through their whole life: decoding from PNG and JPEG, changing pixels, drawing
 * into a target, and dropping and reading again. Most tests copy a texture into a small
 * RenderTexture and read pixels back, which shows what really arrived on the graphics side. Row 0
 * is the bottom row throughout, while picture files begin with the top one. Damaged files must end
 * in a logged problem or a FormatError.
 */
#include <cstdio>

#include <jpeglib.h>

#include "engine/base/Random.h"
#include "engine/drawing/DrawingFixture.h"
#include "engine/drawing/Sprite.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/video/SampleFilm.h"

namespace Engine {
namespace {

using TextureTest = DrawingTest;

Image Colorful(int width, int height, int channels) {
    Image image(width, height, channels);
    // The cast keeps the product modulo 256, so byte 7 is 259 - 256 = 3. As 37 is odd, 256 bytes
    // in a row are all different and a shifted one is noticed.
    for (std::size_t i = 0; i < image.bytes.size(); ++i) image.bytes[i] = static_cast<std::uint8_t>(i * 37);
    return image;
}

// Needs an image of three channels, since the encoder is told to expect RGB.
Bytes EncodeJpeg(Image image) {
    jpeg_error_mgr errors;
    jpeg_compress_struct encoder{};
    // Set before the encoder is created, because creating it can already report errors. The
    // encoder keeps the pointer, so the error manager has to live as long.
    encoder.err = jpeg_std_error(&errors);
    jpeg_create_compress(&encoder);
    unsigned char* data = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&encoder, &data, &size);
    encoder.image_width = static_cast<JDIMENSION>(image.width);
    encoder.image_height = static_cast<JDIMENSION>(image.height);
    encoder.input_components = 3;
    encoder.in_color_space = JCS_RGB;
    // The defaults depend on the colour space, so that has to be set before.
    jpeg_set_defaults(&encoder);
    jpeg_start_compress(&encoder, TRUE);
    // JPEG wants the top row first, which is the last one in the image.
    for (int y = image.height - 1; y >= 0; --y) {
        JSAMPROW row = image.At(0, y);
        jpeg_write_scanlines(&encoder, &row, 1);
    }
    jpeg_finish_compress(&encoder);
    jpeg_destroy_compress(&encoder);
    Bytes file(data, data + size);
    // jpeg_mem_dest allocated this memory and leaves it to the caller. Pointer and size are final
    // only after jpeg_finish_compress, so the copy is made after that.
    std::free(data);
    return file;
}

TEST_F(TextureTest, PlacesOutsideCountAsTheNearestInside) {
    Texture texture(2, 2);
    texture.SetPixels(std::vector{Red, Green, Blue, Black});
    EXPECT_EQ(texture.GetPixel(2, 0), Green);
    // Each coordinate is limited by itself: (-1, 5) becomes (0, 1), the first pixel of the second
    // row.
    EXPECT_EQ(texture.GetPixel(-1, 5), Blue);
    EXPECT_THROW(texture.SetPixels(std::vector{Red}), ArgumentError);
}

TEST_F(TextureTest, EveryKindReachesTheScreenAndComesBack) {
    RenderTexture target(2, 1);
    struct Case {
        TextureKind kind;
        Color32 shown;
    };
    for (const Case& c : {Case{TextureKind::Rgba, {10, 20, 30, 40}}, Case{TextureKind::Rgb, {10, 20, 30}},
                          Case{TextureKind::Alpha, {255, 255, 255, 40}}}) {
        // With three bytes per pixel a row has 9 bytes, with one it has 3. Neither is a multiple
        // of 4, the row alignment OpenGL assumes by default.
        Texture texture(3, 5, c.kind);
        texture.SetPixels(std::vector<Color32>(15, {10, 20, 30, 40}));
        EXPECT_EQ(texture.GetPixel(2, 4), c.shown);
        target.Copy(texture);
        EXPECT_EQ(target.GetPixel(1, 0), c.shown);
    }
}

TEST_F(TextureTest, APictureShownMuchSmallerIsMixedFromAllItsPixels) {
    RenderTexture target(1, 1);
    // The flat and the narrow size reach 1 in one direction before the other, and must still be
    // halved further. Half of the pixels are black, so 200 and 40 become 100 and 20.
    for (ImageSize size : {ImageSize{4, 4}, {4, 1}, {1, 4}}) {
        Texture texture(size.width, size.height);
        texture.SetFilter(TextureFilter::Mipmapped);
        std::vector<Color32> stripes(static_cast<std::size_t>(size.width * size.height));
        for (std::size_t i = 0; i < stripes.size(); ++i) stripes[i] = i % 2 ? Color32{200, 0, 40} : Black;
        texture.SetPixels(stripes);
        target.Copy(texture);
        EXPECT_EQ(target.GetPixel(0, 0), (Color32{100, 0, 20})) << size.width;
    }
}

TEST_F(TextureTest, APictureWithoutAlphaIsSeenFromFarAwayToo) {
    RenderTexture target(1, 1);
    Texture texture(ImageSize{4, 4}, [] {
        Image image(4, 4, 3);
        std::ranges::fill(image.bytes, std::uint8_t{90});
        return image;
    });
    texture.SetFilter(TextureFilter::Mipmapped);
    Image picture = texture.GetReader()();
    // Here the picture and its smaller forms are handed in from outside instead of being read by
    // the texture. Two pixels of three channels make a row of 6 bytes, again no multiple of 4.
    texture.TakeRead(picture, MakeSmaller(picture));
    target.Copy(texture);
    EXPECT_EQ(target.GetPixel(0, 0), (Color32{90, 90, 90}));
}

TEST_F(TextureTest, ChangesOfPartsReachTheScreenOneByOneAndTogether) {
    RenderTexture target(8, 8);
    Texture texture(8, 8);
    // Brings the whole texture over once, so that the edits below are changes to something already
    // there.
    target.Copy(texture);
    // The second part reaches past the right edge at 8, and the third overlaps the first.
    for (const PixelRect& part : {PixelRect{1, 1, 3, 3}, PixelRect{6, 5, 20, 6}, PixelRect{2, 1, 4, 3}}) {
        Image& image = texture.EditPart(part);
        image.Set(part.left, part.bottom, Red);
        // Not announced, so it needn't be seen.
        image.Set(0, 7, Green);
    }
    target.Copy(texture);
    for (auto [x, y] : {std::pair{1, 1}, {6, 5}, {2, 1}}) EXPECT_EQ(target.GetPixel(x, y), Red) << x;
    EXPECT_NE(target.GetPixel(0, 7), Green);
}

TEST_F(TextureTest, APicturePutAsideIsReadAgainUnlessItWasChanged) {
    RenderTexture target(1, 1);
    int reads = 0;
    Texture texture({1, 1}, [&] {
        ++reads;
        Image image(1, 1);
        image.Set(0, 0, Green);
        return image;
    });
    texture.SetMostlyDrawn();
    for (int round = 1; round <= 2; ++round) {
        target.Copy(texture);
        EXPECT_EQ(target.GetPixel(0, 0), Green);
        EXPECT_EQ(texture.GetPixel(0, 0), Green);
        // Drawing and asking for a pixel share one read per round. The next round needs another
        // because of PutAside.
        EXPECT_EQ(reads, round);
        texture.PutAside();
    }
    // The reader would only give green again, so a changed picture has to keep its pixels when put
    // aside.
    texture.SetPixel(0, 0, Red);
    texture.PutAside();
    target.Copy(texture);
    EXPECT_EQ(target.GetPixel(0, 0), Red);
}

TEST_F(TextureTest, OnlyPicturesOfLivingObjectsStayInMemory) {
    TemporaryFolder folder;
    Resources::SetRoot(folder.GetPath());
    auto draw = [&](Color32 color) {
        Image image(1, 1);
        image.Set(0, 0, color);
        Files::Replace(folder / "Picture.png", EncodePng(image));
    };
    draw(Red);
    // As a template does.
    auto held = Resources::Load<Texture>("Picture");
    auto& renderer = SceneObject::Create("Renderer").Add<SpriteRenderer>();
    renderer.SetSprite(std::make_shared<Sprite>(held));
    // Makes sure that the pixels are read while the file is still red.
    EXPECT_EQ(held->GetPixel(0, 0), Red);
    draw(Green);
    Resources::ReleaseUnused();
    Play(1);
    // The sprite of a living object uses the texture, so its pixels survive the release and the
    // new file isn't looked at.
    EXPECT_EQ(held->GetPixel(0, 0), Red);
    Destroy(renderer.GetObject());
    Play(1);
    // Now only the pointer held here is left. It keeps the texture usable but not its pixels,
    // which are read anew from the green file.
    Resources::ReleaseUnused();
    Play(1);
    EXPECT_EQ(held->GetPixel(0, 0), Green) << "read again";
}

TEST_F(TextureTest, StampsAreDrawnInPixelsAndErasedAgain) {
    RenderTexture canvas(8, 8);
    canvas.Clear(Color::Clear);
    Shader::Add({.name = "Test/Brush",
                 .properties = {{"_Color", Color::White}, {"_SrcBlend", 1.0f}},
                 .color = "return _Color;",
                 .testsDepth = false});
    Material brush(Shader::Find("Test/Brush"));
    brush.SetColor(Color(Red));
    Mesh stamp;
    // Corners are given in pixels, so 2 to 5 and 1 to 4 fill the columns 2 to 4 and the rows 1 to
    // 3. Column 5 stays empty.
    stamp.SetVertices({{2, 1}, {2, 4}, {5, 4}, {5, 1}});
    stamp.SetTriangles({0, 1, 2, 0, 2, 3});
    canvas.Draw(stamp, brush);
    EXPECT_EQ(canvas.GetPixel(2, 1), Red);
    EXPECT_EQ(canvas.GetPixel(4, 3), Red);
    EXPECT_EQ(canvas.GetPixel(5, 3), Color32(0, 0, 0, 0));
    // With a source factor of zero the brush adds nothing of its own, and its full alpha leaves
    // nothing of what was there, so the stamp erases.
    brush.SetNumber("_SrcBlend", static_cast<float>(BlendFactor::Zero));
    canvas.Draw(stamp, brush);
    EXPECT_EQ(canvas.GetPixel(2, 1), Color32(0, 0, 0, 0));
}

TEST_F(TextureTest, PngFilesKeepEveryPixel) {
    for (int channels : {4, 3}) {
        Image image = Colorful(7, 5, channels);
        // Decoding gives four channels even for a file with three, so the original is widened
        // before comparing.
        EXPECT_EQ(DecodeImage(EncodePng(image)).bytes, image.WithChannels(4).bytes);
    }
}

TEST_F(TextureTest, FinerColoursOfPngFilesAreAsBrightAsOthers) {
    TemporaryFolder folder;
    for (const char* format : {"rgb24", "gray", "rgb48be", "rgba64be", "gray16be"}) {
        // 0x64 is 100. The formats with 16 bits per channel must come back to the same 100 when
        // reduced to 8 bits.
        RunFfmpeg({"-f", "lavfi", "-i", "color=0x646464:s=2x2,format=rgb24", "-frames:v", "1", "-pix_fmt",
                   format, folder / "grey.png"});
        EXPECT_EQ(DecodeImage(Files::ReadBytes(folder / "grey.png")).Get(0, 0), (Color32{100, 100, 100}))
            << format;
    }
}

TEST_F(TextureTest, JpegFilesBeginWithTheTopRow) {
    Image image(16, 16, 3);
    for (int x = 0; x < 16; ++x) {
        // Rows 8 to 15 are the upper half. The edge falls between two of the 8 x 8 blocks of JPEG,
        // which keeps both halves even.
        for (int y = 8; y < 16; ++y) image.Set(x, y, {255, 255, 255});
    }
    Texture texture(0, 0, TextureKind::Rgb);
    ASSERT_TRUE(texture.LoadImage(EncodeJpeg(image)));
    EXPECT_EQ(texture.GetHeight(), 16);
    // JPEG loses a little, so the limits leave some room around 255 and 0.
    EXPECT_GT(texture.GetPixel(3, 14).r, 240);
    EXPECT_LT(texture.GetPixel(3, 1).r, 15);
}

TEST_F(TextureTest, DamagedPicturesAreLoggedAndLeaveAnEmptyTexture) {
    Bytes png = EncodePng(Colorful(40, 40, 4));
    Bytes jpeg = EncodeJpeg(Colorful(40, 40, 3));
    png.resize(png.size() / 2);
    jpeg.resize(jpeg.size() / 2);
    // Half a file, an empty one and an unknown format all end alike: one logged problem, and the
    // former 3 x 3 pixels are gone.
    for (const Bytes& file : {png, jpeg, Bytes{}, Bytes{'G', 'I', 'F'}}) {
        std::size_t before = Logged.Problems.size();
        Texture texture(3, 3);
        EXPECT_FALSE(texture.LoadImage(file));
        EXPECT_EQ(texture.GetWidth(), 0);
        EXPECT_EQ(texture.GetPixel(0, 0), Color32(0, 0, 0, 0));
        EXPECT_EQ(Logged.Problems.size(), before + 1);
    }
}

TEST_F(TextureTest, NoDamageCrashesTheReader) {
    for (Bytes file : {EncodePng(Colorful(40, 40, 4)), EncodeJpeg(Colorful(40, 40, 3))}) {
        for (int i = 0; i < 300; ++i) {
            Bytes damaged = file;
            for (int k = 0; k < 3; ++k) {
                // The first two bytes stay, so a JPEG file keeps its start marker and the reader
                // gets to the damage behind it.
                auto place = static_cast<std::size_t>(Random::Range(2, static_cast<int>(file.size())));
                damaged[place] = static_cast<std::uint8_t>(Random::Range(0, 256));
            }
            // Damage may go unnoticed or end in a FormatError. Another exception fails the test.
            try {
                DecodeImage(damaged);
            } catch (const FormatError&) {
            }
        }
    }
}

}  // namespace
}  // namespace Engine

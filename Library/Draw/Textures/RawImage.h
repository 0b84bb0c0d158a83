#pragma once

#include <climits>
#include <concepts>
#include <cstddef>
#include <cstring>
#include <memory>
#include <new>

#include "Library/Base/Files/LittleEndian.h"
#include "Library/Base/Files/ToFile.h"
#include "Library/Base/Files/WholeFile.h"
#include "Library/Draw/Textures/ToConvert.h"

// The files of single images, and blocks of memory laid out like them: format, width and height, and then the pixels,
// row after row without a gap. The three numbers are of a type `Word`, which differs.

struct tagRawImage {
    int format = 0;  ///< PIXEL_ bits.
    int width = 0;
    int height = 0;
    unsigned char const* pixels = nullptr;  ///< Not owned. Null when there is no image.

    int Size() const { return pixels ? ToConvert::ImageSize(format, width, height) : 0; }
};

template <std::unsigned_integral Word>
constexpr int kRawHeader = 3 * sizeof(Word);

/// The image in a block, which must be whole. Null gives none.
template <std::unsigned_integral Word>
tagRawImage FindRawImage(unsigned char const* block) {
    if (!block) return {};
    auto const number = [&](int index) {
        return static_cast<int>(LoadLittleEndian<Word>(block + index * sizeof(Word)));
    };
    return {number(0), number(1), number(2), block + kRawHeader<Word>};
}

/// The image in a file. One that isn't whole gives none.
template <std::unsigned_integral Word>
tagRawImage FindRawImage(CWholeFile& file) {
    auto const header = file.TakeBytes(kRawHeader<Word>);
    tagRawImage const image = FindRawImage<Word>(header.data());
    file.TakeBytes(image.Size());
    return file.IsSound() ? image : tagRawImage{};
}

/// There must be room for the header and `image.Size()` bytes. False for null.
template <std::unsigned_integral Word>
bool WriteRawImage(tagRawImage const& image, unsigned char* block) {
    if (!block) return false;
    int index = 0;
    for (int const number : {image.format, image.width, image.height}) {
        StoreLittleEndian(static_cast<Word>(number), block + sizeof(Word) * index++);
    }
    if (image.pixels) std::memcpy(block + kRawHeader<Word>, image.pixels, image.Size());
    return true;
}

/// False, with the old file as it was, when the new one can't be written whole, or its numbers don't fit.
template <std::unsigned_integral Word>
bool SaveRawImage(tagRawImage const& image, char const* path) {
    for (int const number : {image.format, image.width, image.height}) {
        if (static_cast<int>(static_cast<Word>(number)) != number) return false;
    }
    if (image.Size() > INT_MAX - kRawHeader<Word>) return false;
    int const size = kRawHeader<Word> + image.Size();
    std::unique_ptr<unsigned char[]> const block(new (std::nothrow) unsigned char[size]);
    return WriteRawImage<Word>(image, block.get()) && ToFile::File_Replace(path, block.get(), size);
}

#pragma once

#include <gtest/gtest.h>
#include <lzma.h>

#include <concepts>
#include <string>
#include <type_traits>

#include "Library/Base/Files/LittleEndian.h"

// What the system's binary files are made of.

/// The numbers as they lie in a file, each in the size of its type.
template <std::integral... Numbers>
std::string FileBytes(Numbers... numbers) {
    std::string bytes;
    auto const append = [&bytes](auto number) {
        unsigned char word[sizeof number];
        StoreLittleEndian(static_cast<std::make_unsigned_t<decltype(number)>>(number), word);
        bytes.append(word, word + sizeof number);
    };
    (append(numbers), ...);
    return bytes;
}

/// A packed data file without an end mark in its stream.
inline std::string PackedFile(std::string const& data) {
    lzma_options_lzma options;
    lzma_lzma_preset(&options, 0);
    lzma_stream stream = LZMA_STREAM_INIT;
    EXPECT_EQ(lzma_alone_encoder(&stream, &options), LZMA_OK);
    std::string out(data.size() + 1000, 0);
    stream.next_in = reinterpret_cast<unsigned char const*>(data.data());
    stream.avail_in = data.size();
    stream.next_out = reinterpret_cast<unsigned char*>(out.data());
    stream.avail_out = out.size();
    EXPECT_EQ(lzma_code(&stream, LZMA_FINISH), LZMA_STREAM_END);
    out.resize(stream.total_out);
    lzma_end(&stream);
    // That format has the properties, the size in 8 bytes, and the stream. Cut by 5 bytes it has no whole end mark.
    std::string const packed = out.substr(13, out.size() - 13 - 5);
    return FileBytes(static_cast<std::uint32_t>(packed.size()), static_cast<std::uint32_t>(data.size())) +
           out.substr(0, 5) + packed;
}

/*
 * Handles texts and jumps within the bytes being read; a jump that is out of range leaves the
 * reader where it was.
 */
#include "Utilites/StreamWrapper.h"

#include "platform/Utf8.h"

void StreamWrapper::Field(std::string& text) {
    std::int32_t size = static_cast<std::int32_t>(text.size());
    Field(size);
    // A zero or negative length from the data gives an empty text and takes no bytes.
    if (m_reading)
        text = size > 0 ? ValidUtf8(AsText(Take(static_cast<std::size_t>(size)))) : std::string();
    else
        Writer(m_written).PutBytes(AsBytes(text));
}

void StreamWrapper::Offset(std::int64_t iOff) {
    const std::int64_t place = static_cast<std::int64_t>(GetOffset()) + iOff;
    if (Ok() && place >= 0 && place < static_cast<std::int64_t>(m_bytes.size())) {
        // Starting over makes a step back possible: from offset 10, -4 skips 6 bytes from the
        // start.
        m_reader = Reader(m_bytes);
        m_reader.Take(static_cast<std::size_t>(place));
    }
}

ByteView StreamWrapper::GetBytes(std::size_t lOffset, std::size_t lLength) {
    // The offset is compared first so that the subtraction can't wrap.
    if (!Ok() || lLength < 1 || lOffset > m_bytes.size() || lLength > m_bytes.size() - lOffset) return {};
    m_reader = Reader(m_bytes);
    m_reader.Take(lOffset);
    return m_reader.Take(lLength);
}

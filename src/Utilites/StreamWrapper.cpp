#include "Utilites/StreamWrapper.h"

#include "platform/Utf8.h"

void StreamWrapper::Field(std::string& text) {
    std::int32_t size = static_cast<std::int32_t>(text.size());
    Field(size);
    if (m_reading)
        text = size > 0 ? ValidUtf8(AsText(Take(static_cast<std::size_t>(size)))) : std::string();
    else
        Writer(m_written).PutBytes(AsBytes(text));
}

#pragma once
#include "PellorEngine/FileRegistry.h"
#include "platform/Reader.h"

/// Takes in the quest texts. There are thousands, so it parses one when it is first needed (DecodeText,
/// TextLines).
class QuestWrapper {
public:
    virtual ~QuestWrapper() = default;
    virtual void SetQuestRawByte(std::uint32_t questId, ByteView text) = 0;
};

using QuestManager = FileRegistry<QuestWrapper>;

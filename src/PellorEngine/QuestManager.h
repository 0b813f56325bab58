#pragma once
#include "PellorEngine/FileRegistry.h"
#include "platform/io/Files.h"

/// Takes in the quest texts. There are thousands, so it parses one when it is first needed (DecodeText,
/// TextLines).
class QuestWrapper {
public:
    virtual ~QuestWrapper() = default;
    virtual void SetQuestRawByte(std::uint32_t questId, ByteView text) = 0;
    /// A loose file; one that isn't there is passed over.
    void Load(const std::string& strPath, std::uint32_t questId) {
        if (const auto bytes = ReadFile(strPath)) SetQuestRawByte(questId, *bytes);
    }
};

using QuestManager = FileRegistry<QuestWrapper>;

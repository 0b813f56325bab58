#pragma once
#include "PellorEngine/resources/ResInfo.h"
#include "platform/Reader.h"

/// The resource index: the descriptors of all resources, by id and by name.
class ResInfosResource {
public:
    /// Adds the records of an index file; the first one of an id or a name counts. False, and nothing is
    /// added, when the file is empty or damaged.
    static bool Read(ByteView file);

    /// None, with a line in the log, when the index has none. Files that a patch has brought
    /// (DownLoadFileList) come from the file server from then on.
    static ResInfoPtr GetResInfo(std::uint32_t id);
    /// In any letter case.
    static ResInfoPtr GetResInfo(std::string_view name, bool bIgnoreNull = false);
    static std::size_t GetResCount();

    /// Adds a bundle that others depend on, and gives it an id. One of that name may be there already.
    static void AddDependResInfo(const ResInfoPtr& info);
    static void Clear();
};

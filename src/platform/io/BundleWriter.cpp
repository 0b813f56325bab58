/*
 * Packs assets into a zip archive in memory, with the index bundle.xml that BundleReader expects.
 * WriteBundle builds the index, adds it and each asset through AddFile, and reads the finished
 * archive back from its target source. The bytes come back empty if closing the archive or opening
 * the target fails.
 */
#include "platform/io/BundleWriter.h"

#include <zip.h>

#include "platform/TypeName.h"
#include "platform/Xml.h"

namespace {
// Files that are compressed already would only cost time.
bool IsPacked(std::string_view file) {
    for (std::string_view ending : {".png", ".jpg", ".ogg", ".pixels"})
        if (file.ends_with(ending)) return true;
    return false;
}

void AddFile(zip_t* archive, const std::string& name, ByteView bytes) {
    // Nothing is copied: libzip reads the bytes in zip_close, so they have to live until then.
    zip_source_t* source = zip_source_buffer(archive, bytes.data(), bytes.size(), 0);
    const auto index =
        static_cast<zip_uint64_t>(zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8));
    zip_set_file_compression(archive, index, IsPacked(name) ? ZIP_CM_STORE : ZIP_CM_DEFLATE, 0);
    // Month 1 sits above the five bits of day 1, which makes 33. With a fixed date the packing
    // time leaves no trace in the archive.
    zip_file_set_dostime(archive, index, 0, 1 << 5 | 1, 0);  // 1 January 1980, whenever it is packed
}
}  // namespace

Bytes WriteBundle(const std::string& name, const std::string& mainFile, const std::vector<Asset>& assets,
                  const std::vector<std::string>& usedBundles) {
    XmlDocument document;
    XmlElement root = document.MakeRoot("bundle");
    root.SetAttribute("name", name);
    if (!mainFile.empty()) root.SetAttribute("main", mainFile);
    for (const std::string& used : usedBundles) root.AddChild("uses").SetAttribute("bundle", used);
    for (const Asset& asset : assets) {
        XmlElement element = root.AddChild("asset");
        element.SetAttribute("file", asset.file);
        element.SetAttribute("kind", EnumName(asset.kind));
    }
    const std::string index = document.Save();

    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    // zip_close gives up the archive's reference to the target; this second one keeps the written
    // bytes readable until zip_source_free.
    zip_source_keep(target);
    zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    AddFile(archive, "bundle.xml", AsBytes(index));
    for (const Asset& asset : assets) AddFile(archive, asset.file, asset.bytes);
    Bytes bytes;
    if (zip_close(archive) == 0 && zip_source_open(target) == 0) {
        zip_stat_t stat;
        zip_source_stat(target, &stat);
        bytes.resize(stat.size);
        zip_source_read(target, bytes.data(), bytes.size());
        zip_source_close(target);
    }
    zip_source_free(target);
    return bytes;
}

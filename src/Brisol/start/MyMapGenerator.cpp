/*
 * Makes a cave from a random seed at each click and shows it as two coloured models, ground and
 * walls, under one object that replaces the one before.
 */
#include "Brisol/start/MyMapGenerator.h"

#include "MapGenerator/MapGenerator.h"
#include "platform/scene3d/Model.h"

void MyMapGenerator::Fields(FieldVisitor& v) {
    v("width", m_width);
    v("squareSize", m_squareSize);
}

void MyMapGenerator::GenMap() {
    constexpr std::uint32_t kGround = 0xff6a8fa0, kWall = 0xff4a5560;
    AutoSceneCfgInfo cfg;
    cfg.m_iWidth = m_width;
    cfg.m_fSquareWidth = m_squareSize;
    cfg.m_iBorderWidth = 4;
    cfg.WalkableGridExpandWidth = 2;
    MapGenerator maker;
    maker.CreateMap(cfg, static_cast<std::uint32_t>(Random::Shared().Int(1, 1 << 30)));
    // The old map goes first: once m_map refers to the new object, nothing here could remove the
    // old one.
    SceneObject::Destroy(m_map);
    m_map = SceneObject::Create("GenMap");
    const std::pair<MapMesh, std::uint32_t> parts[] = {{maker.Meshes().LayerMeshOf(0), kGround},
                                                       {maker.Meshes().WallMesh(), kWall}};
    for (const auto& [mesh, color] : parts) {
        // Each part gets its own data, with one colour on all vertices; the triangles index them
        // in the unchanged order.
        ModelData data;
        for (const Vec3& vertex : mesh.vertices)
            data.vertices.push_back({.position = vertex, .color = color});
        data.indices = mesh.triangles;
        data.Finish();
        SceneObject::Create("Part", m_map.Get())
            ->Add<Model>()
            ->SetData(std::make_shared<ModelData>(std::move(data)));
    }
}

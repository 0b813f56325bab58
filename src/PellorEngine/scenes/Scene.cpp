#include "PellorEngine/scenes/Scene.h"

#include "PellorEngine/scenes/SceneManager.h"
#include "platform/scene3d/Model.h"

Scene::Scene(const SceneData& data) : m_sceneData(data), m_root(SceneObject::Create(data.strName)) {}

Scene::~Scene() {
    SceneObject::DestroyNow(m_root);
}

void Scene::Update(double, LoadProcessInfo& process) {
    if (!IsLoaded()) Finish();
    process.fPercent = 1;
    process.m_bDone = true;
}

void Scene::Finish() {
    const Vec2 size(m_sceneData.iSize_W, m_sceneData.iSize_D);
    ModelData plain;
    for (const Vec2& corner : {Vec2(0), Vec2(0, size.y), size, Vec2(size.x, 0)})
        plain.vertices.push_back({.position = {corner.x, 0, corner.y}, .color = 0xff6da59a});
    plain.indices = {0, 1, 2, 0, 2, 3};
    plain.Finish();
    SceneObject::Create("Ground", &*m_root)
        ->Add<Model>()
        ->SetData(std::make_shared<ModelData>(std::move(plain)));
    m_ground.emplace(AStar(Vec2(0), glm::ivec2(size / AStar::kCell), [](Vec2) { return false; }));
}

#include "deriz/presentation/line_mesh.h"

#include <gtest/gtest.h>

#include "engine/draw/mesh.h"
#include "tests/support/test_scene.h"

namespace deriz {
namespace {

using engine::Vec2;
using engine::Vec3;

engine::PictureRef PictureOfSize(Vec2 size) {
  auto picture = std::make_shared<engine::Picture>();
  picture->size = size;
  return picture;
}

class LineMesh : public testing::Test, public tests::TestScene {
 protected:
  LineMesh() {
    line.material = std::make_shared<engine::Material>(engine::Shader::Strip);
    line.material->SetTexture("_MainTex", PictureOfSize({100, 200}));
    line.material->SetTexture("_EndTex1", PictureOfSize({100, 50}));
  }

  void SetPath(const std::vector<Vec2>& points) {
    line.path.clear();
    for (const Vec2 point : points) line.path.emplace_back(line.object.Add("point"))->SetPosition(point);
  }

  struct Corner {
    Vec2 position, uv;
    Vec3 normal;
  };

  void ExpectVertices(const std::vector<Corner>& corners) const {
    ASSERT_EQ(Built().vertices.size(), corners.size());
    for (size_t i = 0; i < corners.size(); ++i) {
      const engine::MeshVertex& vertex = Built().vertices[i];
      EXPECT_LT(engine::Distance(vertex.position, corners[i].position), 1e-5) << i;
      EXPECT_LT(engine::Distance(Vec2{vertex.uv[0].x, vertex.uv[0].y}, corners[i].uv), 1e-5) << i;
      EXPECT_LT(engine::Distance(vertex.normal, corners[i].normal), 1e-5) << i;
    }
  }

  const engine::Mesh& Built() const { return line.object.Need<engine::Mesh>(); }

  EliminateLineMesh& line = scene.root.Add("line").Add<EliminateLineMesh>();
};

TEST_F(LineMesh, AStraightStripIsOneQuadWithItsOwnMaterial) {
  SetPath({{0, 0}, {0, 3}});
  line.CreateHorizonVerticalLineMesh();
  ExpectVertices({{{-0.5f, 0}, {0, 0}, {2, 0, 0}},
                  {{0.5f, 0}, {1, 0}, {2, 0, 0}},
                  {{-0.5f, 3}, {0, 1.5f}, {2, 0, 0}},
                  {{0.5f, 3}, {1, 1.5f}, {2, 0, 0}}});
  EXPECT_EQ(Built().material->Number("_HeightThreshold"), 1.5f);
  EXPECT_EQ(Built().material->Number("_EndTexUVHeight"), 0.25f);
  EXPECT_EQ(Built().material->Number("_FillUVHeight"), 0.75f);
  EXPECT_FALSE(line.material->Has("_HeightThreshold"));
  EXPECT_EQ(Built().sortingLayer, "EItemMiddle");
}

TEST_F(LineMesh, ATurnIsTwoTrianglesThatSayWhichWayItGoes) {
  SetPath({{0, 0}, {0, 3}, {-2, 3}});
  line.CreateHorizonVerticalLineMesh();
  const Vec3 straight(2, 0, 0), into(2, 1.25f, 0.55f), outOf(2, 1.75f, 0.75f);
  ExpectVertices({{{-0.5f, 0}, {0, 0}, straight},
                  {{0.5f, 0}, {1, 0}, straight},
                  {{-0.5f, 2.5f}, {0, 1.25f}, straight},
                  {{0.5f, 2.5f}, {1, 1.25f}, straight},
                  {{-0.5f, 2.5f}, {0, 1.25f}, into},
                  {{0.5f, 2.5f}, {1, 1.25f}, into},
                  {{0.5f, 3.5f}, {1, 1.75f}, into},
                  {{-0.5f, 2.5f}, {0, 1.75f}, outOf},
                  {{-0.5f, 3.5f}, {1, 1.75f}, outOf},
                  {{0.5f, 3.5f}, {1, 1.25f}, outOf},
                  {{-0.5f, 2.5f}, {0, 1.75f}, straight},
                  {{-0.5f, 3.5f}, {1, 1.75f}, straight},
                  {{-2, 2.5f}, {0, 2.5f}, straight},
                  {{-2, 3.5f}, {1, 2.5f}, straight}});
  EXPECT_EQ(Built().triangles, (std::vector{1, 0, 2, 2, 3, 1, 5, 4, 6, 7, 8, 9, 11, 10, 12, 12, 13, 11}));

  SetPath({{0, 0}, {0, 3}, {2, 3}});
  line.CreateHorizonVerticalLineMesh();
  EXPECT_EQ(Built().vertices[6].position, (Vec2{-0.5f, 3.5f}));
  EXPECT_EQ(Built().vertices[6].uv[0].x, 0);
  EXPECT_EQ(Built().vertices[6].normal.z, 0.65f);
  EXPECT_EQ(Built().vertices[9].normal.z, 0.85f);
}

TEST_F(LineMesh, AFreePathCarriesItsBends) {
  SetPath({{0, 0}, {1, 0}, {1, 1}});
  line.CreateMesh(line.material, 1);
  constexpr float kMitre = 0.353553f;
  ExpectVertices({{{0, 0.5f}, {0, 0}, {0.625f, 0, 0}},
                  {{0, -0.5f}, {1, 0}, {0.625f, 0, 0}},
                  {{1 - kMitre, kMitre}, {0, 0.5f}, {0.625f, 0.625f, 1}},
                  {{1 + kMitre, -kMitre}, {1, 0.5f}, {0.625f, 0.625f, 1}},
                  {{0.5f, 1}, {0, 1}, {0, 0.625f, 2}},
                  {{1.5f, 1}, {1, 1}, {0, 0.625f, 2}}});
  EXPECT_EQ(Built().vertices[5].uv[1], (engine::Vec4{1, 2}));
  EXPECT_EQ(Built().material, line.material);

  SetPath({{0, 0}, {1, 0}, {1, -1}});
  line.CreateMesh(line.material, 1);
  EXPECT_FLOAT_EQ(Built().vertices[0].normal.x, 0.375f);
}

TEST_F(LineMesh, WhatIsMissingLeavesTheMeshAsItWas) {
  SetPath({{0, 0}, {0, 3}});
  line.CreateHorizonVerticalLineMesh();
  SetPath({{0, 0}});
  line.CreateHorizonVerticalLineMesh();
  line.CreateMesh(line.material, 1);
  line.material = nullptr;
  line.CreateHorizonVerticalLineMesh();
  EXPECT_EQ(Built().vertices.size(), 4);
  EXPECT_EQ(logged.size(), 3);
}

}  // namespace
}  // namespace deriz

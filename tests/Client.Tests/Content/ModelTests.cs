/*
 * Checks the models of the content builder in two ways: some tests build a model or mesh in
 * memory, others read finished .glb files through Load. The second kind needs the models to have
 * been written to artifacts/content/models beforehand, since nothing here builds them. Recipes
 * gives the names to look for, so a new recipe is checked as soon as it is listed. The tests share
 * only constant name lists and can run in any order.
 */
using System.Numerics;
using Builder.Models;
using SharpGLTF.Schema2;

namespace ClientTests;

public class ModelTests
{
    static readonly string[] Nodes =
    [
        "Root", "Weapon_Bone_R", "Weapon_Bone_L", "Effect_R", "Effect_L", "Effect_Head", "Effect_Hit", "Effect_Bottom",
        "Effect_Namecard", "Socket_weapon_R", "Socket_weapon_L", "Bip001 Head",
    ];

    static readonly string[] States =
    [
        "wait", "idle", "walk", "run", "ride", "attack1", "attack2", "attack3", "attack4", "skill1_1", "skill2_1", "skill3_1", "skill4_1", "skill5_1",
        "hit", "dead", "groggy", "knockBack", "knockDown", "standup", "jump", "spawn", "interaction", "action", "weaponIn", "weaponOut",
    ];

    [Fact]
    public void Models_are_generated_reproducibly()
    {
        var recipe = Recipes.Find("weapon_sword");
        // Building and writing both run twice, so a difference that arises in either step fails
        // the comparison.
        Assert.Equal(GlbWriter.Write(Builder.Models.Model.Build(recipe)), GlbWriter.Write(Builder.Models.Model.Build(recipe)));
    }

    [Fact]
    public void Every_model_has_three_levels_of_detail_within_the_triangle_limit()
    {
        foreach (var recipe in Recipes.All)
        {
            // Each logical mesh of the file counts as one level of detail, finest first, and its
            // triangles are summed over its primitives.
            var levels = Load(recipe.Name).LogicalMeshes.Select(mesh => mesh.Primitives.Sum(primitive => primitive.GetTriangleIndices().Count())).ToArray();
            Assert.Equal(3, levels.Length);
            // Below 50 triangles, all levels of detail may be equal: a few plain blocks cannot be simplified, and flat things on the ground need no more detail up close.
            Assert.True(levels[0] >= levels[1] && levels[1] >= levels[2] && (levels[2] < levels[0] || levels[0] < 50) && levels[2] > 0, $"{recipe.Name}: {string.Join(", ", levels)} triangles");
            // Twelve triangles are a single box, the least that the finest level may have.
            Assert.InRange(levels[0], 12, 15000);
        }
    }

    [Fact]
    public void Joined_blocks_keep_only_visible_faces_that_point_outwards()
    {
        var sdfModel = new SdfModel();
        sdfModel.Add(Shape.SharpBox(new(0, 1, 0), new(2, 1, 0.2f)), Carpentry.Plaster);
        // The pane is centred on the wall's front at z = 0.2, so its back is buried in the wall
        // and must be dropped.
        sdfModel.Add(Shape.SharpBox(new(0, 1, 0.2f), new(0.3f, 0.3f, 0.1f)).Turn(new(0, 1, 0), 0, 0, 30), Carpentry.Lit);
        sdfModel.Add(Shape.Wedge(new(0, 2, 0), 1.5f, 1, 0.2f), Carpentry.Tile);
        sdfModel.Add(Shape.Ball(new(0, 4, 0), 0.3f), Carpentry.Stone);
        var joinery = new Joinery(sdfModel, 0.05f);
        var mesh = joinery.AddTo(new([], [], 0), 0);

        // Joinery takes over the two boxes and the wedge; the ball has no flat faces to join and
        // stays in Rest.
        Assert.Equal(Carpentry.Stone, Assert.Single(joinery.Rest.Parts).PartMaterial);
        // The wall has 12 triangles, the gable 6 without its base, and the lit pane 10 without its back.
        Assert.Equal((12 + 6, 10), (mesh.FirstGlowing / 3, mesh.TriangleCount - mesh.FirstGlowing / 3));
        // FirstGlowing is a position in Indices, so the lit triangles come last. For each
        // triangle, the winding of its corners gives the normal. A point 0.01 behind the centre
        // must lie inside one of the four parts (negative distance); a face wound the wrong way
        // would put that point outside.
        Assert.All(mesh.Indices.Select(index => mesh.Vertices[index].Point).Chunk(3), corners =>
        {
            var outwards = Vector3.Normalize(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]));
            Assert.True(sdfModel.Distance((corners[0] + corners[1] + corners[2]) / 3 - outwards * 0.01f, [0, 1, 2, 3]) < 0);
        });
    }

    [Fact]
    public void Every_player_and_NPC_model_has_the_required_nodes_and_animations()
    {
        foreach (var name in Recipes.All.Select(recipe => recipe.Name).Where(name => name.StartsWith("pc_") || name.StartsWith("npc_")))
        {
            var model = Load(name);
            // Except leaves the required names that the model lacks, so additional nodes and
            // animations are allowed.
            Assert.Empty(Nodes.Except(model.LogicalNodes.Select(node => node.Name)));
            Assert.Empty(States.Except(model.LogicalAnimations.Select(animation => animation.Name)));
        }
    }

    /// <summary>Loads a model that the content builder wrote. Throws if the file breaks the format.</summary>
    static ModelRoot Load(string name)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        // Climbs from the folder of the test program until Game.slnx is found. Parent is null at
        // the root of the drive, which ends the search with an exception.
        while (!File.Exists(Path.Combine(folder.FullName, "Game.slnx")))
        {
            folder = folder.Parent ?? throw new DirectoryNotFoundException("The repository was not found.");
        }
        return ModelRoot.Load(Path.Combine(folder.FullName, "artifacts/content/models", name + ".glb"));
    }
}

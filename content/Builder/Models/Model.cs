using System.Numerics;

namespace Builder.Models;

/// <summary>A finished model with its levels of detail, the finest first, and its baked animation clips.</summary>
public sealed record Model(string Name, Skeleton? Skeleton, ModelMesh[] Levels, List<Motion> Motions, PartMaterial? HairColour, List<(string Model, string Node)> Carries)
{
    public Face Face { get; init; } = Face.Ordinary;

    public Features? Features { get; init; }

    /// <summary>Returns the mesh of the finest level of detail with another facial expression.</summary>
    public Func<Expression, ModelMesh>? WithExpression { get; init; }

    public const int FramesPerSecond = 30;

    /// <param name="levels">Number of levels of detail. Portraits need only the finest.</param>
    public static Model Build(Recipe recipe, int levels = 3)
    {
        var figure = recipe.Make();
        SunkenArms.Check(recipe.Name, figure);
        // If Joinery meshes the flat faces, SurfaceMesher meshes only the other parts.
        var joinery = recipe.KeepsFlatFaces ? new Joinery(figure.SdfModel, recipe.Step) : null;
        var withoutFeatures = Mesh(joinery?.Rest ?? figure.SdfModel, figure, recipe).Take(levels)
            .Select((mesh, level) => AddHair(joinery?.AddTo(mesh, level) ?? mesh, level)).ToArray();
        var meshes = withoutFeatures.Select((mesh, level) => Finish(mesh, level, figure.Features)).ToArray();
        var skeleton = figure.Skeleton == null ? null : Grow(figure.Skeleton, figure.Scale);
        var motions = figure.Skeleton == null ? [] : figure.Clips.Select(clip => Bake(clip, new(figure.Skeleton), figure.Scale)).ToList();
        return new(recipe.Name, skeleton, meshes, motions, figure.HairColour, figure.Carries)
        {
            Face = figure.Face,
            Features = figure.Features,
            WithExpression = expression => Finish(withoutFeatures[0], level: 0, figure.Features! with { Expression = expression }),
        };

        ModelMesh AddHair(ModelMesh mesh, int level)
        {
            var strands = figure.SdfModel.Strands;
            if (strands.Count == 0)
                return mesh;
            var middleOfHead = Person.Skull + new Vector3(0, 0.152f, 0);
            var followsHead = new Follow((uint)figure.Skeleton!.IndexOf(Person.HeadBone), Weights: 255);
            return Strand.Lay(mesh, strands, middleOfHead, followsHead, level);
        }

        // Adds the facial features before BendFace, because their positions fit a normal head.
        ModelMesh Finish(ModelMesh mesh, int level, Features? features)
        {
            var withFeatures = features?.LayOver(mesh, figure.Skeleton!, level) ?? mesh;
            return Grow(BendFace(withFeatures, figure), figure.Scale);
        }
    }

    /// <param name="gridModel">The figure's shapes, except the flat-faced ones that <see cref="Joinery"/> adds.</param>
    static IEnumerable<ModelMesh> Mesh(SdfModel gridModel, Figure figure, Recipe recipe)
    {
        var skeleton = figure.Skeleton;
        if (gridModel.Parts.Count == 0)
            return Enumerable.Repeat(new ModelMesh([], [], 0), 3);
        var rough = SurfaceMesher.Mesh(gridModel, recipe.Step);
        var light = Lighting.Measure(gridModel, rough.Points, recipe.Step, grain: recipe.Step * 4);
        var hasFace = figure.Features?.Iris != null;
        var simplifier = new MeshSimplifier(rough, light, recipe.Step, hasFace ? gridModel.FineRegion : null);
        var dresser = new MeshDresser(gridModel, skeleton, recipe.Step, recipe.ShadingSoftness);
        // From a distance, round models need fewer triangles than angular ones.
        var isRound = skeleton != null || recipe.IsRound;
        int[] limits = [recipe.Triangles, recipe.Triangles / (isRound ? 5 : 2), recipe.Triangles / (isRound ? 12 : 5)];
        return limits.Select((limit, level) =>
        {
            // The triangle limit includes the facial features and hair, which are added later.
            var ofFeatures = figure.Features?.Draw(level).Sum(patch => patch.TriangleCount) ?? 0;
            var ofHair = figure.SdfModel.Strands.Sum(strand => strand.TriangleCount(level));
            return dresser.Dress(simplifier.Reduce(limit - ofFeatures - ofHair));
        });
    }

    static ModelMesh BendFace(ModelMesh mesh, Figure figure) =>
        figure.Skeleton?.Has(Person.HeadBone) == true ? figure.Face.Bend(mesh, figure.Skeleton.IndexOf(Person.HeadBone), figure.HeadSize) : mesh;

    static ModelMesh Grow(ModelMesh mesh, float scale) =>
        mesh with { Vertices = Array.ConvertAll(mesh.Vertices, vertex => vertex with { Point = vertex.Point * scale }) };

    static Skeleton Grow(Skeleton skeleton, float scale)
    {
        var grown = new Skeleton();
        foreach (var bone in skeleton.Bones)
        {
            var parent = bone.Parent < 0 ? "" : skeleton.Bones[bone.Parent].Name;
            grown.Add(bone.Name, parent, bone.Position * scale, bone.Rotation);
        }
        return grown;
    }

    static Motion Bake(Clip clip, PoseSolver solver, float scale)
    {
        solver.Check(clip.At(0), clip.Name);
        var frames = new Joint[Math.Max(2, (int)MathF.Round(clip.Length * FramesPerSecond) + 1)][];
        for (var i = 0; i < frames.Length; i++)
        {
            var joints = solver.Solve(clip.At(clip.Length * i / (frames.Length - 1)));
            frames[i] = Array.ConvertAll(joints, joint => joint with { Position = joint.Position * scale });
        }
        return new(clip.Name, clip.Length, frames);
    }
}

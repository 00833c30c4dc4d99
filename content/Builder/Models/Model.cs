using System.Numerics;

namespace Builder.Models;

/// <summary>A finished model: three levels of detail, the finest first, and its movements as places of all bones, frame by frame.</summary>
public sealed record Model(string Name, Skeleton? Skeleton, ModelMesh[] Levels, List<Motion> Motions, PartMaterial? HairColour, List<(string Model, string Node)> Carries)
{
    public Face Face { get; init; } = Face.Ordinary;

    public Features? Features { get; init; }

    /// <summary>The finest level with another mind.</summary>
    public Func<Expression, ModelMesh>? With { get; init; }

    public const int FramesPerSecond = 30;

    /// <param name="levels">how many levels of detail; a picture needs only the finest</param>
    public static Model Build(Recipe recipe, int levels = 3)
    {
        var figure = recipe.Make();
        SunkenArms.Check(recipe.Name, figure);
        var joinery = recipe.IsJoined ? new Joinery(figure.SdfModel, recipe.Step) : null;
        var bare = Mesh(joinery?.Rest ?? figure.SdfModel, figure, recipe).Take(levels).Select((mesh, level) => Comb(joinery?.AddTo(mesh, level) ?? mesh, level)).ToArray();
        var meshes = bare.Select((mesh, level) => Finish(mesh, level, figure.Features)).ToArray();
        var motions = figure.Skeleton == null ? [] : figure.Clips.Select(clip => Bake(clip, new(figure.Skeleton), figure.Scale)).ToList();
        return new(recipe.Name, figure.Skeleton == null ? null : Grow(figure.Skeleton, figure.Scale), meshes, motions, figure.HairColour, figure.Carries)
        {
            Face = figure.Face, Features = figure.Features, With = expression => Finish(bare[0], 0, figure.Features! with { Expression = expression }),
        };

        ModelMesh Comb(ModelMesh mesh, int level) => figure.SdfModel.Strands.Count == 0 ? mesh :
            Strand.Lay(mesh, figure.SdfModel.Strands, Person.Skull + new Vector3(0, 0.152f, 0), new((uint)figure.Skeleton!.IndexOf(Person.HeadBone), 255), level);

        ModelMesh Finish(ModelMesh mesh, int level, Features? features) =>
            Grow(Bend(features?.LayOver(mesh, figure.Skeleton!, level) ?? mesh, figure), figure.Scale);
    }

    static IEnumerable<ModelMesh> Mesh(SdfModel sdfModel, Figure figure, Recipe recipe)
    {
        var skeleton = figure.Skeleton;
        if (sdfModel.Parts.Count == 0)
            return Enumerable.Repeat(new ModelMesh([], [], 0), 3);
        var rough = SurfaceMesher.Mesh(sdfModel, recipe.Step);
        var light = Lighting.Measure(sdfModel, rough.Points, recipe.Step, recipe.Step * 4);
        var simplifier = new MeshSimplifier(rough, light, recipe.Step, figure.Features?.Iris == null ? null : sdfModel.Fine);
        var dresser = new MeshDresser(sdfModel, skeleton, recipe.Step, recipe.Softness);
        // Straight edges forgive less than round limbs.
        var (second, third) = skeleton != null || recipe.IsRound ? (5, 12) : (2, 5);
        return new[] { recipe.Triangles, recipe.Triangles / second, recipe.Triangles / third }
            .Select((triangles, level) => dresser.Dress(simplifier.Reduce(triangles - (figure.Features?.Draw(level).Sum(patch => patch.TriangleCount) ?? 0) - figure.SdfModel.Strands.Sum(strand => strand.TriangleCount(level)))));
    }

    static ModelMesh Bend(ModelMesh mesh, Figure figure) =>
        figure.Skeleton?.Has(Person.HeadBone) == true ? figure.Face.Bend(mesh, figure.Skeleton.IndexOf(Person.HeadBone), figure.HeadSize) : mesh;

    static ModelMesh Grow(ModelMesh mesh, float scale) =>
        mesh with { Vertices = Array.ConvertAll(mesh.Vertices, vertex => vertex with { Point = vertex.Point * scale }) };

    static Skeleton Grow(Skeleton skeleton, float scale)
    {
        var grown = new Skeleton();
        foreach (var bone in skeleton.Bones)
        {
            grown.Add(bone.Name, bone.Parent < 0 ? "" : skeleton.Bones[bone.Parent].Name, bone.Place * scale, bone.Turn);
        }
        return grown;
    }

    static Motion Bake(Clip clip, PoseSolver poseSolver, float scale)
    {
        poseSolver.Check(clip.At(0), clip.Name);
        var frames = Math.Max(2, (int)MathF.Round(clip.Length * FramesPerSecond) + 1);
        var joints = Enumerable.Range(0, frames)
            .Select(frame => Array.ConvertAll(poseSolver.Solve(clip.At(clip.Length * frame / (frames - 1))), joint => joint with { Place = joint.Place * scale }))
            .ToArray();
        return new(clip.Name, clip.Length, joints);
    }
}

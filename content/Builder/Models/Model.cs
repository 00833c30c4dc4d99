namespace Builder.Models;

/// <summary>A finished model: three levels of detail, the finest first, and its movements as places of all bones, frame by frame.</summary>
public sealed record Model(string Name, Skeleton? Skeleton, ModelMesh[] Levels, List<Motion> Motions, Tone? HairColour, List<(string Model, string Node)> Carries)
{
    public Face Face { get; init; } = Face.Ordinary;

    public const int FramesPerSecond = 30;

    /// <param name="levels">how many levels of detail; a picture needs only the finest</param>
    public static Model Build(Recipe recipe, int levels = 3)
    {
        var figure = recipe.Make();
        SunkenArms.Check(recipe.Name, figure);
        var joinery = recipe.IsJoined ? new Joinery(figure.Sculpture, recipe.Step) : null;
        var meshes = Mesh(joinery?.Rest ?? figure.Sculpture, figure.Skeleton, recipe).Take(levels)
            .Select((mesh, level) => Grow(Bend(joinery?.AddTo(mesh, level) ?? mesh, figure), figure.Scale)).ToArray();
        var motions = figure.Skeleton == null ? [] : figure.Clips.Select(clip => Bake(clip, new(figure.Skeleton), figure.Scale)).ToList();
        return new(recipe.Name, figure.Skeleton == null ? null : Grow(figure.Skeleton, figure.Scale), meshes, motions, figure.HairColour, figure.Carries) { Face = figure.Face };
    }

    private static IEnumerable<ModelMesh> Mesh(Sculpture sculpture, Skeleton? skeleton, Recipe recipe)
    {
        if (sculpture.Parts.Count == 0)
        {
            return Enumerable.Repeat(new ModelMesh([], [], 0), 3);
        }
        var rough = SurfaceMesher.Mesh(sculpture, recipe.Step);
        var light = Lighting.Measure(sculpture, rough.Points, recipe.Step, recipe.Step * 2);
        var simplifier = new MeshSimplifier(rough, light, recipe.Step);
        var dresser = new MeshDresser(sculpture, skeleton, recipe.Step);
        // Straight edges forgive less than round limbs.
        var (second, third) = skeleton != null || recipe.IsRound ? (5, 12) : (2, 5);
        return new[] { recipe.Triangles, recipe.Triangles / second, recipe.Triangles / third }.Select(triangles => dresser.Dress(simplifier.Reduce(triangles)));
    }

    private static ModelMesh Bend(ModelMesh mesh, Figure figure) =>
        figure.Skeleton?.Has(Person.HeadBone) == true ? figure.Face.Bend(mesh, figure.Skeleton.IndexOf(Person.HeadBone), figure.HeadSize) : mesh;

    private static ModelMesh Grow(ModelMesh mesh, float scale) =>
        mesh with { Vertices = Array.ConvertAll(mesh.Vertices, vertex => vertex with { Point = vertex.Point * scale }) };

    private static Skeleton Grow(Skeleton skeleton, float scale)
    {
        var grown = new Skeleton();
        foreach (var bone in skeleton.Bones)
        {
            grown.Add(bone.Name, bone.Parent < 0 ? "" : skeleton.Bones[bone.Parent].Name, bone.Place * scale, bone.Turn);
        }
        return grown;
    }

    private static Motion Bake(Clip clip, Poser poser, float scale)
    {
        poser.Check(clip.At(0), clip.Name);
        var frames = Math.Max(2, (int)MathF.Round(clip.Length * FramesPerSecond) + 1);
        var joints = Enumerable.Range(0, frames)
            .Select(frame => Array.ConvertAll(poser.Solve(clip.At(clip.Length * frame / (frames - 1))), joint => joint with { Place = joint.Place * scale }))
            .ToArray();
        return new(clip.Name, clip.Length, joints);
    }
}

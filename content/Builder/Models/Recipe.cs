using System.Runtime.CompilerServices;

namespace Builder.Models;

/// <summary>Describes how to build a model. <paramref name="Name"/> is also the name of its file.</summary>
/// <param name="Step">Width of a grid cell in metres. Smaller cells keep finer details.</param>
/// <param name="Triangles">Maximum number of triangles at the finest level of detail.</param>
public sealed record Recipe(string Name, float Step, int Triangles, Func<Figure> Make, [CallerFilePath] string File = "")
{
    public string Source { get; } = Path.GetFileName(File);

    /// <summary>Whether the coarser levels of detail get fewer triangles than normal. Models with a skeleton always do.</summary>
    public bool IsRound { get; init; }

    /// <summary>Whether flat faces go into the mesh without simplification (see <see cref="Joinery"/>). They do not count towards <see cref="Triangles"/>.</summary>
    public bool KeepsFlatFaces { get; init; }

    /// <summary>Distance in metres over which normals are averaged; 0 keeps edges sharp.</summary>
    public float ShadingSoftness { get; init; }
}

using System.Runtime.CompilerServices;

namespace Builder.Models;

/// <summary>Describes how to build a model. <paramref name="Name"/> is also the name of its file.</summary>
/// <param name="Step">Width of a grid cell in metres: about a sixth of the smallest visible detail.</param>
/// <param name="Triangles">Greatest number of triangles in the finest level. The next levels have a half and a fifth of it, or a fifth and a twelfth if the model is round.</param>
public sealed record Recipe(string Name, float Step, int Triangles, Func<Figure> Make, [CallerFilePath] string File = "")
{
    /// <summary>Name of the recipe's source file.</summary>
    public string Source { get; } = Path.GetFileName(File);

    /// <summary>Whether the model has no straight edges, such as a tree. Models with a skeleton always count as round.</summary>
    public bool IsRound { get; init; }

    /// <summary>Whether the model's blocks keep their flat faces (see <see cref="Joinery"/>). <see cref="Triangles"/> then limits only the other parts.</summary>
    public bool KeepsFlatFaces { get; init; }

    /// <summary>Distance in metres over which normals are averaged, so that a treetop is lit as a whole and not leaf by leaf. 0 keeps edges sharp.</summary>
    public float ShadingSoftness { get; init; }
}

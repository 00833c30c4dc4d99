using System.Runtime.CompilerServices;

namespace Builder.Models;

/// <summary>How a model is made; <paramref name="Name"/> is also its file's name.</summary>
/// <param name="Step">Width of a grid cell in metres: about a sixth of the finest thing to be seen.</param>
/// <param name="Triangles">At most so many in the finest level; the next ones have a half and a fifth, or a fifth and a twelfth of a round one's.</param>
public sealed record Recipe(string Name, float Step, int Triangles, Func<Figure> Make, [CallerFilePath] string File = "")
{
    /// <summary>The name of the source file that holds the recipe.</summary>
    public string Source { get; } = Path.GetFileName(File);

    /// <summary>Without straight edges, as a tree. Whatever has bones counts as round.</summary>
    public bool IsRound { get; init; }

    /// <summary>Its blocks keep their flat faces (see <see cref="Joinery"/>); grid and triangles are for the other parts.</summary>
    public bool IsJoined { get; init; }

    /// <summary>Metres over which normals are averaged: light falls on a crown as a whole, not on each leaf. 0 keeps edges sharp.</summary>
    public float Softness { get; init; }
}

namespace Engine;

/// <summary>Four lengths around a rectangle, in canvas units.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public static readonly Edges Zero = new();

    public Edges(float all) : this(all, all, all, all) { }

    public bool IsZero => this == Zero;
}

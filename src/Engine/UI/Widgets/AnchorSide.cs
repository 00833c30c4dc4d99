namespace Engine;

/// <summary>The anchor of one side of a widget: a fraction (0 to 1) of the target's width or height, plus an offset in canvas units.</summary>
public sealed class AnchorSide(float relative)
{
    public Transform? Target { get; set; }
    public float Relative { get; set; } = relative;
    public float Absolute { get; set; }

    public void Set(Transform? target, float relative, float absolute)
    {
        Target = target;
        Relative = relative;
        Absolute = absolute;
    }
}

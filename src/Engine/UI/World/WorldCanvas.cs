namespace Engine;

/// <summary>
/// A panel in the 3D world, such as a name over a head. Its widgets are drawn with the 3D camera and take no touches.
/// </summary>
public sealed class WorldCanvas : Panel
{
    /// <summary>The camera's transform: canvases farther away are drawn first.</summary>
    public Transform? View { get; set; }

    internal float Distance
    {
        get
        {
            if (View == null)
                return 0;
            return System.Numerics.Vector3.Dot(Transform.Position - View.Position, View.Forward);
        }
    }
}

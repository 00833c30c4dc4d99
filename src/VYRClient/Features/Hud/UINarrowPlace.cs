/*
 * Places its object relative to the position it had at the start, and repeats this whenever it is
 * enabled or the screen is resized.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Moves and shrinks its object on screens that are too narrow for its usual place.</summary>
public sealed class UINarrowPlace : Component
{
    public float BelowWidth = 1700, Scale = 1;
    public Vector2 Offset;

    /// <summary>
    /// Null until OnStart, and Place does nothing before then. Offsets are added to this fixed
    /// position, so repeated resizing does not add them up.
    /// </summary>
    Vector3? _home;

    protected override void OnStart()
    {
        _home = Transform.LocalPosition;
        Place();
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        Place();
    }

    protected override void OnDisabled() => Screen.Resized -= Place;

    void Place()
    {
        if (_home is not { } home)
            return;
        // A width of exactly BelowWidth still counts as wide enough.
        var isNarrow = UIRoot.VisibleSize.X < BelowWidth;
        Transform.LocalPosition = isNarrow ? home + new Vector3(Offset, 0) : home;
        Transform.LocalScale = new Vector3(isNarrow ? Scale : 1);
    }
}

using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The ground of a notice is as wide as its texts ask for: a short one hides little of the world.</summary>
public sealed class FitWidthToText : Component, ILateFrame
{
    /// <summary>Its ends fade, and are not squeezed.</summary>
    const float Narrowest = 420;

    const float EndGap = 36;

    public Label First = null!;
    public Label? Second;

    /// <summary>What closes the notice stands behind the text.</summary>
    public Widget? End;

    /// <summary>On both sides of the text.</summary>
    public float Wing = 130;

    Sprite _ground = null!;

    /// <summary>As others have set it, for this screen; and as it is now.</summary>
    float _widest, _width;

    protected override void OnWake() => _ground = GetComponent<Sprite>()!;

    void ILateFrame.LateFrame()
    {
        if (_ground.Width != _width)
            _widest = _ground.Width;
        var text = Math.Max(First.OwnSize.X, Second != null ? Second.OwnSize.X : 0);
        _width = Math.Clamp(text + 2 * Wing, Math.Min(Narrowest, _widest), _widest);
        if (_ground.Width != _width)
            _ground.SetSize(_width, _ground.Height);
        if (End == null)
            return;
        var place = End.Transform.LocalPosition;
        var x = Math.Min(text / 2 + EndGap + End.Width / 2, (_width - End.Width) / 2);
        if (place.X != x)
            End.Transform.LocalPosition = new Vector3(x, place.Y, place.Z);
    }
}

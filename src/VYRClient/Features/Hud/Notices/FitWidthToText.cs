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

    Sprite _background = null!;

    /// <summary>As others have set it, for this screen; and as it is now.</summary>
    float _widest, _width;

    protected override void OnWake() => _background = GetComponent<Sprite>()!;

    void ILateFrame.LateFrame()
    {
        if (_background.Width != _width)
            _widest = _background.Width;
        var text = Math.Max(First.OwnSize.X, Second != null ? Second.OwnSize.X : 0);
        _width = Math.Clamp(text + 2 * Wing, Math.Min(Narrowest, _widest), _widest);
        if (_background.Width != _width)
            _background.SetSize(_width, _background.Height);
        if (End == null)
            return;
        var position = End.Transform.LocalPosition;
        var x = Math.Min(text / 2 + EndGap + End.Width / 2, (_width - End.Width) / 2);
        if (position.X != x)
            End.Transform.LocalPosition = new Vector3(x, position.Y, position.Z);
    }
}

using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Fits the width of a notice's background to its text.</summary>
public sealed class FitWidthToText : Component, ILateFrame
{
    /// <summary>Minimum width of the background, in canvas units. A narrower background would squeeze its faded ends.</summary>
    const float Narrowest = 420;

    const float EndGap = 36;

    public Label First = null!;
    public Label? Second;

    /// <summary>The close button, which is placed after the text.</summary>
    public Widget? End;

    /// <summary>Space on each side of the text, in canvas units.</summary>
    public float Wing = 130;

    Sprite _background = null!;

    /// <summary><c>_widest</c>: the background's maximum width, set by other components. <c>_width</c>: the width that this component has set.</summary>
    float _widest, _width;

    protected override void OnWake() => _background = GetComponent<Sprite>()!;

    void ILateFrame.LateFrame()
    {
        var wasResizedElsewhere = _background.Width != _width;
        if (wasResizedElsewhere)
            _widest = _background.Width;
        var textWidth = Math.Max(First.OwnSize.X, Second != null ? Second.OwnSize.X : 0);
        _width = Math.Clamp(textWidth + 2 * Wing, Math.Min(Narrowest, _widest), _widest);
        if (_background.Width != _width)
            _background.SetSize(_width, _background.Height);
        if (End == null)
            return;
        // Places the close button after the text, but within the background.
        var position = End.Transform.LocalPosition;
        var x = Math.Min(textWidth / 2 + EndGap + End.Width / 2, (_width - End.Width) / 2);
        if (position.X != x)
            End.Transform.LocalPosition = new Vector3(x, position.Y, position.Z);
    }
}

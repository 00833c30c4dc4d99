using Engine;

namespace VYRClient;

/// <summary>Fits the height of a background to its text.</summary>
public sealed class FitHeightToText : Component, ILateFrame
{
    /// <summary>Sum of the space above and below the text, in canvas units.</summary>
    const float Margin = 18;

    const float Least = 48, Most = 120;

    public Label Text = null!;

    Widget _own = null!;

    protected override void OnWake() => _own = GetComponent<Widget>()!;

    void ILateFrame.LateFrame() => _own.Height = Math.Clamp(Text.OwnSize.Y + Margin, Least, Most);
}

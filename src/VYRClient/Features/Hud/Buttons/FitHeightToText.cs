using Engine;

namespace VYRClient;

/// <summary>Makes a plate as high as the text on it, so that it covers no more of the world.</summary>
public sealed class FitHeightToText : Component, ILateFrame
{
    /// <summary>Above and below the text together.</summary>
    const float Margin = 18;

    const float Least = 48, Most = 120;

    public Label Text = null!;

    Widget _own = null!;

    protected override void OnWake() => _own = GetComponent<Widget>()!;

    void ILateFrame.LateFrame() => _own.Height = Math.Clamp(Text.OwnSize.Y + Margin, Least, Most);
}

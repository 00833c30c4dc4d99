using Engine;

namespace VYRClient;

/// <summary>Shows a video on the texture widget of its object.</summary>
public sealed class VideoDisplay : Component, ILateFrame
{
    public enum ScaleMode { StretchToFill, ScaleToFit }

    public MediaPlayer? Player { get; set; }
    public ScaleMode Mode { get; set; }

    /// <summary>Size of the area for the video, in canvas units.</summary>
    public System.Numerics.Vector2 Size { get; set; }

    void ILateFrame.LateFrame()
    {
        var picture = GetComponent<TextureWidget>();
        if (picture == null)
            return;
        var frame = Player == null ? null : Player.Frame;
        picture.MainTexture = frame;
        if (frame == null)
            return;
        var scale = Math.Min(Size.X / frame.Width, Size.Y / frame.Height);
        if (Mode == ScaleMode.ScaleToFit)
            picture.SetSize(frame.Width * scale, frame.Height * scale);
        else
            picture.SetSize(Size.X, Size.Y);
    }
}

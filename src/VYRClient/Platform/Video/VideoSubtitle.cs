using Engine;

namespace VYRClient;

/// <summary>Shows a video's subtitles on the <see cref="Label"/> of the same object.</summary>
public sealed class VideoSubtitle : Component, ILateFrame
{
    public MediaPlayer? Player { get; set; }

    public string Text
    {
        set
        {
            var label = GetComponent<Label>();
            if (label != null)
                label.Text = value;
        }
    }

    void ILateFrame.LateFrame()
    {
        if (Player != null)
            Text = Player.Subtitle;
    }
}

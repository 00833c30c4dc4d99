using Engine;

namespace VYRClient;

/// <summary>Plays a video. Who has a decoder derives from it; displays show its <see cref="Frame"/>.</summary>
public abstract class MediaPlayer : Component
{
    /// <summary>The picture of the present moment, or none.</summary>
    public abstract Texture? Frame { get; }

    /// <summary>The line that is being spoken, or an empty text.</summary>
    public abstract string Subtitle { get; }

    public abstract bool IsPlaying { get; }

    /// <summary>Seconds.</summary>
    public abstract float Length { get; }

    public abstract void Play();
    public abstract void Stop();
    public abstract void CloseVideo();
}

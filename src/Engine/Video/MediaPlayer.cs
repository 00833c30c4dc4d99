namespace Engine;

/// <summary>Base of video players. A derived class decodes the video into <see cref="Frame"/>, which other components show.</summary>
public abstract class MediaPlayer : Component
{
    public enum EventType { ReadyToPlay, FinishedPlaying, Closing, Error }
    public enum FileLocation { AbsolutePathOrURL = 0, RelativeToPersistentDataFolder = 4 }

    const string FileScheme = "file://";

    public event Action<MediaPlayer, EventType>? Events;

    public float Volume { get; set; } = 1;

    /// <summary>The current image of the video, or null.</summary>
    public abstract Texture? Frame { get; }

    /// <summary>The line that is being spoken, or an empty text.</summary>
    public abstract string Subtitle { get; }

    public abstract bool IsPlaying { get; }

    /// <summary>Seconds.</summary>
    public abstract float Length { get; }

    public static string FileOf(FileLocation location, string path)
    {
        if (location == FileLocation.RelativeToPersistentDataFolder)
            return Path.Join(UserFiles.Folder, path);
        return path.StartsWith(FileScheme, StringComparison.Ordinal) ? path[FileScheme.Length..] : path;
    }

    /// <summary>Starts the video as soon as it is loaded.</summary>
    public abstract void Play();
    public abstract void Stop();
    public abstract void CloseVideo();

    protected void Tell(EventType type) => Events?.Invoke(this, type);
}

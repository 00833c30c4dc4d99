namespace Showcase;

/// <summary>A folder that goes with its user.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("vyr-").FullName;

    public void Dispose() => Directory.Delete(Path, true);
}

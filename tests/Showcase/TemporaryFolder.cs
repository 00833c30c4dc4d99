namespace Showcase;

/// <summary>A temporary folder that is deleted when disposed.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("vyr-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}

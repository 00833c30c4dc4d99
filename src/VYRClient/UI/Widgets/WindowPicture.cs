using Engine;

namespace VYRClient;

/// <summary>
/// Holds the path of the texture that the top bar shows next to the title of a full-screen window. It holds only the path, because the options can be
/// opened before the texture is downloaded.
/// </summary>
public sealed class WindowPicture : Component
{
    public string Band { get; set; } = "";
}

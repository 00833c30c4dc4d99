using Engine;

namespace VYRClient;

/// <summary>
/// Holds the path of the texture that the top bar shows next to the title of a full-screen window. It does not hold the texture itself, because the options
/// can be opened before that is downloaded.
/// </summary>
public sealed class WindowPicture : Component
{
    public string Band { get; set; } = "";
}

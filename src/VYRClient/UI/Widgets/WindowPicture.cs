using Engine;

namespace VYRClient;

/// <summary>
/// Holds the path of the texture that the top bar shows behind the title of a full-screen window. The window does not load the texture itself: the options can
/// be opened before all content is downloaded.
/// </summary>
public sealed class WindowPicture : Component
{
    public string Band { get; set; } = "";
}

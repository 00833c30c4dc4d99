using Engine;

namespace VYRClient;

/// <summary>
/// Path of the texture that the top bar shows behind the title of a full-screen window. Only the top bar loads it, because the options can also be opened
/// before all content is downloaded.
/// </summary>
public sealed class WindowPicture : Component
{
    public string Band { get; set; } = "";
}

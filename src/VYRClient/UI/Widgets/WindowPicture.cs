using Engine;

namespace VYRClient;

/// <summary>
/// The path of what the bar over a full-screen window shows behind its title. The window's template names it; only the bar loads it, for the
/// options also open before all is downloaded.
/// </summary>
public sealed class WindowPicture : Component
{
    public string Band { get; set; } = "";
}

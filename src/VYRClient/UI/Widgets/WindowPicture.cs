using Engine;

namespace VYRClient;

/// <summary>What the bar over a full-screen window shows behind its title. The window's template names it.</summary>
public sealed class WindowPicture : Component
{
    public Texture? Band { get; set; }
}

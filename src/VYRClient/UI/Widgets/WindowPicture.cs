using Engine;

namespace VYRClient;

/// <summary>Path of the texture that the top bar shows beside a full-screen window's title.</summary>
public sealed class WindowPicture : Component
{
    public string Band { get; set; } = "";
}

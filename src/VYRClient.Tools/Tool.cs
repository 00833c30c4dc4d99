using Engine;

namespace VYRClient;

/// <summary>A scene for developers that opens in place of the login.</summary>
/// <param name="Build">fills the scene, after tables and bundles have loaded</param>
public sealed record Tool(string Name, string About, Action<Scene> Build)
{
    public string SceneName { get; init; } = $"Tool_{Name}";
}

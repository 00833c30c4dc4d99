using Engine;

namespace VYRClient;

/// <summary>A scene for developers, which opens in place of the login.</summary>
/// <param name="Build">fills the empty scene; tables and bundles are loaded by then</param>
public sealed record Tool(string Name, string About, Action<Scene> Build)
{
    public string SceneName { get; init; } = $"Tool_{Name}";
}

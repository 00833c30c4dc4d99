using Engine;

namespace VYRClient;

/// <summary>The scenes that the program itself brings along; all others come with the bundles.</summary>
public static class ClientScenes
{
    public static BuiltInScenes All { get; } = new BuiltInScenes().Add(RestartingScene.SceneName, RestartingScene.Build);
}

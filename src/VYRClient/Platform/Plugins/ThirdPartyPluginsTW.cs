using Engine;

namespace VYRClient;

/// <summary>The regional edition has no outside services.</summary>
public sealed class ThirdPartyPluginsTW : Component, iVYRClientThirdParty
{
    protected override void OnStart() => Initialize();

    public void Initialize() => PlatformManager.Instance.ThirdPartyHandler = this;
}

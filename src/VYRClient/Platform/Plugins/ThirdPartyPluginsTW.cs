using Engine;

namespace VYRClient;

/// <summary>The plug-in of the Taiwanese edition, which has no third-party services.</summary>
public sealed class ThirdPartyPluginsTW : Component, iVYRClientThirdParty
{
    protected override void OnStart() => Initialize();

    public void Initialize() => PlatformManager.Instance.ThirdPartyHandler = this;
}

using Engine;

namespace VYRClient;

/// <summary>A banner below the HUD's top plates. The short message has the same place and is read first: the banner is not seen meanwhile.</summary>
public sealed class AfterMessage : Component, IEachFrame
{
    Widget _own = null!;

    protected override void OnWake() => _own = GetComponent<Widget>()!;
    protected override void OnEnabled() => Yield();
    void IEachFrame.EachFrame() => Yield();
    void Yield() => _own.Alpha = PopupHudMessageBox.HoldsBanners ? 0 : 1;
}

using Engine;

namespace VYRClient;

/// <summary>Shows its object in the editions that it is meant for.</summary>
public class UIActivator : Component
{
    public bool KR = true;
    public bool TW;

    public bool CheckCondition() => KR;

    protected override void OnWake() => Object.SetActive(CheckCondition());
}

using Engine;

namespace VYRClient;

/// <summary>Hides its object if <see cref="KR"/> is false, because this is the Korean edition.</summary>
public class UIActivator : Component
{
    public bool KR = true;
    public bool TW;

    public bool CheckCondition() => KR;

    protected override void OnWake() => Object.SetActive(CheckCondition());
}

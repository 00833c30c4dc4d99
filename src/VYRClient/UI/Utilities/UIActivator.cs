using Engine;

namespace VYRClient;

/// <summary>Shows its object only in certain editions of the game. Only <see cref="KR"/> matters, because this is the Korean edition.</summary>
public class UIActivator : Component
{
    public bool KR = true;
    public bool TW;

    public bool CheckCondition() => KR;

    protected override void OnWake() => Object.SetActive(CheckCondition());
}

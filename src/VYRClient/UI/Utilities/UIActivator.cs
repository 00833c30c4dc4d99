using Engine;

namespace VYRClient;

/// <summary>Shows its object only in certain editions of the game. This is the Korean edition, so that only <see cref="KR"/> matters.</summary>
public class UIActivator : Component
{
    public bool KR = true;
    public bool TW;

    public bool CheckCondition() => KR;

    protected override void OnWake() => Object.SetActive(CheckCondition());
}

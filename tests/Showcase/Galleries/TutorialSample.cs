using VYRClient;

namespace Showcase;

/// <summary>A tutorial of two scenes. The first waits for a press on a real button.</summary>
public sealed class TutorialSample : TutorialUiBase
{
    protected override void OnInit()
    {
        base.OnInit();
        _isCloseOtherUIsWhenFirstScene = false;
        _interactiveTouchSceneNumbers.Add(1);
    }
}

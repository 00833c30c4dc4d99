using Engine;

namespace VYRClient;

/// <summary>Base of the bubbles above a speaker, which fade in and out.</summary>
public abstract class SpeechBubble : WorldBillBoardCard, IEachFrame
{
    const float SecondsOfFade = 0.8f, SecondsUntilFadeOut = 5, SecondsInAll = SecondsUntilFadeOut + SecondsOfFade;

    Action? _finishAction;
    float _age = SecondsInAll;

    public void EachFrame()
    {
        if (_age >= SecondsInAll)
            return;
        _age += Clock.Delta;
        // Alpha clamps the value to 0..1.
        canvas!.Alpha = MathF.Min(_age, SecondsInAll - _age) / SecondsOfFade;
        if (_age >= SecondsInAll)
            _finishAction?.Invoke();
    }

    /// <summary>Shows the bubble in front of all earlier ones. <paramref name="finishAction"/> runs when it has faded out.</summary>
    protected void Begin(Action? finishAction)
    {
        _finishAction = finishAction;
        _age = 0;
        canvas!.Alpha = 0;
        WorldCharacterBillBoard.chatCount++;
        canvas.SortingOrder = WorldCharacterBillBoard.chatCount;
    }
}

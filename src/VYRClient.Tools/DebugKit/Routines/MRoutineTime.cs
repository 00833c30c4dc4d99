using Engine;

namespace M;

/// <summary>Waits for <paramref name="time"/> seconds of game time.</summary>
public class MRoutineTime(float time) : MRoutine
{
    readonly float _delayTime = time;
    float _targetTime;

    [PublicAPI]
    public static MRoutine StartRoutine(float delay, Action<object>? completeHandler = null, bool isRegist = true) =>
        new MRoutineTime(delay).StartRoutineInternal(completeHandler, isRegist);

    [PublicAPI]
    public MRoutine StartRoutineInternal(Action<object>? doneHandler = null, bool isRegist = true)
    {
        OnComplete(doneHandler).Start(isRegist);
        return this;
    }

    public override bool Step() => ContinueUnless(Clock.Time >= _targetTime);

    protected override void StartAdditional() => _targetTime = Clock.Time + _delayTime;
}

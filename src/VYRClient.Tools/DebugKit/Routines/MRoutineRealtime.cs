using Engine;

namespace M;

/// <summary>Waits for <paramref name="time"/> seconds of real time, whatever the time scale.</summary>
public class MRoutineRealtime(float time) : MRoutine
{
    readonly float _delayTime = time;
    double _targetTime;

    public override bool Step() => ContinueUnless(Clock.RealTime >= _targetTime);

    protected override void StartAdditional() => _targetTime = Clock.RealTime + _delayTime;
}

using Engine;

namespace VYRClient;

/// <summary>Plays new background music, even if the current music has a higher priority.</summary>
public class BGMPlayer : DelayedTask
{
    public Parameter<int> effectID = 0;
    public Parameter<float> delayTime = 0;

    protected override bool IsDue => ElapsedTime >= delayTime.Value;

    protected override void Act()
    {
        if (effectID.Value != 0)
            BGMManager.Instance.PlayBGM(effectID.Value, BGMPriority.Event, playForce: true);
    }
}

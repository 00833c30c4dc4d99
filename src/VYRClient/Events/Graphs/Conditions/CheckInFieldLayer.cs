using Engine;

namespace VYRClient;

/// <summary>Not supported: always false.</summary>
public class CheckInFieldLayer : ConditionTask
{
    protected override bool OnCheck() => false;
}

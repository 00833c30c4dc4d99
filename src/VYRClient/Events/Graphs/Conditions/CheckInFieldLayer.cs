using Engine;

namespace VYRClient;

/// <summary>Not supported: it never holds.</summary>
public class CheckInFieldLayer : ConditionTask
{
    protected override bool OnCheck() => false;
}

namespace VYRClient;

/// <summary>No kind of character has it yet.</summary>
public class ZoneCharacterBehavior_Gate : ZoneNPCBehavior_GateBase<ZoneCharacterBehavior_Gate>
{
    public override BehaviorID behaviorID => BehaviorID.Gate;
}

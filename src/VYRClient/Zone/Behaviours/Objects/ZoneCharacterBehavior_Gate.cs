namespace VYRClient;

/// <summary>A gate. No character uses this behaviour yet.</summary>
public class ZoneCharacterBehavior_Gate : ZoneNPCBehavior_GateBase<ZoneCharacterBehavior_Gate>
{
    public override BehaviorID behaviorID => BehaviorID.Gate;
}

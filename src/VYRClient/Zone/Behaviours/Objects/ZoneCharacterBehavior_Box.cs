namespace VYRClient;

/// <summary>An altar, which glows while the server has it in the state Open.</summary>
public class ZoneCharacterBehavior_Box : ZoneNPCBehavior_BoxBase<ZoneCharacterBehavior_Box>
{
    public override BehaviorID behaviorID => BehaviorID.Box;
}

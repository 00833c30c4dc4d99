namespace VYRClient;

/// <summary>A door that only the server opens and closes.</summary>
public class ZoneCharacterBehavior_Door : ZoneNPCBehavior_DoorBase<ZoneCharacterBehavior_Door>
{
    public override BehaviorID behaviorID => BehaviorID.Door;
}

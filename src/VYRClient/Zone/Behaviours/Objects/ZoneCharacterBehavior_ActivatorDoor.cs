using VYRShareLib;

namespace VYRClient;

/// <summary>A door that the player can open and close. It moves when the server accepts the request.</summary>
public class ZoneCharacterBehavior_ActivatorDoor : ZoneNPCBehavior_DoorBase<ZoneCharacterBehavior_ActivatorDoor>
{
    public override BehaviorID behaviorID => BehaviorID.ActivatorDoor;

    public override void OnSelect() => RequestAction(GetReverseObjectDoorType());

    public eObjectActionType GetReverseObjectDoorType() => doorState ? eObjectActionType.Close : eObjectActionType.Open;
}

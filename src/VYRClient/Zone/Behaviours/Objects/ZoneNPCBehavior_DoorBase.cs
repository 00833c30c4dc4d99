using VYRShareLib;

namespace VYRClient;

/// <summary>A door swings as the server says, and lets the player's paths through only while it is open.</summary>
public abstract class ZoneNPCBehavior_DoorBase<T> : ZoneNPCBehavior_BoxBase<T> where T : ZoneNPCBehavior_DoorBase<T>, new()
{
    const int ClosedState = 0, OpenState = 1;

    int doorId;

    /// <summary>None until the model has come, which then shows the state at once.</summary>
    AnimationController? aniController;

    /// <summary>True for open.</summary>
    public bool doorState { get; private set; }

    InteractionData? Row => Rules.GetCharacterStatData()?.Interaction;
    bool IsOpenAtFirst => Row is { doorState: > 0 };

    protected override void OnEnter()
    {
        doorId = Row?.doorId ?? 0;
        doorState = IsOpenAtFirst;
        // Its gate bars the way. Walkers who dodged the door itself would not get through when it is open.
        ZoneManager.Instance.ChracterAiList.Remove(zoneCharControl);
        base.OnEnter();
        SetDoor(doorState, force: true);
    }

    protected override void OnOpen() => SetDoor(state: true, force: false);
    protected override void OnClose() => SetDoor(state: false, force: false);

    public override void OnCreateModel()
    {
        if (zoneCharControl.Model != null)
            aniController = zoneCharControl.Model.GetInChildren<AnimationController>(true);
        SetDoor(doorState, force: true);
    }

    public override void OnChangeModel() => OnCreateModel();

    public override void OnDeleteModel()
    {
        SetDoor(IsOpenAtFirst, force: true);
        aniController = null;
    }

    /// <param name="force">Without the swing.</param>
    void SetDoor(bool state, bool force)
    {
        doorState = state;
        if (aniController != null)
            aniController.PlayBase(state ? OpenState : ClosedState, !force);
        if (ZonePlayer.OwnCharacter is { } own)
            own.GetLocomotion().SetAuth(doorId, doorState);
    }
}

using VYRShareLib;

namespace VYRClient;

/// <summary>A door that the server opens and closes. The player's paths lead through it only while it is open.</summary>
public abstract class ZoneNPCBehavior_DoorBase<T> : ZoneNPCBehavior_BoxBase<T> where T : ZoneNPCBehavior_DoorBase<T>, new()
{
    const int ClosedState = 0, OpenState = 1;

    int doorId;

    /// <summary>Animates the door; null until its model has loaded.</summary>
    AnimationController? aniController;

    /// <summary>Whether the door is open.</summary>
    public bool doorState { get; private set; }

    InteractionData? Row => Rules.GetCharacterStatData()?.Interaction;
    bool IsOpenAtFirst => Row is { doorState: > 0 };

    protected override void OnEnter()
    {
        doorId = Row?.doorId ?? 0;
        doorState = IsOpenAtFirst;
        // Characters must not walk around the door, or they could not pass it while it is open. While it is closed, the navmesh gate blocks the path.
        ZoneManager.Instance.ChracterAiList.Remove(zoneCharControl);
        base.OnEnter();
        SetDoor(doorState, force: true);
    }

    protected override void OnOpen() => SetDoor(state: true, force: false);
    protected override void OnClose() => SetDoor(state: false, force: false);

    public override void OnCreateModel()
    {
        if (zoneCharControl.Model != null)
            aniController = zoneCharControl.Model.GetInChildren<AnimationController>(inactiveToo: true);
        SetDoor(doorState, force: true);
    }

    public override void OnChangeModel() => OnCreateModel();

    public override void OnDeleteModel()
    {
        SetDoor(IsOpenAtFirst, force: true);
        aniController = null;
    }

    /// <param name="force">whether to show the state at once, without the animation</param>
    void SetDoor(bool state, bool force)
    {
        doorState = state;
        if (aniController != null)
            aniController.PlayBase(state ? OpenState : ClosedState, smooth: !force);
        if (ZonePlayer.OwnCharacter is { } own)
            own.GetLocomotion().SetAuth(doorId, doorState);
    }
}

using VYRShareLib;

namespace VYRClient;

/// <summary>A door that the server opens and closes.</summary>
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
        // Removes the door from the obstacles, because doors open and close gates in the navmesh instead.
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

    /// <param name="force">true to show the state at once, false to play the animation</param>
    void SetDoor(bool state, bool force)
    {
        doorState = state;
        if (aniController != null)
            aniController.PlayBase(state ? OpenState : ClosedState, smooth: !force);
        // Opens or closes the door's gate in the navmesh for the player.
        if (ZonePlayer.OwnCharacter is { } own)
            own.GetLocomotion().SetAuth(doorId, doorState);
    }
}

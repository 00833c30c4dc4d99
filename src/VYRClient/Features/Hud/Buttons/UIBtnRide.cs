using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Mounts and dismounts, and glows while the player rides.</summary>
public sealed class UIBtnRide : Component
{
    /// <summary>A second press within the first of them was a double click.</summary>
    const float PauseSeconds = 2, DoubleClickSeconds = 0.5f;

    public SceneObject? buttonRide, eff_Ani;

    /// <summary>When the player last mounted or dismounted.</summary>
    float coolTime;

    Routine? _waiting;

    public void Init() => ShowEffect(false);

    public void OnBtnRide()
    {
        var own = ZonePlayer.OwnCharacter;
        var pause = coolTime == 0 ? 0 : coolTime + PauseSeconds - Clock.Time;
        if (own == null || pause > PauseSeconds - DoubleClickSeconds)
            return;
        HudUtil.Stop(ref _waiting);
        if (pause > 0)
        {
            _waiting = StartRoutine(CoroutineUtil.DelayRoutine(pause, OnBtnRide));
            return;
        }
        if (InventoryManager.instance.GetEquipedItem_mId_BySlot(eEquipSlot.Ride) == 0)
        {
            Toast.Say("UIViehicleMsgNoViehicleItem");
        }
        else if (own.GetLocomotion().IsFlight)
        {
            Toast.Say("UIsystemMsgSkyRoadNoRide");
        }
        else if (!own.isMorph)
        {
            ZonePlayer.Instance.ToggleRide();
            coolTime = Clock.Time;
        }
    }

    public void RefreshRideBtn() => ShowEffect(ZonePlayer.OwnCharacter is { } own && own.IsRide);

    void ShowEffect(bool isShow)
    {
        if (eff_Ani != null)
            eff_Ani.SetActive(isShow);
    }
}

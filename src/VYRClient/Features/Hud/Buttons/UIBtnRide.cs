using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lets the player mount and dismount. The button glows during the ride.</summary>
public sealed class UIBtnRide : Component
{
    const float PauseSeconds = 2;

    public SceneObject? buttonRide, eff_Ani;

    /// <summary><see cref="Clock.Time"/> of the last <see cref="ZonePlayer.ToggleRide"/> by this button; 0 before the first.</summary>
    float coolTime;

    public void Init() => ShowEffect(false);

    public void OnBtnRide()
    {
        var own = ZonePlayer.OwnCharacter;
        var lastToggle = coolTime;
        var isCoolingDown = lastToggle != 0 && Clock.Time - lastToggle < PauseSeconds;
        if (own == null || isCoolingDown)
            return;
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

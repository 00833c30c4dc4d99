/*
 * Installs the player's character with the model of its armor instead of cPC's placeholder, and
 * tells ZonePlayer when a jump animation starts and ends.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Controls the player's own character, whose details, such as equipment, are known from the start.</summary>
public class cMyPC : cPC
{
    public override eCharType GetControlType() => eCharType.MyPC;

    public override void OnInstall()
    {
        _zcc.charInfoState = eCharacterInfoState.Detail;
        base.OnInstall();
    }

    protected override int GetInstallModelId()
    {
        // An equipLookId of 0 selects the base armor. If the chosen item has no data, the
        // placeholder model from cPC is used.
        var lookId = Rules.equipLookId != 0 ? Rules.equipLookId : _zcc.GetBaseItemId(eEquipSlot.Armor);
        return DataManager.Instance.GetItemData(lookId)?.modelId ?? base.GetInstallModelId();
    }

    protected override void OnAniEnter(AniStateDelegate asd, AnimatorStateInfo state)
    {
        UpdateAnimationInfo(asd, state);
        EventManager.Trigger.GetUnitTrigger().OnUnitPcAniEnter(asd.aniType);
        if (asd.aniType == eAniTrigger.Jump)
            ZonePlayer.Instance.SendJump();
    }

    protected override void OnAniExit(AniStateDelegate asd, AnimatorStateInfo state)
    {
        base.OnAniExit(asd, state);
        // Pairs with the SendJump in OnAniEnter.
        if (asd.aniType == eAniTrigger.Jump)
            ZonePlayer.Instance.SendJumpEnd();
    }
}

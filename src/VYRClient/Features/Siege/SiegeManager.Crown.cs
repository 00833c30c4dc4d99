using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The crown: its mark, and the gates that it shuts for its holder.
public partial class SiegeManager
{
    /// <summary>The gates of the castle's ground: the keep's, and the outer one in which the door stands.</summary>
    public const int KeepGate = 1, DoorGate = 2;

    static readonly Vector3 UsualDoorPosition = new(1520, 338, 991);

    public uint OwnerEffectUID { get; set; }

    /// <param name="showMessage">Then also tells the player that the crown cannot leave.</param>
    public bool IsBattleCrownOwner(bool showMessage)
    {
        if (!IsSiegeTimeCurrentZone || Hero?.charGuId != BattleInfo.CrownOwnerCharID)
            return false;
        if (showMessage)
            Toast.Say("UI_Siege_CastleOwnerLogOut");
        return true;
    }

    public void UpdateDisplayPlayer(long zId, VYRVector position)
    {
        if (IsSiegeTimeCurrentZone && GetSiegeInfo(GetCurrentCastleId()) is { } siege)
        {
            siege.updatedCharacter.zId = (int)zId;
            siege.updatedCharacter.position = position;
        }
    }

    /// <summary>The player has entered or left the siege area, or the battle has begun or ended around him.</summary>
    /// <param name="delay">Seconds until names and crown follow.</param>
    public void NotifyChangeAreaType(float delay)
    {
        SetShowSiegeWidgetUI();
        RefreshInfoChangedUserPetShow();
        UpdateDoorCollision();
        if (delay <= 0)
            RefreshInfoChangedUserFlag();
        else
            UI.delayActionProcess.AddSecondDelayAction(delay, RefreshInfoChangedUserFlag);
    }

    /// <summary>Brings names, gates and the crown's mark in line with the battle.</summary>
    public void RefreshInfoChangedUserFlag()
    {
        StopCrownMark();
        if (!ZoneManager.IsInstall)
            return;
        var isBattle = IsSiegeTimeCurrentZone;
        foreach (var character in ZoneManager.Instance.ZCCList)
        {
            var ai = character.GetCharacterAi();
            if (!ai.IsUser() && !ai.IsGuardianActor())
                continue;
            if (character.uiBillboard != null)
                character.uiBillboard.RefreshName(refreshPosition: true);
            var hasCrown = isBattle && ai.charGuId == BattleInfo.CrownOwnerCharID;
            ai.locomotion.SetAuth(KeepGate, !hasCrown);
            ai.locomotion.SetAuth(DoorGate, !hasCrown);
            if (hasCrown)
                character.PlayCrownEffect();
        }
        // They show the names that the billboards have just given.
        Scenes.FindAll<UIWidgetCharacterStatus>().ForEach(static plate => plate.ShowName());
        Scenes.FindAll<CardHudPicking>(inactiveToo: true).ForEach(static row => row.Refresh());
    }

    public void RefreshInfoChangedUserPetShow()
    {
        foreach (var character in ZoneManager.Instance.ZCCList.Where(character => character.GetCharacterAi().IsUser()).ToArray())
            character.CheckSiegePetState();
    }

    public void UpdateDoorCollision()
    {
        if (UIManager.Find<WidgetHudSiege>() is not { } widget)
            return;
        if (widget.IsShow && IsInSiegeArea)
            widget.StartDoorCo();
        else
            widget.EndDoorCo();
    }

    /// <summary>Only the holder of the crown sees the light that bars the door.</summary>
    public void UpdateSiegeEffect()
    {
        if (Hero is not { } hero || GetSiegeInfo(GetCurrentCastleId()) is not { } siege)
            return;
        var hasEndedByItself = siege.DoorEffectId != 0 && EffectObject.GetEffect(siege.DoorEffectId) is null;
        if (hasEndedByItself)
            return;
        ClearSiegeEffect();
        if (hero.charGuId != BattleInfo.CrownOwnerCharID)
            return;

        var row = DataManager.Instance.loaderSiegeWarfare.GetSiegeLocationTable(FirstCastle);
        var position = row is null ? UsualDoorPosition : new Vector3(row.doorPosX, row.doorPosY, row.doorPosZ);
        siege.DoorEffectId = EffectManager.PlayEffect((int)EffectManager.eEffectId.SiegeBlockEffectID, position);
        var door = EffectManager.GetPrefabController(siege.DoorEffectId);
        if (door == null)
            return;
        door.Transform.LocalPosition = position;
        door.Transform.LocalRotation = Quaternion.Identity;
        door.Object.GetOrAddComponent<SiegeDoorTrigger>().RegistSiegeTrigger();
    }

    public void ClearSiegeEffect()
    {
        if (GetSiegeInfo(GetCurrentCastleId()) is not { DoorEffectId: not 0 } siege)
            return;
        var door = EffectManager.GetPrefabController(siege.DoorEffectId);
        if (door != null && door.GetComponent<SiegeDoorTrigger>() is { } trigger)
            EngineObject.DestroyNow(trigger);
        EffectManager.DeleteEffect2(siege.DoorEffectId);
        siege.DoorEffectId = 0;
    }

    void StopCrownMark()
    {
        if (OwnerEffectUID != 0)
            EffectManager.StopEffect(OwnerEffectUID);
        OwnerEffectUID = 0;
    }
}

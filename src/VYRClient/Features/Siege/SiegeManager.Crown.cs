using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The crown of a siege, and the gates that its holder cannot pass.
public partial class SiegeManager
{
    /// <summary>Ids of the castle's inner and outer gate in the navmesh.</summary>
    public const int KeepGate = 1, DoorGate = 2;

    static readonly Vector3 UsualDoorPosition = new(1520, 338, 991);

    public uint OwnerEffectUID { get; set; }

    /// <param name="showMessage">true to also show the crown's holder a message that he cannot leave, false to only check</param>
    public bool IsBattleCrownOwner(bool showMessage)
    {
        if (!IsSiegeTimeCurrentZone || Hero?.charGuId != BattleInfo.CrownOwnerCharID)
            return false;
        if (showMessage)
            Toast.Say("UI_Siege_CastleOwnerLogOut");
        return true;
    }

    /// <summary>Stores the position of the crown's holder, which the map shows.</summary>
    public void UpdateDisplayPlayer(long zId, VYRVector position)
    {
        if (IsSiegeTimeCurrentZone && GetSiegeInfo(GetCurrentCastleId()) is { } siege)
        {
            siege.updatedCharacter.zId = (int)zId;
            siege.updatedCharacter.position = position;
        }
    }

    /// <summary>Updates the siege's widgets, pets, gates, names and the crown's effect.</summary>
    /// <param name="delay">seconds until the names and the crown's effect are updated; 0 to update them at once</param>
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

    /// <summary>Updates name labels, the gates that each character can pass, and the crown's effect.</summary>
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
            // Closes the castle's gates for the crown's holder, and opens them for others.
            ai.locomotion.SetAuth(KeepGate, !hasCrown);
            ai.locomotion.SetAuth(DoorGate, !hasCrown);
            if (hasCrown)
                character.PlayCrownEffect();
        }
        // Updates the status widgets after the RefreshName calls, which can change the shown names.
        Scenes.FindAll<UIWidgetCharacterStatus>().ForEach(static plate => plate.ShowName());
        Scenes.FindAll<CardHudPicking>(inactiveToo: true).ForEach(static row => row.Refresh());
    }

    public void RefreshInfoChangedUserPetShow()
    {
        foreach (var character in ZoneManager.Instance.ZCCList.Where(character => character.GetCharacterAi().IsUser()).ToArray())
            character.CheckSiegePetState();
    }

    /// <summary>Updates which castle gates the player can pass.</summary>
    public void UpdateDoorCollision()
    {
        if (UIManager.Find<WidgetHudSiege>() is not { } widget)
            return;
        if (widget.IsShow && IsInSiegeArea)
            widget.StartDoorCo(); // during the battle, closes the gate until its door is destroyed
        else
            widget.EndDoorCo(); // opens all gates
    }

    /// <summary>Shows a barrier effect at the castle's door if the player has the crown. Otherwise removes the effect.</summary>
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

        // Uses the door's position of the first castle, also at other castles.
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
        var siege = GetSiegeInfo(GetCurrentCastleId());
        if (siege is null || siege.DoorEffectId == 0)
            return;
        var door = EffectManager.GetPrefabController(siege.DoorEffectId);
        // Removes the trigger before the effect's object returns to the pool.
        if (door != null && door.GetComponent<SiegeDoorTrigger>() is { } trigger)
            EngineObject.DestroyNow(trigger);
        // Ends the effect at once, without fading out.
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

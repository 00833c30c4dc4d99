/*
 * Sends the player's actions on objects and mounts, and applies the server's answers to the zone.
 * SC_ObjectAction answers a request: a refusal goes to the object and then to the player, while a
 * success passes through ActOnObject, which shows a progress bar for portals and sets the state of
 * other objects. SC_ZoneObjectUpdate brings an object's new state, with extra steps for fountains
 * and objects that can be held. Both handlers find the object through BehaviorOf.
 */
using VYRShareLib;

namespace VYRClient;

// Messages about actions on mounts and on objects such as doors.
public partial class ZonePacketHandler
{
    const float PortalSeconds = 5;
    const int PortalDungeonKind = 4;

    /// <param name="Id">actor id of an object; for a mount, the id of its item in the bag</param>
    public static void SendObjectAction(int Id, eObjectActionType Activate, eObjectType objectType) =>
        NetworkManager.Instance.SendPacket(new CS_ObjectAction { objectType = objectType, objectId = Id, actionType = Activate });

    [Packet(3057, typeof(SC_ObjectAction))]
    public void Process_SC_OBJECT_ACTION(IPacket packet)
    {
        var recv = (SC_ObjectAction)packet;
        // Looks up objects only, because a mount's id is that of a bag item and could match an
        // unrelated actor.
        var behavior = recv.objectType == eObjectType.Object ? BehaviorOf(recv.objectId) : null;
        if (recv.result != eCommonResult.Success)
        {
            if (behavior != null)
                behavior.OnObjectActionRefused();
            // Gets the first chance to explain the refusal; the general message follows only if it
            // returns false.
            var isShown = ZonePlayer.Instance.ProcessNotSuccessObjectAction(recv.result, recv.objectType, recv.actionType, recv.objectId);
            if (!isShown)
                PacketMsgHandler.ShowMsg(recv);
        }
        else if (recv is { objectType: eObjectType.Ride, actionType: eObjectActionType.Active })
        {
            ZonePlayer.OwnRules?.questEvents?.OnRide();
        }
        else if (behavior != null)
        {
            ActOnObject(behavior, recv.actionType);
        }
    }

    static void ActOnObject(ZoneCharacterBehavior behavior, eObjectActionType action)
    {
        var isPortal = behavior.zoneCharControl.GetCharacterAi().GetNpcType() == eNPCType.Latium_Potal;
        // The portal cases must stand before the general one, which also accepts their actions.
        // Open and Close on a portal still reach SetObjectState, and unlisted actions do nothing.
        switch (action)
        {
            case eObjectActionType.Active when isPortal:
                StepIntoPortal();
                break;
            case eObjectActionType.Deactive or eObjectActionType.Complete when isPortal:
                UIManager.Delete<WidgetHudProgress>();
                break;
            case eObjectActionType.Active or eObjectActionType.Deactive or eObjectActionType.Complete or eObjectActionType.Open or eObjectActionType.Close:
                behavior.SetObjectState(action);
                break;
        }
    }

    static void StepIntoPortal()
    {
        // Checked before the progress bar opens, so a barred player does not wait in vain.
        if (ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().GetStatusEffectList().Exists(BarsPortal))
        {
            Toast.Say("UIPKTBlockedByDebuff");
            return;
        }
        var progress = WidgetHudProgress.ShowUI(eUIProgressType.EnterLatiumDungeon, zId: 0, charId: 0,
            isPlayInteractionMotion: false, isShowEnterMessage: true, isBackgroundGather: false, PortalSeconds);
        if (progress == null)
            return;
        // The dungeon step runs when the progress ends, not when the server accepts the action.
        progress.SetEndProgressFunction(PopupLatiumDungeon.EnterDungeonAfterProgressEnd);
        progress.SetDeactiveProgressFunction(PopupLatiumDungeon.DeactiveProgressing);
    }

    /// <summary>Whether a status effect bars the player from the portal's dungeon.</summary>
    static bool BarsPortal(CharStatusEffect effect)
    {
        // Uses the effect's own row if it is set, otherwise looks it up by id. If neither exists,
        // the pattern below fails and the effect bars nothing.
        var row = effect.statusEffect ?? DataManager.Instance.GetStatusEffect(effect.statusEffectId);
        return row is { statusType: eStatusEffectType.None }
            && row.unitList.Exists(static unit => unit is { type: eStatusEffectUnit.BlockDungeonType, value: PortalDungeonKind });
    }

    [Packet(4033, typeof(SC_ZoneObjectUpdate))]
    public void Process_SC_ZONE_OBJECT_UPDATE(IPacket packet)
    {
        var recv = (SC_ZoneObjectUpdate)packet;
        if (BehaviorOf(recv.zId) is not { } behavior)
            return;
        var rules = behavior.zoneCharControl.GetCharacterAi();
        // For HolyThings, completion stores the battle count and leaves the alliance unchanged.
        if (recv.actionType == eObjectActionType.Complete && rules.GetNpcType() == eNPCType.HolyThings)
            rules.disableBattleCount = recv.disableBattleCount;
        else if (recv.actionType == eObjectActionType.Complete)
            rules.SetAllianceId(recv.allianceId); // the alliance that now holds the object
        if (rules.GetNpcType() == eNPCType.Fountain)
            FountainUpdate(behavior.zoneCharControl, recv.actionType);
        // Comes last, so that the object's rules already hold the new values when its state
        // changes.
        behavior.SetObjectState(recv.actionType);
    }

    /// <summary>Plays the effect for the fountain's grade, and updates the fountain's popup.</summary>
    static void FountainUpdate(ZoneCharacterControl zcc, eObjectActionType actionType)
    {
        // The grade is the distance from FountainGrade0, so FountainGrade0 itself gives 0. Actions
        // outside the range also count as grade 0.
        var grade = actionType is >= eObjectActionType.FountainGrade0 and <= eObjectActionType.FountainGrade5 ? actionType - eObjectActionType.FountainGrade0 : 0;
        if (zcc.GetZoneCharacterBehavior() is { } behavior && behavior.GetBehavior() is ZoneCharacterBehavior_Fountain fountain)
            fountain.PlayEffect(grade);
        // Any type value other than Gold is passed to the popup as Cash.
        if (UIManager.Find<PopupTreviFountain>() is { } popup)
            popup.OnChangeGrade(grade, zcc.GetCharacterAi().GetNpcTypeValue() == (short)eFountainType.Gold ? eFountainType.Gold : eFountainType.Cash);
    }

    /// <summary>
    /// Null if no actor has this id, or if the actor has no behavior.
    /// </summary>
    static ZoneCharacterBehavior? BehaviorOf(int zId) => ZoneManager.Instance.FindCharacterByZid(zId) is { } zcc ? zcc.GetZoneCharacterBehavior() : null;
}

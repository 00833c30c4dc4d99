/*
 * Covers the way into and out of the Colosseum and the solo dungeon. An information request stores
 * the NPC, the reply opens an entry popup, and entering sends a zone move with the stored NPC. The
 * type of the current zone decides which texts and icon apply. Entering any zone resets the
 * progress through Initailze, and OnUpdate drives the countdown to the next wave.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Enters the Colosseum and the solo dungeon, and shows their progress.</summary>
public partial class ColosseumManager : iContents
{
    /// <summary>
    /// The order of the members matters: states are compared as ranges, for example WaveStart to
    /// WaitNextWave for the waves and ResultSuccess onwards for results. A new member has to go
    /// where these comparisons stay true.
    /// </summary>
    public enum eColosseumState
    {
        None, Enter, Ready, ReadyDoorOpen, ReadyDoorClose, BattleStart, WaveStart, WavePlaying, WaveEnd, WaitNextWave, ResultSuccess, ResultFail,
    }

    public enum eColosseumZoneType { None, Normal, Solo }

    const int WaitingRoomArea = 1100;
    const float NoticeSeconds = 3;

    /// <summary>
    /// Set by both information requests and read on entry, so one of them has to come before
    /// EnterToColosseum.
    /// </summary>
    int npcZid;

    public static ColosseumManager instance => ContentsManager.Get<ColosseumManager>(eContentsType.Collosseum)!;

    public static bool IsSolo => GetColosseumZoneType() == eColosseumZoneType.Solo;
    public static bool IsOpenColosseum => WebEventManager.instance.IsZoneEventByType(eEventType.ColosseumEnter);

    public static string Icon => IsSolo ? "common_icon_Dungeon" : "common_icon_colosseum";

    public static string ExitTitle => IsSolo ? "EventSoloDungeon_OffPopupTitle" : "Colosseum_OffPopupTitle";

    public static eColosseumZoneType GetColosseumZoneType() => DungeonUtil.CurrentZone?.GetDungeonType() switch
    {
        InstanceSettingData.eDungeonType.ColosseumDungeon => eColosseumZoneType.Normal,
        InstanceSettingData.eDungeonType.SoloEvent => eColosseumZoneType.Solo,
        _ => eColosseumZoneType.None,
    };

    /// <summary>
    /// False when the player has no character yet or stands where there is no area data.
    /// </summary>
    public static bool IsUserInWatingRoom() =>
        ZonePlayer.OwnCharacter is { } own && ZoneCharacterControl.GetAreaData(own.Transform.Position) is { areaId: WaitingRoomArea };

    public static string MakeEnteranceTimeText(ColosseumEventInfo info) => Localization.Format("Colosseum_OpenTimeText", info.startHour, info.startMin);

    /// <summary>Text for the debug overlay. Always empty, because this manager keeps no log.</summary>
    public string MakeDebugText() => "";

    public void OnZoneEnter() => Initailze();

    public void Initailze()
    {
        // Without this reset, the result of the last run would make ChangeState ignore the whole
        // next run.
        CurrentState = eColosseumState.None;
        nextWaveStartTime = 0;
        lastCountDown = -1;
        WidgetColosseum.Close();
    }

    public void RequestColosseumInfo(int npcZId)
    {
        npcZid = npcZId;
        ZonePacketHandler.RequestColosseumInfo();
    }

    public void RequestSoloInstanceDungeonInfo(int npcZId)
    {
        npcZid = npcZId;
        ZonePacketHandler.RequestSoloInstanceDungeonInfo(npcZId);
    }

    public void OnRecieveColosseumInfo(SC_ZoneColosseumInfo reply)
    {
        // A failed reply, or one without dungeon information, opens nothing. The solo reply
        // differs: its popup opens in either case and receives the result.
        if (reply is { result: eCommonResult.Success, colosseumDungeonInfo: { } info })
            PopupColosseumEnter.Show(info.zoneId, MakeEnteranceTimeText(info));
    }

    public void OnRecieveSoloInstanceDungeonInfo(SC_ZoneoloInstDungeonInfo reply) => PopupSoloDungeonEnter.Show(reply.enterZoneId, reply.result);

    public void EnterToColosseum() => ZoneUtil.SendZoneMove(eZoneMoveType.NpcInZone, npcZid);
    // Sends the same request as EnterToColosseum, because the NPC in the request determines the destination.
    public void EnterToSoloDungeon() => EnterToColosseum();

    public void ShowColosseumEnteranceMessage(ZoneEventInfo opening)
    {
        // Players already inside the Colosseum or the solo dungeon get neither the message nor the
        // widget.
        if (GetColosseumZoneType() != eColosseumZoneType.None)
            return;
        // Only the message depends on a fresh start; the widget below opens for an event that is
        // already running, too.
        if (WebEventManager.HasJustBegun(opening))
            ChatManager.Instance.AddPopupHudMessageBoxWith(Localization.Get("Colosseum_Open_Msg"), Localization.Get("Colosseum_OpenNPC_Msg"), NoticeSeconds);
        WidgetColosseum.Open();
    }

    public string GetExitMessageByPortal()
    {
        if (IsSolo)
            return ConfirmDialog.TwoLines("EventSoloDungeon_OffPopupDesc", "EventSoloDungeon_EnterPopupWarning");
        // True from ReadyDoorOpen onwards, results included. None, Enter and Ready still get the
        // milder text.
        var hasBegun = CurrentState > eColosseumState.Ready;
        return ConfirmDialog.TwoLines("Colosseum_OffPopupDesc", hasBegun ? "Colosseum_EnterPopupWarning2" : "Colosseum_EnterPopupWarning");
    }

    public void AskToLeave() => ConfirmDialog.Ask(ExitTitle, GetExitMessageByPortal(), static () => ZoneUtil.SendZoneLeave(eZoneChangeType.None));

    public override void OnZoneEnter(SC_ZoneEnter news) => OnZoneEnter();

    public override void OnUpdate() => UpdateNextWaveMessage();
}

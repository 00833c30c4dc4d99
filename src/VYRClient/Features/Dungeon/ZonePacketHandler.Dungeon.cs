/*
 * Handles server messages about dungeons and zone events by passing their data to the managers,
 * then updating the widgets and windows that show it. Handlers store the new data before they
 * refresh anything, because the dungeon window rebuilds its list from DungeonManager. Zone event
 * notices are announced by type and then also go to MarkOnRadar, which keeps the radar marks in
 * step. Two static helpers work the other way: one raises a client event and one sends a
 * matchmaking request.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Messages about time limits, tickets and matchmaking of dungeons, and notices of zone events.
public partial class ZonePacketHandler
{
    const float ManorBossSeconds = 5;
    const int ZoneScoreCount = 9;

    /// <summary>Raises the client's event for entering a dungeon, if the current zone is an instance.</summary>
    public static void IsInstanceDungeonEnter()
    {
        // Without zone data, or outside an instance, no event is raised.
        if (SceneLoader.Instance.GetZoneData() is { } zone && zone.IsInstanceDungeon())
            EventManager.UnitPlayerDungeonEnter((int)zone.GetDungeonType());
    }

    public static void SendIndunMatching(int zoneId, int raidId) => NetworkManager.Instance.SendPacket(new CS_DungeonMatch { zoneId = zoneId, raidId = raidId });

    [Packet(4111, typeof(SC_Zone_TimeLimit_List))]
    public void Process_SC_ZONE_TIMELIMIT_LIST(IPacket packet)
    {
        if (((SC_Zone_TimeLimit_List)packet).timeLimitZoneList is not { } list)
            return;
        // The times are stored first, since the steps after it work with the new list. The window
        // comes last and builds its cards from it.
        DungeonManager.Instance.SetTimeLimitZoneList(list);
        DungeonManager.Instance.RefreshInDungeon();
        DungeonManager.Instance.OpenAwaitedEnterPopup();
        RefreshDungeonWindow();
    }

    [Packet(4109, typeof(SC_Zone_TimeLimit_Buy))]
    public void Process_SC_ZONE_TIMELIMIT_BUY(IPacket packet)
    {
        if (!Succeeded(packet, out SC_Zone_TimeLimit_Buy recv))
            return;
        DungeonManager.Instance.OnTimeLimitTimeBuy(recv.timeLimitZone);
        // Rebuilds the cards, so a card held from before the purchase may now show another
        // dungeon. WindowDungeon.Buy therefore searches for its card again by zone.
        RefreshDungeonWindow();
    }

    [Packet(11500, typeof(SC_UserTicket_Update))]
    public void Process_SC_USER_TICKET_UPDATE(IPacket packet)
    {
        // A message of type None without tickets changes nothing. The recovery count keeps only
        // the low 16 bits of the value, so 40000 would be stored as -25536 and no overflow is
        // raised.
        var recv = (SC_UserTicket_Update)packet;
        // Stores all of the player's tickets if currencyType is None.
        if (recv is { currencyType: eCurrencyType.None, userTicket: { } tickets })
            DungeonManager.Instance.SetMyTicket(tickets);
        else if (recv.currencyType == eCurrencyType.ChaoRecovery)
            DungeonManager.Instance.myTicket.chaoRecoveryCount = unchecked((short)recv.value);
    }

    /// <summary>
    /// The outcome of the check is not used, because a successful request needs no further step
    /// here. The waiting state arrives in its own message.
    /// </summary>
    [Packet(8201, typeof(SC_DungeonMatch))]
    public void Process_SC_DUNGEON_MATCH(IPacket packet) => Succeeded(packet);

    [Packet(8205, typeof(SC_Dungeon_Match_Wait))]
    public void Process_SC_DUNGEON_MATCH_WAIT(IPacket packet)
    {
        var recv = (SC_Dungeon_Match_Wait)packet;
        // Failures are also logged, and only a successful reply changes the party's waiting state.
        if (recv.commonResult != eCommonResult.Success)
            VYRLog.Warn($"SC_DUNGEON_MATCH_WAIT {recv.commonResult}");
        if (Succeeded(recv))
            PartyManager.Instance.SettingMatchWait(recv);
    }

    [Packet(5003, typeof(SC_BattlePoint))]
    public void Process_SC_BATTLE_POINT(IPacket packet)
    {
        // The zone is tested first because Open would otherwise bring up the kill counter outside
        // party dungeons.
        if (DungeonManager.Instance.IsPartyDungeonZoneCurrentZone()
            && UIManager.Open<WidgetPartyDungeonMonsterKill>() is { } counter)
            counter.UpdateRemainMonsterCount(((SC_BattlePoint)packet).remainTargetCount);
    }

    [Packet(4043, typeof(SC_ZoneScore))]
    public void Process_SC_ZONE_SCORE(IPacket packet)
    {
        // A missing list, or one with another number of scores, is ignored. The widget gets a copy
        // of the scores.
        if (((SC_ZoneScore)packet).scoreArray is { Count: ZoneScoreCount } scores)
            WidgetZoneScore.Show([.. scores]);
    }

    [Packet(4053, typeof(SC_ZoneEventNotify))]
    public void Process_SC_ZONE_EVENT_NOTIFY(IPacket packet)
    {
        var recv = (SC_ZoneEventNotify)packet;
        var manor = ManorManager.instance;
        // A guardian's spawn notice also reports its destruction, so charState picks the case.
        // Notices that match no case are not announced, but they still reach MarkOnRadar.
        switch (recv.notifyType)
        {
            case eZoneEventNotify.ManorGuardianSpawn when recv.charState == eCharacterState.Dead:
                Announce("UIManor_HolyDestruction", "UIManor_HolyDestructionMsg");
                manor.OnDispawnManorGuardian(recv.charId);
                break;
            case eZoneEventNotify.ManorGuardianSpawn when recv.charState == eCharacterState.Alive:
                Announce("UIManor_HolyProduce", "UIManor_HolyProduceMsg");
                manor.OnSpawnManorGuardian(recv.charId, (System.Numerics.Vector3)recv.position);
                break;
            case eZoneEventNotify.ManorGuardianOccupation:
                Announce("UIManor_HolyOccupation", "UIManor_HolyOccupationMsg", recv.guildName);
                manor.OnDidOccupateManorGuardian();
                break;
            // The condition limits only the boss widget. A living boss is marked on the radar even
            // when the player is outside the manor zone.
            case eZoneEventNotify.ManorBossSpawn when manor.isInManorZone:
                WidgetHudManorBoss.Show(recv.charId, ManorBossSeconds);
                break;
            case eZoneEventNotify.HunterEventStart:
                ChatManager.Instance.AddPopupHudMessageBoxBoss(Localization.Get("UIEventHuntingStartInfo"), text: "");
                break;
            case eZoneEventNotify.ManorBossDead:
                Announce("UIManor_BossKill", "UIManor_BossKillMsg", recv.guildName, DungeonUtil.NameOf(recv.charId));
                break;
        }
        MarkOnRadar(recv);

        static void Announce(string titleKey, string textKey, params object?[] values) =>
            PopupHudMessageBoxBoss.ShowManorMessege(Localization.Get(titleKey), Localization.Format(textKey, values));
    }

    /// <summary>Marks a manor's guardian and boss on the radar until they die.</summary>
    static void MarkOnRadar(SC_ZoneEventNotify news)
    {
        if (UIManager.Find<WidgetHudRadar>() is not { } radar)
            return;
        // Adding a mark needs one of the two spawn notices, whereas removing one needs only the
        // Dead state, whatever the notice type. Both use zId, so a mark is removed by the same id
        // that added it.
        if (news is { notifyType: eZoneEventNotify.ManorGuardianSpawn or eZoneEventNotify.ManorBossSpawn, charState: eCharacterState.Alive })
            radar.AddManorScrambleBossDirectionMark(news.zId, (System.Numerics.Vector3)news.position);
        else if (news.charState == eCharacterState.Dead)
            radar.SubManorScrambleBossDirectionMark(news.zId);
    }

    static void RefreshDungeonWindow()
    {
        // A window that is not shown needs no refresh, because it requests and lists the dungeons
        // again when it is next opened.
        if (UIManager.Shown<WindowDungeon>() is { } window)
            window.RefreshUI();
    }
}

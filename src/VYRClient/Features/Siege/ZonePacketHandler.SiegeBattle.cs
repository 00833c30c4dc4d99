using Engine;
using VYRShareLib;

namespace VYRClient;

// Messages about the battle for a castle: teams, factions, crown and result.
public partial class ZonePacketHandler
{
    const int SecondsUntilSidesChange = 5;

    /// <summary>Last message about the crown's holder that arrived before the list of teams.</summary>
    SC_SiegeChangeTeamNotify? _savedTeamNotifyMsg;

    int _savedCastleId;

    public static void Send_CS_SIEGE_GUILD_LIST() => NetworkManager.Instance.SendPacket(new CS_SiegeGuildList());

    public static void Send_CS_SIEGE_FACTION_INFO() => NetworkManager.Instance.SendPacket(new CS_SiegeFactionInfo());

    public static void Send_CS_SIEGE_FACTION_CHANGE(int castleId, Dictionary<long, bool> choice) =>
        NetworkManager.Instance.SendPacket(new CS_SiegeFactionChange { castleId = castleId, lstOurFaction = new(choice) });

    [Packet(11057, typeof(SC_SiegeGuildList))]
    public void Process_SC_SIEGE_GUILD_LIST(IPacket packet)
    {
        if (!Succeeded(packet, out SC_SiegeGuildList recv))
            return;
        // Clears MySiegeMajorGuild, which is set again below if the player's guild is fighting.
        new SiegeGuild().CopyTo(Sieges.MySiegeMajorGuild);
        Sieges.MyEnterCastleID = 0;
        Sieges.BattleInfo.MyTeamType = eSiegeTeamType.NeutralTeam;
        foreach (var (castleId, teams) in recv.siegeEnterGuildListDic.Where(castle => castle.Value is not null))
        {
            // Stores the player's team, which the next two calls need.
            Sieges.UpdateMyTeamSetting(castleId, teams);
            Sieges.SetEnterGuildList(castleId, teams);
            Sieges.UpdateBattleTeamSetting(castleId);
        }
        Sieges.RefreshInfoChangedUserFlag(); // updates name labels, passable gates and the crown's effect
        // Handles a message about the crown that arrived before the teams were known.
        if (_savedTeamNotifyMsg is { } waiting)
            Recv_ProcessSiegeCrownNotify(waiting, _savedCastleId);
        _savedTeamNotifyMsg = null;
        _savedCastleId = 0;

        if (!Sieges.TimeInfo.IsBattleTime || Sieges.GetAttendGuildDic(Sieges.MyEnterCastleID) is not { } guilds)
            return;
        if (!guilds.TryGetValue(Sieges.GetMyGuildID(), out var mine) || !guilds.TryGetValue(mine.masterGuildID, out var master))
            return;
        master.CopyTo(Sieges.MySiegeMajorGuild);
        Sieges.MySiegeMajorGuild.type = Sieges.IsSiegeOwnerGuild(master.guildID) ? eSiegeTeamType.DefenseTeam : eSiegeTeamType.OffenseTeam;
    }

    [Packet(11059, typeof(SC_SiegeFactionInfo))]
    public void Process_SC_SIEGE_FACTION_INFO(IPacket packet)
    {
        if (Succeeded(packet, out SC_SiegeFactionInfo recv) && recv.factionInfo?.factionDict is { } choice)
            Sieges.SetGuildFactions(recv.castleId, choice);
    }

    [Packet(11061, typeof(SC_SiegeFactionChange))]
    public void Process_SC_SIEGE_FACTION_CHANGE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_SiegeFactionChange recv))
            return;
        Sieges.SetGuildFactions(recv.castleId, recv.lstOurFaction);
        Toast.Say("UI_Siege_GuildAttInfoMessage1");
    }

    [Packet(11081, typeof(SC_SiegeChangeTeamNotify))]
    public void Process_SIEGE_CHANGETEAM_NOTIFY(IPacket packet)
    {
        var recv = (SC_SiegeChangeTeamNotify)packet;
        Sieges.BattleInfo.CrownOwnerCharID = recv.crownOwnerCharGuId;
        var castleId = Sieges.GetCurrentCastleId();
        // Saves the message if the guilds' teams are still unknown. Process_SC_SIEGE_GUILD_LIST handles it later.
        if (Sieges.BattleInfo.IsNotInitGuildFaction)
        {
            _savedTeamNotifyMsg = recv;
            _savedCastleId = castleId;
        }
        else
        {
            Recv_ProcessSiegeCrownNotify(recv, castleId);
        }
    }

    /// <summary>Announces the crown's new holder, or updates which team attacks and which defends.</summary>
    public void Recv_ProcessSiegeCrownNotify(SC_SiegeChangeTeamNotify notice, int castleId)
    {
        var previous = Sieges.BattleInfo.CrownOwnerGuildID;
        Sieges.BattleInfo.CrownOwnerGuildID = notice.crownOwnerGuildId;
        if (!notice.isMessage)
            ChangeSiegeSides(notice, castleId);
        else if (Sieges.IsSiegeTimeCurrentZone)
            AnnounceCrown(notice, castleId, previous);
        Sieges.RefreshSiegePopupUI();
    }

    [Packet(11085, typeof(SC_SiegeMessageNotifyCmd))]
    public void Process_SIEGE_MESSAGE_NOTIFY_CMD(IPacket packet)
    {
        if (((SC_SiegeMessageNotifyCmd)packet).messageType == eSiegeMessageType.CrownWinWarnning)
            ShowSiegeNotice(Localization.Get("UI_Siege_VictoryMessage2"));
    }

    [Packet(11099, typeof(SC_CastleOwnerPosition))]
    public void Process_SIEGE_OWNER_POSITION(IPacket packet)
    {
        var recv = (SC_CastleOwnerPosition)packet;
        Sieges.UpdateDisplayPlayer(recv.zId, recv.pos);
    }

    [Packet(11077, typeof(SC_SiegeWarfareResult))]
    public void Process_SIEGE_RESULT(IPacket packet)
    {
        var recv = (SC_SiegeWarfareResult)packet;
        SiegeManager.ShowSiegeResultUI(recv.crownOwnerGuildId, recv.resultList);
    }

    static void ChangeSiegeSides(SC_SiegeChangeTeamNotify notice, int castleId)
    {
        Sieges.BattleInfo.CrownOwnerCharID = notice.crownOwnerCharGuId;
        Sieges.SetEnterGuildTeam(castleId, notice.aTeamType, notice.bTeamType);
        Sieges.UpdateBattleTeamSetting(castleId);
        // Refreshes the characters' names if no battle is running. Otherwise the reply to Send_CS_SIEGE_FACTION_INFO does this.
        if (!Sieges.IsBesieged(Sieges.MyEnterCastleID))
            Sieges.RefreshInfoChangedUserFlag();
        else if (ZoneManager.Instance.GetCurrentZoneSettingData()?.GetSiegeWareTable()?.Id == castleId)
            Send_CS_SIEGE_FACTION_INFO();
        // Refreshes the crown's widget. With bSet false, the countdown continues and remainTimeMs is ignored.
        Recv_OnBattleSiegeCrownTime(remainTimeMs: 0, bSet: false);
        Sieges.UpdateSiegeEffect();
    }

    static void AnnounceCrown(SC_SiegeChangeTeamNotify notice, int castleId, long previousGuildId)
    {
        if (Sieges.GetAttendGuildDic(castleId) is not { } guilds || DataManager.Instance.GetCastleWarfareTable(castleId) is null)
            return;
        if (guilds.TryGetValue(notice.crownOwnerGuildId, out var guild))
        {
            // Checks whether the team's leading guild held the crown before. If so, the new holder is not announced.
            var comesFromLeader = previousGuildId == guild.masterGuildID;
            if (notice.crownOwnerCharGuId != 0 && !comesFromLeader && !string.IsNullOrEmpty(guild.guildName))
                ShowSiegeNotice(Localization.Format("UI_Siege_OwnerChangeMessage1", guild.guildName));
        }
        else if (notice.crownOwnerGuildId == 0)
        {
            ShowSiegeNotice(Localization.Format("UI_Siege_Owner_reset", SiegeManager.GetCastleName(castleId)));
        }
        if (ZonePlayer.Instance.PCAreaPKType != eAreaPKType.SaftyArea && notice.crownOwnerGuildId != Sieges.GetMyGuildID())
            Toast.Say("UI_Siege_owner_change_Teleport", SecondsUntilSidesChange);
    }
}

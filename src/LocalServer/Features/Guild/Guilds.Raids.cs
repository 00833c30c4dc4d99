using VYRShareLib;

namespace LocalServer;

// Opens and ends guild raids. The zone itself is run by Dungeon/GuildRaidRun.
public sealed partial class Guilds
{
    const int RaidMasterLevel = 40;

    /// <summary>Raised when a raid was opened, after raidZoneId and raidOpenDate were set and sent to the members.</summary>
    public event Action<SavedGuild>? RaidOpened;

    /// <summary>Opens a raid without any checks or cost.</summary>
    public void OpenRaid(SavedGuild guild, int zoneId)
    {
        guild.Record.raidZoneId = zoneId;
        guild.Record.raidOpenDate = _server.Clock.LocalNow;
        SaveAndSendRaid(guild, eGuildCommand.GuildRaidOpen, zoneId);
        // Sends a notification badge to the online members, except the guild master, who has opened the raid himself.
        foreach (var member in Online(guild).Where(member => member.Id != guild.Record.masterCharGuId))
            member.Announce(eZoneContentsNotifyType.Guild, count: 1);
        RaidOpened?.Invoke(guild);
    }

    /// <summary>Ends the open raid. Only a won raid counts towards the weekly limit.</summary>
    public void EndRaid(SavedGuild guild, bool isWon)
    {
        var record = guild.Record;
        var zoneId = record.raidZoneId;
        if (zoneId == 0)
            return;
        record.raidZoneId = 0;
        if (isWon)
        {
            record.weeklyRaid = (short)Math.Max(0, record.weeklyRaid - 1);
            record.guildRaidDate = _server.Clock.LocalNow;
        }
        SaveAndSendRaid(guild, isWon ? eGuildCommand.GuildRaidComplete : eGuildCommand.GuildRaidFail, zoneId);
    }

    internal eCommonResult OpenRaid(GuildCommand order)
    {
        var player = order.Player;
        var record = order.Guild.Record;
        if (!order.Member.IsMaster())
            return eCommonResult.CanGuildRaidCreatedGuildMaster;
        if (Tables.GetGuildRaidDataByZoneId(order.Request.arg1) is not { } raid)
            return eCommonResult.InvalidGuildRaidData;
        if (player.Character.Info.level < RaidMasterLevel)
            return eCommonResult.LimitLevel;
        if (record.level < raid.guildLevel)
            return eCommonResult.NotEnouthGuildLevel;
        if (record.weeklyRaid <= 0)
            return eCommonResult.WeekGuildRaidOnGoing;
        if (record.raidZoneId != 0)
            return eCommonResult.AnotherGuildRaidProcess;
        if (raid.materialItemID != 0)
        {
            var payment = Goods.Take(player, raid.materialItemID, raid.materialItemCount);
            if (payment != eCommonResult.Success)
                return payment;
        }
        OpenRaid(order.Guild, raid.raidZoneID);
        return eCommonResult.Success;
    }

    void SaveAndSendRaid(SavedGuild guild, eGuildCommand what, int zoneId)
    {
        Save(guild);
        Tell(guild, new SC_Guild_Raid_Info { cmd = what, guild = Describe(guild), raidZoneId = zoneId });
    }
}

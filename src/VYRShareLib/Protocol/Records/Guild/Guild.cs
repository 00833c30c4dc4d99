namespace VYRShareLib;

/// <summary>A guild, with everything that its members may see.</summary>
[WireRecord(44)]
public partial class Guild
{
    [Wire(1)] public virtual long id { get; set; }
    [Wire(2)] public virtual string? name { get; set; }
    [Wire(3)] public virtual int status { get; set; }
    [Wire(4)] public virtual int level { get; set; }
    [Wire(5)] public virtual long emblemId { get; set; } // row of the emblem table
    [Wire(6)] public virtual byte joinAcceptType { get; set; } // 1 accepts every application
    [Wire(7)] public virtual long contributePoint { get; set; } // gathered since the guild was founded
    [Wire(9)] public virtual int memberCount { get; set; }
    [Wire(10)] public virtual string? masterName { get; set; }
    [Wire(11)] public virtual long masterCharGuId { get; set; }
    [Wire(12)] public virtual string? introduce { get; set; }
    [Wire(13)] public virtual string? notice { get; set; }
    [Wire(15)] public virtual int manorEntryId { get; set; } // manor that the guild fights for next, 0 for none
    [Wire(16)] public virtual long deliveryPoint { get; set; } // goods delivered for manors
    [Wire(17)] public virtual int manorTitle { get; set; }
    [Wire(18)] public virtual int rank { get; set; } // in the guild ranking, 0 for none
    [Wire(19)] public virtual short taxRate1 { get; set; }
    [Wire(20)] public virtual short taxRate2 { get; set; }
    [Wire(21)] public virtual short taxRate3 { get; set; }
    [Wire(22)] public virtual short taxRate4 { get; set; }
    [Wire(23)] public virtual short taxRate5 { get; set; }
    [Wire(24)] public virtual short weeklyRaid { get; set; } // raids that the guild may still clear this week
    [Wire(25)] public virtual DateTime guildRaidDate { get; set; }
    [Wire(26)] public virtual short allianceCount { get; set; }
    [Wire(27)] public virtual short hostileCount { get; set; }
    [Wire(28)] public virtual DateTime raidOpenDate { get; set; }
    [Wire(29)] public virtual int raidZoneId { get; set; }
    [Wire(30)] public virtual int raidZoneKey { get; set; }
    [Wire(31)] public virtual int raidServerId { get; set; }
    [Wire(32)] public virtual int biddingCastleId { get; set; }
    [Wire(33)] public virtual int biddingAllianceCastleId { get; set; }
    [Wire(34)] public virtual string? biddingGuildName { get; set; }
    [Wire(35)] public virtual int ownerCastleId { get; set; }
    [Wire(36)] public virtual long castleTaxCash { get; set; }
    [Wire(37)] public virtual long castleTaxGold { get; set; }
    [Wire(38)] public virtual DateTime castleTaxDistDate { get; set; }
    [Wire(39)] public virtual long castleTaxAccumDistCash { get; set; }
    [Wire(40)] public virtual long castleTaxAccumDistGold { get; set; }
    [Wire(41)] public virtual long masterGuildId { get; set; } // leading guild of the union of guilds, 0 without one
    [Wire(45)] public virtual int lastAttendCount { get; set; } // members who attended yesterday; decides today's reward
    [Wire(46)] public virtual int attendCount { get; set; } // members who attended today
    [Wire(60)] public virtual Manor? manorInfo { get; set; } // manor that the guild owns
    public virtual GuildLevelData? levelData { get; set; } // row of the guild's level, looked up on arrival

    /// <summary>Copies all values except the bid for a castle.</summary>
    public virtual void CopyToGuild(Guild copy)
    {
        copy.id = id;
        copy.name = name;
        copy.level = level;
        copy.status = status;
        copy.emblemId = emblemId;
        copy.joinAcceptType = joinAcceptType;
        copy.contributePoint = contributePoint;
        copy.memberCount = memberCount;
        copy.masterName = masterName;
        copy.masterCharGuId = masterCharGuId;
        copy.introduce = introduce;
        copy.notice = notice;
        copy.manorEntryId = manorEntryId;
        copy.manorInfo = manorInfo;
        copy.manorTitle = manorTitle;
        copy.deliveryPoint = deliveryPoint;
        copy.rank = rank;
        copy.taxRate1 = taxRate1;
        copy.taxRate2 = taxRate2;
        copy.taxRate3 = taxRate3;
        copy.taxRate4 = taxRate4;
        copy.taxRate5 = taxRate5;
        copy.weeklyRaid = weeklyRaid;
        copy.allianceCount = allianceCount;
        copy.hostileCount = hostileCount;
        copy.guildRaidDate = guildRaidDate;
        copy.raidOpenDate = raidOpenDate;
        copy.raidZoneId = raidZoneId;
        copy.raidZoneKey = raidZoneKey;
        copy.raidServerId = raidServerId;
        copy.ownerCastleId = ownerCastleId;
        copy.castleTaxCash = castleTaxCash;
        copy.castleTaxGold = castleTaxGold;
        copy.castleTaxAccumDistCash = castleTaxAccumDistCash;
        copy.castleTaxAccumDistGold = castleTaxAccumDistGold;
        copy.castleTaxDistDate = castleTaxDistDate;
        copy.masterGuildId = masterGuildId;
        copy.levelData = levelData;
        copy.lastAttendCount = lastAttendCount;
        copy.attendCount = attendCount;
    }
}

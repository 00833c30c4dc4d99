using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a guild's share of the tax, and how much it has received so far.</summary>
public class CardSiegeAllianceTaxStatus : UIReuseCard
{
    long _guildId, _totalCash, _totalGold;
    string? _guildName, _guildMasterName;
    eSiegeDistType _type = eSiegeDistType.Max;

    /// <summary>Number of guilds that share the tax: the castle's owner and its allies.</summary>
    public static int TotalGuildCount => UISiegeManage_UnionDistribution.TotalGuildCount;

    public Action<CardSiegeAllianceTaxStatus, int>? EventUpdateData { get; set; }

    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);

    public void SetDataInfo(long guildId, string? guildName, string? masterName, long cash, long gold, eSiegeDistType type)
    {
        _guildId = guildId;
        _guildName = guildName;
        _guildMasterName = masterName;
        _totalCash = cash;
        _totalGold = gold;
        _type = type;
    }

    public long GetDistValue(long amount, bool isOwner) => TaxShares.OfGuild(_type, amount, isOwner, TotalGuildCount);

    public override void Refresh()
    {
        var sieges = SiegeManager.instance;
        SetLabel("lbl_disguildname", _guildName);
        SetLabel("lbl_dismastername", _guildMasterName);
        // Shows the guild's share of the undistributed tax.
        if (sieges.GetCastleInfo(sieges.OurCastleID) is { } castle)
        {
            SetLabel("lbl_discache", $"{GetDistValue(castle.accumCash, sieges.IsSiegeOwnerGuild(_guildId)):N0}");
            SetLabel("lbl_disgold", $"{GetDistValue(castle.accumGold, sieges.IsSiegeOwnerGuild(_guildId)):N0}");
        }
        // Shows the total that the guild has received so far.
        SetLabel("lbl_distcache", $"{_totalCash:N0}");
        SetLabel("lbl_distgold", $"{_totalGold:N0}");
    }
}

/*
 * Draws one row of the list on the member tax page. SetData hands the row's index to the page's
 * handler, which calls SetDataInfo and then Refresh. Refresh needs that order, because it reads
 * the copied member and computes the shares from the stored rule and contribution sum.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a member's part of the guild's tax, and how much he has received so far.</summary>
public class CardSiegeTaxStatus : UIReuseCard
{
    readonly GuildMember _member = new();
    long _totalConstribution;
    eSiegeDistType _type = eSiegeDistType.Max;

    public Action<CardSiegeTaxStatus, int>? EventUpdateData { get; set; }

    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);

    public void SetDataInfo(GuildMember member, eSiegeDistType type, long totalContribution)
    {
        _member.Copy(member);
        _type = type;
        _totalConstribution = totalContribution;
    }

    /// <summary>
    /// The rule stays Max until the player selects one, and TaxShares then receives Max.
    /// </summary>
    public long GetDistValue(long amount, GuildMember member) =>
        TaxShares.OfMember(_type, amount, member, GuildManager.instance.MyGuildMemberList.Count, _totalConstribution);

    public override void Refresh()
    {
        var guild = GuildManager.instance.MyGuild;
        SetLabel("lbl_taxstatusrank", GuildUtil.GetGuildMemberPositionName((eGuildMemberPosition)_member.memberRank));
        SetLabel("lbl_taxstatusname", _member.charName);
        SetLabel("lbl_taxstatusconst", $"{_member.weekContribute:N0}");
        SetLabel("lbl_taxstatuscache", $"{GetDistValue(guild?.castleTaxCash ?? 0, _member):N0}");
        SetLabel("lbl_taxstatusgold", $"{GetDistValue(guild?.castleTaxGold ?? 0, _member):N0}");
        // Without a guild, shows 0 even if the copied member still holds received amounts.
        SetLabel("lbl_taxstatustcache", $"{(guild is null ? 0 : _member.accumDistCash):N0}");
        SetLabel("lbl_taxstatustgold", $"{(guild is null ? 0 : _member.accumDistGold):N0}");
    }
}

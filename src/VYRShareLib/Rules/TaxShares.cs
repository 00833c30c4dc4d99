namespace VYRShareLib;

/// <summary>Splits the tax of a castle. When it is split by grade, the remainder of rounding is paid to nobody.</summary>
public static class TaxShares
{
    const double OwnersPart = 0.6;

    /// <summary>Returns a member's part of the guild's tax.</summary>
    public static long OfMember(eSiegeDistType type, long amount, GuildMember member, int members, long totalContribution)
    {
        var isMaster = member.memberRank == (int)eGuildMemberPosition.Master;
        return type switch
        {
            // Without contributions, only the sole member of a guild gets the tax.
            eSiegeDistType.Dist_Grade when totalContribution < 1 => members < 2 ? amount : 0,
            // The member's part of all contributions, cut to four decimal places by the division. Round only removes the error of 0.0001.
            eSiegeDistType.Dist_Grade => (long)(amount * Math.Round(member.weekContribute * 10000L / totalContribution * 0.0001, 4)),
            _ => MonopolyOrUniform(type, amount, isMaster, members),
        };
    }

    /// <summary>Returns a guild's part of the castle's tax.</summary>
    /// <param name="guilds">Number of guilds: the owner and its allies.</param>
    public static long OfGuild(eSiegeDistType type, long amount, bool isOwner, int guilds) => type switch
    {
        eSiegeDistType.Dist_Grade when guilds < 2 => isOwner ? amount : 0,
        eSiegeDistType.Dist_Grade when isOwner => (long)(amount * OwnersPart),
        eSiegeDistType.Dist_Grade => (long)((amount - amount * OwnersPart) / (guilds - 1)),
        _ => MonopolyOrUniform(type, amount, isOwner, guilds),
    };

    static long MonopolyOrUniform(eSiegeDistType type, long amount, bool isHead, int count) => type switch
    {
        eSiegeDistType.Dist_ByMonopoly when isHead => amount,
        eSiegeDistType.Dist_Uniform when count > 0 => amount / count + (isHead ? amount % count : 0),
        _ => 0,
    };
}

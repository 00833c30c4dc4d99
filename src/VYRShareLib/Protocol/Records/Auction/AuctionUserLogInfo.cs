/*
 * Identifies the player behind an auction log entry by account, login, session and character, as
 * plain data. Its strings are null until they are set.
 */
namespace VYRShareLib;

/// <summary>The player in a log entry of the auction house.</summary>
[WireRecord(12)]
public partial class AuctionUserLogInfo
{
    [Wire(1)] public virtual long uId { get; set; }
    [Wire(2)] public virtual long charGuId { get; set; }
    [Wire(3)] public virtual string? loginId { get; set; }
    [Wire(4)] public virtual string? sessionId { get; set; }
    [Wire(5)] public virtual string? charName { get; set; }
    [Wire(6)] public virtual int charLevel { get; set; }
    [Wire(7)] public virtual int characterId { get; set; }
    /// <summary>
    /// Unsigned, unlike the two long ids above.
    /// </summary>
    [Wire(8)] public virtual ulong logEventIdx { get; set; }
}

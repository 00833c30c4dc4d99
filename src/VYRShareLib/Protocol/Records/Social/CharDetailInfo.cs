/*
 * Gathers a character's identity, guild, whereabouts and login state in one flat record, along
 * with two flags, isFriend and isApprovalMove.
 */
namespace VYRShareLib;

/// <summary>A character's profile.</summary>
[WireRecord(31)]
public partial class CharDetailInfo
{
    [Wire(1)] public virtual string? name { get; set; }
    [Wire(2)] public virtual long id { get; set; }
    [Wire(3)] public virtual int characterId { get; set; }
    [Wire(4)] public virtual short level { get; set; }
    [Wire(5)] public virtual int titleId { get; set; }
    [Wire(6)] public virtual eNobleTitleType nobleTitle { get; set; }
    /// <summary>
    /// Null is possible here, while guildId and emblemId are plain numbers that start at 0.
    /// </summary>
    [Wire(7)] public virtual string? guildName { get; set; }
    [Wire(8)] public virtual bool loggedIn { get; set; }
    [Wire(9)] public virtual int lastZoneId { get; set; }
    [Wire(10)] public virtual long emblemId { get; set; }
    /// <summary>
    /// Not nullable: until it is set, it holds DateTime.MinValue, which must not be taken for a
    /// real logout.
    /// </summary>
    [Wire(11)] public virtual DateTime lastLogout { get; set; }
    [Wire(12)] public virtual bool isFriend { get; set; }
    [Wire(13)] public virtual long guildId { get; set; }
    [Wire(14)] public virtual bool isApprovalMove { get; set; } // whether guild members may teleport to the character
}

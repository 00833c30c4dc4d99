namespace VYRShareLib;

/// <summary>The character's membership in one of the great alliances.</summary>
[WireRecord(6)]
public partial class UserCharacter_Alliance
{
    [Wire(1)] public virtual byte allianceId { get; set; } // an eAllianceType
    [Wire(2)] public virtual int charmId { get; set; }
    [Wire(5)] public virtual short nobleTitle { get; set; } // an eNobleTitleType

    /// <summary>Ends the membership.</summary>
    public virtual void Clear()
    {
        allianceId = 0;
        charmId = 0;
        nobleTitle = 0;
    }
}

namespace VYRClient;

/// <summary>The numbers that rise from who is hit. The player chooses which of them are seen.</summary>
public partial class WorldDamageCard
{
    /// <summary>Words stand in place of the numbers.</summary>
    public static bool showDamageText;
    public static bool showPartyDamage, myDamageOnly = true;
}

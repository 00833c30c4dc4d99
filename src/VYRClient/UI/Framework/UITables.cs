using VYRShareLib;

namespace VYRClient;

/// <summary>What the shared popups read of the tables. While there are no tables, they answer with nothing.</summary>
public static class UITables
{
    /// <summary>Puts asterisks in place of insults.</summary>
    public static Func<string, string> ChatInsultsFilter { get; set; } = static text => text;

    /// <summary>The address of a guide page, or none.</summary>
    public static Func<eWebGuideType, string?> GuideURL { get; set; } = static _ => null;

    public static Func<int, ItemData?> ItemData { get; set; } = static _ => null;
    public static Func<long> FountainBlessCash { get; set; } = static () => 0;
}

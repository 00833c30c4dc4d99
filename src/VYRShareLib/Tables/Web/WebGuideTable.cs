namespace VYRShareLib;

/// <summary>The web page that explains a part of the game.</summary>
[TableRecord]
public class WebGuideTable
{
    [Index(0)] public virtual short id { get; set; } // an eWebGuideType
    [Index(1)] public virtual string? URL { get; set; }
}

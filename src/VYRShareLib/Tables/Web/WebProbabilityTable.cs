namespace VYRShareLib;

/// <summary>The web page with the probabilities of a feature.</summary>
[TableRecord]
public class WebProbabilityTable
{
    [Index(0)] public virtual short id { get; set; } // an eProbabilityInfoType
    [Index(1)] public virtual string? URL { get; set; }
}

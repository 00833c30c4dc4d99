namespace VYRShareLib;

/// <summary>The level to which one stat was raised with growth points.</summary>
[WireRecord(96)]
public partial class StatGrow
{
    [Wire(1)] public virtual int statId { get; set; }
    [Wire(2)] public virtual int growLv { get; set; } // in a request the levels to add
    public StatGrowData? data;

    public StatGrow()
    {
    }

    public StatGrow(int statId, int growLv)
    {
        this.statId = statId;
        this.growLv = growLv;
    }
}

namespace VYRShareLib;

/// <summary>The cost of mixing a pet again, and the grades that this can give.</summary>
[TableRecord]
public class PetRemixData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int standardRank { get; set; } // an eItemGrade, as the next two
    [Index(2)] public virtual int minRank { get; set; }
    [Index(3)] public virtual int maxRank { get; set; }
    [Index(4)] public virtual int reMixReqDia1 { get; set; } // cash for the first remix; below 0 there is none
    [Index(5)] public virtual int reMixReqDia2 { get; set; }
    [Index(6)] public virtual int reMixReqDia3 { get; set; }
    [Index(7)] public virtual int reMixReqDia4 { get; set; }
    [Index(8)] public virtual int reMixReqDia5 { get; set; }

    /// <summary>Returns the cost of the next remix after <paramref name="changeCount"/> remixes, or -1 if there is none.</summary>
    public int GetCost(int changeCount) => changeCount switch
    {
        0 => reMixReqDia1,
        1 => reMixReqDia2,
        2 => reMixReqDia3,
        3 => reMixReqDia4,
        4 => reMixReqDia5,
        _ => -1,
    };

    /// <summary>Counts the possible remixes. The first cost below 0 ends them, at the latest the -1 after the last member.</summary>
    public int GetMaxRemixCount()
    {
        var count = 0;
        while (GetCost(count) >= 0)
            count++;
        return count;
    }
}

namespace VYRShareLib;

/// <summary>Chances to enchant a costume of one grade, by the grade of the costume that is used up.</summary>
[TableRecord]
public class CostumeEnchantData
{
    [Index(1)] public virtual int costumeRank { get; set; } // an eItemGrade
    [Index(2)] public virtual int rank1 { get; set; } // in millionths, like the next four
    [Index(3)] public virtual int rank2 { get; set; }
    [Index(4)] public virtual int rank3 { get; set; }
    [Index(5)] public virtual int rank4 { get; set; }
    [Index(6)] public virtual int rank5 { get; set; }

    public int GetProbability(int rank) => rank switch
    {
        1 => rank1,
        2 => rank2,
        3 => rank3,
        4 => rank4,
        5 => rank5,
        _ => 0,
    };
}
